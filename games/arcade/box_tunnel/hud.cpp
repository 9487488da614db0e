/*
 * Shows the score, menus, options and combo, driven by events from the game manager and by calls
 * that change settings. Screens are switched on before they animate in, and switched off a while
 * after they begin to animate out. Numbers for the end screen are read from the game manager and
 * the preferences when the run fails. The combo counter runs beside this and needs nothing but the
 * point event and the clock.
 */
#include "games/arcade/box_tunnel/hud.h"

#include <cstdio>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/box_tunnel/events.h"
#include "games/arcade/box_tunnel/game_manager.h"
#include "games/arcade/box_tunnel/options.h"
#include "games/arcade/box_tunnel/panels.h"

namespace vt::box_tunnel {
namespace {

/// A caption with a number below it, whose size is given as if the caption's were 50.
void show_number(Label& text, const char* caption, float size, int number) {
    // The size tag is relative to the caption: 125 becomes 2.50. A text that is too long for the
    // buffer is cut off.
    char shown[96];
    std::snprintf(shown, sizeof shown, "%s\n<size=%.2f><b>%d</b></size>", caption,
                  static_cast<double>(size / 50), number);
    text.set_text(shown);
}

}  // namespace

void zr_UIManager::on_created() {
    zr_GlobalEvents::OnStartPlay.tell(*this, [this] { OnStartPlay(); });
    zr_GlobalEvents::OnFailGame.tell(*this, [this] { OnFailGame(); });
    zr_GlobalEvents::OnNewHighScore.tell(*this, [this](bool OnFinish) {
        if (!OnFinish) return;
        // Told before OnFailGame, so the box is already on when the menu appears; it stays until
        // the next start.
        NewHighScoreBox->set_active(true);
        run(show_new_best());
    });
    zr_GlobalEvents::OnPoint.tell(*this, [this](int point) {
        ScoreText->set_text(std::to_string(point));
        PointScoreAnim->play("Point");
    });
}

void zr_UIManager::on_started() {
    audioEnable = read_switch(zr_KeyMasters::Sound, true);
    quality = read_switch(zr_KeyMasters::Quality, false);
    show_options();
    SetVolume(stored_volume());
    VolumeSlider->set_value(stored_volume());
    // Before OnPlayAgain(), since in PickUp mode this hides ScoreUI and the next call shows it
    // again.
    SetupScore();
    OnPlayAgain();
}

void zr_UIManager::OnPlayAgain() {
    BeginAnim->object().set_active(true);
    if (zr_GameManager::Instance()->mode() == zr_GameMode::PickUp) ScoreUI->set_active(true);
    show(*BeginAnim, true);
    show(*MenuAnim, false);
    run(hide_later(MenuAnim->object()));
}

// Takes the reference by value: the sequence outlives the call that started it and needs its own
// copy after the wait.
Sequence zr_UIManager::hide_later(Ref<Object> screen) {
    co_await seconds(1);
    screen->set_active(false);
}

void zr_UIManager::SetupScore() {
    const zr_GameManager& game = *zr_GameManager::Instance();
    const bool picks = game.mode() == zr_GameMode::PickUp;
    if (picks) {
        ScoreUI->set_active(false);
        ScoreBox->set_active(false);
    }
    // Fully clear, so that OnStartPlay() can fade the instructions in from nothing.
    InstructionText->style.color.a = InstructionGround->top.a = InstructionGround->bottom.a = 0;
    // After a crash this is still the level reached, because the game manager resets its run only
    // after telling of the failure.
    LevelGameOverText->set_text(std::to_string(game.CurrentLevel()));
    const char* best = picks ? zr_KeyMasters::BestScore : zr_KeyMasters::BestScoreProgresive;
    const char* last = picks ? zr_KeyMasters::LastScore : zr_KeyMasters::LastScoreProgresive;
    show_number(*BestScoreText, "最佳分数", picks ? 125 : 100, Preferences::integer(best));
    show_number(*LastScoreText, "最差分数", picks ? 125 : 110, Preferences::integer(last));
    show_number(*GameOverScoreText, "分数", picks ? 200 : 150, game.GetCacheScore());
}

void zr_UIManager::OnStartPlay() {
    ScoreBox->set_active(true);
    if (zr_GameManager::Instance()->mode() == zr_GameMode::PickUp) ScoreUI->set_active(true);
    NewHighScoreBox->set_active(false);
    PauseButton->set_active(true);
    tint_to(*InstructionText, Color::black, 2).in_real_time();
    fade_to(*InstructionGround, 0.9f, 2).in_real_time();
    show(*BeginAnim, false);
    run(hide_later(BeginAnim->object()));
    // The fade in takes 2 seconds, so the instructions stand in full for about one before they go.
    delay("HideInstruction", 3, [this] {
        tint_to(*InstructionText, Color::black.with_alpha(0), 1).in_real_time();
        fade_to(*InstructionGround, 0, 1).in_real_time();
    });
}

void zr_UIManager::OnFailGame() {
    // Must run within the event, not after the wait below, when the level has already been reset.
    SetupScore();
    ScoreBox->set_active(false);
    PauseButton->set_active(false);
    run(WaitForShowGOUI());
}

Sequence zr_UIManager::WaitForShowGOUI() {
    co_await seconds(1.5);
    MenuAnim->object().set_active(true);
    show(*MenuAnim, true);
}

Sequence zr_UIManager::show_new_best() {
    // The menu comes 1.5 seconds after the crash, so this plays about 2 seconds later, on top of
    // it.
    co_await seconds(3.5);
    NewHighScoreAnim->object().set_active(true);
    NewHighScoreAnim->play("show");
    // Waits for the animation's own length, so a longer "show" isn't cut off.
    co_await seconds(NewHighScoreAnim->seconds("show"));
    NewHighScoreAnim->object().set_active(false);
}

void zr_UIManager::ChangePauseWindow(int id) {
    PMWindows->play("change");
    // On quick presses only the last choice counts: the switch still waiting is dropped.
    stop("ChangePauseWindow");
    run(WaitActiveInArray(id), "ChangePauseWindow");
}

Sequence zr_UIManager::WaitActiveInArray(int id) {
    // Real seconds, since the pause window holds game time. An id outside the list leaves no
    // window on.
    co_await real_seconds(0.2);
    for (std::size_t i = 0; i < PauseWindows.size(); ++i)
        PauseWindows[i]->set_active(static_cast<int>(i) == id);
}

// A true quality flag means low, the same sense that ChangeQualityGame() takes and the preferences
// store.
void zr_UIManager::show_options() {
    QualityText->set_text(quality ? "低" : "高");
    AudioEnableText->set_text(audioEnable ? "开" : "关");
}

void zr_UIManager::SetQuality() {
    quality = !quality;
    zr_GameManager::Instance()->ChangeQualityGame(quality);
    Preferences::set(zr_KeyMasters::Quality, quality ? 1 : 0);
    show_options();
}

void zr_UIManager::SetAudioEnable() {
    audioEnable = !audioEnable;
    Preferences::set(zr_KeyMasters::Sound, audioEnable ? 1 : 0);
    apply_sound();
    show_options();
}

void zr_UIManager::SetVolume(float v) {
    // Stored first, as apply_sound() isn't handed the new value.
    Preferences::set(zr_KeyMasters::Volume, v);
    apply_sound();
}

void zr_StreakManager::on_created() {
    zr_GlobalEvents::OnPoint.tell(*this, [this](int) { OnPoint(); });
}

// Each point opens a new window of TimeToCombo seconds, and one that comes too late starts again
// at 0. Three quick points after a break count 0, 1, 2, so the third is the first to show, as
// "COMBO x2".
void zr_StreakManager::OnPoint() {
    Combo = Time::now() <= time ? Combo + 1 : 0;
    time = Time::now() + TimeToCombo;
    if (Combo < 2) return Anim->set_switch("show", false);
    // Each further point puts off the hiding, so the text stays while the streak goes on.
    cancel("HideCombo");
    ComboText->set_text("COMBO x" + std::to_string(Combo));
    Anim->set_switch("show", true);
    // At 2 the text has only just been switched on; the extra beat is for later points.
    if (Combo != 2) Anim->play("Pum");
    delay("HideCombo", TimeToHide, [this] { Anim->set_switch("show", false); });
}

}  // namespace vt::box_tunnel
