#pragma once

#include "engine/scene/layers.h"
#include "engine/scene/object.h"

namespace vt::hover_craft {

enum class MagluntObstacleType {
    BOXES,
    ROLLING_ROCK,
    LEFT_BARRIER,
    RIGHT_BARRIER,
    PYRAMID,
    ROTATING_WALL,
    SPINDLE,
    HINGE,
    BOMB,
    ROLLING_BALL
};

/// Their layer: the laser beams see nothing else.
inline constexpr int obstacles_layer = layers::first_free;

/// Waits until the craft is near, and then makes its one move.
class MagluntObstacleController : public Component {
  public:
    MagluntObstacleType obstacleType = MagluntObstacleType::BOXES;
    Ref<Object> player;  // none: the craft of the scene
    vec3 size{0};        // of what tips over its edge

    void on_enabled() override;
    void on_trigger_enter(const Contact& contact) override;

    static float EaseOutQuart(float t);

  private:
    Sequence CheckAndDoFunction();
    void move();

    void DoHide();
    Sequence RollOut(Ref<Object> box);
    void DoRoll();
    void DoRotating();
    void turn_about_itself(vec3 axis);
    Sequence Rotating(vec3 rotatingPoint, vec3 axis, float angle);
    Sequence GrowUp();
    Sequence Spinning();
    Sequence Rolling();

    float checkingDistance = 0;
    float handlingTime = 0;  // seconds that its move takes
};

}  // namespace vt::hover_craft
