#pragma once

#include <vector>

#include "engine/draw/sprite.h"

namespace vt::ball_path {

/// Draws the solution over the tiles, a piece every tenth of a second. The next press hides it.
class BS_Hint : public Component {
  public:
    static constexpr float timeStep = 0.1f;
    static constexpr Color hintColor{1, 1, 1, 0.65f};

    /// Spends a hint; while the drawing still grows, it costs one and draws nothing new.
    void ShowHint();

    void on_started() override;
    void on_frame() override;

  private:
    void ShowHintPath();
    void hide();

    std::vector<Ref<Sprite>> hints;  // the pieces in their order
    std::size_t counter = 1;         // the next piece, from 1
    float timer = 0;
    bool show = false;
};

}  // namespace vt::ball_path
