#pragma once

#include <functional>

#include "engine/draw/color.h"
#include "engine/scene/component.h"

namespace vt {

/// Light and air of a 3D scene. The one that was switched on last holds; a scene without any has these
/// defaults.
class Environment : public Component {
  public:
    vec3 sun_from{-0.55f, 1, -0.85f};  // the direction in which the sun stands
    vec3 up{0, 1, 0};                  // where the sky is; follow with it a camera that rolls over
    Color sun = Color::hex(0xfff0d6);
    Color sky = Color::hex(0xb4cdf5);     // light from above, where the sun doesn't reach
    Color ground = Color::hex(0x8f7f8c);  // light thrown back from below
    Color rim = Color::hex(0xfff6e8);     // along the upper edges, against the background

    /// The world ahead bends to the right and up, by these times the square of the distance from the camera:
    /// at 0.001 what lies 100 units ahead moves by 10. Seen by perspective cameras only; physics stays
    /// straight. Cut long meshes with `Solid::cut`, or their surfaces and what lies on them part.
    vec2 bend{0};

    /// Between these distances from the camera models fade away, so that the background stays in view; an end
    /// of 0 means never. On their way they take on the fog's colour, as far as its opacity says.
    float fog_start = 0;
    float fog_end = 0;
    Color fog = Color::hex(0xdfe9f7, 0.5f);

    /// What is left of things at that distance from the camera, 0 to 1.
    float left_at(float distance) const;

    /// The height of the ground on which soft shadows lie, below a place; without it, 0 everywhere.
    std::function<float(vec3 place)> ground_height;
    float shadow_strength = 0.45f;

    /// The one that holds.
    static const Environment& current();

    void on_enabled() override;
    void on_disabled() override;
};

}  // namespace vt
