// The two balls.
#pragma once

#include <string>

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"
#include "games/arcade/twin_ball/colors.h"
#include "games/common/named_operations.h"

namespace vt::twin_ball {

/// The right ball. Both rest on the line, always have one colour, and die together.
class PR_PlayerController : public Component, public NamedOperations {
  public:
    PR_PlayerController();

    Ref<PR_PlayerController> twin;
    float side = 1;        // where it swings to
    float velocityX = -8;  // back to the line
    float jumpPower = 5;
    Ref<Sprite> coloredObject;  // the rim, in the shape of its colour
    Ref<Sprite> edge;           // the same shape below it
    Ref<Particles> trail;       // stays behind on the course
    std::string soundJump;

    int colorIndex() const { return color_index_; }
    /// Out to its side.
    void Jump();
    void NextColor();
    /// One of these, another than it has where there is one; its twin takes it, too.
    void RandomColor(const std::vector<int>& possible);
    void Die();
    /// Bursts, and stays.
    void BallExplode();

    void on_started() override;
    void on_late_frame() override;

  private:
    void SetColor(int index);
    void burst();

    int color_index_ = 0;
    bool is_jumping_ = false;  // pushed, and still on the line
    bool is_dead_ = false;
};

/// The left one, its mirror image.
class PR_PlayerController2 : public PR_PlayerController {
  public:
    PR_PlayerController2() {
        side = -1;
        velocityX = 8;
    }
};

}  // namespace vt::twin_ball
