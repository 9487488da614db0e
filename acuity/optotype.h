#pragma once

#include <memory>

#include "engine/draw/picture.h"
#include "engine/ui/part.h"

namespace vt {

/// Shows a picture at exactly the size of its rectangle, also where that is no whole number of pixels: each
/// pixel gets the share of the picture that it covers, so that strokes and gaps keep their measured width at
/// every size.
class Optotype : public UiPart {
  public:
    /// After a blink, whether it looks like the last one or not.
    void show(std::shared_ptr<const Pixels> picture);
    const std::shared_ptr<const Pixels>& picture() const { return picture_; }
    /// Whether the blink is over.
    bool shown() const;

    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    std::shared_ptr<const Pixels> picture_;
    std::shared_ptr<const Picture> drawn_;
    float drawn_side_ = 0;
    double shown_from_ = 0;  // real time
};

/// The picture reduced or enlarged to `side` pixels, centred on a white square of `canvas` pixels.
Pixels resample(const Pixels& picture, double side, int canvas);

}  // namespace vt
