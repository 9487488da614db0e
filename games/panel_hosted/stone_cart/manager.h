#pragma once

#include <functional>
#include <map>

#include "engine/assets/picture_set.h"
#include "engine/draw/sprite.h"
#include "engine/ui/build.h"
#include "games/common/pool.h"
#include "games/panel_hosted/stone_cart/field.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::stone_cart {

/// Where the bullets leave the cart, from its middle.
inline constexpr float muzzles[] = {-0.2f, 0, 0.2f};
inline constexpr float wall_width = 0.2f;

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

/// The home screen's shop: both upgrades count from the next run on.
class Ball_UpgradeManager : public Component {
  public:
    Ref<Label> _coinsCountText, _speedTab, _speedT, _powerTab, _powerT;
    Ref<UGUI_GameBase> gameBase;

    void on_started() override;
    void UpgradeSpeedAbility();
    void UpgradePowerAbility();

  private:
    void UpdateSpeedText();
    void UpdatePowerText();
    bool pay(const Upgrade& upgrade);
    static void show(const Upgrade& upgrade, Label& level, Label& button);
};

/// Runs the game: the cart follows the finger and fires while it is held.
class Ball_GameManager : public Component {
  public:
    Pool stones, bullets;
    Ref<Object> Player;  // the cart
    Ref<Object> Floor, Walls, Scenery;
    Ref<Object> camera;
    Ref<Object> HomeScreen;  // before the first press
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;

    void on_started() override;
    void on_frame() override;

    /// The start panel was passed: the home screen shows.
    void Init();

  private:
    enum class Phase { waiting, home, running, finished };

    void place_surroundings(float wall);
    void StartGame();
    void FinishGame();
    void steer();
    void shoot();
    void react(const Event& event);
    void show_stones();
    Object& make_visible(const Stone& stone);
    void show_bullets();
    void throw_coins(vec2 place, int coins);

    Field field_;
    PictureSet sprites;
    std::map<int, Ref<Object>> shown_;  // the stones' objects by their numbers
    Phase phase_ = Phase::waiting;
    Gun gun_;
    float PosY = 0;
    float half_width_ = 5;  // of the view
    Bounds bounds_;
    vec3 view_{0};  // where the camera is during a run
    float since_shot_ = 0;
    float last_x_ = 0;
    float finger_ = 0;  // where the cart goes
    int score_ = 0;
    int skin_ = 0;
};

}  // namespace vt::stone_cart
