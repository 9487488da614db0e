// What flies past behind the war: clouds first, and higher up other things.
#pragma once

#include "engine/draw/sprite.h"
#include "games/common/pool.h"

namespace vt::plane_wars {

class PlaneWars_GameManager;

/// One thing that drifts down and is gone below the view.
class Drifter : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    float speed = 0;
    void on_frame() override;
};

class Sky : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    Pool drifters;

    void begin();

  private:
    Sequence climb();
    void send(int stage);
};

}  // namespace vt::plane_wars
