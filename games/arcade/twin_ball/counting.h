#pragma once

#include <string>

#include "engine/scene/component.h"

namespace vt::twin_ball {

/// "007".
std::string three_digits(int number);

/// Lets its object's text count up to a number, in large steps at first and one by one at the end.
class PR_Counting : public Component {
  public:
    void count_to(int total);

  private:
    Sequence count(int total);
};

}  // namespace vt::twin_ball
