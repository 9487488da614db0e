#pragma once

#include "engine/physics/body2.h"
#include "engine/sound/sound_source.h"
#include "games/common/follow.h"

namespace vt::flying_bird {

/// The bird: climbs while the screen is held, falls otherwise.
class Bird_Bird : public Component {
  public:
    float timer = 0;
    int frameNumber = 10;  // pictures of the beating wings a second
    int frameCount = 0;
    Ref<Body2> rb;

    /// Lets it fly.
    void getLife();
    /// It has hit something, and falls head over heels.
    void tumble();

    void on_created() override;
    void on_frame() override;

  private:
    void beat_wings();
    void climb_while_held();
    void lean();

    Ref<Object> picture_;  // leans; the bird itself keeps to the physics
    Ref<SoundSource> flapping_;
    double last_flap_ = -1;
    float leaning_ = 0;  // degrees
};

/// The camera follows the bird.
class Bird_FollowBird : public Follow {
  public:
    void on_started() override;
};

}  // namespace vt::flying_bird
