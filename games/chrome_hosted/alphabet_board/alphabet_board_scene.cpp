// What stands where in the writing game.
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::alphabet_board {
namespace {

constexpr float sheet_height = -0.5f;  // its middle: below the bar
constexpr float key = 210;
constexpr float gap = 26;

/// A button for each character.
Object& make_board(Object& canvas, const char* name, bool digits, int columns, Alphabet_GameManager& game) {
    const std::vector<Letter>& set = letters(digits);
    const int rows = (static_cast<int>(set.size()) + columns - 1) / columns;
    Object& room = ui::box(canvas, name).size(vec2(columns, rows) * (key + gap) + 100.0f);
    room.add<BoardRoom>().largest = 1.1f;  // on long phones it leaves more than a third of the pattern
    Object& card = ui::card(room, "Card").fill();
    Object& keys = ui::grid(card, "Keys", vec2(key), vec2(gap), columns).fill(vec4(50));
    for (int i = 0; i < static_cast<int>(set.size()); ++i) {
        const std::string& letter = set[i].name;
        Object& button =
            ui::button(keys, letter, letter, ui::Style::plain).click([&game, i] { game.OpenLetter(i); });
        button.at("Text").need<Label>().style.size = 130;
    }
    room.set_active(false);
    return room;
}

Alphabet_WritingHandler& make_sheet(Object& landscape) {
    Object& sheet = Object::make("WritingBoard", landscape);
    sheet.transform().set_local_position({0, sheet_height, 0});
    sheet.set_active(false);
    Object& guide = Object::make("Hand", sheet);
    Object& picture = Object::make("Picture", guide);
    // Its finger's tip lies on the way.
    picture.transform().set_local_position({0.17f, -0.66f, 0});
    picture.add<Sprite>([](Sprite& sprite) {
        sprite.picture = ui::icon_picture("hand");
        sprite.size = vec2(1.5f);
        sprite.order_in_layer = 20;
    });
    Object& album = ui::canvas("Album", 0, &landscape);
    return sheet.add<Alphabet_WritingHandler>([&](Alphabet_WritingHandler& handler) {
        handler.guide = guide.add<Guide>();
        handler.album = album.add<Album>();
    });
}

Object& build_landscape() {
    Object& landscape = Object::make("AlphabetBoard");
    add_camera(&landscape);
    Object& choice = Object::make("Choice", landscape);
    landscape.add<Alphabet_GameManager>([&](Alphabet_GameManager& game) {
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
}  // namespace vt::alphabet_board
