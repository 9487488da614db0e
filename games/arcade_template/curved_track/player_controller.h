#pragma once

#include "games/arcade_template/curved_track/course.h"
#include "games/arcade_template/curved_track/game_manager.h"

namespace vt::curved_track {

class Burst;
class Wendrow_CreateMesh;
class Wendrow_ObjectPooling;

/// Lays the track and what comes on it, and goes where the player's ball goes: the camera follows it, and
/// what lies behind it is taken away.
class Wendrow_PlayerController : public Component {
  public:
    static inline Event<> PlayerDied;

    // The edges of the track's far end, the left one first.
    vec3 originalPoint1{0}, originalPoint2{0};
    // How far the track winds to the right and up where it is laid.
    float offsetShaderX = 0, offsetShaderY = 0;
    Ref<Wendrow_ObjectPooling> balls;
    Ref<Burst> scoreEffect, collisionEffect;
    Ref<Object> playerBall;
    Ref<Object> trail;
    bool isPlay = false;

    /// Brings a slab from behind the ball to the far end.
    void ReUsePlane(Object& plane);
    /// Numbers that rise beside the ball.
    void AddScore(vec3 position, Object& parent, int score);
    void AddCoin(vec3 position, Object& parent);
    void Die();
    /// How far the track winds at the slab below the ball.
    vec2 bend_below() const;

    void on_created() override;
    void on_started() override;

  private:
    void CreatePlane();
    void lay(Object& plane);
    void place(const Piece& piece, vec3 slab);
    void CreateSlope(int colour, vec3 slab);
    void CreateBall(int colour, int lane, vec3 slab, bool swings);
    void CreateCoin(int lane, vec3 slab);
    vec3 beside(vec3 slab, int lane) const;
    void spawn();
    void show_popup(Object& popup, vec3 position, Object& parent);

    /// Every so often the next slab gets something.
    Sequence instantiate();
    Sequence Curved();
    Sequence LerpXY(float randomX, float RandomY);
    Sequence MoveAndFade(Ref<Object> popup);

    Course course_;
    std::vector<Ref<Wendrow_CreateMesh>> slabs_;
    float popup_side_ = -1;  // numbers rise to the right and to the left by turns
    bool isCreateBall = false;
    bool color = true;  // the next slab takes the first colour
};

}  // namespace vt::curved_track
