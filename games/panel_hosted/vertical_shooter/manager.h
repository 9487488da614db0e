// Planes at war: the player's plane follows the finger and fires by itself at what comes down the sky.
// Whatever touches it ends the run.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/common/pool.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::vertical_shooter {

class PlaneWars_GameManager;

enum class PlaneWars_EnemyType { None, Enemy_1, Enemy_2, Enemy_3, Boss_1, Boss_2 };
enum class PlaneWars_BullettType { None, EnemyBullet, BossBullet, PlayerBullet };

/// What the enemies of one kind have in common.
struct Kind {
    PlaneWars_EnemyType type;
    PlaneWars_BullettType bullet;
    float Speed;  // units a second
    int Bloom;    // hit points
    int Score;    // for shooting it down
    float Timer;  // seconds between its shots; 0: it doesn't shoot
    float size;   // of its picture
    int skins;    // that it may wear
    float first;  // seconds until the first one comes, and until each next one
    float every;

    bool boss() const { return type >= PlaneWars_EnemyType::Boss_1; }
    /// What the names of its pictures begin with.
    std::string skin(int number) const;
    /// Where its middle is, seen from its place: a boss's is there, the others hang below theirs, so that
    /// they are out of view once that has left it.
    vec3 middle() const { return {0, boss() ? 0 : -size / 2, 0}; }
};
/// In the order in which they come.
const std::vector<Kind>& kinds();

/// How hard a difficulty is.
struct Level {
    int toughness;  // hit points and speed of the enemies, in those of their kind
    float speed;
    std::vector<vec2> guns;  // their places on the player's plane
};
const Level& level_of(int difficulty);

/// Shows a plane's two pictures.
void show_layers(Object& plane, const std::string& name);

class PlaneWars_Enemy : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    const Kind* kind = nullptr;

    vec3 middle() const { return transform().position() + kind->middle(); }

    void on_enabled() override;
    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void fly();
    void sweep();
    void fire();

    float Speed = 0;
    int Bloom = 0;  // that it begins its next life with
    int bloom = 0;  // left
    float timer = 0;
    float vector = 1;  // a boss's way: to the left
};

class PlaneWars_Player : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    float smoothing = 18;     // how fast it follows the finger
    float FireSpeed = 0.24f;  // seconds between volleys

    void StartInit(int difficulty);
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void steer();

    float timer = 0;
    float lean = 0;  // degrees, to the left
};

class PlaneWars_Bullet : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    PlaneWars_BullettType type = PlaneWars_BullettType::None;
    void on_frame() override;
};

/// Runs the game.
class PlaneWars_GameManager : public Component {
  public:
    float BulletFlySpeed = 4;
    Ref<Sprite> BgSpriteRenderer;
    Ref<PlaneWars_Player> planeWars;
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;
    std::vector<Pool> enemies;  // by kind
    std::vector<Pool> bullets;  // by their type

    void on_started() override;

    void StartGame();
    void BulletFire(vec3 place, PlaneWars_BullettType type);
    void AddScore(int score, vec3 place);
    void TransBoom(vec3 place, float size);
    void GameOver();

    bool running() const { return IsStartGame; }
    int difficulty() const { return difficulty_; }
    vec2 half_view() const { return half_; }

  private:
    void CreatEnemy(Pool& pool);

    vec2 half_{0};
    int difficulty_ = 0;
    int Score = 0;
    bool IsStartGame = false;
};

}  // namespace vt::vertical_shooter
