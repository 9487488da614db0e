#include "games/chrome_hosted/color_choice/color_choice_rules.h"

#include "engine/scene/random.h"

namespace vt::color_choice {
namespace {

float offset() {
    float size = 0;
    while (size < faintest) size = Random::real(0, strongest);
    return size;
}

}  // namespace

Deal deal(int cells) {
    Deal deal;
    deal.odd = Random::range(0, cells);
    for (float Color::*part : {&Color::r, &Color::g, &Color::b}) deal.color.*part = Random::real(0.1f, 0.9f);
    const float size = offset();
    for (float Color::*part : {&Color::r, &Color::g, &Color::b})
        deal.odd_color.*part = deal.color.*part + (Random::range(0, 2) == 0 ? size : -size);
    return deal;
}

}  // namespace vt::color_choice
