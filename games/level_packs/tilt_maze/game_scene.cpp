// A ball in a maze of steel: drag around the wheel to turn it, and gravity rolls the ball to the hole. What
// stands where while a level is played.
#include "engine/draw/camera.h"
#include "engine/scene/holds_time.h"
#include "engine/ui/build.h"
#include "games/level_packs/tilt_maze/game_menus.h"
#include "games/level_packs/tilt_maze/level_rotate.h"
#include "games/level_packs/tilt_maze/panels.h"
#include "games/level_packs/tilt_maze/scene_parts.h"
#include "hub/game.h"

namespace vt::tilt_maze {
namespace {

using ui::Corner;
using ui::Style;

// The plate is kept in game.timer, so hiding it at the end of a level takes the clock, the
// countdown and the level's name along.
void build_timer(Object& canvas, FindHoleGameMenus& game) {
    Object& plate = ui::plate(canvas, "timer").size(270, 136).at(Corner::top_left, {30, -26});
    game.timer = plate;
    ui::icon(plate, "Clock", "clock", look::gold).size(72, 72).at(Corner::left, {28, 0});
    // The clock ends 100 units from the left edge (28 + 72), so the text begins at 106.
    ui::text(plate, "Text", "", 84, Color::white)
        .fill({106, 0, 20, 0})
        .with([](Label& label) { label.style.weight = Weight::bold; })
        .object()
        .add<FindHoleTimerCountDown>();
    // A child of the plate, set 152 below its top. As the plate is 136 tall, a gap of 16 remains.
    // The number is written once, because each level loads the scene again.
    Object& name = ui::plate(plate, "LevelName").size(270, 78).at(Corner::top, {0, -152});
    ui::text(name, "Text", "第 " + std::to_string(FindHoleGameMenus::level + 1) + " 关", 44, Color::white)
        .fill();
}

/// A card over the game, with a row for its buttons.
Object& build_panel(Object& canvas, const char* name, const char* words, vec2 size, Style style) {
    // The panel stays hidden until the game activates it. The names matter: the game pops up
    // "Card", and add_button looks for "Card/Buttons".
    Object& panel = ui::box(canvas, name).fill().hidden();
    ui::veil(panel);  // keeps presses from the wheel
    Object& card = ui::card(panel, "Card").size(size);
    ui::banner(card, "Title", words, style);
    // A card 1120 wide leaves 1040 for the row, enough for three buttons of 310, which take 930
    // without their gaps.
    ui::row(card, "Buttons", 36).size(size.x - 80, 170).at(Corner::bottom, {0, 48});
    return panel;
}

void add_button(Object& panel, const char* name, const char* words, Style style,
                std::function<void()> pressed) {
    auto button = ui::button(panel.at("Card/Buttons"), name, words, style);
    // The methods behind these buttons play buttonClickSound themselves; with the button's own
    // sound left on, two would be heard.
    button.size(310, 150).click(std::move(pressed))->sounds = false;  // the game has its own
}

void build_pause(Object& canvas, FindHoleGameMenus& game) {
    ui::icon_button(canvas, "PauseButton", "pause", Style::plain)
        .at(Corner::top_right, {-30, -26})
        .keep(game.PauseButton)
        .click([&game] { game.ShowPauseMenu(); })
        ->sounds = false;
    Object& panel = build_panel(canvas, "PauseMenu", "休息一下", {1120, 520}, Style::accent);
    // ShowPauseMenu and HidePauseMenu only play a sound and switch the panel and the pause button.
    // Holding the time is left to this component on the panel.
    panel.add<HoldsTime>();
    game.PauseMenu = panel;
    // This button keeps its own sound, since Button_MusicOnClick plays no click.
    ui::icon_button(panel.at("Card"), "Music", "music", Style::quiet)
        .at(Corner::centre, {-120, 40})
        .click([&game] { game.Button_MusicOnClick(); });
    ui::text(panel.at("Card"), "MusicText", "换一首", 50).size(240, 80).at(Corner::centre, {80, 40});
    add_button(panel, "Home", "主菜单", Style::quiet, [&game] { game.ExitToMainMenu(); });
    add_button(panel, "Again", "重来", Style::accent, [&game] { game.Reply(); });
    add_button(panel, "Resume", "继续", Style::good, [&game] { game.HidePauseMenu(); });
}

void build_completed(Object& canvas, FindHoleGameMenus& game) {
    Object& panel = build_panel(canvas, "LevelCompletedDialog", "小球进洞了！", {1120, 760}, Style::good);
    game.LevelCompletedDialog = panel;
    Object& card = panel.at("Card");
    // The counting on the panel is given the frames, the stars and the text as they are built
    // below, each star at the same index as its frame.
    auto& counting = panel.add<FindHoleScoreCounting>();
    for (int i = 0; i < 3; ++i) {
        // The middle star stands higher and is larger: the places are (-290, 70), (0, 110) and
        // (290, 70), the sizes 250, 290 and 250.
        const vec2 place(static_cast<float>(i - 1) * 290, i == 1 ? 110 : 70);
        const float size = i == 1 ? 290 : 250;
        const std::string number = std::to_string(i + 1);
        // Each frame is made before its star, at the same place and 1.3 times the size, so that it
        // lies behind and shows around it. It starts hidden.
        ui::image(card, "StarFrame" + number, hub::picture("tilt_maze", "star_frame"))
            .size(size * 1.3f, size * 1.3f)
            .at(Corner::centre, place)
            .hidden()
            .keep(counting.starFrames[i])
            .object()
            .add<FindHoleStarFrame>();
        counting.stars[i] = add_star(card, "Star" + number, size, place);
    }
    ui::text(card, "Left", "", 60)
        .size(700, 80)
        .at(Corner::centre, {0, -100})
        .keep(counting.text)
        ->style.weight = Weight::bold;
    add_button(panel, "Home", "主菜单", Style::quiet, [&game] { game.ExitToMainMenu(); });
    add_button(panel, "Again", "再玩一次", Style::accent, [&game] { game.Reply(); });
    add_button(panel, "Next", "下一关", Style::good, [&game] { game.NextLevel(); });
}

void build_game_over(Object& canvas, FindHoleGameMenus& game) {
    Object& panel = build_panel(canvas, "GameOverMenu", "没有进洞", {960, 700}, Style::warm);
    game.GameOverMenu = panel;
    // One name serves both as the object's name and as the picture's.
    const auto picture = [&panel](const char* name, float size, vec2 place) {
        ui::image(panel.at("Card"), name, hub::picture("tilt_maze", name))
            .size(size, size)
            .at(Corner::centre, place);
    };
    picture("hole", 280, {110, 80});
    picture("ball", 180, {-150, 40});
    // Comes after the ball, with the same size and place, so that the light lies on top of it.
    picture("ball_light", 180, {-150, 40});
    add_button(panel, "Home", "主菜单", Style::quiet, [&game] { game.ExitToMainMenu(); });
    add_button(panel, "Again", "重来", Style::good, [&game] { game.Reply(); });
}

void build_game() {
    add_camera(nullptr, 4.82f);
    Object& canvas = ui::canvas("Canvas");
    auto& game = add_game("GameManager");
    // Filled while the scene is built, because the game's on_started picks the current maze from
    // it.
    game.levels = load_mazes();
    // The whole screen turns the wheel: no finger has to cover the ball.
    Object& area = ui::image(canvas, "SteeringArea").fill().with([](Image& image) {
        image.tint = Color::clear;
        image.covers_screen = true;
    });
    area.add<Steering>();
    build_timer(canvas, game);
    build_pause(canvas, game);
    build_completed(canvas, game);
    build_game_over(canvas, game);
}

// The name has to be the one that LoadLevel and NextLevel pass to Scenes::load, or build_game
// would not be found.
const GameScene game_entry{FindHoleGameMenus::game_scene, "The maze that is turned", build_game};

}  // namespace
}  // namespace vt::tilt_maze
