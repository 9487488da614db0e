/*
 * Runs a game from the title to its end. Reset builds the mother, the flock and the camera's group
 * anew, and StartNewSession then starts GameSessionLoop. Turn by turn the loop lets the mother hop
 * a route and then judges each cell to which the flock moves, until no young are left. Swipes and
 * taps go straight to the flock, and allowToMove is on only while the young are to follow.
 */
#include "games/arcade_template/follow/session.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/arcade_template/follow/things.h"

namespace vt::follow {
namespace {

constexpr const char* step_key = "MaxStepCount";
constexpr const char* turning_key = "ChangeDirRate";

using Convert = TK_EnvironmentUnitToRealWorldConverter;

}  // namespace

// A stored value is kept within the limits of this scene, and without one the lower limit counts.
// The clamp needs initStepCount to be no more than maxStepCount.
int TK_GameSessionController::PlayerUnlockedMaxStep() const {
    return std::clamp(Preferences::integer(step_key, initStepCount), initStepCount, maxStepCount);
}
float TK_GameSessionController::PlayerChangeDirRate() const {
    return std::clamp(Preferences::real(turning_key, initChangeDirRate), initChangeDirRate, maxChangeDirRate);
}

void TK_GameSessionController::Reset() {
    // The loop uses the mother and the flock, so it has to stop before they are replaced.
    if (loop_) loop_->stop();
    sessionOver_ = false;
    // The mother comes first, since the flock is placed by her cell.
    make_leader();
    make_flock();

    if (targetGroup_) destroy(*targetGroup_);
    targetGroup_ = object().add<TargetGroup>([this](TargetGroup& group) {
        group.members = {{leader_->object(), 1}, {flock_->object(), 1}};
    });
    leaderCam->group = targetGroup_;
    environmentManager->Clear();
    environmentManager->GenerateNextChunk();
    show_beside_title();
}

void TK_GameSessionController::show_beside_title() {
    leaderCam->framing = leaderCam->beside_sign(1300);
    leader_->transform().set_local_degrees({0, 170, 0});
    float turn = 155;
    for (const auto& young : flock_->Followers()) {
        targetGroup_->places.push_back(young->transform().position());
        // The turns go 195, 155, 195 and so on, to either side of 175.
        young->transform().set_local_degrees({0, turn = 350 - turn, 0});
    }
    leaderCam->jump();
}

void TK_GameSessionController::make_leader() {
    if (leader_) destroy_now(leader_->object());
    Object& mother = TK_CharacterManager::Instance->current().Leader();
    mother.set_parent(container.get());
    leader_ = mother.need<TK_LeaderController>();
    leader_->envManager = environmentManager;
    // She counts as having come from the cell where the flock starts, which also settles what is
    // straight on for her first route.
    leader_->SetPosition(leaderInitPosition, leaderInitPosition + down);
}

void TK_GameSessionController::make_flock() {
    if (flock_) {
        flock_->DestroyAllFollowers();
        destroy_now(flock_->object());
    }
    flock_ =
        Object::make("Flock", container.get()).add<TK_FlockController>([this](TK_FlockController& flock) {
            flock.environmentManager = environmentManager;
        });
    flock_->CreateFollowers(initFlockCount, leader_->CurrentIndexPosition() + down);
    flock_->transform().set_position(flock_->Followers().front()->transform().position());
    turnRing->flock = flock_;
    // The objects are new after each reset, so who watches whom has to be set again.
    for (const auto& young : flock_->Followers()) watch(young->object(), leader_->object());
    watch(leader_->object(), flock_->object());
}

void TK_GameSessionController::on_started() {
    // Both functions read flock_ when they are called, so they reach the new flock after a reset
    // without being set again.
    inputHandler->Swiped = [this](vec3 way) { flock_->MoveInDirection(Convert::NormalizeWorldVector(way)); };
    inputHandler->Tapped = [this] { flock_->MoveInDirection(flock_->LastMovingDirection()); };
}

void TK_GameSessionController::on_destroyed() {
    if (!inputHandler) return;
    // The old functions hold this object. Empty ones take their place, as the input handler calls
    // them without a check.
    inputHandler->Swiped = [](vec3) {};
    inputHandler->Tapped = [] {};
}

void TK_GameSessionController::on_frame() {
    const int index = environmentManager->GetChunkIndex(leader_->CurrentIndexPosition());
    // With pregeneratedChunk at 2 and the mother on piece 3, pieces are added until there are 6.
    // The size becomes an int first, as an unsigned difference would wrap while there are few.
    while (index >= static_cast<int>(environmentManager->GeneratedChunks().size()) - pregeneratedChunk)
        environmentManager->GenerateNextChunk();
    environmentManager->DisableChunks(index - 2);
}

void TK_GameSessionController::StartNewSession() {
    environmentManager->GenerateNextChunk();
    leaderCam->framing = {};
    targetGroup_->places.clear();
    // Undoes the turns made for the title. The young are done after 0.65 seconds, before the
    // loop's first second is over.
    turn_to(leader_->object(), vec3(0), 0.4f).ease(ease::in_out_sine);
    for (const auto& young : flock_->Followers())
        turn_to(young->object(), vec3(0), 0.4f).ease(ease::in_out_sine).delay(0.25f);
    loop_ = run(GameSessionLoop());
}

Sequence TK_GameSessionController::GameSessionLoop() {
    flock_->allowToMove = false;
    co_await seconds(1);
    for (int turn = 1; !sessionOver_; ++turn) {
        begin_route();
        // A frame passes first, so that the check below does not fall in the same frame as the
        // start of her way.
        co_await next_frame();
        co_await until([this] { return !leader_->IsMoving(); });
        begin_following();
        co_await follow_leader();
        flock_->allowToMove = false;
        // With turnPerDifficulty at 3 this happens after turns 3, 6 and 9; it must not be 0.
        if (turn % turnPerDifficulty == 0) raise_difficulty();
    }
    leaderCam->framing = leaderCam->beside_sign(720);
    targetGroup_->places.clear();
    GameOver();
}

void TK_GameSessionController::begin_following() {
    flock_->allowToMove = true;
    leader_->call(flock_->Followers().front()->transform().position());
    float after = 0.12f;
    // The sum is passed on after the addition: 0.19, 0.26, 0.33 and so on, so the young answer one
    // after another.
    for (const auto& young : flock_->Followers()) young->answer(after += 0.07f);
}

void TK_GameSessionController::begin_route() {
    const int longest = PlayerUnlockedMaxStep();
    const float spread = 1 + Random::real(-stepRandomPercentage, stepRandomPercentage);
    leader_->maxStepCount = longest;
    leader_->minStepCount = static_cast<int>(std::nearbyint(spread * static_cast<float>(longest)));
    leader_->directionChangeRate = PlayerChangeDirRate();
    // The route is drawn from these fields, so they are set before the start, and her path is read
    // only after it.
    leader_->taken = flock_->cells();
    leader_->StartJumpToNextStop();
    targetGroup_->places.clear();
    for (const Cell cell : leader_->RecentJumpHistory())
        targetGroup_->places.push_back(Convert::ConvertBoardToRealWorldPos(cell));
    leaderCam->make_room([this](vec3 place) { return environmentManager->covers(place); });
}

Sequence TK_GameSessionController::follow_leader() {
    Cell last = flock_->Position();
    while (!flock_->Followers().empty()) {
        // When a mistake has removed the first of the young, the flock may already count as
        // standing on another cell, which is then judged at once without waiting for a move.
        if (flock_->Position() == last) co_await until([this, last] { return flock_->Position() != last; });
        last = flock_->Position();
        if (!leader_->IsPositionOnRecentPath(last)) {
            show_mistake(last);
            flock_->RemoveFirstFollower();
            continue;
        }
        leader_->ActivatePosition(last);
        show_step(last);
        if (leader_->IsGoal(last)) co_return show_meeting(flock_->transform().position());
        co_await next_frame();
    }
    // Reached only when the flock is empty; a goal that is met returns above and lets the loop go
    // on.
    sessionOver_ = true;
}

// Adds to the clamped values, so a stored number out of range is brought back too, and stops at
// the upper limits.
void TK_GameSessionController::raise_difficulty() const {
    Preferences::set(step_key,
                     std::min(PlayerUnlockedMaxStep() + maxStepIncreasePerDifficulty, maxStepCount));
    Preferences::set(turning_key,
                     std::min(PlayerChangeDirRate() + changeDirRateIncreasePerDifficulty, maxChangeDirRate));
}

Sequence TK_GameSessionController::AutoInput() {
    while (!sessionOver_) {
        flock_->MoveInDirection(leader_->GetNextPosition() - flock_->Position());
        co_await next_frame();
    }
}

}  // namespace vt::follow
