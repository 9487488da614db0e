#pragma once

#include <functional>
#include <vector>

#include "engine/scene/transform.h"

/// The meadow as cells, without a scene: pieces that follow each other without end, what stands on them, and
/// which cells that leaves free. A cell is one unit wide; x leads right and y up the screen.
namespace vt::follow {

using Cell = glm::ivec2;

inline const Cell up{0, 1}, down{0, -1}, right{1, 0}, left{-1, 0};

struct TK_EnvironmentUnitToRealWorldConverter {
    static vec3 ConvertBoardToRealWorldPos(Cell position);
    /// The way of a movement over the ground: up or down when it is as steep as it is flat.
    static Cell NormalizeWorldVector(vec3 worldVector);
};
inline const auto place_of = TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos;

/// How a piece goes on from the one before it: "Ver" leads up the screen.
enum class TurnType { VerToVer, VerToLeft, VerToRight, LeftToVer, RightToVer, LeftToLeft, RightToRight };
TurnType GetTurnType(Cell previousForward, Cell newChunkForward);

/// Where a piece lies and which way it leads.
struct ChunkPlace {
    Cell forward = up;
    Cell size{1, 1};
    Cell offset{0, 0};  // its lower left cell

    /// Its sideways axis.
    Cell right_vector() const;
    bool has(Cell cell) const;
};

/// The measures of all pieces.
struct ChunkMeasures {
    int width = 6;
    int length = 36;
    float threshold = 0.5f;  // the higher, the fewer cells are blocked
};

/// The ways in which a piece may lead after one that leads that way.
std::vector<Cell> ways_after(Cell previous_forward);
/// Where the piece after `previous` lies when it leads `forward`; null: the first one.
ChunkPlace place_after(const ChunkPlace* previous, Cell forward, const ChunkMeasures& measures);

/// Cells of a piece, column by column.
class CellMap {
  public:
    CellMap() = default;
    CellMap(Cell size, bool value) : size_(size), values_(static_cast<std::size_t>(size.x * size.y), value) {}

    Cell size() const { return size_; }
    bool has(Cell cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < size_.x && cell.y < size_.y; }
    bool at(Cell cell) const { return values_[index(cell)]; }
    void set(Cell cell, bool value) { values_[index(cell)] = value; }

  private:
    std::size_t index(Cell cell) const { return static_cast<std::size_t>(cell.x * size_.y + cell.y); }

    Cell size_{0, 0};
    std::vector<bool> values_;
};

/// Which cells of a piece are free. `noise` gives 0 to 1 for a cell of the world. The three lanes in the
/// middle stay free, and so do those that lead in from the piece before it.
CellMap free_cells(const ChunkPlace& place, const ChunkPlace* previous, const ChunkMeasures& measures,
                   const std::function<float(Cell)>& noise);

/// What stands on blocked cells. A tree takes 2 by 2 of them, a fence and a hay stack 1 by 2.
enum class Obstacle { tree, fence, hay_stack, bush };
struct ObstaclePlace {
    Obstacle kind;
    Cell cell;  // the lowest one that it takes, against the piece
};
std::vector<ObstaclePlace> obstacles_on(const CellMap& free);

}  // namespace vt::follow
