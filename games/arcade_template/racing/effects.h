#pragma once

#include <vector>

#include "engine/scene/object.h"

/// How speed, coins and crashes are shown.
namespace vt::racing {

/// Long lights around the road that rush by while they are lit, and flames behind the car.
class Streaks : public Component {
  public:
    Ref<Object> player;

    void set_lit(bool lit) { lit_ = lit; }
    void on_created() override;
    void on_frame() override;

  private:
    std::vector<Ref<Object>> lights_;
    Ref<Object> flames_;
    bool lit_ = false;
    float shown_ = 0;
};

/// Cars meet: a flash, and sparks that fly on with that speed.
void show_hit(vec3 place, vec3 speed);
/// A wreck loses parts, and smokes for as long as it lies there.
void show_wreck(Object& car, vec3 speed);
/// It touches the road again.
void show_bump(vec3 place, vec3 speed);
/// A coin hops over the car that took it.
void show_coin(Object& car);

}  // namespace vt::racing
