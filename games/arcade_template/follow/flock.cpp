/*
 * Moves a row of young over the grid, each jumping onto the cell that the one before it leaves. A
 * step is asked for by direction, checked against the ground and the row itself, and then handed
 * down the row. Two notions of place run side by side: `flockPosition_` changes when a step
 * begins, a follower's own cell when its jump lands.
 */
#include "games/arcade_template/follow/flock.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/arcade_template/follow/leader.h"
#include "games/arcade_template/follow/things.h"

namespace vt::follow {
namespace {

constexpr const char* next_step = "NextStep";

}  // namespace

void TK_FollowerController::SetPosition(Cell position) {
    crrPosition_ = position;
    transform().set_local_position(place_of(position));
}

Sequence TK_FollowerController::JumpToPositionCR(Cell position) {
    if (position == crrPosition_) co_return;
    isMoving_ = true;
    co_await hop(object(), place_of(position), jumpStepTime);
    // Set before the flag falls, so that whoever finds the follower at rest reads the new cell.
    crrPosition_ = position;
    isMoving_ = false;
}

void TK_FollowerController::ActiveOutOfPathAnimation() {
    TK_SoundManager& sounds = *TK_SoundManager::Instance;
    sounds.PlaySound(sounds.zippy);
    need<Animator>().trigger("Die");
    // Matches the length of the "Die" clip. The object lives on for this time although
    // `RemoveFirstFollower` has already dropped it from the row.
    delay(0.5f, [this] {
        make_step_effect(transform().position());
        destroy(object());
    });
}

void TK_FollowerController::answer(float after) {
    delay(after, [this] { need<Animator>().trigger("Cheer"); });
}

bool TK_FlockController::IsMoving() const {
    return std::any_of(followers_.begin(), followers_.end(),
                       [](const auto& each) { return each->IsMoving(); });
}

std::vector<Cell> TK_FlockController::cells() const {
    // With two on (0, 2) and (0, 1) jumping up, this gives (0, 3), (0, 2), (0, 1). At rest the
    // first cell appears twice.
    std::vector<Cell> all{flockPosition_};
    for (const auto& follower : followers_) all.push_back(follower->crrPosition());
    return all;
}

void TK_FlockController::CreateFollowers(int count, Cell position) {
    flockPosition_ = position;
    for (int i = 0; i < count; ++i) {
        Object& young = TK_CharacterManager::Instance->current().Follower();
        young.set_parent(object().parent());
        auto& follower = young.need<TK_FollowerController>();
        follower.SetPosition(position + i * down);
        followers_.emplace_back(follower);
    }
}

void TK_FlockController::MoveInDirection(Cell direction) {
    if (followers_.empty()) return;
    // Drops a step that still waits, so that only the latest counts. While the row moves it is
    // tried again every 0.01 s; if moving is not allowed by then, it lapses.
    cancel(next_step);
    if (!allowToMove || IsMoving()) {
        delay(next_step, 0.01f, [this, direction] {
            if (allowToMove) MoveInDirection(direction);
        });
        return;
    }
    const Cell target = followers_.front()->crrPosition() + direction;
    if (!environmentManager->IsWalkableCeil(target)) return;
    // This refuses even the last one's cell, although that one would leave it.
    if (std::any_of(followers_.begin(), followers_.end(),
                    [&](const auto& each) { return each->crrPosition() == target; }))
        return;
    lastMovingDir_ = direction;
    JumpToPosition(target);
}

void TK_FlockController::JumpToPosition(Cell position) {
    flockPosition_ = position;
    if (followers_.empty() || IsMoving()) return;
    transform().set_position(followers_.front()->transform().position());
    for (auto& follower : followers_) {
        const Cell left = follower->crrPosition();
        follower->JumpToPosition(position);
        position = left;
    }
}

void TK_FlockController::RemoveFirstFollower() {
    followers_.front()->ActiveOutOfPathAnimation();
    followers_.erase(followers_.begin());
    // The second one holds the cell that the first came from: (0, 3) less up is (0, 2). The row
    // must not be empty when this is called.
    flockPosition_ -= lastMovingDir_;
}

void TK_FlockController::DestroyAllFollowers() {
    for (const auto& follower : followers_) destroy_now(follower->object());
    followers_.clear();
}

}  // namespace vt::follow
