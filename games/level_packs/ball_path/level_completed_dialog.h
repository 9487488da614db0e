#pragma once

#include "engine/ui/image.h"

namespace vt::ball_path {

/// Shows the stars of a finished level, one after another, and where to go from here.
class BS_LevelCompletedDialog : public Component {
  public:
    static constexpr float timeStep = 0.5f;  // between two stars

    std::shared_ptr<const Picture> star;  // a won one

    void ShowStars(int count);

  private:
    void show_track_beside(Rect& card) const;
    Sequence light(int index);
};

/// Hidden until it is asked for.
BS_LevelCompletedDialog& build_level_completed_dialog(Object& canvas);

}  // namespace vt::ball_path
