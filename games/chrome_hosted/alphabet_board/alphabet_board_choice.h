#pragma once

#include <functional>

#include "engine/scene/component.h"

namespace vt::alphabet_board {

/// A board with a button for each character, with the pictures that were won so far.
class Choice : public Component {
  public:
    bool digits = false;

    void on_started() override;
};

/// Hidden until it is asked for.
Object& make_choice(Object& canvas, const char* name, bool digits, const std::function<void(int)>& chosen);

}  // namespace vt::alphabet_board
