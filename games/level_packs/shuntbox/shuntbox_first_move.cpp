/*
 * Guides the player through the opening level with a hand that acts out a drag: each change in the
 * game area rebuilds it from the level's list of solving moves, completing the level removes it,
 * and each frame hides it while a block is held.
 */
#include "games/level_packs/shuntbox/shuntbox_first_move.h"

#include "games/common/gesture.h"
#include "games/level_packs/shuntbox/shuntbox_game_manager.h"

namespace vt::shuntbox {

void ShuntboxFirstMove::on_started() {
    gameArea->changed += [this] { show_next(); };
    gameArea->OnLevelCompleted += [this] {
        if (hand_) destroy(*hand_);
    };
}

void ShuntboxFirstMove::show_next() {
    if (hand_) destroy(*hand_);
    hand_ = nullptr;
    const ShuntboxGameManager& game = *ShuntboxGameManager::Instance();
    const auto& first = game.bundleInfos.at(0).packInfos.at(0);
    ShuntboxLevelData* level = game.ActiveLevelData();
    if (game.ActivePackInfo() != &first || level->LevelIndex() > 0 || game.IsLevelCompleted(*level)) return;
    // The next move is the first whose block isn't yet on its cell; if its way is barred, no hand
    // appears.
    for (const auto& [block, pos] : level->MovesToComplete()) {
        const ShuntboxPos now = game.ActiveLevelSaveData()->blockPositions[static_cast<std::size_t>(block)];
        if (now == pos) continue;
        if (gameArea->reaches(block, pos))
            hand_ = show_hand(object(), Gesture::drag, gameArea->middle_of(block, now),
                              gameArea->middle_of(block, pos));
        return;
    }
}

void ShuntboxFirstMove::on_frame() {
    if (hand_) hand_->set_active(!gameArea->holds_block());
}

}  // namespace vt::shuntbox
