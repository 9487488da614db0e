#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/level_packs/common/board_finger.h"
#include "games/level_packs/common/object_pool.h"
#include "games/level_packs/line_puzzle_game/board.h"
#include "games/level_packs/line_puzzle_game/grid_cell.h"

namespace vt::line_puzzle_game {

/// The board on the screen: lays out its cells, lets one finger draw, and shows what the rules say.
class LinePuzzleGame_GameGrid : public Component {
  public:
    Ref<Rect> gridContainer;  // its middle is the board's
    Ref<level_packs::BoardFinger> finger;
    level_packs::ObjectTemplate cell_template;
    std::vector<Color> lineColors{Color(0.5f, 0.5f, 0.5f)};
    Ref<RoundBox> cursorImage;
    Ref<Label> moveAmountText;
    Ref<Label> lineAmountText;
    Ref<Label> fillAmountText;
    Ref<Button> undoButton;

    /// Once, when the game wakes.
    void Initialize();
    /// Shows a level as far as it was played.
    void SetupLevel(LinePuzzleGame_LevelData& levelData, std::shared_ptr<LevelSaveData> levelSaveData);
    void UndoLastMove();
    void ResetBoard();
    void ShowHint();

    bool drawing() const { return board_ && board_->active_line() >= 0; }
    /// As if the finger had lifted.
    void EndDrawing();
    Color GetLineColor(int lineIndex) const { return lineColors[lineIndex % lineColors.size()]; }
    const Board* board() const { return board_ ? &*board_ : nullptr; }
    /// Where the middle of a cell lies, from the middle of the container.
    vec2 place_of(LinePuzzleGame_CellPos cell) const;

    /// Called when the board that is saved has changed.
    std::function<void()> committed;

    void on_started() override;
    void on_frame() override;

  private:
    struct Cell {
        Ref<LinePuzzleGame_GridCell> view;
        int line = -1;    // that is drawn there
        int before = -1;  // and that was, until the board was drawn anew
    };

    void SetupGrid();
    void lay_out();
    void press(int id, vec2 screen);
    void drag(int id, vec2 screen);
    void release(int id);
    void follow(vec2 screen);
    std::optional<LinePuzzleGame_CellPos> GetCellPos(vec2 place) const;
    void show_cursor();
    bool put_aside_finger();
    void DrawLines();
    void DrawLine(int line);
    void show_counters();
    void show_change();
    void show_joined(int line);
    void complete();
    Cell& at(LinePuzzleGame_CellPos cell) { return grid_[cell.row][cell.col]; }

    level_packs::LinePuzzleGame_ObjectPool gridCellPool;
    std::shared_ptr<const LinePuzzleGame_GridCell::Pictures> pictures_;
    LinePuzzleGame_LevelData* currentLevelData = nullptr;
    std::shared_ptr<LevelSaveData> currentLevelSaveData;
    std::optional<Board> board_;
    std::vector<std::vector<Cell>> grid_;
    float currentCellSize = 0;
    vec2 laid_out_for_{0};
    std::optional<int> activePointerId;
    int joined_ = 0;          // lines, when they were last shown
    double drawn_since_ = 0;  // the line in hand
};

}  // namespace vt::line_puzzle_game
