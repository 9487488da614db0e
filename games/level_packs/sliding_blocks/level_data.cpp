/*
 * Reads levels from text, checks them and builds the list of packs they belong to. make_bundles
 * finds the files of each pack, and CreateLevelDatas makes one level per file without reading it.
 * The text is loaded when it is first asked for, and ParseLevelFile turns it into blocks and
 * moves. A level with bad text throws, so can_be_played is the call to make before a level is
 * used.
 */
#include "games/level_packs/sliding_blocks/level_data.h"

#include "engine/assets/resources.h"
#include "engine/platform/log.h"
#include "games/level_packs/framework/level_text.h"

namespace vt::sliding_blocks {

using level_packs::LevelFields;
using level_packs::Range;

// A third level of "think" gets the id "think_2". The id must be declared ahead of the member
// packId, because the parameter it is built from is moved away there.
ShuntboxLevelData::ShuntboxLevelData(std::string levelFileText, std::string packId, int levelIndex)
    : id(packId + "_" + std::to_string(levelIndex)),
      packId(std::move(packId)),
      levelIndex(levelIndex),
      levelFileText(std::move(levelFileText)) {}

ShuntboxLevelData::ShuntboxLevelData(File file, std::string packId, int levelIndex)
    : ShuntboxLevelData(std::string(), std::move(packId), levelIndex) {
    levelFile = std::move(file.path);
}

const std::string& ShuntboxLevelData::LevelFileText() {
    // The path is cleared after the first try, so a file that can't be read gives an empty text
    // and isn't asked for again.
    if (levelFileText.empty() && !levelFile.empty()) {
        levelFileText = Resources::text(levelFile).value_or("");
        levelFile.clear();
    }
    return levelFileText;
}

void ShuntboxLevelData::ParseLevelFile() {
    // Emptied first, so that parsing again after a failure doesn't add to what was read before it.
    blocks.clear();
    movesToComplete.clear();
    LevelFields fields("level " + id, LevelFileText());
    const std::string version = fields.text("timestamp");
    // Read ahead of the blocks and moves, since it sets the range of their places and sizes.
    gridSize = fields.number("grid size", Range::at_least(1));
    const int block_count = fields.count("number of blocks", 4);
    for (int i = 0; i < block_count; ++i) {
        Block block;
        block.pos.x = fields.number("x of block", Range::index(gridSize), i);
        block.pos.y = fields.number("y of block", Range::index(gridSize), i);
        block.size = fields.number("size of block", {1, gridSize}, i);
        block.isVertical = fields.truth("direction of block", i);
        blocks.push_back(block);
    }
    // The ranges above judge each number alone. On a grid of 6, a horizontal block at x 4 with
    // size 3 passes them but would reach x 6, which is outside.
    if (!fit(blocks, gridSize)) fields.fail("blocks", "they lie on each other or beside the board");
    const int move_count = fields.count("number of moves", 3);
    for (int i = 0; i < move_count; ++i) {
        Move move;
        // A move names its block by the place in the list above, so it must be below block_count.
        move.blockIndex = fields.number("block of move", Range::index(block_count), i);
        move.pos.x = fields.number("x of move", Range::index(gridSize), i);
        move.pos.y = fields.number("y of move", Range::index(gridSize), i);
        movesToComplete.push_back(move);
    }
    // Set last, so a level whose reading threw is not taken for a parsed one.
    timestamp = version;
    isLevelFileParsed = true;
}

bool ShuntboxLevelData::can_be_played() {
    try {
        // The blocks are asked for inside the try, so a text error ends as a log entry and a plain
        // no. A level without blocks is refused too.
        return !Blocks().empty();
    } catch (const level_packs::LevelTextError& error) {
        log_error(error.what());
        return false;
    }
}

bool covers(const ShuntboxLevelData::Block& block, ShuntboxPos cell) {
    // Measures from the block's first cell along its direction. A horizontal block at (2, 1) with
    // size 3 covers x 2 to 4: for (4, 1) along is 2 and counts, for (5, 1) it is 3 and doesn't.
    const int along = block.isVertical ? cell.y - block.pos.y : cell.x - block.pos.x;
    const int across = block.isVertical ? cell.x - block.pos.x : cell.y - block.pos.y;
    return across == 0 && along >= 0 && along < block.size;
}

bool fit(const std::vector<ShuntboxLevelData::Block>& blocks, int gridSize) {
    std::vector<bool> taken(static_cast<std::size_t>(gridSize) * static_cast<std::size_t>(gridSize));
    for (const auto& block : blocks)
        for (int i = 0; i < block.size; ++i) {
            const int x = block.pos.x + (block.isVertical ? 0 : i);
            const int y = block.pos.y + (block.isVertical ? i : 0);
            // Has to come before the lookup, as a cell outside could give an index beyond the list
            // or one in another row.
            if (x < 0 || y < 0 || x >= gridSize || y >= gridSize) return false;
            const auto cell = static_cast<std::size_t>(y * gridSize + x);
            if (taken[cell]) return false;
            taken[cell] = true;
        }
    return true;
}

void ShuntboxPackInfo::CreateLevelDatas() {
    // Destroys the earlier levels, so pointers and references to them end here.
    levelDatas.clear();
    for (const std::string& file : levelFiles) {
        const int index = static_cast<int>(levelDatas.size());
        // A level without a file still takes its place. Leaving it out would shift the indexes of
        // those after it, and ids and progress are built on them.
        if (file.empty()) log_info("pack " + packId + ": level " + std::to_string(index) + " has no file");
        levelDatas.push_back(
            std::make_unique<ShuntboxLevelData>(ShuntboxLevelData::File{file}, packId, index));
    }
}

std::vector<ShuntboxBundleInfo> make_bundles() {
    const auto pack = [](const char* id, const char* name, const char* description, PackUnlockType type,
                         int amount) {
        // A level's index is its place in this file list. The level datas stay empty until
        // CreateLevelDatas is called.
        return ShuntboxPackInfo{
            id,   name,   description,
            type, amount, Resources::list(AssetKind::text, std::string("Shuntbox/Levels/") + id),
            {}};
    };
    std::vector<ShuntboxBundleInfo> bundles(2);
    bundles[0].bundleName = "入门";
    bundles[0].packInfos.push_back(
        pack("first_steps", "第一步", "小棋盘，几步就能出来", PackUnlockType::None, 0));
    bundles[0].packInfos.push_back(
        pack("at_ease", "轻松一下", "大一点的棋盘，慢慢来", PackUnlockType::None, 0));
    bundles[0].packInfos.push_back(pack("think", "动动脑筋", "先想一想，再动手", PackUnlockType::Stars, 15));
    bundles[1].bundleName = "挑战";
    bundles[1].packInfos.push_back(
        pack("crowded", "拥挤的棋盘", "几乎没有空地方", PackUnlockType::Coins, 200));
    bundles[1].packInfos.push_back(
        pack("masters", "高手之路", "最难的三十关，等你来解", PackUnlockType::Stars, 30));
    return bundles;
}

}  // namespace vt::sliding_blocks
