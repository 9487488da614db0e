#pragma once

#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "games/common/singleton_component.h"

namespace vt::duel {

/// A fighter of the roster, and what makes it differ from the others.
struct DuelmarkPlayerScriptableCharacter {
    std::string name;      // as the label says it
    std::string pictures;  // how the names of its pictures begin
    float maxSpeedX = 0;
    float maxSpeedY = 0;
    float healthRegenRate = 0;  // in each update
    float bulletDamageAmplifier = 1;
    float cooldownReductor = 1;  // of the time between shots
    vec2 shieldPosition{0};
    vec2 offset{0};  // of the hit area
    vec2 size{1};
    vec2 firePoint{0};
    std::string bulletPrefab;
    float maxHealth = 0;
    float speed = 0;  // the force of a shot's recoil
    float bulletSpeed = 0;
    float bulletDamage = 0;
    float fireRate = 0;           // seconds between shots
    std::string additionalStuff;  // a template that goes with the fighter; none: nothing does
};

/// Gives a fighter's animator its states.
using AnimationController = void (*)(Animator&);

/// What was chosen in the menu, for as long as the player stays in the game; and the roster.
class DuelmarkPlayerMenuSettings : public SingletonComponent<DuelmarkPlayerMenuSettings> {
  public:
    // Which events may change the arena,
    bool noWalls = true;
    bool randomWalls = true;
    bool bouncyBullets = true;
    bool randomExplosions = true;
    bool volcano = true;
    // and what the zone may give.
    bool increasedDamage = true;
    bool healthRegen = true;
    bool cooldownReduction = true;
    bool tripleBullet = true;
    bool shield = true;

    std::string difficulty = "Easy";  // or "Medium", "Hard"
    std::vector<DuelmarkPlayerScriptableCharacter> scriptableCharacters;
    std::vector<AnimationController> animators;  // of the same characters
    int enemyIndex = 0;                          // the opponent of this match
    std::string levelName = "Menu";              // the screen that was asked for last

    bool in_match() const { return levelName == "Gameplay"; }
    bool in_tutorial() const { return levelName == "Tutorial"; }
    bool in_character_select() const { return levelName == "CharacterSelect"; }

    /// The character that the player chose; the nearest one where the roster lacks it.
    int chosen_character() const;
    void choose_character(int index);
};

}  // namespace vt::duel
