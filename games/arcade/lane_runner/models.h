#pragma once

#include "engine/model/solids.h"
#include "games/common/figure.h"

/// What the road, what stands on it and who runs there look like. All stand on height 0; the runner comes
/// from below z 0 and sees their near sides.
namespace vt::lane_runner {

constexpr float floor_length = 32;

constexpr int looks = 3;  // of the road, and of the arches over it
Solid road(int look);
/// High enough for whoever follows a jump.
Solid arch(int look);

/// The mesh of such a function, with a dark line around it; made once a process.
const MeshPtr& with_line(Solid (*model)());

/// Around the origin, as the power-ups.
Solid coin_model();
/// Half a unit high.
Solid barrier_model();
/// 1.8 units high and two long.
Solid block_model();
/// Free up to 1.05.
Solid gate_model();
/// Drives towards the runner.
Solid cart_model();

Solid wings_model();
Solid bolt_model();
Solid twice_model();

/// Streaks that stream past around the runner, and repeat after a period along z.
constexpr float wind_period = 8;
Solid wind_model();
/// Stars in a ring, for over the head.
Solid dizzy_model();

const FigureMeshes& runner_meshes();

}  // namespace vt::lane_runner
