/*
 * Runs the board of one level: it lays out the blocks, lets a finger drag them, and handles undo,
 * reset, hints and completion. Initialize and then SetupLevel have to come before play; the latter
 * keeps pointers to the caller's level and save data, which complete clears again. A drag moves
 * one block on screen, and drop turns where it lies into a cell, stores that in the save data and
 * checks the hint and the win. One index stands for a block in the level data, the saved positions
 * and blockObjects, and index 0 is the marked block.
 */
#include "games/level_packs/sliding_blocks/game_area.h"

#include "engine/motion/tween.h"
#include "games/level_packs/framework/sounds.h"

namespace vt::sliding_blocks {

using namespace level_packs;

namespace {

constexpr float snap_seconds = 0.15f;
constexpr float exit_seconds = 0.35f;

void slide_to(Rect& block, vec2 place, float seconds) {
    // place is the rect's own position, while move_to wants a local one, so only the difference
    // between the two is carried over.
    const vec2 way = place - block.position();
    move_to(block.object(), block.transform().local_position() + vec3(way, 0), seconds).ease(ease::out_cubic);
}

}  // namespace

void ShuntboxGameArea::Initialize() {
    const auto make = [](Object& parent) -> Object& { return make_block(parent, "Block", true); };
    blockPool = ShuntboxObjectPool(make, 2, ObjectPool::CreatePoolContainer(object(), "block_pool"));
    Object& ghost = make_block(boardContainer->object(), "HintBlock", false);
    // First among the board's children, the ghost lies beneath the blocks that are added later. It
    // isn't from the pool, so Clear leaves it.
    ghost.set_index_in_parent(0);
    ghost.set_active(false);
    hintBlock = ghost.need<ShuntboxBlock>();

    constexpr float now_and_then = 3.6f;
    delay(
        "blink", now_and_then, [this] { blink(); }, now_and_then);

    BoardFinger& finger = object().add<BoardFinger>();
    const auto on_board = [this, &finger](vec2 screen) {
        return finger.on(*boardContainer, screen) - boardContainer->low();
    };
    finger.pressed = [this, on_board](int id, vec2 screen) { press(id, on_board(screen)); };
    finger.moved = [this, on_board](int id, vec2 screen) { drag(id, on_board(screen)); };
    finger.released = [this, on_board](int id, vec2 screen, bool cancelled) {
        release(id, on_board(screen), cancelled);
    };
}

void ShuntboxGameArea::SetupLevel(ShuntboxLevelData& levelData, ShuntboxLevelSaveData& levelSaveData) {
    // Must run before the pointers change, as it puts a held block back by the old level's data.
    let_go();
    activeLevelData = &levelData;
    activeLevelSaveData = &levelSaveData;
    places = {boardContainer->size(), levelData.GridSize(), spacing};
    gridImage->GridSize = levelData.GridSize();
    gridImage->Padding = spacing;
    SetupBorder();

    Clear();
    for (int i = 0; i < static_cast<int>(levelData.Blocks().size()); ++i) {
        const Block& data = block_data(i);
        ShuntboxBlock& block = blockPool.GetObject<ShuntboxBlock>(boardContainer->object());
        blockObjects.emplace_back(block);
        SetupBlock(block, data, position(i));
        block.show(i == 0 ? "marked" : "block", data.size);
        block.Setup(i == 0 ? targetBlockColor : blockColor, !data.isVertical);
    }
    hintBlock->object().set_active(false);
    if (hinted_move()) SetupHint();
    UpdateMovesText();
}

/// The gap lies beside the marked block's row, wherever that is.
void ShuntboxGameArea::SetupBorder() {
    // With cells of 100, gaps of 10 and the marked block in row 3, low is 330 and high 450, so the
    // opening takes in the cell from 340 to 440 and the gap on either side. The points run from
    // the opening's top round the board to its bottom and leave it open.
    const float step = places.cell().y + spacing, low = step * static_cast<float>(block_data(0).pos.y);
    const float high = low + step + spacing;
    const vec2 size = places.board;
    for (const auto& border : borders)
        border->SetPoints({{size.x, high}, size, {0, size.y}, {0, 0}, {size.x, 0}, {size.x, low}});
    exit->set_position({0, (low + high) / 2});
    exit->object().set_active(true);
}

void ShuntboxGameArea::Clear() {
    blockPool.ReturnAllObjectsToPool();
    blockObjects.clear();
}

void ShuntboxGameArea::SetupBlock(ShuntboxBlock& block, const Block& data, ShuntboxPos pos) {
    Rect& rect = block.RectT();
    // With anchor and pivot in the lower left corner, the rect's position is the same as what
    // BoardPlaces gives.
    rect.set_anchor({0, 0});
    rect.set_pivot({0, 0});
    rect.set_size(places.size(data));
    PositionBlock(block, pos, 0);
}

void ShuntboxGameArea::PositionBlock(ShuntboxBlock& block, ShuntboxPos pos, float animDuration) {
    if (animDuration > 0) return slide_to(block.RectT(), places.place(pos), animDuration);
    // A slide still running would carry the block off again.
    Tweens::stop(block.object());
    block.RectT().set_position(places.place(pos));
}

void ShuntboxGameArea::UpdateMovesText() {
    if (!activeLevelSaveData) return;
    movesMadeAmountText->text =
        std::to_string(activeLevelSaveData->movesMade) + " / " + std::to_string(activeLevelData->par());
    changed();
}

// The finger.

void ShuntboxGameArea::press(int id, vec2 place) {
    // The first finger down counts even if it hits no block; others are ignored until it lifts.
    if (isPointerActive || !activeLevelData) return;
    isPointerActive = true;
    activePointerId = id;
    activeBlockObject = block_at(place);
    if (activeBlockObject == none) return;
    ShuntboxBlock& block = view(activeBlockObject);
    Tweens::stop(block.object());
    // Keeps the point where the block was grasped under the finger.
    dragOffset = block.RectT().position() - place;
    block.hold(true);
}

/// While a hint leads, only its block can be taken.
int ShuntboxGameArea::block_at(vec2 place) const {
    const auto* hinted = hinted_move();
    for (int i = 0; i < static_cast<int>(blockObjects.size()); ++i) {
        if (hinted && hinted->blockIndex != i) continue;
        const vec2 low = view(i).RectT().position(), high = low + view(i).RectT().size();
        if (glm::clamp(place, low, high) == place) return i;
    }
    return none;
}

void ShuntboxGameArea::drag(int id, vec2 place) {
    if (isPointerActive && id == activePointerId && activeBlockObject != none)
        UpdateActiveBlockPosition(place);
}

void ShuntboxGameArea::UpdateActiveBlockPosition(vec2 place) {
    Rect& block = view(activeBlockObject).RectT();
    const vec2 from = block.position();
    const vec2 to = pull(places, activeLevelData->Blocks(), *activeLevelSaveData, activeBlockObject, from,
                         place + dragOffset);
    if (to == from) return;
    block.set_position(to);
    UpdateHintArrow();
}

void ShuntboxGameArea::release(int id, vec2 place, bool cancelled) {
    if (!isPointerActive || id != activePointerId) return;
    if (!cancelled) drag(id, place);
    isPointerActive = false;
    if (activeBlockObject != none) drop();
}

void ShuntboxGameArea::drop() {
    ShuntboxSoundManager::Instance()->Play("block-moved");
    const int index = std::exchange(activeBlockObject, none);
    const Block& data = block_data(index);
    ShuntboxBlock& block = view(index);
    block.hold(false);

    // Only the coordinate along the block's line is read from the screen; the other one is fixed
    // by the level.
    ShuntboxPos cell = data.pos;
    (data.isVertical ? cell.y : cell.x) =
        places.nearest(block.RectT().position()[data.isVertical], data.isVertical);
    PositionBlock(block, cell, snap_seconds);
    if (!activeLevelSaveData->MoveBlock(index, cell)) return;
    UpdateMovesText();
    if (const auto* hinted = hinted_move(); hinted && hinted->blockIndex == index && hinted->pos == cell)
        AdvanceHint();
    // Has to be last, since complete clears the level pointers. On a grid of 6 a marked block of
    // size 2 wins at x = 4.
    if (index == 0 && cell.x == places.gridSize - data.size) complete(index);
}

void ShuntboxGameArea::let_go() {
    if (activeBlockObject == none) return;
    const int index = std::exchange(activeBlockObject, none);
    view(index).hold(false);
    PositionBlock(view(index), position(index), snap_seconds);
}

/// The marked block looks alive.
void ShuntboxGameArea::blink() {
    const auto show = [this](const char* face) {
        // Checked at each call, as the level can end between the two faces; the happy one then
        // stays.
        if (activeLevelData) view(0).show(face, block_data(0).size);
    };
    show("shut");
    delay(0.14f, [show] { show("marked"); });
}

void ShuntboxGameArea::complete(int block) {
    view(block).show("happy", block_data(block).size);
    PositionBlock(view(block), {places.gridSize + 1, block_data(block).pos.y}, exit_seconds);
    exit->object().set_active(false);
    // Cleared before listeners are told, so a level that one of them sets up at once isn't wiped,
    // and presses do nothing until then.
    activeLevelData = nullptr;
    activeLevelSaveData = nullptr;
    OnLevelCompleted();
}

void ShuntboxGameArea::ResetActiveGame() {
    if (!activeLevelData) return;
    let_go();
    activeLevelSaveData->Reset(*activeLevelData);
    SetupLevel(*activeLevelData, *activeLevelSaveData);
}

void ShuntboxGameArea::UndoLastMove() {
    // Undo doesn't step nextHintMoveIndex back, so it is off once a hint is in use.
    if (!activeLevelSaveData || activeLevelSaveData->hintUsed) return;
    let_go();
    int block = none;
    ShuntboxPos cell;
    if (!activeLevelSaveData->UndoMove(block, cell)) return;
    PositionBlock(view(block), cell, snap_seconds);
    UpdateMovesText();
}

// The hint.

const ShuntboxLevelData::Move* ShuntboxGameArea::hinted_move() const {
    if (!activeLevelSaveData || !activeLevelSaveData->hintUsed) return nullptr;
    const auto& moves = activeLevelData->MovesToComplete();
    const auto next = static_cast<std::size_t>(activeLevelSaveData->nextHintMoveIndex);
    return next < moves.size() ? &moves[next] : nullptr;
}

void ShuntboxGameArea::SetupHint() {
    // Needs a hinted move; callers check hinted_move first.
    const auto& move = *hinted_move();
    const Block& data = block_data(move.blockIndex);
    hintBlock->object().set_active(true);
    SetupBlock(*hintBlock, data, move.pos);
    hintBlock->show("ghost", data.size);
    hintBlock->Setup(move.blockIndex == 0 ? targetBlockColor : blockColor, !data.isVertical);
    UpdateHintArrow();
}

void ShuntboxGameArea::UpdateHintArrow() {
    const auto* move = hinted_move();
    if (!move) return;
    // The order gives the quarter turns that ShowHintArrow expects: right 0, up 1, left 2, down 3.
    enum Direction { right, up, left, down };
    ShuntboxBlock& block = view(move->blockIndex);
    const vec2 from = block.RectT().position(), to = hintBlock->RectT().position();
    if (block_data(move->blockIndex).isVertical)
        block.ShowHintArrow(from.y <= to.y ? up : down);
    else
        block.ShowHintArrow(from.x <= to.x ? right : left);
}

void ShuntboxGameArea::AdvanceHint() {
    // Has to come before the index moves on, or hinted_move would name the next move's block or
    // none.
    view(hinted_move()->blockIndex).HideHintArrow();
    ++activeLevelSaveData->nextHintMoveIndex;
    if (hinted_move())
        SetupHint();
    else
        hintBlock->object().set_active(false);
}

}  // namespace vt::sliding_blocks
