#pragma once

#include <vector>

#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "games/snake_merge/snake/camera_controller.h"

namespace vt {

struct Hit;  // engine/physics/query.h

namespace snake {

/// One link of the snake. The head's own one is the first.
class K_V_BodyPartController : public Component {
  public:
    MeshPtr shieldMesh;

    void SetActiveShield(bool active) { shield->set_active(active); }
    /// Swells by that factor and back, each way in so many seconds.
    void Scale(float upFactor, float scalingTime);
    /// Links that lie in one another would lay their shadows on top of each other.
    void cast_shadow(float distance_to_next);

    void on_created() override;
    void on_enabled() override;

  private:
    Ref<Object> shield;
};

enum class K_V_PlayerState { Player_Prepare, Player_Living, Player_Dead };

/// The snake's head: runs forward, is steered by a finger that moves sideways, draws its body after it, and
/// feels with three rays what it is about to touch.
class K_V_PlayerController : public Component {
  public:
    static inline Ref<K_V_PlayerController> Instance;

    int originalBodySize = 10;
    float bodyDistance = 1.8f;
    float rotatingSpeed = 300;      // degrees a second
    float limitRotatingAngle = 30;  // from straight ahead
    float bodyPartScaleFactor = 1.3f;
    float activeShieldTime = 5;
    float magnetModeTime = 10;
    Ref<WorldText> textMesh;  // shows how many links there are
    Ref<K_V_CameraController> camera;

    K_V_PlayerState PlayerState() const { return playerState; }
    bool IsImmortal() const { return isImmortal; }
    bool IsOnMagnetMode() const { return isOnMagnetMode; }

    void AddBodyPart();
    /// A wave of swelling runs down the snake.
    void ScaleAllBodies();
    void EnableAllShields() { run(CREnableAllShields()); }
    void SetMagetMode(bool isActive);
    static float GetBestDistance();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void begin();
    Sequence CRSpeedUp();
    Sequence CRMoveBodyParts();
    Sequence CREnableAllShields();
    Sequence show_shields(bool active);
    Sequence CRScaleAllBodies();

    /// The first thing that one of the rays meets within that distance of the head's middle.
    Hit ahead(float length) const;
    /// The finger's place in the world, as seen from the middle of the track's view.
    float finger_x() const;
    void steer();
    void follow();
    void take_next_place();
    void PlayerDie();

    K_V_PlayerState playerState = K_V_PlayerState::Player_Prepare;
    bool isImmortal = false;
    bool isOnMagnetMode = false;
    std::vector<Ref<K_V_BodyPartController>> listActiveBodyPartControl;
    float currentMovingSpeed = 0;
    float firstInputX = 0;
};

}  // namespace snake
}  // namespace vt
