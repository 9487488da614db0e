#pragma once

#include "engine/storage/record.h"
#include "games/level_packs/sliding_blocks/level_data.h"

namespace vt::sliding_blocks {

/// A level that was started and not yet completed: where its blocks lie, and what led there.
class ShuntboxLevelSaveData {
  public:
    struct Undo {
        int blockIndex = 0;
        ShuntboxPos blockPosition;  // before the move, as are the next two
        int movesMade = 0;
        int lastMovedBlockIndex = -1;

        friend bool operator==(const Undo&, const Undo&) = default;
    };

    std::string timestamp;  // the level's version when it was started
    std::vector<ShuntboxPos> blockPositions;
    bool hintUsed = false;
    int nextHintMoveIndex = 0;  // the move of the solution that the hint shows next
    int movesMade = 0;
    int lastMovedBlockIndex = -1;
    std::vector<Undo> undos;  // oldest first

    explicit ShuntboxLevelSaveData(ShuntboxLevelData& levelData);
    explicit ShuntboxLevelSaveData(const Json& saveData) { LoadSave(saveData); }

    /// Back to the start. A hint that was bought stays.
    void Reset(ShuntboxLevelData& levelData);
    /// False when the block lies there already. Moving the same block again counts as the same move.
    bool MoveBlock(int blockIndex, ShuntboxPos pos);
    /// Takes the last move back and says which block lies where now; false when there is none.
    bool UndoMove(int& blockIndex, ShuntboxPos& blockPosition);

    /// Whether it can be a state of this level: a damaged one can't.
    bool fits(ShuntboxLevelData& levelData) const;

    Json Save() const;
    void LoadSave(const Json& saveData);
};

}  // namespace vt::sliding_blocks
