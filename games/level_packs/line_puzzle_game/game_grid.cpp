#include "games/level_packs/line_puzzle_game/game_grid.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/canvas.h"
#include "games/level_packs/common/sounds.h"
#include "games/level_packs/line_puzzle_game/game_events.h"

namespace vt::line_puzzle_game {
namespace {

constexpr int cells_made_up_front = 9;
constexpr float cursor_millimetres = 16;  // a fingertip hides 14
constexpr float cursor_units = 240;       // on a screen of unknown size
constexpr float joined_swell = 0.4f;
constexpr float swell_speed = 1.6f;     // a second
constexpr float wave_seconds = 0.035f;  // from cell to cell

void play(const char* sound) {
    level_packs::LinePuzzleGame_SoundManager::Instance()->Play(sound);
}

void show(const Ref<Label>& label, const std::string& text) {
    if (label->text == text) return;
    label->set_text(text);
    punch_scale(label->object(), 0.15f, 0.2f);
}

}  // namespace

void LinePuzzleGame_GameGrid::Initialize() {
    pictures_ = LinePuzzleGame_GridCell::Pictures::load(static_cast<int>(lineColors.size()));
    gridCellPool =
        level_packs::LinePuzzleGame_ObjectPool(cell_template, cells_made_up_front, gridContainer->object());
}

void LinePuzzleGame_GameGrid::on_started() {
    finger->pressed = [this](int id, vec2 screen) { press(id, screen); };
    finger->moved = [this](int id, vec2 screen) { drag(id, screen); };
    finger->released = [this](int id, vec2, bool) { release(id); };
    undoButton->on_click_do([this] { UndoLastMove(); });
}

void LinePuzzleGame_GameGrid::SetupLevel(LinePuzzleGame_LevelData& levelData,
                                         std::shared_ptr<LevelSaveData> levelSaveData) {
    board_.reset();
    currentLevelData = &levelData;
    currentLevelSaveData = std::move(levelSaveData);
    board_.emplace(levelData, *currentLevelSaveData);
    SetupGrid();
    joined_ = board_->joined_lines();
    show_change();
}

void LinePuzzleGame_GameGrid::SetupGrid() {
    gridCellPool.ReturnAllObjectsToPool();
    grid_.clear();
    const GridCells& kinds = currentLevelData->GridCells();
    for (int row = 0; row < currentLevelData->GridRows(); ++row) {
        grid_.emplace_back();
        for (int col = 0; col < currentLevelData->GridCols(); ++col) {
            auto& view = gridCellPool.GetObject<LinePuzzleGame_GridCell>();
            const auto blank = [&](int r, int c) { return kind_of(kinds, {r, c}) == CellKind::blank; };
            view.pictures = pictures_;
            view.Setup(blank(row, col), kinds[row][col] == CellKind::block, blank(row - 1, col),
                       blank(row + 1, col), blank(row, col - 1), blank(row, col + 1));
            grid_.back().push_back({view});
        }
    }
    for (int line = 0; line < static_cast<int>(board_->lines().size()); ++line)
        for (const LinePuzzleGame_CellPos dot :
             {board_->lines()[line].cells.front(), board_->lines()[line].cells.back()})
            at(dot).view->SetSign(line);
    cursorImage->object().bring_to_front();
    lay_out();
}

void LinePuzzleGame_GameGrid::lay_out() {
    laid_out_for_ = gridContainer->size();
    const vec2 cells(currentLevelData->GridCols(), currentLevelData->GridRows());
    currentCellSize = std::min(laid_out_for_.x / cells.x, laid_out_for_.y / cells.y);
    for (int row = 0; row < currentLevelData->GridRows(); ++row)
        for (int col = 0; col < currentLevelData->GridCols(); ++col) {
            Rect& rect = grid_[row][col].view->rect();
            rect.transform().set_local_scale(currentCellSize / std::max(rect.size().x, rect.size().y));
            rect.set_position(place_of({row, col}));
        }
}

vec2 LinePuzzleGame_GameGrid::place_of(LinePuzzleGame_CellPos cell) const {
    const vec2 from_corner = vec2(cell.col, cell.row) + 0.5f;
    const vec2 half = vec2(currentLevelData->GridCols(), currentLevelData->GridRows()) * 0.5f;
    return currentCellSize * vec2(from_corner.x - half.x, half.y - from_corner.y);
}

std::optional<LinePuzzleGame_CellPos> LinePuzzleGame_GameGrid::GetCellPos(vec2 place) const {
    const int rows = currentLevelData->GridRows(), columns = currentLevelData->GridCols();
    const auto row = std::floor(-place.y / currentCellSize + static_cast<float>(rows) * 0.5f);
    const auto col = std::floor(place.x / currentCellSize + static_cast<float>(columns) * 0.5f);
    if (row < 0 || row >= static_cast<float>(rows) || col < 0 || col >= static_cast<float>(columns))
        return {};
    return LinePuzzleGame_CellPos{static_cast<int>(row), static_cast<int>(col)};
}

/// One that holds no line, a resting palm say, gives way to whatever comes next.
bool LinePuzzleGame_GameGrid::put_aside_finger() {
    if (!board_ || drawing()) return false;
    activePointerId.reset();
    board_->lift();
    return true;
}

void LinePuzzleGame_GameGrid::press(int id, vec2 screen) {
    if (!put_aside_finger()) return;
    activePointerId = id;
    follow(screen);
}

void LinePuzzleGame_GameGrid::drag(int id, vec2 screen) {
    if (activePointerId == id) follow(screen);
}

void LinePuzzleGame_GameGrid::follow(vec2 screen) {
    const vec2 place = finger->on(*gridContainer, screen);
    const bool began = !drawing();
    if (const auto cell = GetCellPos(place); cell && board_->touch(*cell)) {
        if (board_->take_change()) play("tile-placed");
        DrawLines();
        show_counters();
    }
    if (!drawing()) return;
    if (began) {
        drawn_since_ = Time::now();
        show_cursor();
    }
    cursorImage->rect().set_position(place);
}

void LinePuzzleGame_GameGrid::show_cursor() {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    const float dots = Surface::dots_per_inch();
    const float size =
        canvas && dots > 0 ? cursor_millimetres / 25.4f * dots / canvas->scale() : cursor_units;
    cursorImage->rect().set_size(vec2(size));
    cursorImage->radius = size / 2;
    cursorImage->set_color(GetLineColor(board_->active_line()).with_alpha(0.5f));
    cursorImage->object().set_active(true);
}

void LinePuzzleGame_GameGrid::release(int id) {
    if (activePointerId == id) EndDrawing();
}

void LinePuzzleGame_GameGrid::EndDrawing() {
    activePointerId.reset();
    if (!board_) return;
    cursorImage->object().set_active(false);
    const bool drew = drawing();
    const bool changed = board_->lift();
    if (!drew) return;
    show_change();
    if (!changed) return;
    if (committed) committed();
    if (board_->solved()) complete();
}

void LinePuzzleGame_GameGrid::UndoLastMove() {
    if (!put_aside_finger() || !board_->can_undo()) return;
    board_->undo();
    joined_ = board_->joined_lines();
    show_change();
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ResetBoard() {
    if (!put_aside_finger()) return;
    board_->reset();
    joined_ = board_->joined_lines();
    show_change();
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ShowHint() {
    if (!put_aside_finger()) return;
    const int line = board_->hint();
    show_change();
    float after = 0;
    for (const LinePuzzleGame_CellPos cell : board_->lines()[line].cells)
        at(cell).view->flash(Color::white, after += wave_seconds);
    if (committed) committed();
    if (board_->solved()) complete();
}

/// A wave of light runs out from where the last line was closed, and the game learns of it.
void LinePuzzleGame_GameGrid::complete() {
    const PlacedLine& last = board_->lines()[board_->last_changed_line()];
    const LinePuzzleGame_CellPos from = last.head();
    for (std::size_t line = 0; line < board_->lines().size(); ++line)
        for (const LinePuzzleGame_CellPos cell : board_->lines()[line].cells) {
            const int distance = std::abs(cell.row - from.row) + std::abs(cell.col - from.col);
            at(cell).view->flash(Color::white, wave_seconds * static_cast<float>(distance));
        }
    for (const PlacedLine& line : board_->lines())
        for (const LinePuzzleGame_CellPos dot : {line.cells.front(), line.cells.back()})
            at(dot).view->swell = joined_swell;
    punch_scale(fillAmountText->object(), 0.6f, 0.5f);
    LinePuzzleGame_GameEventManager::Instance()->SendEvent(
        LinePuzzleGame_GameEventManager::EventId_ActiveLevelCompleted, {board_->moves()});
}

void LinePuzzleGame_GameGrid::on_frame() {
    if (!board_) return;
    if (gridContainer->size() != laid_out_for_) lay_out();
    // The dot that the line in hand looks for calls.
    const float call = 0.1f - 0.1f * std::cos(static_cast<float>(Time::now() - drawn_since_) * 8);
    for (int i = 0; i < static_cast<int>(board_->lines().size()); ++i) {
        const PlacedLine& line = board_->lines()[i];
        const bool calls = i == board_->active_line() && !line.arrived;
        for (const LinePuzzleGame_CellPos dot : {line.cells.front(), line.cells.back()}) {
            float& swell = at(dot).view->swell;
            swell =
                move_towards(swell, calls && dot == line.cells.back() ? call : 0, swell_speed * Time::step());
        }
    }
}

void LinePuzzleGame_GameGrid::show_change() {
    DrawLines();
    show_counters();
    undoButton->set_interactable(board_->can_undo());
}

void LinePuzzleGame_GameGrid::show_counters() {
    const int lines = static_cast<int>(board_->lines().size());
    show(moveAmountText, std::to_string(board_->moves()));
    show(lineAmountText, std::to_string(board_->joined_lines()) + "/" + std::to_string(lines));
    show(fillAmountText, std::to_string(board_->fill_percent()) + "%");
    if (board_->joined_lines() > joined_) play("line-joined");
    joined_ = board_->joined_lines();
}

void LinePuzzleGame_GameGrid::DrawLines() {
    for (std::vector<Cell>& row : grid_)
        for (Cell& cell : row) {
            cell.view->ClearLineSegment();
            cell.before = std::exchange(cell.line, -1);
        }
    // The active line lies below what it doesn't cut.
    if (drawing()) DrawLine(board_->active_line());
    for (int line = 0; line < static_cast<int>(board_->lines().size()); ++line)
        if (line != board_->active_line()) DrawLine(line);
}

void LinePuzzleGame_GameGrid::DrawLine(int index) {
    const PlacedLine& line = board_->lines()[index];
    const Color color = GetLineColor(index);
    const int last = line.count() - 1;
    const bool tinted = index != board_->active_line() && line.has_path();
    // Whether the line goes on from there to the cell after it.
    const auto joined = [&line, last](int i) {
        if (i < 0 || i >= last || line.is_cut(i) || line.is_cut(i + 1) || !line.has_path()) return false;
        return i == 0 ? line.begun : i < last - 1 || line.arrived;
    };
    for (int i = 0; i <= last; ++i) {
        Cell& cell = at(line.cells[i]);
        if (tinted && (i < last || line.arrived)) cell.view->SetPlaced(color);
        if (line.is_cut(i)) continue;
        const auto leads_to = [&](int row, int col) {
            const LinePuzzleGame_CellPos side{line.cells[i].row + row, line.cells[i].col + col};
            return (joined(i - 1) && line.cells[i - 1] == side) || (joined(i) && line.cells[i + 1] == side);
        };
        cell.view->SetColor(color);
        cell.view->SetLineSegment(line.is_dot(i), leads_to(-1, 0), leads_to(1, 0), leads_to(0, -1),
                                  leads_to(0, 1));
        cell.view->SetHint(line.is_dot(i) && board_->is_hinted(index));
        cell.line = index;
        if (cell.before != index && index == board_->active_line()) cell.view->flash(color);
    }
}

}  // namespace vt::line_puzzle_game
