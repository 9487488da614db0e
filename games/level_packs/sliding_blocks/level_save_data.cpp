/*
 * Keeps the progress of a level under way and turns it into Json and back. A state starts either
 * from a level, through Reset, or from a save, through LoadSave. MoveBlock and UndoMove mirror
 * each other: the one pushes what it is about to change, the other pops it and puts it back.
 * LoadSave takes numbers as they come, so fits has to compare a loaded state with its level before
 * the indices in it are used.
 */
#include "games/level_packs/sliding_blocks/level_save_data.h"

#include "games/level_packs/framework/saves.h"

namespace vt::sliding_blocks {

using level_packs::saved;
using level_packs::saved_list;

namespace {

// Reads a block position as well as an undo record, since Save writes x and y beside the other
// keys of an undo.
ShuntboxPos read_pos(const Json& save) {
    return {saved(save, "x", 0), saved(save, "y", 0)};
}

}  // namespace

ShuntboxLevelSaveData::ShuntboxLevelSaveData(ShuntboxLevelData& levelData)
    : timestamp(levelData.Timestamp()) {
    Reset(levelData);
}

void ShuntboxLevelSaveData::Reset(ShuntboxLevelData& levelData) {
    nextHintMoveIndex = 0;
    movesMade = 0;
    lastMovedBlockIndex = -1;
    undos.clear();
    blockPositions.clear();
    // The order is the level's: blockPositions[i] belongs to Blocks()[i], and block indices rely
    // on that.
    for (const auto& block : levelData.Blocks()) blockPositions.push_back(block.pos);
}

// Each slide gets its own undo, but a run of slides of one block counts once. Sliding block 2
// twice and then block 0 from the start leaves three undos and movesMade at 2.
bool ShuntboxLevelSaveData::MoveBlock(int blockIndex, ShuntboxPos pos) {
    ShuntboxPos& current = blockPositions.at(static_cast<std::size_t>(blockIndex));
    if (current == pos) return false;
    undos.push_back({blockIndex, current, movesMade, lastMovedBlockIndex});
    current = pos;
    if (blockIndex != lastMovedBlockIndex) ++movesMade;
    lastMovedBlockIndex = blockIndex;
    return true;
}

bool ShuntboxLevelSaveData::UndoMove(int& blockIndex, ShuntboxPos& blockPosition) {
    blockIndex = -1;
    blockPosition = {};
    if (undos.empty()) return false;
    // A copy, because pop_back destroys the element.
    const Undo undo = undos.back();
    undos.pop_back();
    blockIndex = undo.blockIndex;
    blockPosition = undo.blockPosition;
    blockPositions.at(static_cast<std::size_t>(blockIndex)) = blockPosition;
    movesMade = undo.movesMade;
    lastMovedBlockIndex = undo.lastMovedBlockIndex;
    return true;
}

bool ShuntboxLevelSaveData::fits(ShuntboxLevelData& levelData) const {
    std::vector<ShuntboxLevelData::Block> blocks = levelData.Blocks();
    if (blockPositions.size() != blocks.size()) return false;
    const int count = static_cast<int>(blocks.size());
    // The line is taken from the working copy, whose positions change below. That works because a
    // block is only put where this check has found it to be on its own line.
    const auto on_its_line = [&](int index, ShuntboxPos pos) {
        if (index < 0 || index >= count) return false;
        const auto& block = blocks[static_cast<std::size_t>(index)];
        return block.isVertical ? pos.x == block.pos.x : pos.y == block.pos.y;
    };
    for (int i = 0; i < count; ++i)
        if (!on_its_line(i, blockPositions[static_cast<std::size_t>(i)])) return false;
    // All blocks are placed before fit is asked: a mix of start and saved positions could overlap
    // though both are sound.
    for (std::size_t i = 0; i < blocks.size(); ++i) blocks[i].pos = blockPositions[i];
    if (!fit(blocks, levelData.GridSize())) return false;

    // The way back must fit as well.
    for (auto undo = undos.rbegin(); undo != undos.rend(); ++undo) {
        // Also keeps the index within range for the next line.
        if (!on_its_line(undo->blockIndex, undo->blockPosition)) return false;
        blocks[static_cast<std::size_t>(undo->blockIndex)].pos = undo->blockPosition;
        if (!fit(blocks, levelData.GridSize())) return false;
    }
    // The hint index may equal par: with a par of 5, moves 0 to 4 can be shown and 5 means that
    // none is left. A last index of -1 passes, as no block has moved then.
    return nextHintMoveIndex >= 0 && nextHintMoveIndex <= levelData.par() && lastMovedBlockIndex < count;
}

Json ShuntboxLevelSaveData::Save() const {
    Json positions = Json::array(), moves = Json::array();
    for (const ShuntboxPos& pos : blockPositions) positions.push_back({{"x", pos.x}, {"y", pos.y}});
    for (const Undo& undo : undos)
        moves.push_back({{"i", undo.blockIndex},
                         {"x", undo.blockPosition.x},
                         {"y", undo.blockPosition.y},
                         {"moves_made", undo.movesMade},
                         {"last_index", undo.lastMovedBlockIndex}});
    return {{"timestamp", timestamp},  {"block_positions", positions},
            {"hint_used", hintUsed},   {"hint_index", nextHintMoveIndex},
            {"moves_made", movesMade}, {"last_index", lastMovedBlockIndex},
            {"undos", moves}};
}

// Appends to both lists without clearing them, so it needs an object whose lists are still empty,
// as in the constructor.
void ShuntboxLevelSaveData::LoadSave(const Json& saveData) {
    timestamp = saved(saveData, "timestamp", std::string());
    hintUsed = saved(saveData, "hint_used", false);
    nextHintMoveIndex = saved(saveData, "hint_index", 0);
    movesMade = saved(saveData, "moves_made", 0);
    lastMovedBlockIndex = saved(saveData, "last_index", 0);
    for (const Json& pos : saved_list(saveData, "block_positions")) blockPositions.push_back(read_pos(pos));
    for (const Json& undo : saved_list(saveData, "undos"))
        undos.push_back({saved(undo, "i", 0), read_pos(undo), saved(undo, "moves_made", 0),
                         saved(undo, "last_index", 0)});
}

}  // namespace vt::sliding_blocks
