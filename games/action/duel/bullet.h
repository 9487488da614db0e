#pragma once

#include "engine/draw/sprite.h"
#include "engine/scene/object.h"

namespace vt::duel {

class DuelmarkPlayerRandomEvents;

/// Flies straight on. Its tag says whose it is; once it is "Bullet", it hits both fighters.
class DuelmarkPlayerBullet : public Component {
  public:
    float blastForce = 100;
    float blastRadius = 1;
    float damage = 0;
    Ref<DuelmarkPlayerRandomEvents> randomEvents;  // says whether walls throw it back

    /// Ends it with an explosion.
    void Destroy();
    void on_trigger_enter(const Contact& contact) override;

  private:
    void HandleCollision(Object& other);
    void hit(Object& other);
    void BounceBullet(float xScaleModifier, vec2 speedModifier);
    void RemoveFromPlayerList();
    void burst();
};

/// Shows a bullet as what it is: the player's are round, the opponent's pointed, and those that hit both are
/// neither.
class BulletLook : public Component {
  public:
    std::string pictures;  // how their names begin
    void on_late_frame() override;

  private:
    std::string shown_;  // the tag
};

/// Pushes every fighter within the radius away from a place. `tag` is that of what bursts there; it pushes
/// nobody when it touched its like, unless that is a wall.
void push_fighters(vec2 place, float radius, float force, const std::string& tag, const std::string& touched);

}  // namespace vt::duel
