#pragma once

#include <memory>

#include "engine/motion/sway.h"
#include "games/arcade_template/template/manager.h"

namespace vt::sky_hover {

enum class ZephranePlayerState { Prepare, Living, Die };

/// The ship flies forward by itself, faster and faster. Whoever holds one half of the screen slides it to
/// that side.
class ZephranePlayerController
    : public arcade_template::Manager<ZephranePlayerController,
                                      arcade_template::InstanceRule::replace_older> {
  public:
    float minForwardSpeed = 85;  // units a second
    float maxForwardSpeed = 200;
    float forwardSpeedIncreaseAmount = 5;
    int distanceToIncreaseForwardSpeed = 300;  // points
    float movingLeftAndRightSpeed = 30;
    float turingSpeed = 25;  // degrees a second
    float limitLeft = -95, limitRight = 95;
    float limitZAngle = 20;
    float flashingTime = 1;
    Ref<Object> lefTrail, rightTrail;
    Ref<Object> wind;  // shown while it flies
    Ref<Object> playerExplode;

    float MovingSpeed = 0;
    ZephranePlayerState PlayerState() const { return playerState; }

    void on_created() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void PlayerPrepare();
    void PlayerLiving();
    void PlayerDie();
    void show(bool shown);
    void steer_to(float side);

    Sequence FlashingPlayer();
    Sequence IncreaseFowardSpeed();
    Sequence FixRotation();
    Sequence SetGamestate();
    Sequence PlayExplodeParticle();

    ZephranePlayerState playerState = ZephranePlayerState::Prepare;
    int oldScore = 0;  // at the last step of the speed
    bool stopFixRotation = false;
    std::unique_ptr<Sway> hover_;
};

}  // namespace vt::sky_hover
