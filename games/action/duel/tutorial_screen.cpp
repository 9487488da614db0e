// The screen of the tutorial: an arena without an opponent.
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/action/duel/arena.h"
#include "games/action/duel/player.h"
#include "games/action/duel/power_ups.h"
#include "games/action/duel/random_events.h"
#include "games/action/duel/tutorial.h"

namespace vt::duel {
namespace {

using ui::Corner;

// The parts begin in the order in which they join startables, so the fighter starts before the
// plate with the lessons.
Object& build_tutorial() {
    Object& screen = Object::make("Tutorial");
    DuelmarkPlayerScriptStart& start = screen.add<DuelmarkPlayerScriptStart>();
    const Arena arena = add_arena(screen, start);
    arena.sign.transform().set_local_position({0, -5.05f, 0});  // at the top are the lessons

    Object& fighter = *Templates::make("DuelmarkPlayer", &screen);
    fighter.transform().set_local_position({-6, -1.5f, 0});
    start.startables.emplace_back(fighter);

    Object& plate = ui::plate(arena.canvas, "Instructions").size(1480, 136).at(Corner::top, {0, -4});
    DuelmarkPlayerTutorialManager& manager = plate.add<DuelmarkPlayerTutorialManager>();
    // Read by position: 0 to 2 are the welcome, shooting and recoil, 3 to 12 belong to the states
    // from RandomWalls to Shield in turn, and 13 ends the tutorial. A new lesson needs its text
    // here, its state and its entry in the table at the same place.
    manager.instructions = {"欢迎来到竞技场！点击按钮开始。",
                            "点击屏幕任意位置射击。",
                            "射击的后坐力会推动你，这就是移动方式。",
                            "随机墙壁：子弹可以击碎障碍。",
                            "没有墙壁：越过边界会从另一侧出现。",
                            "弹性子弹：子弹会反弹，小心自己。",
                            "随机爆炸：离开警告标记！",
                            "火山喷发：躲开落石。",
                            "伤害提升：留在圆圈内，子弹更强。",
                            "生命恢复：留在圆圈内回血。",
                            "冷却缩减：射击更快。",
                            "三重射击：一次三颗子弹。",
                            "护盾：挡下一次攻击。",
                            "教程结束，准备决斗！"};
    manager.randomEvents = arena.events;
    manager.powerUps = arena.zone;
    // Left empty, since StartGame puts in the first instruction. The margin of 330 leaves room for
    // the button, which takes 270 and stands 20 from the edge.
    ui::text(plate, "Text", "", 56, Color::white).fill({50, 0, 330, 0}).keep(manager.instructionText);
    // The click may hold the manager by reference because the manager stands on the plate that
    // carries this button.
    ui::button(plate, "Proceed", "继续", ui::Style::good)
        .size(270, 118)
        .at(Corner::right, {-20, 3})
        .keep(manager.proceedButton)
        .click([&manager] { manager.press(); });
    start.startables.emplace_back(plate);
    return screen;
}

const TemplateEntry tutorial{"DuelmarkTutorial", build_tutorial};

}  // namespace
}  // namespace vt::duel
