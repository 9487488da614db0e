// Planes at war: the player's plane follows the finger and fires by itself at what comes down the sky.
// Whatever touches it ends the run.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "games/common/pool.h"
#include "games/panel_hosted/plane_wars/plane_wars_guns.h"
#include "games/panel_hosted/plane_wars/plane_wars_sky.h"
#include "games/panel_hosted/plane_wars/plane_wars_stars.h"
#include "games/panel_hosted/plane_wars/plane_wars_waves.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::plane_wars {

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
    float width;  // of its picture
    int skins;    // that it may wear
    float first;  // seconds until the first one comes, and until each next one
    float every;

    bool boss() const { return type >= PlaneWars_EnemyType::Boss_1; }
    /// What the names of its pictures begin with.
    std::string skin(int number) const;
};

/// How hard a difficulty is.
struct Level {
    int toughness;  // hit points and speed of the enemies, in those of their kind
    float speed;
    int first_guns;         // of all_guns()
    float hunters;          // share of the small enemies that come in above the player
    float calm;             // seconds at the start in which none does
    float between_shields;  // seconds
    int squad_planes;       // of the first one
    float first_squad;      // seconds until it comes
    float between_squads;   // at first
    float squad_speed;      // units a second, of the first one
    float rush;             // share of it by which each next one is faster
    int tougher;            // squads until the next one takes a hit more
};
const Level& level_of(int difficulty);

/// The bar lies so far over the upper edge.
constexpr float bar_height = 1.3f;

/// Shows a plane's two pictures.
void show_layers(Object& plane, const std::string& name);

class PlaneWars_Enemy : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    const Kind* kind = nullptr;
    Ref<Sprite> gauge;  // of a boss: how much it still takes

    void on_enabled() override;
    void on_disabled() override;
    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

    /// Flies with others in this life; for one that isn't awake yet.
    void join(int squad, int rank, int extra_bloom);
    void take_hit(int power = 1);

  private:
    void enter(float side);
    void fly();
    float aside(vec3 place) const;
    void sweep();
    const PlaneWars_Enemy* neighbour() const;
    void show_gauge();

    float Speed = 0;
    int Bloom = 0;  // that it begins its next life with
    int bloom = 0;  // left
    int full = 0;   // of this life
    float timer = 0;
    float vector = 1;  // a boss's way: to the left
    int squad_ = -1;   // none
    int rank_ = 0;     // in it
    int extra_ = 0;    // hit points of late squads
};

class PlaneWars_Player : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    std::vector<Ref<Object>> wing_men;
    Ref<Object> shield;
    float smoothing = 18;     // how fast it follows the finger
    float FireSpeed = 0.24f;  // seconds between volleys

    void StartInit(int difficulty);
    const Guns& guns() const;
    /// The next ones; false when it has the best.
    bool upgrade();
    /// Whether it has stayed where it is for long.
    bool rests() const;
    /// The next touch ends only the shield.
    void protect();
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void say(const std::string& words);
    void steer();
    void lose_shield(Object& culprit);

    int level_ = 0;  // of the guns
    float timer = 0;
    float lean = 0;  // degrees, to the left
    double safe_until = 0;
    float rests_at = 0;
    double moved = 0;  // when it last went far from there
};

class PlaneWars_Bullet : public Component {
  public:
    Ref<PlaneWars_GameManager> gameManager;
    PlaneWars_BullettType type = PlaneWars_BullettType::None;
    int power = 1;    // hit points that it takes
    float drift = 0;  // units to the right while it flies one up or down
    void on_frame() override;
};

/// Runs the game.
class PlaneWars_GameManager : public Component {
  public:
    float BulletFlySpeed = 4;
    Ref<Sprite> BgSpriteRenderer;
    Ref<PlaneWars_Player> planeWars;
    Ref<Object> canvas;  // for the hint
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;
    std::vector<Pool> enemies;  // by kind
    std::vector<Pool> bullets;  // by their type
    Ref<Stars> stars;
    Ref<Sky> sky;
    Ref<Waves> waves;

    void on_started() override;

    void StartGame();
    /// The player has taken hold of the plane.
    void steered();
    void BulletFire(vec3 place, PlaneWars_BullettType type, float drift = 0);
    /// The drift of a bullet that comes for the player, as far as it may.
    float aim(vec3 from) const;
    void shoot(vec3 place, const Gun& gun);
    /// A few words in the bar, where they cover nothing.
    void announce(const std::string& words);
    void AddScore(int score, vec3 place);
    void TransBoom(vec3 place, float size);
    /// Leaves a ringed picture of what ended the run.
    void mark(const Object& culprit);
    /// Shoots down all small enemies in view, and hits the bosses.
    void blast();
    /// Takes away bullets, and small enemies that are near.
    void clear_around(vec3 place);
    /// Whether a new enemy comes in above the player: the second gunner does and at least every other
    /// one after it, and all do when he rests, so that nobody can stay where he is.
    bool hunts(const Kind& kind);
    /// The first seconds of a run, in which nothing comes for the player.
    bool calm() const;
    /// How fast something comes down at a height: what is half hidden by the bar hurries into view.
    float pace(float height, float half_size, float speed) const;
    void GameOver();

    bool running() const { return IsStartGame; }
    int difficulty() const { return difficulty_; }
    vec2 half_view() const { return half_; }

  private:
    vec2 half_{0};
    int difficulty_ = 0;
    int Score = 0;
    int gunners_ = 0;  // that have come
    double started_ = 0;
    Ref<Object> hint_;
    bool IsStartGame = false;
};

/// The kinds of enemies in the order in which they come.
const std::vector<Kind>& kinds();

}  // namespace vt::plane_wars
