#pragma once

#include "games/chrome_hosted/zigzag_stairs/path.h"
#include "games/common/pool.h"
#include "hub/chrome/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::zigzag_stairs {

/// One step: it falls when its time has run out, with whoever stands on it, and is gone a second later.
class Stairvex_PlatFormScript : public Component {
  public:
    Step step;
    float fallTime = 0;

    void on_enabled() override;
    void on_frame() override;
    /// Where somebody stands on it.
    vec2 top() const;

  private:
    void collapse();
    void hide_soon();

    float speed_ = 0;
};

/// The character: hops one step up to the left or right.
class Stairvex_PlayerController : public Component {
  public:
    void on_frame() override;
    void set_skin(int skin);
    /// Where it stands before the first hop.
    void stand_on(Stairvex_PlatFormScript& step);

  private:
    void hop(bool left);
    void move(float seconds);
    void sink_onto(Stairvex_PlatFormScript& step);
    void land();
    void stand();
    void fall();
    void hit_obstacle();

    Ref<Stairvex_PlatFormScript> ground_;  // it stands on, or hopped from
    vec2 from_{0}, target_{0};
    float hop_time_ = -1;  // seconds since it began to hop; below 0: it stands
    float speed_ = 0;      // downwards
    bool blocked_ = false;
    bool dead_ = false;
};

/// Runs the game: lays the path, counts, and ends.
class Stairvex_GameManager : public MonoSingleton<Stairvex_GameManager> {
  public:
    Pool platforms, diamonds;
    Ref<Stairvex_PlayerController> player;
    Ref<Object> camera;

    void on_started() override;
    void on_late_frame() override;

    /// Begins a run with the player's choice.
    void Init();
    /// The character hops: the path grows by a step.
    void PlayerMove();
    void AddGameScore();
    void collect_diamond(vec2 place);
    void end();

    /// The step that was laid there, also when it falls, or none.
    Stairvex_PlatFormScript* step_at(vec2 place) const;
    bool running() const { return IsGameStarted && !IsGameOver; }
    /// Whether the character has hopped.
    bool moving() const { return IsPlayMove; }
    /// Whether something is so far below the camera that nobody comes back from there.
    bool is_lost(const Object& thing) const;
    const std::string& theme() const { return theme_; }

  private:
    void DecidePath();

    Ref<FGUIManager> FGUI;
    Path path_;
    std::string theme_;
    float FallTime = 7;
    int GameScore = 0;
    int GameDiamond = 0;
    bool IsGameStarted = false;
    bool IsGameOver = false;
    bool IsPlayMove = false;
    vec2 camera_speed_{0};
    vec2 offset_{0};
};

}  // namespace vt::zigzag_stairs
