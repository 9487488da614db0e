// What sections and effects are put together with.
#pragma once

#include <string>

#include "engine/draw/camera.h"
#include "games/arcade/twin_ball/movement.h"

namespace vt::twin_ball {

/// Lets the course glide down.
class PR_BGScroller : public Component {
  public:
    void on_frame() override;

  private:
    float velocity_ = 0;
};

class PR_MovingObject : public Component {
  public:
    Movement movement;
    void on_started() override;
    void on_late_frame() override;

  private:
    Walker walker_;
};

class PR_RorateScript : public Component {
  public:
    float speed = 1;  // degrees a second
    void on_fixed_step() override;
};

class PR_RemoveAfterTimeScript : public Component {
  public:
    float removeAfterTime = 10;
    void on_started() override;
};

/// Removes what the camera has left behind.
class PR_DestroyAfterDistance : public Component {
  public:
    float destroyAfterDistance = 12;
    float checkTime = 5;
    void on_started() override;

  private:
    void CheckDistance();
    Ref<Camera> mainCamera;
};

/// Shakes the main camera as soon as it is there.
class PR_ShakeCamera : public Component {
  public:
    vec3 strength{0};
    float decay = 0.8f;  // what a frame leaves of it
    float shakeTime = 1;
    void on_started() override;
    void on_frame() override;

  private:
    Ref<Object> mainCamera;
    vec3 cameraOrigin{0};
    bool isShaking = false;
};

/// Plays a sound as soon as it is there.
class PR_SoundController : public Component {
  public:
    std::string sound;
    void on_started() override;
};

}  // namespace vt::twin_ball
