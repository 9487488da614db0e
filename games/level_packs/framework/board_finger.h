#pragma once

#include <functional>
#include <vector>

#include "engine/ui/part.h"

namespace vt::level_packs {

/// Follows the fingers that go down on its part, from the first pixel on, wherever they go. A drag of the UI
/// begins later, and what is moved with it would jump.
///
///     BoardFinger& finger = board.add<BoardFinger>();
///     finger.pressed = [this](int id, vec2 screen) { take(id, finger_->on(*container_, screen)); };
class BoardFinger : public Component {
  public:
    using Heard = std::function<void(int id, vec2 screen)>;

    Heard pressed;
    Heard moved;
    /// `cancelled`: the system took the finger away, or the board was hidden.
    std::function<void(int id, vec2 screen, bool cancelled)> released;

    /// Where a point of the screen lies in a part's own space.
    vec2 on(const Rect& part, vec2 screen) const;

    void on_pointer_down(const PointerEvent& event) override;
    void on_frame() override;
    void on_disabled() override;

  private:
    struct Finger {
        int id;
        vec2 position;
        std::size_t next;  // the first of this frame's events that it has not heard
    };
    Finger* find(int id);
    /// Tells of this frame's events before `end`.
    void hear(std::size_t end);

    std::vector<Finger> fingers_;
    std::size_t after_press_ = 0;  // of this frame's events, the one after the last press on this part
};

}  // namespace vt::level_packs
