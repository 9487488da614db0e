#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace vt {

/// A slim bar below the values of a run: how far the next small goal is, with a picture of what waits there.
///
///     goal_ = add_goal_bar(canvas);
///     goal_->show(0.6f, "还有4级", kite);
///
/// A game with a layout of its own adds this to an object with the parts "Way", "Words" and "Goal".
class GoalBar : public Component {
  public:
    void show(float share, const std::string& words, std::shared_ptr<const Picture> goal);
    /// The next round score, or the player's best (0: none yet) where it lies on the way there.
    void show_score(int score, int step, int best);
};

/// Hidden until it first shows something.
GoalBar& add_goal_bar(Object& canvas);

}  // namespace vt
