/*
 * Drives a run from start to crash and keeps its score. Points come from pickups, passed obstacles
 * and, in Free mode, a repeating timer; they go into run_, whose advance() tells when a new level
 * begins with text, slow motion and perhaps a new style. isGameOver guards the entry points, so
 * scoring works only within a run. Other parts learn of start, points, pause and crash through
 * global events, and some listeners read this object's state at once, so the order of the calls
 * matters.
 */
#include "games/arcade/box_tunnel/game_manager.h"

#include <cstdio>

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/holds_time.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/box_tunnel/camera.h"
#include "games/arcade/box_tunnel/events.h"
#include "games/arcade/box_tunnel/flash.h"
#include "games/arcade/box_tunnel/game_speed.h"
#include "games/arcade/box_tunnel/options.h"
#include "games/arcade/box_tunnel/panels.h"
#include "games/arcade/box_tunnel/player.h"
#include "games/arcade/box_tunnel/scenes.h"
#include "games/arcade/box_tunnel/style.h"
#include "hub/game.h"

namespace vt::box_tunnel {
namespace {

// Short numbers are filled up with zeros, 42 to "000042"; longer ones are shown whole, and the
// buffer has room for any int.
std::string six_digits(int number) {
    char text[16];
    std::snprintf(text, sizeof text, "%06d", number);
    return text;
}

}  // namespace

void zr_GameManager::on_created() {
    // Any stored number but 2 means PickUp.
    run_.mode =
        Preferences::integer(zr_KeyMasters::GameMode, 1) == 2 ? zr_GameMode::Free : zr_GameMode::PickUp;
    apply_sound();
    ChangeQualityGame(read_switch(zr_KeyMasters::Quality, true));
    // Entry i belongs to the mode with the number i + 1; the other mode's display is switched off.
    for (std::size_t i = 0; i < GameModeScore.size(); ++i)
        GameModeScore[i]->set_active(static_cast<int>(i) + 1 == static_cast<int>(run_.mode));
    Time::set_frame_rate(60);
    mixer->fade(1, 1);
    LevelText->style.color.a = SubLevelText->style.color.a = 0;
    player_place_ = player->transform().local_position();
}

void zr_GameManager::on_started() {
    if (read_switch(zr_KeyMasters::Sound, true)) hub::begin_music(*music);
    zr_Stylish::Instance()->WallHorizonatalMatTexyrue();
}

void zr_GameManager::on_frame() {
    apply_sound();
    for (const Ref<Repeating>& marks : LevelMats) marks->speed.z = -10 * ScrollSpeed();
    // Asked for within a run only: else a phone's Back key leaves the training.
    if (!isGameOver && Input::pressed("escape")) Pause();
}

void zr_GameManager::ChangeQualityGame(bool low) {
    constexpr float begin = 100, end = 128;  // in front of where obstacles appear
    air->fog_start = begin;
    air->fog_end = low ? 0 : end;
}

// isGameOver is cleared only near the end, so until then set_point(), SetProgresivePoint() and
// GameOver() return at once, even if a listener of the start event calls them.
void zr_GameManager::StartGame() {
    if (!isGameOver) return;  // pressed twice
    mixer->fade(0, 1.5f);
    player->set_active(true);
    zr_GlobalEvents::OnStartPlay();
    zr_ChangerManager::Instance()->Change(zr_LevelSides::Down, false, false);
    run_.begin();
    CacheScore = 0;
    show_progress();
    // The first tick comes after a second, later ones every RateTimeScore seconds, until
    // GameOver() cancels "Score".
    if (mode() == zr_GameMode::Free)
        delay(
            "Score", 1, [this] { count_time(); }, RateTimeScore);
    zr_GlobalEvents::OnPoint(0);
    isGameOver = false;
    zr_Stylish::Instance()->ChangeStyle(0);
    ++PlayTimes;
    ShowLevelText(1.5f);
}

// Takes the new total, not what is added. The bar gets its share before advance() may move on to
// another level.
void zr_GameManager::set_point(int points) {
    if (isGameOver) return;
    CacheScore = run_.point = points;
    zr_GlobalEvents::OnPoint(points);
    hub::play("BoxPoint");
    FilledScoreImg->set_value(run_.next_share());
    ++run_.PointByLevel;
    zr_Showwave::Instance()->Play("middle", Color::black, zr_Showwave::Type::Vignette);
    if (run_.advance()) OnSpeedLevel();
    zr_Shaker::Instance()->Do(mode() == zr_GameMode::PickUp ? zr_Shaker::point : zr_Shaker::progress);
}

void zr_GameManager::count_time() {
    // The cast drops the fraction, so 4.9 adds 4.
    run_.progresiveScore += static_cast<int>(Random::real(PerSecondPoints.x, PerSecondPoints.y));
    show_progress();
    if (run_.advance()) OnSpeedLevel();
}

void zr_GameManager::show_progress() const {
    ProgresiveScoreText->set_text(six_digits(run_.progresiveScore));
}

// Doesn't call advance() itself: a level earned here is noticed at the next count_time() or
// set_point().
void zr_GameManager::SetProgresivePoint(int points) {
    if (isGameOver) return;
    hub::play("BoxPass");
    run_.progresiveScore += points;
    show_progress();
    // The floating label copies the whole score just shown, not the points added.
    ScorePAnim->need<Label>().set_text(ProgresiveScoreText->text);
    zr_Shaker::Instance()->Do(zr_Shaker::progress);
    ScorePAnim->play("point");
    zr_Showwave::Instance()->Play("little", Color::black, zr_Showwave::Type::Vignette);
}

void zr_GameManager::OnSpeedLevel() {
    zr_Stylish& style = *zr_Stylish::Instance();
    style.WallHorizonatalMatTexyrue();
    ShowLevelText(3);
    zr_SlowMotion::Instance()->DoSlow(2, 0.1f, true);
    // Only levels marked as new change the style; the others get just text and slow motion.
    if (levels()[static_cast<std::size_t>(run_.lastLevel)].isNewLevel)
        style.ChangeStyle(run_.CurrentCompleteLevel);
}

void zr_GameManager::ShowLevelText(float hideIn) {
    const auto fade = [](Label& text, float alpha, float seconds) {
        // Real time, because OnSpeedLevel() slows the game while the text fades in.
        fade_to(text, alpha, seconds).in_real_time();
    };
    const zr_LevelInfo& level = levels()[static_cast<std::size_t>(run_.lastLevel)];
    const std::string_view second = level.SubName;
    LevelText->set_text(level.Name);
    // Without a second line the old text stays in place, so that it can fade out instead of
    // vanishing.
    if (!second.empty()) SubLevelText->set_text(second);
    fade(*LevelText, 1, second.empty() ? 2 : 1.5f);
    fade(*SubLevelText, second.empty() ? 0 : 1, 2);
    // Drops the hiding still due from an earlier text, which would take this one away too soon.
    cancel("HideLevelText");
    delay("HideLevelText", hideIn, [this, fade] {
        fade(*LevelText, 0, 2);
        fade(*SubLevelText, 0, 1.5f);
    });
}

void zr_GameManager::GameOver() {
    if (isGameOver) return;
    // Unpausing comes first, so that time runs again. stop_all() then cuts off the closing
    // sequence that Pause() began, which is why the window is switched off by hand.
    if (isPause) Pause();
    stop_all();
    PauseAnim->object().set_active(false);
    isGameOver = true;
    // Must come before OnFailGame, whose listener shows the stored records and CacheScore, and
    // before run_.reset(), since it reads the run's score.
    SetScores();
    zr_Showwave::Instance()->Play("full", Color::white, zr_Showwave::Type::Full);
    cancel("Score");
    mixer->fade(1, 1);
    hub::play("BoxCrash");
    zr_GlobalEvents::OnFailGame();
    zr_Shaker::Instance()->Do(zr_Shaker::game_over);
    FilledScoreImg->set_value(0);
    run_.reset();
    player->transform().set_local_position(player_place_);
}

void zr_GameManager::SetScores() {
    const bool picks = mode() == zr_GameMode::PickUp;
    const char* best = picks ? zr_KeyMasters::BestScore : zr_KeyMasters::BestScoreProgresive;
    const char* last = picks ? zr_KeyMasters::LastScore : zr_KeyMasters::LastScoreProgresive;
    CacheScore = run_.score();
    if (PlayTimes > 1) {
        Preferences::set(last, CacheLastScore);
        CacheLastScore = CacheScore;
    } else {
        CacheLastScore = Preferences::integer(last);
    }
    // An equal score is no new record.
    if (Preferences::integer(best) < CacheScore) {
        Preferences::set(best, CacheScore);
        zr_GlobalEvents::OnNewHighScore(true);
    }
    Preferences::save();
}

void zr_GameManager::Pause() {
    isPause = !isPause;
    zr_GlobalEvents::OnPause(isPause);
    // A closing still under way would otherwise hide the window after it was opened again.
    stop("ClosePause");
    if (isPause) {
        mixer->fade(1, 0.01f);
        open_pause_window();
    } else {
        run(close_pause_window(), "ClosePause");
        mixer->fade(0, 1.5f);
        set_game_speed(1);
    }
}

void zr_GameManager::open_pause_window() const {
    PauseAnim->object().set_active(true);
    PauseAnim->need<HoldsTime>().set_enabled(true);
    show(*PauseAnim, true);
}

/// Time goes on at the press, and the window goes meanwhile.
Sequence zr_GameManager::close_pause_window() {
    PauseAnim->need<HoldsTime>().set_enabled(false);
    show(*PauseAnim, false);
    // Waits in game time, which works because the hold on time was let go above.
    co_await seconds(panel_seconds);
    PauseAnim->object().set_active(false);
}

void zr_GameManager::ShowLoaderboard() {
    if (Settlement->object().active()) return;  // pressed twice
    // CacheScore still holds the finished run's score here, although run_ has been reset.
    Settlement->SetEndDate(CacheScore, "方块冲冲冲", true, UGUI_Settlement::GameType::PassLevel,
                           UGUI_Settlement::none);
}

void zr_GameManager::Quit() {
    Scenes::load(menu_scene);
}

}  // namespace vt::box_tunnel
