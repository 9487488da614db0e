// Stars that fly past: enough of them make the player's guns faster, and then each lot blows up all enemies.
#pragma once

#include "engine/scene/object.h"
#include "games/common/pool.h"

namespace vt::plane_wars {

class PlaneWars_GameManager;

class Star : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    void on_frame() override;
};

class Stars : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    Pool stars;

    /// They begin to come.
    void begin();
    /// What an enemy leaves behind.
    void drop(vec3 place, int count);
    void caught(vec3 place);

  private:
    Sequence trails();
    void upgrade(vec3 place);
    void show();

    int held_ = 0;  // towards the next upgrade
    int level_ = 0;
};

}  // namespace vt::plane_wars
