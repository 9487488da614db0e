#pragma once

#include <memory>

#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace vt {

class Batch;

/// A stencil in the world: what names it (Drawable::mask) shows only inside of it, or only outside.
class Mask : public Component {
  public:
    std::shared_ptr<const Picture> picture;  // none: a rectangle with round corners
    vec2 size{1};                            // in units
    float radius = 0;                        // of the corners

    /// Lays its area down; for the drawing system.
    void draw(Batch& batch) const;
};

}  // namespace vt
