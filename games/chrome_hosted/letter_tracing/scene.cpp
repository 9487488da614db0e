// What stands where in the writing game.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/letter_tracing/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::letter_tracing {
namespace {

constexpr float sheet_height = -0.5f;  // its middle: below the bar
// A gap of 26 stays between neighbouring keys: 236 less 210.
constexpr float key = 210;
constexpr float key_step = 236;

/// A button for each character, hidden until it is asked for. A shorter last row stands in the middle.
Object& make_board(Object& canvas, const char* name, bool digits, int columns, Alphabet_GameManager& game) {
    const std::vector<Letter>& set = letters(digits);
    const int count = static_cast<int>(set.size());
    // Rounds up, so a started row counts: 26 characters in 9 columns give 34 / 9 = 3 rows.
    const int rows = (count + columns - 1) / columns;
    // The outermost keys end half a gap before their step does, so the extra 74 leaves (74 + 26) /
    // 2 = 50 free on every side.
    Object& room = ui::box(canvas, name).size(vec2(columns, rows) * key_step + 74.0f);
    room.add<BoardRoom>().largest = 1.1f;  // on long phones it leaves more than a third of the pattern
    Object& card = ui::card(room, "Card").fill();
    for (int i = 0; i < count; ++i) {
        const int row = i / columns, in_row = std::min(columns, count - row * columns);
        // Counted in steps from the board's middle, with row 0 on top. Of 26 characters in 9
        // columns the first lies at (-4, 1); the last row has 8, so it begins at -3.5 rather than
        // -4.
        const vec2 place = vec2(i % columns, rows - 1 - row) - vec2(in_row - 1, rows - 1) / 2.0f;
        // The click keeps i by value, since the loop goes on changing it, but game by reference:
        // the manager must live as long as the buttons.
        auto button = ui::button(card, set[i].name, set[i].name, ui::Style::plain)
                          .size(key, key)
                          .at(vec2(0.5f), place * key_step)
                          .click([&game, i] { game.OpenLetter(i); });
        button.object().at("Text").need<Label>().style.size = 130;
    }
    room.set_active(false);
    return room;
}

Alphabet_WritingHandler& make_sheet(Object& landscape) {
    Object& sheet = Object::make("WritingBoard", landscape);
    sheet.transform().set_local_position({0, sheet_height, 0});
    sheet.set_active(false);
    Object& hand = Object::make("Hand", sheet);
    hand.set_active(false);
    // The picture is an object of its own below the hand, so its offset stays while the hand is
    // moved.
    Object& picture = Object::make("Picture", hand);
    // Its finger's tip is where the pointer is.
    picture.transform().set_local_position({0.17f, -0.66f, 0});
    picture.add<Sprite>([](Sprite& sprite) {
        sprite.picture = ui::icon_picture("hand");
        sprite.size = vec2(1.5f);
        sprite.order_in_layer = 20;
    });
    return sheet.add<Alphabet_WritingHandler>([&](Alphabet_WritingHandler& handler) { handler.Hand = hand; });
}

Object& build_landscape() {
    Object& landscape = Object::make("AlphabetBoard");
    add_camera(&landscape);
    Object& choice = Object::make("Choice", landscape);
    landscape.add<Alphabet_GameManager>([&](Alphabet_GameManager& game) {
        // Both boards share the canvas under Choice, while the sheet hangs from the landscape
        // itself and so does not depend on Choice.
        Object& canvas = ui::canvas("Canvas", 0, &choice);
        game.Alphabet = make_board(canvas, "Alphabet", false, 9, game);
        game.Number = make_board(canvas, "Number", true, 5, game);
        game.sheet = make_sheet(landscape);
    });
    return landscape;
}

const GameLandscape entry{"AlphabetBoard_Landscape", "Letters and numbers are traced stroke by stroke",
                          build_landscape};

}  // namespace
}  // namespace vt::letter_tracing
