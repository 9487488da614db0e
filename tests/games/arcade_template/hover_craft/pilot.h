#pragma once

#include <deque>
#include <random>
#include <string>
#include <vector>

#include "engine/scene/object.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {

/// Steers the craft by what is to be seen ahead: where obstacles stand and tiles are missing. It sees that
/// late and misses the place where it wants to fly.
class Pilot {
  public:
    struct Skill {
        float late = 0.4f;   // seconds
        float miss = 0.7f;   // units, most of the time
        float ahead = 2.5f;  // seconds of the way that are in its mind
    };

    explicit Pilot(Skill skill, unsigned seed = 1) : skill_(skill), chance_(seed) {}

    /// Before each frame.
    void steer();
    void let_go();

    /// What blocks a part of the path now.
    struct Block {
        std::string name;
        float near, far;    // along the path
        float right, left;  // across it
    };
    static std::vector<Block> look();

  private:
    float way_through(const std::vector<Block>& seen, vec3 place, float speed) const;
    void hold(int side);

    Skill skill_;
    std::mt19937 chance_;
    std::deque<std::vector<Block>> sights_;
    float goal_ = 0, error_ = 0;
    int frame_ = 0;
    int badly_ = 0;  // sights for which it has been off its mark
    int held_ = 0;   // 1 left, -1 right
};

}  // namespace vt::hover_craft
