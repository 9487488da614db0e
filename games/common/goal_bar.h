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
class GoalBar : public Component {
  public:
    void show(float share, const std::string& words, std::shared_ptr<const Picture> goal);
};

/// Hidden until it first shows something.
GoalBar& add_goal_bar(Object& canvas);

}  // namespace vt
