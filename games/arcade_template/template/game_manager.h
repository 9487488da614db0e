#pragma once

#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/arcade_template/template/score_manager.h"
#include "games/arcade_template/template/sound_manager.h"
#include "games/common/of_this_run.h"

namespace vt::arcade_template {

/// The states of a run. A run lives inside one scene load: the title waits for the play button, and a restart
/// loads the scene anew and starts at once. Each game derives its own manager from OwnGameManager.
template <const Variant& variant>
class GameManager : public Manager<GameManager<variant>, variant.game_manager> {
  public:
    static constexpr int run_order = 20;  // wakes and starts after the world and the screens

    /// The new state and the old one.
    static inline Event<RunState, RunState> GameStateChanged;

    /// Frames a second.
    int targetFrameRate = 30;

    /// Ends of runs since the process began.
    static int GameCount() { return game_count_; }

    RunState GameState() const { return state_; }
    void SetGameState(RunState state) {
        if (state == state_) return;
        const RunState old = std::exchange(state_, state);
        GameStateChanged(state, old);
    }
    static bool is_playing() {
        return GameManager::Instance && GameManager::Instance->state_ == RunState::Playing;
    }

    /// Whether the next scene load is a restart, which starts without the title. Not when the host begins
    /// another run meanwhile.
    static bool isRestart() { return restarts_; }
    /// On the first frame of a scene; starts at once after a restart.
    virtual void PrepareGame() {
        SetGameState(RunState::Prepare);
        const bool restarts = isRestart();
        restarts_ = false;
        if (restarts) StartGame();
    }
    /// The play button. A second press changes nothing.
    void StartGame() {
        if (!std::exchange(start_asked_, true)) start_run();
    }
    void GameOver() {
        if (variant.sounds_at_end) sound_end();
        SetGameState(RunState::GameOver);
        ++game_count_;
        on_game_over();
    }
    /// Loads the scene anew after scaled seconds.
    void RestartGame(float delay) { this->run(restart(delay)); }

    void on_started() override {
        Time::set_frame_rate(targetFrameRate);
        ScoreManager<variant>::Instance->Reset();
        PrepareGame();
    }

  protected:
    /// What StartGame does; one that waits for something calls begin_playing later.
    virtual void start_run() { begin_playing(); }
    void begin_playing() {
        SetGameState(RunState::Playing);
        SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
        if (variant.plays_music == Variant::Music::with_run) sounds.PlayMusic(sounds.background);
    }
    /// After the state has changed.
    virtual void on_game_over() {}

  private:
    void sound_end() {
        SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
        if (variant.plays_music == Variant::Music::with_run) sounds.StopMusic();
        sounds.PlaySound(sounds.gameOver);
    }
    Sequence restart(float delay) {
        co_await seconds(delay);
        restarts_ = true;
        Scenes::reload();
    }

    static inline int game_count_ = 0;
    static inline OfThisRun<bool> restarts_;

    RunState state_ = RunState::Prepare;
    bool start_asked_ = false;
};

/// Base of a game's own manager, which is also known by its own type:
///
///     class TK_GameManager : public OwnGameManager<TK_GameManager, variant> {
///         void start_run() override { run(DelayStartGame(0.05f)); }  // which ends with begin_playing()
///     };
template <class Own, const Variant& variant>
class OwnGameManager : public GameManager<variant> {
  public:
    static inline Ref<Own> Instance;

  protected:
    void on_waking() override {
        GameManager<variant>::on_waking();
        Instance = static_cast<Own*>(this);
    }
};

}  // namespace vt::arcade_template
