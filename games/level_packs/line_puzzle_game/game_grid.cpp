/*
 * Turns the events of one finger into touches on the board and shows what comes of them. A press
 * or drag goes through follow(), which touches the cell under the finger and redraws; a release
 * lifts the line and, if the board has changed, reports it and checks whether the level is solved.
 * Undo, reset and hint change the board directly, but only while no line is in hand and the level
 * isn't done. SetupLevel() must come before any of them, as it creates the board.
 */
#include "games/level_packs/line_puzzle_game/game_grid.h"

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/level_packs/common/sounds.h"
#include "games/level_packs/line_puzzle_game/game_events.h"

namespace vt::line_puzzle_game {
namespace {

constexpr float cursor_millimetres = 16;  // a fingertip hides 14
constexpr float cursor_units = 240;       // on a screen of unknown size

void play(const char* sound) {
    level_packs::LinePuzzleGame_SoundManager::Instance()->Play(sound);
}

void show(const Ref<Label>& label, const std::string& text) {
    // Without this, each redraw would punch every counter, not just those whose value has changed.
    if (label->text == text) return;
    label->set_text(text);
    punch_scale(label->object(), 0.15f, 0.2f);
}

}  // namespace

void LinePuzzleGame_GameGrid::on_started() {
    finger->pressed = [this](int id, vec2 screen) { press(id, screen); };
    finger->moved = [this](int id, vec2 screen) { drag(id, screen); };
    finger->released = [this](int id, vec2, bool) { release(id); };
}

void LinePuzzleGame_GameGrid::SetupLevel(LinePuzzleGame_LevelData& levelData,
                                         std::shared_ptr<LevelSaveData> levelSaveData) {
    activePointerId.reset();
    done_ = false;
    cursorImage->object().set_active(false);
    // The board is built on a reference to the save data, so the old board goes before its data is
    // let go.
    board_.reset();
    currentLevelSaveData = std::move(levelSaveData);
    board_.emplace(levelData, *currentLevelSaveData);
    joined_ = board_->joined_lines();
    view->SetupGrid(levelData);
    cursorImage->object().bring_to_front();
    show_change();
}

void LinePuzzleGame_GameGrid::press(int id, vec2 screen) {
    // A second finger is ignored while a line is in hand. If the first has not begun one, the
    // newer finger takes over and the older one's drags no longer count.
    if (!board_ || busy()) return;
    activePointerId = id;
    follow(screen);
}

void LinePuzzleGame_GameGrid::drag(int id, vec2 screen) {
    if (activePointerId == id) follow(screen);
}

void LinePuzzleGame_GameGrid::follow(vec2 screen) {
    const vec2 place = finger->on(view->need<Rect>(), screen);
    // Read before touch(), which may begin a line: the cursor is sized and coloured once, when the
    // line appears, and afterwards only moved.
    const bool had_line = drawing();
    if (const auto cell = view->GetCellPos(place); cell && board_->touch(*cell)) {
        if (board_->take_change()) play("tile-placed");
        view->DrawLines(*board_);
        // The undo button is left alone while the finger draws; show_change() updates it on
        // release.
        show_counters();
    }
    if (!drawing()) return;
    if (!had_line) show_cursor();
    cursorImage->rect().set_position(place);
}

void LinePuzzleGame_GameGrid::show_cursor() {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    const float dots = Surface::dots_per_inch();
    // Millimetres to inches, to pixels, to canvas units: at 254 dots per inch and a canvas scale
    // of 2, 16 mm are 160 pixels or 80 units. A larger cell raises the size to its own.
    const float size =
        canvas && dots > 0 ? cursor_millimetres / 25.4f * dots / canvas->scale() : cursor_units;
    const float at_least = view->cell_size();
    cursorImage->rect().set_size(vec2(std::max(size, at_least)));
    cursorImage->radius = std::max(size, at_least) / 2;
    cursorImage->set_color(view->GetLineColor(board_->active_line()).with_alpha(0.5f));
    cursorImage->object().set_active(true);
}

void LinePuzzleGame_GameGrid::release(int id) {
    if (activePointerId != id) return;
    activePointerId.reset();
    cursorImage->object().set_active(false);
    // Read before lift() puts the line down, since afterwards the board may no longer tell.
    const bool drew = drawing();
    const bool changed = board_->lift();
    if (!drew) return;
    show_change();
    if (changed) show_committed();
}

void LinePuzzleGame_GameGrid::UndoLastMove() {
    if (busy() || !board_->can_undo()) return;
    board_->undo();
    joined_ = board_->joined_lines();
    show_change();
    // Called directly and not through show_committed(), so only a lifted line or a hint can
    // complete the level.
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ResetBoard() {
    if (busy()) return;
    board_->reset();
    joined_ = board_->joined_lines();
    show_change();
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ShowHint() {
    if (busy()) return;
    const int line = board_->hint();
    show_change();
    view->light_up(board_->lines()[line]);
    show_committed();
}

void LinePuzzleGame_GameGrid::show_committed() {
    // The changed board is reported before the level's completion is announced.
    if (committed) committed();
    if (board_->solved()) complete();
}

/// Light runs out from where the last line was closed, and the game learns of it.
void LinePuzzleGame_GameGrid::complete() {
    // Makes busy() true, so presses, undo, reset and hints do nothing until SetupLevel() clears
    // it.
    done_ = true;
    view->light_up_from(board_->lines()[board_->last_changed_line()].head());
    for (const PlacedLine& line : board_->lines()) view->cheer(line);
    punch_scale(fillAmountText->object(), 0.35f, 0.5f);
    LinePuzzleGame_GameEventManager::Instance()->SendEvent(
        LinePuzzleGame_GameEventManager::EventId_ActiveLevelCompleted, {board_->moves()});
}

void LinePuzzleGame_GameGrid::show_change() {
    view->DrawLines(*board_);
    show_counters();
    undoButton->set_interactable(board_->can_undo());
}

void LinePuzzleGame_GameGrid::show_counters() {
    const int joined = board_->joined_lines();
    show(moveAmountText, std::to_string(board_->moves()));
    show(lineAmountText, std::to_string(joined) + "/" + std::to_string(board_->lines().size()));
    show(fillAmountText, std::to_string(board_->fill_percent()) + "%");
    // Lines joined by a hint or brought back by an undo get no cheer here; drawing() also ensures
    // that active_line() is a valid index.
    if (joined > joined_ && drawing()) view->cheer(board_->lines()[board_->active_line()]);
    joined_ = joined;
}

}  // namespace vt::line_puzzle_game
