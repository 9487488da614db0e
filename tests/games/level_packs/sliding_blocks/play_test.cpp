// Plays the sliding-block puzzle through the real program, with fingers on the real board.
#include <fstream>

#include "engine/storage/json.h"
#include "games/level_packs/sliding_blocks/level_data.h"
#include "tests/app/script.h"
#include "tests/paths.h"

using namespace vt;
using namespace vt::sliding_blocks;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr double grace = 0.7;  // until a screen or a popup stands

class ShuntboxPlay : public testing::Test {
  protected:
    // entries() takes 512 as the width of the view, so both numbers have to change together.
    Script game{{"Shuntbox", "--size", "512x384", "--seed", "1"}};

    ShuntboxPlay() {
        game.seconds(grace);
        game.click("Start");
        game.seconds(grace);
    }

    // Numbers count from 1 as in the file names, but the level's index counts from 0: number 1
    // reads "01.txt" and passes 0. This index shows up again in saved ids such as first_steps_0.
    static ShuntboxLevelData level(const std::string& pack, int number) {
        const std::string name = (number < 10 ? "0" : "") + std::to_string(number) + ".txt";
        std::ifstream file(std::string(paths::tests) +
                           "/../content/sliding_blocks/resources/Shuntbox/Levels/" + pack + "/" + name);
        return {std::string(std::istreambuf_iterator<char>(file), {}), pack, number - 1};
    }

    /// The packs and levels in view, in their order.
    std::vector<Seen> entries(const std::string& name) {
        std::vector<Seen> found;
        // What is scrolled aside has its middle outside 0 to 512, and what is folded away has no
        // width. Callers therefore index only what a finger could reach now, and the same pack can
        // have another index after the page has turned.
        for (const Seen& seen : game.look())
            if (seen.name == name && seen.width > 0 && seen.x > 0 && seen.x < 512) found.push_back(seen);
        return found;
    }
    void tap(const Seen& seen) {
        game.tap(seen.x, seen.y);
        game.seconds(grace + 0.1);
    }
    // The pack counts from 0 and the level from 1.
    void open_level(std::size_t pack, std::size_t number) {
        tap(entries("Pack").at(pack));
        tap(entries("Level").at(number - 1));
    }

    struct Point {
        double x, y;
    };
    // The grid's y grows upwards and the screen's y downwards, so rows are taken off the board's
    // lower edge. With cells 50 wide, a lying block of size 2 at {0, 2} has its middle 50 right of
    // the left edge and 125 above the lower one.
    Point middle(const ShuntboxLevelData::Block& block, int grid) {
        if (!board_) board_ = game.find("GameArea/Board").value();  // it stands still
        const Seen& board = *board_;
        const double cell = board.width / grid;
        const double width = block.isVertical ? 1 : block.size, height = block.isVertical ? block.size : 1;
        return {board.x - board.width / 2 + cell * (block.pos.x + width / 2),
                board.y + board.height / 2 - cell * (block.pos.y + height / 2)};
    }
    /// Drags one block; `lying` knows where all are.
    void drag(std::vector<ShuntboxLevelData::Block>& lying, int grid, const ShuntboxLevelData::Move& move) {
        auto& block = lying.at(static_cast<std::size_t>(move.blockIndex));
        const Point from = middle(block, grid);
        // The new place is written into `lying` before the end point is worked out, so the next
        // drag finds the block where this one left it. It is written even if the game refuses the
        // move; pass a copy when that is expected.
        block.pos = move.pos;
        const Point to = middle(block, grid);
        game.press(from.x, from.y);
        game.frames(1);
        game.move((from.x + to.x) / 2, (from.y + to.y) / 2);
        game.frames(1);
        game.move(to.x, to.y);
        game.frames(1);
        game.release();
        game.frames(2);
    }
    // The moves are replayed from the places in the level file, so the board must lie as at the
    // level's start when this is called.
    void solve(ShuntboxLevelData data) {
        auto lying = data.Blocks();
        for (const auto& move : data.MovesToComplete()) drag(lying, data.GridSize(), move);
        game.seconds(grace + 0.4);  // the way out is admired first
    }
    std::string balance(const std::string& currency) { return game.text("Shuntbox" + currency + "/Value"); }
    // With exceptions switched off, a missing or broken file gives a discarded value instead of a
    // parse error thrown here.
    Json saved(const std::string& id) {
        std::ifstream file(game.data() / "SaveFiles" / (id + ".json"));
        return Json::parse(file, nullptr, false);
    }

    std::optional<Seen> board_;
};

TEST_F(ShuntboxPlay, EveryStoredSolutionEarnsItsStar) {
    const std::vector<std::string> packs{"first_steps", "at_ease", "think", "crowded", "masters"};
    for (std::size_t i = 0; i < packs.size(); ++i) {
        if (i == 3) {
            game.click("Right");
            game.seconds(grace + 0.3);
        }
        // Three packs are in view at a time. After the page has turned, "crowded" is entry 0 and
        // "masters" entry 1.
        tap(entries("Pack").at(i < 3 ? i : i - 3));
        // This pack has to be bought first. The coins earned in the three packs before it pay for
        // it, so the order of the packs matters.
        if (packs[i] == "crowded") {
            ASSERT_TRUE(game.shows("purchase_pack"));
            game.click("purchase_pack/Card/Buy");
            game.seconds(2 * grace);
        }
        tap(entries("Level").at(0));
        for (int number = 1; number <= 30; ++number) {
            solve(level(packs[i], number));
            ASSERT_TRUE(game.shows("level_complete")) << packs[i] << " " << number;
            // Stars add up over the packs: level 5 of "think", which has index 2, brings the total
            // to 65.
            const int all = static_cast<int>(i) * 30 + number;
            ASSERT_EQ(balance("stars"), std::to_string(all)) << packs[i] << " " << number;
            if (number % 10 == 0) game.seconds(5);  // the coins fly
            // After the thirtieth level the way leads back to the packs, where the next round of
            // the loop begins.
            game.click(number < 30 ? "level_complete/Card/Next" : "level_complete/Card/Packs");
            game.seconds(grace + 0.1);
            ASSERT_FALSE(game.shows("level_complete")) << packs[i] << " " << number;
        }
    }
    EXPECT_EQ(balance("coins"), "1400");  // 100 + 15 times 100 - 200 for a pack
}

TEST_F(ShuntboxPlay, AFinishedBoardSellsNoHintWhileCoinsFly) {
    open_level(0, 1);
    for (int number = 1; number <= 10; ++number) {
        solve(level("first_steps", number));
        // The loop stops with the tenth level's popup still open, because that is the moment when
        // the coins fly.
        if (number == 10) break;
        game.click("level_complete/Card/Next");
        game.seconds(grace);
    }
    // Twelve rounds of 0.2 seconds press Hint and escape while the coins are under way. Neither
    // may close the popup or start a hint.
    for (int i = 0; i < 12; ++i) {
        game.click("Controls/Hint");
        game.say(":key escape");
        game.seconds(0.2);
    }
    EXPECT_TRUE(game.shows("level_complete"));
    EXPECT_EQ(game.text("GameArea/Board/HintBlock"), "");
    game.seconds(4);
    // 100 at the start and 100 for ten levels. A hint sold in between would show here as 50 less.
    EXPECT_EQ(balance("coins"), "200");
    game.click("level_complete/Card/List");
    game.seconds(grace);
    EXPECT_FALSE(game.shows("level_complete"));
    EXPECT_EQ(entries("Level").size() > 10, true);
}

TEST_F(ShuntboxPlay, ALevelSolvedWhileThePopupOfTheLastOneFadesGetsItsOwn) {
    open_level(0, 1);
    solve(level("first_steps", 1));
    game.click("level_complete/Card/Next");
    // Three frames are far fewer than the popup needs to fade, so the second level is solved while
    // the first one's popup is still going.
    game.frames(3);
    solve(level("first_steps", 2));
    EXPECT_TRUE(game.shows("level_complete"));
}

TEST_F(ShuntboxPlay, AHintLeadsThroughTheSolutionAndOtherBlocksWait) {
    open_level(1, 1);
    game.click("Controls/Hint");
    game.seconds(0.2);
    EXPECT_EQ(balance("coins"), "50");
    EXPECT_TRUE(game.shows("GameArea/Board/HintBlock"));
    ShuntboxLevelData data = level("at_ease", 1);
    auto lying = data.Blocks();
    const auto moves = data.MovesToComplete();
    // The drag is meant to be refused, so it works on a copy and `lying` keeps the true places.
    auto still = lying;
    // The block of the last move is pulled while the hint waits for the first one. The move count
    // has to stay at 0, and the board stays as solve() needs it.
    drag(still, data.GridSize(), moves.back());  // not its turn
    EXPECT_THAT(game.text("Moves/Amount"), HasSubstr("0 /"));
    game.click("Controls/Hint");
    EXPECT_EQ(balance("coins"), "50") << "bought once";
    solve(data);
    EXPECT_TRUE(game.shows("level_complete"));
    EXPECT_EQ(balance("stars"), "1");
}

TEST_F(ShuntboxPlay, AHintIsSavedBeforeItsPrice) {
    open_level(1, 1);
    for (const char* save : {"game", "currency_manager"})  // in the way of the next ones
        std::filesystem::create_directories(game.data() / "SaveFiles" / (std::string(save) + ".json.new"));
    // A directory under the name of the new file makes each save fail with a line in the log. The
    // order of these lines then shows the order of saving: the game with its hint first, the coins
    // after it.
    game.click("Controls/Hint");
    game.seconds(0.2);
    EXPECT_THAT(game.log(),
                testing::ContainsRegex("can't write game.json(.|\n)*write currency_manager.json"));
}

TEST_F(ShuntboxPlay, AResetDuringADragLetsGoOfTheBlock) {
    open_level(0, 1);
    ShuntboxLevelData data = level("first_steps", 1);
    const auto& move = data.MovesToComplete().front();
    const auto& block = data.Blocks()[static_cast<std::size_t>(move.blockIndex)];
    const Point from = middle(block, data.GridSize()), to = middle(moved(block, move.pos), data.GridSize());
    // Finger 1 holds the block all the time while finger 2 taps Reset. The late release of finger
    // 1 must neither count as a move nor put the block back where it was dragged.
    game.press(from.x, from.y, 1);
    game.frames(1);
    game.move(to.x, to.y, 1);
    game.frames(2);
    const Seen reset = *game.find("Controls/Reset");
    game.tap(reset.x, reset.y, 2);
    game.frames(10);
    game.release(1);
    game.seconds(0.3);
    EXPECT_THAT(game.text("Moves/Amount"), HasSubstr("0 /"));
    solve(data);
    EXPECT_TRUE(game.shows("level_complete"));
    // Without its first letter the text matches both "Error: " and "error: ".
    EXPECT_THAT(game.log(), Not(HasSubstr("rror: ")));
}

TEST_F(ShuntboxPlay, WhatWasReachedIsKeptAtOnce) {
    open_level(0, 1);
    solve(level("first_steps", 1));
    // The files are read while the program still runs, so nothing here depends on a save at the
    // end.
    EXPECT_EQ(saved("game")["stars_earned"].dump(), R"(["first_steps_0"])");
    EXPECT_EQ(saved("game")["last_completed"].dump(),
              R"([{"pack_id":"first_steps","last_completed_level":0}])");
    EXPECT_EQ(saved("currency_manager")["amounts"].dump(), R"({"Shuntboxcoins":100,"Shuntboxstars":1})");
}

}  // namespace
