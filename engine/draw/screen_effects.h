#pragma once

#include "engine/scene/component.h"

namespace vt {

/// Base of the full-screen effects. They change what the cameras show of the world: never the backdrop, nor
/// the screen canvases. Of each kind the one that was enabled last counts.
template <class Kind>
class ScreenEffect : public Component {
  public:
    /// The one in force, or null.
    static Kind* current() { return current_; }

    void on_enabled() override { current_ = static_cast<Kind*>(this); }
    void on_disabled() override {
        if (current_ == this) current_ = nullptr;
    }

  private:
    static inline Kind* current_ = nullptr;
};

/// Bright parts shine over what is around them.
class Bloom : public ScreenEffect<Bloom> {
  public:
    float intensity = 0.8f;
    float threshold = 0.6f;  // how bright a part must be
};

/// Colours from grey (0) to full (1).
class ColorCorrection : public ScreenEffect<ColorCorrection> {
  public:
    float saturation = 1;
};

/// Grain and scratches, as on an old film.
class NoiseAndScratches : public ScreenEffect<NoiseAndScratches> {
  public:
    float intensity = 0.35f;
};

/// Red and blue part at the edges of things, by a share of the screen's height.
class ColorFringe : public ScreenEffect<ColorFringe> {
  public:
    float offset = 0.004f;
};

}  // namespace vt
