#pragma once

#include <array>

#include "engine/scene/object.h"
#include "games/common/cars.h"
#include "games/common/surfaces.h"

/// What stands on the road and beside it. Cars look along z and stand on height 0.
namespace vt::racing {

inline constexpr float tile_length = 20;
inline constexpr float car_size = 1.2f;  // they fill their lanes

/// Its five lanes lie at -8, -4, 0, 4 and 8. The looks differ in their colours and marks.
inline constexpr int road_looks = 3;
const surfaces::Road& road_plan(int look);
const MeshPtr& road_mesh(int look);

/// A post whose light hangs over the road.
Solid lamp();

/// Trees and rocks, each on an islet of its own.
using MakeSolid = Solid (*)();
extern const std::array<MakeSolid, 6> islets;

struct TrafficCar {
    const char* name;
    MakeSolid make;
    vec3 size;  // of what others hit: a little less than one sees
};
extern const std::array<TrafficCar, 5> traffic_cars;

/// The player's, in the order of the shop's goods.
extern const std::array<MakeSolid, 4> player_cars;

}  // namespace vt::racing
