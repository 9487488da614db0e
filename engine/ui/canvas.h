#pragma once

#include <optional>

#include "engine/draw/camera.h"
#include "engine/draw/drawable.h"
#include "engine/input/pointer_targets.h"
#include "engine/ui/rect.h"

namespace vt {

/// The root of UI parts. Its object has a Rect whose size is the canvas's size in units.
///
/// On the screen, it leaves out cutouts and round corners, and the reference size always fits: on wider or
/// taller screens there is more room, never less.
/// In the world, a canvas is drawn among the sprites, a unit of it being a unit of the world times its
/// object's scale.
class Canvas : public Drawable {
  public:
    bool in_world = false;
    int order = 0;  // on the screen: later ones lie over earlier ones
    vec2 reference{2048, 1296};
    /// How much of the scale follows the height (1) or the width (0) alone; none: what keeps the reference
    /// size in view.
    std::optional<float> match;

    /// Pixels a unit, on the screen.
    float scale() const;
    /// The same as if the screen had no cutouts and round corners: for what is measured on the screen.
    float whole_screen_scale() const;

    void draw(Batch& batch, const View& view) override;
    void draw_on_screen(Batch& batch);
    /// The front-most part under a point of the screen.
    std::optional<PointerHit> hit(vec2 screen) const;

    /// Where a point of the screen lies on the canvas, in a part's own space.
    vec2 point_on(const Rect& part, vec2 screen) const;

    /// Brings all rectangles up to the parents' sizes.
    void lay_out();

    void on_created() override;
    void on_enabled() override;
    void on_disabled() override;

  private:
    float scale_to(vec2 pixels) const;
    std::optional<Ray> ray(vec2 screen) const;
};

std::unique_ptr<System> make_ui_system();

}  // namespace vt
