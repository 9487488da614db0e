#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace vt {

/// For what a player gathers for years: a count that is full stays full.
constexpr int capped_sum(int a, int b) {
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<std::int64_t>(std::int64_t{a} + b, Limits::min(), Limits::max()));
}

}  // namespace vt
