#pragma once

#include "engine/draw/batch.h"
#include "engine/ui/rect.h"

namespace vt {

/// Base of what a canvas draws: images, texts, shapes. Drawn in the order of the tree, children over their
/// parent.
class UiPart : public Component {
  public:
    /// Whether a press on it stops there. Texts and ornaments let it through to what lies below.
    bool takes_presses = true;
    /// Reaches over its rectangle to the edges of the screen, into cutouts and round corners too: for veils
    /// and grounds.
    bool covers_screen = false;

    /// `place` takes the part's own space to the canvas's; lengths are in canvas units.
    virtual void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) = 0;

    Rect& rect() const;
    /// What it covers, in its own space.
    struct Area {
        vec2 low;
        vec2 high;
    };
    Area area() const;

  private:
    mutable Ref<Rect> rect_;
};

/// Fades, hides from presses or greys out an object with all below it. Tweens fade it as they fade a picture:
/// fade_to(group, 0, 0.3f).
class Group : public Component {
  public:
    float opacity = 1;
    bool takes_presses = true;

    Color color() const { return Color::white.with_alpha(opacity); }
    void set_color(const Color& color) { opacity = color.a; }
};

/// Shows of the parts below only what lies inside its object's rectangle.
class ClipMask : public Component {};

}  // namespace vt
