// Solves the puzzle through the program's own input: reads where the tiles lie, works out the slides, and
// taps the tiles.
#include <deque>
#include <map>

#include "games/panel_hosted/merrypuzzle/merrypuzzle_board.h"
#include "tests/app/script.h"

namespace vt::merrypuzzle {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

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
            if (!at.can_slide(tile) || std::find(fixed.begin(), fixed.end(), tile) != fixed.end()) continue;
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

std::string name_of(int tile) {
    return "Board/Tile" + std::to_string(tile + 1);
}

/// Where the tiles lie on the screen.
std::map<int, std::pair<double, double>> places(Script& game) {
    std::map<int, std::pair<double, double>> found;
    for (const Seen& part : game.children("Board"))
        if (int tile = 0; std::sscanf(part.name.c_str(), "Tile%d", &tile) == 1)
            found[tile - 1] = {part.x, part.y};
    return found;
}

TEST(SlidingPicturePlay, IsSolvedByTappingTiles) {
    Script game({"Merrypuzzle", "--size", "320x240"});
    game.seconds(2);
    game.click("Button_StartGame");
    const auto cells_on_screen = places(game);
    ASSERT_EQ(cells_on_screen.size(), 16u);
    game.click(name_of(11));  // too early: the picture is still being shown
    game.seconds(6.5);

    Board::Cells order{};
    for (const auto& [tile, place] : places(game))
        for (const auto& [cell, there] : cells_on_screen)
            if (place == there) order[tile] = cell;
    Board board;
    board.set(order);
    EXPECT_FALSE(board.solved());
    game.say("GameStopOrPlay 0");  // nothing slides in a pause, or the way below leads nowhere
    for (int tile = 0; tile < blank; ++tile) {
        game.click(name_of(tile));
        game.frames(2);
    }
    game.say("GameStopOrPlay 1");
    for (const int tile : solve(board)) {
        game.click(name_of(tile));
        game.seconds(0.1);  // sooner than the tile before has arrived
    }
    game.seconds(0.15);
    // It counts before the result panel shows.
    const GamesSaveDataConfig record = game.record();
    EXPECT_THAT(record.ScoresList, ElementsAre("-1"));
    EXPECT_THAT(record.LevelNameList, IsEmpty());
    EXPECT_THAT(record.SkinNameList, ElementsAre("农场"));
    game.seconds(3);
    EXPECT_THAT(game.text("UGUI_Settlement/Ground/Text_Title/Text"), HasSubstr("欢乐拼图排行榜"));
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground/Result/WithPrompt/Won"));
    EXPECT_FALSE(game.shows("UGUI_Settlement/Ground/Result/Current")) << "a puzzle has no score";
}

}  // namespace
}  // namespace vt::merrypuzzle
