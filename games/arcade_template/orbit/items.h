#pragma once

#include "engine/physics/contact.h"
#include "engine/scene/object.h"

namespace vt::orbit {

/// Around the creature: eats food and picks up coins.
class SpindrelRangeCollect : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// Flies to the creature that comes near. Held, it pulls in food and coins; it wakes stars in either case.
class SpindrelMagnet : public Component {
  public:
    int speed = 20;
    bool isPlayerEatMagnet = false;
    Ref<Object> look, field;  // as it lies in the sky, and around who holds it

    void be_held();

    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_stay(const Contact& contact) override;
};

/// A star. Touched, it wakes and guards the creature, until there is an enemy: it hits the first one, and
/// both are gone.
class SpindrelProtecter : public Component {
  public:
    Ref<Object> target;
    bool canKill = false;   // awake
    bool isActive = false;  // has been woken once
    int speed = 12;

    void ProtecPlayer();

    void on_enabled() override;
    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_stay(const Contact& contact) override;

  private:
    /// Guards while there is no enemy, and hunts otherwise.
    Sequence protect();
    Sequence Guard();
    Sequence KillEnemy();
    void Boom(const Contact& contact);
    void EnableHalo();

    vec3 guardPos{0};  // in the rig's frame
};

}  // namespace vt::orbit
