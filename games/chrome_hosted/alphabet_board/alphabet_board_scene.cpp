// What stands where in the writing game.
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_choice.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_manager.h"
#include "hub/game.h"

namespace vt::alphabet_board {
namespace {

// The hand and whatever is written move with it, as they hang on the sheet; the album does not.
constexpr float sheet_height = -0.5f;  // its middle: below the bar

Alphabet_WritingHandler& make_sheet(Object& landscape) {
    Object& sheet = Object::make("WritingBoard", landscape);
    sheet.transform().set_local_position({0, sheet_height, 0});
    // Inactive from the start, so that the boards of characters are what the player meets first.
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
    // The album hangs on the landscape and not on the sheet, so it is neither hidden while the
    // sheet is inactive nor shifted by the sheet's height.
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
        // Hands on only the index of the character, not the board it came from; digits() in the
        // manager tells the two sets apart by the second choice. The reference stays good after
        // this function ends, as it names the component itself.
        const auto open = [&game](int character) { game.OpenLetter(character); };
        game.Alphabet = make_choice(canvas, "Alphabet", false, open);
        game.Number = make_choice(canvas, "Number", true, open);
        game.sheet = make_sheet(landscape);
    });
    return landscape;
}

const GameLandscape entry{"AlphabetBoard_Landscape", "Letters and numbers are traced stroke by stroke",
                          build_landscape};

}  // namespace
}  // namespace vt::alphabet_board
