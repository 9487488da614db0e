#pragma once

#include <string>

#include "engine/draw/drawable.h"
#include "engine/draw/text_block.h"

namespace vt {

/// A text in the world, set around its object. Sizes are in units.
class WorldText : public Drawable {
  public:
    std::string text;
    TextStyle style{.size = 0.5f};

    const Color& color() const { return style.color; }
    void set_color(const Color& color) { style.color = color; }

    void draw(Batch& batch, const View& view) override {
        block_.set(text, style);
        block_.draw(batch, transform().world(), view.unit_at(transform().position()));
    }

  private:
    TextBlock block_;
};

}  // namespace vt
