// The pieces as they are seen: plants, tombs, things and animals.
#pragma once

#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "games/snake_merge/farm/board.h"

namespace vt::farm {

class GV_TouchGame;

/// Every piece has one.
class GV_Jew : public Component {
  public:
    Ref<Sprite> sp;

    /// Pulses while it is chosen, or part of a group that would merge.
    void setZoom(bool on);
    /// Shows it a moment later, when those that became it have met.
    void delayShow();
};

/// An animal's own will. It lies on a child of the piece.
class GV_MonsterAction : public Component {
  public:
    Cell cell;
    Ref<GV_TouchGame> touchGame;
    Ref<Animator> anim;

    /// A piece was placed: it takes a step soon after.
    void touched();

  private:
    void detectMove();
};

/// A new piece of that code, in the chosen opponent's pictures.
Object& make_piece(int code, Object& parent, vec3 place, float scale = 1);

std::shared_ptr<const Picture> picture(const std::string& kind);

}  // namespace vt::farm
