/*
 * Asks in each frame whether the first level of the first pack is still unsolved, with no line
 * joined or in hand, and when the hand is due lets it drag from one end of a line of the solution
 * to the other.
 */
#include "games/level_packs/line_puzzle_game/first_line.h"

#include "games/level_packs/line_puzzle_game/game_manager.h"

namespace vt::line_puzzle_game {
namespace {

constexpr float patience = 1.2f;

bool is_straight(const CellPositions& line) {
    // Only the ends are compared: a line from (0, 0) to (0, 2) passes even if it bends through row
    // 1 between them.
    return line.front().row == line.back().row || line.front().col == line.back().col;
}

}  // namespace

bool FirstLine::is_needed() const {
    const LinePuzzleGame_GameManager& game = *LinePuzzleGame_GameManager::Instance();
    const LinePuzzleGame_LevelData* level = game.ActiveLevelData();
    return level && level->LevelIndex == 0 && game.ActivePackInfo() == &game.BundleInfos()[0].packInfos[0] &&
           !game.IsLevelCompleted(*level) && !grid->drawing() && grid->board()->joined_lines() == 0;
}

void FirstLine::on_frame() {
    if (hand_.is_due(is_needed(), patience)) show();
}

void FirstLine::show() {
    const auto& lines = LinePuzzleGame_GameManager::Instance()->ActiveLevelData()->LinePositions();
    const auto straight = std::find_if(lines.begin(), lines.end(), is_straight);
    const CellPositions& line = straight == lines.end() ? lines.front() : *straight;
    hand_ = show_hand(grid->view->object(), Gesture::drag, grid->view->place_of(line.front()),
                      grid->view->place_of(line.back()));
}

}  // namespace vt::line_puzzle_game
