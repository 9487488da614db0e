#include "games/chrome_hosted/helicopter/field.h"

#include <algorithm>

#include "engine/draw/surface.h"

namespace vt::helicopter {
namespace {

constexpr float least_half_height = 6.65f;
constexpr float least_half_width = 10.5f;
constexpr float below_bar = 0.738f;    // the bar takes the upper 13 hundredths of the view
constexpr float lowest_ground = 6.8f;  // so deep is the picture of the ground
constexpr float from_left = 2.4f;      // the helicopter, from the left edge
constexpr float farthest_left = -9.2f;

}  // namespace

Field Field::now() {
    const vec2 screen = Surface::screen_size();
    const float aspect = screen.x / std::max(screen.y, 1.0f);
    const float half = std::max(least_half_height, least_half_width / aspect);
    return {half, std::max(ceiling_height - below_bar * half, half - lowest_ground), half * aspect};
}

float Field::helicopter() const {
    return std::max(left() + from_left, farthest_left);
}

}  // namespace vt::helicopter
