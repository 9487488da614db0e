#pragma once

#include <functional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace vt::drawing {

/// Pages side by side, one of them in the middle: buttons, arrow keys, pointers and swipes turn them.
class DrawingAndColoring_ScrollSlider : public Component {
  public:
    // The scene's.
    Ref<Rect> scrollContent;  // holds the pages, from the slider's middle on
    Ref<Button> nextButton, previousButton;
    Ref<Label> currentGroupText;
    std::vector<Ref<Rect>> groups;
    std::vector<Ref<RoundBox>> pointers;
    std::function<void(int)> changeGroupCallBack;
    bool loop = true;
    // As parts of the slider's width.
    float groupWidthRatio = 1;
    float groupSpacingRatio = 0.3f;

    int currentGroupIndex = 0;

    void NextGroup() { turn(1); }
    void PreviousGroup() { turn(-1); }
    void go_to(int group);

    void on_started() override;
    void on_frame() override;
    void on_drag_begin(const PointerEvent&) override { isLerping = false; }
    void on_drag(const PointerEvent& event) override;
    void on_drag_end(const PointerEvent&) override;

  private:
    void CalculateGridLayoutsValues();
    void GoToCurrentGroup();
    void SnapToGroup();
    void turn(int step);
    int nearest_group() const;
    void set_pointer(float alpha);
    void measure_velocity();
    float pitch() const { return width_ * (groupWidthRatio + groupSpacingRatio); }
    float content_x() const { return scrollContent->position().x; }
    void move_content(float x);

    float width_ = 0;  // of the slider when the pages were laid out
    bool isLerping = false;
    float tempLerpSpeed = 0;
    float velocity_ = 0;  // of the content, units a second
    float last_x_ = 0;
};

}  // namespace vt::drawing
