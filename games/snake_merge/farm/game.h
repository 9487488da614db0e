// Three or more alike that touch become one of the next kind, and animals that can't move become tombs. The
// rules of a whole game: each tap gives back the steps that follow from it, in the order in which they are to
// be seen.
#pragma once

#include <array>
#include <optional>
#include <utility>
#include <variant>
#include <vector>

#include "games/snake_merge/farm/board.h"
#include "games/snake_merge/farm/game_data.h"

namespace vt::farm {

/// The piece that was shown in a cell stays there.
struct Placed {
    Cell cell;
    int code;
};
/// All animals are about to take a step.
struct Touched {};
/// These pieces become one.
struct Merged {
    std::vector<Cell> cells;
    Cell into;
    int result;
    std::int64_t points;
    bool tombs;
};
/// A treasure chest gives its coins and is gone.
struct Opened {
    Cell cell;
    int coins;
};
/// These animals become small tombs.
struct Buried {
    std::vector<Cell> cells;
};
struct Bombed {
    Cell cell;
};
/// The piece there is held from now on.
struct DugUp {
    Cell cell;
};
/// The preview is held from now on, and there is a new one.
struct Dealt {};
/// The held piece goes to that free slot; or changes places with the one that is kept there.
struct Kept {
    int slot;
};
struct Exchanged {
    int slot;
};
/// An item takes the held piece's place.
struct Taken {};
/// The first pieces of a new board.
struct Laid {
    std::vector<Cell> cells;
};
struct Ended {};
using Step = std::variant<Placed, Touched, Merged, Opened, Buried, Bombed, DugUp, Dealt, Kept, Exchanged,
                          Taken, Laid, Ended>;
using Steps = std::vector<Step>;

class Game {
  public:
    /// Goes on with the stored game, or begins a new one.
    Steps begin();

    /// A tap on a cell of the board. The first one shows the held piece there, the second one places it.
    Steps On_TouchStart(Cell cell);
    /// A tap on the held piece (0) or on a storage slot (1 or 2).
    Steps touchReady(int type);
    /// Gives up the held piece for an item.
    Steps generateSpecial(int itemNo);
    /// Lets an animal step to a free cell, and says to which.
    std::optional<Cell> detectMove(Cell from);

    const Board& board() const { return mapData; }
    int held() const { return cJewNo; }
    int preview() const { return cPreviewNo; }
    int kept(int slot) const { return slots.at(static_cast<std::size_t>(slot - 1)); }
    /// Where a copy of the held piece is shown while the player decides.
    std::optional<Cell> shown_at() const { return cJew; }
    /// What merges when it is placed there.
    const std::vector<Cell>& group() const { return combineObjects.cells; }

    static int getRnd(int animals);
    static std::vector<int>& ListRandomInt(std::vector<int>& list);

  private:
    void touch_free(Cell cell);
    void touch_taken(Cell cell);
    void place(Cell cell);
    void open(Cell cell);
    void use_item(Cell cell);
    void bomb_animal(Cell cell);
    void merge(Group group, Cell into, bool tombs);
    /// What small tombs merge into, the one in that cell among them.
    void merge_tombs(Cell cell);
    void checkMonster();
    void bury(const std::vector<Cell>& cells);
    void createJews();
    void generateNew();
    int draw() const { return getRnd(static_cast<int>(mapData.animals().size())); }
    void end_if_full();
    /// Takes the copy of the held piece off the board.
    void syncCJew();
    void saveReadyJew() const;
    void saveAllJew() const;
    Steps take_steps() { return std::exchange(steps, {}); }

    GV_GameData& data = GV_GameData::getInstance();
    Board mapData;
    int cJewNo = nothing;
    int cPreviewNo = nothing;
    std::array<int, 2> slots{};
    std::optional<Cell> cJew;
    std::optional<Cell> cBlock;  // the free cell that had its first tap
    Group combineObjects;
    Steps steps;
};

}  // namespace vt::farm
