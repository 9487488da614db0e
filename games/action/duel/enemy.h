#pragma once

#include <vector>

#include "games/action/duel/fighter.h"

namespace vt::duel {

class DuelmarkPlayerPlayer;
class DuelmarkPlayerPowerUpManager;

/// The opponent. Where it shoots is also where it goes: at the player, away from the zone that it wants to be
/// in, at bullets that come for it, or sideways out of their way.
class DuelmarkPlayerEnemy : public Fighter {
  public:
    std::uint32_t enemyLayer = 0;            // what stops a bullet on its way
    std::vector<Ref<Object>> playerBullets;  // those still flying
    float easyAccurateShotOffset = 4;        // how far it may miss
    float mediumAccurateShotOffset = 2;
    vec2 randomShotVector{12, 7};  // half of the area that it shoots into at random
    float destroyIncomingBulletDistance = 12.5f;
    float dodgeIncomingBulletDistance = 15;
    float minimumDistanceFromWalls = 5;

    void StartGame() override;
    void vanish() override;
    void on_started() override { StartGame(); }
    void on_fixed_step() override;

  protected:
    void after_shot() override;
    void felt(float damage) override;
    void lost() override;

  private:
    void PrepareToShoot();
    vec2 random_target() const;
    vec2 near_player(float offset) const;
    /// Where to shoot so as to be thrown into the zone; else the target stays.
    vec2 GoToPowerUpZone(vec2 targetPoint);
    Object* GetClosestIncomingBullet(float maxDistance);
    bool is_incoming(Object& bullet, float maxDistance) const;
    vec2 FindPerpendicularDirection(vec2 baseVector) const;
    vec2 CheckIfNearWalls(vec2 targetPoint) const;

    std::string difficulty;
    Ref<DuelmarkPlayerPlayer> player;
    Ref<DuelmarkPlayerPowerUpManager> powerUps;
    bool hasToRefreshCooldown = false;  // the next shot comes at once
};

}  // namespace vt::duel
