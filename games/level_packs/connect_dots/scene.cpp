// What stands where in the connect-the-dots puzzle.
#include "games/level_packs/connect_dots/scene.h"

#include "games/level_packs/connect_dots/catalogue.h"
#include "games/level_packs/connect_dots/game_events.h"
#include "games/level_packs/framework/sounds.h"
#include "hub/game.h"

namespace vt::connect_dots {

using namespace level_packs;
using ui::Corner;

// Silences the button's own sound so that the game's "click" isn't heard on top of it. The button
// is returned, so the call can be wrapped around a chain that is still being built.
Button& heard(Button& button) {
    button.sounds = false;
    button.object().add<LinePuzzleGame_ButtonSound>(
        [](LinePuzzleGame_ButtonSound& sound) { sound.soundId = "click"; });
    return button;
}

// Made once and kept for the whole run, so the reference stays good. The order matters: the pack
// cards pick their dots by index.
const std::vector<Color>& line_colors() {
    static const std::vector<Color> colors = {
        Color::hex(0xe63a46), Color::hex(0x86e2ff), Color::hex(0x3db45a),
        Color::hex(0xffe04a), Color::hex(0x4a68f5), Color::hex(0xff9030),
        Color::hex(0xffb4e4), Color::hex(0x9c66f4), Color::hex(0xc0f292)};
    return colors;
}

namespace {

// What lies over what.
enum Order { screens_order, bar_order = 10, popups_order = 50 };

// The ids are what the game asks for its sounds by; "click" is the one that heard gives to the
// buttons.
void add_sounds(Object& managers) {
    managers.add<LinePuzzleGame_SoundManager>([&](LinePuzzleGame_SoundManager& sounds) {
        sounds.soundInfos = {
            effect("tile-placed", "LinePuzzleTick"), effect("level-completed", "LinePuzzleCompleted"),
            effect("hint-used", "Denied"),           effect("gift-awarded", "LinePuzzleGift"),
            effect("click", "ButtonClick"),          random_music()};
    });
}

LinePuzzleGame_TopBar& build_top_bar(Object& root) {
    Object& bar = ui::canvas("TopBar", bar_order, &root);
    LinePuzzleGame_TopBar& top = bar.add<LinePuzzleGame_TopBar>();
    Button& back = heard(
        ui::icon_button(bar, "Back", "back", ui::Style::plain).at(Corner::top_left, {28, -20}).click([] {
            // Looked up at the press and not while building, since the screen manager is only
            // added after this bar.
            LinePuzzleGame_ScreenManager::Instance()->Back();
        }));
    top.backButton = back.object().add<Group>();
    top.headerText = ui::text(bar, "Header", "dova", 84, Color::white)
                         .size(800, 130)
                         .at(Corner::top, {0, -20})
                         .with(stand_out)
                         .part();

    heard(ui::icon_button(bar, "Result", "trophy", ui::Style::warm)
              .at(Corner::top_right, {-28, -20})
              .click([&top] { top.OpenSettlement(); }));
    Object& stars = ui::counter(bar, "Stars", "gold_star").at(Corner::top_right, {-190, -32});
    // Relies on the counter calling its number "Value".
    top.starAmountText = stars.at("Value").need<Label>();
    return top;
}

void build_scene() {
    // All below one root: they end together, and the last save can still read them all.
    Object& root = Object::make("Game");
    root.add<LinePuzzleGame_GameEventManager>();
    root.add<LinePuzzleGame_SaveManager>();
    add_sounds(root);
    LinePuzzleGame_GameManager& game = root.add<LinePuzzleGame_GameManager>();
    // Set before the screens are built, because build_game is handed this game.
    game.bundleInfos = catalogue();

    LinePuzzleGame_TopBar& top = build_top_bar(root);
    LinePuzzleGame_PopupManager& popups = root.add<LinePuzzleGame_PopupManager>();
    // The order numbers, 0 for screens, 10 for the bar and 50 for popups, decide what lies on top.
    // Popups can therefore be built before the screens and still cover them.
    build_popups(ui::canvas("Popups", popups_order, &root), popups);
    Object& canvas = ui::canvas("Screens", screens_order, &root);
    LinePuzzleGame_ScreenManager& screens = root.add<LinePuzzleGame_ScreenManager>();
    // The builders run from left to right, as braces guarantee, and each adds its screen to the
    // one canvas.
    screens.screens = {build_home(canvas), build_bundles(canvas), build_levels(canvas),
                       build_game(canvas, game)};
    top.Settlement = add_result_panel();
}

// The same name is used by the home screen to ask the hub for the title and the line on how to
// play, so it has to be changed in all these places.
const GameScene scene{"LinePuzzleGame", "Dots of one colour are joined until the lines fill the board",
                      build_scene};

}  // namespace
}  // namespace vt::connect_dots
