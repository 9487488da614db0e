#pragma once

#include <vector>

#include "engine/draw/drawn_picture.h"
#include "engine/draw/view.h"

namespace vt {

struct Ray {
    vec3 origin{0};
    vec3 direction{0, 0, 1};
};

/// Shows the world from where its object stands, looking along its z axis. Screen positions are in pixels
/// from the lower left corner.
class Camera : public Component {
  public:
    bool perspective = false;
    float size = 5;            // orthographic: half the height that it shows, in units
    float field_of_view = 60;  // perspective: from the lower to the upper edge, in degrees
    float near = 0.1f;         // distances; orthographic cameras may use negative ones
    float far = 1000;
    int order = 0;  // later ones draw over earlier ones
    std::uint32_t layers = 0xffffffffu;
    /// Shows the world in that picture, with nothing behind it, in place of the screen.
    std::shared_ptr<DrawnPicture> target;
    /// The part of the screen that it fills: left, bottom, width, height as shares.
    vec4 viewport{0, 0, 1, 1};

    /// The active camera of the lowest order that shows on the screen: the one that pointer events go
    /// through. Null when there is none.
    static Camera* main();
    static const std::vector<Camera*>& all();

    View view() const;
    float aspect() const;
    /// Of what it shows on, in pixels.
    vec2 screen_size() const;
    /// Where a point shows, bend and all.
    vec2 to_screen(vec3 point) const;
    /// The point at that distance in front of the camera.
    vec3 to_world(vec2 screen, float distance = 0) const;
    Ray ray(vec2 screen) const;
    /// Half of what an orthographic camera shows, in units.
    vec2 half_extent() const { return {size * aspect(), size}; }

    void on_enabled() override;
    void on_disabled() override;
};

/// The camera that most games have: it shows the world around {0, 0}, half as high as `size`.
Camera& add_camera(Object* parent = nullptr, float size = 5);

}  // namespace vt
