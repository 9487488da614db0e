#pragma once

#include "engine/draw/line.h"
#include "engine/scene/object.h"

namespace vt::follow {

/// The way that the mother hops, which fades once she stands: a light line on a wider dark one.
class TK_JumpLineController : public Component {
  public:
    Ref<Line> lineRenderer;
    Ref<Line> edge;
    float fadeOutDuration = 2;

    void AddPosition(vec3 worldPos);
    void FadeOut();
};

/// Takes its object away after a while.
class TK_AutoDestroySelf : public Component {
  public:
    float destroyTime = 1;
    void on_started() override { destroy(object(), destroyTime); }
};

}  // namespace vt::follow
