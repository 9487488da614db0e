#pragma once

/// What lies in front of what: orders in the layer.
namespace vt::orbit::layers {

inline constexpr int trees = -10;
inline constexpr int sea = -5;  // behind whoever swims in it
inline constexpr int land = 0;
inline constexpr int things = 10;  // food, coins, magnets, stars
inline constexpr int enemies = 14;
inline constexpr int creature = 20;
inline constexpr int waves = 30;  // in front of whoever swims
inline constexpr int sparks = 40;
inline constexpr int words = 50;

}  // namespace vt::orbit::layers
