// What stands where on the title and in the choice of an opponent.
#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "games/snake_merge/farm/game_data.h"
#include "games/snake_merge/farm/screens.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::farm {
namespace {

using ui::Corner;
using ui::Style;

// Indexed by the opponent's number less one, so the order is fixed by those numbers: opponent 1
// has the desert and opponent 3 the snow.
constexpr const char* land_names[] = {"desert", "jungle", "snow"};

/// A piece of an opponent's land, with its animal and some of its plants.
Object& add_land(Object& parent, const std::string& name, int opponent, float size) {
    // Opponents count from 1; a number outside 1 to 3 would read past the ends of land_names.
    return ui::image(parent, name, hub::picture("farm", land_names[opponent - 1])).size(size, size);
}

/// Makes a frame larger the nearer it is to the middle, so that its neighbours fit beside it.
class Nearness : public Component {
  public:
    // Runs on each frame, so a land grows or shrinks smoothly while switch_page slides it, without
    // a tween of its own.
    void on_frame() override {
        // The distance is counted in pages and in local units, so the scale of the parent "Frames"
        // doesn't change the result.
        const float away = std::abs(transform().local_position().x) / GV_LevelMenu::page;
        // In the middle the scale is 1.2, half a page away (165) it is 0.9, and from a full page
        // on it stays 0.6. Without std::min a frame two pages away would shrink to 0.
        transform().set_local_scale(1.2f - 0.6f * std::min(away, 1.0f));
    }
};

// GV_MainMenu hides front while the result panel is open, so whatever has to make room for that
// panel must be a child of front. Its on_frame reads both front and settlement, and so both are
// set here.
void build_title() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    GV_MainMenu& menu = canvas.add<GV_MainMenu>();
    hub::add_music(canvas, hub::music("BGM_10"));
    Object& front = ui::box(canvas, "Front").fill();
    menu.front = front;
    for (int opponent = 1; opponent <= opponents; ++opponent) {
        const bool middle = opponent == 2;
        Object& land = add_land(front, "Land" + std::to_string(opponent), opponent, middle ? 620 : 520);
        const float height = middle ? 70 : 30;
        // The lands stand at x -640, 0 and 640, with opponent 2 in the middle, larger and higher
        // than the others.
        land.need<Rect>().set_position({static_cast<float>(opponent - 2) * 640, height});
        // Each land drifts 24 units up from its own height. The middle one takes 2.6 seconds and
        // the outer ones 2.1, so they don't move in step.
        move_y_to(land, height + 24, middle ? 2.6f : 2.1f).ease(ease::in_out_sine).repeat(-1, true);
    }
    Object& title = ui::plate(front, "Title").size(1180, 190).at(Corner::top, {0, -60});
    ui::text(title, "Text", "动物农场合体物语", 124, Color::white).fill({40, 0, 40, 0})->style.weight =
        Weight::title;
    ui::button(front, "btnPlay", "开始", Style::good)
        .size(560, 180)
        .at(Corner::bottom, {0, 206})
        .click([&menu] { menu.loadLevelMenu(); });
    ui::icon_button(front, "btnGC", "trophy", Style::warm)
        .size(180, 180)
        .at(Corner::bottom, {420, 206})
        .click([&menu] { menu.OnClickbtnGC(); });
    Object& how = ui::card(front, "How").size(960, 120).at(Corner::bottom, {0, 34});
    show_how_to_play(ui::row(how, "HowToPlay", 16).fill(), scenes::title);
    menu.settlement = add_result_panel();
}

void build_chooser() {
    add_camera();
    Object& canvas = ui::canvas("Canvas");
    hub::add_music(canvas, hub::music("BGM_10"));
    // on_enabled writes to the labels and moves the frames, so these are made inside the function
    // given to add and not after it.
    canvas.add<GV_LevelMenu>([&canvas](GV_LevelMenu& menu) {
        Object& title = ui::plate(canvas, "Title").size(760, 140).at(Corner::top, {0, -30});
        ui::text(title, "lb_title", "请选择一个对手", 88, Color::white).fill()->style.weight = Weight::title;
        // The frames move in steps that are small for this canvas.
        Object& frames = ui::box(canvas, "Frames").at(Corner::centre, {0, 200});
        // A page of 330 becomes 825 on the canvas. A land of 230 becomes 690 in the middle, with
        // the 1.2 of Nearness, and 345 beside it.
        frames.transform().set_local_scale(2.5f);
        // levelframe[i] holds opponent i + 1. switch_page relies on this order to bring the land
        // to the middle that belongs to the page's words.
        for (int i = 0; i < opponents; ++i)
            menu.levelframe[i] =
                add_land(frames, "levelframe" + std::to_string(i), i + 1, 230).add<Nearness>().object();
        Object& card = ui::card(canvas, "Charactor").size(1240, 300).at(Corner::centre, {0, -220});
        ui::title(card, "lbCharactorName", "")
            .size(1000, 100)
            .at(Corner::top, {0, -26})
            .keep(menu.lbCharactorName);
        ui::text(card, "lbCharactorDetail", "", 50)
            .size(1140, 150)
            .at(Corner::top, {0, -122})
            .keep(menu.lbCharactorDetail);
        // The left arrow raises the page number, which moves the frames to the right and brings
        // the land on the left to the middle.
        ui::icon_button(canvas, "btnLeft", "arrow_left")
            .at(Corner::centre, {-730, -220})
            .click([&menu] { menu.OnLeftPage(); })
            .keep(menu.btnLeft);
        ui::icon_button(canvas, "btnRight", "arrow_right")
            .at(Corner::centre, {730, -220})
            .click([&menu] { menu.OnRightPage(); })
            .keep(menu.btnRight);
        ui::button(canvas, "btnBack", "返回首页", Style::quiet).at(Corner::bottom, {-290, 24}).click([&menu] {
            menu.backMain();
        });
        ui::button(canvas, "btnStart", "开始游戏", Style::good).at(Corner::bottom, {290, 24}).click([&menu] {
            menu.continueLevel();
        });
        Object& best = ui::plate(canvas, "Best").size(440, 110).at(Corner::top_left, {30, -30});
        ui::text(best, "lbTotalScore", "", 50, Color::white).fill({20, 0, 20, 0}).keep(menu.lbTotalScore);
        Object& coins = ui::counter(canvas, "Coins", "gold_coin").at(Corner::top_right, {-30, -30});
        // The label has to be fetched before the next line renames its object, since it is looked
        // up as "Value".
        menu.lbTotalCoin = coins.at("Value").need<Label>();
        coins.at("Value").set_name("lbTotalCoin");
    });
}

// The name comes from scenes::title, as it does in the calls of Scenes::load, so the two can't
// drift apart.
const GameScene title_scene{
    scenes::title, "Three alike on a field become the next plant, and animals get in the way", build_title};
const GameScene chooser_scene{scenes::chooser, "The merge farm's opponents", build_chooser};

}  // namespace
}  // namespace vt::farm
