// Plays through the program's own input: drags and taps on the board that is shown.
#include <fstream>
#include <map>

#include "tests/app/script.h"
#include "tests/games/level_packs/ball_sliding_home/levels.h"

namespace vt::ball_sliding_home {
namespace {

struct Point {
    double x, y;
};

/// Where the cells of the level that has just begun lie on the screen.
class Places {
  public:
    // Pairs the occupied cells of the board with the ground parts on the screen by their position
    // in both lists, so cells() and look() must go through them in the same order. Build it before
    // the first move, while the tiles still lie as in the board that is passed. At least one cell
    // must be occupied.
    Places(Script& game, const Board& board) {
        std::vector<Cell> cells;
        for (const Cell cell : board.cells())
            if (!board.is_free(cell)) cells.push_back(cell);
        std::vector<Seen> tiles;
        for (const Seen& part : game.look())
            if (part.path.ends_with("Tiles/Tile/Ground")) tiles.push_back(part);
        EXPECT_EQ(tiles.size(), cells.size());
        first_ = {tiles[0].x, tiles[0].y};
        first_cell_ = cells[0];
        // The side of a cell comes from a tile in another row than the first: if the first has y 0
        // at screen height 40 and another has y 2 at height 120, the side is (120 - 40) / 2 = 40.
        // With all tiles in one row it would stay 0.
        for (std::size_t i = 1; i < cells.size(); ++i)
            if (cells[i].y != first_cell_.y) side_ = (tiles[i].y - first_.y) / (cells[i].y - first_cell_.y);
    }
    // Reckons from the first tile, so it also answers for cells that were free at the start, which
    // is what the end of a drag needs. One side serves both directions: cells are taken to be
    // square.
    Point operator()(Cell cell) const {
        const Cell way = cell - first_cell_;
        return {first_.x + way.x * side_, first_.y + way.y * side_};
    }

  private:
    Point first_;
    Cell first_cell_;
    double side_ = 0;
};

// A move without a way is a plain tap: press and release at one point. Otherwise the finger goes
// to the middle of the neighbouring cell. The frames at the end give the board time before the
// next move.
void make(Script& game, const Places& places, Move move) {
    const Point from = places(move.cell);
    game.press(from.x, from.y);
    if (move.way != Way::none) {
        const Point to = places(move.cell + step(move.way));
        game.move(to.x, to.y);
    }
    game.release();
    game.frames(12);
}

// Looks every 20 frames and gives up after 40 looks, that is 800 frames, so a ball that never
// arrives fails the test instead of hanging it.
void wait_for_dialog(Script& game) {
    for (int i = 0; i < 40 && !game.shows("LevelCompletedDialog"); ++i) game.frames(20);
    EXPECT_TRUE(game.shows("LevelCompletedDialog"));
    game.seconds(1.2);  // its buttons come a little later
}

/// Into a level, from the list of its mode's packs.
void open(Script& game, const std::string& pack, const std::string& level) {
    game.click(pack);
    game.frames(3);
    game.click(level);
    game.frames(3);
}
// Starts at the list of modes, one screen before the other overload, and hands over to it once the
// packs are shown.
void open(Script& game, const std::string& mode, const std::string& pack, const std::string& level) {
    game.frames(10);
    game.click(mode);
    game.frames(3);
    open(game, pack, level);
}

// Reads line by line and keeps what has the form of a quoted key and a whole number: a line such
// as "Hints": 10, gives 10 for Hints. Braces and other values are passed over, and without a file
// the map is empty.
std::map<std::string, int> stored(const Script& game) {
    std::ifstream file(game.data() / "preferences.json");
    std::map<std::string, int> values;
    for (std::string line; std::getline(file, line);) {
        // One more than the 99 characters that the pattern below may store, for the closing zero.
        char key[100];
        int value = 0;
        if (std::sscanf(line.c_str(), " \"%99[^\"]\": %d", key, &value) == 2) values[key] = value;
    }
    return values;
}

/// Whether the ball still waits where the track begins.
bool at_start(Script& game, const Places& places, const Level& level) {
    // The place is taken from the layout at the beginning, so it can be asked between moves too. A
    // missing ball, or a board without a start, counts as not waiting.
    for (const Cell cell : level.start.cells())
        if (is_start(level.start.at(cell).kind)) {
            const auto ball = game.find("Ball");
            return ball && std::hypot(ball->x - places(cell).x, ball->y - places(cell).y) < 3;
        }
    return false;
}

/// From the first level of a mode to its last, each in the fewest moves.
void play_career(const char* mode, const std::vector<std::string>& packs) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    game.frames(10);
    game.click(mode);
    game.frames(3);
    for (std::size_t i = 0; i < packs.size(); ++i) {
        // Only the first level is opened from the list. The others are reached through Next, so
        // levels_of must give them in the order of the game.
        open(game, "Pack" + std::to_string(i + 1), "Level1");
        for (const Level& level : levels_of(packs[i])) {
            ASSERT_TRUE(game.shows(level.name)) << level.name;
            const Places places(game, level.start);
            for (const Move& move : level.quickest) {
                // Asked before each move, the last one included: until that one is made the track
                // is open somewhere and the ball must not have left.
                EXPECT_TRUE(at_start(game, places, level)) << "the ball rolls too early";
                make(game, places, move);
            }
            wait_for_dialog(game);
            // Ends the whole career at the first level that failed. The later ones would start
            // from a wrong screen and only add noise.
            ASSERT_FALSE(testing::Test::HasFailure()) << level.name;
            game.click("Next");
            game.frames(3);
        }
        EXPECT_TRUE(game.shows("Pack" + std::to_string(i + 1) + "/PackCompleted")) << packs[i];
    }
    EXPECT_EQ(game.log().find("error: "), std::string::npos);
}

TEST(BallSlidingCareer, AllSlidingLevelsAreSolvedOnTheBoard) {
    play_career("Standard", {"LP1", "LP2", "LP3", "LP4"});
}
TEST(BallSlidingCareer, AllTurningLevelsAreSolvedOnTheBoard) {
    play_career("Rotation", {"RP1", "RP2"});
}

void solve(Script& game, const Level& level, const std::vector<Move>& moves) {
    const Places places(game, level.start);
    for (const Move& move : moves) make(game, places, move);
    wait_for_dialog(game);
}

TEST(BallSlidingProgress, OnlyBetterStarsCountAndTheNextLevelOpens) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    game.frames(10);
    game.click("Standard");
    game.frames(3);
    EXPECT_EQ(game.text("Pack1/Unlocked/Stars/StarsCollectedText"), "0/120");
    EXPECT_TRUE(game.shows("Pack2/Locked"));
    game.click("Pack2");  // locked
    game.frames(3);
    EXPECT_TRUE(game.shows("ButtonsPanel"));
    game.click("Pack1");
    game.frames(3);
    EXPECT_TRUE(game.shows("Level1/LevelUnlocked"));
    // Must do nothing: the click on Level1 that follows still needs the list.
    game.click("Level2");  // locked
    game.frames(3);
    game.click("Level1");
    game.frames(3);

    const Level level = levels_of("LP1").at(0);
    // First won with all three stars, then again below with the quickest moves. The total of the
    // pack must remain 3, whatever the second game earns.
    solve(game, level, level.all_stars);
    game.seconds(1);
    auto values = stored(game);
    EXPECT_EQ(values["Hints"], 10);
    EXPECT_EQ(values["SoundSettings"], 1);
    EXPECT_EQ(values["LP1_level-1stars"], 3);
    EXPECT_EQ(values["LP_level_pack_1stars"], 3);
    EXPECT_EQ(values["LP_level_pack_1completed"], 0);
    EXPECT_EQ(values["LP1_level-2"], 1);

    game.click("Again");
    game.frames(3);
    solve(game, level, level.quickest);
    game.click("Levels");
    game.seconds(1);
    EXPECT_EQ(stored(game)["LP_level_pack_1stars"], 3) << "the best of a level counts once";
    EXPECT_TRUE(game.shows("Level2/LevelUnlocked"));
    EXPECT_TRUE(game.shows("Level3/LockImage"));
}

TEST(BallSlidingProgress, HintsAreSpentAndNeverComeBack) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    open(game, "Standard", "Pack1", "Level1");
    EXPECT_EQ(game.text("Hint-Button/Text"), "提示(10)");
    // Two clicks more than there are hints, so the count has to stop at 0 and not go on to -2.
    for (int i = 0; i < 12; ++i) {
        game.click("Hint-Button");
        game.frames(3);
    }
    EXPECT_EQ(game.text("Hint-Button/Text"), "提示(0)");
    game.click("Restart");
    game.seconds(1);
    EXPECT_EQ(game.text("Hint-Button/Text"), "提示(0)");
    EXPECT_EQ(stored(game)["Hints"], 0);
}

TEST(BallSlidingProgress, OneManagerLivesThroughTheFourScenesAndGoesWithThem) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    // Looks at the screen anew at each call, so the same question can be put to every scene.
    const auto managers = [&game] {
        const auto parts = game.look();
        return std::count_if(parts.begin(), parts.end(),
                             [](const Seen& part) { return part.name == "BallSlidingManager"; });
    };
    open(game, "Standard", "Pack1", "Level1");
    // Walks back from the level to the modes, one scene for each name. Where no Back is shown, the
    // click is left out.
    for (const char* place : {"Heading", "Buttons-Panel", "ButtonsPanel", "Modes"}) {
        EXPECT_TRUE(game.shows(place));
        EXPECT_EQ(managers(), 1) << place;
        if (game.shows("Back")) game.click("Back");
        game.frames(3);
    }
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"Merrypuzzle"})");
    game.seconds(1);
    EXPECT_EQ(managers(), 0);
}

/// Data of somebody who has opened every level.
std::string all_open() {
    const std::string folder = testing::TempDir() + "ball_sliding_all_open";
    std::filesystem::create_directories(folder);
    std::ofstream file(folder + "/preferences.json");
    file << "{\"LP_level_pack_1\": 1";
    // The first entry is written before the loop, so each one here can begin with its comma. The
    // stream is closed on return, before the game reads the file.
    for (int level = 1; level <= 40; ++level) file << ", \"LP1_level-" << level << "\": 1";
    file << "}";
    return folder;
}

/// Where the tiles are now, rounded to cells.
bool tile_lies(Script& game, Point there) {
    for (const Seen& part : game.look())
        if (part.path.ends_with("Tiles/Tile/Ground") && std::abs(part.x - there.x) < 4 &&
            std::abs(part.y - there.y) < 4)
            return true;
    return false;
}

TEST(BallSlidingBoard, AFlickPushesATileRoundTheCorner) {
    for (const Level& level : levels_of("LP1")) {
        const Board& board = level.start;
        for (const Cell cell : board.cells())
            for (const Way first : all_ways)
                for (const Way second : all_ways) {
                    // The tile is to go one step to the corner and, in the same drag, one more
                    // step to the end.
                    const Cell corner = cell + step(first), end = corner + step(second);
                    if (!board.accepts({cell, first}) || !board.is_free(corner) || !board.is_free(end))
                        continue;
                    // Leaves only real corners: going straight on or back again keeps x or y the
                    // same.
                    if (cell.x == end.x || cell.y == end.y) continue;
                    // Tried on a copy first. If the first step alone completes the board, there is
                    // no second step to watch.
                    Board after = board;
                    after.make({cell, first});
                    if (after.complete()) continue;
                    Script game({"BallSlidingHome", "--size", "640x480", "--data", all_open()});
                    // Drops ten characters of the name and keeps the number: LP1_level-7 would
                    // give Level7.
                    open(game, "Standard", "Pack1", "Level" + level.name.substr(10));
                    const Places places(game, board);
                    game.seconds(1);
                    game.press(places(cell).x, places(cell).y);
                    game.move(places(corner).x, places(corner).y);
                    game.move(places(end).x, places(end).y);
                    game.release();
                    game.frames(30);
                    EXPECT_TRUE(tile_lies(game, places(end))) << level.name;
                    EXPECT_FALSE(tile_lies(game, places(cell))) << level.name;
                    // One corner is enough. The failure below is reached only when no level offers
                    // any.
                    return;
                }
    }
    FAIL() << "no level has such a corner";
}

}  // namespace
}  // namespace vt::ball_sliding_home
