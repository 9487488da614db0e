#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace vt {

/// How the pattern moves: up, down, left, right, turning clockwise or anticlockwise.
enum class BGType { None, Top, Down, Left, Right, Forward, Reverse };

/// The moving pattern behind a game: what the user trains with. Every game scene and landscape object holds
/// one. It takes pattern, motion and speed from the game configuration when it starts.
class BackgroundRunning : public Component {
  public:
    void on_started() override;
    void on_frame() override;

    /// Units (768 to the screen's height) or degrees a second.
    float BGSpeed = 150;
    BGType gType = BGType::None;
    std::string TextureName = "thebigsquare_blackandred";

  private:
    void load_texture();
    void show() const;

    std::shared_ptr<const Texture> texture_;
    bool has_pattern_ = false;  // else a grey one stands in
    double moved_ = 0;          // units or degrees since the start
    double tile_scale_ = 1;     // units a pixel of the texture
    double spiral_scale_ = 1;
};

}  // namespace vt
