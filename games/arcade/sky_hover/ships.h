#pragma once

#include "engine/model/mesh.h"
#include "engine/scene/object.h"
#include "games/common/shop.h"

namespace vt::sky_hover {

extern const Shop ships;

struct Ship {
    MeshPtr mesh;                // looks along z
    vec3 leftTrail, rightTrail;  // at its engines
};
Ship ship_of(int number);
/// What each of its engines throws back.
const MeshPtr& flame_mesh();
/// As it stands in the row where it is chosen.
Object& make_portrait(int number);

}  // namespace vt::sky_hover
