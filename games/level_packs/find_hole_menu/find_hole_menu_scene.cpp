// The way into the mazes: a wheel that turns by itself, and the list of levels.
#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "games/level_packs/find_hole_menu/level_buttons.h"
#include "games/level_packs/find_hole_menu/maze_level.h"
#include "games/level_packs/find_hole_menu/panels.h"
#include "games/level_packs/find_hole_menu/scene_parts.h"
#include "hub/game.h"

namespace vt::find_hole {
namespace {

using ui::Corner;
using ui::Style;

/// The wheel on the main menu, left of its buttons. Other panels have no room for it.
class Showcase : public Component {
  public:
    // Given only after the component has been added, so show() must cope with none.
    Ref<Object> wheel;

    // Showing and hiding the menu takes the wheel along, so it doesn't stand behind the list of
    // levels.
    void on_enabled() override { show(true); }
    void on_disabled() override { show(false); }
    void on_frame() override {
        // It fills the left half.
        Camera& camera = *Camera::main();
        // Worked out each frame, so that a change in the screen's shape is followed. With an
        // aspect of 2 and size 5.2 the camera stands at x = 4.16, which leaves the origin to the
        // left of the middle.
        const float aspect = camera.aspect();
        camera.transform().set_position({aspect * camera.size * 0.4f, 0, -10});
    }

  private:
    void show(bool shown) {
        if (wheel) wheel->set_active(shown);
    }
};

// The buttons hold the game by reference, so it must live as long as they can be pressed.
void build_main(Object& canvas, FindHoleGameMenus& game) {
    Object& menu = ui::box(canvas, "MainMenu").fill();
    game.MainMenu = menu;
    Object& side = ui::box(menu, "Side").size(760, 900).at(vec2(0.78f, 0.5f));
    Object& title = ui::plate(side, "Title").size(700, 220).at(Corner::top, {0, -30});
    ui::text(title, "Text", "转转迷宫", 140, Color::white).fill()->style.weight = Weight::title;
    title.add<FindHoleTittleAnimation>();
    ui::button(side, "Play", "开始", Style::good)
        .size(560, 190)
        .at(Corner::centre, {0, -40})
        .click([&game] { game.ShowLevelSelectMenu(); })
        ->sounds = false;
    ui::icon_button(side, "Music", "music", Style::plain).at(Corner::bottom, {0, 90}).click([&game] {
        game.Button_MusicOnClick();
    });
    // Takes the fifteenth maze, so at least that many must have been loaded before.
    menu.add<Showcase>().wheel = make_showpiece(game.levels.at(14));
}

// Builds every button as locked, whatever the player has reached: the locked picture, no number
// and no presses.
void build_level_button(Object& list, FindHoleGameMenus& game, int number, float size) {
    Object& button = ui::image(list, std::to_string(number), hub::picture("find_hole_menu", "level_locked"));
    auto& stars = button.add<FindHoleLevelSelectButtonStars>();
    ui::text(button, "Text", "", size * 0.36f, look::ink)
        .size(size, size * 0.5f)
        .at(Corner::centre, {0, size * 0.08f})
        .with([](Label& label) { label.style.weight = Weight::title; });
    ui::icon(button, "Lock", "lock", look::ink).size(size * 0.36f, size * 0.36f);
    const Ref<Image>* won[] = {&stars.star1, &stars.star2, &stars.star3};
    // Places the stars around the middle one: with a size of 176 they sit at x = -35.2, 0 and
    // 35.2, all 35.2 below the centre.
    for (int i = 0; i < 3; ++i)
        const_cast<Ref<Image>&>(*won[i]) = add_star(button, "star" + std::to_string(i + 1), size * 0.24f, {static_cast<float>(i - 1) * size * 0.2f, -size * 0.2f});
    button.add<Button>().set_interactable(false);
    // The number is captured by value, since the parameter is gone by the time of the press.
    button.need<Button>().on_click_do([&game, number] { game.LoadLevel(number); });
    button.add<FindHoleUnlockLevel>();
}

void build_levels(Object& canvas, FindHoleGameMenus& game) {
    constexpr float size = 176;
    Object& menu = ui::box(canvas, "LevelSelectMenu").fill().hidden();
    game.LevelSelectMenu = menu;
    Object& title = ui::plate(menu, "Title").size(640, 130).at(Corner::top, {0, -30});
    ui::text(title, "Text", "选一个迷宫", 84, Color::white).fill()->style.weight = Weight::title;
    ui::icon_button(menu, "Back", "back", Style::plain)
        .at(Corner::top_left, {30, -26})
        .click([&game] { game.ShowMainMenu(); })
        ->sounds = false;
    // Decided once, when the scene is built. A screen of 2400 x 1080 is wide, as 2400 is more than
    // 1998; one of 1920 x 1080 isn't and gets the narrower gaps between columns.
    const bool wide = Surface::screen_size().x > 1.85f * Surface::screen_size().y;
    Object& list = ui::grid(menu, "Levels", vec2(size), wide ? vec2(80, 110) : vec2(24, 120), 10)
                       .fill({20, 30, 20, 190});
    // Levels are numbered from 1 here, while game.levels is indexed from 0.
    for (int number = 1; number <= static_cast<int>(game.levels.size()); ++number)
        build_level_button(list, game, number, size);
}

void build_scene() {
    Object::make("Camera").add<Camera>().size = 5.2f;
    Object& canvas = ui::canvas("Canvas");
    auto& game = add_game("Menus");
    // Must come before both menus: one takes a maze for its wheel, the other makes a button for
    // each.
    game.levels = load_mazes();
    build_main(canvas, game);
    build_levels(canvas, game);
}

// Hands build_scene over under the menu scene's name during static initialisation; nothing else
// here calls it.
const GameScene scene{FindHoleGameMenus::menu_scene, build_scene};

}  // namespace
}  // namespace vt::find_hole
