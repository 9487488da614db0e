#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "games/arcade/shape_tunnel/shape_tunnel_rules.h"
#include "hub/singleton.h"

namespace vt::shape_tunnel {

/// Steers the player around the pipe's axis: with one finger, or with the keys A and D.
class ColorTunnelPlayerMovement : public Component {
  public:
    float computerSpeed = 4;   // how fast the keys steer
    float movementSpeed = 24;  // how fast everything steers

    void on_started() override;
    void on_frame() override;

  private:
    struct Held {
        int finger;
        float x;
    };
    void follow_finger();
    void turn_by(float degrees);

    std::optional<Held> initTouch;  // none: nobody is touching
};

/// What the player meets: shapes and tokens.
class ColorTunnelCollision : public MonoSingleton<ColorTunnelCollision> {
  public:
    std::vector<MeshPtr> meshes;  // the player's shapes, in the order of Shape
    std::vector<Color> playerMaterials;
    ParticleLook collisionParticle;
    ParticleLook tokenParticle;
    Ref<Model> playerRenderer;
    bool gameIsOver = false;

    void on_started() override;
    void on_trigger_enter(const Touch& touch) override;

    /// Stops hearing anything.
    void close();

  private:
    void pass(Object& obstacle);
    void take(Object& token);
    void show(Shape shape, Color material);

    Shape playerMesh = Shape::sphere;
    Ref<Object> passed_;  // the ring that the last point came from
};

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

/// Keeps behind the player and rolls with it, a little late, so that the player is always at the bottom of
/// the view.
class ColorTunnelCamera : public Component {
  public:
    Ref<Object> player;
    void on_late_frame() override;
    void shake_it();

  private:
    float roll_ = 0;
    float roll_speed_ = 0;
};

}  // namespace vt::shape_tunnel
