#pragma once

#include "engine/model/model.h"

/// Shots, what they break, and the effects of both.
namespace vt::plane_tunnel {

class bullet : public Component {
  public:
    float speed = 110;
    float pianli = 0;  // how far it strays when it is made, at most

    void on_created() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;
};

/// An obstacle that shots can clear away.
class zhangaiDestroy : public Component {
  public:
    float HP = 10;
    Color color;  // as it looks unhurt

    void on_started() override;
    void hit();

  private:
    Sequence recover();
};

/// A shot that leaves a muzzle, as fast as the plane that fires it has become since the start.
void make_bullet(const Transform& muzzle, float extra_speed);
/// "FX/fire", held by what fires.
void flash_at(Object& holder, const Transform& muzzle);
/// "FX/Object_hit", "FX/Object_dead", "FX/plane_dead" and "FX/get_coin".
void show_hit(vec3 place);
void show_broken(vec3 place, Color color);
void show_crash(vec3 place);
/// What ended the flight flashes.
void show_culprit(Object& obstacle);
void show_pickup(vec3 place, vec3 speed);

}  // namespace vt::plane_tunnel
