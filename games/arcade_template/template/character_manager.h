#pragma once

#include <functional>
#include <vector>

#include "games/arcade_template/template/manager.h"
#include "games/common/shop.h"

namespace vt::arcade_template {

/// What a character is in a game: mostly what makes the player. Others are named in the game's `variant.h`.
template <const Variant& variant>
struct CharacterOf {
    using Type = std::function<Object&()>;
};

/// The looks among which the player chooses, in the order of the game's shop.
template <const Variant& variant>
class CharacterManager : public Manager<CharacterManager<variant>, variant.other_managers> {
  public:
    using Character = typename CharacterOf<variant>::Type;
    static constexpr int run_order = -40;

    const Shop* shop = nullptr;
    std::vector<Character> characters;

    /// One that there is, whatever the store says.
    int CurrentCharacterIndex() const { return shop->chosen(); }
    const Character& current() const {
        return characters.at(static_cast<std::size_t>(CurrentCharacterIndex()));
    }
};

}  // namespace vt::arcade_template
