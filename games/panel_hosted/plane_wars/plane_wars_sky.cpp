/*
 * Sends a drifting thing down behind the war every 1.3 seconds and changes the choice of things as
 * the run goes on. begin starts climb, which works out the stage from the time flown, greets a new
 * one and lets send launch something. Each Drifter then moves by itself until it is below the
 * view. When the run ends, the loop stops and the drifters stand still.
 */
#include "games/panel_hosted/plane_wars/plane_wars_sky.h"

#include <algorithm>
#include <array>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

/// A height, what flies there, and how it is greeted.
struct Stage {
    const char* greeting;
    std::array<const char*, 4> things;
};
constexpr Stage stages[] = {
    {"", {"cloud", "cloud", "kite", "parachute"}},
    {"飞到彩虹上了！", {"cloud", "rainbow", "cloud", "kite"}},
    {"飞到星空了！", {"cloud", "full-moon-face", "comet", "crescent-moon"}},
    {"飞进太空了！", {"ringed-planet", "satellite", "comet", "earth"}},
    {"遇到宇航员了！", {"astronaut", "comet", "astronaut", "ringed-planet"}},
    {"飞到太阳边上了！", {"sun-with-face", "comet", "last-quarter-moon-face", "satellite"}}};
constexpr float stage_seconds = 25;
constexpr float between_drifters = 1.3f;  // seconds

}  // namespace

void Drifter::on_frame() {
    if (!gameManager->running()) return;
    const vec3 place = transform().position() - vec3(0, speed * Time::step(), 0);
    transform().set_position(place);
    if (place.y < -gameManager->half_view().y - 1.5f) object().set_active(false);
}

void Sky::begin() {
    run(climb());
}

Sequence Sky::climb() {
    int before = 0;
    for (float flown = 0; gameManager->running(); flown += between_drifters) {
        // Whole stages of 25 seconds: 24.7 s gives 0 and 26 s gives 1. From 125 s on the last one
        // stays.
        const int stage =
            std::min(static_cast<int>(flown / stage_seconds), static_cast<int>(std::size(stages)) - 1);
        // Stores the new stage and compares the old one, so each greeting comes once. The first
        // stage equals the starting value and isn't greeted.
        if (stage != std::exchange(before, stage)) {
            hub::play("LevelUp", 0.7f);
            gameManager->announce(stages[stage].greeting);
        }
        send(stage);
        co_await seconds(between_drifters);
    }
}

/// Far things are small, pale and slow.
void Sky::send(int stage) {
    const vec2 half = gameManager->half_view();
    // One number ties the looks together: 0.5 gives a width of 1.35, an opacity of 0.7 and a speed
    // of 3.1.
    const float near = Random::real(0, 1);
    const char* thing = Random::pick(stages[stage].things);
    drifters.take({Random::real(-half.x, half.x), half.y + 1.2f, 0}, [&](Object& drifter) {
        Sprite& sprite = drifter.need<Sprite>();
        sprite.picture = hub::picture("plane_wars", thing);
        sprite.size = {0.9f + 0.9f * near, 0};
        sprite.tint = Color(1, 1, 1, 0.6f + 0.2f * near);
        drifter.need<Drifter>().speed = 2 + 2.2f * near;
    });
}

}  // namespace vt::plane_wars
