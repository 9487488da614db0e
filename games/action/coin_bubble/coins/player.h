#pragma once

#include "engine/motion/animator.h"
#include "games/action/coin_bubble/common/templates.h"
#include "games/common/named_operations.h"

namespace vt::coin_bubble {

/// The figure: walks to its target, and dies of a creature's touch unless it is immortal.
class DBXPlayer : public Component, public NamedOperations {
  public:
    DBXPlayer();

    Ref<Animator> animatorObject;
    Ref<Object> wings;  // seen while it is fast
    float moveSpeed = 3;
    Template deathEffect;

    void SetTargetPosition(vec3 target) { targetPosition = target; }
    void Die();
    /// Grows or shrinks to that scale in about a second.
    void Rescale(float target);
    void SetSpeedMultiplier(float multiplier);
    void ToggleImmortal() { isImmortal = !isImmortal; }
    void ToggleKiller() { isKiller = !isKiller; }

    void on_frame() override;

  private:
    Sequence rescale(float target);

    vec3 targetPosition{0};
    float speedMultiplier = 1;
    bool isDead = false;
    bool isImmortal = false;
    bool isKiller = false;
};

}  // namespace vt::coin_bubble
