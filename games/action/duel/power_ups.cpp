/*
 * Alternates between breaks and spells in which the zone gives one randomly drawn gift.
 * GeneratePowerUp and EndPowerUp schedule each other through named delays, which StopPowerUps
 * cancels; the tutorial uses StartPowerUp and CancelPowerUp instead, without timers. The current
 * gift is held in powerUpCallback, which is applied to fighters already inside when it begins and
 * to those who enter later. Leaving the zone during a spell, or the end of the spell, puts a
 * fighter's values back.
 */
#include "games/action/duel/power_ups.h"

#include "engine/physics/contact.h"
#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/game_manager.h"
#include "games/action/duel/player.h"
#include "hub/game.h"

namespace vt::duel {

struct DuelmarkPlayerPowerUpManager::PowerUp {
    std::string name;  // as the tutorial calls it
    // The settings flag that lets this gift into the draw; StartPowerUp doesn't look at it.
    bool DuelmarkPlayerMenuSettings::*wanted;
    // Index into PowerupIcons, whose order differs from this table's: health comes first there, so
    // HealthRegeneration has 0.
    int icon;
    PowerUpCall effect;
};

const std::vector<DuelmarkPlayerPowerUpManager::PowerUp>& DuelmarkPlayerPowerUpManager::power_ups() {
    using Settings = DuelmarkPlayerMenuSettings;
    using Manager = DuelmarkPlayerPowerUpManager;
    // Static because enabled_ keeps pointers to these elements; they must stay where they are
    // between calls.
    static const std::vector<PowerUp> all{
        {"DamageIncrease", &Settings::increasedDamage, 1, &Manager::DamageIncrease},
        {"CooldownReduction", &Settings::cooldownReduction, 2, &Manager::CooldownReduction},
        {"HealthRegeneration", &Settings::healthRegen, 0, &Manager::HealthRegeneration},
        {"TripleShooting", &Settings::tripleBullet, 3, &Manager::TripleShooting},
        {"Shield", &Settings::shield, 4, &Manager::Shield}};
    return all;
}

void DuelmarkPlayerPowerUpManager::StartGame() {
    enabled_.clear();
    for (const PowerUp& each : power_ups())
        if (*DuelmarkPlayerMenuSettings::Instance().*each.wanted) enabled_.push_back(&each);
    scoreCounter = first_of<DuelmarkPlayerScoreCounter>();
    delay("GeneratePowerUp", Random::real(minBreakDuration, maxBreakDuration), [this] { GeneratePowerUp(); });
}

void DuelmarkPlayerPowerUpManager::GeneratePowerUp() {
    powerUpIsOn = true;
    const float duration = Random::real(minPowerUpDuration, maxPowerUpDuration);
    // With no gift enabled the cycle still runs on, it just begins nothing.
    if (!enabled_.empty()) begin(*Random::pick(enabled_));
    if (scoreCounter) scoreCounter->PowerZoneTotalTime(duration);
    delay("EndPowerUp", duration, [this] { EndPowerUp(); });
}

void DuelmarkPlayerPowerUpManager::begin(const PowerUp& power_up) {
    powerUpCallback = power_up.effect;
    // Must follow the assignment above: fighters already standing in the zone cause no new enter
    // event, so they get the gift here.
    CheckIfInTheZone();
    hub::play("PowerUp", 0.5f);
    powerupZone->trigger("Spawn");
    icon_ = PowerupIcons.at(power_up.icon);
    delay("show icon", 0.15f, [icon = icon_] { icon->set_active(true); });
}

void DuelmarkPlayerPowerUpManager::EndPowerUp() {
    end_effect();
    // Mirrors the check in GeneratePowerUp: where nothing was enabled, no zone was spawned that
    // could go.
    if (!enabled_.empty()) despawn();
    delay("GeneratePowerUp", Random::real(minBreakDuration, maxBreakDuration), [this] { GeneratePowerUp(); });
}

void DuelmarkPlayerPowerUpManager::CancelPowerUp() {
    end_effect();
    despawn();
}

void DuelmarkPlayerPowerUpManager::end_effect() {
    powerUpIsOn = false;
    // Empty rather than null, because on_trigger_enter calls the callback during breaks too.
    powerUpCallback = &DuelmarkPlayerPowerUpManager::Empty;
    // Goes through all fighters, not just those in the zone, so nobody carries a gift into the
    // break.
    for (Fighter* fighter : all_of<Fighter>()) RefreshStats(*fighter);
}

void DuelmarkPlayerPowerUpManager::despawn() {
    powerupZone->trigger("Despawn");
    // Without this, a gift that ends 0.05 s after it began would hide its icon at 0.10 s and then
    // show it at 0.15 s, for good.
    cancel("show icon");
    // The old icon: the next one may have come by then.
    delay(0.05f, [icon = icon_] { icon->set_active(false); });
}

// A gift that is on at this moment stays on, since its end is cancelled as well.
void DuelmarkPlayerPowerUpManager::StopPowerUps() {
    cancel("GeneratePowerUp");
    cancel("EndPowerUp");
}

// Sets no end: the gift lasts until CancelPowerUp.
void DuelmarkPlayerPowerUpManager::StartPowerUp(const std::string& powerUpName) {
    powerUpIsOn = true;
    for (const PowerUp& each : power_ups())
        if (each.name == powerUpName) begin(each);
}

void DuelmarkPlayerPowerUpManager::CheckIfInTheZone() {
    std::vector<Collider2*> inside;
    Physics2::in_circle(vec2(transform().position()), powerUpRadius, inside);
    // A fighter with several colliders in the circle may get the gift more than once. That does no
    // harm as long as the effects assign values instead of adding or multiplying.
    for (const Collider2* collider : inside)
        if (auto* fighter = collider->get<Fighter>()) (this->*powerUpCallback)(*fighter);
}

void DuelmarkPlayerPowerUpManager::on_trigger_enter(const Contact& contact) {
    auto* fighter = contact.other.get<Fighter>();
    if (!fighter) return;
    (this->*powerUpCallback)(*fighter);
    if (powerUpIsOn && scoreCounter && contact.other.get<DuelmarkPlayerPlayer>())
        scoreCounter->InPowerUpZone(true);
}

void DuelmarkPlayerPowerUpManager::on_trigger_exit(const Contact& contact) {
    auto* fighter = contact.other.get<Fighter>();
    if (!fighter) return;
    if (powerUpIsOn) {
        RefreshStats(*fighter);
        if (scoreCounter && contact.other.get<DuelmarkPlayerPlayer>()) scoreCounter->InPowerUpZone(false);
    }
    // Outside the check, so a pending shield is withdrawn even if the fighter leaves during a
    // break.
    fighter->isGettingShield = false;
}

// Takes back what the five effects set. A new effect that changes another field needs its reset
// here. A shield already gained is left alone: hasShield isn't touched, just the wish for one.
void DuelmarkPlayerPowerUpManager::RefreshStats(Fighter& fighter) {
    fighter.isTripleShooting = false;
    fighter.healthRegenRate = 0;
    fighter.bulletDamageAmplifier = 1;
    fighter.cooldownReductor = 1;
    fighter.isGettingShield = false;
}

void DuelmarkPlayerPowerUpManager::HealthRegeneration(Fighter& fighter) {
    fighter.healthRegenRate = healthRegenRate;
}
void DuelmarkPlayerPowerUpManager::DamageIncrease(Fighter& fighter) {
    fighter.bulletDamageAmplifier = damageIncreaseRate;
}
void DuelmarkPlayerPowerUpManager::CooldownReduction(Fighter& fighter) {
    fighter.cooldownReductor = cooldownReductionRate;
}
void DuelmarkPlayerPowerUpManager::TripleShooting(Fighter& fighter) {
    // With canTripleShoot off, this gift can be drawn but changes nothing.
    fighter.isTripleShooting = canTripleShoot;
}
void DuelmarkPlayerPowerUpManager::Shield(Fighter& fighter) {
    fighter.isGettingShield = true;
}

}  // namespace vt::duel
