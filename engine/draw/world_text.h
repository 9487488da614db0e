#pragma once

#include <string>

#include "engine/draw/drawable.h"
#include "engine/draw/text_block.h"
#include "engine/model/environment.h"

namespace vt {

/// A text in the world, set around its object, that fades in the fog as models do. Sizes are in units.
class WorldText : public Drawable {
  public:
    std::string text;
    TextStyle style{.size = 0.5f};

    const Color& color() const { return style.color; }
    void set_color(const Color& color) { style.color = color; }

    void draw(Batch& batch, const View& view) override {
        const float opacity = batch.opacity();
        const float left = Environment::current().left_at(glm::distance(view.eye, transform().position()));
        if (left == 0) return;
        block_.set(text, style);
        batch.set_opacity(opacity * left);
        block_.draw(batch, transform().world(), view.unit_at(transform().position()));
        batch.set_opacity(opacity);
    }

  private:
    TextBlock block_;
};

}  // namespace vt
