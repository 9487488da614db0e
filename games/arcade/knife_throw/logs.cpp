/*
 * Makes the logs of the stages and the bosses: for each a knife count, the moves it turns by and
 * three layouts of apples and waiting knives. The first logs are written out; the later ones come
 * from groups, in which counts and speed rise from the first stage to the last. Layouts are drawn
 * from generators with fixed seeds, so a stage has the same three in every run. Both lists are
 * built at their first use and then handed out by reference.
 */
#include "games/arcade/knife_throw/logs.h"

#include <cmath>
#include <random>

#include "engine/scene/random.h"

namespace vt::knife_throw {
namespace {

using Moves = std::vector<RotationVariation>;

/// From the first log of a group to its last one.
struct Range {
    float first, last;
    float at(float share) const { return first + (last - first) * share; }
    // Rounds to the nearest: stage 9 in the group from 5 to 14 has a share of 4/9, and 6 to 8
    // knives give 6.89, so 7.
    int count(float share) const { return static_cast<int>(std::lround(at(share))); }
};

/// Logs that grow harder together. Their moves take turns; in them `z` is only a share of the way.
struct Group {
    int first, last;  // stages
    Range knives;
    Range turn;  // mean degrees a second
    Range preset_knives;
    std::vector<Moves> moves;
};

// A move is its seconds, its share of the way and how it eases. A share of 0 is a pause, and a
// negative one goes back.
const Moves stops = {{1.6f, 3, ease::in_out_sine}, {0.5f, 0}};
const Moves two_stops = {{1.3f, 2.4f, ease::out_quad}, {0.4f, 0}, {2, 3.4f, ease::in_out_sine}};
const Moves surges = {{1.5f, 1.3f}, {1.2f, 2.2f, ease::in_out_sine}, {0.45f, 0}};

const std::vector<Group>& groups() {
    // The stages follow on without a gap, from 5 on, since a log is later found by its position in
    // the list.
    static const std::vector<Group> all = {
        {.first = 5,
         .last = 14,
         .knives = {6, 8},
         .turn = {70, 95},
         .preset_knives = {0, 1},
         .moves = {stops, two_stops, surges}},
        {.first = 15,
         .last = 29,
         .knives = {8, 10},
         .turn = {95, 130},
         .preset_knives = {2, 4},
         .moves = {{{1.9f, 3.6f, ease::in_out_sine}, {0.35f, 0}, {1.2f, -2, ease::in_out_sine}},
                   {{1.5f, 2.6f}, {1.1f, -1.7f, ease::out_quad}, {1.4f, 2.6f, ease::in_out_quad}},
                   {{1.2f, 2, ease::in_quad}, {1.3f, 2.4f, ease::out_quad}, {0.3f, 0}, {1.6f, -2.8f}},
                   {{2.2f, 4, ease::out_sine}, {1.4f, -2.2f}, {0.3f, 0}}}},
        // Feints: a short jerk before it goes the other way.
        {.first = 30,
         .last = 49,
         .knives = {10, 12},
         .turn = {110, 140},
         .preset_knives = {3, 5},
         .moves =
             {{{1.7f, 3.4f, ease::in_out_sine}, {0.4f, -0.5f, ease::out_quad}, {1.4f, 2.8f}},
              {{0.45f, 0.6f, ease::out_quad}, {1.8f, -3.6f, ease::in_out_sine}, {0.3f, 0}, {1.5f, 2.9f}},
              {{1.2f, 2.4f},
               {0.4f, -0.6f, ease::in_out_sine},
               {1.1f, 2.4f, ease::in_quad},
               {0.35f, 0},
               {1.6f, -3, ease::out_quad}},
              {{1.7f, 3.2f, ease::out_sine}, {0.4f, 0.5f}, {1.7f, -3, ease::in_out_sine}, {0.9f, -1.6f}}}},
    };
    return all;
}

/// The moves at that mean speed.
Moves at_speed(Moves moves, float degrees_a_second) {
    float time = 0, way = 0;
    for (const RotationVariation& move : moves) {
        time += move.time;
        way += std::abs(move.z);
    }
    // Pauses count as time and moves back count as way. The stops above take 2.1 seconds for a way
    // of 3; at 70 degrees a second the factor is 49, so the log turns 147 degrees and rests, and
    // 147 / 2.1 is 70 again. A negative speed turns each move round. At least one share must
    // differ from 0, or this divides by 0.
    for (RotationVariation& move : moves) move.z *= degrees_a_second * time / way;
    return moves;
}

/// Apples and preset knives share the rim evenly, a little out of step: at least 20 degrees lie between them.
LevelVariation layout(int knives, int apples, std::minstd_rand& numbers) {
    constexpr int least_gap = 20;
    const int count = knives + apples;
    // Needs 1 to 18 things on the rim: none would divide by 0, and with more the step falls below
    // the least gap. Five knives and four apples, the most in use here, give a step of 40.
    const int step = 360 / count;
    const int slack = std::min(step - least_gap, 30);
    const int start = static_cast<int>(numbers() % 360);
    const int first_knife = static_cast<int>(numbers() % static_cast<unsigned>(count));
    LevelVariation level;
    for (int i = 0; i < count; ++i) {
        // Each thing moves only forwards from its even place, by at most the slack. Two neighbours
        // can so come no closer than step - slack, which is 20 or more.
        const int angle = start + i * step + static_cast<int>(numbers() % static_cast<unsigned>(slack + 1));
        // True for exactly as many places as there are knives, spread evenly. With 3 knives, 2
        // apples and first_knife 0 the remainders are 0, 3, 1, 4, 2, so places 0, 2 and 4 get
        // knives. With no knives it is never true.
        const bool knife = (i + first_knife) * knives % count < knives;
        (knife ? level.KnifeAngles : level.AppleAngles).push_back(static_cast<float>(angle % 360));
    }
    return level;
}

std::vector<LevelVariation> layouts(int knives, unsigned seed) {
    std::minstd_rand numbers(seed);
    // The three share one generator, and a braced list is worked out from left to right, so their
    // order is fixed. Another draw in between would change the layouts after it.
    return {layout(knives, 2, numbers), layout(knives, 3, numbers), layout(knives, 4, numbers)};
}

Log make_log(const Group& group, int stage) {
    // From 0 at the group's first stage to 1 at its last, so a group needs at least two stages.
    const float share =
        static_cast<float>(stage - group.first) / static_cast<float>(group.last - group.first);
    const auto number = static_cast<std::size_t>(stage);
    // Odd and even stages turn opposite ways, and the moves below go by the stage as well, so
    // neighbours in a group differ in both.
    const float way_round = stage % 2 ? 1.0f : -1.0f;
    return {group.knives.count(share),
            at_speed(group.moves[number % group.moves.size()], way_round * group.turn.at(share)),
            layouts(group.preset_knives.count(share), static_cast<unsigned>(stage))};
}

/// The first ones turn one way only, and no knife waits in them.
std::vector<Log> make_logs() {
    // Stage 1 stands at position 0. These four fill the stages before the first group, so one more
    // or less here would shift all later logs.
    std::vector<Log> all = {
        {5, {{6, 360}}, layouts(0, 1)},
        {6, {{5, -360}}, layouts(0, 2)},
        {6, {{2.4f, 180}, {1.8f, 180}}, layouts(0, 3)},
        {7, {{1.6f, -200, ease::in_out_sine}, {2, -160}}, layouts(0, 4)},
    };
    for (const Group& group : groups())
        for (int stage = group.first; stage <= group.last; ++stage) all.push_back(make_log(group, stage));
    return all;
}

Boss boss(const char* name, const char* picture, int knives, float turn, const Moves& moves, int presets,
          unsigned seed) {
    // Seeds from 101 on keep the bosses apart from the stages, which use their own numbers below
    // that.
    return {name, picture, {knives, at_speed(moves, turn), layouts(presets, 100 + seed)}};
}

}  // namespace

const std::vector<Log>& logs() {
    static const std::vector<Log> all = make_logs();
    return all;
}

const std::vector<Boss>& bosses() {
    // The speeds are means with the pauses counted in. The second boss moves for half a second and
    // rests for as long, so -80 gives one jerk of 80 degrees backwards in each second.
    static const std::vector<Boss> all = {
        boss("甜甜圈", "boss_doughnut", 7, 85, surges, 0, 1),
        boss("大钟", "boss_clock", 8, -80, {{0.5f, 1, ease::out_back}, {0.5f, 0}}, 0, 2),
        boss("车轮", "boss_wheel", 8, 95, {{2.2f, 4, ease::in_quad}, {1.6f, 2.4f, ease::out_quad}}, 0, 3),
        boss("曲奇", "boss_cookie", 7, -90, stops, 1, 4),
        boss("月亮", "boss_moon", 8, 75, {{2.4f, 3, ease::in_out_sine}, {0.6f, 0}}, 1, 5),
        boss("篮球", "boss_basketball", 7, 90, two_stops, 1, 6),
        boss("足球", "boss_football", 8, -85, two_stops, 0, 7),
        boss("地球", "boss_earth", 8, 80, {{1.6f, 2}, {1.1f, 2, ease::in_out_sine}, {0.5f, 0}}, 1, 8),
    };
    return all;
}

const Log& log_of(int stage) {
    const int count = static_cast<int>(logs().size());
    return logs()[static_cast<std::size_t>(stage <= 50 ? stage - 1 : Random::range(11, count - 1))];
}

}  // namespace vt::knife_throw
