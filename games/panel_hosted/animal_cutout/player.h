// The two pictures: the animal, and the paper window that is dragged onto it.
#pragma once

#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"

namespace vt::animal_cutout {

class CrittertonGameManager;

/// The animal.
class CrittertonPlayer : public Component {
  public:
    Ref<CrittertonGameManager> Instance;
    Ref<Sprite> sprite;
    Ref<Animator> animator;

    /// Wanders about from now on.
    void MoveLevel();
    /// Sways and hops from now on.
    void AnimationLevel();
};

/// The paper window.
class CrittertonMove : public Component {
  public:
    Ref<CrittertonGameManager> Instance;
    Ref<Sprite> sprite;
    Ref<BoxCollider2> BoxCollider;

    /// To be called when it has shrunk: a finger can take hold of it however small it is.
    void fit_collider();

    void on_pointer_down(const PointerEvent& event) override;
    void on_drag(const PointerEvent& event) override;
    void on_drag_end(const PointerEvent& event) override { on_drag(event); }
    void on_pointer_up(const PointerEvent& event) override;
};

}  // namespace vt::animal_cutout
