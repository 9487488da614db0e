#pragma once

#include "games/common/character_scroller.h"

namespace vt {

/// What the screen is built from; see `add_character_selection`.
Object& add_selection_card(Object& screen, std::string_view title);
void add_selection_buttons(CharacterScroller& scroller, std::function<void()> close);

/// The screen on which a character is bought and chosen, on a canvas of its own: the row, its price and
/// buttons, the balance, and a way out. `close` is called by the cross, and when a character is chosen:
///
///     add_character_selection<TK_CharacterScroller>(screen, "选择动物", animals, copies,
///                                                   [this] { CloseCharacterSelectionScene(); });
template <class Scroller = CharacterScroller>
Scroller& add_character_selection(Object& screen, std::string_view title, const Shop& shop,
                                  std::vector<CharacterScroller::Copy> characters,
                                  std::function<void()> close) {
    Object& row = add_selection_card(screen, title);
    Scroller& scroller = row.add<Scroller>([&](Scroller& made) {
        made.shop = &shop;
        made.characters = std::move(characters);
    });
    add_selection_buttons(scroller, std::move(close));
    return scroller;
}

}  // namespace vt
