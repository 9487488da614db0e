#pragma once

#include <cstdint>

namespace vt::layers {

/// The layers with a name; games number their own from `first_free` on.
inline constexpr int standard = 0;  // "Default"
inline constexpr int ignore_rays = 2;
inline constexpr int ui = 5;         // "UI"
inline constexpr int character = 8;  // "Character"
inline constexpr int first_free = 9;

inline constexpr std::uint32_t all = 0xffffffffu;
constexpr std::uint32_t mask(int layer) {
    return 1u << layer;
}

}  // namespace vt::layers
