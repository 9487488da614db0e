// What stands where while a figure is drawn.
#include "engine/draw/camera.h"
#include "games/level_packs/one_stroke/player_data.h"
#include "games/level_packs/one_stroke/ui_controller_for_game.h"
#include "hub/game.h"

namespace vt::one_stroke {
namespace {

using ui::Corner;
using ui::Style;

// Corner offsets count y upwards: what hangs from the top takes a negative y, what stands at the
// bottom a positive one.
constexpr float margin = 30;
constexpr float step = 166;  // from button to button

/// Light enough for both eyes behind coloured glasses: what is finished is told by its width, too.
std::vector<OneLine_ThemeChanger::Theme> themes() {
    // All three arguments are plain numbers, so a swapped pair would compile unnoticed; each row
    // below keeps the order dot, drawing, line.
    const auto theme = [](std::uint32_t dot, std::uint32_t drawing, std::uint32_t line) {
        return OneLine_ThemeChanger::Theme{Color::hex(dot), Color::hex(drawing), Color::hex(line)};
    };
    return {theme(0x2d62e0, 0xbfe0ff, 0x7fd0ff),   // sky
            theme(0xe0601c, 0xfff0b8, 0xffc740),   // sun
            theme(0x14875a, 0xd6ffe0, 0x8ff0b0),   // meadow
            theme(0x8a3fd0, 0xf0dcff, 0xd6b0ff),   // lilac
            theme(0xc92f6e, 0xffe0ea, 0xffabc4),   // blossom
            theme(0x0f7f8c, 0xd4fbff, 0x86ebee),   // lagoon
            theme(0x9a5a18, 0xffe9cf, 0xffbf8a)};  // apricot
}

// The reader uses linePath and marker without testing them for null, so both children are made and
// set here, before the reader is handed on.
OneLine_PathReader& build_figure() {
    Object& figure = Object::make("Figure");
    OneLine_PathReader& reader = figure.add<OneLine_PathReader>();
    reader.linePath = Object::make("LinePath", figure).add<StretchingLine>([](StretchingLine& line) {
        line.order_in_layer = stretching_order;
    });
    reader.marker =
        Object::make("Marker", figure).add<OneLine_DotAnimation>([](OneLine_DotAnimation& marker) {
            marker.order_in_layer = marker_order;
        });
    return reader;
}

// The hints read the solution through the reader's stroke, so they need the same reader that the
// player draws with. The ripple lies one layer above the number labels, so that its ring is not
// covered by them.
OneLine_TextManger& build_hints(OneLine_PathReader& reader) {
    Object& object = Object::make("Hints");
    OneLine_TextManger& hints = object.add<OneLine_TextManger>();
    hints.reader = reader;
    hints.animation =
        Object::make("Ripple", object).add<OneLine_AnimationHandler>([](OneLine_AnimationHandler& ripple) {
            ripple.order_in_layer = label_order + 1;
        });
    return hints;
}

// The click handlers hold the game by reference and look up game.reader when they are pressed, not
// when they are built.
void build_buttons(Object& canvas, OneLine_UIControllerForGame& game) {
    ui::icon_button(canvas, "Home", "home", Style::plain)
        .at(Corner::top_left, {margin, -margin})
        .click([&game] { game.OpenHomeMode(); });
    // The second button of a column hangs one step lower: -30 - 166 = -196.
    ui::icon_button(canvas, "Pause", "pause", Style::plain)
        .at(Corner::top_left, {margin, -margin - step})
        .click([&game] { game.ShowPauseScene(); });
    ui::icon_button(canvas, "Hint", "hint", Style::warm)
        .at(Corner::top_right, {-margin, -margin})
        .keep(game.hint_button)
        .click([&game] { game.press_hint(); });
    // The badge is a child of the hint button, so the keep() above must have filled
    // game.hint_button before this line dereferences it.
    Object& badge = ui::well(*game.hint_button, "Badge")
                        .size(76, 60)
                        .at(Corner::bottom_right, {18, -14})
                        .with([](RoundBox& box) {
                            box.set_color(look::ink);
                            box.radius = 30;
                            box.takes_presses = false;
                        });
    ui::text(badge, "hintText", "", 44, Color::white).fill().keep(game.hintText)->style.weight = Weight::bold;
    ui::icon_button(canvas, "Restart", "retry", Style::plain)
        .at(Corner::top_right, {-margin, -margin - step})
        .click([&game] { game.reader->resetGame(); });
    // It stands 30 + 90 = 120 above the bottom edge, level with the plate that build_level_name
    // puts in the opposite corner.
    Object& undo = ui::icon_button(canvas, "Undo", "undo", Style::accent)
                       .size(176, 176)
                       .at(Corner::bottom_right, {-margin, margin + 90})
                       .click([&game] { game.reader->revertConnection(); });
    // Half of the 176 side, which makes the button a circle; a new size needs a new radius.
    undo.need<RoundBox>().radius = 88;
    undo.at("Icon").need<Rect>().set_size(vec2(104));
}

void build_level_name(Object& canvas, OneLine_UIControllerForGame& game) {
    Object& plate = ui::plate(canvas, "Level").size(196, 132).at(Corner::bottom_left, {14, margin + 90});
    ui::text(plate, "stageText", "", 46, Color::white)
        .across(Corner::top, 64, 8, -8)
        .keep(game.stageText)
        ->style.weight = Weight::bold;
    ui::text(plate, "packageName", "", 38, look::gold)
        .across(Corner::bottom, 54, 8, 12)
        .keep(game.packageName);
}

// The panel is built hidden and kept in game.pauseScene, through which the game can show it.
// "Again" does not hide it first: resetGame loads the whole scene anew, and this function then
// builds a hidden panel again.
void build_pause(Object& canvas, OneLine_UIControllerForGame& game) {
    Object& panel = ui::box(canvas, "PauseScene").fill().hidden().keep(game.pauseScene);
    ui::veil(panel);
    Object& card = ui::card(panel, "Ground").size(680, 0).stacked(look::gap, {80, 60, 80, 130});
    ui::banner(card, "Title", "休息一下");
    ui::button(card, "Resume", "继续", Style::good).click([&game] { game.ResumeGame(); });
    ui::button(card, "Again", "重来", Style::accent).click([&game] { game.reader->resetGame(); });
    ui::button(card, "Levels", "选关", Style::quiet).click([&game] { game.OpenHomeMode(); });
}

// The order matters. The reader must exist before build_hints dereferences it, and the canvas
// before the three builders that fill it. The progress object comes early because showHints goes
// through OneLine_PlayerData::instance without a test.
void build_game() {
    add_camera();
    Object::make("Progress").add<OneLine_PlayerData>();
    Object::make("Themes").add<OneLine_ThemeChanger>().themes = themes();
    Object& canvas = ui::canvas("Canvas");
    auto& game = Object::make("Game").add<OneLine_UIControllerForGame>();
    game.canvas = canvas;
    game.reader = build_figure();
    game.hints = build_hints(*game.reader);
    build_buttons(canvas, game);
    build_level_name(canvas, game);
    build_pause(canvas, game);
    game.settlement = add_result_panel();
}

// resetGame loads the scene by this same name, so the two strings must change together.
const GameScene game_entry{"OneLineGame", "The figure to draw in one stroke; OneLineSelection chooses it",
                           build_game};

}  // namespace
}  // namespace vt::one_stroke
