/*
 * Leads a match from the arrival of both fighters to the end screen, and keeps the figures that
 * the score is made from. StartGame creates the fighters, clip events then count down and call
 * StartingGame, which lets them act and starts the score. EndGame clears the bullets, picks the
 * picture, closes the score and starts the end animation a little later. StartGame has to come
 * first, because the later steps use the fighters and the score counter that it finds.
 */
#include "games/action/duel/game_manager.h"

#include <cctype>

#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/player.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

std::string upper_case(std::string words) {
    // std::toupper is undefined for negative values other than EOF, and a plain char may be
    // negative, hence the step through unsigned char.
    for (char& letter : words) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    return words;
}

template <class T>
T& bring_fighter(const char* fighter_template, const char* name, const char* place) {
    const vec2 at = vec2(find_object(place)->transform().position());
    // Made under the gameplay scene, so the fighter goes when that scene does.
    Object& fighter =
        *Templates::make(fighter_template, DuelmarkPlayerLoadingManager::Instance()->gameplayScene.get());
    fighter.set_name(name);
    fighter.transform().set_position(vec3(at, 0));
    return fighter.need<T>();
}

}  // namespace

void DuelmarkPlayerScoreCounter::on_frame() {
    if (!gameEnded) match_.seconds += Time::step();
    if (inPowerZone) match_.seconds_in_zone += Time::step();
}

void DuelmarkPlayerScoreCounter::GameStarted() {
    // Starts a fresh record with the health both fighters have now. It must already be filled in,
    // and the enemy does that only 0.2 seconds after its own start.
    match_ = {.enemy_health = first_of<DuelmarkPlayerEnemy>()->health,
              .health = first_of<DuelmarkPlayerPlayer>()->health};
    gameEnded = false;
    scoreText->set_text("");
    difficultyText->set_text(upper_case(DuelmarkPlayerMenuSettings::Instance()->difficulty));
}

void DuelmarkPlayerScoreCounter::GameEnded() {
    // Rounded to whole points.
    scoreText->set_text(std::to_string(std::lround(score_of(match_))));
    timePlayedText->set_text(time_played(match_.seconds));
    gameEnded = true;
}

void DuelmarkPlayerGameManager::StartGame() {
    DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    scoreCounter = need<DuelmarkPlayerScoreCounter>();
    howToText->set_text("准备开始！");
    player = bring_fighter<DuelmarkPlayerPlayer>("DuelmarkPlayer", "Player", "LeftSpawnPoint");
    // Draws again until the opponent differs from the player's character, so the roster needs at
    // least two. It has to be settled before the enemy is made, as that one reads enemyIndex when
    // it starts.
    do {
        settings.enemyIndex = Random::range(0, static_cast<int>(settings.scriptableCharacters.size()));
    } while (settings.enemyIndex == settings.chosen_character());
    enemy = bring_fighter<DuelmarkPlayerEnemy>("DuelmarkEnemy", "Enemy", "RightSpawnPoint");
}

void DuelmarkPlayerGameManager::on_clip_event(std::string_view name) {
    if (name == "DecreaseCountdown") DecreaseCountdown();
    if (name == "StartingGame") StartingGame();
}

void DuelmarkPlayerGameManager::DecreaseCountdown() {
    // Lowers the number before showing it, so 3 becomes "2" on the screen. The step that reaches 0
    // gets the sound for the start instead of a tick.
    countdownText->set_text(std::to_string(--countdownTime));
    hub::play(countdownTime > 0 ? "Tick" : "CountdownGo");
}

void DuelmarkPlayerGameManager::StartingGame() {
    howToText->set_text("");
    player->isEnabled = true;
    enemy->isEnabled = true;
    gameEnded = false;
    scoreCounter->GameStarted();
}

void DuelmarkPlayerGameManager::EndGame() {
    // The first call ends the match and further ones return at once, until StartingGame clears the
    // flag.
    if (std::exchange(gameEnded, true)) return;
    // Bullets still in flight go first, so that none of them lands after the result is settled.
    for (DuelmarkPlayerBullet* bullet : all_of<DuelmarkPlayerBullet>()) bullet->Destroy();
    if (player->health <= 0) {
        endScreen->picture = loseScreenImage;
        scoreCounter->GameEnding(false);
    }
    if (enemy->health <= 0) {
        scoreCounter->GameEnding(true);
        endScreen->picture = winScreenImage;
    }
    hub::play("Explosion");
    // The end screen waits 0.8 seconds, which leaves the final blast time to be seen.
    delay("StartEndAnim", 0.8f, [this] { StartEndAnim(); });
    // Comes after GameEnding, so the result has been reported before the score is worked out and
    // shown.
    scoreCounter->GameEnded();
}

void DuelmarkPlayerGameManager::StartEndAnim() {
    eventSign->set_active(false);
    anim->trigger("EndGame");
}

void DuelmarkPlayerGameManager::Replay() {
    DuelmarkPlayerLoadingManager::Instance()->Load("Gameplay");
}

void DuelmarkPlayerGameManager::ExitToMenu() {
    DuelmarkPlayerLoadingManager::Instance()->Load("Menu");
}

}  // namespace vt::duel
