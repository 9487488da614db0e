// A level as it is played: fingers become slides and turns, until the track is whole and the ball may roll.
#include <utility>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/scene/random.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/screens.h"
#include "games/level_packs/ball_path/sound_manager.h"

namespace vt::ball_path {

void BS_GameManager::LoadLevel() {
    stars = 0;
    goalAchieved = false;
    boardState = NO_MOVE;
    startSwipe = false;
    find_object("LevelPackText")->need<Label>().set_text("关卡" + std::to_string(currentPack));
    find_object("LevelText")->need<Label>().set_text("第" + std::to_string(currentLevel) + "关");
    hintCount = Preferences::integer(BS_Identifiers::hints);
    SetHintCountText();
    // Has to come before AdjustBoardSize(), which measures the grid. Without a board the tray is
    // still laid out, but UpdateLevel() then does nothing.
    tiles_ = first_of<BS_Board>();
    AdjustBoardSize();
    if (!tiles_) return;
    // A copy for the moves to change; the level keeps its start.
    board_ = tiles_->level.start;
    for (const Ref<BS_Tile>& tile : tiles_->tiles)
        if (is_start(tile->tile.kind)) ballScript = build_ball(tile->object(), tiles_->cell_size().x);
    levelCompletedDialog = build_level_completed_dialog(*find_object("Canvas"));
}

void BS_GameManager::AdjustBoardSize() {
    constexpr float picture = 6.71f;  // the tray's side at scale 1
    constexpr float boardBorderWidth = 0.15f;
    const vec2 grid = tiles_ ? tiles_->mapSize * tiles_->cell_size() : vec2(picture - 2 * boardBorderWidth);
    // Four columns and three rows make a grid of 6.41 by 4.8075, so the scale is 1 by 0.75 and the
    // size 6.71 by 5.0325. Without a board the scale is 1 both ways.
    const vec2 scale = grid / (picture - 2 * boardBorderWidth);
    const vec2 size = picture * scale;
    find_object("board-image")->need<Sprite>().size = size + tray_rim;
    // The board's origin is its upper left corner, so it goes half the size out from the middle
    // and a scaled border back in: -3.355 + 0.15 = -3.205, half of 6.41, which centres the grid.
    if (tiles_)
        tiles_->transform().set_local_position(
            {-size.x / 2 + scale.x * boardBorderWidth, size.y / 2 - scale.y * boardBorderWidth, 0});
    Camera& camera = *Camera::main();
    const float of_board = size.x / size.y;
    camera.size = camera.aspect() >= of_board ? size.y : of_board / camera.aspect() * size.y / 2;
    camera.transform().set_position({0, 0, camera.transform().position().z});
}

void BS_GameManager::SetHintCountText() {
    if (const Object* button = find_object("Hint-Button"))
        button->at("Text").need<Label>().set_text("提示(" + std::to_string(hintCount) + ")");
}

// Runs one move at a time through boardState: take_release() starts a turn, CheckClickPosition() a
// slide, and FinishMove() leads back to NO_MOVE. Input comes first, so a slide that begins in this
// frame also takes its first step in it.
void BS_GameManager::UpdateLevel() {
    if (!tiles_) return;
    if (Input::pointer().pressed) take_press();
    if (Input::pointer().released) take_release();
    if (targetTile && boardState == NO_MOVE) CheckClickPosition();
    // board_ learns of the turn only when the tile has stopped rotating, so the track cannot
    // become whole while it still turns.
    if (boardState == ROTATE && !targetTile->rotating) {
        board_.make({targetTile->cell, Way::none});
        FinishMove();
    } else if (boardState != NO_MOVE && boardState != ROTATE) {
        MoveTile(*targetTile);
    }
    // Tiles off the track leave once the goal is reached; CheckPathCompleted() has marked those
    // that stay.
    if (!goalAchieved) return;
    for (const Ref<BS_Tile>& tile : tiles_->tiles)
        if (!tile->connected) tile->fly_off();
}

void BS_GameManager::take_press() {
    if (boardState != NO_MOVE || finished()) return;
    drop_tile();
    targetTile = GetTileClicked();
    if (targetTile) targetTile->show_held(true);
}

/// A tap turns the tile; whatever else the pointer has done, it only lets go.
void BS_GameManager::take_release() {
    // The swipe ends here even while a tile is sliding. The tile is then not dropped at once, but
    // by FinishMove(), which finds startSwipe false.
    const bool moved = std::exchange(startSwipe, false);
    if (!targetTile || boardState != NO_MOVE) return;
    // A tap must end on the cell of the tile it began on, without having been over a free cell in
    // between.
    if (moved || !targetTile->tile.turns || GetTileClicked() != targetTile.get()) return drop_tile();
    targetTile->BeginRotation();
    boardState = ROTATE;
}

void BS_GameManager::drop_tile() {
    if (targetTile) targetTile->show_held(false);
    targetTile = nullptr;
}

BS_Tile* BS_GameManager::GetTileClicked() const {
    const auto cell = tiles_->cell_at(Camera::main()->to_world(Input::pointer().position));
    return cell ? tiles_->tile_at(*cell) : nullptr;
}

/// Lets the tile slide when the pointer is over a free cell beside it.
void BS_GameManager::CheckClickPosition() {
    constexpr float cell_edge = 0.05f;  // a pointer that close to it is in neither cell
    const auto cell = tiles_->cell_at(Camera::main()->to_world(Input::pointer().position), cell_edge);
    if (!cell || !board_.is_free(*cell)) return;
    // Set even if the free cell is not beside the tile, so that letting go later does not count as
    // a tap.
    startSwipe = true;
    if (!neighbours(*cell, targetTile->cell)) return;
    moveTo_ = *cell;
    const Cell way = *cell - targetTile->cell;
    // Rows count downwards: from {1, 1} to {1, 2} the difference is {0, 1}, so the tile moves
    // down.
    if (way.y == 0)
        boardState = way.x < 0 ? MOV_LEFT : MOV_RIGHT;
    else
        boardState = way.y > 0 ? MOV_DOWN : MOV_UP;
}

void BS_GameManager::MoveTile(BS_Tile& tile) {
    if (tile.tile.fixed) {
        tile.refuse();
        // startSwipe is still true here, so FinishMove() would leave the tile held, and it would
        // be refused again in the next frame.
        drop_tile();
        return FinishMove();
    }
    // Called frame after frame until the tile has arrived; only then does the board change.
    if (!tile.slide_to(tiles_->place(moveTo_))) return;
    constexpr Way ways[] = {Way::none, Way::right, Way::left, Way::up, Way::down};  // as boardState
    // Needs the cell that the tile comes from, so it must run before tile.cell is updated. After
    // both, tile_at() and board_ agree again.
    board_.make({tile.cell, ways[boardState]});
    tile.cell = moveTo_;
    FinishMove();
}

void BS_GameManager::FinishMove() {
    boardState = NO_MOVE;
    // While the swipe goes on, the tile stays held, so one drag can take it through several free
    // cells.
    if (!startSwipe) drop_tile();
    BS_SoundManager& sounds = *BS_SoundManager::instance;
    sounds.moveTileSound->set_pitch(Random::real(0.92f, 1.08f));  // no two pieces of wood sound alike
    sounds.PlaySound(*sounds.moveTileSound);
    CheckPathCompleted();
}

// Runs after each move, a refused one included. Once the ball rolls, finished() keeps its
// waypoints from being cleared.
void BS_GameManager::CheckPathCompleted() {
    if (finished()) return;
    ballScript->ClearWaypoints();
    const std::vector<Cell> track = board_.track();
    if (track.empty()) return;
    for (const Cell cell : track) {
        BS_Tile& tile = *tiles_->tile_at(cell);
        tile.connected = true;
        // The ball already lies on the start tile, so its first waypoint is the second cell of the
        // track.
        if (cell != track.front()) ballScript->AddWaypoint(vec2(tile.transform().position()));
    }
    ballScript->move = true;
    drop_tile();
    BS_SoundManager& sounds = *BS_SoundManager::instance;
    sounds.PlaySound(*sounds.pathCompletedSound);
    sounds.PlaySound(*sounds.rollSound);
}

void BS_GameManager::ShowLevelCompletedDialog(int stars) {
    // A repeated call while the dialog is open does nothing, so it does not pop up again.
    if (levelCompletedDialog->object().active()) return;
    levelCompletedDialog->object().set_active(true);
    ui::pop_up(levelCompletedDialog->object().at("Card"));
    levelCompletedDialog->ShowStars(stars);
}

}  // namespace vt::ball_path
