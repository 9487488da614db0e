#include "games/chrome_hosted/color_choice/color_choice_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::color_choice {
namespace {

float offset(int cells) {
    const float many = std::clamp(static_cast<float>(cells - 9) / (64 - 9), 0.0f, 1.0f);
    return Random::real(std::lerp(faintest, faintest_of_many, many), strongest);
}

}  // namespace

Deal deal(int cells) {
    Deal deal;
    deal.odd = Random::range(0, cells);
    for (float Color::*part : {&Color::r, &Color::g}) deal.color.*part = Random::real(darkest, 0.9f);
    deal.color.b = Random::real(0.1f, 0.9f);
    // Red and green go the same way: it is lighter or darker for both eyes, whatever glass they look through.
    const float size = offset(cells);
    const auto either = [size] { return Random::range(0, 2) == 0 ? size : -size; };
    const float light = either();
    deal.odd_color = {deal.color.r + light, deal.color.g + light, deal.color.b + either()};
    return deal;
}

}  // namespace vt::color_choice
