#pragma once

#include <memory>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace vt::pop {

/// A jar beside the board, into which sweets fall as the score nears its target: full is won.
class Pop_Jar : public Component {
  public:
    /// Stands empty to the left of a board of that width, as large as the room there.
    void stand_beside(float board_width, std::vector<std::shared_ptr<const Picture>> sweets);
    /// How much of the target is reached, 0 to 1.
    void fill(float share);

  private:
    void cheer(const char* words);

    std::vector<std::shared_ptr<const Picture>> sweets_;
    int fallen_ = 0;
};

}  // namespace vt::pop
