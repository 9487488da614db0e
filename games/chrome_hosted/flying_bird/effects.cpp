/*
 * Draws the flying bird's show effects: bursts of particles, a rising word and the stars that
 * circle over a dazed head. `Bird_Effects` throws a burst per call and keeps no track of it, while
 * `crash` also switches on the `Bird_Daze` object, which then moves its stars in each late frame.
 */
#include "games/chrome_hosted/flying_bird/effects.h"

#include <cmath>

#include "engine/draw/sprite.h"
#include "engine/scene/time.h"
#include "games/common/rising_word.h"

namespace vt::flying_bird {
namespace {

constexpr int in_front = 20;
constexpr int behind_bird = 4;

}  // namespace

// Runs late, so that the head has already moved in this frame. At 5 radians a second a round takes
// about 1.26 seconds, and the division by 3 spreads three children evenly.
void Bird_Daze::on_late_frame() {
    const vec3 middle = head->transform().position() + vec3(0, 0.62f, 0);
    for (int i = 0; i < object().child_count(); ++i) {
        const float angle = static_cast<float>(Time::now() * 5) + 6.2832f * i / 3;
        Object& star = object().child(i);
        // Wide and flat, 0.5 by 0.14, so that the circle seems to be seen from the side.
        star.transform().set_position(middle + vec3(std::cos(angle) * 0.5f, std::sin(angle) * 0.14f, 0));
        // Those behind the head are smaller, and hidden by it.
        star.transform().set_local_scale(0.9f - 0.25f * std::sin(angle));
        star.need<Sprite>().order_in_layer = std::sin(angle) > 0 ? behind_bird : in_front;
    }
}

void Bird_Effects::cheer(vec2 place) {
    raise_word(vec3(place + vec2(0, 0.6f), 0), "+1");
    throw_particles(vec3(place, 0), 8,
                    {.picture = star,
                     .life = {0.4f, 0.8f},
                     .speed = {1.5f, 4},
                     .size = {0.2f, 0.42f},
                     .gravity = {0, -5, 0},
                     .drag = 1,
                     .spin = {-200, 200}},
                    in_front);
}

void Bird_Effects::crash(vec2 place) {
    daze->object().set_active(true);
    // A single white flash that stands still and is gone after 0.16 seconds.
    throw_particles(
        vec3(place, 0), 1,
        {.life = 0.16f, .speed = 0, .size = 1.8f, .end_size = 1.5f, .color = Color::white.with_alpha(0.7f)},
        in_front);
    // Strong drag and weak gravity let the feathers burst out and then float. They end in their
    // own colour at alpha 0, so they fade without changing hue.
    throw_particles(vec3(place, 0), 18,
                    {.picture = feather,
                     .life = {0.9f, 1.8f},
                     .speed = {2, 6},
                     .size = {0.22f, 0.45f},
                     .end_size = 0.7f,
                     .color = feathers,
                     .end_color = feathers.with_alpha(0),
                     .gravity = {0, -3, 0},
                     .drag = 2.5f,
                     .spin = {-260, 260}},
                    in_front);
    // With twice the gravity and no drag set, the stars drop away while the feathers still hang.
    throw_particles(vec3(place, 0), 6,
                    {.picture = star,
                     .life = {0.5f, 0.9f},
                     .speed = {3, 5},
                     .size = {0.3f, 0.5f},
                     .gravity = {0, -6, 0},
                     .spin = {-300, 300}},
                    in_front);
}

void Bird_Effects::puff(vec2 place) {
    // 90 is up, so 235 points down and to the left, behind a bird that flies to the right.
    throw_particles(vec3(place, 0), 3,
                    {.life = {0.3f, 0.5f},
                     .speed = {0.6f, 1.6f},
                     .size = {0.2f, 0.38f},
                     .end_size = 1.6f,
                     .color = Color::white.with_alpha(0.75f),
                     .direction = 235,
                     .spread = 60,
                     .gravity = vec3(0)});
}

}  // namespace vt::flying_bird
