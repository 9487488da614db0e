#pragma once

#include "engine/scene/callbacks.h"
#include "engine/ui/part.h"

namespace vt {

/// Scrolls its child "Content", or another part below it, up and down inside its rectangle, with a finger,
/// with momentum. Its child "Position", where there is one, shows at the right edge which part is in view.
class ScrollView : public Component {
  public:
    /// What is in view at first; none: the top.
    Ref<Rect> begins_at;
    /// Called whenever another part of the content is in view.
    Callbacks<> changed;

    /// Scrolls that part from now on, from its top.
    void set_content(Rect& content);

    /// How far the content is moved up, in units; 0 shows its top.
    float offset() const { return offset_; }
    void set_offset(float offset);
    float longest_offset() const;
    /// Moves a part of the content into view.
    void show(const Rect& part);

    void on_created() override;
    void on_started() override;
    void on_late_frame() override;
    void on_drag_begin(const PointerEvent&) override;
    void on_drag(const PointerEvent& event) override;
    void on_drag_end(const PointerEvent&) override { dragging_ = false; }

  private:
    Rect* content() const;
    void show_position();

    Ref<Rect> given_content_;
    float offset_ = 0;
    float speed_ = 0;
    float dragged_from_ = 0;  // the offset in the frame before
    bool dragging_ = false;
};

}  // namespace vt
