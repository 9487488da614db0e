#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/level_packs/common/board_finger.h"
#include "games/level_packs/line_puzzle_game/board_view.h"

namespace vt::line_puzzle_game {

/// The board in play: lets one finger draw, counts, and tells when it is solved.
class LinePuzzleGame_GameGrid : public Component {
  public:
    Ref<BoardView> view;
    Ref<level_packs::BoardFinger> finger;
    Ref<RoundBox> cursorImage;  // follows the finger with a line in hand
    Ref<Label> moveAmountText;
    Ref<Image> star;        // shines while it can still be won
    bool star_won = false;  // before: nothing takes it away
    Ref<Label> star_moves;
    Ref<Label> lineAmountText;
    Ref<Label> fillAmountText;
    Ref<Button> undoButton;

    /// Once, when the game wakes.
    void Initialize() { view->Initialize(); }
    /// Shows a level as far as it was played.
    void SetupLevel(LinePuzzleGame_LevelData& levelData, std::shared_ptr<LevelSaveData> levelSaveData);
    // None of these does anything while the board is busy.
    void UndoLastMove();
    void ResetBoard();
    void ShowHint();

    bool drawing() const { return board_ && board_->active_line() >= 0; }
    /// A finger draws, or the level is done.
    bool busy() const { return drawing() || done_; }
    /// As if the finger had lifted.
    void EndDrawing();
    const Board* board() const { return board_ ? &*board_ : nullptr; }

    /// Called when the board that is saved has changed.
    std::function<void()> committed;

    void on_started() override;

  private:
    void press(int id, vec2 screen);
    void drag(int id, vec2 screen);
    void follow(vec2 screen);
    void show_cursor();
    bool put_aside_finger();
    void show_change();
    void show_star();
    void show_counters();
    void show_committed();
    void complete();

    std::shared_ptr<LevelSaveData> currentLevelSaveData;
    std::optional<Board> board_;
    std::optional<int> activePointerId;
    int joined_ = 0;  // lines, when they were last shown
    bool done_ = false;
};

}  // namespace vt::line_puzzle_game
