#pragma once

#include <memory>
#include <optional>

#include "engine/draw/drawn_picture.h"
#include "engine/draw/shader.h"

namespace vt {

/// Draws the world aside when a full-screen effect is in force, and puts it over the backdrop with the
/// effects.
class EffectPasses {
  public:
    EffectPasses();
    ~EffectPasses();

    static bool wanted();

    /// From here on the world is drawn aside.
    void begin(int width, int height);
    /// Puts it on the screen. Returns the draw calls that it took.
    int finish();
    /// Frees the pictures when no effect has been in force in a frame.
    void rest() { world_.reset(), bright_[0].reset(), bright_[1].reset(); }

  private:
    struct Shaders;
    void blur(const Texture& from, DrawnPicture& to, vec2 step, float threshold);

    std::unique_ptr<Shaders> shaders_;
    std::unique_ptr<DrawnPicture> world_;
    std::unique_ptr<DrawnPicture> bright_[2];
    std::optional<DrawnPicture::Use> use_;
};

}  // namespace vt
