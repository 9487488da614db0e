// Solves the puzzle through the program's own input: reads where the tiles lie, works out the slides, and
// taps the tiles.
#include <deque>
#include <map>

#include "games/panel_hosted/merrypuzzle/merrypuzzle_board.h"
#include "tests/app/script.h"

namespace vt::merrypuzzle {
namespace {

using testing::HasSubstr;

/// The shortest way to bring some tiles home without touching those that are, as tiles to press.
std::vector<int> bring_home(Board board, const std::vector<int>& wanted, const std::vector<int>& fixed) {
    const auto key = [&](const Board& at) {
        std::vector<int> cells{at.cell_of(blank)};
        for (const int tile : wanted) cells.push_back(at.cell_of(tile));
        return cells;
    };
    const auto home = [&](const Board& at) {
        return std::all_of(wanted.begin(), wanted.end(), [&](int tile) { return at.cell_of(tile) == tile; });
    };
    std::map<std::vector<int>, std::vector<int>> seen{{key(board), {}}};
    std::deque<Board> open{board};
    while (!open.empty()) {
        const Board at = open.front();
        open.pop_front();
        const std::vector<int> path = seen[key(at)];
        if (home(at)) return path;
        for (int tile = 0; tile < blank; ++tile) {
            if (!at.way_of(tile) || std::find(fixed.begin(), fixed.end(), tile) != fixed.end()) continue;
            Board next = at;
            next.slide(tile);
            if (!seen.contains(key(next))) {
                std::vector<int> longer = path;
                longer.push_back(tile);
                seen[key(next)] = longer;
                open.push_back(next);
            }
        }
    }
    return {};
}

std::vector<int> solve(Board board) {
    std::vector<int> all, fixed;
    for (const std::vector<int>& wanted :
         std::vector<std::vector<int>>{{0}, {1}, {2, 3}, {4}, {5}, {6, 7}, {8, 12}, {9, 13}, {10, 11, 14}}) {
        for (const int tile : bring_home(board, wanted, fixed)) {
            board.slide(tile);
            all.push_back(tile);
        }
        fixed.insert(fixed.end(), wanted.begin(), wanted.end());
    }
    return all;
}

TEST(SlidingPicturePlay, IsSolvedByTappingTiles) {
    Script script({"Merrypuzzle", "--size", "320x240"});
    script.seconds(2);
    ASSERT_EQ(script.last(":click UGUI/UGUI_MainBase/MainPanelSet/Button_StartGame"), ":ok");
    const auto places = [&] {
        std::map<int, std::pair<int, int>> found;
        for (const std::string& line : script.say(":tree"))
            if (int tile = 0, x = 0, y = 0;
                std::sscanf(line.c_str(), ":Board/Tile%d\t", &tile) == 1 &&
                std::sscanf(line.substr(line.rfind('\t')).c_str(), "%d %d", &x, &y) == 2)
                found[tile - 1] = {x, y};
        return found;
    };
    const auto cells_on_screen = places();
    ASSERT_EQ(cells_on_screen.size(), 16u);
    script.say(":click Board/Tile12");  // too early: the picture is still being shown
    script.seconds(6.5);

    Board::Cells order{};
    for (const auto& [tile, place] : places())
        for (const auto& [cell, there] : cells_on_screen)
            if (place == there) order[static_cast<std::size_t>(tile)] = cell;
    Board board;
    board.set(order);
    EXPECT_FALSE(board.solved());
    script.say("GameStopOrPlay 0");  // nothing slides in a pause, or the way below leads nowhere
    for (int tile = 1; tile <= blank; ++tile) {
        script.say(":click Board/Tile" + std::to_string(tile));
        script.frames(2);
    }
    script.say("GameStopOrPlay 1");
    for (const int tile : solve(board)) {
        ASSERT_EQ(script.last(":click Board/Tile" + std::to_string(tile + 1)), ":ok");
        script.seconds(0.25);
    }
    // It counts before the result panel shows.
    script.say("AndroidCommon x");
    script.frames(1);
    EXPECT_THAT(script.host_calls().back(),
                HasSubstr(R"(\"ScoresList\":[\"-1\"],\"LevelNameList\":[],\"SkinNameList\":[\"农场\"])"));
    script.seconds(3);
    EXPECT_THAT(script.object("UGUI/UGUI_Settlement/Ground/Text_Title/Text"), HasSubstr("欢乐拼图排行榜"));
}

}  // namespace
}  // namespace vt::merrypuzzle
