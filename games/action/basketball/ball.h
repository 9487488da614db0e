#pragma once

#include "engine/draw/sprite.h"
#include "engine/physics/collider2.h"
#include "games/common/singleton_component.h"

namespace vt::basketball {

/// A ball: waits, rises through the basket, and falls. It grows smaller on its way.
class BKBBall : public Component {
  public:
    Ref<Sprite> Ballsprite;

    void on_frame() override;
    void on_drag(const PointerEvent& event) override;
    void on_contact_enter(const Contact& contact) override;
    void on_trigger_enter(const Contact& contact) override;

    /// It was thrown.
    void Fire();

  private:
    void disappear();

    bool fire = false;
    bool isPerfect = true;  // it has touched nothing
    bool end = false;
    int game_ = 0;  // in which it was thrown
};

/// Where the balls are thrown from: there is always one, soon after the last.
class BKBTheBall : public SingletonComponent<BKBTheBall> {
  public:
    void on_started() override;

    /// Throws the ball once the finger that was put on it is far enough away.
    void drag(const BKBBall& ball, vec2 finger);
    /// The balls look like this from now on; without a picture they keep theirs.
    void ChangeBallSprite(std::shared_ptr<const Picture> picture);

  private:
    void SpawnBall();
    void Fire(vec2 drag);
    void SpawnTheStar();

    Ref<BKBBall> Ball;  // the one that waits
    std::shared_ptr<const Picture> BallSprite;
    Ref<Object> _Star;
};

/// A star to catch with a falling ball: it flies to the others.
class BKBStar : public Component {
  public:
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    bool collected = false;
};

}  // namespace vt::basketball
