// Catch the animal: the player drags a paper window onto an animal. Six catches make a level, and each level
// both get smaller.
#pragma once

#include "engine/scene/transform.h"

namespace vt::critterton {

constexpr int catches_a_level = 6;
constexpr int levels = 31;          // then all is done, and it begins anew
constexpr float SpriteSize = 0.9f;  // by which both shrink

/// Whether two squares of these sides touch.
bool touch(vec2 a, float side_a, vec2 b, float side_b);

/// Where things may lie: half the width and height of the view.
struct Field {
    vec2 half{0};
    float side = 1;      // of the animal and of the window, before they shrink
    float ground = 0;    // the window lies above scenery of that height
    float headroom = 0;  // above the animal, which hops and wears a crown

    /// A random place for the animal that doesn't touch a window lying there; the middle, when that is free.
    vec2 away_from(vec2 window) const;
    /// Random places for both that don't touch.
    void spread(vec2& animal, vec2& window) const;

  private:
    vec2 anywhere() const;
    vec2 for_animal() const;
    bool apart(vec2 a, vec2 b) const;
    vec2 farthest_corner(vec2 from) const;
};

/// What has been caught.
class Progress {
  public:
    /// True when a level is done.
    bool catch_one();
    int level() const { return level_; }
    /// In this level.
    int catches() const { return catches_; }
    bool finished() const { return level_ > levels; }

  private:
    int catches_ = 0;
    int level_ = 1;
};

}  // namespace vt::critterton
