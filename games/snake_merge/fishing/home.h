#pragma once

#include "engine/ui/build.h"
#include "games/snake_merge/fishing/rope.h"

namespace vt::fishing {

/// What the player sees and presses: the score, the time that is left, and the whole screen, which casts.
class FishingHome : public Component {
  public:
    Ref<FishingManage> Ma;
    Ref<FishingRope> Rope;
    Ref<FishingTarget> hook;
    Ref<Object> Game;  // the score, the time and the way home; makes room for the result
    Ref<Label> TextScore;
    Ref<Slider> Imagebarlife;

    /// The start press.
    void Buttonplay();
    /// Back to the start panel.
    void ButtonHome();
    /// A tap: casts the hook when it hangs at rest.
    void BTUFishing();

    void on_frame() override;

  private:
    void show_score();
    void drain();

    int shown_score_ = -1;
    float time_left_ = 1;  // as a share
};

}  // namespace vt::fishing
