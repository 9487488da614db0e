#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"

namespace vt::helicopter {

/// What passes with the ground: groups of coins, and mines.
class Helicopter_StuffOnTheRoad : public Component {
  public:
    float speed = 1;  // units a second

    void on_created() override;
    void on_enabled() override;
    void on_started() override;
    void on_frame() override;

  private:
    std::vector<Ref<Object>> childsList;
    float startPos = 0, endPos = 0;
};

/// A coin that jumps out of a destroyed enemy, towards the helicopter.
class Helicopter_Coin : public Component {
  public:
    void on_enabled() override;
    void on_frame() override;
};

/// Comes down from the right and drifts past the helicopter, each time on another way.
class Helicopter_Parachutist : public Component {
  public:
    std::vector<std::shared_ptr<const Picture>> looks;

    void on_enabled() override;
    void on_frame() override;

  private:
    vec3 drift_{0};
};

/// The ground and what grows on it, without an end.
class Helicopter_Ground : public Component {
  public:
    void on_frame() override;
};

}  // namespace vt::helicopter
