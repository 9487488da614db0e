/*
 * Steers the runner with one simulated finger, by the items found in the scene. Each call of
 * steer() first carries on a swipe that has begun and waits out the rest after it; only then does
 * look() list the items around the runner. A jump or roll that is due comes first, otherwise
 * best_lane() weighs blocked ways against coins and power-ups. Swipes start in swipe(), which sets
 * the state that keeps steer() from deciding again too early.
 */
#include "tests/games/arcade/lane_runner/pilot.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/game_controller.h"

namespace vt::lane_runner {
namespace {

using Type = EndlessRunItem::TypeItem;

constexpr vec2 from{300, 300};

bool is_power_up(Type type) {
    return type >= Type::ItemJump && type <= Type::ItemMultiply;
}

}  // namespace

void Pilot::look() {
    const vec3 place = Controller::Instance->transform().position();
    things_.clear();
    for (const EndlessRunItem* item : all_of<EndlessRunItem>()) {
        const vec3 way = item->transform().position() - place;
        // Things up to 2 behind stay in the list, since a block just passed can still be in the
        // way of a change of lane.
        if (way.z < -2 || way.z > 30) continue;
        // Lanes are 1.8 apart with the middle one at x = 0, so -1.8, 0 and 1.8 become 0, 1 and 2.
        const int lane = static_cast<int>(std::lround(item->transform().position().x / 1.8f)) + 1;
        things_.push_back({item->typeItem, item->object().find("Wall") != nullptr, lane, way.z});
    }
}

int Pilot::best_lane(int lane) const {
    const float speed = GameAttribute::Instance->speed;
    // One row for each unit of way ahead, each a set of 13 places across the road; the lanes have
    // their middles at 0, 6 and 12.
    Rows rows(28, 0);
    float worth[3] = {0, 0, 0};
    bool near[3] = {false, false, false};
    for (const Thing& thing : things_) {
        const bool cart = thing.type == Type::Moving_Obstacle;
        if (is_power_up(thing.type)) worth[thing.lane] += 20;
        if (thing.type == Type::Coin) worth[thing.lane] += 1;
        if (!cart && !thing.block) {
            const bool soon = thing.type != Type::Coin && !is_power_up(thing.type) && thing.ahead > -1 &&
                              thing.ahead < 0.6f * speed + 1;
            // Staying leaves the finger free for steer() to jump or roll in time; a change of lane
            // would use up the swipe and the rest after it.
            if (soon && thing.lane == lane) return lane;  // jumps or rolls first
            near[thing.lane] |= soon;
            continue;
        }
        // A cart counts as moving at 4 over the last 20 units. At speed 8 and 24 ahead it covers
        // 20 * 4 / 12 = 6.7 until they meet, at 17.3.
        const float closer = std::min(thing.ahead, 20.0f) * 4 / (speed + 4);  // it comes from there on
        const float met = cart ? thing.ahead - closer : thing.ahead;
        // Blocks half a speed's worth of rows before the meeting and two after its row: for 17.3
        // at speed 8, rows 13 to 19.
        for (int row = std::max(static_cast<int>(met - 0.5f * speed), 0);
             row < std::min(static_cast<int>(met) + 3, 28); ++row)
            for (int place = std::max(6 * thing.lane - 3, 0); place <= std::min(6 * thing.lane + 3, 12);
                 ++place)
                rows[static_cast<std::size_t>(row)] |= Row(1) << place;
        near[thing.lane] |= met < speed + 2;
    }
    const Row ways = WayFinder{.places = 13, .aside = 1}.ways_into(rows);
    const auto open = [ways](int each) { return (ways >> (6 * each) & 1) != 0; };
    // With no way through from here or from next door, the middle lane is the goal, as both others
    // can be reached from it.
    if (!open(lane) && !open(std::clamp(lane - 1, 0, 2)) && !open(std::clamp(lane + 1, 0, 2))) return 1;
    int best = lane;
    // The 2 extra for staying mean that two coins do not justify a change, but three do. A closed
    // lane gets -1, so that even an empty neighbour beats it.
    float most = open(lane) ? worth[lane] + 2 : -1;
    for (const int each : {lane - 1, lane + 1}) {
        if (each < 0 || each > 2 || !open(each) || near[each] || worth[each] <= most) continue;
        most = worth[each];
        best = each;
    }
    return best;
}

void Pilot::steer() {
    const Controller& runner = *Controller::Instance;
    // Noted while they act; the sets keep each kind once, however many frames it lasts.
    if (runner.isDoubleJump()) power_ups_.insert(0);
    if (runner.timeSprint > 0) power_ups_.insert(1);
    if (runner.timeMagnet > 0) power_ups_.insert(2);
    if (runner.isMultiply()) power_ups_.insert(3);
    // Press, move and release fall on three successive calls, so the game sees the finger in a
    // frame of its own at each step.
    if (finger_ == 1) InputFeed::move(0, from + way_);
    if (finger_ == 2) InputFeed::release(0, from + way_);
    finger_ = finger_ == 1 ? 2 : 0;
    if (finger_ > 0 || --rests_ > 0) return;

    look();
    const float x = runner.transform().position().x, speed = GameAttribute::Instance->speed;
    const int lane = static_cast<int>(std::lround(x / 1.8f)) + 1;
    for (const Thing& thing : things_) {
        if (thing.lane != lane || thing.ahead < 0 || thing.ahead > 0.3f * speed + 0.5f) continue;
        // The 4 aside matters: a swipe exactly up or down gives no command.
        if (thing.type == Type::Obstacle && !thing.block && runner.grounded()) return swipe({4, 60});
        if (thing.type == Type::Obstacle_Roll && !runner.isRoll()) return swipe({4, -60});
    }
    // Decides on a lane only when close to the middle of one, so a change under way is finished
    // first.
    if (std::abs(x - 1.8f * static_cast<float>(lane - 1)) > 0.1f) return;
    if (const int goal = best_lane(lane); goal != lane) swipe({goal < lane ? -60 : 60, 4});
}

void Pilot::swipe(vec2 way) {
    way_ = way;
    // steer() uses just four different ways, so four entries here mean that each kind of swipe has
    // been made.
    moves_.insert({way.x, way.y});
    InputFeed::press(0, from);
    finger_ = 1;
    rests_ = 12;
}

}  // namespace vt::lane_runner
