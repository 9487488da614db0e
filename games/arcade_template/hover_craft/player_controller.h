#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/motion/sway.h"
#include "engine/scene/object.h"
#include "games/common/event.h"

namespace vt::hover_craft {

class MagluntCameraController;

/// The craft flies by itself. Whoever holds one half of the screen slides it to that side.
class MagluntPlayerController : public Component {
  public:
    static inline Event<> PlayerDied;

    Ref<MagluntCameraController> cameraController;
    std::function<Object&()> laserPointPrefab;
    std::function<Object&()> trailPrefab;
    Ref<Object> halo;     // shows that it draws coins in
    Ref<Particles> wind;  // blows while it is at its fastest

    float normalSpeed = 15;  // units a second, replaced by what the player chose
    float maxSpeed = 60;     // in laser mode
    float turnSpeed = 10;    // sideways
    float turnAngle = 30;    // degrees by which it banks at most
    float speedIncreaseFactor = 1;

    float speed() const { return speed_; }
    bool inLaserMode() const { return laser_left_ > 0; }
    bool inMagnetMode() const { return magnet_left_ > 0; }

    /// Another scenery, a higher speed.
    void IncreaseSpeed();
    /// Ends the run. From 0 on, the craft is gone after so many seconds.
    void Die(float disappearAfter);

    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void take_look();
    void add_laser(vec3 place);
    void hover(bool flies);
    void steer();
    void bank(float degrees);
    void fly_with_lasers();
    void shoot(const Object& laser);
    void ResetObjectHittedByLaser(Object& hit);
    void CheckPlayerFallDown();
    Sequence fall();
    void end_modes_in_time();
    void show_modes() const;

    std::vector<Ref<Object>> listLaserPoint;
    std::unique_ptr<Sway> hover_;
    float shown_ahead_ = 0;
    float speed_ = 0;
    float timeCount = 0;                      // degrees by which it banks
    float laser_left_ = 0, magnet_left_ = 0;  // seconds
    bool disableTouch = false;
};

}  // namespace vt::hover_craft
