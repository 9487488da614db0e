#pragma once

#include "engine/draw/sprite.h"

namespace vt::orbit {

/// Food that has gone bad and comes after the creature. The enemies hunt in a chain: who catches up with the
/// one ahead rides hidden on it, and makes it bigger and faster.
class SpindrelEnemy : public Component {
  public:
    float speed = 1;       // of the first one
    float speedUp = 1.1f;  // of those behind it; grows while they hunt
    int level = 1;
    float targetScale = 1.2f;
    float timeToReachTarget = 1;

    int index = 0;  // in the chain; -1: no longer part of it
    Ref<Object> target;
    Ref<Sprite> look;

    void on_started() override;
    void on_frame() override;

  private:
    void find_index();
    void grow();
    void MoveToTarget();
    void MoveToTargetSpeedUp();
    void move_by(float way);
    Sequence UpLevel();
    void merge_into(SpindrelEnemy& ahead);

    float percentScaled = 0;
};

/// Turns an object's right side to a place.
void RotateToward(Object& object, vec3 posTarget);

}  // namespace vt::orbit
