#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::box_tunnel {

/// The speed of everything that approaches softly: below 1 it is eased, from 1 on it is as given.
float EaseLerp(float v);

/// Swings between where a part stood and `To`, with a rest at each end.
struct Mover {
    bool Enable = false;
    vec3 To{0};
    float Lerp = 12;
    float Delay = 12;
    bool isForward = true;

  protected:
    void begin(vec3 start);
    vec3 target() const { return isForward ? To : defaultPosition; }
    bool resting() const;
    /// How much of the way it goes in this frame.
    float share() const;
    /// Turns round where it has arrived.
    void arrive(vec3 value);

  private:
    vec3 defaultPosition{0};
    double rate = 0;  // until then it rests
};

struct zr_PositionDynamic : Mover {
    void Init(const Transform& part) { begin(part.local_position()); }
    void OnUpdate(Transform& part);
};

struct zr_ScaleDynamic : Mover {
    void Init(const Transform& part) { begin(part.local_scale()); }
    void OnUpdate(Transform& part);
};

struct zr_RotationDynamic : Mover {
    bool AutoRotate = false;  // turns by `To` times `Lerp` degrees in 1/60 s, for ever
    void Init(const Transform& part) { begin(part.local_degrees()); }
    void OnUpdate(Transform& part);
};

struct zr_DynamicInfo {
    Ref<Object> part;
    zr_PositionDynamic Position;
    zr_RotationDynamic Rotation;
    zr_ScaleDynamic Scale;
};

/// Moves the parts of a layout while it is shown.
class zr_ObstacleDynamic : public Component {
  public:
    std::vector<zr_DynamicInfo> Objects;

    void on_enabled() override;

  private:
    Sequence move_all();
};

}  // namespace vt::box_tunnel
