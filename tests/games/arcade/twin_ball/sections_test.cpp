// Every section can be passed in every colour, whenever it comes, by taps that are a tenth of a second off.
#include <gmock/gmock.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <set>

#include "games/arcade/twin_ball/colors.h"
#include "games/arcade/twin_ball/course.h"

namespace vt::twin_ball {
namespace {

constexpr int rate = 60;  // frames a second
constexpr int off = rate / 10;
constexpr int swing = 80;  // frames from a tap until the balls rest again, and some more
// One bit for each colour; four colours would give 15.
constexpr int every_color = (1 << all_colors.size()) - 1;

/// How far out a ball is so many frames after the tap.
const std::array<float, swing + 1>& ways_out() {
    // Worked out once, on first use. The speed of 5 falls by 8 a second, so a ball turns back
    // after 0.625 seconds, about 1.56 units out, and is home again at entry 77. From there the
    // lower limit of 0 holds it, which leaves three frames to spare before entry 80.
    static const auto ways = [] {
        std::array<float, swing + 1> ways{};
        float speed = 5;
        for (int i = 2; i <= swing; ++i) {  // the tap is seen a frame later
            ways[i] = std::max(ways[i - 1] + speed / rate, 0.0f);
            speed -= 8.0f / rate;
        }
        return ways;
    }();
    return ways;
}

float course_speed() {
    float height = 0, velocity = 0;
    // Two seconds of gliding bring the course past its start. The way of one more frame, times the
    // rate, is then its speed in units a second. The height sinks, so the older value comes first
    // and the result is positive, as Passage divides by it.
    for (int i = 0; i < 2 * rate; ++i) height = glide(height, velocity, 1.0f / rate);
    return (height - glide(height, velocity, 1.0f / rate)) * rate;
}

vec2 turned(vec2 v, float degrees) {
    const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

/// The colours that die with a ball there, as bits.
int deadly_at(vec2 ball, const PieceGroup& group, const Walker& walker) {
    int deadly = 0;
    // Moves the ball into the group's own frame by undoing the walker's shift and turn. The pieces
    // then count as upright boxes, however far the group has turned.
    const vec2 place = turned(ball - walker.place(), -walker.degrees());
    for (const Piece& piece : group.pieces) {
        if (piece.kind != Piece::Kind::block && piece.kind != Piece::Kind::obstacle) continue;
        // How far the ball's centre lies outside the box on each axis, 0 where it is within. The
        // length of this is the distance to the nearest edge or corner, and less than a ball's
        // radius is a touch.
        const vec2 beyond = glm::max(glm::abs(place - piece.place) - piece.size() / 2.0f, vec2(0));
        if (glm::length(beyond) >= piece_width / 2) continue;
        // A block spares only its own colour: of four colours, colour 2 gives 15 without 4, which
        // is 11, so 0, 1 and 3 die. An obstacle spares none.
        deadly |= piece.kind == Piece::Kind::block ? every_color & ~(1 << piece.color) : every_color;
    }
    return deadly;
}

// Seconds until a movement repeats: one full sine wave for a pendulum, one turn for a spinning
// group (90 degrees a second take 4 seconds), or the sum of the legs for waypoints. The way from
// the first waypoint to the last is left out because the walker jumps it.
float period(const Movement& movement) {
    if (movement.rotatePingPong) return 2 * std::numbers::pi_v<float> / (movement.rotateSpeed * 0.01f);
    if (movement.rotateSpeed != 0) return 360 / std::abs(movement.rotateSpeed);
    float way = 0;
    for (std::size_t i = 1; i < movement.waypoints.size(); ++i)
        way += glm::length(movement.waypoints[i].waypoint - movement.waypoints[i - 1].waypoint);
    return way / movement.moveSpeed;
}

/// A section on its way past the balls, from the middle of the free way before it to that of the way after.
class Passage {
  public:
    /// `moment`: how far its moving parts are, 0 to 1.
    Passage(const Section& section, int level, float moment) {
        // Half the distance to the next section. The balls start this far before the section's
        // middle and end as far behind it, so the table needs as many frames as twice this way
        // takes.
        const float before = next_place(0, level) / 2, speed = course_speed();
        deadly_.resize(static_cast<std::size_t>(2 * before / speed * rate));
        float longest = 0;
        std::vector<Walker> walkers;
        for (const PieceGroup& group : section.groups) {
            longest = std::max(longest, period(group.movement));
            walkers.emplace_back(group.movement, group.place, 0);
        }
        // Counts the frames the walkers have gone, for their clock. They first run one full
        // period, so that what happens only at the start is over, and then the share given by the
        // moment: with a longest period of 4 seconds and a moment of 0.25 that is 300 frames.
        int now = 0;
        const auto go_on = [&] {
            ++now;
            for (Walker& walker : walkers) walker.go_on(1.0f / rate, static_cast<double>(now) / rate);
        };
        while (static_cast<float>(now) < (1 + moment) * longest * rate) go_on();
        // Each frame is checked for every state a tap could have brought the balls to by then, on
        // both sides at once. The walkers go on only after the whole row is filled, so that a row
        // shows a single instant.
        for (std::size_t frame = 0; frame < deadly_.size(); ++frame, go_on())
            for (int i = 0; i <= swing; ++i)
                for (const float side : {-1, 1})
                    for (std::size_t group = 0; group < walkers.size(); ++group)
                        deadly_[frame][i] |= deadly_at(
                            {side * ways_out()[i], speed * static_cast<float>(frame) / rate - before},
                            section.groups[group], walkers[group]);
    }

    /// Whether balls that rest on the line at first can rest there again at the end, whichever way their taps
    /// are off.
    bool is_open_to(int color) const {
        // Solved from the end backwards, as a frame is open only if a later one is. The extra
        // entry past the last frame is true: who rests there has passed.
        const int end = static_cast<int>(deadly_.size());
        const auto lives = [&](int frame, int out) { return !(deadly_[frame][out] >> color & 1); };
        std::vector<bool> open(end + 1, true), open_after_tap(end + 1, false);
        for (int frame = end - 1; frame >= 0; --frame) {
            // A tap counts only if the balls are home by the end and the frame they come to rest
            // in is open itself. With 200 frames the last useful tap is at frame 120.
            bool taps = frame + swing <= end && open[frame + swing];
            for (int i = 0; taps && i < swing; ++i) taps = lives(frame + i, i);
            open_after_tap[frame] = taps;

            bool whenever = true;
            // Who aims at the sixth frame from here and is off by up to six either way may tap in
            // any of 13 frames, so all of them must work. Each such tap is also checked at way 0,
            // which covers resting on the line while waiting for it.
            for (int late = 0; whenever && late <= 2 * off; ++late)
                whenever = frame + late < end && open_after_tap[frame + late];
            // Resting here must be survived, and then either waiting one more frame or tapping
            // within the coming window has to lead on.
            open[frame] = lives(frame, 0) && (open[frame + 1] || whenever);
        }
        return open[0];
    }

  private:
    std::vector<std::array<int, swing + 1>> deadly_;  // by frame, and by frames since a tap
};

TEST(TwinBallSections, CanBePassedInEveryColourAtAnyMoment) {
    constexpr int moments = 20;
    std::vector<Section> all = sections();
    // Goes last, so that its number tells it apart in the loop.
    all.push_back(first_section());
    for (std::size_t number = 0; number < all.size(); ++number) {
        const Section& section = all[number];
        // A section without movement looks the same at every moment, so one is enough.
        const bool rests = std::all_of(section.groups.begin(), section.groups.end(),
                                       [](const PieceGroup& group) { return group.movement.rests(); });
        const bool first = number + 1 == all.size();  // meets the balls in their first colour
        // The gap between sections shrinks with the level, which leaves less free way before and
        // after.
        for (const int level : {1, 100, 250, 500})
            for (int moment = 0; moment < (rests ? 1 : moments); ++moment) {
                const Passage passage(section, level, static_cast<float>(moment) / moments);
                for (int color = 0; color < (first ? 1 : static_cast<int>(all_colors.size())); ++color)
                    EXPECT_TRUE(passage.is_open_to(color)) << "section " << number << ", level " << level
                                                           << ", moment " << moment << ", colour " << color;
            }
    }
}

TEST(TwinBallSections, AreAllDrawnInTurnsOfThreeDifficulties) {
    const SectionList all = weighted_list(sections());
    for (int difficulty = 1; difficulty <= 3; ++difficulty) {
        const SectionList some = GetSectionByDiffLevel(all, difficulty);
        std::array<int, 4> tiers{};
        std::set<const Section*> drawn;
        for (int i = 0; i < 3000; ++i) {
            const Section* section = draw_section(some);
            // The chance serves as an index here, so it must lie between 0 and 3.
            ++tiers[section->spawnChance];
            drawn.insert(section);
        }
        for (const Section* section : some) {
            const bool twin = section == some.back();  // the second copy of a section
            EXPECT_TRUE(twin || drawn.contains(section)) << "difficulty " << difficulty;
        }
        // A fifth of the 3000 draws is expected for each of these two tiers. Chance scatters that
        // by about 22, so a margin of 100 leaves room for more than four times as much.
        EXPECT_NEAR(tiers[1], 600, 100);
        EXPECT_NEAR(tiers[2], 600, 100);
        EXPECT_EQ(difficulty_of(difficulty + 3), difficulty);
    }
}

TEST(TwinBallCourse, GrowsLongerAndCloserWithTheLevels) {
    // The counts agree with six sections and one more for every twenty full levels: 39 adds 1, and
    // 500 adds 25.
    EXPECT_EQ(section_count(0), 6);
    EXPECT_EQ(section_count(39), 7);
    EXPECT_EQ(section_count(500), 31);
    // The gap narrows by 0.1 with every tenth level, so it changes between 9 and 10, and fifty
    // such steps leave 0.3 at level 500.
    EXPECT_NEAR(next_place(0, 9) - section_height, 5.3f, 1e-4f);
    EXPECT_NEAR(next_place(0, 10) - section_height, 5.2f, 1e-4f);
    EXPECT_NEAR(next_place(0, 500) - section_height, 0.3f, 1e-4f);
    EXPECT_TRUE(is_next_due(4.9f, -2));
    EXPECT_FALSE(is_next_due(5.1f, -2));
}

TEST(TwinBallMovement, JumpsFromTheFirstWaypointToTheLastAndWalksBack) {
    Walker walker({.waypoints = {{{0, 0}}, {{2, 0}}, {{4, 0}, 0.5f}}, .moveSpeed = 1}, {1, 1}, 0);
    std::vector<float> ways;
    for (int i = 0; i < 300; ++i) {
        walker.go_on(0.02f, 0);
        const float x = walker.place().x - 1;
        // Steps of 0.02 land on a whole number every fiftieth frame. It is noted once, also when
        // the walker stays there for a while.
        if (std::abs(x - std::round(x)) < 1e-4f && (ways.empty() || ways.back() != std::round(x)))
            ways.push_back(std::round(x));
    }
    EXPECT_THAT(ways, testing::ElementsAre(0, 4, 3, 2, 1, 0, 4));

    Walker pendulum({.rotateSpeed = 100, .rotatePingPong = true}, {0, 0}, 10);
    // A speed of 100 is one radian a second, so after half of pi seconds the swing is at its
    // widest: 180 degrees on top of the 10 it starts from.
    pendulum.go_on(0.02f, std::numbers::pi / 2);
    EXPECT_NEAR(pendulum.degrees(), 190, 0.1f);
}

}  // namespace
}  // namespace vt::twin_ball
