#pragma once

#include <array>
#include <vector>

#include "games/chrome_hosted/helicopter/levels.h"
#include "games/common/pool.h"
#include "hub/singleton.h"

namespace vt::helicopter {

/// Runs a level from the first touch to its last boss, and counts. A new run is a new scene: all begins as it
/// is set here.
class Helicopter_HGameController : public MonoSingleton<Helicopter_HGameController> {
  public:
    int mapLevel = 0;
    bool helicopteCanTouch = false;

    bool StartFire = false;  // the player has touched the screen
    bool GameOver = false;
    bool Win = false;
    bool BossDead_1 = false, BossDead_2 = false;  // those that don't end their level

    int GetDataScore = 0;
    int enemyAmount = 0;  // that have come
    int parachutistAmount = 0, Coin = 0, KilledEnemy = 0;
    int EnemyBonus = 0, BossBonus = 0, RescueBonus = 0;

    std::array<Pool::Make, enemy_kinds> enemyPrefabs;
    Ref<Object> enemyHolder;
    Pool enemyBullets, rockets;
    Pool coins;
    Ref<Object> parachutist;
    Ref<Object> normalBoss, normalBoss2, bigBoss;
    std::vector<Ref<Object>> bonusCoin, obstacles, belvedere;

    void on_started() override;

    void choose_level(int number);
    /// Begins what the level sends.
    void StartLevel();
    void UpdateScore();
    /// A coin was picked up.
    void UpdateCoin();
    /// A parachutist was picked up.
    void Rescue();
    /// The last boss of the level is destroyed.
    void Victory();

    void SpawnBounty(int amount, vec3 position);
    void explode(vec3 place, float size = 1) const;
    void sparkle(vec3 place) const;

  private:
    Sequence SetUpLevel();
    Sequence send_wave();
    Sequence perform(Action action);
    Sequence send_burst();
    Sequence play_fifth_level();
    Sequence play_last_level();
    Sequence EndLevel();

    const Level& level() const { return level_of(mapLevel); }
    Object& CreateNewEnemy(EnemyKind kind);
    bool spawn(EnemyKind kind);
    void spawn_first(EnemyKind kind);
    void send_boss(const Ref<Object>& boss);

    std::array<std::vector<Ref<Object>>, enemy_kinds> enemies_;
};

inline Helicopter_HGameController& game() {
    return *Helicopter_HGameController::Instance;
}

}  // namespace vt::helicopter
