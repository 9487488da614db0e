// What the stairs lead past: things of the air beside the path, others from time to time.
#pragma once

#include "games/common/pool.h"

namespace vt::stairvex {

constexpr int steps_a_stage = 30;
/// Where the next friend joins: soon for the first time, then at each new stage.
constexpr int next_station(int step) {
    constexpr int first = 10;
    return step < first ? first : (step / steps_a_stage + 1) * steps_a_stage;
}

/// A stretch of the way up.
struct Stage {
    const char* name;
    const char* things[3];  // their pictures
};
/// The stage that a step lies in. After the last one they begin anew.
const Stage& stage_of(int step);

/// Lets them come into view above, right and left by turns, as the camera rises.
class Stairvex_Sky : public Component {
  public:
    Ref<Object> camera;
    int step = 0;  // how far the player has come

    void on_started() override;
    void on_frame() override;

  private:
    void add(float height);

    Pool things_;
    float next_ = 0;  // the height of the next one
    bool left_ = true;
    int count_ = 0;
};

}  // namespace vt::stairvex
