// Animals to match: the player drags a paper window onto an animal. Six matches make a level, and with each
// level both get smaller.
#pragma once

#include "engine/scene/transform.h"

namespace vt::animal_cutout {

constexpr float SpriteSize = 0.9f;  // by which both shrink with each level

/// Where things may lie.
struct Field {
    vec2 half{0};    // of the view
    float side = 1;  // of the animal and of the window, before they shrink

    /// Random places for both that don't touch.
    void spread(vec2& animal, vec2& window) const;
    /// A random place for the animal that doesn't touch a window lying there; the middle, when that is free.
    vec2 away_from(vec2 window) const;

  private:
    vec2 anywhere() const;
    bool apart(vec2 a, vec2 b) const;
    vec2 farthest_corner(vec2 from) const;
};

/// What has been matched.
class Progress {
  public:
    /// True when a level is done.
    bool match();
    int level() const { return level_; }
    /// Just now.
    bool finished() const;

  private:
    int matches_ = 0;  // in this level
    int level_ = 1;
};

}  // namespace vt::animal_cutout
