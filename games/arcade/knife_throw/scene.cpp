// The play screen: log, knives and what stands beside them.
#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "engine/ui/make_part.h"
#include "games/arcade/knife_throw/knife_shop.h"
#include "games/arcade/knife_throw/play_manager.h"
#include "games/arcade/knife_throw/setting_ui.h"
#include "games/arcade/knife_throw/sound_manager.h"
#include "games/arcade/knife_throw/steps_back.h"
#include "games/common/bar_value.h"
#include "games/common/parts.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

using ui::Corner;
using ui::Style;

// Has to match the rhythm of is_boss_stage: UpdateLable lights stage % count icons, so with
// another number here the row would no longer fill up towards the boss.
constexpr int stage_icon_count = 5;

void build_stage(JabwoodGamePlayManager& game, Object& canvas) {
    Object& plate = ui::plate(canvas, "Stage").size(480, 172).at(Corner::top_left, {28, -184});
    plate.need<RoundBox>().takes_presses = false;
    game.lblStage = ui::number(plate, "Name", "", 58).size(440, 80).at(Corner::top, {0, -6}).part();
    Object& icons = ui::row(plate, "Icons", 14).size(440, 76).at(Corner::bottom, {0, 12});
    for (int i = 0; i < stage_icon_count; ++i) {
        // The boss has to come last, because UpdateLable takes the last icon for it.
        const bool boss = i == stage_icon_count - 1;
        game.stageIcons.emplace_back(ui::icon(icons, "Icon", boss ? "stage_boss" : "stage_log")
                                         .size(boss ? 76 : 60, boss ? 76 : 60)
                                         .part());
    }
}

void build_counter(JabwoodGamePlayManager& game, Object& canvas) {
    // The height of 0 is only a start; with hug the stack fits the plate to what it holds.
    Object& plate = ui::plate(canvas, "Knives").size(196, 0).at(Corner::bottom_left, {28, 28});
    plate.need<RoundBox>().takes_presses = false;
    Stack& stack = plate.add<Stack>();
    stack.gap = 12;
    stack.padding = vec4(22);
    stack.hug = true;
    game.counter = plate.add<JabwoodKnifeCounter>();
}

/// A wide ribbon over the place of the log, which is gone meanwhile.
Object& build_boss_screen(Object& canvas, const char* name, const char* words, const char* picture,
                          Style style) {
    // Stays hidden until show_boss_screen opens it, and is hidden again there, so one object
    // serves all bosses of a run.
    Object& screen = ui::box(canvas, name).fill().hidden();
    Object& ribbon =
        ui::make<RoundBox>(screen, "Ribbon", vec2(1180, 250)).at(vec2(0.5f, 0.62f)).with([&](RoundBox& box) {
            ui::raise(box, style);
            box.radius = 125;
            box.takes_presses = false;
        });
    ui::icon(ribbon, "Picture", picture).size(360, 360).at(Corner::left, {-30, 20});
    // The left inset keeps the words off the picture, which starts at -30 and is 360 wide, so it
    // ends at 330.
    ui::text(ribbon, "Words", words, 128, Color::white).fill({330, 8, 60, 8}).with([](Label& label) {
        letter(label, 12);
    });
    return screen;
}

// Fills in the references that ShowGameOverPopup writes to. The buttons keep references to the
// shop and the settings, so both have to live as long as this view.
void build_game_over(JabwoodGamePlayManager& game, JabwoodKnifeShop& shop, JabwoodSettingUI& settings,
                     Object& canvas) {
    Object& view = ui::veil(canvas, "GameOver").hidden();
    game.gameOverView = view;
    Object& card = ui::card(view, "Card").size(900, 980).at(Corner::centre, {0, -30});
    ui::banner(card, "Title", "游戏结束");
    // The three rows and two gaps need 84 + 236 + 116 + 2 * 4 = 444 of the 484, so a further row
    // would need a taller column.
    Object& result = ui::column(card, "Result", 4).size(800, 484).at(Corner::top, {0, -86});
    game.gameOverStageLbl = ui::number(result, "StageText", "", 64, look::faint_ink).size(800, 84).part();
    game.gameOverSocreLbl = ui::number(result, "ScoreText", "", 220).size(800, 236).part();
    Object& best = ui::box(result, "NewBest").size(420, 116);
    Object& ribbon = ui::banner(best, "Ribbon", "新纪录!", Style::warm).fill();
    letter(ribbon.at("Text").need<Label>(), 7);
    // The box around the ribbon is what gets switched, so ribbon and text come and go together.
    game.newBestScore = best;

    // Loads the whole scene anew, so score, stage and isGameOver begin at their initial values and
    // nothing has to be reset by hand.
    ui::button(card, "Restart", "再来一次", Style::good)
        .size(700, 160)
        .at(Corner::bottom, {0, 222})
        .click([] { Scenes::load(play_scene); });
    Object& more = ui::row(card, "More", 96).size(700, 150).at(Corner::bottom, {0, 44});
    ui::icon_button(more, "Home", "home", Style::quiet).click([] { Scenes::load(home_scene); });
    ui::icon_button(more, "Shop", "shop", Style::accent).click([&shop] { shop.ShowShop(); });
    ui::icon_button(more, "Settings", "settings", Style::plain).click([&settings] { settings.ShowUI(); });
}

void build_buttons(JabwoodKnifeShop& shop, JabwoodSettingUI& settings, Object& canvas) {
    float height = -24;
    // Each call puts its button below the one before by lowering the shared height. If look::touch
    // were 100, the three would sit at -24, -152 and -280; the order of the calls is the order on
    // the screen.
    const auto add = [&](const char* name, const char* icon, std::function<void()> action) {
        ui::icon_button(canvas, name, icon, Style::plain)
            .at(Corner::top_right, {-28, height})
            .click(std::move(action));
        height -= look::touch + 28;
    };
    add("ToHome", "home", [] { Scenes::load(home_scene); });
    add("ToShop", "shop", [&shop] { shop.ShowShop(); });
    add("ToSettings", "settings", [&settings] { settings.ShowUI(); });
}

Object& add_place(const char* name, float height) {
    Object& place = Object::make(name);
    place.transform().set_position({0, height, 0});
    return place;
}

// The sound manager is made first, as it applies the saved sound switch when it is created. The
// camera has to be there by the time the play manager starts, which measures the knives and the
// log by it. The shop and the settings come before the buttons that open them.
void build_scene() {
    Object::make("SoundManager").add<JabwoodSoundManager>();
    add_camera();
    JabwoodGamePlayManager& game = Object::make("Game").add<JabwoodGamePlayManager>();
    // Replaces the default of 0.1, and has to be set before on_started works out the scale of the
    // knives.
    game.knifeHeightByScreen = 0.16f;
    game.circleSpawnPoint = add_place("LogPlace", 1.5f);
    game.KnifeSpawnPoint = add_place("KnifePlace", -3.5f);

    Object& canvas = ui::canvas("Screen");
    // Two layers, so that the play display can fade while the boss screens and the result stay in
    // view.
    Object& front = ui::box(canvas, "Front").fill();
    Object& over = ui::box(canvas, "Over").fill();
    JabwoodKnifeShop& shop = add_knife_shop(canvas);
    JabwoodSettingUI& settings = add_settings(canvas);
    game.lblScore = add_bar_value(front, "得分", "Score", 1);
    front.at("得分").need<RoundBox>().takes_presses = false;  // a tap there throws, too
    build_stage(game, front);
    build_counter(game, front);
    build_buttons(shop, settings, front);
    game.bossFightStart = build_boss_screen(over, "BossComes", "Boss来了！", "boss", Style::bad);
    game.bossFightEnd = build_boss_screen(over, "BossBeaten", "打败Boss！", "boss_beaten", Style::good);
    build_game_over(game, shop, settings, over);
    // The result makes only the front step back. It lies in the other layer itself, and if it were
    // listed for that one, too, it would fade itself out as soon as it opened.
    step_back(front, {shop.shopUIParent, settings.UIParent, game.gameOverView});
    step_back(over, {shop.shopUIParent, settings.UIParent});
}

// Built at program start, without a call from here. Its name is the one that the restart button
// loads.
const GameScene scene{play_scene, "Knives are thrown into one log after the other", build_scene};

}  // namespace
}  // namespace vt::knife_throw
