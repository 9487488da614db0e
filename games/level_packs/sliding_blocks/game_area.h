#pragma once

#include "engine/scene/callbacks.h"
#include "engine/ui/label.h"
#include "games/level_packs/framework/board_finger.h"
#include "games/level_packs/framework/object_pool.h"
#include "games/level_packs/framework/ui_line.h"
#include "games/level_packs/sliding_blocks/block.h"
#include "games/level_packs/sliding_blocks/board.h"
#include "games/level_packs/sliding_blocks/grid_image.h"

namespace vt::sliding_blocks {

/// The board: shows a level, lets a finger slide its blocks, and tells when the marked one has left.
class ShuntboxGameArea : public Component {
  public:
    Ref<Rect> boardContainer;
    float spacing = 10;
    Color blockColor = Color::white;
    Color targetBlockColor = Color::white;
    Ref<Label> movesMadeAmountText;
    Ref<ShuntboxGridImage> gridImage;
    std::vector<Ref<level_packs::ShuntboxUILine>> borders;  // one over the other
    Ref<Rect> exit;                                         // what leads out through the gap
    Callbacks<> OnLevelCompleted;
    Callbacks<> changed;  // after a move was made or taken back, and at a level's start

    void Initialize();
    void SetupLevel(ShuntboxLevelData& levelData, ShuntboxLevelSaveData& levelSaveData);
    /// Back to the level's start.
    void ResetActiveGame();
    void DisplayHint() { ResetActiveGame(); }
    void UndoLastMove();
    /// Takes all blocks off the board.
    void Clear();

  private:
    using Block = ShuntboxLevelData::Block;
    static constexpr int none = -1;

    const Block& block_data(int index) const {
        return activeLevelData->Blocks()[static_cast<std::size_t>(index)];
    }
    ShuntboxBlock& view(int index) const { return *blockObjects[static_cast<std::size_t>(index)]; }
    ShuntboxPos& position(int index) const {
        return activeLevelSaveData->blockPositions[static_cast<std::size_t>(index)];
    }

    void SetupBorder();
    void SetupBlock(ShuntboxBlock& block, const Block& data, ShuntboxPos pos);
    void PositionBlock(ShuntboxBlock& block, ShuntboxPos pos, float animDuration);
    void UpdateMovesText();

    void press(int id, vec2 place);
    void drag(int id, vec2 place);
    void release(int id, vec2 place, bool cancelled);
    int block_at(vec2 place) const;
    void UpdateActiveBlockPosition(vec2 place);
    void drop();
    /// The held block goes back to where it lay, and no move is made.
    void let_go();
    void complete(int block);
    void blink();

    const ShuntboxLevelData::Move* hinted_move() const;
    void SetupHint();
    void UpdateHintArrow();
    void AdvanceHint();

    BoardPlaces places;
    ShuntboxLevelData* activeLevelData = nullptr;  // none when no level is played
    ShuntboxLevelSaveData* activeLevelSaveData = nullptr;
    level_packs::ShuntboxObjectPool blockPool;
    std::vector<Ref<ShuntboxBlock>> blockObjects;  // in the level's order
    Ref<ShuntboxBlock> hintBlock;
    bool isPointerActive = false;
    int activePointerId = 0;
    int activeBlockObject = none;
    vec2 dragOffset{0};
};

}  // namespace vt::sliding_blocks
