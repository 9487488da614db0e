#pragma once

#include "engine/model/model.h"
#include "engine/model/solid.h"

/// What is seen in the coin-collecting game. All stand on the ground and look along z.
namespace vt::coin_bubble {

/// One of them with a dark line around it, as scenery has it.
const MeshPtr& drawn(Solid (*model)());
/// The same for what the player looks out for: a light line around the dark one sets it off from any pattern.
const MeshPtr& set_off(Solid (*model)());
/// The child that an object's clips move, while the object itself keeps its place and size.
inline constexpr const char* picture = "Picture";
Model& add_picture(Object& parent, MeshPtr mesh);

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
