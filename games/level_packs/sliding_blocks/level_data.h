// The levels of the sliding-block puzzle: blocks that slide along their length on a square board, of which
// the first one has to leave through the gap on the right; with a shortest solution. Levels lie in packs,
// packs in bundles.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "games/level_packs/framework/object_pool.h"

namespace vt::sliding_blocks {

/// A cell: column from the left, row from below.
struct ShuntboxPos {
    int x = 0;
    int y = 0;

    bool IsEqual(const ShuntboxPos& pos) const { return *this == pos; }
    friend bool operator==(const ShuntboxPos&, const ShuntboxPos&) = default;
};

/// A level, read when somebody first asks for what its text says. That fails for a text that can't be read.
class ShuntboxLevelData {
  public:
    struct Block {
        ShuntboxPos pos;  // its left or lower cell
        int size = 1;
        bool isVertical = false;
    };
    /// A slide over any distance.
    struct Move {
        int blockIndex = 0;
        ShuntboxPos pos;  // where that block lies then
    };
    /// The built-in text of that path, which is loaded when the level is read.
    struct File {
        std::string path;
    };

    ShuntboxLevelData(File levelFile, std::string packId, int levelIndex);
    ShuntboxLevelData(std::string levelFileText, std::string packId, int levelIndex);

    const std::string& Id() const { return id; }
    const std::string& PackId() const { return packId; }
    int LevelIndex() const { return levelIndex; }

    /// The level's version.
    const std::string& Timestamp() { return parsed().timestamp; }
    int GridSize() { return parsed().gridSize; }
    const std::vector<Block>& Blocks() { return parsed().blocks; }
    const std::vector<Move>& MovesToComplete() { return parsed().movesToComplete; }
    int par() { return static_cast<int>(MovesToComplete().size()); }

    /// Whether it can be read and has a block to free. What is wrong with it is logged.
    bool can_be_played();

  private:
    const ShuntboxLevelData& parsed() {
        if (!isLevelFileParsed) ParseLevelFile();
        return *this;
    }
    const std::string& LevelFileText();
    void ParseLevelFile();

    std::string id;
    std::string packId;
    int levelIndex;
    std::string levelFile;  // its path, until its text has been taken
    std::string levelFileText;
    bool isLevelFileParsed = false;
    std::string timestamp;
    int gridSize = 0;
    std::vector<Block> blocks;
    std::vector<Move> movesToComplete;
};

/// `block`, lying elsewhere.
inline ShuntboxLevelData::Block moved(ShuntboxLevelData::Block block, ShuntboxPos pos) {
    block.pos = pos;
    return block;
}
bool covers(const ShuntboxLevelData::Block& block, ShuntboxPos cell);
/// Whether all lie on the board and none on another.
bool fit(const std::vector<ShuntboxLevelData::Block>& blocks, int gridSize);

/// Always open, opened once for coins, or open from so many stars on.
enum class PackUnlockType { None = 0, Coins = 1, Stars = 2 };

struct ShuntboxPackInfo {
    std::string packId;
    std::string packName;
    std::string packDescription;
    PackUnlockType unlockType = PackUnlockType::None;
    int unlockAmount = 0;
    std::vector<std::string> levelFiles;  // paths of built-in texts
    std::vector<std::unique_ptr<ShuntboxLevelData>> levelDatas;

    std::vector<std::unique_ptr<ShuntboxLevelData>>& LevelDatas() {
        if (levelDatas.empty()) CreateLevelDatas();
        return levelDatas;
    }
    void CreateLevelDatas();
};

struct ShuntboxBundleInfo {
    std::string bundleName;
    level_packs::ObjectTemplate packListItemTemplate;  // makes a ShuntboxPackListItem
    std::vector<ShuntboxPackInfo> packInfos;
};

/// All bundles of the game, in their order.
std::vector<ShuntboxBundleInfo> make_bundles();

}  // namespace vt::sliding_blocks
