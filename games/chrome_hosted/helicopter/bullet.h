#pragma once

#include "engine/scene/object.h"

namespace vt::helicopter {

/// Whether it is a shot that hurts the player.
bool hurts_player(const Object& object);

/// Moves a shot: the player's to the right, an enemy's to where the helicopter is when it is fired.
class Helicopter_BulletMove : public Component {
  public:
    vec3 playerDirect{1, 0, 0};
    float speed = 1;  // units a second
    int damage = 10;  // hit points that it takes from an enemy
    float miss = 0;   // so far above or below the helicopter it may aim

    void on_enabled() override;
    void on_frame() override;

  private:
    bool has_left_view() const;
};

}  // namespace vt::helicopter
