// What the course is made of. Everything returns to its pool when it has left the view below.
#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"

namespace vt::endless_jumper {

class Hopscale_Player;

/// Moves to and fro around a place.
struct Patrol {
    float speed = 0;
    float distance = 0;
    bool ahead = false;  // right or up; kept when the object comes again
    /// The new value along the way; true when it has turned.
    bool walk(float& value, float start);
};

class Hopscale_Tile : public Component {
  public:
    void on_enabled() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void drop();

    int tileType = 0;
    Patrol patrol_;
    vec3 startPos{0};
};

class Hopscale_Enemy : public Component {
  public:
    void on_enabled() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    Patrol patrol_;
    vec3 startPos{0};
};

class Hopscale_Coin : public Component {
  public:
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;
};

class Hopscale_Bullet : public Component {
  public:
    void on_enabled() override;
    void on_frame() override;
};

/// Carries the jumper upwards for a while.
class Hopscale_PowerUp : public Component {
  public:
    std::vector<Ref<Object>> used;  // shown on the jumper while it flies, by kind

    void on_enabled() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    Sequence StopFly();

    int itemType = 0;
    Ref<Hopscale_Player> player;
    bool fly = false;
};

}  // namespace vt::endless_jumper
