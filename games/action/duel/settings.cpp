/*
 * Stores the chosen index as it is given and limits it on reading: in a roster of six, 9 reads as
 * 5, and an empty roster gives 0.
 */
#include "games/action/duel/settings.h"

#include <algorithm>

#include "engine/storage/preferences.h"

namespace vt::duel {
namespace {

constexpr const char* chosen_key = "CharacterIndex";

}  // namespace

int DuelmarkPlayerMenuSettings::chosen_character() const {
    const int last = static_cast<int>(scriptableCharacters.size()) - 1;
    return std::clamp(Preferences::integer(chosen_key), 0, std::max(last, 0));
}

void DuelmarkPlayerMenuSettings::choose_character(int index) {
    Preferences::set(chosen_key, index);
}

}  // namespace vt::duel
