/*
 * Drives the player's car like a person with slow reactions. Each frame stores a picture of the
 * traffic, and decisions rest on one that is as old as the skill's reaction time. From it the
 * driver foretells where the cars will be, weighs staying against either neighbouring lane, and
 * presses the same buttons as a player would. Speed is raised only when no change of lanes looks
 * better.
 */
#include "tests/games/arcade_template/racing/driver.h"

#include <cmath>

#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/traffic.h"

namespace vt::racing {
namespace {

constexpr float step = 0.3f;  // seconds that a change of lanes takes
constexpr int lanes = 5;

BKL_PlayerController& player() {
    return *BKL_GameManager::Instance->playerController;
}

}  // namespace

Driver::Sight Driver::look() {
    Sight cars;
    const vec3 place = player().transform().position();
    for (const Object* car : all_tagged("Car")) {
        const auto& driver = car->need<BKL_CarController>();
        // Speeds are along the road, so oncoming cars get a minus. Less the player's own, a car at
        // 10 seen from 45 closes in at -35.
        const float speed = driver.stopMoving() ? 0 : driver.isReverseCar ? -driver.speed : driver.speed;
        const vec3 from = car->transform().position() - place;
        cars.push_back({from.x + place.x, from.z, speed - player().currentSpeed()});
    }
    return cars;
}

bool Driver::blocked(const Sight& cars, int lane, float time) const {
    constexpr float beside = 2.6f, near = 7;
    for (const Car& car : cars) {
        if (std::abs(car.x - static_cast<float>(lane - 2) * 4) > beside) continue;
        // The picture is `reaction` seconds old, so that time is added. A car 40 ahead at -35,
        // with 0.4 of reaction and 0.6 to go, is at 5 and a step later at -5.5: blocked.
        const float now = car.ahead + car.speed * (skill_.reaction + time), then = now + car.speed * step;
        if (now > -near && then < near) return true;
    }
    return false;
}

float Driver::safe(const Sight& cars, int lane, int to) const {
    if (to < 0 || to >= lanes || blocked(cars, lane, 0) || blocked(cars, to, 0)) return 0;
    bool open[lanes] = {};
    open[to] = true;
    float time = step;
    for (; time < skill_.horizon; time += step) {
        // Carries the set of lanes that can be reached without a crash from step to step. A change
        // needs both lanes free during the step; when the set runs empty, the time so far is the
        // answer.
        bool next[lanes] = {}, any = false;
        for (int from = 0; from < lanes; ++from)
            for (int way = -1; way <= 1; ++way)
                if (const int there = from + way; open[from] && there >= 0 && there < lanes)
                    any |= next[there] |= !blocked(cars, from, time) && !blocked(cars, there, time);
        if (!any) break;
        std::copy(std::begin(next), std::end(next), std::begin(open));
    }
    return time;
}

float Driver::worth(const Sight& cars, int lane, int to) const {
    float open = 0;
    while (open < skill_.horizon && !blocked(cars, to, open)) open += step;
    // A change costs 0.1, so one more open step (0.09) doesn't justify it, but one more safe step
    // (0.3) does.
    return safe(cars, lane, to) + 0.3f * open - (lane == to ? 0 : 0.1f);
}

void Driver::drive() {
    seen_.push_back(look());
    // At a reaction of 0.25 this waits for 15 pictures, then takes one out for each put in. It has
    // to run before the rest is checked, or the delay would grow.
    if (seen_.size() <= static_cast<std::size_t>(skill_.reaction * 60)) return;
    const Sight cars = seen_.front();
    seen_.pop_front();
    if ((rest_ -= 1 / 60.0f) > 0) return;
    rest_ = skill_.pace;
    if (std::bernoulli_distribution(skill_.dreams)(chance_)) return;

    const int lane = static_cast<int>(std::lround(player().transform().position().x / 4)) + 2;
    const float stay = worth(cars, lane, lane), left = worth(cars, lane, lane - 1),
                right = worth(cars, lane, lane + 1);
    // Between equal sides it turns towards the middle, and from the middle to the right.
    if (std::max(left, right) > stay)
        left > right || (left == right && lane > 2) ? player().TurnLeftButton() : player().TurnRightButton();
    else if (player().currentSpeed() < speed_ - 12)
        player().TurnSpeedButton();
}

}  // namespace vt::racing
