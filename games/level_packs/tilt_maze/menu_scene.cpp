// The way into the mazes: a wheel that turns by itself, and the list of levels.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/ui/canvas.h"
#include "games/common/how_to_play_plate.h"
#include "games/level_packs/tilt_maze/level_buttons.h"
#include "games/level_packs/tilt_maze/maze_level.h"
#include "games/level_packs/tilt_maze/maze_picture.h"
#include "games/level_packs/tilt_maze/panels.h"
#include "games/level_packs/tilt_maze/scene_parts.h"
#include "hub/game.h"

namespace vt::tilt_maze {
namespace {

using ui::Corner;
using ui::Style;

/// The wheel on the main menu, left of its buttons. Other panels have no room for it.
class Showcase : public Component {
  public:
    // Assigned only after the component was added, so show has to put up with an empty Ref when it
    // is enabled before that.
    Ref<Object> wheel;

    void on_enabled() override { show(true); }
    void on_disabled() override { show(false); }
    void on_frame() override {
        // It fills the left half.
        Camera& camera = *Camera::main();
        const float half = camera.half_extent().x;
        constexpr float room = 4.8f;
        // The camera moves right and the wheel stays at the origin. With a half width of 10 it
        // goes to 4.2. Below about 8.3 the second value is the smaller one: with 7 it is 2.2,
        // which puts the left edge at -4.8, just where the wheel's picture of 9.6 ends.
        camera.transform().set_position({std::min(half * 0.42f, half - room), 0, -10});
    }

  private:
    void show(bool shown) {
        if (wheel) wheel->set_active(shown);
    }
};

void build_main(Object& canvas, FindHoleGameMenus& game) {
    Object& menu = ui::box(canvas, "MainMenu").fill();
    game.MainMenu = menu;
    Object& side = ui::box(menu, "Side").size(660, 900).at(vec2(0.805f, 0.5f));
    Object& title = ui::plate(side, "Title").size(620, 210).at(Corner::top, {0, -30});
    ui::text(title, "Text", "转转迷宫", 128, Color::white).fill()->style.weight = Weight::title;
    title.add<FindHoleTittleAnimation>();
    ui::button(side, "Play", "开始", Style::good)
        .size(560, 190)
        .at(Corner::centre, {0, -40})
        .click([&game] { game.ShowLevelSelectMenu(); })
        ->sounds = false;
    add_how_to_play(side, "FindHoleMenu").at(Corner::bottom, {0, 60});
    ui::icon_button(menu, "Music", "music", Style::plain).at(Corner::top_right, {-30, -26}).click([&game] {
        game.Button_MusicOnClick();
    });
    // This is the fifteenth maze, so the levels have to be loaded by now and be fifteen at least.
    menu.add<Showcase>().wheel = make_showpiece(game.levels.at(14));
}

constexpr vec2 level_size{184, 254};

/// A medal with a small picture of the maze, its number and its stars.
void build_level_button(Object& list, FindHoleGameMenus& game, int number) {
    constexpr float side = level_size.x;
    Object& button = ui::box(list, std::to_string(number));
    ui::image(button, "Medal", hub::picture("tilt_maze", "level_locked")).size(side, side).at(Corner::top);
    ui::icon(button, "Lock", "lock", look::ink).size(66, 66).at(Corner::top, {0, -59});
    // Levels count from 1, the list from 0.
    add_maze_picture(button, game.levels[static_cast<std::size_t>(number - 1)], 112)
        .at(Corner::top, {0, -36});
    ui::plate(button, "Text").size(78, 62).at(Corner::top_left, {-8, 6}).with([](RoundBox& box) {
        box.radius = 30;
        box.takes_presses = false;
        box.object().add<Label>([](Label& label) {
            label.style = {.size = 46, .weight = Weight::title};
            label.set_color(Color::white);
        });
    });
    auto& stars = button.add<FindHoleLevelSelectButtonStars>();
    for (int i = 0; i < 3; ++i)
        stars.stars[i] =
            add_star(button, "star" + std::to_string(i + 1), 62, {static_cast<float>(i - 1) * 60, -96});
    button.add<Button>([&](Button& pressed) {
        // The number is copied, since the caller's loop variable changes, but the game is held by
        // reference and has to outlive the button.
        pressed.on_click_do([&game, number] { game.LoadLevel(number); });
        // A level begins locked: no presses, the lock on top and the medal's locked picture.
        pressed.set_enabled(false);
    });
    button.add<FindHoleUnlockLevel>();
}

void build_levels(Object& canvas, FindHoleGameMenus& game) {
    // Built hidden, so that the main menu is what shows first.
    Object& menu = ui::box(canvas, "LevelSelectMenu").fill().hidden();
    game.LevelSelectMenu = menu;
    Object& title = ui::plate(menu, "Title").size(640, 130).at(Corner::top, {0, -30});
    ui::text(title, "Text", "选一个迷宫", 84, Color::white).fill()->style.weight = Weight::title;
    ui::icon_button(menu, "Back", "back", Style::plain)
        .at(Corner::top_left, {30, -26})
        .click([&game] { game.ShowMainMenu(); })
        ->sounds = false;
    constexpr int columns = 10;
    // What ten buttons of 184 leave of the canvas. It is shared among eleven gaps, nine between
    // the columns and one at each side: a canvas of 1920 leaves 80, so each gap is about 7. From
    // 924 on the gap stays at 84.
    const float spare = canvas.need<Rect>().size().x - columns * level_size.x;
    const vec2 gap(std::min(84.0f, spare / (columns + 1)), 110);
    Object& list = ui::grid(menu, "Levels", level_size, gap, columns).fill({20, 30, 20, 190});
    for (int number = 1; number <= static_cast<int>(game.levels.size()); ++number)
        build_level_button(list, game, number);
}

// The order matters. The canvas is laid out before build_levels reads its width, and the mazes are
// loaded before either panel is built, because the showpiece and the small pictures are made from
// them. The camera comes first, as Showcase moves the main one in each frame.
void build_menu() {
    add_camera(nullptr, 5.6f);
    Object& canvas = ui::canvas("Canvas");
    canvas.need<Canvas>().lay_out();  // what it holds depends on its size
    auto& game = add_game("Menus");
    game.levels = load_mazes();
    build_main(canvas, game);
    build_levels(canvas, game);
}

const GameScene menu_entry{FindHoleGameMenus::menu_scene,
                           "A maze is turned like a wheel, until its ball rolls into the hole", build_menu};

}  // namespace
}  // namespace vt::tilt_maze
