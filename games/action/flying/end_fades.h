#pragma once

#include "engine/scene/sequence.h"

namespace vt::flying {

/// Each end of a level fades into a standstill: time slows down while the picture begins to shine. Whoever
/// leaves such a fade stops it, and then lets time run.
void slow_time(float scale);
void let_time_run();

/// Takes the scene's bloom that share of the way to these values.
void blend_bloom(float intensity, float threshold, float share);

/// The scene's bloom before any fade.
class UsualBloom {
  public:
    void remember();
    Sequence come_back() const;

  private:
    float intensity_ = 0;
    float threshold_ = 0;
};

}  // namespace vt::flying
