/*
 * Draws chance from one 64-bit state that only seed and bits change, so the order of calls decides
 * what each caller gets.
 */
#include "engine/scene/random.h"

#include <glm/geometric.hpp>

namespace vt {
namespace {

std::uint64_t state = 0x853c49e6748fea9bull;

}  // namespace

void Random::seed(std::uint64_t seed) {
    state = seed + 0x9e3779b97f4a7c15ull;
    bits();
}

// PCG-XSH-RR: small, fast, the same on every machine.
std::uint32_t Random::bits() {
    const std::uint64_t old = state;
    state = old * 6364136223846793005ull + 1442695040888963407ull;
    const auto mixed = static_cast<std::uint32_t>(((old >> 18u) ^ old) >> 27u);
    const auto turn = static_cast<std::uint32_t>(old >> 59u);
    // A rotation by 0 to 31 places; the mask makes the left shift 0 when turn is 0, where a shift
    // by 32 would be undefined.
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

int Random::range(int a, int b) {
    if (a == b) return a;
    // Whole numbers from a inclusive to b exclusive, also when b lies below a.
    const std::int64_t span = static_cast<std::int64_t>(b) - a;
    const std::uint64_t count = static_cast<std::uint64_t>(span < 0 ? -span : span);
    // The top half of the product lies from 0 to count - 1: range(5, 2) has count 3 and gives 5, 4
    // or 3.
    const auto drawn = static_cast<std::int64_t>((bits() * count) >> 32);
    return static_cast<int>(span < 0 ? a - drawn : a + drawn);
}

float Random::real(float a, float b) {
    const double share = bits() / 4294967295.0;
    return static_cast<float>(a + (static_cast<double>(b) - a) * share);
}

glm::vec3 Random::in_ball() {
    while (true) {
        // Points of the cube outside the ball are drawn again, which keeps the rest evenly spread.
        const glm::vec3 place{real(-1, 1), real(-1, 1), real(-1, 1)};
        if (glm::dot(place, place) <= 1) return place;
    }
}

}  // namespace vt
