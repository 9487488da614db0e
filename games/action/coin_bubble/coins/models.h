#pragma once

#include "engine/model/model.h"
#include "engine/model/solid.h"

/// What is seen in the coin-collecting game. All stand on the ground and look along z.
namespace vt::coin_bubble {

/// One of them with a dark line around it: it has to stand out from any pattern.
const MeshPtr& drawn(Solid (*model)());
/// The child that an object's clips move, while the object itself keeps its place and size.
inline constexpr const char* picture = "Picture";
Model& add_picture(Object& parent, Solid (*model)());

// The creatures, 0.9 across: one with claws, one with thorns.
Solid crab();
Solid urchin();

Solid gold_coin();
Solid coin_bag();
/// One wing, which begins at the origin and reaches to the right.
Solid wing();

Solid gull();
Solid starfish();
Solid palm();
Solid parasol();

// Faint lines on the ground, which repeat after so many units along x and z.
inline constexpr float lines_period = 2;
Solid ripples();
Solid dots();
Solid arcs();
Solid steps();

}  // namespace vt::coin_bubble
