#pragma once

#include <deque>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/chrome_hosted/flying_bird/flying_bird_material.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

/// Friends who join the bird on its way, fly where it has flown, and fetch the stars that it missed.
class Bird_Flock : public MonoSingleton<Bird_Flock> {
  public:
    Ref<Object> leader;

    /// One more joins. When all are there, they roll in the air instead.
    void join();
    /// Whether one of them reaches that place.
    bool fetch(vec3 place);
    /// The leader has hit something: they fly off.
    void part();

    void on_late_frame() override;

  private:
    struct Friend {
        Ref<Sprite> sprite;
        Material look{3, 1};
        float late = 0;  // behind the leader, in seconds
    };
    struct Moment {
        double time;
        vec3 place;
    };
    void roll();
    vec3 place_at(double time) const;

    std::vector<Friend> friends_;
    std::deque<Moment> way_;  // the leader's
};

}  // namespace vt::flying_bird
