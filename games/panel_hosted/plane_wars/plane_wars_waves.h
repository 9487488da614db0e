// Squads that are announced and fly in formation, each a little faster than the one before.
#pragma once

#include <vector>

#include "engine/scene/component.h"

namespace vt::plane_wars {

class PlaneWars_GameManager;

struct Formation {
    const char* name;
    /// Where a plane is, as steps to the right of the squad's middle and down from the upper edge, when the
    /// squad has flown so far. `side` is how far from its middle there is room.
    vec2 (*place)(int rank, int planes, float flown, float side);
    float room;  // that it needs on each side of its middle; 0: it has a path of its own across the view
};
const std::vector<Formation>& formations();

struct Squad {
    const Formation* formation;
    int planes;
    int shot_down = 0;
    float middle = 0;
    float speed = 0;
    float flown = 0;
};

class Waves : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;

    void begin();
    void on_frame() override;
    vec2 place(int squad, int rank) const;
    /// One of that squad; the last one brings a reward.
    void shot_down(int squad, vec3 place);

  private:
    Sequence come();
    void send(int number);

    std::vector<Squad> squads_;
};

}  // namespace vt::plane_wars
