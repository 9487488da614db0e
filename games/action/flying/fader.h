#pragma once

#include <functional>

#include "engine/ui/part.h"

namespace vt::flying {

struct Fader {
    /// Shows or hides a panel at `speed` of its opacity a second, in real time: also during a pause. A newer
    /// fade ends an older one of the same panel, which then never comes to its `onComplete`.
    static void FadeAlpha(Group& group, bool fadeIn, float speed, std::function<void()> onComplete = {});
};

/// Shows one panel in place of another.
class CrossFadeCanvasGroups : public Component {
  public:
    Ref<Group> fromGroup, toGroup;
    float speed = 1;

    void Activate();
};

}  // namespace vt::flying
