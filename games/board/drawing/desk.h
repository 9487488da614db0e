#pragma once

#include "engine/ui/layout.h"
#include "games/board/drawing/draw_area.h"

namespace vt::drawing {

/// Lays the sheet and the tools out, so that a third of the moving pattern stays in view on each screen: on
/// the left what is done with the sheet and the tools, on the right their contents and thicknesses.
class Desk : public Component {
  public:
    Ref<Rect> sheet, actions, tools, contents, widths;
    Ref<Rect> pages;  // three buttons: back, album, on
    Ref<Camera> cursorCamera;

    void on_created() override { arrange(); }
    void on_frame() override;

  private:
    void arrange();
    void arrange_pages(vec2 place, bool in_a_row);

    vec2 size_{0};
    bool offers_ = true;  // whether the tool has contents: thicknesses take their place otherwise
};

}  // namespace vt::drawing
