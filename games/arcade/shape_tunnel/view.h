#pragma once

#include <array>

#include "engine/draw/particles.h"
#include "engine/model/model.h"

/// What the player of the shape tunnel looks like in flight, and how it is seen.
namespace vt::shape_tunnel {

/// The player's trail and its burst at the end.
class ColorTunnelPlayerParticleController : public Component {
  public:
    void on_started() override;
    void SetBasicParticleColor(Color color);
    void PlayDeathParticle();

  private:
    Ref<Particles> basicParticle;
    Ref<Particles> deathParticle;
};

/// The light that the player leaves behind on the pipe's wall: it flies off with the pipe, and so shows how
/// the player steered a moment ago.
class ColorTunnelWake : public Drawable {
  public:
    float flight = 0;  // units a second
    Ref<Model> player;

    void on_started() override { places_.fill(transform().position()); }
    void on_late_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    std::array<vec3, 14> places_{};  // the newest first
};

/// The player's eyes: they look where it steers, and blink now and then.
class ColorTunnelFace : public Component {
  public:
    void on_started() override;
    void on_late_frame() override;

  private:
    void blink();

    vec3 rest_{0};
    vec3 last_place_{0};
    float look_ = 0;
    float look_speed_ = 0;
};

/// Keeps behind the player and rolls with it, a little late, so that the player is always at the bottom of
/// the view.
class ColorTunnelCamera : public Component {
  public:
    Ref<Object> player;
    void on_late_frame() override;

    /// The view widens for a moment, by that many degrees.
    void rush(float degrees) { rush_ = degrees; }
    void shake_it();

    bool swaying = true;  // before the run

  private:
    float sway_ = 1;
    float roll_ = 0;
    float roll_speed_ = 0;
    float rush_ = 0;
};

}  // namespace vt::shape_tunnel
