/*
 * Keeps each line of a level as a list of cells and turns the touches of a finger into changes of
 * these lists. A stroke goes through touch(), which takes hold of a line or leads it and marks
 * what it crosses, and ends with lift(), which makes the cuts, stores the result and joins lines.
 * Both dots stay at the ends of a list throughout, so a path grows before the last cell. The level
 * and the saved data are held by pointer and must outlive the board.
 */
#include "games/level_packs/connect_dots/board.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::connect_dots {
namespace {

/// Turned round, a line grows out of its other dot.
void turn_round(PlacedLine& line) {
    std::reverse(line.cells.begin(), line.cells.end());
    // The flags belong to the ends, so they change places with them: A x y B, begun but not
    // arrived, becomes B y x A, arrived but not begun, and the path still hangs on A.
    std::swap(line.begun, line.arrived);
}

void clear(PlacedLine& line) {
    // The two dots stay, since head() and each erase up to the last cell need at least two cells.
    line.cells.erase(line.cells.begin() + 1, line.cells.end() - 1);
    line.begun = line.arrived = false;
}

/// With a path that ends beside the second dot the line is joined to it.
bool reaches_end(const PlacedLine& line) {
    // Without a path head() is the first dot, so neighbouring dots with nothing drawn between them
    // would pass the second test.
    return line.has_path() && AreCellsAdjacent(line.head(), line.cells.back());
}

bool same_line(const CellPositions& a, const CellPositions& b) {
    // Either direction counts, because turning a line round reverses its list but not what is on
    // the board. Lists of different length are never equal.
    return std::equal(a.begin(), a.end(), b.begin(), b.end()) ||
           std::equal(a.begin(), a.end(), b.rbegin(), b.rend());
}

/// Whether each line has its own dots, and a path of free neighbours out of the first one.
bool fits(LinePuzzleGame_LevelData& level, const LevelSaveData& saved) {
    const auto& solution = level.LinePositions();
    // The sizes must match first: the loop below reads the saved lines by the index of the
    // solution.
    if (saved.placedLineSegments.size() != solution.size() || saved.numMoves < 0) return false;
    for (const int line : saved.hintLineIndices)
        if (line < 0 || line >= static_cast<int>(solution.size())) return false;
    CellPositions taken;
    // Starts with the dots of all lines and grows by each path cell, so no path can run through a
    // dot, another path or itself.
    for (const CellPositions& line : solution) taken.insert(taken.end(), {line.front(), line.back()});
    for (std::size_t i = 0; i < solution.size(); ++i) {
        const CellPositions& line = saved.placedLineSegments[i];
        if (line.size() < 2 ||
            !same_line({line.front(), line.back()}, {solution[i].front(), solution[i].back()}))
            return false;
        // For A x y B this tests A to x and x to y, but not y to B: a line that hasn't reached its
        // second dot is valid.
        for (std::size_t k = 1; k + 1 < line.size(); ++k) {
            if (kind_of(level.GridCells(), line[k]) != CellKind::open ||
                !AreCellsAdjacent(line[k - 1], line[k]) ||
                std::find(taken.begin(), taken.end(), line[k]) != taken.end())
                return false;
            taken.push_back(line[k]);
        }
    }
    return true;
}

}  // namespace

int PlacedLine::index_of(LinePuzzleGame_CellPos cell) const {
    const auto found = std::find(cells.begin(), cells.end(), cell);
    return found == cells.end() ? -1 : static_cast<int>(found - cells.begin());
}

Board::Board(LinePuzzleGame_LevelData& level, LevelSaveData& saved) : level_(&level), saved_(&saved) {
    for (const CellPositions& line : level.LinePositions()) {
        lines_.push_back({.cells = {line.front(), line.back()}});
        // The path cells of the solution without its two dots, as fill_percent() counts them.
        cells_to_fill_ += static_cast<int>(line.size()) - 2;
    }
    // Replaced by bare dots, no hints and no moves. positions() needs lines_ to be filled by now.
    // Saved data without lines fails the test too if the level has some, and so gets its start
    // here.
    if (!fits(level, saved)) saved = {.placedLineSegments = positions()};
    restore(saved.placedLineSegments);
}

void Board::restore(const std::vector<CellPositions>& saved) {
    for (std::size_t i = 0; i < lines_.size(); ++i) {
        PlacedLine& line = lines_[i];
        line.cells = saved[i];
        // The flags aren't saved but follow from the cells: a stored path always hangs on its
        // first dot.
        line.begun = line.has_path();
        line.arrived = reaches_end(line);
    }
}

bool Board::touch(LinePuzzleGame_CellPos cell) {
    // The same cell again changes nothing, so the caller needn't draw.
    if (last_cell_ == cell) return false;
    last_cell_ = cell;
    if (state_ == DrawState::None)
        take_hold(cell);
    else if (state_ == DrawState::Active)
        lead_to(cell);
    // A stroke that began where no line shows is Disabled until lift(): new cells still give true,
    // but no line moves.
    return true;
}

void Board::take_hold(LinePuzzleGame_CellPos cell) {
    // Forgets changes that came from elsewhere, such as lines shortened by a hint.
    changed_ = false;
    const Place place = at(cell);
    state_ = place.line < 0 ? DrawState::Disabled : DrawState::Active;
    active_ = place.line;
    if (place.line < 0) return;
    PlacedLine& line = lines_[active_];
    // Held in the middle, the line keeps the touched cell as its head and loses what lies beyond.
    if (!line.is_dot(place.index)) return shorten(line, place.index, false);
    // From a dot the line begins anew.
    changed_ |= line.has_path();
    clear(line);
    // Paths grow out of the front, so the second dot has to become the first one. This comes
    // before begun is set, as turning would move the flag to the other end.
    if (place.index != 0) turn_round(line);
    line.begun = true;
}

void Board::lead_to(LinePuzzleGame_CellPos cell) {
    PlacedLine& line = lines_[active_];
    const int index = line.index_of(cell);
    if (index >= 0 && index != line.count() - 1) {
        // Cleared before shorten(), which would otherwise turn a joined line round: going back to
        // index 2 of 7 cells must keep the side the finger came from.
        line.arrived = false;
        shorten(line, index, false);
    } else {
        walk_to(cell);
        // walk_to() can't enter a dot and stops beside it at best, so arriving needs the finger on
        // the dot and the head next to it.
        line.arrived = cell == line.cells.back() && AreCellsAdjacent(line.head(), cell);
    }
    // Marked anew after each step, so a line gets its cells back when the active one retreats.
    // Nothing is erased before lift().
    mark_cuts();
}

/// Goes from the head towards a cell, first along the longer way, and stops beside what can't be entered.
void Board::walk_to(LinePuzzleGame_CellPos to) {
    PlacedLine& line = lines_[active_];
    for (LinePuzzleGame_CellPos from = line.head(); from != to;) {
        const int rows = std::abs(to.row - from.row), columns = std::abs(to.col - from.col);
        // With equal rows this points a row too low, which does no harm since it is used only if
        // rows > 0; the same holds for columns.
        const LinePuzzleGame_CellPos along_column{from.row + (to.row > from.row ? 1 : -1), from.col};
        const LinePuzzleGame_CellPos along_row{from.row, from.col + (to.col > from.col ? 1 : -1)};
        const bool can_go_along_column = rows > 0 && can_enter(along_column);
        const bool can_go_along_row = columns > 0 && can_enter(along_row);
        if (!can_go_along_column && !can_go_along_row) return;
        // Touches may skip cells, so the gap is filled step by step. On free cells from (0,0) to
        // (1,3) it takes (0,1), (0,2), (0,3), then (1,3); equal distances go along the row. Each
        // step comes nearer, so the loop ends.
        from = can_go_along_row && (columns >= rows || !can_go_along_column) ? along_row : along_column;
        const int index = line.index_of(from);
        // Stepping on its own path takes the loop away, and the cell becomes the head from which
        // the walk goes on.
        if (index >= 0) {
            shorten(line, index, false);
        } else {
            // Before the second dot, which stays last.
            line.cells.insert(line.cells.end() - 1, from);
            line.arrived = false;
            changed_ = true;
        }
    }
}

bool Board::can_enter(LinePuzzleGame_CellPos cell) const {
    // Dots block, the line's own included. Paths of other lines don't: they are crossed and cut.
    return kind_of(level_->GridCells(), cell) == CellKind::open &&
           std::none_of(lines_.begin(), lines_.end(), [cell](const PlacedLine& line) {
               return cell == line.cells.front() || cell == line.cells.back();
           });
}

/// Takes away what lies beyond a cell of a line: the shorter side where the line is joined, otherwise the
/// side of its open end.
void Board::shorten(PlacedLine& line, int index, bool that_too) {
    // A joined line of 7 cells touched at index 2 is turned, the index becomes 4, and cells 0 to 4
    // stay. At index 5 it isn't turned.
    if (line.arrived && index < line.count() / 2) {
        turn_round(line);
        index = line.count() - 1 - index;
    }
    line.arrived = false;
    const int first = that_too ? index : index + 1;
    // Nothing lies between there and the second dot. Returning here also keeps the erase range
    // from running backwards.
    if (first >= line.count() - 1) return;
    line.cells.erase(line.cells.begin() + first, line.cells.end() - 1);
    changed_ = true;
}

/// Lines that the active one crosses lose the shorter side when they are joined, otherwise all from the first
/// crossing to their open end.
void Board::mark_cuts() {
    const PlacedLine& active = lines_[active_];
    for (PlacedLine& line : lines_) {
        if (&line == &active) continue;
        // 0 can stand for no crossing, because index 0 is a dot and the search starts at 1.
        int first = 0, last = 0;
        for (int i = 1; i < line.count() - 1; ++i) {
            if (active.index_of(line.cells[i]) < 0) continue;
            if (first == 0) first = i;
            last = i;
        }
        const int count = line.count();
        // Of 8 cells crossed at 2 alone, 1 to 2 go, as 2 < 4; crossed at 4 alone, 4 to 6 go.
        // Crossed at 2 and 3, the test is 2 < 8 - 1 - 3, so 1 to 3 go.
        const bool loses_begin =
            line.arrived && (first == last ? first < count / 2 : first < count - 1 - last);
        line.cut_from = loses_begin ? 1 : first;
        // Without a crossing the -1 makes the range empty, whatever cut_from is.
        line.cut_to = first == 0 ? -1 : loses_begin ? last : count - 2;
    }
}

void Board::cut() {
    for (PlacedLine& line : lines_) {
        if (line.cut_to < line.cut_from) continue;
        const int first = line.cut_from;
        line.cells.erase(line.cells.begin() + first, line.cells.begin() + line.cut_to + 1);
        line.cut_to = -1;
        if (!line.has_path()) {
            line.begun = line.arrived = false;
        } else if (first == 1) {
            // The rest hangs on the second dot, which becomes the first. begun is cleared before
            // turning, so that it ends up as arrived = false.
            line.begun = false;
            turn_round(line);
        } else {
            line.arrived = false;
        }
    }
}

bool Board::lift() {
    const int line = active_;
    // Before the comparison and the commit, so that the stored lines share no cells.
    if (line >= 0) cut();
    // Compared with the stored line: a stroke that goes out and comes back to the same path is no
    // move.
    const bool changed = line >= 0 && !same_line(saved_->placedLineSegments[line], lines_[line].cells);
    if (changed) {
        const int before = last_changed_;
        commit(line);
        if (before != line) ++saved_->numMoves;
    }
    // A path left beside its second dot is joined without touching it. Only the flag changes, so
    // the stored positions stay right.
    if (line >= 0) join_lines();
    active_ = -1;
    last_cell_.reset();
    state_ = DrawState::None;
    return changed;
}

void Board::join_lines() {
    for (PlacedLine& line : lines_)
        if (reaches_end(line)) line.arrived = true;
}

std::vector<CellPositions> Board::positions() const {
    std::vector<CellPositions> all;
    for (const PlacedLine& line : lines_) all.push_back(line.cells);
    return all;
}

void Board::commit(int changed_line) {
    // There is one step of undo. It takes the old positions, moves and last line before they are
    // overwritten, so numMoves must be raised after this call.
    level_->undo = {std::move(saved_->placedLineSegments), saved_->numMoves, last_changed_};
    saved_->placedLineSegments = positions();
    last_changed_ = changed_line;
}

void Board::undo() {
    if (state_ != DrawState::None || !level_->undo) return;
    // Copies the positions before the next line moves them away.
    restore(level_->undo->placedLineSegments);
    saved_->placedLineSegments = std::move(level_->undo->placedLineSegments);
    saved_->numMoves = level_->undo->numMoves;
    last_changed_ = level_->undo->lastChangedLineIndex;
    level_->undo.reset();
}

void Board::reset() {
    if (state_ != DrawState::None) return;
    for (PlacedLine& line : lines_) clear(line);
    // Hinted lines are laid again after everything is cleared, and each hint counts as a move.
    for (const int line : saved_->hintLineIndices) lay_solution(line);
    saved_->placedLineSegments = positions();
    saved_->numMoves = static_cast<int>(saved_->hintLineIndices.size());
    level_->undo.reset();
    // The next stroke counts as a move, whichever line it changes.
    last_changed_ = -1;
}

int Board::hint() {
    if (state_ != DrawState::None) return -1;
    std::vector<int> candidates;
    // When all lines are joined, each is a candidate, so the list is empty only for a level
    // without lines.
    for (int i = 0; i < static_cast<int>(lines_.size()); ++i)
        if (!lines_[i].joined() || joined_lines() == static_cast<int>(lines_.size())) candidates.push_back(i);
    const int line = Random::pick(candidates);
    lay_solution(line);
    join_lines();
    commit(line);
    saved_->hintLineIndices.push_back(line);
    ++saved_->numMoves;
    return line;
}

void Board::lay_solution(int index) {
    PlacedLine& line = lines_[index];
    clear(line);
    const CellPositions& solution = level_->LinePositions()[index];
    // Looks up each cell afresh, since shortening a line shifts its indices. The other line loses
    // the cell itself too, and if it is joined it keeps its longer side.
    for (const LinePuzzleGame_CellPos cell : solution)
        if (const Place place = at(cell); place.line >= 0 && place.line != index)
            shorten(lines_[place.line], place.index, true);
    line.cells = solution;
    line.begun = line.arrived = true;
}

bool Board::solved() const {
    int open = 0, covered = 0;
    for (const auto& row : level_->GridCells())
        open += static_cast<int>(std::count(row.begin(), row.end(), CellKind::open));
    // Comparing counts is enough because after lift() no cell belongs to two lines.
    for (const PlacedLine& line : lines_) covered += line.count();
    return joined_lines() == static_cast<int>(lines_.size()) && covered == open;
}

int Board::joined_lines() const {
    return static_cast<int>(
        std::count_if(lines_.begin(), lines_.end(), [](const PlacedLine& line) { return line.joined(); }));
}

int Board::fill_percent() const {
    if (cells_to_fill_ == 0) return 0;
    int filled = 0;
    for (const PlacedLine& line : lines_) filled += line.count() - 2;
    const float percent = static_cast<float>(filled) / static_cast<float>(cells_to_fill_) * 100;
    // Rounds up, but down above 99: 1 of 300 shows 1, and 299 of 300 shows 99, so that only a full
    // board shows 100.
    const int shown = static_cast<int>(percent > 99 ? std::floor(percent) : std::ceil(percent));
    // Cells that are about to be cut count for both lines, but don't make a full board.
    const bool cuts = std::any_of(lines_.begin(), lines_.end(),
                                  [](const PlacedLine& line) { return line.cut_to >= line.cut_from; });
    return std::min(shown, cuts ? 99 : 100);
}

Board::Place Board::at(LinePuzzleGame_CellPos cell) const {
    for (int i = 0; i < static_cast<int>(lines_.size()); ++i) {
        const int index = lines_[i].index_of(cell);
        // On a crossing two lines hold the cell; the one about to be cut is passed over, so the
        // active one is found.
        if (index >= 0 && !lines_[i].is_cut(index)) return {i, index};
    }
    return {};
}

bool Board::is_hinted(int line) const {
    const auto& hinted = saved_->hintLineIndices;
    return std::find(hinted.begin(), hinted.end(), line) != hinted.end();
}

}  // namespace vt::connect_dots
