#pragma once

#include <memory>
#include <vector>

#include "engine/draw/picture.h"
#include "games/chrome_hosted/flying_bird/scenery.h"

namespace vt::flying_bird {

/// Large things that stand behind the nearer hills, another one each time. Its children are those in view, a
/// tile apart; the second one stands on the tile that the camera is on.
class Bird_Landmarks : public Bird_Scenery {
  public:
    std::vector<std::shared_ptr<const Picture>> pictures;  // in their order on the way

    void on_late_frame() override;
};

}  // namespace vt::flying_bird
