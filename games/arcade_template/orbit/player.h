#pragma once

#include "engine/draw/particles.h"
#include "engine/physics/body2.h"
#include "engine/physics/contact.h"
#include "games/arcade_template/orbit/figure.h"
#include "games/common/event.h"

namespace vt::orbit {

/// The creature: flies up while the screen is held, and sinks otherwise.
class SpindrelPlayerController : public Component {
  public:
    static inline Event<> PlayerDied;     // 2 s after an enemy has touched it
    static inline Event<> PlayerWalking;  // it has come down to the ground

    bool isDead = false;
    vec3 pointCenter{0};
    float force = 6;        // the speed of a flight that begins in the air
    float forceGround = 9;  // and on the ground
    float gravityForce = 18;
    float maxFlyHeight = 4.5f;  // against the rig that carries it

    /// Where it is seen: between the last two fixed steps.
    vec3 shown_place() const;

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_fixed_step() override;
    void on_late_frame() override;
    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_stay(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    vec2 outwards() const;
    void fly();
    void enableGravity();
    vec3 foot_place() const;
    void take_off();
    void move_limbs(bool flies);
    void Walking();
    Sequence Die();
    Sequence MagnetActive(Ref<Object> magnet);
    bool CanMagnetActive(const Ref<Object>& magnet) const;
    bool CheckChildrenObjectByTag(std::string_view nameTag) const;
    void drop_held_magnets();

    Ref<Body2> playerRigidbody;
    Ref<Figure> figure_;
    Ref<Particles> splash_;
    bool pulled_ = true;  // not while it hovers below the ceiling
    bool in_water_ = false;
    float height_before_ = 0;  // in the rig's frame, before the last fixed step
};

}  // namespace vt::orbit
