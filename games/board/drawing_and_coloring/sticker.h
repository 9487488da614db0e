#pragma once

#include <vector>

#include "engine/draw/sprite.h"

namespace vt::drawing_and_coloring {

/// Lies over the picture's lines, with all that was drawn on it. Where it was rubbed out or filled over, the
/// lines are back.
class Sticker : public Sprite {
  public:
    static constexpr float width = 1.7f;
    static constexpr float reach = 1.1f;  // from its middle to its corners, tilted

    Ref<Sprite> lines;  // of the picture; none on the blank sheet

    /// That paint may reach it. `hides`: it takes the sticker away instead of lying on it.
    void lay_under(Drawable& paint, bool hides);

    void draw(Batch& batch, const View& view) override;

  private:
    struct Paint {
        Ref<Drawable> part;
        bool hides = false;
    };
    bool is_under(const Paint& paint) const;

    std::vector<Paint> paints_;
};

}  // namespace vt::drawing_and_coloring
