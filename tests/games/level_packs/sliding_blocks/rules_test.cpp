/*
 * Checks the rules of the sliding blocks without the program's screens: reading levels, moving and
 * undoing, saving, and pulling blocks across the board. A level's state is built from its data,
 * and pull() takes both together with the places on the board. Most tests use tiny levels written
 * as text. The last one reads the level files and plays each stored solution through pull() and
 * MoveBlock(), so it joins what the others check singly.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/storage/json.h"
#include "games/level_packs/sliding_blocks/board.h"
#include "games/level_packs/sliding_blocks/game_manager.h"
#include "tests/paths.h"

using namespace vt;
using namespace vt::sliding_blocks;
using testing::ElementsAre;
using Block = ShuntboxLevelData::Block;

namespace {

ShuntboxLevelData level(const std::string& text) {
    return ShuntboxLevelData(text, "pack_1", 10);
}

// Block 0 lies in row 2 of a 6x6 board; block 1 stands in its way at column 4, block 2 lies above it.
constexpr auto small = "ab;6;3;0;2;2;False;4;1;2;True;0;4;3;False;2;1;4;4;0;4;2";

TEST(ShuntboxLevel, IsReadOnceWhenSomebodyAsks) {
    // After the stamp and the grid size come the number of blocks and, for each, x, y, size and
    // whether it stands upright. Then come the number of moves and, for each, the block with its
    // new x and y. Spaces, odd capitals and the line end must not matter.
    ShuntboxLevelData read = level("ab;6;1;0; 2 ;2;fALSE;1;0;4;2\r\n");
    EXPECT_EQ(read.Id(), "pack_1_10");
    EXPECT_EQ(read.Timestamp(), "ab");
    EXPECT_EQ(read.GridSize(), 6);
    ASSERT_EQ(read.Blocks().size(), 1U);
    EXPECT_EQ(read.Blocks()[0].pos, (ShuntboxPos{0, 2}));
    EXPECT_FALSE(read.Blocks()[0].isVertical);
    ASSERT_EQ(read.par(), 1);
    EXPECT_EQ(read.MovesToComplete()[0].pos, (ShuntboxPos{4, 2}));
    EXPECT_EQ(level("ab;6;0;0").par(), 0);
}

TEST(ShuntboxLevel, ThatCannotBeReadCannotBePlayed) {
    // Among these are texts cut short, words in place of numbers, counts larger than what follows,
    // a block of size 2 that sticks out at column 5, two blocks that share cell {1, 2}, a move to
    // column 7 and a level without blocks.
    for (const char* text : {"", "ab", "ab;6;2;0;2;2;False;0", "ab;six;0;0", "ab;6;1;0;2;2;perhaps;0",
                             "ab;6;1;0;2;2;False;2;0;4;2", "ab;6;99999999;0", "ab;6;1;5;2;2;False;0",
                             "ab;6;2;0;2;2;False;1;2;2;True;0", "ab;6;1;0;2;2;False;1;7;4;2", "ab;6;0;0"}) {
        ShuntboxLevelData broken = level(text);
        EXPECT_FALSE(broken.can_be_played()) << text;
        EXPECT_FALSE(broken.can_be_played()) << text;
    }
    EXPECT_TRUE(level(small).can_be_played());
}

TEST(ShuntboxProgress, CountsMovesOfOneBlockAsOneAndTakesThemBack) {
    ShuntboxLevelData data = level(small);
    ShuntboxLevelSaveData state(data);
    EXPECT_FALSE(state.MoveBlock(1, {4, 1})) << "it lies there";
    EXPECT_TRUE(state.MoveBlock(1, {4, 3}));
    // Block 1 moves twice in a row, which counts as one move, yet both steps are kept for undoing.
    EXPECT_TRUE(state.MoveBlock(1, {4, 4}));
    EXPECT_EQ(state.movesMade, 1);
    EXPECT_TRUE(state.MoveBlock(2, {1, 4}));
    EXPECT_EQ(state.movesMade, 2);

    int block = 0;
    ShuntboxPos pos;
    std::vector<int> counts, lasts;
    // The steps come back one by one, newest first. Taking back block 2 leaves one move, the step
    // from row 4 to row 3 still leaves one, and only the step back to row 1 gives 0 with no last
    // block.
    while (state.UndoMove(block, pos)) {
        counts.push_back(state.movesMade);
        lasts.push_back(state.lastMovedBlockIndex);
    }
    EXPECT_THAT(counts, ElementsAre(1, 1, 0));
    EXPECT_THAT(lasts, ElementsAre(1, 1, -1));
    EXPECT_EQ(block, -1);
    EXPECT_EQ(state.blockPositions[1], (ShuntboxPos{4, 1}));
}

TEST(ShuntboxProgress, IsSavedAndReadBackWhole) {
    ShuntboxLevelData data = level(small);
    ShuntboxLevelSaveData state(data);
    state.hintUsed = true;
    state.nextHintMoveIndex = 1;
    state.MoveBlock(1, {4, 4});
    const Json saved = state.Save();
    // The whole text is compared, so a renamed key or a changed order fails here even if reading
    // it back would still work.
    EXPECT_EQ(saved.dump(),
              R"({"timestamp":"ab","block_positions":[{"x":0,"y":2},{"x":4,"y":4},{"x":0,"y":4}],)"
              R"("hint_used":true,"hint_index":1,"moves_made":1,"last_index":1,)"
              R"("undos":[{"i":1,"x":4,"y":1,"moves_made":0,"last_index":-1}]})");
    const ShuntboxLevelSaveData read(saved);
    EXPECT_EQ(read.Save(), saved);
    EXPECT_TRUE(read.fits(data));

    state.Reset(data);
    // A reset starts the solution over from its first move but keeps the hint.
    EXPECT_TRUE(state.hintUsed);
    EXPECT_EQ(state.nextHintMoveIndex, 0);
    EXPECT_EQ(state.movesMade, 0);
}

TEST(ShuntboxProgress, ThatIsDamagedFitsNoLevel) {
    ShuntboxLevelData data = level(small);
    ShuntboxLevelSaveData good(data);
    good.MoveBlock(1, {4, 4});
    // Each case spoils one value of a good save. In that save block 1 lies at {4, 4}, with one
    // undo that leads back to {4, 1}.
    const auto fits = [&](const char* path, const Json& value) {
        Json saved = good.Save();
        saved[Json::json_pointer(path)] = value;
        return ShuntboxLevelSaveData(saved).fits(data);
    };
    EXPECT_TRUE(fits("/moves_made", 3));
    EXPECT_FALSE(fits("/block_positions", Json::array()));
    EXPECT_FALSE(fits("/block_positions/0/y", 3)) << "off its line";
    EXPECT_FALSE(fits("/block_positions/0/x", 5)) << "half outside";
    // At x 3 block 0 covers columns 3 and 4 of row 2, which is free now. The undo would put block
    // 1 on rows 1 and 2 of column 4, and both would claim {4, 2}.
    EXPECT_FALSE(fits("/block_positions/0/x", 3)) << "in the way when the other goes back";
    EXPECT_FALSE(fits("/undos/0/i", 3));
    EXPECT_FALSE(fits("/undos/0/y", 5));
    // The solution has two moves, so 3 lies beyond its end.
    EXPECT_FALSE(fits("/hint_index", 3));
    EXPECT_FALSE(ShuntboxLevelSaveData(Json()).fits(data));
}

TEST(ShuntboxProgress, LosesNoMoreThanWhatIsOdd) {
    ShuntboxGameManager game;
    game.LoadSaveData(
        true, *parse_json(R"({"unlocked_packs":["a",3],"stars_earned":7,"level_save_datas":[8,{"id":"b"}],)"
                          R"("last_completed":[{"pack_id":"a","last_completed_level":4},5],)"
                          R"("num_levels_till_ad":"x","last_ad_timestamp":6,"num_levels_completed":40})"));
    // Wrong entries fall out of their lists and a wrong list becomes empty. The 5 turns into an
    // entry without a pack, "x" becomes 0, and the 40 comes back as 9.
    EXPECT_EQ(game.Save().dump(),
              R"({"unlocked_packs":["a"],"stars_earned":[],)"
              R"("last_completed":[{"pack_id":"","last_completed_level":0},)"
              R"({"pack_id":"a","last_completed_level":4}],"level_save_datas":[],)"
              R"("num_levels_till_ad":0,"last_ad_timestamp":6.0,"num_levels_completed":9})");
}

class ShuntboxBoard : public testing::Test {
  protected:
    ShuntboxLevelData data = level(small);
    // Has to stay below `data`: members are built in the order of their declaration, and this one
    // reads the level.
    ShuntboxLevelSaveData state{data};
    BoardPlaces places{{600, 600}, 6, 10};

    /// Where a finger that pulls a block by so many cells gets it, in cells.
    float pulled(int block, float from, float to) {
        // The flag serves as an index: 0 is x for a lying block, 1 is y for an upright one.
        const int axis = data.Blocks()[block].isVertical;
        const float step = places.cell()[axis] + places.spacing;
        vec2 start = places.place(state.blockPositions[block]), wanted = start;
        start[axis] = places.spacing + from * step;
        wanted[axis] = places.spacing + to * step;
        // The reverse of the lines above: off with the outer gap, then divided by the step. Here a
        // step is a cell of about 88.3 and a gap of 10.
        return (pull(places, data.Blocks(), state, block, start, wanted)[axis] - places.spacing) / step;
    }
};

TEST_F(ShuntboxBoard, HasAGapAroundEveryCell) {
    // Six cells in a row have seven gaps of 10 around them, which take 70 from the 600.
    EXPECT_FLOAT_EQ(places.cell().x, (600 - 70) / 6.0f);
    EXPECT_FLOAT_EQ(places.size(data.Blocks()[0]).x, 2 * places.cell().x + 10);
    const float step = places.cell().x + 10;
    EXPECT_EQ(places.nearest(10 + 1.4f * step, false), 1);
    EXPECT_EQ(places.nearest(10 + 1.6f * step, false), 2);
    EXPECT_EQ(places.nearest(10 + 0 * step, true), 0);
}

TEST_F(ShuntboxBoard, LetsABlockFollowTheFingerUpToItsNeighbour) {
    EXPECT_NEAR(pulled(0, 0, 1.3f), 1.3f, 1e-3f);
    // Block 1 fills column 4 in this row, so a block of size 2 gets no further than column 2.
    EXPECT_NEAR(pulled(0, 0, 2.4f), 2, 1e-4f) << "flush";
    EXPECT_NEAR(pulled(0, 0, 9), 2, 1e-4f) << "a flick jumps over nothing";
    EXPECT_NEAR(pulled(0, 2, 9), 2, 1e-4f) << "and it stays there";
    EXPECT_NEAR(pulled(0, 2, 1.5f), 1.5f, 1e-3f) << "until the finger returns";
    EXPECT_NEAR(pulled(0, 1.5f, -3), 0, 1e-4f) << "the board's edge";
    // Nothing else lies in column 4, so only the edges stop block 1: a size of 2 on six rows
    // leaves 0 to 4.
    EXPECT_NEAR(pulled(1, 1, 9), 4, 1e-4f);
    EXPECT_NEAR(pulled(1, 1, -9), 0, 1e-4f);
}

TEST_F(ShuntboxBoard, IsNeverLeftStuckByRounding) {
    // Enclosed on both sides: every place lies flush to a neighbour.
    for (float size = 500; size < 900; size += 0.37f) {
        // The odd increment gives cell sizes that are rarely round, so sums that should be equal
        // may differ in their last digits.
        places.board = vec2(size);
        ShuntboxLevelData row = level("ab;6;3;2;2;2;False;0;2;2;False;5;2;2;True;0");
        const ShuntboxLevelSaveData lying(row);
        const vec2 from = places.place({2, 2});
        // The middle block has one free cell to its right and none to its left. A pull of 300 is
        // more than two steps at any of these sizes, so the neighbours stop it and not the finger.
        const vec2 to = pull(places, row.Blocks(), lying, 0, from, from + vec2(300, 0));
        ASSERT_NEAR(to.x, places.place({3, 2}).x, 0.01f) << size;
        ASSERT_NEAR(pull(places, row.Blocks(), lying, 0, from, from - vec2(300, 0)).x, from.x, 0.01f) << size;
    }
}

// Mirrors the rows if asked: on a grid of 6, an upright block of size 2 at row 1 goes to row 3,
// since 6 - 1 - 2 = 3. Sorting then removes the order of the blocks, so levels that differ only in
// that count as the same.
std::vector<Block> likeness(const std::vector<Block>& blocks, int size, bool mirrored) {
    std::vector<Block> result = blocks;
    for (Block& block : result)
        if (mirrored) block.pos.y = size - block.pos.y - (block.isVertical ? block.size : 1);
    std::ranges::sort(result, {}, [](const Block& block) {
        return std::tuple(block.pos.x, block.pos.y, block.size, block.isVertical);
    });
    return result;
}

// Four characters for each block, so a lying block of size 2 at {0, 2} becomes "0220". The fixed
// length keeps neighbouring blocks from running into each other.
std::string spelled(const std::vector<Block>& blocks) {
    std::string text;
    for (const Block& block : blocks)
        for (const int part : {block.pos.x, block.pos.y, block.size, int{block.isVertical}})
            text += static_cast<char>('0' + part);
    return text;
}

TEST(ShuntboxLevels, AreAllDifferentAndEndWithTheMarkedBlockAtTheGap) {
    const auto content =
        std::filesystem::path(paths::tests) / "../content/sliding_blocks/resources/Shuntbox/Levels";
    std::set<std::string> known;
    int count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(content)) {
        if (!file.is_regular_file()) continue;
        SCOPED_TRACE(file.path().string());
        std::ifstream stream(file.path());
        ShuntboxLevelData data = level({std::istreambuf_iterator<char>(stream), {}});
        ASSERT_TRUE(data.can_be_played());
        ++count;
        // Both forms go into the set, so a later level that mirrors an earlier one is found by its
        // plain form. The mirrored form may be there already, as a symmetrical level equals its
        // own mirror image.
        for (const bool mirrored : {false, true})
            EXPECT_TRUE(known.insert(spelled(likeness(data.Blocks(), data.GridSize(), mirrored))).second ||
                        mirrored);

        const Block& marked = data.Blocks()[0];
        EXPECT_FALSE(marked.isVertical);
        // A lying block further right in the same row could never leave it, so the marked block
        // would not reach the edge.
        for (const Block& block : data.Blocks())
            EXPECT_FALSE(!block.isVertical && block.pos.y == marked.pos.y && block.pos.x > marked.pos.x);

        // Pulled by a finger, move by move.
        ShuntboxLevelSaveData state(data);
        const BoardPlaces places{{960, 960}, data.GridSize(), 10};
        const ShuntboxPos exit{data.GridSize() - marked.size, marked.pos.y};
        for (const auto& [block, pos] : data.MovesToComplete()) {
            EXPECT_FALSE(state.blockPositions[0] == exit) << "won before the last move";
            const vec2 from = places.place(state.blockPositions[block]), to = places.place(pos);
            // The finger's way and the rule are checked on the same move: pull() must reach the
            // place, and MoveBlock() must then accept it, which also sets the board for the next
            // move.
            const vec2 reached = pull(places, data.Blocks(), state, block, from, to);
            EXPECT_NEAR(reached.x, to.x, 0.1f);
            EXPECT_NEAR(reached.y, to.y, 0.1f);
            EXPECT_TRUE(state.MoveBlock(block, pos));
        }
        EXPECT_EQ(state.blockPositions[0], exit);
        // MoveBlock() counts moves of one block in a row as one, so this also fails if a solution
        // moves the same block twice running.
        EXPECT_EQ(state.movesMade, data.par());
    }
    EXPECT_EQ(count, 150);
}

}  // namespace
