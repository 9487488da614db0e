/*
 * Joins the finger, the board's rules, their view and the texts around them. SetupLevel() creates
 * the board; then press, drag and release lead one stroke, and follow() passes each place on to
 * the board and draws the result. Undo, reset and hint work between strokes. What changes the
 * stored board is reported through committed, and a solved board is announced by an event.
 */
#include "games/level_packs/connect_dots/game_grid.h"

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/level_packs/connect_dots/game_events.h"
#include "games/level_packs/framework/sounds.h"

namespace vt::connect_dots {
namespace {

// At 320 dots per inch this is about 202 dots, or 101 units on a canvas with scale 2.
constexpr float cursor_millimetres = 16;  // a fingertip hides 14
constexpr float cursor_units = 240;       // on a screen of unknown size

void play(const char* sound) {
    level_packs::LinePuzzleGame_SoundManager::Instance()->Play(sound);
}

void show(const Ref<Label>& label, const std::string& text) {
    // Called again and again with the same text, so only a text that really changes jumps.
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
    // The old board points into the old saved data, so it goes before that is let go.
    board_.reset();
    currentLevelSaveData = std::move(levelSaveData);
    // May replace saved data that doesn't fit the level, so the shared data is only in order after
    // this.
    board_.emplace(levelData, *currentLevelSaveData);
    // Before show_change(), which draws into the cells made here.
    view->SetupGrid(levelData);
    cursorImage->object().bring_to_front();
    show_change();
}

void LinePuzzleGame_GameGrid::press(int id, vec2 screen) {
    if (!board_ || busy()) return;
    activePointerId = id;
    follow(screen);
}

void LinePuzzleGame_GameGrid::drag(int id, vec2 screen) {
    // Other fingers are ignored, and so is any finger while no stroke is on.
    if (activePointerId == id) follow(screen);
}

void LinePuzzleGame_GameGrid::follow(vec2 screen) {
    const vec2 place = finger->on(view->need<Rect>(), screen);
    // Read before touch(), to notice below what this step has changed.
    const bool had_line = drawing(), was_joined = has_joined();
    if (const auto cell = view->GetCellPos(place); cell && board_->touch(*cell)) {
        // One sound for a step, however many cells it fills or takes away.
        if (board_->take_change()) play("tile-placed");
        view->DrawLines(*board_);
        show_fill();
        // Only at the step that joins the line, not while it stays joined.
        if (has_joined() && !was_joined) view->cheer(board_->lines()[board_->active_line()]);
    }
    if (!drawing()) return;
    // Once in a stroke, as the line and with it the colour and size stay the same.
    if (!had_line) show_cursor();
    // Follows the finger itself, also within a cell and beside the board.
    cursorImage->rect().set_position(place);
}

void LinePuzzleGame_GameGrid::show_cursor() {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    const float dots = Surface::dots_per_inch();
    const float size =
        canvas && dots > 0 ? cursor_millimetres / 25.4f * dots / canvas->scale() : cursor_units;
    // Never smaller than a cell, so it stays visible on boards with large cells.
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
    // lift() lets go of the line, so its index is read first.
    const int line = board_->active_line();
    const bool changed = board_->lift();
    if (line < 0) return;
    // Needed even if nothing was stored, because lift() can also join a line.
    show_change();
    if (changed && committed) committed();
    // Comes after committed, so the last stroke has been reported before the level is completed.
    if (board_->solved()) complete(line);
}

bool LinePuzzleGame_GameGrid::end_line() {
    if (!activePointerId) return false;
    // release() takes the id by value, which matters as it empties activePointerId.
    release(*activePointerId);
    return done_;
}

void LinePuzzleGame_GameGrid::UndoLastMove() {
    if (busy() || !board_->can_undo()) return;
    board_->undo();
    show_change();
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ResetBoard() {
    if (busy()) return;
    board_->reset();
    show_change();
    if (committed) committed();
}

void LinePuzzleGame_GameGrid::ShowHint() {
    if (busy()) return;
    // hint() gives -1 during a stroke, and the result is an index below, so this may run only
    // between strokes.
    const int line = board_->hint();
    show_change();
    view->light_up(board_->lines()[line]);
    if (committed) committed();
    if (board_->solved()) complete(line);
}

/// Light runs out from where that line was closed, and the game learns of it.
void LinePuzzleGame_GameGrid::complete(int last_line) {
    done_ = true;
    // The head is the last path cell, next to the second dot.
    view->light_up_from(board_->lines()[last_line].head());
    for (const PlacedLine& line : board_->lines()) view->cheer(line);
    punch_scale(fillAmountText->object(), 0.35f, 0.5f);
    // The data has to be an int, as the event's entry in the table of types says.
    LinePuzzleGame_GameEventManager::Instance()->SendEvent(
        LinePuzzleGame_GameEventManager::EventId_ActiveLevelCompleted, {board_->moves()});
}

void LinePuzzleGame_GameGrid::show_change() {
    view->DrawLines(*board_);
    show(moveAmountText, std::to_string(board_->moves()));
    show(lineAmountText,
         std::to_string(board_->joined_lines()) + "/" + std::to_string(board_->lines().size()));
    show_fill();
    undoButton->set_interactable(board_->can_undo());
}

void LinePuzzleGame_GameGrid::show_fill() {
    // Also called by follow() during a stroke, while the moves and the joined lines wait for
    // show_change().
    show(fillAmountText, std::to_string(board_->fill_percent()) + "%");
}

}  // namespace vt::connect_dots
