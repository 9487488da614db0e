#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "games/arcade/shape_tunnel/rules.h"
#include "hub/singleton.h"

namespace vt::shape_tunnel {

/// Steers the player around the pipe's axis: with the fingers, or with the keys A and D.
class ColorTunnelPlayerMovement : public Component {
  public:
    float computerSpeed = 4;   // how fast the keys steer
    float movementSpeed = 30;  // how fast everything steers

    void on_started() override;
    void on_frame() override;

  private:
    void follow_fingers();
    void turn_by(float degrees);
};

/// What the player meets: shapes and tokens.
class ColorTunnelCollision : public MonoSingleton<ColorTunnelCollision> {
  public:
    std::vector<MeshPtr> meshes;  // the player's shapes, in the order of Shape
    std::vector<Color> playerMaterials;
    ParticleLook collisionParticle;
    ParticleLook tokenParticle;
    MeshPtr wave;
    Ref<Model> playerRenderer;
    bool gameIsOver = false;

    void on_started() override;
    void on_trigger_enter(const Contact& contact) override;

    /// The player's shape, as obstacles are tagged.
    const std::string& tag() const { return tag_of(playerMesh); }

    /// Stops hearing anything.
    void close();

  private:
    void pass(Object& obstacle);
    void take(Object& token);
    void send_wave();
    void show(Shape shape, Color material);

    Shape playerMesh = Shape::sphere;
    Ref<Object> passed_;  // what gave the last point
};

}  // namespace vt::shape_tunnel
