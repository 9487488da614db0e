#pragma once

#include "engine/scene/component.h"
#include "engine/scene/object.h"

namespace vt::towers {

class TowersObstacle;

// What the player sees and hears beside the rules.

/// A new block springs up, after a while.
void show_new_block(TowersObstacle& block, float after = 0);
/// It has begun to.
bool is_in_view(TowersObstacle& block);
void show_landing(TowersObstacle& block);
/// The tower's blocks burst one after another, from the top down, while the view sinks to the next tower.
/// Returns the seconds until the last is gone.
float show_finished_tower();
/// A block lies on the floor, and ends the game.
void show_fall(TowersObstacle& block);

/// What the camera shows: the block that waits, or one that falls past its place. Below the panels of the
/// menu and of the end it shows all that matters, from farther off.
class TowersFocus : public Component {
  public:
    Ref<Object> lens;

    void on_late_frame() override;

  private:
    struct Shot {
        vec3 middle;
        float height;
    };
    Shot wanted() const;

    float height_ = 0;
    float zooming_ = 0;
};

}  // namespace vt::towers
