// What flies past to be caught: stars, enough of which bring better guns and then blow up all enemies, and
// shields in bubbles.
#pragma once

#include "engine/scene/object.h"
#include "games/common/pool.h"

namespace vt::plane_wars {

class PlaneWars_GameManager;

class Star : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    bool shield = false;  // it is one in a bubble
    void on_frame() override;
};

class Stars : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    Pool stars;
    Pool shields;

    /// They begin to come.
    void begin();
    /// What an enemy leaves behind.
    void drop(vec3 place, int count);
    void caught(vec3 place);

  private:
    Sequence trails();
    Sequence send_shields();
    void upgrade();
    void show();

    int held_ = 0;  // towards the next upgrade
    int upgrades_ = 0;
};

}  // namespace vt::plane_wars
