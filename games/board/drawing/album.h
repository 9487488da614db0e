#pragma once

#include <vector>

#include "games/board/drawing/scroll_slider.h"

namespace vt::drawing {

/// A picture in the album.
class DrawingAndColoring_TableShape : public Component {
  public:
    static inline Ref<DrawingAndColoring_TableShape> selectedShape;  // the last one that was tapped
    int ID = -1;                                                     // its number, from 1
};

/// A page of the album.
class DrawingAndColoring_Group : public Component {
  public:
    int Index = 0;
};

/// Leads to a page.
class DrawingAndColoring_Pointer : public Component {
  public:
    Ref<DrawingAndColoring_Group> group;
};

/// Fills the album with all pictures, and keeps its page and the current picture in step.
class DrawingAndColoring_ShapesTable : public Component {
  public:
    static constexpr int run_order = -1;  // the slider opens at the page that this one has chosen

    int shapesPerGroup = 12;
    Ref<Object> groupsParent, pointersParent;
    Ref<Object> shapeBright;  // a light behind the page in the middle
    Ref<DrawingAndColoring_ScrollSlider> slider;
    std::vector<Ref<DrawingAndColoring_TableShape>> shapes;

    void on_started() override;
    void on_late_frame() override;
    static void OnChangeGroup(int currentGroup);

  private:
    void CreateShapes();
    DrawingAndColoring_Group& CreateGroup(int groupIndex);
    void CreatePointer(int groupIndex, DrawingAndColoring_Group& group);
    void CreateShape(int index, DrawingAndColoring_Group& group);
};

/// The album as a panel over the sheet.
class Album : public Component {
  public:
    Ref<DrawingAndColoring_ScrollSlider> slider;

    /// Moves to the current picture. The drawing has to wait.
    void Open();
    /// Shows the chosen picture.
    void Close();
    void toggle() { object().active() ? Close() : Open(); }
};

}  // namespace vt::drawing
