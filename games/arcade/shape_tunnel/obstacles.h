#pragma once

#include <functional>
#include <vector>

#include "engine/model/mesh.h"
#include "engine/physics/body3.h"
#include "games/arcade/shape_tunnel/rules.h"

namespace vt::shape_tunnel {

/// Anything that flies down the pipe: pushed once, then on its way for good.
class ColorTunnelObstacle : public Component {
  public:
    float movementSpeed = 0;  // the force of the push
    float rotationSpeed = 0;  // degrees a second about its own upright axis
    /// An obstacle tagged as a prism becomes one of these, in the order of Shape; without any it stays what
    /// it is.
    std::vector<MeshPtr> obstMeshes;

    void on_started() override;
    void on_frame() override;

    void ChooseShape();
    /// Shrinks away: the player took its shape, or it has passed the player and would only block the view.
    void vanish();

  private:
    Ref<Body3> rb;
    bool stoppedMoving = false;
    bool vanishing = false;
};

/// A ring of obstacles. Half of the rings turn about the pipe's axis.
class ColorTunnelMainObstacles : public Component {
  public:
    int rotationSpeedMin = 0;  // whole degrees a second
    int rotationSpeedMax = 0;

    void on_started() override { SetRotation(); }
    void on_frame() override;

    void SetRotation();

  private:
    int randomRot = 0;
    float rotationSpeed = 0;
};

/// Sends rings and tokens down the pipe from where it stands, from its first enabling to the end of the run.
class ColorTunnelSpawner : public Component {
  public:
    using Template = std::function<Object&()>;
    std::vector<Template> obstacles;
    Template token;
    SpawnTimes times{};
    int tokenSpawnFrequency = 5;  // a token follows one ring in so many
    float movementSpeed = 0;      // the push that everything gets

    void on_started() override { Spawn(); }
    void on_disabled() override { cancel_all(); }

    void Spawn();
    void SpawnToken();

  private:
    Object& send(const Template& build);
};

/// The pipe's wall: moves like the obstacles, and is put back again and again by whole periods, which nobody
/// sees.
class ColorTunnelPipeMove : public Component {
  public:
    float movementSpeed = 0;  // the force of the push

    void on_started() override;
    void on_fixed_step() override;

    /// At the next fixed step, where the body stands exactly: between two steps its way would show a jerk.
    void SetBackToStartPos() { due_ = true; }
    void StopPipes();

  private:
    vec3 startPos{0};
    bool due_ = false;
};

/// Removes what has passed the player.
class ColorTunnelObjectDestroyer : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::shape_tunnel
