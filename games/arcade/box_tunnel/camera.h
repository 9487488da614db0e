#pragma once

#include <vector>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "games/arcade/box_tunnel/events.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

/// The turn about the tunnel's axis with which a wall is at the bottom, in degrees.
float roll_of(zr_LevelSides side);

/// Follows the player and rolls, so that its wall is always at the bottom of the screen. The camera lies
/// below it.
class zr_CameraController : public Component {
  public:
    Ref<Object> Target;
    Ref<Camera> lens;
    Ref<Environment> air;  // its sun and its sky roll, too
    float LerpFollow = 7;
    float LerpRot = 10;
    float RateChange = 0.05f;  // for so long it holds still when the player changes its wall
    float FoVTarget = 160;     // in slow motion

    void on_created() override;
    void on_late_frame() override;

  private:
    void follow();
    void roll() const;
    void zoom() const;
    Sequence OnSlowMotion(float duration);

    vec3 defaultPosition{0};
    quat defaultRotation{1, 0, 0, 0};
    float distance = 0;     // from the player, along the tunnel
    float verticalDif = 0;  // and away from its wall
    float DefaultFoV = 0;
    vec3 sun_from_{0};
    bool isPlay = false;
    bool inZoom = false;
    double RateWaitFollow = 0;
    double RateWaitRot = 0;
};

/// Leans the view where the player slides, and dips it when it changes its wall.
class zr_CameraTil : public Component {
  public:
    float smooth = 4;
    float tiltAngle = 6;
    float m_time = 0.2f;
    float DelayDown = 0.4f;
    float DownAmount = 8;

    void on_created() override;
    void on_frame() override;

  private:
    Sequence dip();
};

/// Shakes its object in one of several ways.
class zr_Shaker : public SingletonComponent<zr_Shaker> {
  public:
    struct Info {
        float ShakeIntensity = 0.02f;
        float ShakeDecay = 0.002f;  // a frame
        float ShakeAmount = 0.2f;   // of turning
    };
    std::vector<Info> ShakesPresents;

    /// What shakes how.
    enum Preset { progress, game_over, unused, slow_motion_end, point };

    void on_created() override;
    void Do(Preset preset);

  private:
    Sequence shake(Info info);

    vec3 origin_position_{0};
    quat origin_rotation_{1, 0, 0, 0};
};

/// Slows the game down for some real seconds.
class zr_SlowMotion : public SingletonComponent<zr_SlowMotion> {
  public:
    void DoSlow(float duration, float TimeScale, bool shake);

  private:
    Sequence slow(float duration, float TimeScale, bool shake);
};

}  // namespace vt::box_tunnel
