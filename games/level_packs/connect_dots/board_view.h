#pragma once

#include "games/level_packs/connect_dots/board.h"
#include "games/level_packs/connect_dots/grid_cell.h"
#include "games/level_packs/framework/object_pool.h"

namespace vt::connect_dots {

/// Shows a board in its object's rectangle, as large as fits, around the middle.
class BoardView : public Component {
  public:
    std::vector<Color> lineColors{Color(0.5f, 0.5f, 0.5f)};

    /// Once, before anything else.
    void Initialize();
    /// Lays out the cells of a level, with the dots of its lines.
    void SetupGrid(LinePuzzleGame_LevelData& level);
    void DrawLines(const Board& board);

    Color GetLineColor(int lineIndex) const { return lineColors[lineIndex % lineColors.size()]; }
    /// None beside the board.
    std::optional<LinePuzzleGame_CellPos> GetCellPos(vec2 place) const;
    /// Where the middle of a cell lies, from the middle of the board.
    vec2 place_of(LinePuzzleGame_CellPos cell) const;
    float cell_size() const { return cell_size_; }
    vec2 board_size() const { return cell_size_ * vec2(columns_, rows_); }

    /// Light runs along a line, and from a cell out over the whole board.
    void light_up(const PlacedLine& line);
    void light_up_from(LinePuzzleGame_CellPos cell);
    /// Both dots of a line jump a little.
    void cheer(const PlacedLine& line);

    void on_frame() override;

  private:
    struct Cell {
        Ref<LinePuzzleGame_GridCell> view;
        int line = -1;    // that is drawn there
        int before = -1;  // and that was, until the board was drawn anew
    };

    void lay_out();
    void DrawLine(const Board& board, int index);
    Cell& at(LinePuzzleGame_CellPos cell) { return grid_[cell.row][cell.col]; }

    level_packs::LinePuzzleGame_ObjectPool gridCellPool;
    std::shared_ptr<const LinePuzzleGame_GridCell::Pictures> pictures_;
    std::vector<std::vector<Cell>> grid_;
    int rows_ = 0;
    int columns_ = 0;
    float cell_size_ = 0;
    vec2 laid_out_for_{0};
};

}  // namespace vt::connect_dots
