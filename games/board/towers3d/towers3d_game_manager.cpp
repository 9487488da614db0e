#include "games/board/towers3d/towers3d_game_manager.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/board/towers3d/towers3d_audio.h"
#include "games/board/towers3d/towers3d_colors.h"
#include "games/board/towers3d/towers3d_models.h"
#include "games/board/towers3d/towers3d_show.h"
#include "games/board/towers3d/towers3d_ui_manager.h"
#include "games/common/swipe.h"

namespace vt::towers3d {
namespace {

constexpr const char* best_key = "TowersHighScore";
/// A second tap that comes so soon was meant for the block before.
constexpr double unseen_seconds = 0.3;

constexpr float right_above = 0.25f;  // so far beside the one below, at most
constexpr float holds = 0.43f;        // of the width below: farther out, a block slips off

// The storeys of each tower are narrower than those of the last, down to the narrowest.
constexpr float widest = block_size.x, narrower = 0.2f, narrowest = 2;
constexpr float grand_gain = 0.9f;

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
    rigBody->type = BodyType::dynamic;
    rigBody->set_velocity(vec3(0));
    rigBody->gravity_scale = 1;
    TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->blockDrop);
}

void TowersObstacle::on_contact_enter(const Contact& contact) {
    if (waitingToDrop) return;
    const bool on_floor = contact.other.tag() == "Floor";
    if (!down && (on_floor ? index == 0 : contact.other.tag() == "Obstacle")) {
        down = true;
        TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->blockHit);
        TowersScoreManager::Instance()->UpdateScore(1);
        TowersGameManager& game = *TowersGameManager::Instance();
        show_landing(*this, game.land(*this));
        game.CreateNewObstacle();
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
    const bool beaten = currentScore <= highScore && currentScore + value > highScore;
    currentScore += value;
    currentScoreLabel->set_text(std::to_string(currentScore));
    if (beaten && highScore > 0) show_record_passed();
}

void TowersScoreManager::UpdateHighScore() {
    highScore = std::max(highScore, currentScore);
    highScoreLabel->set_text(std::to_string(highScore));
    Preferences::set(best_key, highScore);
}

void TowersScoreManager::UpdateScoreGameover() {
    if (highScore > 0 && currentScore > highScore) show_new_best();
    UpdateHighScore();
    currentScoreGameOverLabel->set_text(std::to_string(currentScore));
    highScoreGameOverLabel->set_text("最佳分数：" + std::to_string(highScore));
}

void TowersScoreManager::ResetCurrentScore() {
    currentScore = 0;
    UpdateScore(0);
}

void TowersGameManager::on_started() {
    Time::set_frame_rate(60);
    CreateFirstObstacle();
}

void TowersGameManager::on_frame() {
    if (!playing()) return;
    if (fallen_)
        GameOver();
    else if (!dropping && Time::now() - new_since_ > unseen_seconds && pressed_half() != Way::none)
        DropObstacle();
}

void TowersGameManager::DropObstacle() {
    previousObstacle->DropBlock();
    dropping = true;
}

Landing TowersGameManager::land(TowersObstacle& block) {
    if (block.grand) stars = 0;
    if (!top_) return Landing::on_floor;
    vec3 place = block.transform().position();
    const float middle = top_->transform().position().x;
    const float beside = std::abs(middle - place.x);
    if (beside >= right_above) {
        straight = 0;
        return beside < top_->width * holds ? Landing::beside : Landing::slipping;
    }
    place.x = middle;
    block.transform().set_position(place);
    block.straight = true;
    ++straight;
    ++straight_blocks;
    stars = std::min(stars + 1, full_stars);
    return Landing::straight;
}

float TowersGameManager::usual_width() const {
    return std::max(widest - narrower * static_cast<float>(towers), narrowest);
}

TowersObstacle& TowersGameManager::add_block() {
    Object& block = obstaclePrefab();
    block.transform().set_position(firstObstaclePosition);
    auto& obstacle = block.need<TowersObstacle>();
    obstacle.grand = stars == full_stars;
    obstacle.width = usual_width() + (obstacle.grand ? grand_gain : 0);
    block.transform().set_local_scale({obstacle.width / widest, 1, 1});
    dress(obstacle);
    const auto speed = static_cast<float>(Random::range(minObstacleSpeed, maxObstacleSpeed));
    obstacle.InitBlock(speed, currentObstacleIndex,
                       firstObstaclePosition.y + blockHeight * static_cast<float>(currentObstacleIndex));
    previousObstacle = obstacle;
    ++currentObstacleIndex;
    show_progress();
    return obstacle;
}

void TowersGameManager::show_progress() {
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
    show_record_mark(towerSize);
}

void TowersGameManager::CreateNewObstacle() {
    dropping = false;
    new_since_ = Time::now();
    if (currentObstacleIndex == towerSize) {
        const float seconds = show_finished_tower();
        const float width = usual_width();
        ++towers;
        ResetTower();
        show_new_block(*previousObstacle, seconds);
        show_new_tower(seconds, previousObstacle->width < width);
        return;
    }
    top_ = previousObstacle;
    TowersObstacle& next = add_block();
    show_new_block(next);
    if (currentObstacleIndex == towerSize) show_last_block(next);
}

void TowersGameManager::ResetTower() {
    TowersColorManager::Instance()->ChangeColors();
    for (Object* block : all_tagged("Obstacle")) remove(*block);
    fallen_ = nullptr;  // what fell belonged to the finished tower
    CreateFirstObstacle();
}

void TowersGameManager::GameOver() {
    show_reason(*fallen_);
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

}  // namespace vt::towers3d
