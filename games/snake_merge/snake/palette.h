#pragma once

#include "engine/model/solid.h"

namespace vt::snake {

/// The two colours that all its models and numbers are edged with.
inline constexpr Color ink = Color::hex(0x242a44), cream = Color::hex(0xfff5dc);

/// With its mirror image on the other side.
inline Solid both(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

}  // namespace vt::snake
