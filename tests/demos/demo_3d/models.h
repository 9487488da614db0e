#pragma once

#include "engine/model/solids.h"

/// What stands on the demo's island, put together from simple bodies.
namespace vt::demo_3d {

inline constexpr float track_radius = 3.7f;

/// Level where the track runs, with a hill for the mill inside it.
float ground_height(vec3 place);

Solid island();
Solid railway();
Solid locomotive();
Solid wagon(Color colour);
Solid house();
Solid mill();
Solid sails();
Solid pond();
Solid boat();

}  // namespace vt::demo_3d
