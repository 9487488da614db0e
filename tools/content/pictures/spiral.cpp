/*
 * Colours the canvas pixel by pixel: the polar coordinates about the middle give a phase whose
 * whole part chooses the arm and whose fraction tells how far the pixel lies from the arm's
 * middle. That distance becomes a covered share, by which mix blends the field and the arm into an
 * opaque pixel.
 */
#include "tools/content/pictures/spiral.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace content {
namespace {

// Four arms give at most 4 * 60 blends and the bare field: 241 colours.
constexpr double edge_steps = 60;  // so that four arms too make do with a palette

std::uint32_t mix(const Ink& from, const Ink& to, double share) {
    const auto part = [share](double a, double b) {
        return static_cast<std::uint32_t>(std::lround((a + (b - a) * share) * 255));
    };
    return 0xFF000000 | part(from.red, to.red) << 16 | part(from.green, to.green) << 8 |
           part(from.blue, to.blue);
}

}  // namespace

void draw_spiral(Canvas& canvas, const Ink& field, const std::vector<Ink>& arms, double pitch) {
    const double centre_x = canvas.width() / 2.0, centre_y = canvas.height() / 2.0;
    const double rim = std::min(centre_x, centre_y) - 2;
    const double count = static_cast<double>(arms.size());
    for (int y = 0; y < canvas.height(); ++y)
        for (int x = 0; x < canvas.width(); ++x) {
            const double across = x + 0.5 - centre_x, down = y + 0.5 - centre_y;
            // On a canvas of odd size a pixel's middle can hit the centre, where the change per
            // pixel would be infinite.
            const double radius = std::max(std::hypot(across, down), 0.01);
            // Grows by 1 from one arm to the next, along a ray as well as around the middle.
            const double phase =
                radius / pitch + count * std::atan2(down, across) / (2 * std::numbers::pi) + count;
            const double change_per_pixel = std::hypot(1 / pitch, count / (2 * std::numbers::pi * radius));
            const double arm = std::floor(phase);
            const double from_middle = std::abs(phase - arm - 0.5);
            // An arm fills the phase fractions from 0.25 to 0.75. The division turns the distance
            // from its edge into pixels; an edge through the pixel's middle gives 0.5.
            const double inside_arm = (0.25 - from_middle) / change_per_pixel + 0.5;
            const double covered = std::clamp(std::min(inside_arm, rim - radius + 0.5), 0.0, 1.0);
            const double share = std::round(covered * edge_steps) / edge_steps;
            // The added count keeps the phase positive, as atan2 takes away at most half of it.
            // With 3 arms, phase 4.2 gives index 1. There must be at least one arm.
            const auto index = static_cast<std::size_t>(arm) % arms.size();
            canvas.row(y)[x] = mix(field, arms[index], share);
        }
}

}  // namespace content
