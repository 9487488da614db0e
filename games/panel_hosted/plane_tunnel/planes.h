#pragma once

#include <vector>

#include "games/common/hulls.h"
#include "games/common/shop.h"

/// The tunnel flight: planes are bought for coins and flown down an endless, winding tunnel. This table
/// serves the shop and the run.
namespace vt::plane_tunnel {

inline constexpr const char* shop_scene = "Plane_main";
inline constexpr const char* flight_scene = "Plane_game";
inline constexpr const char* coins_key = "coin";
inline constexpr const char* best_key = "bestScore";

struct Plane {
    int ammunition;
    Hull hull;
    float propeller = 0;  // its radius; 0: a jet
};

/// In the order of the shop's goods.
const std::vector<Plane>& planes();
extern const Shop shop;

/// A plane around the origin that looks along z, with what turns on it.
Object& make_plane(int number);

}  // namespace vt::plane_tunnel
