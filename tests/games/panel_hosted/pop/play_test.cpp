// Plays the game through the real program, as a finger would.
#include <algorithm>
#include <cstdlib>
#include <map>
#include <optional>
#include <set>

#include "games/panel_hosted/pop/pop_board.h"
#include "tests/app/script.h"

namespace vt::pop {
namespace {

using testing::HasSubstr;

// The names that sweets have in the tree; other children of the board aren't found here and are
// passed over.
const std::map<std::string, ColorType> colors = {{"Yellow", ColorType::YELLOW}, {"Purple", ColorType::PURPLE},
                                                 {"Red", ColorType::RED},       {"Blue", ColorType::BLUE},
                                                 {"Green", ColorType::GREEN},   {"Pink", ColorType::PINK},
                                                 {"Rainbow", ColorType::ANY}};

struct Place {
    int x, y;
    friend auto operator<=>(const Place&, const Place&) = default;
};

/// What the tree says about the children of the board: their names by their places on the screen.
std::multimap<std::string, Place> children_of_board(Script& script) {
    // A line starts with the path and ends, after its last tab, with the place on the screen. The
    // name lies between this prefix and the first tab.
    const std::string board = ":Pop_GameManager/";
    std::multimap<std::string, Place> found;
    for (const std::string& line : script.say(":tree")) {
        if (!line.starts_with(board)) continue;
        const std::string name = line.substr(board.size(), line.find('\t') - board.size());
        std::istringstream place(line.substr(line.rfind('\t') + 1));
        Place at{};
        // Lines that don't end in two whole numbers are left out.
        if (place >> at.x >> at.y) found.emplace(name, at);
    }
    return found;
}

class Player {
  public:
    // Learns the grid from the cells. The sets drop repeated values and sort them, so a column's
    // index is its position in the set. The board has to be on the screen by now.
    explicit Player(Script& script) : script_(script) {
        for (const auto& [name, place] : children_of_board(script)) {
            if (name != "Cell") continue;
            columns_.insert(place.x);
            rows_.insert(place.y);
        }
    }

    /// Makes a swap that the rules accept; false when it sees none.
    bool swap() {
        // Read anew for each swap, as the last one has changed the board.
        const SweetsBoard board = look();
        for (int y = 0; y < board.cells().rows; ++y)
            for (int x = 0; x < board.cells().columns; ++x)
                for (const Cell other : {Cell{x + 1, y}, Cell{x, y + 1}})
                    if (board.cells().has(other) && board.accepts_swap({x, y}, other)) {
                        // Takes turns among the ways to swap: a slow drag, a flick, then two taps.
                        if (++swaps_ % 3 == 0)
                            tap_both({x, y}, other);
                        else
                            drag({x, y}, other, swaps_ % 3 == 1);
                        return true;
                    }
        return false;
    }

    /// Flicks a sweet, or carries it over slowly.
    void drag(Cell from, Cell to, bool slowly = false) {
        const Place a = place(from), b = place(to);
        // Two frames a step make 40 frames for a slow drag and 6 for a flick.
        const int steps = slowly ? 20 : 3;
        script_.say(":press " + text(a));
        for (int step = 1; step <= steps; ++step) {
            script_.frames(2);
            // Multiplying before dividing keeps whole pixels from being lost: 50 pixels in 3 steps
            // give 16, 33 and exactly 50.
            script_.say(":move " +
                        text({a.x + (b.x - a.x) * step / steps, a.y + (b.y - a.y) * step / steps}));
        }
        script_.frames(8);
        script_.say(":release");
        script_.frames(1);
    }

    void tap_both(Cell from, Cell to) {
        for (const Cell cell : {from, to}) {
            script_.say(":tap " + text(place(cell)));
            script_.frames(10);
        }
    }

  private:
    SweetsBoard look() {
        SweetsBoard board(static_cast<int>(columns_.size()), static_cast<int>(rows_.size()));
        // Places where no known sweet is found afterwards stay barriers.
        for (int y = 0; y < board.cells().rows; ++y)
            for (int x = 0; x < board.cells().columns; ++x) board.put({x, y}, {SweetsType::BARRIER});
        for (const auto& [name, place] : children_of_board(script_)) {
            const auto color = colors.find(name);
            if (color == colors.end()) continue;
            const SweetsType type = name == "Rainbow" ? SweetsType::RAINBOWCANDY : SweetsType::NORMAL;
            board.put({nearest(columns_, place.x), nearest(rows_, place.y)}, {type, color->second});
        }
        return board;
    }
    // The index of the closest column or row, so a sweet needn't be exactly on its cell: with 100,
    // 150 and 200, a place of 160 gives 1.
    static int nearest(const std::set<int>& places, int place) {
        const auto found = std::min_element(places.begin(), places.end(), [place](int a, int b) {
            return std::abs(a - place) < std::abs(b - place);
        });
        return static_cast<int>(std::distance(places.begin(), found));
    }
    Place place(Cell cell) const {
        return {*std::next(columns_.begin(), cell.x), *std::next(rows_.begin(), cell.y)};
    }
    static std::string text(Place place) { return std::to_string(place.x) + " " + std::to_string(place.y); }

    Script& script_;
    std::set<int> columns_, rows_;
    int swaps_ = 0;
};

bool ended(Script& script) {
    // The tab matters: without it, "inactive" would match too.
    return script.object("UGUI/UGUI_Settlement").find("\tactive") != std::string::npos;
}

// Asks the program for its record and takes the newest call to the host as the answer, after a
// frame to let it arrive.
std::string record(Script& script) {
    script.say("AndroidCommon x");
    script.frames(1);
    return script.host_calls().back();
}

TEST(PlaySweets, AGoodPlayerPassesTheFirstLevel) {
    Script script({"Pop"});
    script.seconds(1);
    EXPECT_EQ(script.last(":click Button_StartGame"), ":ok");
    script.seconds(3);
    Player player(script);
    for (int swaps = 0; !ended(script); ++swaps) {
        ASSERT_LT(swaps, 30);
        // Finding no swap isn't an error: it uses up one of the 30 tries, and the wait lets the
        // board settle.
        player.swap();
        script.seconds(1.5);
    }
    EXPECT_THAT(
        record(script),
        HasSubstr(
            R"(\"ScoresList\":[\"80\"],\"LevelNameList\":[\"第1关\"],\"SkinNameList\":[\"糖果\"],\"DifficultyList\":[\"简单\"])"));
}

TEST(PlaySweets, TimeRunsOutOnceOnly) {
    Script script({"Pop"});
    script.seconds(1);
    script.say(":click Button_StartGame");
    script.seconds(30);
    Player player(script);
    // A move in the middle of the time, after which the level must still be running.
    player.drag({0, 0}, {1, 0});
    EXPECT_FALSE(ended(script));
    script.seconds(70);
    EXPECT_TRUE(ended(script));
    const std::string first = record(script);
    script.seconds(5);
    // A second end would have added another entry to the record.
    EXPECT_EQ(record(script), first);
    EXPECT_THAT(first, HasSubstr(R"(\"LevelNameList\":[\"第1关\"])"));
}

}  // namespace
}  // namespace vt::pop
