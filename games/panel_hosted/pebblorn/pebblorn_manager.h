#pragma once

#include <functional>
#include <map>
#include <set>

#include "engine/assets/picture_set.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/common/gesture.h"
#include "games/common/goal_bar.h"
#include "games/common/pool.h"
#include "games/panel_hosted/pebblorn/pebblorn_field.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::pebblorn {

/// Of the game's own.
std::shared_ptr<const Picture> picture(const std::string& name);

/// What lasts from run to run.
struct Ball_Data {
    static int GetCoinsCount();
    static void SetCoinsCount(int coins);
    static int GetBestScore();
    static void SetBestScore(int score);
    static Gun gun();
    static void SetShootPower(int power);
    static void SetShootSpeed(float interval);
};

class Ball_GameManager;

/// The home screen's shop: both upgrades count from the next run on.
class Ball_UpgradeManager : public Component {
  public:
    Ref<Label> _coinsCountText, _speedTab, _speedT, _powerTab, _powerT;
    Ref<UGUI_GameBase> gameBase;
    Ref<Ball_GameManager> _GameManager;

    void on_started() override { refresh(); }
    void UpgradeSpeedAbility();
    void UpgradePowerAbility();
    void refresh();

  private:
    bool pay(const Upgrade& upgrade);
    static void show(const std::string& what, const Upgrade& upgrade, Label& level, Label& button);
};

/// Runs the game: the cart follows the finger and fires while it is held.
class Ball_GameManager : public Component {
  public:
    Pool stones, bullets;
    Ref<Object> Player;  // the cart
    Ref<Object> Floor;
    Ref<Object> camera;
    Ref<Object> Scenery;     // stands on the floor
    Ref<Object> Parachute;   // with a gift
    Ref<Object> HomeScreen;  // before the first press
    Ref<GoalBar> goal;       // the next upgrade
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;

    void on_started() override;
    void on_frame() override;
    /// What was reached in a run that is left counts too.
    void on_destroyed() override { keep_best(); }
    /// The cart as it shoots now: more and thicker barrels with more power.
    void show_gun(bool wide);
    /// Fires a few times in the shop, to show what was bought.
    void try_gun();

    /// The start panel was passed: the home screen shows.
    void Init();

  private:
    enum class Phase { waiting, home, running, finished };

    void StartGame();
    void FinishGame();
    void show_how_to_shoot();
    void steer();
    void shoot();
    void react(const Event& event);
    void keep_best() const;
    void burst_giant(vec2 place);
    void catch_gift(const Event& event);
    void tell(const std::string& words, std::shared_ptr<const Picture> picture);
    void introduce(const Stone& stone);
    void show_scenery();
    void show_gift();
    void show_stones();
    Object& make_visible(const Stone& stone);
    void show_bullets();
    void show_bullet(Sprite& bullet) const;
    void throw_coins(vec2 place, int coins);
    void show_goal();

    Field field_;
    HelpingHand hand_;
    PictureSet sprites;
    std::map<int, Ref<Object>> shown_;  // the stones' objects by their numbers
    Phase phase_ = Phase::waiting;
    double opened_ = 0;  // the shop, when
    Gun gun_;
    float PosY = 0;
    float half_width_ = 5;
    float since_shot_ = 0;
    float last_x_ = 0;
    float finger_ = 0;  // where the cart goes
    int score_ = 0;
    int skin_ = 0;
    int giants_ = 0;          // burst in this run
    std::set<Bounce> known_;  // bounces that were announced
    bool wide_ = false;
    bool gift_told_ = false;
};

}  // namespace vt::pebblorn
