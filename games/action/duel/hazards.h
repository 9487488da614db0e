#pragma once

#include <string>

#include "engine/draw/particles.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerRandomEvents;

/// Around the arena, beyond its border: takes a fighter that gets there to the other side, or back inside.
class DuelmarkPlayerTeleportWalls : public Component, public DuelmarkPlayerIStartable {
  public:
    vec2 maxTeleport{0};  // the way to the other side
    float blastForce = 100;
    float multiplierToTeleportInBounds = 0.8f;

    void StartGame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    Ref<DuelmarkPlayerRandomEvents> re;
};

/// Between the border and those: pushes whoever is caught there.
class DuelmarkPlayerPushWalls : public Component, public DuelmarkPlayerIStartable {
  public:
    vec2 pushDirection{0};
    float pushForce = 20;

    void StartGame() override;
    void on_trigger_stay(const Contact& contact) override;

  private:
    Ref<DuelmarkPlayerRandomEvents> re;
};

/// Hurts the fighters that it touches.
class DuelmarkPlayerRandomExplosion : public Component {
  public:
    float damage = 10;
    void on_trigger_enter(const Contact& contact) override;
};

/// Shakes the view and lets rocks fall while it is active.
class DuelmarkPlayerVolcano : public Component {
  public:
    bool isVolcanoing = false;
    float shakeAmount = 0.1f;
    float timeBetween = 0.5f;
    float projectileSpeed = 6;
    Ref<Particles> embers;

    void StartVolcanoing();
    void on_frame() override;

  private:
    float shake = 0;  // seconds that are left of it
    float timer = 0;
};

/// A rock from the volcano.
class DuelmarkPlayerVolcanoProjectile : public Component {
  public:
    float blastForce = 100;
    float blastRadius = 1;
    float damage = 8;
    void on_trigger_enter(const Contact& contact) override;
};

/// What surrounds a character and hurts the opponents that it touches, again and again.
class DuelmarkPlayerPlazmaBallDamage : public Component {
  public:
    std::string otherTag = "Enemy";
    float damage = 10;
    float cooldown = 0.5f;

    void on_frame() override;
    void on_trigger_stay(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    float time = 0;
    bool isEnemy = false;
};

/// Removes its object after some seconds.
class DuelmarkPlayerAutoDestroy : public Component {
  public:
    float destroyTime = 1;
    void on_started() override { destroy(object(), destroyTime); }
};

/// Keeps a health bar over the fighter, whichever way that one faces.
class DuelmarkPlayerHitpointPositionScript : public Component {
  public:
    vec2 rightPos{0};
    vec2 leftPos{0};
    void on_frame() override;
};

}  // namespace vt::duel
