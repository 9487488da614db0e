#pragma once

#include <functional>
#include <vector>

#include "games/action/penguin/level_map.h"

namespace vt::penguin {

inline constexpr float step_seconds = 0.02f;
inline constexpr float run_speed = 3.5f;  // units a second

/// What is held from one step to the next.
struct Held {
    bool jump = false;
    bool slide = false;
};

/// The penguin in a moment. All else follows from how far it has come.
struct Moment {
    float x = 0;
    float y = 0;  // of the standing body's middle: half a unit above the ground
    float speed_up = 0;
    Held held;
    bool grounded = true;
    bool alive = true;
    bool in_cannon = false;
    bool at_goal = false;
};

/// The rules of a level without a scene: what the penguin runs on, what it meets, and when. Careful where the
/// game is kinder: who brushes a corner is lost.
class Simulation {
  public:
    explicit Simulation(const LevelMap& map);

    /// One run, from a moment at which the penguin rests or lands. Remembers what it has destroyed.
    class Run {
      public:
        Run(const Simulation& level, const Moment& start);
        void press_jump();
        void hold(Held held);
        void throw_ball();
        void step();
        const Moment& now() const { return now_; }
        /// Stands still but for running, with nothing under way.
        bool rests() const;
        int destroyed() const { return static_cast<int>(gone_.size()); }

      private:
        void fly();
        void land();
        void meet_all();
        void move_ball();
        void meet_monster(std::size_t index, vec2 place);
        bool is_gone(std::size_t index) const;

        const Simulation& level_;
        Moment now_;
        float gravity_ = 2.5f;
        bool jumped_ = false;
        int springing_ = 0;  // steps until a spring works again
        std::vector<std::size_t> gone_;
        bool throwing_ = false;
        vec2 ball_{0}, ball_speed_{0};
    };

    bool jetpack_at(float x) const;
    float speed_at(float x) const;
    /// Seconds from the start until it is there.
    float time_at(float x) const;
    const std::vector<Thing>& things() const { return things_; }
    const LevelMap& map() const { return map_; }
    /// Where a cannon fires to, at the flattest and the steepest.
    Moment fired_from(const Thing& cannon, float degrees) const;

  private:
    /// The height on which round feet stand at that place, seen from a height; far below over a gap.
    float floor_at(float x, float from) const;
    float reckon_floor(float x, int row) const;
    bool inside_ground(float x, float y) const;
    /// Where a monster is when the penguin is at x.
    vec2 place_of(const Thing& monster, float x) const;

    const LevelMap& map_;
    std::vector<Thing> things_;
    std::vector<float> boosts_, jetpacks_;
    std::vector<Thing> ceilings_;
    std::vector<std::vector<std::size_t>> near_;  // the things that may be met in each column
    std::vector<float> floors_;                   // by place and row
};

}  // namespace vt::penguin
