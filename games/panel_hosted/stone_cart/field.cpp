/*
 * Moves the stones and bullets of a run and reports what happened as events, without drawing or
 * sound. `start` resets everything and sends in the first stone; after that `step` moves stones,
 * then bullets, takes out the stones without hit points, lets out what they held and at last
 * checks the cart. New stones come only when one breaks, and `broken_` makes them tougher as the
 * run goes on.
 */
#include "games/panel_hosted/stone_cart/field.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::stone_cart {
namespace {

constexpr float gravity = 4;
constexpr float glide_speed = 2;
constexpr float side_speed = 2;
constexpr float leap = 4;      // of the stones that come out of a broken one
constexpr int entry_rows = 3;  // points at each side where stones come in
constexpr float bullet_speed = 18;
constexpr int small_first = 1, medium_first = 3;  // so many and one more, before larger ones come
constexpr vec2 cart_half{0.55f, 0.4f};            // a little smaller than its picture

/// Half a bounce: to the moment at which a height is reached, and back with the same speed.
void fall(float& height, float& speed, float seconds, float floor, float ceiling) {
    for (int bounces = 0; seconds > 0 && bounces < 4; ++bounces) {
        // The later root of height + speed * t - gravity * t² / 2 = floor. From 2 above the floor
        // at rest it is sqrt(2 * 4 * 2) / 4 = 1 second; the stone arrives with speed 4, which
        // carries it up 2 again.
        const float down =
            (speed + std::sqrt(std::max(0.0f, speed * speed + 2 * gravity * (height - floor)))) / gravity;
        // The squared speed left at the ceiling. When it is not positive the stone turns before,
        // and `seconds + 1` keeps `up` from being chosen.
        const float under = speed * speed - 2 * gravity * (ceiling - height);
        const float up = speed > 0 && under > 0 ? (speed - std::sqrt(under)) / gravity : seconds + 1;
        const float next = std::min({down, up, seconds});
        // Solved exactly and not in small steps, so the height of the bounce does not drift with
        // the frame rate.
        height += speed * next - gravity * next * next / 2;
        speed -= gravity * next;
        if (next < seconds) speed = -speed;
        seconds -= next;
    }
    height = std::clamp(height, floor, ceiling);
}

bool cart_touches(const Stone& stone, vec2 cart) {
    // The point of the cart's box nearest to the stone's centre; the centre itself when it lies
    // inside.
    const vec2 nearest = glm::clamp(stone.place, cart - cart_half, cart + cart_half);
    return glm::length(stone.place - nearest) < stone.radius();
}

}  // namespace

void Field::start(const Bounds& bounds, const Gun& gun, int most) {
    *this = {};
    bounds_ = bounds;
    gun_ = gun;
    most_ = most;
    // Before `spawn`, which draws from `base_`. With the first gun this adds int(0.03 + 1) = 1 to
    // the 10.
    grow();
    spawn();
}

void Field::grow() {
    const float broken = broken_;
    base_ += static_cast<int>((0.1f - gun_.interval) * broken + gun_.power * broken);
}

/// Glides in from the side, near the top: the player sees where it will begin to fall.
void Field::spawn() {
    // Two small stones, then four medium ones, then big ones only.
    const int kind = small_ <= small_first ? 0 : medium_ <= medium_first ? 1 : 2;
    small_ += kind == 0;
    medium_ += kind == 1;
    const int point = Random::range(0, 2 * entry_rows);
    const float side = point % 2 == 0 ? 1.0f : -1.0f;
    // Even points are on the right, odd ones on the left. Point 4 gives 1.5, used both down from
    // the ceiling and in from the wall.
    const float inwards = 0.3f + 0.6f * static_cast<float>(point / 2);
    Stone stone;
    stone.number = next_number_++;
    stone.kind = kind;
    // From 1.3 to about 1.43 times the base: a base of 100 draws between 130 and 142.
    stone.full = stone.hp = std::max(0, static_cast<int>(Random::real(base_ * 1.3f, base_ / 0.7f)));
    const float height = bounds_.ceiling - stone.radius() - inwards;
    stone.place = {side * (bounds_.entry + stone.radius()), height};
    stone.goal = {side * (bounds_.half_width - stone.radius() - inwards), height};
    stone.gliding = true;
    counted_ += count_with_inner(kind);
    stones_.push_back(stone);
}

void Field::move(Stone& stone, float seconds) const {
    if (stone.frozen) return;
    if (stone.gliding) {
        const vec2 way = stone.goal - stone.place;
        const float left = glm::length(way), step = glide_speed * seconds;
        if (left > step) {
            stone.place += way / left * step;
            return;
        }
        stone.place = stone.goal;
        stone.gliding = false;
        stone.velocity = {stone.place.x > 0 ? -side_speed : side_speed, 0};
    }
    fall(stone.place.y, stone.velocity.y, seconds, bounds_.floor + stone.radius(),
         bounds_.ceiling - stone.radius());
    stone.place.x += stone.velocity.x * seconds;
    const float wall = bounds_.half_width - stone.radius();
    if (std::abs(stone.place.x) > wall) {
        stone.place.x = std::clamp(stone.place.x, -wall, wall);
        // The sign is set by the side and not flipped, so a stone at the wall is sent inwards
        // whichever way it was going.
        stone.velocity.x = stone.place.x > 0 ? -std::abs(stone.velocity.x) : std::abs(stone.velocity.x);
    }
}

/// A bullet flies on through what it hits, and hits each stone once.
void Field::shoot(Bullet& bullet, float seconds, std::vector<Event>& events) {
    const float from = bullet.place.y;
    bullet.place.y += bullet_speed * seconds;
    if (over_) return;
    for (Stone& stone : stones_) {
        // The nearest point on the whole way flown in this step. In 0.1 seconds a bullet flies
        // 1.8, more than a small stone's width, and would otherwise jump over it.
        const vec2 nearest{bullet.place.x, std::clamp(stone.place.y, from, bullet.place.y)};
        // Stones used up by an earlier bullet stay in the list until `step` removes them.
        if (stone.hp < 1 || glm::length(nearest - stone.place) > stone.radius()) continue;
        if (std::count(bullet.hit.begin(), bullet.hit.end(), stone.number)) continue;
        bullet.hit.push_back(stone.number);
        events.push_back({Event::Kind::hit, stone.number, stone.place, std::min(stone.hp, gun_.power)});
        stone.hp -= gun_.power;
    }
}

// `stone` must not lie in `stones_`, since the `push_back` below may move the list; `step` passes
// one from its copy.
void Field::break_up(const Stone& stone) {
    for (int i = 0; i < inner_stones && stone_kinds[stone.kind].inner >= 0; ++i) {
        Stone inner;
        inner.number = next_number_++;
        inner.kind = stone_kinds[stone.kind].inner;
        inner.full = inner.hp = stone.full / 2;
        const float side = i == 0 ? -1.0f : 1.0f;
        // The outer edges line up with those of the broken stone: from a big one, two medium ones
        // start 0.3 to each side.
        inner.place = stone.place + vec2(side * (stone.radius() - inner.radius()), 0);
        inner.velocity = {side * side_speed, leap};
        stones_.push_back(inner);
    }
    ++broken_;
    // Only the stone itself goes: `spawn` already counted those inside, 7 for a big one.
    --counted_;
    grow();
    if (counted_ <= most_) spawn();
}

void Field::fire(vec2 muzzle, float late) {
    bullets_.push_back({muzzle + vec2(0, bullet_speed * late), {}});
}

std::vector<Event> Field::step(float seconds, vec2 cart) {
    std::vector<Event> events;
    for (Stone& stone : stones_) move(stone, seconds);
    for (Bullet& bullet : bullets_) shoot(bullet, seconds, events);
    std::erase_if(bullets_, [&](const Bullet& bullet) { return bullet.place.y > bounds_.ceiling + 1; });

    const std::vector<Stone> before = stones_;
    std::erase_if(stones_, [](const Stone& stone) { return stone.hp < 1; });
    for (const Stone& stone : before)
        if (stone.hp < 1) {
            events.push_back(
                {Event::Kind::broken, stone.number, stone.place, 0, stone_kinds[stone.kind].coins});
            break_up(stone);
        }
    const auto touching = std::find_if(stones_.begin(), stones_.end(),
                                       [&](const Stone& stone) { return cart_touches(stone, cart); });
    if (!over_ && touching != stones_.end()) {
        over_ = touching->frozen = true;
        events.push_back({Event::Kind::cart_hit, touching->number, touching->place});
    }
    return events;
}

Upgrade speed_upgrade(float interval) {
    // Rounded, because the interval is a float that has been lowered step by step. 0.065 is level
    // 10 and costs 1000; level 100, at 0.02, is the last.
    const int level = static_cast<int>(std::lround((0.07f - interval) / speed_step));
    return {level, level * 100, level >= 100};
}

Upgrade power_upgrade(int power) {
    return {power - 1, (power - 1) * 100, power - 1 >= 999};
}

}  // namespace vt::stone_cart
