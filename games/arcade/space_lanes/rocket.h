#pragma once

#include "games/common/singleton_component.h"

namespace vt::space_lanes {

/// The rocket changes lanes, until it crashes. Its x is its lane.
class SpaceAdventureRocketController : public SingletonComponent<SpaceAdventureRocketController> {
  public:
    float speed = 8;             // of all lines while it flies
    float changeLanesSpeed = 2;  // see glide()
    Ref<Object> parts;           // child i is skin i
    Ref<Object> crashedParticles;
    Ref<Object> flame;                    // goes out in a crash
    Ref<Object> left_arrow, right_arrow;  // bounce when it moves to their side

    bool crashed() const { return crashed_; }
    void MoveLeft();
    void MoveRight();
    /// The end: nothing moves it any more.
    void Crashed();
    void Pause();
    void Resume();
    static void UpdateObstaclesSpeed(float obstaclesSpeed);

    void on_started() override;
    void on_frame() override;

  private:
    void UpdatePosition();
    void move(int way, const char* clip, const Ref<Object>& arrow);

    int lane = 0;
    float duration = 0;
    vec3 startPos{0}, endPos{0};
    bool paused = false;
    bool crashed_ = false;
};

/// Leans a little towards the rocket.
class SpaceAdventureCameraController : public Component {
  public:
    Ref<Object> target;
    float smoothSpeed = 0.125f;
    vec3 offset{0};  // only its x counts

    void on_late_frame() override;
};

}  // namespace vt::space_lanes
