#pragma once

#include <string>
#include <vector>

#include "engine/ui/image.h"
#include "games/board/drawing_and_coloring/scroll_slider.h"

namespace vt::drawing_and_coloring {

/// A picture in the album.
class DrawingAndColoring_TableShape : public Component {
  public:
    static inline Ref<DrawingAndColoring_TableShape> selectedShape;  // the last one that was tapped
    int ID = -1;                                                     // its number, from 1
    Ref<Image> content;   // shows its outline; none on the blank sheet
    std::string outline;  // the name of that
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
    int columnsPerGroup = 3;
    Ref<Object> groupsParent, pointersParent;
    Ref<Object> shapeBright;  // a light behind the page in the middle
    Ref<DrawingAndColoring_ScrollSlider> slider;
    std::vector<Ref<DrawingAndColoring_TableShape>> shapes;

    void on_enabled() override { show_work(); }
    void on_started() override;
    void on_late_frame() override;
    void on_disabled() override;
    static void OnChangeGroup(int currentGroup);

  private:
    void CreateShapes();
    DrawingAndColoring_Group& CreateGroup(int groupIndex);
    void CreatePointer(int groupIndex, DrawingAndColoring_Group& group);
    void CreateShape(int index, DrawingAndColoring_Group& group);
    /// Each outline has the colours and stickers beside it that its picture has got so far.
    void show_work();
    /// Those around that page alone have their pictures, which are large; -1: none has.
    void show_pictures(int middle);

    std::vector<Ref<Object>> work_;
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

}  // namespace vt::drawing_and_coloring
