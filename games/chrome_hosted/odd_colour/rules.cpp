/*
 * Deals the colours of a grid and makes sure that the odd one can be told apart on a screen.
 */
#include "games/chrome_hosted/odd_colour/rules.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::odd_colour {
namespace {

constexpr float Color::*parts[] = {&Color::r, &Color::g, &Color::b};

Color differ_from(const Color& color) {
    const float size = Random::real(0, strongest);
    Color other;
    // One size serves all three parts, only the sign varies: 0.06 may turn 0.5, 0.5, 0.5 into
    // 0.56, 0.44, 0.56.
    for (const auto part : parts) other.*part = color.*part + (Random::range(0, 2) == 0 ? size : -size);
    return other;
}

}  // namespace

bool look_alike(const Color& one, const Color& other) {
    return std::all_of(std::begin(parts), std::end(parts), [&](const auto part) {
        return std::lround(one.*part * 255) == std::lround(other.*part * 255);
    });
}

Deal deal(int cells) {
    Deal deal;
    deal.odd = Random::range(0, cells);
    // Stays 0.1 away from both ends, so the odd colour keeps within 0 and 1.
    for (const auto part : parts) deal.color.*part = Random::real(0.1f, 0.9f);
    do deal.odd_color = differ_from(deal.color);
    while (look_alike(deal.odd_color, deal.color));
    return deal;
}

}  // namespace vt::odd_colour
