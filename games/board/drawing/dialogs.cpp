/*
 * Shows and hides the confirmation together with its white ground through their animators, and
 * runs the callbacks set for Escape when that key is pressed.
 */
#include "games/board/drawing/dialogs.h"

#include "engine/input/input.h"

namespace vt::drawing {

void DrawingAndColoring_ConfirmDialog::Show() {
    whiteArea->Show();
    need<Animator>().set_switch("On", true);
}

void DrawingAndColoring_ConfirmDialog::Hide() {
    whiteArea->Hide();
    need<Animator>().set_switch("On", false);
}

void DrawingAndColoring_EscapeEvent::OnEscapeClick() {
    escapeEvent();
}

void DrawingAndColoring_EscapeEvent::on_frame() {
    if (Input::pressed("escape")) OnEscapeClick();
}

}  // namespace vt::drawing
