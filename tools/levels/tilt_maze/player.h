#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>
#include <queue>
#include <vector>

#include "games/level_packs/tilt_maze/maze.h"

/// A player of mazes without a screen: it tries some ways to turn the wheel in its head and takes the best.
/// The program that makes the levels and the test that wins them look through its eyes.
namespace vt::tilt_maze {

struct Rolling {
    vec2 ball{0};  // in the world, like its speed
    vec2 speed{0};
    float angle = 0;  // of the maze, in degrees
};

inline vec2 turned(vec2 point, float degrees) {
    const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle);
    return {c * point.x - s * point.y, s * point.x + c * point.y};
}

/// How the ball rolls, close enough to the game's own physics.
class RollingMaze {
  public:
    static constexpr float step_time = 0.02f;
    enum class Outcome { rolls, hole, spikes };

    explicit RollingMaze(const Maze& maze) : maze_(maze), near_(cells * cells) {
        for (const std::vector<vec2>& wall : maze.walls)
            for (std::size_t i = 1; i < wall.size(); ++i) add({wall[i - 1], wall[i]});
        measure_ways();
    }

    Rolling start() const { return {.ball = maze_.ball}; }

    /// A fixed step of the game, with the finger wanting the maze at that angle. Who looks ahead stays a
    /// little farther from spikes.
    Outcome step(Rolling& now, float wanted, float distance = 0) const {
        constexpr int parts = 3;
        const float time = step_time / parts;
        const float turn = shorter_way(now.angle, wanted) * wheel_share(step_time) / parts;
        const float spin = glm::radians(turn) / time;
        for (int part = 0; part < parts; ++part) {
            now.angle += turn;
            now.speed.y -= 9.8f * time;
            now.ball += now.speed * time;
            push_out(now, spin);
            const vec2 place = turned(now.ball, -now.angle);
            if (touches_spikes(place, distance)) return Outcome::spikes;
            if (glm::distance(place, maze_.hole) < touch_radius + hole_reach) return Outcome::hole;
        }
        return Outcome::rolls;
    }

    /// How far the ball has to roll to the hole.
    float way_left(const Rolling& now) const {
        const vec2 place = (turned(now.ball, -now.angle) + edge) / grain;
        float least = unreachable;
        for (int y = -2; y <= 2; ++y)
            for (int x = -2; x <= 2; ++x) {
                const int column = static_cast<int>(place.x + 0.5f) + x,
                          row = static_cast<int>(place.y + 0.5f) + y;
                if (column < 0 || row < 0 || column >= dots || row >= dots) continue;
                least = std::min(least, ways_[row * dots + column] + glm::length(vec2(x, y)) * grain);
            }
        return least;
    }
    static constexpr float unreachable = 1000;

  private:
    struct Segment {
        vec2 a, b;
        vec2 nearest(vec2 point) const {
            const vec2 along = b - a;
            const float share =
                glm::clamp(glm::dot(point - a, along) / std::max(glm::dot(along, along), 1e-9f), 0.0f, 1.0f);
            return a + along * share;
        }
    };
    static constexpr float edge = 4.25f;
    static constexpr int cells = 34;  // walls are looked up by cells of a quarter
    static constexpr float grain = 0.05f;
    static constexpr int dots = 171;

    static int cell(float place) { return std::clamp(static_cast<int>((place + edge) * 4), 0, cells - 1); }

    void add(Segment segment) {
        for (int y = 0; y < cells; ++y)
            for (int x = 0; x < cells; ++x) {
                const vec2 middle = (vec2(x, y) + 0.5f) / 4.0f - edge;
                if (glm::distance(segment.nearest(middle), middle) < touch_radius + 0.3f)
                    near_[y * cells + x].push_back(segment);
            }
    }
    const std::vector<Segment>& around(vec2 place) const {
        return near_[cell(place.y) * cells + cell(place.x)];
    }

    void push_out(Rolling& now, float spin) const {
        vec2 place = turned(now.ball, -now.angle);
        for (const Segment& segment : around(place)) {
            const vec2 away = place - segment.nearest(place);
            const float distance = glm::length(away);
            if (distance >= touch_radius || distance < 1e-5f) continue;
            place += away / distance * (touch_radius - distance);
            now.ball = turned(place, now.angle);
            const vec2 normal = turned(away / distance, now.angle);
            const vec2 wall_speed = spin * vec2(-now.ball.y, now.ball.x);
            const float closing = glm::dot(now.speed - wall_speed, normal);
            if (closing < 0) now.speed -= normal * closing * (closing < -1 ? 1 + bounce : 1);
        }
    }

    bool touches_spikes(vec2 place, float distance) const {
        for (const Spikes& spikes : maze_.spikes) {
            const vec2 from_foot = turned(place - spikes.foot, 90 - spikes.degrees);
            const vec2 outside =
                glm::max(glm::abs(from_foot - vec2(0, spikes_reach.y / 2)) - spikes_reach / 2.0f, vec2(0));
            if (glm::length(outside) < touch_radius + distance) return true;
        }
        return false;
    }

    /// The shortest way of the ball to the hole from everywhere.
    void measure_ways() {
        ways_.assign(dots * dots, unreachable);
        std::vector<bool> free(dots * dots);
        const auto place = [](int dot) { return vec2(dot % dots, dot / dots) * grain - edge; };
        for (int dot = 0; dot < dots * dots; ++dot) {
            free[dot] = !touches_spikes(place(dot), 0);
            for (const Segment& segment : around(place(dot)))
                if (glm::distance(segment.nearest(place(dot)), place(dot)) < touch_radius - 0.02f)
                    free[dot] = false;
        }
        using Entry = std::pair<float, int>;
        std::priority_queue<Entry, std::vector<Entry>, std::greater<>> open;
        for (int dot = 0; dot < dots * dots; ++dot)
            if (free[dot] && glm::distance(place(dot), maze_.hole) < grain) open.emplace(0, dot);
        while (!open.empty()) {
            const auto [way, dot] = open.top();
            open.pop();
            if (way >= ways_[dot]) continue;
            ways_[dot] = way;
            for (int y = -1; y <= 1; ++y)
                for (int x = -1; x <= 1; ++x) {
                    const int next = dot + y * dots + x;
                    if (next < 0 || next >= dots * dots || !free[next]) continue;
                    const float there = way + grain * (x && y ? 1.4142f : 1.0f);
                    if (there < ways_[next]) open.emplace(there, next);
                }
        }
    }

    Maze maze_;
    std::vector<std::vector<Segment>> near_;
    std::vector<float> ways_;
};

/// A way to move the finger around the maze: two turns of so many degrees, one after the other.
struct Plan {
    static constexpr int steps = 20;  // of the game, until it thinks again
    float first = 0;
    float then = 0;

    /// What the finger has added after so many steps.
    float added(int step) const {
        const float done = static_cast<float>(step) / steps;
        return first * std::min(done, 1.0f) + then * std::clamp(done - 1, 0.0f, 1.0f);
    }
};

/// Looks 1.6 seconds ahead. `wanted` is the angle that the finger asks for now.
inline Plan best_plan(const RollingMaze& maze, const Rolling& now, float wanted) {
    Plan best;
    float least = std::numeric_limits<float>::max();
    for (const float first : {0.0f, -35.0f, 35.0f, -70.0f, 70.0f, -120.0f, 120.0f})
        for (const float then : {0.0f, -80.0f, 80.0f}) {
            const Plan plan{first, then};
            Rolling ahead = now;
            float cost = 0;
            for (int step = 1; step <= 4 * Plan::steps; ++step) {
                const auto outcome = maze.step(ahead, wanted + plan.added(step), 0.08f);
                if (outcome == RollingMaze::Outcome::spikes) cost += 100 - static_cast<float>(step) / 10;
                if (outcome == RollingMaze::Outcome::hole) cost -= 100 - static_cast<float>(step);
                if (outcome != RollingMaze::Outcome::rolls) break;
                if (step % Plan::steps == 0)
                    cost += maze.way_left(ahead) * (step == 4 * Plan::steps ? 1 : 0.1f);
            }
            cost += (std::abs(first) + std::abs(then)) * 0.0005f;  // nobody turns for nothing
            if (cost < least) {
                least = cost;
                best = plan;
            }
        }
    return best;
}

/// Seconds from the start to the hole, or none within the time or on spikes. The finger errs by some degrees.
inline std::optional<float> play(const RollingMaze& maze, float most_seconds, float error,
                                 std::uint32_t seed) {
    Rolling now = maze.start();
    float wanted = 0;
    for (int step = 0; step < most_seconds / RollingMaze::step_time;) {
        Plan plan = best_plan(maze, now, wanted);
        seed = seed * 1664525u + 1013904223u;
        plan.first += error * (static_cast<float>(seed >> 8) / (1 << 23) - 1);
        for (int i = 1; i <= Plan::steps; ++i, ++step) {
            const auto outcome = maze.step(now, wanted + plan.added(i));
            if (outcome == RollingMaze::Outcome::hole)
                return static_cast<float>(step) * RollingMaze::step_time;
            if (outcome == RollingMaze::Outcome::spikes) return std::nullopt;
        }
        wanted += plan.first;
    }
    return std::nullopt;
}

}  // namespace vt::tilt_maze
