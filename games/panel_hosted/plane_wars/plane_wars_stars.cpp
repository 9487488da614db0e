/*
 * Lets stars and shield bubbles come down and turns what the player catches into better guns or a
 * shield. begin starts two sequences beside each other, one for trails of stars and one for
 * shields; drop adds the stars for a beaten squad. Each Star checks its own distance to the plane
 * and reports a catch, to caught for a star and to the player for a bubble. Enough stars make an
 * upgrade, or a blast when the guns are already the best.
 */
#include "games/panel_hosted/plane_wars/plane_wars_stars.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/panel_hosted/plane_wars/plane_wars_manager.h"
#include "hub/game.h"

namespace vt::plane_wars {
namespace {

constexpr float speed = 2.4f;
constexpr float reach = 0.95f;  // of the plane, generously
constexpr float pull = 1.9f;    // so near they fly to it
constexpr int in_trail = 5;
constexpr float between = 0.35f;  // seconds, in a trail
constexpr float between_trails = 4;
constexpr int dearest = 6;          // upgrades, after which the price stays
constexpr float shield_way = 3.5f;  // at least so far beside the player

/// How many stars the next upgrade takes.
int needed(int upgrades) {
    // The prices are 5, 11, 17 and so on up to 41, which holds from the seventh upgrade on.
    return 5 + 6 * std::min(upgrades, dearest);
}

}  // namespace

void Star::on_frame() {
    if (!gameManager->running()) return;
    vec3 place = transform().position();
    const vec3 plane = gameManager->planeWars->transform().position();
    const float far = glm::distance(place, plane);
    if (far < reach) {
        object().set_active(false);
        if (shield) {
            hub::play("PowerUp", 0.7f);
            gameManager->planeWars->protect();
        } else {
            gameManager->stars->caught(place);
        }
        return;
    }
    place.y -= gameManager->pace(place.y, 0.4f, speed) * Time::step();
    // The pull comes on top of the fall and takes about 0.13 of the gap in a frame of 1/60 s. The
    // limit of 1 keeps a long frame from throwing the star past the plane.
    if (far < pull) place += (plane - place) * std::min(1.0f, 8 * Time::step());
    transform().set_position(place);
    // The height shifts the swing, so the stars of a trail don't all rock in step.
    transform().set_local_degrees({0, 0, 14 * std::sin(4 * static_cast<float>(Time::now()) + place.y)});
    if (place.y < -gameManager->half_view().y - 1) object().set_active(false);
}

void Stars::begin() {
    show();
    run(trails());
    run(send_shields());
}

/// Winding lines of stars, each at another place.
Sequence Stars::trails() {
    co_await seconds(0.6f);
    while (gameManager->running()) {
        const vec2 half = gameManager->half_view();
        // The 2.2 covers the bend of up to 1.3 and half a star's width, so a whole trail stays in
        // view.
        const float side = std::min(half.x - 2.2f, 5.5f);
        const float middle = Random::real(-side, side);
        const float bend = Random::real(-1.3f, 1.3f);
        // Asked again after each wait, so that a trail breaks off when the run ends in the middle
        // of it.
        for (int i = 0; i < in_trail && gameManager->running(); ++i) {
            stars.take({middle + bend * std::sin(0.9f * static_cast<float>(i)), half.y + 0.5f, 0});
            co_await seconds(between);
        }
        co_await seconds(between_trails);
    }
}

/// Away from the player: one has to fetch them.
Sequence Stars::send_shields() {
    while (true) {
        co_await seconds(level_of(gameManager->difficulty()).between_shields);
        // Comes after the wait, during which the run may have ended.
        if (!gameManager->running()) co_return;
        const vec2 half = gameManager->half_view();
        const float side = half.x - 1.5f;
        const float player = gameManager->planeWars->transform().position().x;
        const float way = Random::chance(0.5f) ? shield_way : -shield_way;
        const float x = player + way * Random::real(1, 1.8f);
        // A place outside the view is swapped for one 3.5 to the other side. With the player at 3,
        // an edge at 4.5 and a draw of 7.2, the bubble comes at -0.5.
        shields.take({std::abs(x) < side ? x : player - way, half.y + 0.8f, 0});
    }
}

void Stars::drop(vec3 place, int count) {
    const float side = gameManager->half_view().x - 0.6f;
    for (int i = 0; i < count; ++i) {
        // Spread around the place: three stars lie at -0.8, 0 and 0.8 from it.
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
    // An upgrade empties held_ and raises the price, so show has to come afterwards to give the
    // new numbers.
    if (++held_ >= needed(upgrades_)) upgrade();
    show();
}

void Stars::upgrade() {
    held_ = 0;
    // Counts blasts too, so the price goes on rising towards its limit after the last guns.
    ++upgrades_;
    if (gameManager->planeWars->upgrade()) {
        hub::play("PowerUp");
        gameManager->announce("火力升级！");
    } else {
        gameManager->announce("全部击落！");
        gameManager->blast();
    }
}

void Stars::show() {
    gameManager->gameBase->SetValueText(1, std::to_string(held_) + "/" + std::to_string(needed(upgrades_)),
                                        false);
}

}  // namespace vt::plane_wars
