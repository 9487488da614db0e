#pragma once

#include <cstdint>
#include <glm/vec3.hpp>
#include <iterator>
#include <utility>
#include <vector>

namespace vt {

/// The one generator of chance that all games draw from, so that a seed repeats a run.
class Random {
  public:
    static void seed(std::uint64_t seed);
    /// A whole number from a inclusive to b exclusive; the ends may come in either order, an empty range
    /// gives a.
    static int range(int a, int b);
    static int range(float, float) = delete;
    /// A real number from a to b, both inclusive, in either order.
    static float real(float a, float b);
    /// Any place in a ball of radius 1.
    static glm::vec3 in_ball();
    /// True with the given probability.
    static bool chance(float probability) { return bits() < probability * 4294967296.0; }
    static std::uint32_t bits();

    /// One of the items of a list that is not empty.
    template <class List>
    static auto& pick(List& list) {
        return list[range(0, static_cast<int>(std::size(list)))];
    }
    /// Puts the items in a random order, every order equally likely.
    template <class List>
    static void shuffle(List& list) {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[range(0, i + 1)]);
    }
};

}  // namespace vt
