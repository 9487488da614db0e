#pragma once

#include "engine/draw/particles.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

/// What the player sees fly about: for looks only.
class Bird_Effects : public MonoSingleton<Bird_Effects> {
  public:
    std::shared_ptr<const Picture> feather;
    std::shared_ptr<const Picture> star;
    Color feathers;  // in the bird's own colour

    /// The bird has passed a pair of pillars.
    void cheer(vec2 place, int score);
    /// The bird has hit something.
    void crash(vec2 place);
    /// The bird beats its wings.
    void puff(vec2 place);
};

}  // namespace vt::flying_bird
