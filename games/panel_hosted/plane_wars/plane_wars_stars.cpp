#include "games/panel_hosted/plane_wars/plane_wars_stars.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/rising_word.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float speed = 2.4f;
constexpr float reach = 0.95f;  // of the plane, generously
constexpr float pull = 1.9f;    // so near they fly to it
constexpr int in_trail = 5;
constexpr float between = 0.35f;  // seconds, in a trail
constexpr float between_trails = 4.5f;
constexpr int fastest = 4;  // upgrades of the guns
constexpr float faster = 0.84f;

/// How many stars the next upgrade takes.
int needed(int level) {
    return 5 + 3 * std::min(level, fastest);
}

}  // namespace

void Star::on_frame() {
    if (!gameManager->running()) return;
    vec3 place = transform().position();
    const vec3 plane = gameManager->planeWars->transform().position();
    const float far = glm::distance(place, plane);
    if (far < reach) {
        object().set_active(false);
        gameManager->stars->caught(place);
        return;
    }
    place.y -= gameManager->pace(place.y, 0.4f, speed) * Time::step();
    if (far < pull) place += (plane - place) * std::min(1.0f, 8 * Time::step());
    transform().set_position(place);
    transform().set_local_degrees({0, 0, 14 * std::sin(4 * static_cast<float>(Time::now()) + place.y)});
    if (place.y < -gameManager->half_view().y - 1) object().set_active(false);
}

void Stars::begin() {
    show();
    run(trails());
}

/// Winding lines of stars, each at another place.
Sequence Stars::trails() {
    co_await seconds(0.6f);
    while (gameManager->running()) {
        const vec2 half = gameManager->half_view();
        const float side = std::min(half.x - 2.2f, 5.5f);
        const float middle = Random::real(-side, side);
        const float bend = Random::real(-1.3f, 1.3f);
        for (int i = 0; i < in_trail && gameManager->running(); ++i) {
            stars.take({middle + bend * std::sin(0.9f * static_cast<float>(i)), half.y + 0.5f, 0});
            co_await seconds(between);
        }
        co_await seconds(between_trails);
    }
}

void Stars::drop(vec3 place, int count) {
    const float side = gameManager->half_view().x - 0.6f;
    for (int i = 0; i < count; ++i) {
        const float x = place.x + 0.8f * (static_cast<float>(i) - 0.5f * static_cast<float>(count - 1));
        stars.take({std::clamp(x, -side, side), place.y, 0});
    }
}

void Stars::caught(vec3 place) {
    hub::play("StarEarned", 0.6f);
    throw_particles(place, 6,
                    {.life = {0.2f, 0.45f},
                     .speed = {2, 4},
                     .size = {0.12f, 0.24f},
                     .colors = {Color::white, look::spark}});
    if (++held_ >= needed(level_)) upgrade(place);
    show();
}

void Stars::upgrade(vec3 place) {
    held_ = 0;
    const vec3 above = place + vec3(0, 1.6f, 0);
    const RisingWord big = {.size = 0.95f, .way = {0, 1.2f}, .seconds = 1.3f};
    if (level_ < fastest) {
        ++level_;
        gameManager->planeWars->FireSpeed *= faster;
        hub::play("PowerUp");
        raise_word(above, level_ < fastest ? "火力升级！" : "火力全开！", big);
    } else {
        raise_word(above, "全部击落！", big);
        gameManager->blast();
    }
}

void Stars::show() {
    gameManager->gameBase->SetValueText(1, std::to_string(held_) + "/" + std::to_string(needed(level_)),
                                        false);
}

}  // namespace vt::plane_wars
