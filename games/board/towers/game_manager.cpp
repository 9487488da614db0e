/*
 * Runs the tower game from the sliding block to the end. A press makes TowersGameManager drop the
 * waiting block, and the block's own contact then decides: a landing scores and asks for the next
 * block, a fall is recorded in fallen_. The manager's next frame in play turns that record into
 * the end of the game. When the last block of a tower lands, the blocks are cleared and a new
 * tower starts while the score runs on.
 */
#include "games/board/towers/game_manager.h"

#include <algorithm>
#include <string>

#include "engine/input/input.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/board/towers/audio.h"
#include "games/board/towers/colors.h"
#include "games/board/towers/show.h"
#include "games/board/towers/ui_manager.h"

namespace vt::towers {
namespace {

constexpr const char* best_key = "TowersHighScore";

bool playing() {
    return TowersUIManager::Instance()->gameState == TowersGameState::PLAYING;
}

/// Takes a block out of the physics at once: what comes next may stand in its place.
void remove(Object& block) {
    block.set_active(false);
    destroy(block);
}

}  // namespace

void TowersObstacle::InitBlock(float speed, int blockIndex, float positionY) {
    yPos = positionY;
    const float x = Random::real(minXPosition, maxXPosition);
    transform().set_position({x, positionY, transform().position().z});
    index = blockIndex;
    waitingToDrop = true;
    movingSpeed = speed;
}

void TowersObstacle::on_frame() {
    if (waitingToDrop) slide();
}

void TowersObstacle::slide() {
    const float way = Time::step() * movingSpeed;
    const float x = transform().position().x;
    // The block turns after it has passed an edge: from 2.45 a step of 0.1 leads to 2.55, which
    // flips the direction, and the next frame moves it back. The first way is to the left, as
    // direction starts out false.
    if (x < maxXPosition && direction) {
        transform().move_local({way, 0, 0});
        if (transform().position().x > maxXPosition) direction = false;
    } else if (x > minXPosition && !direction) {
        transform().move_local({-way, 0, 0});
        if (transform().position().x < minXPosition) direction = true;
    }
    vec3 place = transform().position();
    place.y = yPos;
    transform().set_position(place);
}

void TowersObstacle::DropBlock() {
    waitingToDrop = false;
    // Until now the body was kinematic and only slide() moved it. The velocity is cleared so that
    // the fall starts from rest.
    rigBody->type = BodyType::dynamic;
    rigBody->set_velocity(vec3(0));
    rigBody->gravity_scale = 1;
    TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->blockDrop);
}

void TowersObstacle::on_contact_enter(const Contact& contact) {
    if (waitingToDrop) return;
    const bool on_floor = contact.other.tag() == "Floor";
    // A landing counts once, guarded by down. Block 0 has to meet the floor and later blocks
    // another block; block 3 on the floor goes to fell() instead, even if it had landed before and
    // was then pushed off.
    if (!down && (on_floor ? index == 0 : contact.other.tag() == "Obstacle")) {
        down = true;
        TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->blockHit);
        TowersScoreManager::Instance()->UpdateScore(1);
        show_landing(*this);
        // This comes last because it may finish the tower, and ResetTower then removes this block
        // as well.
        TowersGameManager::Instance()->CreateNewObstacle();
    } else if (on_floor && index > 0) {
        TowersGameManager::Instance()->fell(*this);
    }
}

void TowersScoreManager::on_started() {
    if (!Preferences::has(best_key)) Preferences::set(best_key, 0);
    highScore = Preferences::integer(best_key);
    UpdateHighScore();
    ResetCurrentScore();
}

void TowersScoreManager::UpdateScore(int value) {
    currentScore += value;
    currentScoreLabel->set_text(std::to_string(currentScore));
}

void TowersScoreManager::UpdateHighScore() {
    highScore = std::max(highScore, currentScore);
    highScoreLabel->set_text(std::to_string(highScore));
    Preferences::set(best_key, highScore);
}

void TowersScoreManager::UpdateScoreGameover() {
    UpdateHighScore();
    currentScoreGameOverLabel->set_text(std::to_string(currentScore));
    highScoreGameOverLabel->set_text("最佳分数：" + std::to_string(highScore));
}

void TowersScoreManager::ResetCurrentScore() {
    currentScore = 0;
    // Adding 0 leaves the score as it is but writes the label.
    UpdateScore(0);
}

void TowersGameManager::on_started() {
    Time::set_frame_rate(60);
    CreateFirstObstacle();
}

void TowersGameManager::on_frame() {
    if (!playing()) return;
    // A recorded fall is handled before any press, so no block is dropped in the frame that ends
    // the game.
    if (fallen_)
        GameOver();
    else if (!dropping && Input::pointer().pressed && is_in_view(*previousObstacle))
        DropObstacle();
}

void TowersGameManager::DropObstacle() {
    previousObstacle->DropBlock();
    dropping = true;
}

TowersObstacle& TowersGameManager::add_block() {
    Object& block = obstaclePrefab();
    block.transform().set_position(firstObstaclePosition);
    auto& obstacle = block.need<TowersObstacle>();
    const auto speed = static_cast<float>(Random::range(minObstacleSpeed, maxObstacleSpeed));
    // Each block slides one block height above the one before: with a start of 5 and a height of
    // 1.25, the block with index 3 slides at 8.75.
    obstacle.InitBlock(speed, currentObstacleIndex,
                       firstObstaclePosition.y + blockHeight * static_cast<float>(currentObstacleIndex));
    previousObstacle = obstacle;
    ++currentObstacleIndex;
    show_progress();
    return obstacle;
}

void TowersGameManager::show_progress() {
    // The index has already moved on, so one less is the number of blocks that have landed: the
    // third block of a tower of six shows 3 and a bar at 2/6.
    barFill->set_value(static_cast<float>(currentObstacleIndex - 1) / static_cast<float>(towerSize));
    currentBlockText->set_text(std::to_string(currentObstacleIndex));
    towerSizeText->set_text(std::to_string(towerSize));
}

void TowersGameManager::CreateFirstObstacle() {
    dropping = false;
    towerSize = Random::range(minTowerSize, maxTowerSize + 1);
    currentObstacleIndex = 0;
    top_ = nullptr;
    add_block();
}

void TowersGameManager::CreateNewObstacle() {
    dropping = false;
    if (fallen_ == previousObstacle) fallen_ = nullptr;  // behind the menu it met the tower after all
    if (currentObstacleIndex == towerSize) {
        // The finished tower has to be shown before ResetTower takes its blocks away.
        const float seconds = show_finished_tower();
        ResetTower();
        show_new_block(*previousObstacle, seconds);
        return;
    }
    // This has to happen before add_block, which puts the new block into previousObstacle.
    top_ = previousObstacle;
    show_new_block(add_block());
}

void TowersGameManager::ResetTower() {
    TowersColorManager::Instance()->ChangeColors();
    for (Object* block : all_tagged("Obstacle")) remove(*block);
    fallen_ = nullptr;  // what fell belonged to the finished tower
    // The first block of the next tower carries the same tag, so it may be made only after the old
    // ones are removed.
    CreateFirstObstacle();
}

void TowersGameManager::fell(TowersObstacle& block) {
    // The first fall is kept. Outside play, a block that has already landed doesn't count as
    // fallen.
    if (fallen_ || (!playing() && block.down)) return;
    fallen_ = block;
    if (playing()) block.down = true;
}

void TowersGameManager::GameOver() {
    // Marking the fallen block as down spares it from the loop below, which removes blocks that
    // have not landed, such as one still waiting.
    fallen_->down = true;
    TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->blockHit);
    show_fall(*fallen_);
    for (Object* block : all_tagged("Obstacle"))
        if (!block->need<TowersObstacle>().down) remove(*block);
    TowersUIManager::Instance()->ShowGameOver();
    TowersScoreManager::Instance()->UpdateScoreGameover();
}

void TowersGameManager::RestartGame() {
    TowersScoreManager::Instance()->ResetCurrentScore();
    ResetTower();
    TowersUIManager::Instance()->ShowGameplay();
    Scenes::load("Towers3D");
}

}  // namespace vt::towers
