#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "games/chrome_hosted/stairvex/stairvex_friends.h"
#include "games/chrome_hosted/stairvex/stairvex_path.h"
#include "games/chrome_hosted/stairvex/stairvex_sky.h"
#include "games/common/goal_bar.h"
#include "games/common/pool.h"
#include "games/common/praise.h"
#include "hub/chrome_hosted/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::stairvex {

constexpr int cheer_every = 15;  // points

/// One step: when its time has run out it sinks, and breaks soon after.
class Stairvex_PlatFormScript : public Component {
  public:
    Step step;
    int number = 0;  // its place on the path; 0: on a false branch
    float fallTime = 0;
    bool drops = false;  // it waits above the view until somebody comes near

    void on_enabled() override;
    void on_frame() override;
    /// Whether it still carries somebody.
    bool stands() const { return !broken_; }
    bool trembles() const;
    bool sinks() const { return fallTime < 0; }
    /// Where somebody stands on it.
    vec2 top() const;
    /// Somebody left it: it shows that it won't last.
    void crack();

  private:
    /// Its time runs: cracks grow, it trembles, sinks and breaks.
    void wear(float seconds);
    void break_up();

    bool broken_ = false;
    bool left_ = false;
};

/// The character: hops one step up to the left or right.
class Stairvex_PlayerController : public Component {
  public:
    void on_frame() override;
    void set_skin(int skin);
    /// Where it stands before the first hop.
    void stand_on(Stairvex_PlatFormScript& step);
    /// With the step that it stands on.
    bool sinks() const { return hop_time_ < 0 && ground_ && ground_->sinks(); }

  private:
    void hop(bool left);
    void move(float seconds);
    void land(Stairvex_PlatFormScript* step);
    /// On its step, which it feels giving way.
    void stand();
    void look_down();
    void fall(const char* why);
    void hit_obstacle();

    Ref<Stairvex_PlatFormScript> ground_;  // it stands on, or hopped from
    vec2 from_{0}, target_{0};
    float hop_time_ = -1;  // seconds since it began to hop; below 0: it stands
    float speed_ = 0;      // downwards, after the top of a hop
    float stood_ = 0;      // seconds on this step
    float creak_ = 0;      // seconds until it creaks again
    int creaks_ = 0;
    bool wrong_side_ = false;  // the hop leads where no step is, and there is one on the other side
    bool blocked_ = false;
    bool dead_ = false;
};

/// Runs the game: lays the path, counts, and ends.
class Stairvex_GameManager : public MonoSingleton<Stairvex_GameManager> {
  public:
    Pool platforms, diamonds, clouds;
    Ref<Stairvex_PlayerController> player;
    Ref<Object> camera, canvas;
    Ref<Praise> praise;
    Ref<Stairvex_Sky> sky;
    Ref<Stairvex_Friends> friends;
    Ref<GoalBar> goal;  // who joins next, and how far that is

    void on_started() override;
    void on_late_frame() override;

    /// Begins a run with the player's choice.
    void Init();
    /// The character hops: the path grows by a step.
    void PlayerMove();
    /// It stands on another step.
    void landed(vec2 place);
    void collect_diamond(vec2 place);
    /// `why` is what the player should know.
    void end(const char* why);
    /// A hand taps on the half of the screen that leads on from there, unless one does already.
    void help(vec2 place);

    /// The number of the step that the character stands on or hops to.
    int reached() const;
    bool cloud_at(vec2 place) const;
    /// The step that lies there and still stands, or none.
    Stairvex_PlatFormScript* step_at(vec2 place) const;
    bool running() const { return IsGameStarted && !IsGameOver; }
    bool moving() const { return running() && IsPlayMove; }
    /// How fast the steps' time runs. It holds its breath while one sinks under the character, so that there
    /// is time to jump off; less and less so until the first level is over.
    float pace() const;
    float camera_height() const { return camera->transform().position().y; }
    const std::string& theme() const { return theme_; }
    /// Rises from one cheer to the next.
    float hop_pitch() const { return 1 + 0.02f * static_cast<float>(GameScore % cheer_every); }

  private:
    void DecidePath();
    /// Now and then a cloud beside the way to a step.
    void lay_cloud(const Step& step);
    void AddGameScore();
    /// Somebody joins, and something new comes into view.
    void reach_station();
    void show_goal();
    void show_side(vec2 place);

    Ref<FGUIManager> FGUI;
    Path path_;
    std::string theme_;
    float FallTime = 7;
    int GameScore = 0;
    int GameDiamond = 0;
    int station_ = 0;  // the last one reached
    int quick_ = 0;    // hops in a row without a rest
    double hopped_ = 0;
    Step last_;         // of the path
    int laid_ = -1;     // steps of the path, but for the first
    Ref<Object> hand_;  // shows a beginner where to tap
    bool IsGameStarted = false;
    bool IsGameOver = false;
    bool IsPlayMove = false;
    vec2 camera_speed_{0};
    vec2 offset_{0};
};

}  // namespace vt::stairvex
