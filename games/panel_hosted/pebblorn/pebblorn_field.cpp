/*
 * Simulates a run of falling stones, bullets, gifts and a cart without drawing anything. After
 * start(), the caller adds bullets with fire() and calls step() with the frame's time and the
 * cart's place; step() moves everything, settles hits and touches, and returns what happened as
 * events. Breaking stones drives the run: each break raises the hit points of later stones, lets
 * out the inner ones and may bring a new one. Once the cart is hit, stones and bullets still move,
 * but hits, gifts and touches end.
 */
#include "games/panel_hosted/pebblorn/pebblorn_field.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::pebblorn {
namespace {

constexpr float plain_gravity = 4, heavy_gravity = 6, light_gravity = 2.2f;
constexpr float glide_speed = 2;
constexpr float side_speed = 2;
constexpr float leap = 4;  // of the stones that come out of a broken one
constexpr float bullet_speed = 18;
constexpr int small_first = 1, medium_first = 3;  // so many and one more, before larger ones come
constexpr vec2 cart_half{0.55f, 0.4f};            // a little smaller than its picture
constexpr float giant_above_floor = 1.6f;         // the cart passes below it; what it holds comes down
constexpr int hit_points_a_coin = 16;

// In seconds of a run.
constexpr float first_giant = 20, between_giants = 20;
constexpr int others_between = 1;  // stones after each giant, however long it took
constexpr float first_gift = 10, between_gifts = 12;
constexpr float first_light = 18, first_heavy = 50;
constexpr float odd_share = 0.6f;  // of the stones that bounce in another way

constexpr float gift_fall = 1.6f, gift_lies = 3, gift_half_height = 0.78f;
constexpr vec2 catch_half{0.95f, 0.9f};
// Indexed by Gift::Kind. The shield's time is not counted down, so its huge value just means that
// it is there.
constexpr float gift_seconds[] = {10, 7, 1e9f};
constexpr float slowed = 0.4f, slowest = 0.85f, fastest = 1.6f, seconds_to_hasten = 240;
constexpr float feast_seconds = 4;  // all is slow when a giant has burst
constexpr float spared_seconds = 1.2f;

constexpr float barrel_gap = 0.2f;
// Power 6 passes two of these and gives five barrels, or nine with a wide shot.
constexpr int powers_of_barrels[] = {3, 6, 11, 20};  // each brings one more
constexpr int first_barrels = 3, wide_barrels = 4;

float gravity_of(Bounce bounce) {
    return bounce == Bounce::heavy ? heavy_gravity : bounce == Bounce::light ? light_gravity : plain_gravity;
}

/// Half a bounce: to the moment at which a height is reached, and back with the same speed.
void fall(float& height, float& speed, float seconds, float gravity, float floor, float ceiling) {
    // Each pass goes to the next contact or to the end of the step, whichever is first. The limit
    // of four ends the loop even where floor and ceiling lie close together.
    for (int bounces = 0; seconds > 0 && bounces < 4; ++bounces) {
        // The later root of the falling curve. From rest 2 above the floor at gravity 4 it takes
        // sqrt(16) / 4 = 1 second. The max keeps the root real if the stone is a little below the
        // floor.
        const float down =
            (speed + std::sqrt(std::max(0.0f, speed * speed + 2 * gravity * (height - floor)))) / gravity;
        // Negative if the stone turns back before the ceiling. With speed 5, gravity 4 and 2 units
        // to go it is 25 - 16 = 9, so contact comes after (5 - 3) / 4 = 0.5 seconds.
        const float under = speed * speed - 2 * gravity * (ceiling - height);
        // A ceiling out of reach gets a time longer than the step, so that the minimum below
        // passes it over.
        const float up = speed > 0 && under > 0 ? (speed - std::sqrt(under)) / gravity : seconds + 1;
        const float next = std::min({down, up, seconds});
        height += speed * next - gravity * next * next / 2;
        speed -= gravity * next;
        // Turning the speed at the exact moment of contact keeps the height of the bounces the
        // same at any frame rate.
        if (next < seconds) speed = -speed;
        seconds -= next;
    }
    height = std::clamp(height, floor, ceiling);
}

bool cart_touches(const Stone& stone, vec2 cart) {
    // The point of the cart's box closest to the stone's centre; the centre itself if that lies
    // within the box.
    const vec2 nearest = glm::clamp(stone.place, cart - cart_half, cart + cart_half);
    return glm::length(stone.place - nearest) < stone.radius();
}

}  // namespace

std::vector<float> muzzles(int power, bool wide) {
    int count = first_barrels + (wide ? wide_barrels : 0);
    for (const int enough : powers_of_barrels) count += power >= enough;
    // A wide shot at power 20 would come to eleven barrels and is cut to nine.
    count = std::min(count, most_barrels);
    std::vector<float> places;
    // Places run from left to right around zero: three barrels stand at -0.2, 0 and 0.2.
    for (int i = 0; i < count; ++i)
        places.push_back((static_cast<float>(i) - static_cast<float>(count - 1) / 2) * barrel_gap);
    return places;
}

void Field::start(const Bounds& bounds, const Gun& gun, int most) {
    *this = {};
    bounds_ = bounds;
    gun_ = gun;
    most_ = most;
    next_giant_ = first_giant;
    // As if enough other stones had come, so that the first giant is held back by its time alone.
    since_giant_ = others_between;
    next_gift_ = first_gift;
    // The last kind, so that the first drop wraps around to kind 0, the wide shot.
    last_gift_ = Gift::kinds - 1;
    // Comes before spawn(), which draws hit points from base_. With the first gun, 10 grows by the
    // whole part of 1.03 to 11.
    grow();
    spawn();
}

void Field::grow() {
    const float broken = broken_;
    // The addend rises with the number of broken stones, so the total grows roughly with its
    // square, and faster for a better gun.
    base_ += static_cast<int>((0.1f - gun_.interval) * broken + gun_.power * broken);
}

/// Small ones, then medium ones, then big ones; and a giant now and then.
int Field::next_kind() {
    // The count rises only once the time has come, as && stops before it. After a giant at 20
    // seconds, the first stone due from 40 on counts 1 and is ordinary; the next counts 2 and is a
    // giant.
    if (seconds_ >= next_giant_ && ++since_giant_ > others_between) {
        next_giant_ = seconds_ + between_giants;
        since_giant_ = 0;
        return giant;
    }
    // The first two ordinary stones are small, the next four medium, and all later ones big.
    const int kind = small_ <= small_first ? 0 : medium_ <= medium_first ? 1 : 2;
    small_ += kind == 0;
    medium_ += kind == 1;
    return kind;
}

Bounce Field::next_bounce(int kind) const {
    if (kind == giant || seconds_ < first_light || !Random::chance(odd_share)) return Bounce::plain;
    // Light ones come first; from 50 seconds on the odd ones are split evenly between heavy and
    // light.
    return seconds_ >= first_heavy && Random::chance(0.5f) ? Bounce::heavy : Bounce::light;
}

/// Glides in from the side, near the top: the player sees where it will begin to fall.
void Field::spawn() {
    const int kind = next_kind();
    const float side = Random::chance(0.5f) ? 1.0f : -1.0f;
    Stone stone;
    stone.number = next_number_++;
    stone.kind = kind;
    stone.bounce = next_bounce(kind);
    // A base of 11 gives a draw between 14.3 and 15.7, so 14 or 15 hit points.
    stone.full = stone.hp = std::max(0, static_cast<int>(Random::real(base_ * 1.3f, base_ / 0.7f)));
    const float height = bounds_.ceiling - stone.radius() - Random::real(0.2f, 1.4f);
    stone.place = {side * (bounds_.half_width + 1.2f), height};
    stone.goal = {side * (bounds_.half_width - stone.radius() - Random::real(0.3f, 1.6f)), height};
    stone.gliding = true;
    // Inner stones count from the start: a medium or big stone adds 3, a giant 5. break_up() then
    // takes off one at a time.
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
        // From its side towards the middle. The stone goes on to fall within this same step.
        stone.velocity = {stone.place.x > 0 ? -side_speed : side_speed, 0};
    }
    // A giant's lower edge stays 1.6 above the floor, so its centre turns at 2.9.
    const float lowest = bounds_.floor + stone.radius() + (stone.kind == giant ? giant_above_floor : 0);
    fall(stone.place.y, stone.velocity.y, seconds, gravity_of(stone.bounce), lowest,
         bounds_.ceiling - stone.radius());
    stone.place.x += stone.velocity.x * seconds;
    const float wall = bounds_.half_width - stone.radius();
    if (std::abs(stone.place.x) > wall) {
        stone.place.x = std::clamp(stone.place.x, -wall, wall);
        // The sign is set by the side and not just flipped, so a stone that is still at the wall a
        // step later can't turn back into it.
        stone.velocity.x = stone.place.x > 0 ? -std::abs(stone.velocity.x) : std::abs(stone.velocity.x);
    }
}

/// A bullet flies on through what it hits, and hits each stone once.
void Field::shoot(Bullet& bullet, float seconds, std::vector<Event>& events) {
    const float from = bullet.place.y;
    bullet.place.y += bullet_speed * seconds;
    if (over_) return;
    for (Stone& stone : stones_) {
        // The closest point on the whole way of this step, not just its end, so a fast bullet
        // can't jump over a small stone.
        const vec2 nearest{bullet.place.x, std::clamp(stone.place.y, from, bullet.place.y)};
        // A stone that an earlier bullet finished in this step takes no more hits.
        if (stone.hp < 1 || glm::length(nearest - stone.place) > stone.radius()) continue;
        // Passing through a stone takes several steps, and each would otherwise do damage again.
        if (std::count(bullet.hit.begin(), bullet.hit.end(), stone.number)) continue;
        bullet.hit.push_back(stone.number);
        // Recorded before the subtraction: power 5 against 2 left reports a damage of 2.
        events.push_back({Event::Kind::hit, stone.number, stone.place, std::min(stone.hp, gun_.power)});
        stone.hp -= gun_.power;
    }
}

/// The tougher it was, the more; a stronger gun needs dearer upgrades, but not as much dearer as its stones
/// are tougher.
int Field::coins_of(const Stone& stone) const {
    // With 640 hit points and power 4 this is 640 / 2 = 320, and 320 / 16 makes 20 coins.
    const float tough = static_cast<float>(stone.full) / std::sqrt(static_cast<float>(gun_.power));
    return std::max(stone_kinds[stone.kind].coins, static_cast<int>(tough / hit_points_a_coin));
}

void Field::break_up(const Stone& stone) {
    const int inner_stones = stone_kinds[stone.kind].inner_stones;
    for (int i = 0; i < inner_stones; ++i) {
        Stone inner;
        inner.number = next_number_++;
        inner.kind = stone_kinds[stone.kind].inner;
        inner.full = inner.hp = stone.full / 2;
        // Spreads from -1 to 1: four stones get -1, -1/3, 1/3 and 1. A kind that holds exactly one
        // stone would divide by zero here.
        const float way = 2 * static_cast<float>(i) / static_cast<float>(inner_stones - 1) - 1;
        inner.place = stone.place + vec2(way * (stone.radius() - inner.radius()), 0);
        inner.velocity = {way * side_speed, leap};
        if (stone.kind == giant) inner.bounce = Bounce::light;
        stones_.push_back(inner);
    }
    if (stone.kind == giant) {
        float& slow = left_[static_cast<int>(Gift::Kind::slow_stones)];
        // The larger of the two, so that the feast doesn't cut short a slow gift with more time
        // left.
        slow = std::max(slow, feast_seconds);
    }
    ++broken_;
    --counted_;
    grow();
    // With most_ at 1, breaking a medium stone leaves 2 counted and brings nothing; breaking the
    // first of its inner ones leaves 1 and brings a new stone.
    if (counted_ <= most_) spawn();
}

void Field::fire(vec2 muzzle, float late) {
    bullets_.push_back({muzzle + vec2(0, bullet_speed * late), {}});
}

/// How fast the stones go: a little faster with the minutes; back from slow to that within two seconds.
float Field::pace() const {
    // Begins at 0.85 and reaches 1.6 after 180 seconds.
    const float full = std::min(slowest + seconds_ / seconds_to_hasten, fastest);
    // From two seconds left on, the slowness fades: with one second left at the start of a run it
    // is halfway, 0.625.
    return glm::mix(full, slowed, std::min(1.0f, left_of(Gift::Kind::slow_stones) / 2));
}

/// One comes down now and then, each time another; the cart catches it from below.
void Field::drop_gifts(float seconds, vec2 cart, std::vector<Event>& events) {
    // The shield is left out, as it ends by being used and not by time.
    for (const Gift::Kind kind : {Gift::Kind::wide_shot, Gift::Kind::slow_stones})
        left_[static_cast<int>(kind)] = std::max(0.0f, left_of(kind) - seconds);
    if (!gift_) {
        if (seconds_ < next_gift_) return;
        last_gift_ = (last_gift_ + 1) % Gift::kinds;
        const float side = bounds_.half_width * 0.5f;  // not behind the bar
        gift_ = Gift{static_cast<Gift::Kind>(last_gift_), {Random::real(-side, side), bounds_.ceiling}};
        return;
    }
    const float lowest = bounds_.floor + gift_half_height;
    gift_->place.y = std::max(gift_->place.y - gift_fall * seconds, lowest);
    if (gift_->place.y <= lowest) gift_->lain += seconds;
    const vec2 way = glm::abs(gift_->place - cart);
    const bool caught = way.x < catch_half.x && way.y < catch_half.y;
    if (!caught && gift_->lain < gift_lies) return;
    if (caught) {
        const int kind = static_cast<int>(gift_->kind);
        // Set and not added, so catching the same kind again just starts its time afresh.
        left_[kind] = gift_seconds[kind];
        events.push_back(
            {.kind = Event::Kind::caught, .stone = -1, .place = gift_->place, .gift = gift_->kind});
    }
    // Counts from the end of this gift, caught or not, so two can't overlap.
    next_gift_ = seconds_ + between_gifts;
    gift_.reset();
}

/// A shield breaks in place of the cart, and throws the stone up.
void Field::touch(Stone& stone, vec2 cart, std::vector<Event>& events) {
    if (spared_ > 0) return;
    if (shielded()) {
        left_[static_cast<int>(Gift::Kind::shield)] = 0;
        // The stone may still overlap the cart in the next steps, which would otherwise end the
        // run right after the shield.
        spared_ = spared_seconds;
        stone.velocity.y = std::abs(stone.velocity.y) + 1;
        events.push_back({Event::Kind::shield_broken, stone.number, cart});
        return;
    }
    over_ = stone.frozen = true;
    events.push_back({Event::Kind::cart_hit, stone.number, stone.place});
}

std::vector<Event> Field::step(float seconds, vec2 cart) {
    std::vector<Event> events;
    seconds_ += seconds;
    spared_ -= seconds;
    // Gifts come before the stones move, so a slow gift caught now already counts in pace().
    if (!over_) drop_gifts(seconds, cart, events);
    // The pace applies to stones alone; bullets and gifts keep to the plain seconds.
    for (Stone& stone : stones_) move(stone, seconds * pace());
    for (Bullet& bullet : bullets_) shoot(bullet, seconds, events);
    std::erase_if(bullets_, [&](const Bullet& bullet) { return bullet.place.y > bounds_.ceiling + 1; });

    // A copy, because break_up() adds to stones_, which may move its contents while they are being
    // walked through. The broken ones are taken out first.
    const std::vector<Stone> before = stones_;
    std::erase_if(stones_, [](const Stone& stone) { return stone.hp < 1; });
    for (const Stone& stone : before)
        if (stone.hp < 1) {
            events.push_back({.kind = Event::Kind::broken,
                              .stone = stone.number,
                              .place = stone.place,
                              .coins = coins_of(stone),
                              .was_giant = stone.kind == giant});
            break_up(stone);
        }
    // over_ is asked for each stone, so at most one hit on the cart is reported.
    for (Stone& stone : stones_)
        if (!over_ && cart_touches(stone, cart)) touch(stone, cart, events);
    return events;
}

Upgrade speed_upgrade(float interval) {
    // Rounded, since an interval reached in many small steps is not exact. At 0.065 this is level
    // 10, and the next one costs 1000.
    const int level = static_cast<int>(std::lround((0.07f - interval) / speed_step));
    return {level, level * 100, level >= 100};
}

Upgrade power_upgrade(int power) {
    // Power 1 is level 0, whose upgrade costs nothing; power 1000 is the last.
    return {power - 1, (power - 1) * 100, power - 1 >= 999};
}

}  // namespace vt::pebblorn
