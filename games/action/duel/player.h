#pragma once

#include "games/action/duel/fighter.h"

namespace vt::duel {

class DuelmarkPlayerEnemy;

/// The fighter that shoots where the finger is.
class DuelmarkPlayerPlayer : public Fighter {
  public:
    void StartGame() override;
    /// Turns to a point of the world and begins to shoot at it.
    void RotateToShoot(vec2 point);
    /// Ends the match for both fighters.
    void Stop();

    void on_started() override;
    void on_frame() override;

  protected:
    void fired(DuelmarkPlayerBullet& bullet) override;
    bool in_arena() const override;
    void felt(float damage) override;
    void lost() override;

  private:
    void StartCharacterSelect();
    void FindHealthSliders();

    Ref<Object> damageOverlay;
    Ref<DuelmarkPlayerEnemy> enemy;
};

}  // namespace vt::duel
