#pragma once

#include "engine/draw/particles.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

/// Stars that circle over the head of the bird that has hit something.
class Bird_Daze : public Component {
  public:
    Ref<Object> head;
    void on_late_frame() override;
};

/// What the player sees fly about: for looks only.
class Bird_Effects : public MonoSingleton<Bird_Effects> {
  public:
    std::shared_ptr<const Picture> feather;
    std::shared_ptr<const Picture> star;
    Color feathers;                                        // in the bird's own colour
    std::vector<std::shared_ptr<const Picture>> weathers;  // what drifts through each land
    Ref<Particles> weather;
    Ref<Bird_Daze> daze;

    void show_land(int land) { weather->look.picture = weathers.at(land); }

    /// The bird has passed a pair of pillars.
    void cheer(vec2 place);
    /// The bird has hit something.
    void crash(vec2 place);
    /// The bird beats its wings.
    void puff(vec2 place);
};

}  // namespace vt::flying_bird
