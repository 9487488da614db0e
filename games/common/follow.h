#pragma once

#include <limits>
#include <optional>

#include "engine/scene/object.h"

namespace vt {

/// Keeps its object, mostly a camera, at a distance from another one:
///
///     camera.add<Follow>([&](Follow& follow) {
///         follow.target = jumper;
///         follow.axes = {0, 1, 0};
///         follow.seconds = 0.5f;
///         follow.never_back = {0, 1, 0};
///     });
class Follow : public Component {
  public:
    static constexpr int run_order = 1;  // after what moves the target

    Ref<Object> target;          // none: it rests
    std::optional<vec3> offset;  // from the target; none: as the two stand when it begins to follow
    vec3 axes{1};                // 0: along that one it keeps its place
    float seconds = 0;           // how late it is; 0 follows at once
    vec3 never_back{0};          // along an axis with 1 it only goes up, with -1 only down
    vec3 lowest{-std::numeric_limits<float>::infinity()};  // the places between which it stays
    vec3 highest{std::numeric_limits<float>::infinity()};

    void on_late_frame() override;

  private:
    vec3 speed_{0};
};

}  // namespace vt
