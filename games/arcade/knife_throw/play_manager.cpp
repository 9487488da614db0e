/*
 * Drives a run as a loop: a stage is set up with a log and its first knife, each accepted press
 * throws the waiting knife and orders the next, and a burst log leads through NextLevel to the
 * following setup. Before and after a boss a screen stands in between for two seconds. The knives
 * come from a coroutine that waits for an empty spawn point, and the end of the run stops it
 * through isGameOver.
 */
#include "games/arcade/knife_throw/play_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

constexpr Color stageIconActiveColor = Color::white;
constexpr Color stageIconNormalColor = Color::hex(0x929ca0);

std::string stage_text(int stage) {
    return "关卡 " + std::to_string(stage);
}

}  // namespace

void JabwoodGamePlayManager::on_started() {
    // Turns a share of the screen's height into world units: a camera size of 5 and a share of
    // 0.16 give 2 * 5 * 0.16 = 1.6.
    knifeScale = 2 * Camera::main()->size * knifeHeightByScreen;
    SetScore(0);
    if (isDebug) SetStage(cLevel);
    SetupGame();
}

void JabwoodGamePlayManager::SetupGame() {
    // The log comes first, since both the counter and GenerateKnife read the number of knives from
    // its plan.
    SpawnCircle();
    counter->setUpCounter(currentCircle->plan.totalKnife);
    totalSpawnKnife = 0;
    run(GenerateKnife());
}

void JabwoodGamePlayManager::SpawnCircle() {
    const Boss* boss = is_boss_stage(stage_) ? &Random::pick(bosses()) : nullptr;
    if (boss) {
        currentBossName = "Boss : " + boss->Bossname;
        // The name is drawn just now, so the label has to be written again after SetStage.
        UpdateLable();
        currentCircle = make_log(*circleSpawnPoint, boss->log, boss->picture);
    } else {
        currentCircle =
            make_log(*circleSpawnPoint, log_of(stage_), is_blue(stage_) ? "log_blue" : "log_wood");
    }
    const float visible_width = 2 * Camera::main()->half_extent().x;
    // The log may take up half the visible width and is never enlarged: with 5 units in view, a
    // log 4 wide gets 0.5 * 5 / 4 = 0.625.
    const float fit = std::min(0.5f * visible_width / currentCircle->need<Sprite>().drawn_size().x, 1.0f);
    currentCircle->isBoss = boss != nullptr;
    currentCircle->circleScale = fit;
    currentCircle->transform().set_local_scale(0.2f);
    scale_to(currentCircle->object(), fit, 0.3f).ease(ease::out_bounce);
}

Sequence JabwoodGamePlayManager::GenerateKnife() {
    co_await until([this] { return KnifeSpawnPoint->child_count() == 0; });
    // Asked only after the wait, because the run may have ended while the last knife was still
    // leaving.
    if (totalSpawnKnife >= currentCircle->plan.totalKnife || isGameOver) co_return;
    ++totalSpawnKnife;
    currentKnife = make_knife(knives.chosen(), *KnifeSpawnPoint);
    Object& knife = currentKnife->object();
    knife.transform().set_local_scale(knifeScale);
    knife.transform().set_local_position({0, -2, 0});
    move_y_to(knife, 0, 0.1f);
    knife.set_name("Knife" + std::to_string(totalSpawnKnife));
}

void JabwoodGamePlayManager::on_frame() {
    // A thrown knife stays the current one until the next is made, so presses in between do
    // nothing.
    if (!Input::pointer().pressed || !currentKnife || currentKnife->isFire) return;
    // Must come before GenerateKnife raises the count, which here is still the number of the knife
    // being thrown.
    counter->setHitedKnife(totalSpawnKnife);
    currentKnife->ThrowKnife();
    run(GenerateKnife());
}

void JabwoodGamePlayManager::SetScore(int score) {
    score_ = score;
    UpdateLable();
}

void JabwoodGamePlayManager::SetStage(int stage) {
    stage_ = stage;
    UpdateLable();
}

void JabwoodGamePlayManager::UpdateLable() {
    lblScore->set_text(std::to_string(score_));
    const bool boss = is_boss_stage(stage_);
    const int count = static_cast<int>(stageIcons.size());
    for (int i = 0; i < count; ++i) {
        Image& icon = *stageIcons[static_cast<std::size_t>(i)];
        // With five icons, stage 3 lights the first three and stage 7 the first two (7 % 5). On a
        // boss stage the last one is lit and the others are hidden.
        const bool active = boss ? i == count - 1 : i < stage_ % count;
        icon.tint = active ? stageIconActiveColor : stageIconNormalColor;
        icon.object().set_active(!boss || active);
    }
    lblStage->set_text(boss ? currentBossName : stage_text(stage_));
    lblStage->set_color(boss ? stageIconActiveColor : stageIconNormalColor);
}

void JabwoodGamePlayManager::NextLevel() {
    log_info("Next Level");
    destroy(currentCircle->object());
    // Read before the stage moves on: going from 5 to 6 shows the beaten screen, from 4 to 5 the
    // one that announces the boss.
    const bool beaten = is_boss_stage(stage_);
    SetStage(stage_ + 1);
    if (beaten)
        run(OnBossFightEnd());
    else if (is_boss_stage(stage_))
        run(OnBossFightStart());
    else
        delay(0.3f, [this] { SetupGame(); });
}

Sequence JabwoodGamePlayManager::OnBossFightStart() {
    return show_boss_screen(bossFightStart, "KnifeBoss");
}

Sequence JabwoodGamePlayManager::OnBossFightEnd() {
    return show_boss_screen(bossFightEnd, "KnifeBossBeaten");
}

// The screen is taken by value, since the coroutine goes on after its caller has returned. It also
// carries the game on: without the SetupGame at its end no new log would come.
Sequence JabwoodGamePlayManager::show_boss_screen(Ref<Object> screen, const char* sound) {
    ui::open_screen(*screen);
    hub::play(sound);
    co_await seconds(2);
    screen->set_active(false);
    SetupGame();
}

void JabwoodGamePlayManager::GameOver() {
    isGameOver = true;
    ShowGameOverPopup();
}

void JabwoodGamePlayManager::ShowGameOverPopup() {
    ui::open_screen(*gameOverView);
    gameOverSocreLbl->set_text(std::to_string(score_));
    gameOverStageLbl->set_text(stage_text(stage_));
    // Equalling the old best counts as a record, too.
    const bool best = score_ >= JabwoodGameManager::HighScore();
    if (best) JabwoodGameManager::SetHighScore(score_);
    newBestScore->set_active(best);
}

}  // namespace vt::knife_throw
