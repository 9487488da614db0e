/*
 * Drives a run: it lays the first tiles, holds the state that others listen to, and puts things
 * from the pools onto the track. Starting fills the bounds, lays empty and then filled tiles, and
 * goes over to playing; a coroutine then raises the bounds with the score. CreateGround draws how
 * much a tile gets and hands that to the ground's controller, while the smaller Create methods
 * each place one thing. Objects are taken from pools, so values are set anew at each taking.
 */
#include "games/snake_merge/snake/ingame_manager.h"

#include "engine/scene/random.h"
#include "games/snake_merge/snake/effects.h"
#include "games/snake_merge/snake/ingame_view.h"
#include "games/snake_merge/snake/landscapes.h"
#include "games/snake_merge/snake/pool_manager.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/track.h"

namespace vt::snake {

using enum K_V_IngameState;

void K_V_IngameManager::on_started() {
    first_of<K_V_IngameViewController>()->OnShow();
    nextGroundPos = {0, 0, firstGroundZPos};
    // The bounds need their lowest values before the filled tiles are laid; increase_bounds first
    // runs after that.
    currentBodyPartAdderNumber = adders_a_tile.minimum;
    currentBlockNumber = blocks_a_tile.minimum;
    currentObstacleNumber = obstacles_a_tile.minimum;
    for (int i = 0; i < firstEmptyGround; ++i) CreateGround(false);
    for (int i = 0; i < nextNormalGround; ++i) CreateGround(true);
    PlayingGame();
}

// ---- the run

void K_V_IngameManager::set_state(K_V_IngameState state) {
    // A repeated state isn't announced. A new run starts from Ingame_GameOver, so its first change
    // to playing does reach the listeners.
    if (gameState == state) return;
    // Stored before the event, so a listener that asks IngameState already gets the new one.
    gameState = state;
    GameStateChanged(state);
}

void K_V_IngameManager::PlayingGame() {
    // Must come before increase_bounds, which ends at once in any other state.
    set_state(Ingame_Playing);
    delay(0.5f, [] { services().SoundManager.PlayMusic(chosen_environment().music, 0.5f); });
    run(increase_bounds());
}

void K_V_IngameManager::PauseGame() {
    set_state(Ingame_Pause);
    services().SoundManager.PauseMusic();
}

void K_V_IngameManager::UnPauseGame() {
    // Doesn't go through PlayingGame, which would start the music afresh instead of resuming it.
    set_state(Ingame_Playing);
    services().SoundManager.ResumeMusic();
}

void K_V_IngameManager::GameOver() {
    set_state(Ingame_GameOver);
    services().SoundManager.StopMusic();
}

void K_V_IngameManager::LoadScene(const char* scene, float delay) {
    // Only the pointer is kept, so the scene's name must outlive the wait, as a literal or
    // constant does.
    this->delay(delay, [scene] { K_V_SceneLoader::load(scene); });
}

/// Ends with the first pause: from then on the bounds stay.
Sequence K_V_IngameManager::increase_bounds() {
    for (; gameState == Ingame_Playing; co_await next_frame()) {
        // Raises the limits for tiles still to be laid; those already on the track keep what they
        // were given.
        const int score = services().ScoreManager.CurrentScore;
        currentBodyPartAdderNumber = adders_a_tile.at(score);
        currentBlockNumber = blocks_a_tile.at(score);
        currentObstacleNumber = obstacles_a_tile.at(score);
    }
}

// ---- the track

void K_V_IngameManager::CreateGround(bool isCreateObjects) {
    K_V_PoolManager& pools = *K_V_PoolManager::Instance;
    Object& ground = pools.grounds.take(nextGroundPos);
    if (isCreateObjects) {
        // One after another: the order of the draws is that of these lines.
        TileFilling filling;
        filling.bodyPartAdderNumber = Random::range(0, currentBodyPartAdderNumber);
        filling.blockNumber = Random::range(0, currentBlockNumber);
        filling.coinNumber = Random::range(minCoin, maxCoin);
        filling.obstacleNumber = Random::range(0, currentObstacleNumber);
        // At 0.15, a draw of 0.1 gives a shield and one of 0.2 doesn't. The magnet has its own
        // draw, so a tile can get both.
        filling.isCreateShield = Random::real(0, 1) <= shieldFrequency;
        filling.isCreateMagnet = Random::real(0, 1) <= magnetFrequency;
        ground.need<K_V_GroundController>().CreateObjects(filling);
    }
    const vec3 aside(tile_width / 2, 0, 0);
    pools.leftWalls.take(nextGroundPos - aside);
    pools.rightWalls.take(nextGroundPos + aside);
    // Moves on for empty tiles as well. After the opening 5 + 5 tiles the next one goes to -5 + 10
    // tile lengths.
    nextGroundPos.z += tile_length;
}

void K_V_IngameManager::CreateBodyPartAdder(vec3 pos) {
    const int number =
        GetRandomBodyPartNumber(listBodyPartAdderConfig(), services().ScoreManager.CurrentScore);
    K_V_PoolManager::Instance->bodyPartAdders.take(pos).need<K_V_BodyPartAdder>().InitValues(number);
}

void K_V_IngameManager::CreateBlock(vec3 pos) {
    // The kind is drawn first, as it decides both the pool and the number the block gets.
    const K_V_BlockType type =
        RandomAvailableBlockType(listBlockConfig(), services().ScoreManager.CurrentScore);
    K_V_PoolManager::Instance->blocks_of(type).take(pos).need<K_V_BlockController>().InitValues(
        GetBlockNumber(listBlockConfig(), type));
}

void K_V_IngameManager::CreateObstacle(vec3 pos) {
    // A reference, so the obstacle is taken from the manager's own pool and not from a copy.
    Pool& kind = Random::pick(K_V_PoolManager::Instance->obstacles);
    kind.take(pos).transform().set_degrees({0, static_cast<float>(Random::range(0, 360)), 0});
}

void K_V_IngameManager::CreateCoinItem(vec3 pos) {
    K_V_PoolManager::Instance->coins.take(pos).need<K_V_ItemController>().InitValues();
}
void K_V_IngameManager::CreateShieldItem(vec3 pos) {
    K_V_PoolManager::Instance->shields.take(pos).need<K_V_ItemController>().InitValues();
}
void K_V_IngameManager::CreateMagnetItem(vec3 pos) {
    K_V_PoolManager::Instance->magnets.take(pos).need<K_V_ItemController>().InitValues();
}

void K_V_IngameManager::CreateFadingText(vec3 pos, K_V_BlockType blockType) {
    // The kind serves as the index, so the list has to follow the order of K_V_BlockType and have
    // an entry for each kind that breaks.
    const K_V_FadingTextConfig& config = listFadingTextConfig().at(static_cast<std::size_t>(blockType));
    K_V_PoolManager::Instance->fadingTexts.take(pos).need<K_V_FadingTextController>().SetTextAndMoveUp(
        Random::pick(config.texts), textMovingUpSpeed, config.textColor);
}

}  // namespace vt::snake
