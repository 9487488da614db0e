// What stands where in the memory game.
#include "games/chrome_hosted/card_game/card_game_manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::card_game {
namespace {

// All measures are shares of the side, so a card looks the same at any size: a side of 200 gives a
// radius of 32, a border of 6 and a shadow of 14 that is set 6 lower.
RoundBox& build_side(Object& card, const char* name, float side, Color top, Color bottom) {
    return ui::well(card, name).size(vec2(side)).with([&](RoundBox& box) {
        box.top = top;
        box.bottom = bottom;
        box.radius = side * 0.16f;
        box.border = side * 0.03f;
        box.border_color = Color::white;
        box.shadow = side * 0.07f;
        box.shadow_offset = {0, -side * 0.03f};
        box.takes_presses = false;
    });
}

CardGame_Card& make_card(Object& table, float side) {
    Object& card = ui::box(table, "Card").size(vec2(side)).object();
    // Takes the press while the turning sides are narrow.
    ui::image(card, "Ground").fill()->tint = Color::clear;
    Object& back = build_side(card, "card_bg", side, Color::hex(0x5b86e8), Color::hex(0x3a62c8)).object();
    // Both stars lie on the same spot with the same size. With ordinary blending two layers of 0.2
    // cover about 0.36, so the star looks stronger while the second is there and never vanishes
    // entirely without it.
    for (const char* sign : {"Ground", "Sign"})  // the second comes and goes
        ui::icon(back, sign, "star", Color::white.with_alpha(0.2f)).size(vec2(side * 0.46f))->takes_presses =
            false;
    Object& face = build_side(card, "caed_main", side, Color::white, Color::hex(0xeef3fb)).object();
    ui::image(face, "Picture").fill(vec4(side * 0.09f))->takes_presses = false;
    // Scaled to nothing, so that a new card lies with its back up.
    face.transform().set_local_scale(0);
    card.add<Button>();
    return card.add<CardGame_Card>();
}

Object& build_landscape() {
    Object& game = Object::make("CardGame");
    Object& canvas = ui::canvas("Canvas", 0, &game);
    Object& table = ui::box(canvas, "GameLevel").object();
    table.add<BoardRoom>();
    Object& preview_words = ui::title(canvas, "PreviewWords", "记住它们", Color::white)
                                .size(700, 130)
                                .at(ui::Corner::top, {0, -92})
                                .hidden()
                                .with([](Label& label) { label.style.outline = 10; });
    game.add<CardGame_GameManager>([&](CardGame_GameManager& manager) {
        manager.GameLevel = table;
        manager.preview_words = preview_words;
        // No card is built here. The manager gets the function itself and calls it with the table
        // and a side length, so the number and size of the cards can wait until a round is known.
        manager.make_card = make_card;
    });
    return game;
}

const GameLandscape landscape{"CardManager_Landscape", "Cards are turned over in pairs from memory",
                              build_landscape};

}  // namespace
}  // namespace vt::card_game
