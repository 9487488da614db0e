// What stands where in the memory game.
#include "games/chrome_hosted/memory_cards/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::memory_cards {
namespace {

// The measures are shares of the side, so cards look alike at each level: a side of 270 gives a
// radius of 43.2 and a border of 8.1.
RoundBox& build_side(Object& card, const char* name, float side, Color top, Color bottom) {
    return ui::well(card, name).size(vec2(side)).with([&](RoundBox& box) {
        box.top = top;
        box.bottom = bottom;
        box.radius = side * 0.16f;
        box.border = side * 0.03f;
        box.border_color = Color::white;
        box.shadow = side * 0.07f;
        box.shadow_offset = {0, -side * 0.03f};
        // Leaves the press to the card's own button.
        box.takes_presses = false;
    });
}

// The names Back, card_bg, caed_main and Picture are how CardGame_Card finds its parts, so they
// must change in both places.
CardGame_Card& make_card(Object& table, float side) {
    Object& card = ui::box(table, "Card").size(vec2(side)).object();
    // Takes the press while the turning sides are narrow.
    ui::image(card, "Ground").fill()->tint = Color::clear;
    Object& back = build_side(card, "Back", side, Color::hex(0x5b86e8), Color::hex(0x3a62c8)).object();
    // Two signs in one place: the second comes and goes.
    for (const auto& [parent, name] : {std::pair(&back, "Sign"), std::pair(&card, "card_bg")})
        ui::icon(*parent, name, "star", Color::white.with_alpha(0.2f))
            .size(vec2(side * 0.46f))
            ->takes_presses = false;
    Object& face = build_side(card, "caed_main", side, Color::white, Color::hex(0xeef3fb)).object();
    ui::image(face, "Picture").fill(vec4(side * 0.09f))->takes_presses = false;
    // The card starts with turned_ at 0, which shows the back.
    face.transform().set_local_scale(0);
    // CardGame_Card needs this button when it starts, to hang its click on it.
    card.add<Button>();
    return card.add<CardGame_Card>();
}

Object& build_landscape() {
    Object& game = Object::make("CardGame");
    // The table gets its size later, in RandomCards, when the layout is known.
    Object& table = ui::box(ui::canvas("Canvas", 0, &game), "GameLevel").object();
    table.add<BoardRoom>().share = 0.62f;  // at the end the result lies over the cards
    game.add<CardGame_GameManager>([&](CardGame_GameManager& manager) {
        manager.GameLevel = table;
        manager.make_card = make_card;
    });
    return game;
}

const GameLandscape landscape{"CardManager_Landscape", "Cards are turned over in pairs from memory",
                              build_landscape};

}  // namespace
}  // namespace vt::memory_cards
