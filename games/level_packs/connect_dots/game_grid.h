#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/level_packs/connect_dots/board_view.h"
#include "games/level_packs/framework/board_finger.h"

namespace vt::connect_dots {

/// The board in play: lets one finger draw, counts, and tells when it is solved.
class LinePuzzleGame_GameGrid : public Component {
  public:
    Ref<BoardView> view;
    Ref<level_packs::BoardFinger> finger;
    Ref<RoundBox> cursorImage;  // follows the finger with a line in hand
    Ref<Label> moveAmountText;
    Ref<Label> lineAmountText;
    Ref<Label> fillAmountText;
    Ref<Button> undoButton;

    /// Once, when the game wakes.
    void Initialize() { view->Initialize(); }
    /// Shows a level as far as it was played.
    void SetupLevel(LinePuzzleGame_LevelData& levelData, std::shared_ptr<LevelSaveData> levelSaveData);
    /// As if the finger had lifted, where one draws. Whether that solved the level.
    bool end_line();
    // None of these does anything while the board is busy.
    void UndoLastMove();
    void ResetBoard();
    void ShowHint();

    /// A finger is followed, or the level is done.
    bool busy() const { return activePointerId || done_; }

    /// Called when the board that is saved has changed.
    std::function<void()> committed;

    void on_started() override;

  private:
    void press(int id, vec2 screen);
    void drag(int id, vec2 screen);
    void release(int id);
    void follow(vec2 screen);
    bool drawing() const { return board_->active_line() >= 0; }
    /// Whether the line in hand is at its second dot.
    bool has_joined() const { return drawing() && board_->lines()[board_->active_line()].joined(); }
    void show_cursor();
    void show_change();
    void show_fill();
    void complete(int last_line);

    std::shared_ptr<LevelSaveData> currentLevelSaveData;
    std::optional<Board> board_;
    std::optional<int> activePointerId;
    bool done_ = false;
};

}  // namespace vt::connect_dots
