#pragma once

#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerPowerUpManager;
class DuelmarkPlayerRandomEvents;

/// The place of a fight with all that may happen there, below a screen's root; and what is shown over it, on
/// a canvas.
struct Arena {
    Object& canvas;
    Object& sign;  // says which event runs
    DuelmarkPlayerRandomEvents& events;
    DuelmarkPlayerPowerUpManager& zone;
};
/// What has to begin with the screen is added to `start`.
Arena add_arena(Object& screen, DuelmarkPlayerScriptStart& start);

}  // namespace vt::duel
