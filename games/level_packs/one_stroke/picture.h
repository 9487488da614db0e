#pragma once

#include "engine/ui/part.h"
#include "games/level_packs/one_stroke/levels.h"

namespace vt::one_stroke {

/// A level's figure, small, as large as fits its rectangle.
class FigurePicture : public UiPart {
  public:
    Color tint = Color::white;
    float width = 7;  // of its lines, in units of the canvas

    FigurePicture() { takes_presses = false; }
    void show(int world, int level);

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }
    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    struct Line {
        vec2 from;
        vec2 to;
    };
    std::vector<Line> lines_;  // around the middle
    vec2 size_{1};
};

}  // namespace vt::one_stroke
