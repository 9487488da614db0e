#pragma once

#include <algorithm>
#include <vector>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "engine/ui/part.h"

namespace vt::knife_throw {

/// Fades its part of the screen out while one of the windows before it is open.
class StepsBack : public Component {
  public:
    std::vector<Ref<Object>> windows;

    void on_frame() override {
        constexpr float seconds = 0.2f;
        const bool back = std::any_of(windows.begin(), windows.end(),
                                      [](const Ref<Object>& window) { return window->active(); });
        float& opacity = need<Group>().opacity;
        opacity = move_towards(opacity, back ? 0 : 1, Time::step() / seconds);
    }
};

inline void step_back(Object& part, std::vector<Ref<Object>> windows) {
    part.add<Group>();
    part.add<StepsBack>().windows = std::move(windows);
}

}  // namespace vt::knife_throw
