#pragma once

#include <functional>
#include <vector>

#include "games/arcade/template/manager.h"
#include "games/common/shop.h"

namespace vt::arcade {

/// The looks among which the player chooses, in the order of the game's shop. A `Character` is what the game
/// makes one of.
template <const Copy& copy, class Character = std::function<Object&()>>
class CharacterManager : public Manager<CharacterManager<copy, Character>, copy.other_managers> {
  public:
    static constexpr int run_order = -40;

    const Shop* shop = nullptr;
    std::vector<Character> characters;

    /// One that there is, whatever the store says.
    int CurrentCharacterIndex() const { return shop->chosen(); }
    const Character& current() const {
        return characters.at(static_cast<std::size_t>(CurrentCharacterIndex()));
    }
};

}  // namespace vt::arcade
