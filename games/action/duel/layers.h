#pragma once

#include "engine/scene/layers.h"

namespace vt::duel {

/// Holds what stops a bullet on its way, the fighters and the walls, and nothing else: the opponent looks
/// along it.
inline constexpr int arena_layer = layers::first_free;

}  // namespace vt::duel
