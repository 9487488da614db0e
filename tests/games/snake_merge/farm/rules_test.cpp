/*
 * Plays the farm's rules straight through Game, without a screen. A test puts a board and pieces
 * into Preferences, has GV_GameData read them and begins a game; taps then return Steps, which are
 * checked along with the board, the data and the store. GV_GameData is one instance shared by the
 * tests, so the fixture empties the store and resets it before each Farm test. Other tests call
 * the drawing of pieces, the reading of a stored board, the final account and the ground's edges
 * directly.
 */
#include <algorithm>
#include <map>

#include "engine/scene/random.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/farm/game.h"
#include "games/snake_merge/farm/ground.h"
#include "tests/engine/engine_fixture.h"
#include "tests/games/snake_merge/farm/stored_farm.h"

namespace vt::farm {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

class Farm : public EngineTest {
  protected:
    Farm() {
        // A fixed seed makes the drawn pieces the same in each run. The store is emptied before
        // resetData(), which reads from it.
        Random::seed(1);
        Preferences::remove_all();
        data.resetData();
    }

    /// Begins with these pieces on the board, and one in the hand.
    Steps begin(const Rows& rows, int held) {
        // Must be stored before resetData() and begin(), which take them from there. The preview
        // is a seedling, so after one placement the hand holds 1.
        Preferences::set("jewMap", stored(rows));
        Preferences::set("cjew", held);
        Preferences::set("cpreview", 1);
        data.resetData();
        return game.begin();
    }
    int code(int x, int y) const { return game.board()[{x, y}]; }
    /// Both taps that place a piece.
    Steps place(Cell cell) {
        game.On_TouchStart(cell);
        return game.On_TouchStart(cell);
    }
    template <class S>
    static std::vector<S> all(const Steps& steps) {
        std::vector<S> found;
        for (const Step& step : steps)
            if (const S* match = std::get_if<S>(&step)) found.push_back(*match);
        return found;
    }

    GV_GameData& data = GV_GameData::getInstance();
    Game game;
};

TEST_F(Farm, ThreeAlikeBecomeTheNextKindAndTheChainGoesOn) {
    struct Case {
        const char* what;
        Rows rows;
        int held;
        int result;
        int points;
    };
    // Cells not listed are 0, which is free. A merge gives 100 points for each piece times its
    // rank: in the fourth case three 1s give 300 and become a 2, which with the two 2s gives 3 *
    // 200, so 900 in all. Small tombs rank as 1 and big ones as 2.
    const Case cases[] = {
        {"two neighbours", {{{0, 1, 1}}}, 1, 2, 300},
        {"a square", {{{0, 1}, {1, 1}}}, 1, 2, 400},
        {"one neighbour is too few", {{{0, 1}, {0, 0, 1}}}, 1, 1, 0},
        {"the next kind waits beside it", {{{0, 1, 1}, {2, 2}}}, 1, 3, 900},
        {"the highest plant", {{{0, 9, 9}}}, 9, 10, 2700},
        {"highest plants stay", {{{0, 10, 10}}}, 10, 10, 0},
        {"small tombs", {{{0, 200, 200}}}, 200, 201, 300},
        {"up to a chest", {{{0, 200, 200}, {201, 201}}}, 200, 202, 900},
        {"a wildcard takes the lowest group first", {{{0, 1, 1}, {2, 2}}}, allfit, 3, 900},
        {"a wildcard for tombs", {{{0, 200, 200}, {5}}}, allfit, 201, 300},
        {"a wildcard alone is a seedling", {{{0, 5}}}, allfit, 1, 0},
    };
    for (const Case& each : cases) {
        begin(each.rows, each.held);
        const Steps steps = place({0, 0});
        EXPECT_EQ(code(0, 0), each.result) << each.what;
        EXPECT_EQ(data.cScore, each.points) << each.what;
        // A chain is one step, so 900 points also come with a single Merged.
        EXPECT_EQ(all<Merged>(steps).size(), each.points > 0 ? 1u : 0u) << each.what;
        // gameStep counts placements without a merge; a merge leaves it at 0.
        EXPECT_EQ(data.gameStep, each.points > 0 ? 0 : 1) << each.what;
        EXPECT_EQ(game.held(), 1) << each.what;
        Preferences::remove_all();
    }
}

TEST_F(Farm, APieceIsShownBeforeItIsPlacedAndCanBeTakenBack) {
    begin({{{0, 1, 1}, {0, 0, 3}}}, 1);
    game.On_TouchStart({0, 0});
    EXPECT_EQ(game.shown_at(), Cell(0, 0));
    EXPECT_THAT(game.group(), SizeIs(3));
    game.On_TouchStart({0, 1});
    EXPECT_EQ(game.shown_at(), Cell(0, 1));
    EXPECT_THAT(game.group(), IsEmpty());
    game.On_TouchStart({2, 1});
    EXPECT_FALSE(game.shown_at()) << "a tap on a piece takes it back";
    EXPECT_EQ(code(0, 1), nothing);
    EXPECT_EQ(game.held(), 1);
}

TEST_F(Farm, TrappedAnimalsBecomeTombs) {
    // Alone in a corner.
    begin({{{0, 5}, {6}}}, animal);
    EXPECT_THAT(all<Buried>(place({0, 0})), SizeIs(1));
    EXPECT_EQ(code(0, 0), small_tomb);
    EXPECT_EQ(Preferences::text("monsterkilled_1001_2"), "1");

    // Two that touch, as long as one can move.
    begin({{{0, animal, 0}, {6, 5, 4}}}, animal);
    // The new animal has no free cell beside it, but touches one that can go to {2, 0}, so both
    // stay.
    place({0, 0});
    EXPECT_EQ(game.board().animals().size(), 2u);
    // Three tombs are one big one.
    begin({{{0, animal, animal, 4}, {6, 5, 4}}}, animal);
    // None of the three has a way out: each becomes a small tomb, and three of those give 3 * 100
    // points. The count of killed goes from 1 to 4, as begin() leaves it in the store.
    const auto merged = all<Merged>(place({0, 0}));
    ASSERT_THAT(merged, SizeIs(1));
    EXPECT_EQ(merged[0].result, big_tomb);
    EXPECT_EQ(merged[0].points, 300);
    EXPECT_EQ(Preferences::text("monsterkilled_1001_2"), "4");
    EXPECT_THAT(game.board().animals(), IsEmpty());
}

TEST_F(Farm, AnAnimalTakesTheOnlyWayAndUndoesTheFirstTap) {
    begin({{{animal, 5}, {0, 5}, {5}}}, 1);
    game.On_TouchStart({3, 3});
    // This is more than a question: the animal goes to {0, 1}, and the shown piece is taken back.
    // So the next tap only shows it again, and the one after places it.
    EXPECT_EQ(game.detectMove({0, 0}), Cell(0, 1));
    game.On_TouchStart({3, 3});
    EXPECT_EQ(code(3, 3), nothing);
    game.On_TouchStart({3, 3});
    EXPECT_EQ(code(3, 3), 1);
    EXPECT_EQ(Board::read(Preferences::text("jewMap"))->animals(), std::vector{Cell(0, 1)});
}

TEST_F(Farm, AFullBoardEndsTheGameOnce) {
    Rows rows = quiet_rows();
    // Two opposite corners are free: the wildcard becomes a seedling in one, and the previewed
    // seedling fills the last.
    rows[0][0] = rows[5][5] = nothing;
    begin(rows, allfit);
    EXPECT_THAT(all<Ended>(place({0, 0})), IsEmpty()) << "a wildcard without a group fills one cell";
    EXPECT_THAT(all<Ended>(place({5, 5})), SizeIs(1));
    EXPECT_TRUE(data.isFail);
    EXPECT_THAT(game.On_TouchStart({0, 0}), IsEmpty());
    EXPECT_THAT(game.touchReady(1), SizeIs(2)) << "the slots stay open";

    // It was killed before it was cleared.
    data.resetData();
    EXPECT_THAT(all<Ended>(Game().begin()), SizeIs(1));
    data.clearGame();
    data.resetData();
    EXPECT_THAT(all<Laid>(Game().begin()), SizeIs(1));
    EXPECT_FALSE(data.isFail);
}

TEST_F(Farm, ToolsWorkOnPiecesOnly) {
    begin({{{0, 5, animal}}}, bomb);
    place({0, 0});
    EXPECT_EQ(game.held(), bomb) << "a free cell gives it back";
    place({2, 0});
    EXPECT_EQ(code(2, 0), small_tomb);
    EXPECT_EQ(data.itemUsed, 1);
    EXPECT_EQ(Preferences::text("monsterkilled_1001_2"), "1");

    begin({{{0, 7}}}, shove);
    // The 7 is lifted into the hand, which empties the board, so a new one with 6 pieces is laid.
    const Steps steps = place({1, 0});
    EXPECT_EQ(game.held(), 7);
    ASSERT_THAT(all<Laid>(steps), SizeIs(1)) << "the last piece was dug up";
    int pieces = 0;
    for (const Cell cell : layout) pieces += is_solid(game.board()[cell]);
    EXPECT_EQ(pieces, 6);
}

TEST_F(Farm, AChestOpensWhateverIsHeld) {
    for (const int held : {1, bomb}) {
        begin({{{chest, 5}}}, held);
        const std::int64_t coins = data.cCoin;
        EXPECT_THAT(all<Opened>(game.On_TouchStart({0, 0})), SizeIs(1));
        EXPECT_EQ(code(0, 0), nothing);
        EXPECT_EQ(Preferences::text("Harlowcoin"), std::to_string(coins + 200));
        EXPECT_EQ(game.held(), held);
    }
}

TEST_F(Farm, TwoSlotsKeepPieces) {
    begin({{{5}}}, 3);
    game.touchReady(0);
    EXPECT_EQ(game.kept(1), 3);
    EXPECT_EQ(game.held(), 1) << "the preview";
    // Slot 0 means the first free place: 3 went to slot 1, and the preview goes to slot 2.
    game.touchReady(0);
    EXPECT_EQ(game.kept(2), 1);
    const int held = game.held();
    EXPECT_THAT(game.touchReady(0), IsEmpty()) << "both are full";
    EXPECT_THAT(game.touchReady(1), SizeIs(1));
    EXPECT_EQ(game.held(), 3);
    EXPECT_EQ(Preferences::integer("ready1"), held);
}

TEST_F(Farm, DrawsPiecesAsOftenAsStated) {
    constexpr int draws = 99000;
    for (const int animals : {0, 2}) {
        std::map<int, int> drawn;
        for (int i = 0; i < draws; ++i) ++drawn[Game::getRnd(animals)];
        // The shares add up to 99, so 99000 draws give 1000 for each unit. With two animals on the
        // board 10 falls to about 4.44, and the missing 5.56 go to seedlings.
        const double animal_share = animals == 0 ? 10 : 10 * 4.0 / 9;
        const std::map<int, double> expected{
            {1, 65 + 10 - animal_share}, {2, 20},       {3, 1},     {4, 1}, {5, 1},
            {animal, animal_share},      {allfit, 0.5}, {bomb, 0.5}};
        // Comes before the loop, as drawn[code] would add a missing kind.
        EXPECT_EQ(drawn.size(), expected.size());
        for (const auto& [code, share] : expected)
            EXPECT_NEAR(drawn[code] / 1000.0, share, 0.1 * share + 0.2) << code;
    }
}

TEST_F(Farm, WhatIsStoredDamagedCountsAsMissing) {
    EXPECT_FALSE(Board::read("1_2_3_"));
    EXPECT_FALSE(Board::read(std::string(35 * 2, '0')));
    Rows rows{{{5}}};
    const std::string whole = stored(rows);
    EXPECT_TRUE(Board::read(whole));
    EXPECT_FALSE(Board::read("101" + whole.substr(1))) << "a wildcard never stands on a board";
    // Each damaged value has its own fallback: a new board, a drawn piece, 1000 coins and map type
    // 2.
    Preferences::set("jewMap", "x" + whole);
    Preferences::set("cjew", 77);
    Preferences::set("Harlowcoin", "many");
    Preferences::set("mapType", 9);
    data.resetData();
    EXPECT_THAT(all<Laid>(game.begin()), SizeIs(1));
    EXPECT_TRUE(is_piece(game.held()));
    EXPECT_EQ(data.cCoin, 1000);
    EXPECT_EQ(GV_GameData::mapType, 2);
}

TEST_F(Farm, TheEndPaysForScoreToolsStepsAndHighPlants) {
    data.cScore = 5000;
    data.itemUsed = 1;
    data.gameStep = 40;
    data.cCoin = 1000;
    data.bestJew = 6;
    data.bestScore = 8900;
    EXPECT_EQ(data.settle(), 8900);
    EXPECT_EQ(Preferences::text("Harlowcoin"), "1129");
    EXPECT_EQ(data.cCoin, 1218);
    EXPECT_EQ(Preferences::text("HarlowbestScore"), "8900");
    data.bestJew = 4;
    // Two ranks less take 2500 from the total, and the lower total leaves the stored best as it
    // is.
    EXPECT_EQ(data.settle(), 6400);
    EXPECT_EQ(Preferences::text("HarlowbestScore"), "8900");
}

TEST(FarmGround, OpenCellsAreFramed) {
    Board board;
    // The outer ring of the 6 x 6 cells: 36 less the inner 16.
    EXPECT_EQ(refreshEage(board).size(), 20u);
    EXPECT_EQ(refreshEage(board).front(), (Edge{7, {0, 0}, 0}));
    board.set({2, 2}, 1);
    board.set({3, 3}, animal);
    std::vector<Edge> edges;
    // x % 5 and y % 5 are 0 at the rim, so just the inner cells remain.
    for (const Edge& edge : refreshEage(board))
        if (edge.cell.x % 5 != 0 && edge.cell.y % 5 != 0) edges.push_back(edge);
    // The piece in {2, 2} gives an edge to each of its eight neighbours. The animal's own cell {3,
    // 3} is among them, so an animal counts as open ground.
    EXPECT_THAT(edges,
                UnorderedElementsAre(Edge{16, {2, 1}, -90}, Edge{13, {2, 3}, -90}, Edge{13, {1, 2}, 180},
                                     Edge{13, {3, 2}, 0}, Edge{112, {1, 1}, -90}, Edge{111, {3, 1}, 90},
                                     Edge{112, {1, 3}, 0}, Edge{111, {3, 3}, 0}));
}

}  // namespace
}  // namespace vt::farm
