#pragma once

#include <string>
#include <vector>

#include "engine/draw/color.h"
#include "engine/model/solid.h"
#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// All models of the object and below it take one of the colours.
struct DBXRandomizeColor : Component {
    std::vector<Color> colorList;

    void on_started() override;
};

/// Another turn and size for each copy. Below 0 it is seen in a mirror.
struct FZKRandomizeTransform : Component {
    vec2 rotationRange{-90, 90};
    vec2 scaleRange{-0.9f, 1.1f};

    void on_started() override;
};

/// Turns to what has that tag.
class DBXLookAt : public Component {
  public:
    std::string lookAtTag = "MainCamera";
    vec3 lookAtPosition{0};  // where nothing has it
    bool alwaysLookAtTarget = false;
    bool lookAwayFromTarget = false;

    void on_created() override;
    void on_frame() override;

  private:
    void look();

    Ref<Object> lookAtObject;
};

/// Shakes the main camera, less and less.
class DBXShakeCamera : public Component {
  public:
    vec3 strength{0.2f};
    float decay = 0.8f;  // what is left after 1/30 s
    float shakeTime = 1;
    bool playOnAwake = true;
    float delay = 0;

    void StartShake();
    void on_started() override;
    void on_frame() override;

  private:
    Sequence shake_later();

    Ref<Object> cameraObject;
    vec3 cameraOrigin{0};
    vec3 strengthDefault{0};
    float shakeTimeDefault = 0;
    bool isShaking = false;
};

/// The lines on the ground: each run has others, which drift another way.
struct DBXSandRuning : Component {
    std::vector<Solid (*)()> SandTextures;
    float period = 1;  // what they repeat after
    bool IsXY = false;

    void on_started() override;
};

/// Stands at the left or the right edge of the screen, whatever its width.
struct FZKAlignToScreen : Component {
    std::string alignTo = "Left";

    void on_started() override;
};

}  // namespace vt::coin_bubble
