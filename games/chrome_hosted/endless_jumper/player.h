#pragma once

#include <memory>
#include <optional>

#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"

namespace vt::endless_jumper {

/// The jumper: bounces by itself, is steered left and right, and shoots upwards at a tap.
class Hopscale_Player : public Component {
  public:
    void on_started() override;
    void on_frame() override;
    void on_trigger_stay(const Contact& contact) override;

    /// Bounces with that share of the usual force.
    void Junp(float x);
    /// Flies on a power-up: nothing pulls it, pushes it or touches it.
    void fly(bool flying);

  private:
    /// How far it is steered in this frame, if it is.
    std::optional<float> steering() const;
    void move(float way);
    void lean(float way);
    void shoot();

    Ref<Sprite> sr;
    Ref<Body2> body_;
    Ref<Collider2> box_;
    std::shared_ptr<const Picture> fire, normal;
    float half_view_ = 0;
    float lean_ = 0;
    bool IsFire = true;  // a shot is ready
};

}  // namespace vt::endless_jumper
