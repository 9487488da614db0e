#pragma once

#include <vector>

#include "engine/ui/label.h"
#include "games/action/ball_slicing/rules.h"

namespace vt::ball_slicing {

/// Shows how many balls were cut at once, near the last of them. Its first child is what shows.
class BallSlicingBallDestroyCombo : public Component {
  public:
    /// A ball was cut there.
    void CheckTimeAndRecordBall(vec3 ballPosition);

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void ActivateAndTweenComboText(int count);
    void fade(float target);
    Sequence FadeComboText(float aValue);

    ComboWindow window;
    Ref<Label> ballComboNum;
    std::vector<vec3> comboTextLocations;
};

}  // namespace vt::ball_slicing
