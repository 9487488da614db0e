#pragma once

#include <cstdlib>
#include <optional>
#include <string>
#include <vector>

namespace vt::connect_dots {

/// A cell of the board: row from the top, column from the left.
struct LinePuzzleGame_CellPos {
    int row = 0;
    int col = 0;

    friend constexpr bool operator==(LinePuzzleGame_CellPos, LinePuzzleGame_CellPos) = default;
};
using CellPositions = std::vector<LinePuzzleGame_CellPos>;

/// Whether two cells share an edge.
inline bool AreCellsAdjacent(LinePuzzleGame_CellPos a, LinePuzzleGame_CellPos b) {
    return std::abs(a.row - b.row) + std::abs(a.col - b.col) == 1;
}

enum class CellKind { open, block, blank };
using GridCells = std::vector<std::vector<CellKind>>;  // rows from the top
/// What lies there; nothing beside the board.
CellKind kind_of(const GridCells& cells, LinePuzzleGame_CellPos cell);

/// The board before the last move; a level keeps it as long as the scene lives.
struct UndoStep {
    std::vector<CellPositions> placedLineSegments;
    int numMoves = 0;
    int lastChangedLineIndex = -1;
};

/// A level: its text is read when it is first asked for.
class LinePuzzleGame_LevelData {
  public:
    LinePuzzleGame_LevelData(std::string levelFile, std::string PackId, int LevelIndex)
        : PackId(std::move(PackId)), LevelIndex(LevelIndex), levelFile_(std::move(levelFile)) {}
    /// The same of a text that is at hand.
    static LinePuzzleGame_LevelData from_text(std::string name, std::string_view text);

    std::string PackId;
    int LevelIndex;  // in its pack, from 0
    std::optional<UndoStep> undo;

    /// Whether the text is there and makes a board; the log says what is wrong with it.
    bool readable() { return read().readable; }
    /// A board in progress is saved under it.
    const std::string& Id() { return read().id; }
    int GridRows() { return static_cast<int>(read().cells.size()); }
    int GridCols() { return read().cells.empty() ? 0 : static_cast<int>(read().cells.front().size()); }
    const connect_dots::GridCells& GridCells() { return read().cells; }
    /// The solution: the path of each line, from dot to dot.
    const std::vector<CellPositions>& LinePositions() { return read().lines; }

  private:
    struct Text {
        bool readable = false;
        std::string id;
        connect_dots::GridCells cells;
        std::vector<CellPositions> lines;
    };
    static Text parse(const std::string& name, std::string_view text);
    const Text& read();

    std::string levelFile_;
    std::optional<Text> text_;
};

enum class PackUnlockType { None, Stars };

struct PackInfo {
    std::string packId;
    std::string packName;
    std::string packDescription;
    PackUnlockType unlockType = PackUnlockType::None;
    int unlockStarsAmount = 0;
    std::vector<std::string> levelFiles;
    std::vector<LinePuzzleGame_LevelData> levelDatas = {};  // made on first use, and then kept

    /// One record a file.
    std::vector<LinePuzzleGame_LevelData>& LevelDatas();
};

struct BundleInfo {
    std::string bundleName;
    std::vector<PackInfo> packInfos;
};

}  // namespace vt::connect_dots
