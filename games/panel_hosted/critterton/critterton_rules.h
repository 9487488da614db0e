// Catch the animal: the player drags a paper window onto an animal. Six catches make a level, and each level
// both get smaller.
#pragma once

#include <span>

#include "engine/scene/transform.h"

namespace vt::critterton {

constexpr int catches_a_level = 6;
constexpr int levels = 31;          // then all is done, and it begins anew
constexpr float SpriteSize = 0.9f;  // by which both shrink

/// Whether two squares of these sides touch.
bool touch(vec2 a, float side_a, vec2 b, float side_b);

/// How far a point is from the way between two others.
float distance_to_way(vec2 point, vec2 from, vec2 to);

/// Where things may lie: half the width and height of the view.
struct Field {
    vec2 half{0};
    float side = 1;      // of the animal and of the window, before they shrink
    float ground = 0;    // the window lies above scenery of that height
    float headroom = 0;  // above the animal, which hops and wears a crown
    float roof = 0;      // above the window, for its bubble
    bool news = false;   // words stand along the upper edge

    /// A random place for the animal that doesn't touch a window lying there; the middle, when that is free.
    /// Its way to it keeps that clear of the window, too.
    vec2 away_from(vec2 window, vec2 animal = vec2(0), float clear = 0) const;
    /// Random places for both that don't touch.
    void spread(vec2& animal, vec2& window) const;
    /// A random place for an animal so far from all those, or as far as there is room for.
    vec2 beside(std::span<const vec2> taken, float apart) const;
    /// The nearest place where an animal may be.
    vec2 kept_in(vec2 place) const;
    /// The same for the window, above the scenery.
    vec2 for_window(vec2 place) const;
    /// The same place, or one below the pause button, where that would take the window's presses.
    vec2 beside_button(vec2 window) const;

  private:
    /// So high may a thing lie there without the level, the button or words over it.
    float ceiling(float x) const;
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
