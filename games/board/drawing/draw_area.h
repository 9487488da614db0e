#pragma once

#include <functional>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/ui/part.h"

namespace vt::drawing {

/// A finger on the sheet, or the mouse.
struct Touch {
    enum class Phase { began, moved, still, ended };
    int id = 0;
    vec2 position{0};
    Phase phase = Phase::began;
    bool seen = false;  // the game has seen it begin
    bool lifted = false;
};

/// The sheet on the screen. Counts its own fingers, each of which is seen to begin, to move and to end,
/// however short it was; one that lies beside the sheet is none of them.
class DrawArea : public UiPart {
  public:
    static constexpr int run_order = -10;

    Ref<Camera> camera;  // shows the drawing where the sheet is

    // A finger or the mouse comes onto the sheet, presses it, lifts, and leaves it: the last one, also by
    // lifting.
    std::function<void()> entered, pressed, released, left;
    std::function<void()> mouse_left;  // without a press

    /// In the order in which they came.
    const std::vector<Touch>& touches() const { return touches_; }
    /// Where the first finger is, or the mouse.
    vec2 pointer() const;
    /// Whether a finger is down, or the mouse hovers.
    bool has_pointer() const { return !over_.empty(); }

    void draw(Batch&, const mat4&, float, bool) override {}
    void on_started() override { follow_layout(); }
    void on_frame() override;
    void on_late_frame() override;
    void on_pointer_enter(const PointerEvent& event) override { enter(event.id); }
    void on_pointer_exit(const PointerEvent& event) override { std::erase(over_, event.id); }
    void on_pointer_down(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void enter(int id);
    void follow_mouse();
    void follow_fingers();
    void follow_layout();

    std::vector<Touch> touches_;
    std::vector<int> over_;
    bool occupied_ = false;  // `left` has not been told since somebody came
};

}  // namespace vt::drawing
