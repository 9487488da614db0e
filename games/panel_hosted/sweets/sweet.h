#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "games/panel_hosted/sweets/board.h"

namespace vt::sweets {

class Pop_GameManager;

/// Slides a sweet from cell to cell.
class Pop_MoveSweet : public Component {
  public:
    /// To the middle of that cell; a slide that still runs is replaced.
    void Move(int newX, int newY, float time);
    /// Grows from nothing.
    void appear(float time);
    /// A little bounce, for a sweet that has come to rest.
    void land();
    /// Larger while it is held.
    void lift(bool lifted);
    int last_fall = -1;  // the step in which it fell last

  private:
    Tween slide_;
};

/// How the sweets of one colour look.
struct ColorSprite {
    std::vector<std::shared_ptr<const Picture>> sprite;  // one a skin; none: the template's
    std::vector<Color> sparks;                           // what flies when they burst
};

/// Shows a sweet's colour, in the skin that the player chose.
class Pop_ColorSweet : public Component {
  public:
    ColorType Color() const { return color; }
    void SetColor(ColorType c);
    /// Turns round and comes back in the other colour.
    void turn_to_color(ColorType c);

  private:
    ColorType color = ColorType::YELLOW;
};

/// Bursts a sweet: plays its clip, sparkles, and is gone.
class Pop_ClearSweet : public Component {
  public:
    static constexpr const char* clearAnimation = "Clear";
    std::vector<Color> sparks;

    void Clear();
    void on_clip_event(std::string_view name) override;

  private:
    Sequence burst();
};

/// A sweet as the player sees and touches it. What it may do follows from the parts beside it.
class Pop_GameSweet : public Component {
  public:
    int x = 0;
    int y = 0;
    Ref<Pop_GameManager> gameManager;
    Ref<Pop_MoveSweet> moveSweet;
    Ref<Pop_ColorSweet> colorSweet;
    Ref<Pop_ClearSweet> clearSweet;

    Cell cell() const { return {x, y}; }
    bool CanMove() const { return static_cast<bool>(moveSweet); }

    void on_created() override;
    void on_pointer_down(const PointerEvent& event) override;
    void on_pointer_enter(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;
};

}  // namespace vt::sweets
