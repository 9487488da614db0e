#pragma once

#include <memory>

#include "engine/draw/color.h"
#include "engine/scene/ref.h"

namespace vt {

/// A colour that many models share: change it, and all of them change with it, also those that are made or
/// come out of a `Pool` later.
///
///     const PaintPtr walls = make_paint(Color::hex(0xf2e6d0));
///     model.paint = walls;
///     walls->set_color(red);         // at once
///     tint_to(*walls, red, 1);       // in a second
///
/// It lives as long as somebody holds it; a static one outlives its scene. It multiplies with the model's own
/// tint, which is white unless told otherwise.
class Paint : public Managed {
  public:
    explicit Paint(Color color = Color::white) : color_(color) {}

    const Color& color() const { return color_; }
    void set_color(const Color& color) { color_ = color; }

  private:
    Color color_;
};

using PaintPtr = std::shared_ptr<Paint>;

inline PaintPtr make_paint(Color color = Color::white) {
    return std::make_shared<Paint>(color);
}

}  // namespace vt
