// Plays through the program's own input: drags and taps on the board that is shown.
#include <cmath>
#include <fstream>
#include <functional>
#include <list>
#include <map>
#include <thread>

#include "tests/app/script.h"
#include "tests/games/level_packs/ball_path/levels.h"
#include "tests/new_folder.h"

namespace vt::ball_path {
namespace {

struct Point {
    double x, y;
};

/// Where the cells of the level that has just begun lie on the screen.
class Places {
  public:
    // Pairs the tiles on the screen with the occupied cells of the board, relying on both coming
    // in the same order. So it must be built before the first move, while the screen still shows
    // `board`.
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
        // The side of a cell comes from two tiles in different rows: with tops of the list at y 60
        // in row 0 and another at y 150 in row 3 it is 30. Cells are taken as square, so it serves
        // for x as well.
        for (std::size_t i = 1; i < cells.size(); ++i)
            if (cells[i].y != first_cell_.y) side_ = (tiles[i].y - first_.y) / (cells[i].y - first_cell_.y);
    }
    Point operator()(Cell cell) const {
        // Reckoned from the first tile, so it works for free cells too. With a side of 30 and cell
        // {0, 0} at (100, 60), cell {2, 1} lies at (160, 90).
        const Cell way = cell - first_cell_;
        return {first_.x + way.x * side_, first_.y + way.y * side_};
    }

  private:
    Point first_;
    Cell first_cell_;
    double side_ = 0;
};

// Plays one move by finger: a tap turns the tile, a drag to the middle of the next cell slides it.
// The frames between let the program see press and move apart, and the 12 at the end let the slide
// finish, since a press during it isn't heard.
void make(Script& game, const Places& places, Move move) {
    const Point from = places(move.cell);
    game.press(from.x, from.y);
    game.frames(1);
    if (move.way != Way::none) {
        const Point to = places(move.cell + step(move.way));
        game.move(to.x, to.y);
        game.frames(1);
    }
    game.release();
    game.frames(12);
}

void wait_for_dialog(Script& game) {
    // The ball's way differs from level to level, so this looks every 20 frames and gives up after
    // 800.
    for (int i = 0; i < 40 && !game.shows("LevelCompletedDialog"); ++i) game.frames(20);
    EXPECT_TRUE(game.shows("LevelCompletedDialog"));
}

/// Into a level, from the list of its mode's packs.
void open(Script& game, const std::string& pack, const std::string& level) {
    game.click(pack);
    game.frames(3);
    game.click(level);
    game.frames(3);
}
void open(Script& game, const std::string& mode, const std::string& pack, const std::string& level) {
    game.frames(10);
    game.click(mode);
    game.frames(3);
    open(game, pack, level);
}

std::map<std::string, int> stored(const Script& game) {
    std::ifstream file(game.data() / "preferences.json");
    std::map<std::string, int> values;
    for (std::string line; std::getline(file, line);) {
        // Reads lines of the form "key": number and passes over the rest, such as the checksum. At
        // most 99 characters fit into `key` beside the closing zero. In the map returned, a key
        // that was not stored reads as 0 through operator[].
        char key[100];
        int value = 0;
        if (std::sscanf(line.c_str(), " \"%99[^\"]\": %d", key, &value) == 2) values[key] = value;
    }
    return values;
}

/// Whether the ball still waits where the track begins.
bool at_start(Script& game, const Places& places, const Level& level) {
    for (const Cell cell : level.start.cells())
        if (is_start(level.start.at(cell).kind)) {
            const auto ball = game.find("Ball");
            // Within 3 pixels counts as waiting; a missing ball counts as gone.
            return ball && std::hypot(ball->x - places(cell).x, ball->y - places(cell).y) < 3;
        }
    return false;
}

/// Data of somebody who may open that pack.
NewFolder data_with(const std::string& key) {
    return NewFolder("{\"" + key + "\": 1}");
}

/// From the first level of a pack to its last, each in the fewest moves.
void play_pack(Script& game, const std::string& mode, int pack) {
    const std::string number = std::to_string(pack);
    open(game, mode == "LP" ? "Standard" : "Rotation", "Pack" + number, "Level1");
    // Only the first level is opened by hand. After that "Next" has to lead from each level to the
    // one that follows in the text, which the name on the screen confirms.
    for (const Level& level : levels_of(mode + number)) {
        ASSERT_TRUE(game.shows(level.name)) << level.name;
        const Places places(game, level.start);
        for (const Move& move : level.quickest) {
            EXPECT_TRUE(at_start(game, places, level)) << "the ball rolls too early in " << level.name;
            make(game, places, move);
        }
        wait_for_dialog(game);
        // Stops this pack at the first failure, since all later levels would wait in vain for
        // their dialogs. The flag belongs to the whole test, so a failure in another player's game
        // ends this one too.
        ASSERT_FALSE(testing::Test::HasFailure()) << level.name;
        game.click("Next");
        game.frames(3);
    }
    // After the last level "Next" leads back to the list of packs. The last pack of a mode has no
    // successor, so the next one needs to be open only if it is there.
    EXPECT_TRUE(game.shows("Pack" + number + "/PackCompleted"));
    const std::string next = "Pack" + std::to_string(pack + 1);
    EXPECT_TRUE(!game.shows(next) || game.shows(next + "/Unlocked")) << next;
    EXPECT_EQ(game.log().find("error: "), std::string::npos);
}

TEST(BallSlidingCareer, AllLevelsAreSolvedOnTheBoard) {
    // The order of these three matters: the threads are destroyed first, and thereby joined, while
    // the games and folders they use still exist. Lists keep their elements in place, so the
    // references handed to the threads stay valid.
    std::list<NewFolder> folders;
    std::list<Script> games;
    std::vector<std::jthread> players;  // side by side: it is a long way
    for (const std::string pack : {"LP1", "LP2", "LP3", "LP4", "RP1", "RP2"}) {
        // "LP1" becomes "LP_level_pack_1", the key that opens the pack. Each game gets a folder of
        // its own, so the saved data don't mix.
        const std::string key = pack.substr(0, 2) + "_level_pack_" + pack.substr(2);
        const NewFolder& data = folders.emplace_back("{\"" + key + "\": 1}");
        games.emplace_back(
            std::vector<std::string>{"BallSlidingHome", "--size", "320x240", "--data", data.path});
    }
    auto game = games.begin();
    // The packs come in the same order as above, so each thread gets the game prepared for its
    // pack. The iterator moves on in this thread, before the new one starts, and `pack` is copied
    // because the loop's string ends with each round.
    for (const std::string pack : {"LP1", "LP2", "LP3", "LP4", "RP1", "RP2"})
        players.emplace_back([&game = *game++, pack] { play_pack(game, pack.substr(0, 2), pack[2] - '0'); });
}

void solve(Script& game, const Level& level, const std::vector<Move>& moves) {
    // The level must have just begun, since the places are measured against its first board.
    const Places places(game, level.start);
    for (const Move& move : moves) make(game, places, move);
    wait_for_dialog(game);
}

TEST(BallSlidingProgress, OnlyBetterStarsCountAndTheNextLevelOpens) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    game.frames(10);
    game.click("Standard");
    game.frames(3);
    // 40 levels with three stars each make 120.
    EXPECT_EQ(game.text("Pack1/Unlocked/StarsCollectedText"), "0/120");
    EXPECT_TRUE(game.shows("Pack2/Locked"));
    game.click("Pack2");  // locked
    game.frames(3);
    EXPECT_TRUE(game.shows("ButtonsPanel"));
    game.click("Pack1");
    game.frames(3);
    EXPECT_TRUE(game.shows("Level1/LevelUnlocked"));
    // The list has to stay open, or the click on the first level below would find nothing.
    game.click("Level2");  // locked
    game.frames(3);
    game.click("Level1");
    game.frames(3);

    const Level level = levels_of("LP1").at(0);
    solve(game, level, level.all_stars);
    // Gives the saved values time to reach the file that is read next.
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
    // The quickest way earns at least one star. Had the pack's sum simply been added to, it would
    // now be above 3.
    solve(game, level, level.quickest);
    game.click("Levels");
    game.seconds(1);
    EXPECT_EQ(stored(game)["LP_level_pack_1stars"], 3) << "the best of a level counts once";
    EXPECT_TRUE(game.shows("Level2/LevelUnlocked"));
    EXPECT_TRUE(game.shows("Level3/LockImage"));
}

TEST(BallSlidingProgress, MoreStarsThanALevelHasAreShownAsAll) {
    const NewFolder data(R"({"LP1_level-1": 1, "LP1_level-1stars": 57})");
    Script game({"BallSlidingHome", "--size", "320x240", "--data", data.path});
    open(game, "Standard", "Pack1", "Level1");
    EXPECT_TRUE(game.shows("Hint-Button"));
}

TEST(BallSlidingProgress, HintsAreSpentAndNeverComeBack) {
    Script game({"BallSlidingHome", "--size", "320x240"});
    open(game, "Standard", "Pack1", "Level1");
    EXPECT_EQ(game.text("Hint-Button/Text"), "提示(10)");
    // Two clicks more than there are hints: the count has to stop at 0 rather than reach -2.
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
    const auto managers = [&game] {
        const auto parts = game.look();
        return std::count_if(parts.begin(), parts.end(),
                             [](const Seen& part) { return part.name == "BallSlidingManager"; });
    };
    open(game, "Standard", "Pack1", "Level1");
    // Each name belongs to one of the four scenes, from the level back to the modes. A second
    // manager would appear if a scene made its own beside the one that came along.
    for (const char* place : {"Hint-Button", "Buttons-Panel", "ButtonsPanel", "Modes"}) {
        EXPECT_TRUE(game.shows(place));
        EXPECT_EQ(managers(), 1) << place;
        if (game.shows("Back")) game.click("Back");
        game.seconds(0.4);
    }
    // Leaves for a scene outside these four, where the manager must be gone.
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"Merrypuzzle"})");
    game.seconds(1);
    EXPECT_EQ(managers(), 0);
}

// Tells only that some tile lies within 4 pixels of the point, not which one.
bool tile_lies(Script& game, Point there) {
    const auto parts = game.look();
    return std::any_of(parts.begin(), parts.end(), [&](const Seen& part) {
        return part.path.ends_with("Tiles/Tile/Ground") && std::hypot(part.x - there.x, part.y - there.y) < 4;
    });
}

/// A tile, the cell beside it and the one round that corner.
struct Corner {
    // A copy, since the list of levels it was found in is gone when the search returns.
    Level level;
    Cell from, over, to;
};
/// The first one in a pack that fits.
Corner find_corner(const std::string& pack, const std::function<bool(const Corner&)>& fits) {
    for (const Level& level : levels_of(pack))
        for (const Cell from : level.start.cells())
            for (const Way first : {Way::left, Way::right})
                for (const Way second : {Way::up, Way::down}) {
                    const Cell over = from + step(first);
                    const Corner corner{level, from, over, over + step(second)};
                    // `to` is asked for first. Once it is on the board, `over` and the cell
                    // opposite are as well, as they share its column or row with `from`, so `fits`
                    // can look them up.
                    if (level.start.is_free(corner.to) && fits(corner)) return corner;
                }
    ADD_FAILURE() << "no level has such a corner";
    return {};
}

TEST(BallSlidingBoard, ADragPushesATileRoundTheCornerStepByStep) {
    const Corner corner = find_corner("LP1", [](const Corner& each) {
        const Tile tile = each.level.start.at(each.from);
        // A level that needs more than two moves can't be finished by what follows, as no board in
        // this test is more than two slides from the start. So the ball stays put throughout.
        return each.level.quickest.size() > 2 && tile.kind != Kind::free && !tile.fixed &&
               each.level.start.is_free(each.over);
    });
    const NewFolder data = data_with(corner.level.name);
    Script game({"BallSlidingHome", "--size", "640x480", "--data", data.path});
    // "LP1_level-" has ten characters; what follows is the number of the level.
    open(game, "Standard", "Pack1", "Level" + corner.level.name.substr(10));
    const Places places(game, corner.level.start);
    game.seconds(1);
    // Moves the finger without lifting it, so several drags in a row belong to one press.
    const auto drag = [&](Cell cell, int frames) {
        game.move(places(cell).x, places(cell).y);
        game.frames(frames);
    };
    game.press(places(corner.from).x, places(corner.from).y);
    game.frames(1);
    drag(corner.to, 12);
    EXPECT_TRUE(tile_lies(game, places(corner.from))) << "no way leads there at once";
    // One frame is enough to start the slide; the finger is lifted while it goes on.
    drag(corner.over, 1);
    game.release();
    game.press(places(corner.from).x, places(corner.from).y);  // while the tile slides: nobody hears it
    game.frames(12);
    drag(corner.to, 12);
    game.release();
    // The drag to `to` followed a press that wasn't taken, so the tile stays where the first slide
    // brought it.
    EXPECT_TRUE(tile_lies(game, places(corner.over)));

    // Now a single press leads the tile back, over again and round the corner, one cell at a time.
    game.press(places(corner.over).x, places(corner.over).y);
    game.frames(1);
    drag(corner.from, 12);
    drag(corner.over, 12);
    drag(corner.to, 12);
    game.release();
    EXPECT_TRUE(tile_lies(game, places(corner.to)));
    EXPECT_FALSE(tile_lies(game, places(corner.from)));
}

TEST(BallSlidingBoard, ADragToADiagonalCellNeitherMovesNorTurnsTheTile) {
    const Corner corner = find_corner("RP1", [](const Corner& each) {
        // The fourth cell of the square. With it and `over` both occupied, the free diagonal cell
        // can't be reached by any slide, and the tile is one that a tap would turn.
        const Cell beside = each.from + (each.to - each.over);
        return each.level.start.at(each.from).turns && !each.level.start.is_free(each.over) &&
               !each.level.start.is_free(beside);
    });
    const NewFolder data = data_with(corner.level.name);
    Script game({"BallSlidingHome", "--size", "640x480", "--data", data.path});
    open(game, "Rotation", "Pack1", "Level" + corner.level.name.substr(10));
    const Places places(game, corner.level.start);
    game.press(places(corner.from).x, places(corner.from).y);
    game.move(places(corner.to).x, places(corner.to).y);
    game.frames(5);
    // Back at the start before the release: a finger that has been away must not count as a tap.
    game.move(places(corner.from).x, places(corner.from).y);
    game.release();
    game.frames(12);
    // The quickest way fits only the untouched board, so solving it proves that the tile has
    // neither moved nor turned.
    solve(game, corner.level, corner.level.quickest);
}

TEST(BallSlidingPlay, ToysStandBesideTheLevelsOnWideTablets) {
    Script game({"BallSlidingHome", "--size", "640x400"});
    game.frames(30);
    game.click("Standard");
    game.frames(3);
    game.click("Pack1");
    game.frames(3);
    for (const char* toys : {"Scenery/Left", "Scenery/Right"}) {
        const Seen there = *game.find(toys);
        for (const Seen& level : game.children("Buttons-Panel"))
            EXPECT_TRUE(std::abs(level.x - there.x) > (level.width + there.width) / 2 ||
                        std::abs(level.y - there.y) > (level.height + there.height) / 2)
                << toys << " lies behind " << level.path;
    }
}

}  // namespace
}  // namespace vt::ball_path
