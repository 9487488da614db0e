#pragma once

#include <deque>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/chrome_hosted/flying_bird/flying_bird_material.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

/// Friends who join the bird on its way, one for every ten pairs, and fly where it has flown.
class Bird_Flock : public MonoSingleton<Bird_Flock> {
  public:
    static constexpr int pairs_a_friend = 10;

    Ref<Object> leader;

    void join();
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
    vec3 place_at(double time) const;

    std::vector<Friend> friends_;
    std::deque<Moment> way_;  // the leader's
};

}  // namespace vt::flying_bird
