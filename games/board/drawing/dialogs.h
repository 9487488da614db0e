#pragma once

#include "engine/motion/animator.h"
#include "engine/scene/callbacks.h"

namespace vt::drawing {

/// The white ground behind a dialog.
class DrawingAndColoring_WhiteArea : public Component {
  public:
    void on_enabled() override { Hide(); }
    void Show() { need<Animator>().set_switch("Running", true); }
    void Hide() { need<Animator>().set_switch("Running", false); }
};

/// Asks whether all is to be wiped off the picture.
class DrawingAndColoring_ConfirmDialog : public Component {
  public:
    Ref<DrawingAndColoring_WhiteArea> whiteArea;

    void Show();
    void Hide();
};

/// Runs its actions when Escape is pressed, or a phone's Back.
class DrawingAndColoring_EscapeEvent : public Component {
  public:
    Callbacks<> escapeEvent;

    void OnEscapeClick();
    void on_frame() override;
};

}  // namespace vt::drawing
