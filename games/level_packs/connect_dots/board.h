#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "games/level_packs/connect_dots/levels.h"

namespace vt::connect_dots {

/// A board in progress, as it is saved.
struct LevelSaveData {
    std::vector<CellPositions> placedLineSegments;  // each line from dot to dot
    std::vector<int> hintLineIndices;
    int numMoves = 0;
};

/// A coloured line: its two dots with the path between them, which grows out of the first one. Until the path
/// reaches the second dot there is a gap before it.
struct PlacedLine {
    CellPositions cells;
    bool begun = false;    // drawn out of its first dot
    bool arrived = false;  // at its second dot
    // While another line crosses it, what it will lose.
    int cut_from = 0;
    int cut_to = -1;

    int count() const { return static_cast<int>(cells.size()); }
    bool joined() const { return begun && arrived; }
    bool has_path() const { return cells.size() > 2; }
    bool is_dot(int index) const { return index == 0 || index == count() - 1; }
    bool is_cut(int index) const { return index >= cut_from && index <= cut_to; }
    LinePuzzleGame_CellPos head() const { return cells[cells.size() - 2]; }
    /// Where a cell stands in it, or -1.
    int index_of(LinePuzzleGame_CellPos cell) const;
};

/// The rules of the game on one level: a finger draws, shortens and crosses lines. What it leaves when it
/// lifts goes into the level's board in progress.
class Board {
  public:
    /// A board in progress that doesn't fit the level is dropped.
    Board(LinePuzzleGame_LevelData& level, LevelSaveData& saved);

    /// The finger is at a cell: the first one of a stroke takes hold of a line, the others lead it. False
    /// when it was there before.
    bool touch(LinePuzzleGame_CellPos cell);
    /// The finger is gone. Whether that changed the board.
    bool lift();
    /// The line in hand, or -1.
    int active_line() const { return active_; }
    /// Whether the line in hand has changed since the last question.
    bool take_change() { return std::exchange(changed_, false); }

    // None of these does anything while a finger draws.
    bool can_undo() const { return level_->undo.has_value(); }
    void undo();
    void reset();
    /// Lays a line that is not joined as the solution has it. Gives its index.
    int hint();

    bool solved() const;
    int moves() const { return saved_->numMoves; }
    int joined_lines() const;
    int fill_percent() const;

    const std::vector<PlacedLine>& lines() const { return lines_; }
    /// A cell of a line, by its index there; line -1 where there is none.
    struct Place {
        int line = -1;
        int index = 0;
    };
    /// What shows in a cell: nothing where a line is about to be cut.
    Place at(LinePuzzleGame_CellPos cell) const;
    /// Whether a line was laid by a hint.
    bool is_hinted(int line) const;

  private:
    enum class DrawState { None, Active, Disabled };

    void restore(const std::vector<CellPositions>& saved);
    void take_hold(LinePuzzleGame_CellPos cell);
    void lead_to(LinePuzzleGame_CellPos cell);
    void walk_to(LinePuzzleGame_CellPos cell);
    bool can_enter(LinePuzzleGame_CellPos cell) const;
    void shorten(PlacedLine& line, int index, bool that_too);
    void mark_cuts();
    void cut();
    void join_lines();
    void commit(int changed_line);
    std::vector<CellPositions> positions() const;
    void lay_solution(int line);

    LinePuzzleGame_LevelData* level_;
    LevelSaveData* saved_;
    std::vector<PlacedLine> lines_;
    int cells_to_fill_ = 0;
    DrawState state_ = DrawState::None;
    std::optional<LinePuzzleGame_CellPos> last_cell_;
    int active_ = -1;
    int last_changed_ = -1;
    bool changed_ = false;
};

}  // namespace vt::connect_dots
