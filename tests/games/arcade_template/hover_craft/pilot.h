#pragma once

#include <string>
#include <vector>

#include "engine/scene/object.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {

/// Steers the craft by what is to be seen ahead: where obstacles stand and tiles are missing.
class Pilot {
  public:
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
    static float way_through(const std::vector<Block>& seen, vec3 place, float speed);
    void hold(int side);

    float goal_ = 0;
    int frame_ = 0;
    int held_ = 0;  // 1 left, -1 right
};

}  // namespace vt::hover_craft
