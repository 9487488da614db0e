// Plays through the program's own input: drags and taps on the board that is shown.
#include <fstream>
#include <map>

#include "tests/app/script.h"
#include "tests/games/level_packs/ball_sliding_home/levels.h"

namespace vt::ball_sliding_home {
namespace {

using testing::HasSubstr;

struct Point {
    double x, y;
};

/// Where the cells of the level that has just begun lie on the screen.
class Places {
  public:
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
        for (std::size_t i = 1; i < cells.size(); ++i)
            if (cells[i].y != first_cell_.y) side_ = (tiles[i].y - first_.y) / (cells[i].y - first_cell_.y);
    }
    Point operator()(Cell cell) const {
        const Cell way = cell - first_cell_;
        return {first_.x + way.x * side_, first_.y + way.y * side_};
    }

  private:
    Point first_;
    Cell first_cell_;
    double side_ = 0;
};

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

void wait_for_dialog(Script& game) {
    for (int i = 0; i < 40 && !game.shows("LevelCompletedDialog"); ++i) game.frames(20);
    EXPECT_TRUE(game.shows("LevelCompletedDialog"));
    game.frames(2);
}

void open(Script& game, const char* mode, const std::string& pack) {
    game.frames(10);
    game.click(mode);
    game.frames(3);
    game.click(pack);
    game.frames(3);
    game.click("Level1");
    game.frames(3);
}

std::map<std::string, int> stored(const Script& game) {
    std::ifstream file(game.data() / "preferences.json");
    std::map<std::string, int> values;
    for (std::string line; std::getline(file, line);) {
        char key[100];
        int value = 0;
        if (std::sscanf(line.c_str(), " \"%99[^\"]\": %d", key, &value) == 2) values[key] = value;
    }
    return values;
}

/// From the first level of a mode to its last, each in the fewest moves.
void play_career(const char* mode, const std::vector<std::string>& packs) {
    Script game({"BallSlidingHome", "--size", "160x120"});
    for (std::size_t i = 0; i < packs.size(); ++i) {
        if (i == 0) {
            open(game, mode, "Pack1");
        } else {
            game.click("Pack" + std::to_string(i + 1));
            game.frames(3);
            game.click("Level1");
            game.frames(3);
        }
        for (const Level& level : levels_of(packs[i])) {
            ASSERT_TRUE(game.shows(level.name)) << level.name;
            const Places places(game, level.start);
            for (const Move& move : level.quickest) {
                ASSERT_FALSE(game.shows("Trail") && game.find("Ball")->placed &&
                             game.shows("LevelCompletedDialog"));
                make(game, places, move);
            }
            wait_for_dialog(game);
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

}  // namespace
}  // namespace vt::ball_sliding_home
