/*
 * Seats ten fans in pairs beside the middle, with a rail on each side, and lets them jump or sink.
 * cheer() and sink() both go through move(), which runs a share from 0 to 1 and works out each
 * height from it. Heights count from seat_height and not from where a fan is, so a new motion
 * brings it back to its seat whatever came before.
 */
#include "games/action/basketball/fans.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "games/action/basketball/hoop.h"

namespace vt::basketball {
namespace {

// The lower edge of the view is at -3.2, and the start card reaches 2.4 to both sides.
constexpr float seat_height = -2.66f;
constexpr float first_seat = 2.86f;
constexpr float seat_width = 0.91f;
constexpr vec2 rail_end{2.42f, -2.72f};
constexpr float rail_length = 7.4f;

}  // namespace

void Fans::on_created() {
    for (std::size_t i = 0; i < fans_.size(); ++i) {
        // Even numbers sit left, odd ones right: 0 and 1 at 2.86 from the middle, 8 and 9 at 2.86
        // + 4 * 0.91 = 6.5.
        const float side = i % 2 ? 1 : -1;
        const float seat = first_seat + seat_width * static_cast<float>(i / 2);
        fans_[i] = add_sprite(object(), "Fan", {side * seat, seat_height},
                              picture("fan_" + std::to_string(i)), 0.86f, fan_order)
                       .object();
    }
    for (const float side : {-1.0f, 1.0f}) {
        Sprite& rail = add_sprite(object(), "Rail", {side * rail_end.x, rail_end.y}, picture("rail"),
                                  rail_length, rail_order);
        rail.flip_x = side < 0;
        rail.pivot = {side < 0 ? 1.0f : 0.0f, 1};
    }
}

void Fans::cheer() {
    move(0.3f, 1.1f, 2);
}

void Fans::sink() {
    move(-0.3f, 1.4f, 1);
}

void Fans::move(float height, float seconds, int times) {
    constexpr float lag = 0.08f;  // from seat to seat, as a share of the time
    change_value(
        *this, 0, 1, seconds,
        [this, height, times](float share) {
            for (std::size_t i = 0; i < fans_.size(); ++i) {
                const float begin = lag * static_cast<float>(i / 2);
                // The outermost pair starts at 0.32 and has 0.68 of the time, so it ends just at
                // 1. The 4 goes with ten fans.
                const float own = std::clamp((share - begin) / (1 - 4 * lag), 0.0f, 1.0f);
                // Half a sine wave for each jump, made positive, so it ends at the seat; a
                // negative height makes it a dip.
                const float up = height * std::abs(std::sin(3.1416f * static_cast<float>(times) * own));
                Transform& place = fans_[i]->transform();
                place.set_local_position({place.local_position().x, seat_height + up, 0});
            }
        },
        "fans");
}

}  // namespace vt::basketball
