/*
 * Plays a level by arithmetic alone, in steps of 0.02 seconds, to tell where the penguin goes and
 * what ends its run. The constructor turns the map into tables of gates, nearby things and floor
 * heights; what a run alters stays in its Run. Run::step() moves x first, then settles height,
 * floor, encounters and the ball. Monsters store no position: it is worked out from the penguin's
 * x through time_at(). The map is held by reference and must outlive the Simulation, which must
 * outlive its runs.
 */
#include "tools/levels/penguin/simulation.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <string_view>

namespace vt::penguin {
namespace {

// The value nothing marks a place without floor, and lies far below the heights at which a run
// ends.
constexpr float gravity = 9.8f, nothing = -100;
constexpr float feet = 0.3f;  // their radius
// Floor heights are tabulated every 0.05 units, finer than the 0.07 units of an unboosted step.
constexpr int places_a_unit = 20;
constexpr float half_body = 0.28f;
// Heights relative to Moment::y, whether standing or sliding; the soles are at y - 0.5.
constexpr float top_standing = 0.6f, top_sliding = 0.1f, bottom = -0.5f;

struct Box {
    vec2 low, high;
};

bool overlap(const Box& a, const Box& b) {
    return a.low.x < b.high.x && b.low.x < a.high.x && a.low.y < b.high.y && b.low.y < a.high.y;
}
// Clamping gives the box's nearest point to the centre. A centre inside the box is its own nearest
// point, at distance 0, and so touches.
bool touches(vec2 centre, float radius, const Box& box) {
    const vec2 nearest = glm::clamp(centre, box.low, box.high);
    return glm::distance(centre, nearest) < radius;
}

/// The penguin's outline: round feet, and the body above them unless it slides.
struct Outline {
    vec2 feet_middle;
    Box body;
    bool stands;

    bool meets(const Box& box) const {
        return touches(feet_middle, feet, box) || (stands && overlap(body, box));
    }
    bool meets(vec2 centre, float radius) const {
        return glm::distance(centre, feet_middle) < radius + feet ||
               (stands && touches(centre, radius, body));
    }
};

// The feet circle spans y - 0.5 to y + 0.1, which is why top_sliding is 0.1: a sliding penguin is
// the circle alone.
Outline outline_of(const Moment& now) {
    const vec2 place(now.x, now.y);
    return {place + vec2(0, bottom + feet),
            {place + vec2(-half_body, -0.2f), place + vec2(half_body, top_standing)},
            !now.held.slide};
}

bool is_monster(char sign) {
    return std::string_view("wvhf?<").find(sign) != std::string_view::npos;
}

/// What kills whoever touches it, and can't be jumped on.
std::optional<Box> deadly_box(const Thing& thing) {
    const vec2 place = thing.middle;
    switch (thing.sign) {
        case sign::spikes:
            return Box{place + vec2(-0.31f, -0.5f), place + vec2(0.31f, 0.06f)};
        case sign::icicles:
            return Box{place + vec2(-0.35f, -0.72f), place + vec2(0.35f, 2.98f)};
        case sign::pillar:
            return Box{{place.x - 0.35f, thing.bottom()}, {place.x + 0.35f, thing.top()}};
        case sign::pipe:
            return Box{place + vec2(-0.4f, -0.5f), place + vec2(0.4f, 0.85f)};
        // move_ball() dereferences the box of a giant unchecked, so this case must keep returning
        // one.
        case sign::giant:
            return Box{place + vec2(-0.45f, -0.5f), place + vec2(0.45f, 3.1f)};
        default:
            return std::nullopt;
    }
}

}  // namespace

Simulation::Simulation(const LevelMap& map) : map_(map), things_(map.things()) {
    for (const Thing& thing : things_) {
        // Gates lie 0.55 units before the middle of their thing. They keep the order of things(),
        // and time_at() needs the boosts ascending.
        if (thing.sign == sign::boost) boosts_.push_back(thing.middle.x - 0.55f);
        if (thing.sign == sign::jetpack) jetpacks_.push_back(thing.middle.x - 0.55f);
        if (thing.sign == sign::ceiling) ceilings_.push_back(thing);
    }
    // The tables reach 30 columns past the map's width; beyond them floor_at() finds no floor and
    // meet_all() meets nothing.
    const int columns = map.width() + 30;
    near_.resize(static_cast<std::size_t>(columns));
    for (int column = 0; column < columns; ++column)
        for (std::size_t i = 0; i < things_.size(); ++i)
            if (const float away = things_[i].middle.x - static_cast<float>(column); away > -6 && away < 12)
                near_[static_cast<std::size_t>(column)].push_back(i);
    const int rows = map.highest() - map.lowest() + 1;
    for (int place = 0; place < columns * places_a_unit; ++place)
        for (int row = 0; row < rows; ++row)
            floors_.push_back(reckon_floor(static_cast<float>(place) / places_a_unit, map.lowest() + row));
}

bool Simulation::jetpack_at(float x) const {
    return std::count_if(jetpacks_.begin(), jetpacks_.end(), [x](float gate) { return gate <= x; }) % 2 == 1;
}

float Simulation::speed_at(float x) const {
    const bool boosted =
        std::count_if(boosts_.begin(), boosts_.end(), [x](float gate) { return gate <= x; }) % 2 == 1;
    return boosted ? run_speed * 1.45f : run_speed;
}

// Adds up the stretches between boost gates, each at the speed that holds at its start. With gates
// at 7 and 20, x = 17.15 takes 7 / 3.5 + 10.15 / 5.075 = 4 seconds.
float Simulation::time_at(float x) const {
    float time = 0, from = 0;
    for (const float gate : boosts_) {
        if (gate >= x) break;
        time += (gate - from) / speed_at(from);
        from = gate;
    }
    return time + (x - from) / speed_at(from);
}

bool Simulation::inside_ground(float x, float y) const {
    // Tiles are centred on whole numbers, so x = 2.6 lies in column 3.
    const int column = static_cast<int>(std::floor(x + 0.5f)), row = static_cast<int>(std::floor(y + 0.5f));
    return map_.at(column, row) == sign::ground;
}

float Simulation::floor_at(float x, float from) const {
    const int rows = map_.highest() - map_.lowest() + 1;
    // Starts a quarter unit sooner in the next row up than rounding would: from 1.25 the search
    // begins at row 2, so a floor rising into that row is not missed.
    const int row = std::clamp(static_cast<int>(std::floor(from + 0.75f)) - map_.lowest(), 0, rows - 1);
    const int place = static_cast<int>(std::lround(x * places_a_unit));
    const std::size_t index = static_cast<std::size_t>(std::max(0, place) * rows + row);
    return index < floors_.size() ? floors_[index] : nothing;
}

// Samples the ground under the width of the feet and returns the lowest point of a circle resting
// on the highest support. Support off centre carries it lower: a ledge 0.15 units aside holds the
// soles about 0.04 below its top.
float Simulation::reckon_floor(float x, int start) const {
    float highest = nothing;
    const auto look = [&](float at) {
        const int column = static_cast<int>(std::floor(at + 0.5f));
        const float share = at + 0.5f - static_cast<float>(column);
        for (int row = start; row >= map_.lowest(); --row) {
            const char sign = map_.at(column, row);
            const float low = static_cast<float>(row) - 0.5f;
            float top = nothing;
            if (sign == sign::ground || sign == sign::bridge) top = low + 1;
            if (sign == sign::rising || sign == sign::falling) {
                // A slope climbs one unit over two tiles, so the tile's parity in its row tells
                // which half it is. Halfway along the second tile of a rising pair, along is (1 +
                // 0.5) / 2 = 0.75.
                int before = 0;
                while (map_.at(column - before - 1, row) == sign) ++before;
                const float along = (static_cast<float>(before % 2) + share) / 2;
                top = low + (sign == sign::rising ? along : 1 - along);
            }
            if (top != nothing) return top;
        }
        return nothing;
    };
    // The limit is slightly above 0.3 because the summed steps of 0.05 are inexact; for the same
    // reason the root below is kept from going negative.
    for (float aside = -0.3f; aside <= 0.301f; aside += 0.05f) {
        const float top = look(x + aside);
        if (top == nothing) continue;
        highest = std::max(highest, top - feet + std::sqrt(std::max(0.0f, feet * feet - aside * aside)));
    }
    return highest;
}

// Depends on x alone, so any x can be asked in any order. The clock of a monster starts when the
// penguin comes within a set distance, 13.5 units for walkers and bullets, and boosts are allowed
// for through time_at().
vec2 Simulation::place_of(const Thing& monster, float x) const {
    constexpr float ahead = 13, reach = 0.5f;  // the penguin's front and half of the zone
    const float since = time_at(x) - time_at(monster.middle.x - ahead - reach);
    vec2 place = monster.middle;
    if (monster.sign == sign::walker && since > 0) place.x -= since;
    if (monster.sign == sign::bullet && since > 0) place.x -= 5 * since;
    if (monster.sign == sign::hanging) {
        const float falls = time_at(x) - time_at(monster.middle.x - 5.5f - reach);
        if (falls > 0) place.y -= 0.5f * 2.5f * gravity * falls * falls;
        // Comes to rest with its middle half a unit above the floor.
        place.y = std::max(place.y, floor_at(place.x, monster.middle.y) + 0.5f);
    }
    if (monster.sign == sign::fish) {
        // Waits 0.35 seconds after the penguin is 8.5 units away, then leaps in an arc: about 1.9
        // units up after 0.44 seconds, and back at its starting height after 0.88 seconds, 4.4
        // units further left.
        const float leaps = time_at(x) - time_at(monster.middle.x - 8 - reach) - 0.35f;
        if (leaps > 0) place += vec2(-5 * leaps, 8.66f * leaps - gravity * leaps * leaps);
    }
    return place;
}

// Follows the shot until it sinks onto a floor or drops to -8. Nothing is met on the way, and the
// moment returned is at rest on the floor.
Moment Simulation::fired_from(const Thing& cannon, float degrees) const {
    const float angle = glm::radians(degrees);
    const vec2 way(std::cos(angle), std::sin(angle));
    vec2 place = cannon.middle + vec2(0, 0.35f) + way * 0.95f, speed = way * 15.0f;
    while (place.y > -8) {
        speed.y -= 2.5f * gravity * step_seconds;
        place += speed * step_seconds;
        if (speed.y < 0 && place.y + bottom <= floor_at(place.x, place.y)) break;
    }
    Moment landed;
    landed.x = place.x;
    // Looks from 0.6 higher, since the last step may have carried the shot below the surface it
    // crossed.
    landed.y = floor_at(place.x, place.y + 0.6f) - bottom;
    landed.alive = place.y > -4;
    return landed;
}

Simulation::Run::Run(const Simulation& level, const Moment& start) : level_(level), now_(start) {
    // A start with the jump still held goes on under the light gravity of a held jump.
    if (now_.held.jump && !level_.jetpack_at(now_.x)) gravity_ = 1.2f;
}

bool Simulation::Run::is_gone(std::size_t index) const {
    return std::find(gone_.begin(), gone_.end(), index) != gone_.end();
}

// On the ground this gives 7.82 units a second upwards, which under the light gravity of a held
// jump rises about 2.5 units. In the air without a jetpack it only marks the jump as held and
// lifts nothing.
void Simulation::Run::press_jump() {
    now_.held.jump = true;
    if (level_.jetpack_at(now_.x)) {
        gravity_ = 2.5f;
    } else if (now_.grounded) {
        gravity_ = 1.2f;
        now_.speed_up = 391 * step_seconds;
        jumped_ = true;
    }
}

void Simulation::Run::hold(Held held) {
    // Sliding pulls down twice as hard. Ending a slide restores the normal pull, unless a jump is
    // held, which keeps the current one.
    if (held.slide != now_.held.slide) gravity_ = held.slide ? 5 : held.jump ? gravity_ : 2.5f;
    // Letting go in mid-jump brings back the full pull and so cuts the rise short.
    if (now_.held.jump && !held.jump && !level_.jetpack_at(now_.x)) gravity_ = 2.5f;
    now_.held = held;
}

// There is one ball at a time: a new throw replaces one still flying. It leaves at 30 degrees and
// 6 units a second.
void Simulation::Run::throw_ball() {
    throwing_ = true;
    ball_ = {now_.x + 0.35f, now_.y - 0.1f};
    ball_speed_ = vec2(std::cos(0.5235988f), 0.5f) * 6.0f;
}

bool Simulation::Run::rests() const {
    // Comparing with exactly 0 works because land() assigns 0 whenever it sets the penguin on the
    // floor.
    return now_.alive && now_.grounded && now_.speed_up == 0 && !throwing_ && !now_.held.slide;
}

void Simulation::Run::step() {
    if (!now_.alive || now_.in_cannon || now_.at_goal) return;
    const bool jetpack = level_.jetpack_at(now_.x);
    now_.x += level_.speed_at(now_.x) * step_seconds;
    // Crossing a jetpack gate either way stops all vertical movement and resets the pull.
    if (jetpack != level_.jetpack_at(now_.x)) {
        now_.speed_up = 0;
        gravity_ = 2.5f;
        // A hand at rest takes it off on the ground.
        if (jetpack && (now_.held.jump || !now_.grounded)) now_.alive = false;
    }
    fly();
    land();
    meet_all();
    move_ball();
}

void Simulation::Run::fly() {
    // Thrust adds 1 unit a second each step while gravity takes 0.49, so holding climbs and
    // letting go sinks.
    if (now_.held.jump && level_.jetpack_at(now_.x)) now_.speed_up += 50 * step_seconds;
    now_.speed_up -= gravity_ * gravity * step_seconds;
    now_.y += now_.speed_up * step_seconds;
}

void Simulation::Run::land() {
    constexpr float highest_bump = 0.13f;
    const float top = now_.y + (now_.held.slide ? top_sliding : top_standing);
    for (const Thing& thing : level_.ceilings_) {
        if (now_.x < thing.left() || now_.x > thing.right()) continue;
        if (now_.y < thing.middle.y && top > thing.middle.y) {
            now_.y -= top - thing.middle.y;
            now_.speed_up = 0;
            now_.grounded = now_.held.jump;  // it rests there as long as it flies
            // A bumped ceiling settles the step; the floor and side checks below are skipped.
            return;
        }
    }
    const float floor = level_.floor_at(now_.x, now_.y);
    const float under = floor - (now_.y + bottom);
    // Counts as grounded up to 0.2 units above the floor unless rising, so a jump pressed just
    // before touching down still works.
    now_.grounded = under > -0.2f && now_.speed_up <= 0;
    if (under >= 0) {
        // A floor above the soles is a landing or a small bump. The allowance grows with this
        // step's fall: at 10 units a second downwards it is 0.13 + 0.2 = 0.33. Anything higher is
        // a wall run into.
        if (under > highest_bump + std::max(0.0f, -now_.speed_up * step_seconds)) now_.alive = false;
        now_.y = floor - bottom;
        now_.speed_up = 0;
    } else if (now_.grounded && under > -0.06f && !jumped_) {
        now_.y = floor - bottom;  // down a slope
        now_.speed_up = 0;
    }
    jumped_ = jumped_ && now_.speed_up > 0;
    const float reach = half_body + 0.02f;
    const float head = now_.y + (now_.held.slide ? top_sliding : top_standing);
    // Probes 0.3 units to either side, at the head and just below the middle. Only full ground
    // tiles count, so slopes and bridges don't kill here.
    for (const float aside : {-reach, reach})
        if (level_.inside_ground(now_.x + aside, head) || level_.inside_ground(now_.x + aside, now_.y - 0.1f))
            now_.alive = false;
    if (now_.y < -5) now_.alive = false;
}

void Simulation::Run::meet_all() {
    const Outline penguin = outline_of(now_);
    // Counts down once a step, so a spring works again 15 steps, or 0.3 seconds, after the last
    // launch.
    springing_ = std::max(0, springing_ - 1);
    const auto column = static_cast<std::size_t>(std::max(0.0f, now_.x));
    if (column >= level_.near_.size()) return;
    for (const std::size_t i : level_.near_[column]) {
        const Thing& thing = level_.things_[i];
        const float away = thing.middle.x - now_.x;
        if (is_gone(i)) continue;
        if (is_monster(thing.sign)) {
            meet_monster(i, level_.place_of(thing, now_.x));
        } else if (const auto box = deadly_box(thing); box && penguin.meets(*box)) {
            now_.alive = false;
        } else if (thing.sign == sign::spring) {
            const Box plate{{thing.left() + 0.1f, thing.bottom()},
                            {thing.right() - 0.1f, thing.bottom() + 0.45f}};
            if (springing_ > 0 || !penguin.meets(plate)) continue;
            now_.speed_up = 15;
            now_.grounded = false;
            jumped_ = true;
            springing_ = 15;
        } else if (thing.sign == sign::cannon) {
            // Only flags the cannon; step() then does nothing more, and the caller goes on with a
            // new Run from fired_from().
            if (penguin.meets(thing.middle + vec2(0, 0.1f), 0.5f)) now_.in_cannon = true;
        } else if (thing.sign == sign::castle) {
            if (std::abs(away) < 0.5f) now_.at_goal = true;
        }
    }
}

void Simulation::Run::meet_monster(std::size_t index, vec2 place) {
    const Thing& monster = level_.things_[index];
    // A fish that hasn't leapt yet is harmless. Exact equality holds because place_of() then
    // returns the middle untouched.
    const bool asleep = monster.sign == sign::fish && place == monster.middle;
    if (asleep) return;
    const Outline penguin = outline_of(now_);
    const float radius = monster.sign == sign::bullet ? 0.42f : 0.35f;
    const float zone = monster.sign == sign::bullet ? 0.15f : 0.25f;
    // The head begins where the body circle ends, at 0.2 above the place for a radius of 0.35. It
    // is tested first, so touching both destroys the monster instead of killing the penguin.
    const Box head{place + vec2(-zone, 2 * radius - 0.5f), place + vec2(zone, 2 * radius - 0.1f)};
    if (penguin.meets(head)) {
        gone_.push_back(index);
        // Bounces the penguin off; jumped_ keeps land() from pulling it back to the floor.
        now_.speed_up = 6;
        now_.grounded = false;
        jumped_ = true;
    } else if (penguin.meets(place + vec2(0, radius - 0.5f), radius)) {
        now_.alive = false;
    }
}

void Simulation::Run::move_ball() {
    if (!throwing_) return;
    constexpr float radius = 0.14f;
    ball_speed_.y -= gravity * step_seconds;
    ball_ += ball_speed_ * step_seconds;
    // Goes through all things rather than near_, which is laid out around the penguin and not the
    // ball. A giant hit joins gone_, so meet_all() passes over it from then on.
    for (std::size_t i = 0; i < level_.things_.size(); ++i) {
        const Thing& thing = level_.things_[i];
        if (is_gone(i) || thing.sign != sign::giant) continue;
        if (touches(ball_, radius, *deadly_box(thing))) {
            gone_.push_back(i);
            throwing_ = false;
        }
    }
    if (ball_.y - radius < level_.floor_at(ball_.x, ball_.y) || ball_.y < -6) throwing_ = false;
}

}  // namespace vt::penguin
