// Plays the game through the real program, as a finger would.
#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "games/panel_hosted/sweets/board.h"
#include "tests/app/script.h"

namespace vt::sweets {
namespace {

using testing::ElementsAre;

// Keys are the names of the drawn sweets; look() skips a part whose name isn't among them. Rainbow
// has no color of its own and stands for ANY.
const std::map<std::string, ColorType> colors = {{"Yellow", ColorType::YELLOW}, {"Purple", ColorType::PURPLE},
                                                 {"Red", ColorType::RED},       {"Blue", ColorType::BLUE},
                                                 {"Green", ColorType::GREEN},   {"Pink", ColorType::PINK},
                                                 {"Rainbow", ColorType::ANY}};

// Sees only what is drawn: it learns the grid once from the cells, and reads the sweets anew for
// each swap. SweetsBoard then judges the swap.
class Player {
  public:
    // The distinct x and y of the cells are the columns and rows, sorted from the smallest. The
    // cells must be in the scene by now, as the sets aren't filled again.
    explicit Player(Script& game) : game_(game) {
        for (const Seen& part : game.children("Pop_GameManager")) {
            if (part.name != "Cell") continue;
            columns_.insert(part.x);
            rows_.insert(part.y);
        }
    }

    /// Makes a swap that the rules accept; false when it sees none.
    bool swap() {
        const SweetsBoard board = look();
        // Only the right and the lower neighbour are tried, as each pair is met once from its left
        // or upper cell. has() rules out places past the last column and row.
        for (int y = 0; y < board.cells().rows; ++y)
            for (int x = 0; x < board.cells().columns; ++x)
                for (const Cell other : {Cell{x + 1, y}, Cell{x, y + 1}})
                    if (board.cells().has(other) && board.accepts_swap({x, y}, other)) {
                        // The count makes the gestures alternate: the first swap is a flick, the
                        // second a slow carry.
                        drag({x, y}, other, ++swaps_ % 2 == 0);
                        return true;
                    }
        return false;
    }

    /// Flicks a sweet, or carries it over slowly.
    void drag(Cell from, Cell to, bool slowly = false) {
        const int steps = slowly ? 20 : 3;
        game_.press(x(from), y(from));
        for (int step = 1; step <= steps; ++step) {
            game_.frames(2);
            // Runs up to exactly 1, so the last move ends on the middle of the target: a flick
            // goes by 1/3, 2/3 and 1.
            const double part = static_cast<double>(step) / steps;
            game_.move(std::lerp(x(from), x(to), part), std::lerp(y(from), y(to), part));
        }
        game_.frames(8);
        game_.release();
        game_.frames(1);
    }

  private:
    SweetsBoard look() {
        SweetsBoard board(static_cast<int>(columns_.size()), static_cast<int>(rows_.size()));
        for (int y = 0; y < board.cells().rows; ++y)
            for (int x = 0; x < board.cells().columns; ++x) board.put({x, y}, {SweetsType::BARRIER});
        for (const Seen& part : game_.children("Pop_GameManager")) {
            const auto color = colors.find(part.name);
            if (color == colors.end()) continue;
            const SweetsType type = part.name == "Rainbow" ? SweetsType::RAINBOWCANDY : SweetsType::NORMAL;
            board.put({nearest(columns_, part.x), nearest(rows_, part.y)}, {type, color->second});
        }
        return board;
    }
    // Index of the closest place, so a sweet a little off its cell still counts for it. With
    // places 10, 30 and 50, 34 gives 1; halfway between two, the smaller wins.
    static int nearest(const std::set<double>& places, double place) {
        const auto found = std::min_element(places.begin(), places.end(), [place](double a, double b) {
            return std::abs(a - place) < std::abs(b - place);
        });
        return static_cast<int>(std::distance(places.begin(), found));
    }
    double x(Cell cell) const { return *std::next(columns_.begin(), cell.x); }
    double y(Cell cell) const { return *std::next(rows_.begin(), cell.y); }

    Script& game_;
    std::set<double> columns_, rows_;
    int swaps_ = 0;
};

TEST(PlaySweets, AGoodPlayerPassesTheFirstLevel) {
    Script game({"Pop"});
    game.seconds(1);
    game.click("Button_StartGame");
    game.seconds(3);
    Player player(game);
    // A round without a swap counts as well, so a stuck board fails at 50 instead of looping for
    // ever.
    for (int swaps = 0; !game.shows("UGUI_Settlement"); ++swaps) {
        ASSERT_LT(swaps, 50);
        player.swap();
        game.seconds(1.5);
    }
    const GamesSaveDataConfig record = game.record();
    EXPECT_THAT(record.ScoresList, ElementsAre("70"));
    EXPECT_THAT(record.LevelNameList, ElementsAre("第1关"));
    EXPECT_THAT(record.SkinNameList, ElementsAre("糖果"));
    EXPECT_THAT(record.DifficultyList, ElementsAre("简单"));
}

TEST(PlaySweets, WhoDoesNothingHasTheFirstBoardsPointsAndTimeRunsOutOnce) {
    Script game({"Pop"});
    game.seconds(1);
    game.click("Button_StartGame");
    game.seconds(80);
    EXPECT_FALSE(game.shows("UGUI_Settlement"));
    // Kept from before the end: the record must hold just this score, and 5 seconds later still
    // only once.
    const std::string score = game.text("Text_Score");
    EXPECT_NE(score, "0") << "three alike lay on it";
    game.seconds(20);
    EXPECT_TRUE(game.shows("UGUI_Settlement"));
    EXPECT_THAT(game.record().LevelNameList, ElementsAre("第1关"));
    game.seconds(5);
    EXPECT_THAT(game.record().ScoresList, ElementsAre(score));
}

}  // namespace
}  // namespace vt::sweets
