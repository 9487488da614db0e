/*
 * Shows a Board with one pooled view for each cell of the level. Initialize() comes first,
 * SetupGrid() then builds the grid for a level, and DrawLines() wipes and redraws all cells from
 * the board's lines. Cells count rows downwards from the top left, while places are measured from
 * the middle with y upwards; place_of() and GetCellPos() convert between the two. Each frame fits
 * the grid to a changed rectangle and lets swollen cells shrink back.
 */
#include "games/level_packs/connect_dots/board_view.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "engine/ui/make_part.h"

namespace vt::connect_dots {
namespace {

constexpr int cells_made_up_front = 9;
constexpr float cheer_swell = 0.4f;
// A dot that cheers is back to its size after 0.4 / 1.6 = 0.25 seconds.
constexpr float swell_speed = 1.6f;     // a second
constexpr float wave_seconds = 0.035f;  // from cell to cell

Object& make_cell(Object& parent) {
    return ui::make<LinePuzzleGame_GridCell>(parent, "Cell", vec2(100));
}

}  // namespace

void BoardView::Initialize() {
    // lineColors has to be filled by now, as its size goes into the loading. The cells share the
    // one set of pictures.
    pictures_ = LinePuzzleGame_GridCell::Pictures::load(static_cast<int>(lineColors.size()));
    gridCellPool = level_packs::LinePuzzleGame_ObjectPool(make_cell, cells_made_up_front, object());
}

void BoardView::SetupGrid(LinePuzzleGame_LevelData& level) {
    // The views go back to the pool before grid_ forgets them.
    gridCellPool.ReturnAllObjectsToPool();
    grid_.clear();
    const GridCells& kinds = level.GridCells();
    rows_ = level.GridRows();
    columns_ = level.GridCols();
    // Also asked about neighbours one step outside the grid, hence kind_of() and not a direct
    // index into kinds.
    const auto blank = [&](int row, int col) { return kind_of(kinds, {row, col}) == CellKind::blank; };
    for (int row = 0; row < rows_; ++row) {
        grid_.emplace_back();
        for (int col = 0; col < columns_; ++col) {
            auto& view = gridCellPool.GetObject<LinePuzzleGame_GridCell>();
            view.pictures = pictures_;
            view.Setup(blank(row, col), kinds[row][col] == CellKind::block, blank(row - 1, col),
                       blank(row + 1, col), blank(row, col - 1), blank(row, col + 1));
            grid_.back().push_back({view});
        }
    }
    // Needs the whole grid, because the second dot may lie anywhere in it. Both dots get the index
    // of their line as sign.
    const auto& lines = level.LinePositions();
    for (std::size_t line = 0; line < lines.size(); ++line)
        for (const LinePuzzleGame_CellPos dot : {lines[line].front(), lines[line].back()})
            at(dot).view->SetSign(static_cast<int>(line));
    lay_out();
}

void BoardView::lay_out() {
    laid_out_for_ = need<Rect>().size();
    // The tighter direction decides: 600 by 800 with 5 columns and 8 rows gives min(120, 100) =
    // 100.
    cell_size_ =
        std::min(laid_out_for_.x / static_cast<float>(columns_), laid_out_for_.y / static_cast<float>(rows_));
    for (int row = 0; row < rows_; ++row)
        for (int col = 0; col < columns_; ++col) {
            Rect& rect = grid_[row][col].view->rect();
            // The view keeps its own size and is scaled: one of 100 units in a cell of 80 gets
            // 0.8.
            rect.transform().set_local_scale(cell_size_ / std::max(rect.size().x, rect.size().y));
            rect.set_position(place_of({row, col}));
        }
}

vec2 BoardView::place_of(LinePuzzleGame_CellPos cell) const {
    const vec2 from_corner = vec2(cell.col, cell.row) + 0.5f;
    const vec2 half = vec2(columns_, rows_) * 0.5f;
    // With 5 by 5 cells of 100, cell (0,0) has its middle at (-200, 200).
    return cell_size_ * vec2(from_corner.x - half.x, half.y - from_corner.y);
}

std::optional<LinePuzzleGame_CellPos> BoardView::GetCellPos(vec2 place) const {
    const vec2 cells = vec2(place.x, -place.y) / cell_size_ + vec2(columns_, rows_) * 0.5f;
    // Tested before the cast, which cuts towards zero: -0.3 would otherwise become cell 0.
    const bool there = cells.x >= 0 && cells.y >= 0 && cells.x < static_cast<float>(columns_) &&
                       cells.y < static_cast<float>(rows_);
    if (!there) return {};
    return LinePuzzleGame_CellPos{static_cast<int>(cells.y), static_cast<int>(cells.x)};
}

void BoardView::light_up(const PlacedLine& line) {
    float after = 0;
    // The delay grows before it is used, so the first dot lights after one wave step and each
    // further cell one step later.
    for (const LinePuzzleGame_CellPos cell : line.cells)
        at(cell).view->flash(Color::white, after += wave_seconds);
}

void BoardView::light_up_from(LinePuzzleGame_CellPos cell) {
    for (int row = 0; row < rows_; ++row)
        for (int col = 0; col < columns_; ++col) {
            // Counted in steps along rows and columns, so the light spreads as a diamond: the
            // diagonal neighbour lights after two steps, 0.07 seconds.
            const int distance = std::abs(cell.row - row) + std::abs(cell.col - col);
            grid_[row][col].view->flash(Color::white, wave_seconds * static_cast<float>(distance));
        }
}

void BoardView::cheer(const PlacedLine& line) {
    for (const LinePuzzleGame_CellPos dot : {line.cells.front(), line.cells.back()})
        at(dot).view->swell = cheer_swell;
}

void BoardView::on_frame() {
    // Until a level is set up there are no rows or columns for lay_out() to divide by.
    if (grid_.empty()) return;
    if (need<Rect>().size() != laid_out_for_) lay_out();
    for (std::vector<Cell>& row : grid_)
        for (Cell& cell : row)
            cell.view->swell = move_towards(cell.view->swell, 0, swell_speed * Time::step());
}

void BoardView::DrawLines(const Board& board) {
    for (std::vector<Cell>& row : grid_)
        for (Cell& cell : row) {
            cell.view->ClearLineSegment();
            // Remembers which line was here, so that DrawLine() can tell newly covered cells.
            cell.before = std::exchange(cell.line, -1);
        }
    const int active = board.active_line();
    // The line in hand lies below what it doesn't cut.
    if (active >= 0) DrawLine(board, active);
    for (int line = 0; line < static_cast<int>(board.lines().size()); ++line)
        if (line != active) DrawLine(board, line);
}

void BoardView::DrawLine(const Board& board, int index) {
    const PlacedLine& line = board.lines()[index];
    const Color color = GetLineColor(index);
    const int last = line.count() - 1;
    const bool in_hand = index == board.active_line();
    const bool tinted = !in_hand && line.has_path();
    // Whether the line goes on from there to the cell after it.
    const auto goes_on = [&line, last](int i) {
        // In a line of 5 cells, 1 to 2 and 2 to 3 are always linked unless cut, 0 to 1 only if
        // begun, and 3 to 4 only if arrived, which leaves the gap before the second dot open.
        if (i < 0 || i >= last || line.is_cut(i) || line.is_cut(i + 1) || !line.has_path()) return false;
        return i == 0 ? line.begun : i < last - 1 || line.arrived;
    };
    for (int i = 0; i <= last; ++i) {
        Cell& cell = at(line.cells[i]);
        // Comes before the test for cuts, so a cell under the finger's line keeps the tint of its
        // own line until the cut is made.
        if (tinted && (i < last || line.arrived)) cell.view->SetPlaced(color);
        if (line.is_cut(i)) continue;
        const auto leads_to = [&](int row, int col) {
            const LinePuzzleGame_CellPos side{line.cells[i].row + row, line.cells[i].col + col};
            // Only cells that follow each other in the line are linked; two stretches of it that
            // lie side by side stay apart.
            return (goes_on(i - 1) && line.cells[i - 1] == side) || (goes_on(i) && line.cells[i + 1] == side);
        };
        cell.view->SetColor(color);
        cell.view->SetLineSegment(line.is_dot(i), leads_to(-1, 0), leads_to(1, 0), leads_to(0, -1),
                                  leads_to(0, 1));
        cell.view->SetHint(line.is_dot(i) && board.is_hinted(index));
        cell.line = index;
        // The whole board is redrawn at each new cell, so without this test the line in hand would
        // flash all along.
        if (in_hand && cell.before != index) cell.view->flash(color);
    }
}

}  // namespace vt::connect_dots
