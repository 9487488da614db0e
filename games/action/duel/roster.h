#pragma once

#include "games/action/duel/settings.h"

namespace vt::duel {

/// Gives the settings all characters, and how they move.
void fill_roster(DuelmarkPlayerMenuSettings& settings);

/// A character that doesn't fight: it stands there and breathes.
Object& add_onlooker(Object& parent, int character, bool opponent = false);

}  // namespace vt::duel
