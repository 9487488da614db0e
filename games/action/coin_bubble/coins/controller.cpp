/*
 * Runs the coin game: steers the player, brings in items and enemies, counts points and levels,
 * and times the powerups. on_frame first lets the shown score catch up, then waits out startDelay,
 * and only then steers and spawns; once the game is over it just waits for a restart. Points come
 * in through ChangeScore, and UpdateScore raises the level when they suffice. Powerups act on this
 * same object by calling its methods by name. The levels list must not be empty.
 */
#include "games/action/coin_bubble/coins/controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/coins/enemy.h"
#include "games/action/coin_bubble/coins/things.h"
#include "games/action/coin_bubble/common/keys.h"
#include "games/action/coin_bubble/common/panels.h"
#include "games/action/coin_bubble/common/pause.h"
#include "games/action/coin_bubble/common/ready_go.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "games/common/rising_word.h"

namespace vt::coin_bubble {
namespace {

// Repeats each template as often as its chance says, so that an even pick becomes a weighted one:
// chances of 3 and 1 give four entries and a share of 75 percent for the first. A chance of 0 or
// less leaves the template out.
std::vector<Template> weighted(const std::vector<DBXSpawn>& spawns) {
    std::vector<Template> list;
    for (const DBXSpawn& each : spawns)
        list.insert(list.end(), std::max(each.spawnChance, 0), each.spawnObject);
    return list;
}

// Each scene keeps its own best score. on_started reads this key and end_game writes it.
std::string best_key() {
    return Scenes::active() + "HighScore";
}

}  // namespace

DBXGameController::DBXGameController() {
    // These names are data: powerups carry them as text in startFunction and endFunction. Renaming
    // a method must not change its string here.
    answer("ChangeScore", &DBXGameController::ChangeScore);
    answer("LevelUp", &DBXGameController::LevelUp);
    answer("ActivatePowerup", &DBXGameController::ActivatePowerup);
    answer("SetSpeedMultiplier", &DBXGameController::SetSpeedMultiplier);
    answer("SetScoreMultiplier", &DBXGameController::SetScoreMultiplier);
    answer("RescalePlayer", &DBXGameController::RescalePlayer);
    answer("ToggleImmortal", &DBXGameController::ToggleImmortal);
    answer("ToggleKiller", &DBXGameController::ToggleKiller);
    answer("SetGiant", &DBXGameController::SetGiant);
    answer("GameOver", &DBXGameController::GameOver);
    answer("Pause", &DBXGameController::Pause);
    answer("Unpause", &DBXGameController::Unpause);
    answer("Restart", &DBXGameController::Restart);
}

void DBXGameController::on_created() {
    pauseCanvas->set_active(true);  // wakes the sound switch on it
    // The player starts with its own place as the target, so it stands still until it is steered.
    targetPosition = playerObject->transform().position();
    playerObject->SetTargetPosition(targetPosition);
}

void DBXGameController::on_started() {
    UpdateScore();
    gameOverCanvas->set_active(false);
    pauseCanvas->set_active(false);
    highScore = Preferences::real(best_key());
    itemsList = weighted(items);
    enemyList = weighted(enemies);
    for (DBXPowerup& powerup : powerups) {
        // The set duration becomes the full length, and from here on duration means the time left.
        // Zero marks a powerup that is not running, which run_powerup relies on.
        powerup.durationMax = std::exchange(powerup.duration, 0.0f);
        powerup.icon->object().set_active(false);
    }
    mouse_ = Input::mouse().position;
    UpdateLevel();
    build_asleep(make_ready_go);
}

void DBXGameController::on_frame() {
    if (score > scoreCount) {
        // Closes a share of the gap that grows with the frame time: at a step of 0.02 it is a
        // fifth, so a count of 0 goes to 20 and then 36 on the way to 100. The limit of 1 keeps a
        // long frame from overshooting.
        scoreCount += (score - scoreCount) * std::min(Time::step() * 10, 1.0f);
        UpdateScore();
    }
    if (startDelay > 0) {
        startDelay -= Time::step();
        return;
    }
    if (isGameOver) {
        if (Input::pressed(submit_key)) Restart();
        return;
    }
    if (Input::pressed(cancel_key)) isPaused ? Unpause() : Pause(true);
    steer();
    spawn_items();
    spawn_enemies();
}

void DBXGameController::steer() {
    const vec2 mouse = Input::mouse().position;
    const Pointer& pointer = Input::pointer();
    // A moved mouse or a held pointer takes over the steering, but keys pressed in the same frame
    // win, as they are looked at last.
    if (std::exchange(mouse_, mouse) != mouse || pointer.down) usingMouse = true;
    const vec2 keys = arrow_keys();
    if (keys != vec2(0)) usingMouse = false;
    if (!usingMouse && playerObject && !isPaused) {
        // The keys set a target just ahead of the player, not a speed, so after release it has at
        // most this distance left to go. An axis without a key keeps its old target.
        constexpr float ahead = 0.2f;
        const vec3 place = playerObject->transform().position();
        if (keys.x != 0) targetPosition.x = place.x + keys.x * ahead;
        if (keys.y != 0) targetPosition.z = place.z + keys.y * ahead;
    }
    if (usingMouse && (pointer.down || Input::held("space"))) {
        const Ray ray = Camera::main()->ray(pointer.down ? pointer.position : mouse);
        // Finds where the ray meets the ground at height 0: from a height of 10 with a downward
        // part of -0.5 it is 20 steps along. A ray that points up from above the ground gives a
        // negative way and leaves the target alone.
        const float way = -ray.origin.y / ray.direction.y;
        if (way > 0) targetPosition = ray.origin + ray.direction * way;
    }
    // Clamped before it is used, so neither the mark nor the player is sent outside the area.
    targetPosition = gameAreaLimits.clamp(targetPosition);
    if (pointer.pressed) create(make_mark, targetPosition);
    if (playerObject) playerObject->SetTargetPosition(targetPosition);
}

void DBXGameController::spawn_items() {
    if (itemDelayCount > 0) {
        itemDelayCount -= Time::step();
        return;
    }
    itemDelayCount = itemDelay;
    spawn(itemsList);
}

void DBXGameController::spawn_enemies() {
    // At the limit the countdown stands still too, so the rest of the delay is still to run when a
    // new level raises the limit.
    if (enemyCount >= enemyLimit) return;
    if (enemyDelayCount > 0) {
        enemyDelayCount -= Time::step();
        return;
    }
    enemyDelayCount = enemyDelay;
    Object* enemy = spawn(enemyList);
    // With an empty list nothing is made or counted, yet the delay has started anew.
    if (!enemy) return;
    enemy->need<DBXEnemy>().SetGameAreaLimits(gameAreaLimits);
    ++enemyCount;
}

Object* DBXGameController::spawn(const Templates& list) const {
    return list.empty() ? nullptr : create(Random::pick(list), gameAreaLimits.any_place());
}

void DBXGameController::UpdateScore() {
    // Rounding up lets the label reach the full score, which the count itself only creeps towards:
    // 99.2 already shows as 100.
    if (scoreText) scoreText->text = number_text(std::ceil(scoreCount));
    const int last = static_cast<int>(levels.size()) - 1;
    // Goes by the real score, not the shown one, and climbs one level a call. After a large gain
    // the further levels follow in the next frames, while the shown score is still catching up.
    if (score >= static_cast<float>(levels[currentLevel].scoreToNextLevel) && currentLevel < last) LevelUp();
    if (!progressCanvas) return;
    // The bar covers the current level alone: between thresholds of 100 and 300 a count of 150
    // fills a quarter. Neighbouring thresholds must differ, or this divides by zero.
    const int begin = currentLevel == 0 ? 0 : levels[currentLevel - 1].scoreToNextLevel;
    progressCanvas->amount = (scoreCount - static_cast<float>(begin)) /
                             static_cast<float>(levels[currentLevel].scoreToNextLevel - begin);
}

void DBXGameController::UpdateLevel() {
    if (progressCanvas)
        progressCanvas->object().at("Text").need<Label>().text = std::to_string(currentLevel + 1);
    enemyLimit = levels[currentLevel].enemyLimit;
}

void DBXGameController::LevelUp() {
    // Gives the player a full delay before the first enemy of the new level.
    enemyDelayCount = enemyDelay;
    // LevelUp can also be called by name, without UpdateScore's check, so the last level is held
    // here as well.
    currentLevel = std::min(currentLevel + 1, static_cast<int>(levels.size()) - 1);
    UpdateLevel();
    levelUpCanvas->object().at("Text").need<Label>().text = "关卡 " + std::to_string(currentLevel + 1);
    levelUpCanvas->play("LevelUp");
    play_plain("LevelUp");
}

void DBXGameController::ChangeScore(int amount) {
    // The multiplier counts at the moment of earning: 10 points at 2 add 20, and a later change
    // leaves them as they are.
    const float points = scoreMultiplier * static_cast<float>(amount);
    score += points;
    if (playerObject)
        raise_word(playerObject->transform().position() + vec3(0, 2.4f, 0), "+" + number_text(points));
    UpdateScore();
}

void DBXGameController::SetSpeedMultiplier(float multiplier) {
    log_info(number_text(multiplier));
    if (playerObject) playerObject->SetSpeedMultiplier(multiplier);
}
void DBXGameController::RescalePlayer(float scale) {
    if (playerObject) playerObject->Rescale(scale);
}
void DBXGameController::ToggleImmortal() {
    if (playerObject) playerObject->ToggleImmortal();
}
void DBXGameController::ToggleKiller() {
    if (playerObject) playerObject->ToggleKiller();
}
void DBXGameController::SetGiant(float scale) {
    RescalePlayer(scale);
    // The toggles are not told which state is wanted, so start and end of a giant phase must come
    // in pairs.
    ToggleImmortal();
    ToggleKiller();
}

void DBXGameController::ActivatePowerup(int index) {
    run(run_powerup(index));
}

Sequence DBXGameController::run_powerup(int index) {
    // The reference is held across frames, so the list must not grow or shrink while a powerup
    // runs.
    DBXPowerup& powerup = powerups[index];
    const bool runs = powerup.duration > 0;
    powerup.duration = powerup.durationMax;
    // Taken again with 2 of 5 left, a powerup goes back to 5 and the first run carries on. A
    // second loop would count the time down twice as fast and call both functions again.
    if (runs) co_return;
    if (powerup.icon) powerup.icon->object().set_active(true);
    call_operation(object(), powerup.startFunction, powerup.startParamater);
    while (powerup.duration > 0) {
        if (powerup.icon) powerup.icon->amount = powerup.duration / powerup.durationMax;
        co_await next_frame();
        powerup.duration -= Time::step();
    }
    // Reached both when the time runs out and when end_game sets it to 0, so the effect is undone
    // in either case.
    call_operation(object(), powerup.endFunction, powerup.endParamater);
    if (powerup.icon) powerup.icon->object().set_active(false);
}

void DBXGameController::GameOver(float delay) {
    run(end_game(delay));
}

Sequence DBXGameController::end_game(float delay) {
    isGameOver = true;
    // Ends the running powerups by their own loops, which wake in the next frame and call their
    // end functions.
    for (DBXPowerup& powerup : powerups) powerup.duration = 0;
    co_await seconds(delay);
    destroy(*pauseCanvas);
    destroy(*gameCanvas);
    gameOverCanvas->set_active(true);
    const Object& texts = gameOverCanvas->at("Base/Texts");
    // Read after the wait, so points that arrive during it are included.
    texts.at("TextScore").need<Label>().text = "分数 " + number_text(score);
    if (score > highScore) {
        highScore = score;
        Preferences::set(best_key(), highScore);
    }
    texts.at("TextHighScore").need<Label>().text = "最高 分数 " + number_text(highScore);
    play_plain("Lose");
}

void DBXGameController::Pause(bool showMenu) {
    isPaused = true;
    hold_time(object(), true);
    // Without the menu only the time is held, and the game canvas stays in view.
    if (!showMenu) return;
    pauseCanvas->set_active(true);
    gameCanvas->set_active(false);
}

void DBXGameController::Unpause() {
    isPaused = false;
    hold_time(object(), false);
    pauseCanvas->set_active(false);
    gameCanvas->set_active(true);
}

void DBXGameController::Restart() {
    Scenes::reload();
}

}  // namespace vt::coin_bubble
