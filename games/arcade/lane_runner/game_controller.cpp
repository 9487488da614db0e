/*
 * Leads a run through a chain of sequences: the track is awaited, the player is made and placed,
 * then the way is counted frame by frame. That count raises the speed, which Controller reads for
 * its moves. Apart from the chain, on_frame keeps the coin label and the progress bar up to date.
 */
#include "games/arcade/lane_runner/game_controller.h"

#include <algorithm>
#include <array>
#include <charconv>

#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/follow_camera.h"
#include "games/arcade/lane_runner/track.h"
#include "games/common/choice.h"

namespace vt::lane_runner {

void GameAttribute::on_created() {
    speed = starterSpeed;
    lives = starterLife;
}

Sequence GameController::WaitLoading() {
    co_await until([] { return Parkour_PatternSystem::Instance->loadingComplete; });
    loading->set_active(false);
    co_await InitPlayer();
}

Sequence GameController::InitPlayer() {
    Object& player = picked(playerPref, Preferences::integer("SelectPlayer"))();
    player.transform().set_position(posStart);
    CameraFollow::Instance->target = player;
    // UpdatePerDistance reads Controller::Instance, so it begins a frame after the player is made.
    co_await next_frame();
    co_await UpdatePerDistance();
}

Sequence GameController::UpdatePerDistance() {
    const GameAttribute& state = *GameAttribute::Instance;
    for (;; co_await next_frame())
        if (state.lives > 0 && Controller::Instance->transform().position().z > 0)
            run_on(state.speed * Time::step());
}

void GameController::run_on(float way) {
    GameAttribute& state = *GameAttribute::Instance;
    state.distance += way;
    distanceCheck += way;
    if (distanceCheck < speedAddEveryDistance) return;
    // From 8 it takes 24 steps of 0.5 to reach the limit of 20. What the way has gone beyond a
    // step's length isn't carried over.
    state.speed = std::min(state.speed + speedAdd, speedMax);
    distanceCheck = 0;
    ++countAddSpeed;
}

void GameController::on_frame() {
    std::array<char, 24> coins;
    Cointext->text.assign(coins.begin(),
                          std::to_chars(coins.begin(), coins.end(), GameAttribute::Instance->coin).ptr);

    const float percent = Parkour_PatternSystem::Instance->loadingPercent;
    percentCount = glm::mix(percentCount, percent, std::min(5 * Time::step(), 1.0f));
    progressBar->set_value(percentCount / 100);
}

}  // namespace vt::lane_runner
