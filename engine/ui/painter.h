#pragma once

#include "engine/draw/batch.h"
#include "engine/scene/object.h"

namespace vt {

class Rect;

/// Draws the tree of a canvas: parts in their order, children over their parent, with opacity groups and clip
/// masks.
struct Painter {
    Batch& batch;
    float unit_of_pixel;
    bool on_pixels;     // upright on the screen: texts lie on whole pixels
    mat4 to_screen{1};  // from where the canvas lies to pixels

    void draw(const Object& object);

  private:
    void draw_parts(const Object& object);
    void draw_children(const Object& object);
    ScreenRect bounds(const Object& object, const Rect& rect) const;
};

}  // namespace vt
