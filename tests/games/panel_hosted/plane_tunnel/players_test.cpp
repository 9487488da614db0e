// For those who balance the flight: simulated players fly the real tunnel, and a table tells how long they
// last and what they bring home. Runs with --gtest_also_run_disabled_tests.
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>

#include "engine/input/pointer_event.h"
#include "engine/scene/random.h"
#include "games/panel_hosted/plane_tunnel/planes.h"
#include "games/panel_hosted/plane_tunnel/player.h"
#include "games/panel_hosted/plane_tunnel/view.h"
#include "tests/engine/engine_fixture.h"

namespace vt::plane_tunnel {
namespace {

// What sets one simulated player apart from another; Pilot turns the seconds into waiting time,
// degrees and distance.
struct Skill {
    const char* name;
    float reaction;  // seconds from seeing where to go until the thumb is down
    float slip;      // seconds that a thumb leaves too late or too early, typically
    float sight;     // seconds ahead
};

// Degrees around the tunnel's axis, with 0 at the bottom, 90 at positive x and 180 at the top; z
// plays no part.
float angle_of(vec3 place) {
    return glm::degrees(std::atan2(place.x, -place.y));
}
// The signed shorter turn, within -180 and 180: from 170 to -170 it is 20, not -340.
float between(float from, float to) {
    return std::remainder(to - from, 360.0f);
}

/// Rolls aside by the shorter way that is free, and to the coins when nothing is in the way.
class Pilot {
  public:
    explicit Pilot(Skill skill) : skill_(skill), player_(first_of<playerControl>()) {}

    // Call once a frame. A pilot is in one of three states: rolling (way_ set), waiting for the
    // thumb (wanted_ set), or looking for a way (both 0). look() may lead to a plan, the plan to a
    // press, and the press to a release at the goal.
    void frame() {
        const float now = static_cast<float>(Time::now());
        const float angle = angle_of(player_->object().at("plane").transform().position());
        if (way_ != 0) {
            // The product stays positive while the goal lies ahead in the direction of the roll;
            // at 0 or below it has been reached or passed.
            if (static_cast<float>(way_) * between(angle, goal_) > 0) return;
            player_->slideOff();
            way_ = 0;
            ready_ = now + skill_.reaction / 2;
        } else if (wanted_ != 0 && now >= ready_) {
            // Takes the plan and clears it in one step, so that after the release the pilot looks
            // anew.
            way_ = std::exchange(wanted_, 0);
            way_ > 0 ? player_->slideR() : player_->slideL();
        } else if (wanted_ == 0) {
            look(angle, now);
        }
    }

  private:
    // Degrees to each side of a thing that count as blocked.
    static constexpr float clear = 27;
    static constexpr int rows_seen = 3;
    static constexpr int row_worth = 30;  // so many degrees aside
    using Row = std::vector<float>;       // the angles of what stands there

    // An empty row is free, and so is a thing exactly as far away as the room asks.
    static bool free(const Row& row, float angle, float room = clear) {
        return std::none_of(row.begin(), row.end(),
                            [&](float thing) { return std::abs(between(angle, thing)) < room; });
    }

    std::map<long, Row> rows_ahead() const {
        // Things are grouped by their rounded z, so those standing together form one row. The map
        // keeps the nearest row first, which look() relies on. One unit behind the plane still
        // counts, since such a thing is barely passed.
        std::map<long, Row> rows;
        const float z = player_->transform().position().z;
        for (const char* tag : {"zhangai", "zhangaiDestroy"})
            for (const Object* thing : all_tagged(tag))
                if (const vec3 place = thing->transform().position();
                    place.z > z - 1 && place.z < z + skill_.sight * player_->speed)
                    rows[std::lround(place.z)].push_back(angle_of(place));
        return rows;
    }

    void look(float angle, float now) {
        const auto rows = rows_ahead();
        const int most = std::min(static_cast<int>(rows.size()), rows_seen);
        // Counts the rows, nearest first, that can be passed at this turn, and stops at the first
        // blocked one. A turn has to leave 3 degrees more room than staying, so the pilot doesn't
        // aim for the very edge.
        const auto rows_passed = [&](float to) {
            int passed = 0;
            for (const auto& [z, row] : rows)
                if (passed == most || !free(row, angle + to, to == 0 ? clear : clear + 3))
                    break;
                else
                    ++passed;
            return passed;
        };
        const int passed = rows_passed(0);
        // Staying is worth 30 for each row passed. When even the nearest row is blocked it is
        // worth -1000, so a turn of 120 degrees that passes one row, worth 30 - 120 = -90, is
        // still better.
        float best = 0, best_value = passed == 0 ? -1000.0f : static_cast<float>(passed * row_worth);
        for (float by = 4; by <= 120 && passed < most; by += 4)
            for (const float to : {by, -by}) {
                // A way aside must not lead through the nearest row. When the plane already faces
                // something there, this test would refuse each way out, so it is left off.
                if (passed > 0 && !free_between(rows.begin()->second, angle, to)) continue;
                const int then = rows_passed(to);
                // With one row free ahead (30), a turn of 40 degrees that passes three is worth 50
                // and is taken; one that passes two is worth 20 and isn't.
                const float value = static_cast<float>(then * row_worth) - by;
                if (then > passed && value > best_value) best = to, best_value = value;
            }
        if (best != 0) return plan(best, angle, now);
        // Coins matter only when no turn was chosen above. They must be more than 12 degrees aside
        // and cost none of the rows in sight; without a coin the way is 0 and nothing is planned.
        if (const float by = way_to_coins(angle);
            std::abs(by) > 12 && rows_passed(by) == most &&
            (rows.empty() || free_between(rows.begin()->second, angle, by)))
            plan(by, angle, now);
    }

    float way_to_coins(float angle) const {
        // Picks the nearest coin, leaving out those less than 4 units ahead.
        const float z = player_->transform().position().z;
        const Object* next = nullptr;
        for (const Object* coin : all_tagged("coin"))
            if (const float there = coin->transform().position().z;
                there > z + 4 && there < z + skill_.sight * player_->speed &&
                (!next || there < next->transform().position().z))
                next = coin;
        return next ? between(angle, angle_of(next->transform().position())) : 0;
    }

    // Tests the way in fifths. Even half a turn is tested at least every 36 degrees, while a thing
    // blocks 54, so none is jumped over.
    static bool free_between(const Row& row, float angle, float to) {
        for (float part = 0; part <= 1; part += 0.2f)
            if (!free(row, angle + part * to)) return false;
        return true;
    }

    void plan(float by, float angle, float now) {
        wanted_ = by > 0 ? 1 : -1;
        // The sum of two random numbers is mostly near 0 and at most 2 either way. With a slip of
        // 0.06 seconds the goal is off by up to 0.12 seconds of rolling.
        const float slip = skill_.slip * (Random::real(-1, 1) + Random::real(-1, 1)) * player_->speedRotate;
        goal_ = angle + by + slip;
        // The press waits for the reaction, and for any rest that the last release asked for.
        ready_ = std::max(ready_, now + skill_.reaction);
    }

    Skill skill_;
    Ref<playerControl> player_;
    // 1 is to the right, -1 to the left and 0 is none.
    int way_ = 0, wanted_ = 0;
    float goal_ = 0, ready_ = 0;
};

class PlanePlayers : public EngineTest {};

TEST_F(PlanePlayers, RollWhileAButtonIsHeldAndStopAtAnyRelease) {
    Scenes::load(flight_scene);
    frames(2);
    const playerControl& player = *first_of<playerControl>();
    const auto all = all_of<btncontrol>();
    ASSERT_EQ(all.size(), 3);
    btncontrol &left = *all[0], &right = *all[1];
    left.on_pointer_down({});
    frames(5);
    EXPECT_LT(player.roll(), 0);
    right.on_pointer_down({});
    EXPECT_EQ(player.roll(), 0) << "it begins anew";
    frames(5);
    EXPECT_GT(player.roll(), 0);
    left.on_pointer_up({});
    frames(5);
    EXPECT_EQ(player.roll(), 0);
}

TEST_F(PlanePlayers, DISABLED_LastAsLongAsTheyShould) {
    constexpr std::size_t flights = 40;
    // The blind one has a sight of 0, so no row or coin ahead of it is ever found: its flights
    // show how long doing nothing lasts.
    for (const Skill& skill : {Skill{"blind", 100, 0, 0}, Skill{"child", 0.8f, 0.1f, 3},
                               Skill{"average", 0.4f, 0.06f, 1.6f}, Skill{"good", 0.25f, 0.03f, 1.4f}}) {
        std::vector<double> lasted;
        const int coins = shop.coins();
        while (lasted.size() < flights) {
            Scenes::load(flight_scene);
            frames(2);
            const double start = Time::now();
            // A new pilot for each flight, made after the scene is loaded because it looks up the
            // player then. Flights are cut off after 300 seconds.
            for (Pilot pilot(skill); !first_of<playerControl>()->gameOverDO && Time::now() - start < 300;
                 frames(1))
                pilot.frame();
            lasted.push_back(Time::now() - start);
            frames(40);  // until its coins are stored
        }
        std::sort(lasted.begin(), lasted.end());
        // Needs the sorted times for the shortest, longest and middle flight. Nothing is checked
        // here; the table is the result.
        std::printf("%-8s %3.0f to %3.0f s, half of them %3.0f s; %d coins a flight\n", skill.name,
                    lasted.front(), lasted.back(), lasted[flights / 2],
                    (shop.coins() - coins) / static_cast<int>(flights));
    }
}

}  // namespace
}  // namespace vt::plane_tunnel
