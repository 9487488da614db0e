// Solves the puzzle through the program's own input: reads where the tiles lie, works out the slides, and
// taps the tiles.
#include <map>
#include <vector>

#include "games/panel_hosted/sliding_picture/board.h"
#include "tests/app/script.h"

namespace vt::sliding_picture {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// The first slide of the shortest way that brings two tiles (or one, named twice) home past those that stay.
int first_slide(const Board& board, int one, int other, const std::array<bool, cell_count>& stays) {
    struct State {
        int gap, one, other, first;
    };
    std::vector<bool> seen(cell_count * cell_count * cell_count);
    std::vector<State> open{{board.cell_of(blank), board.cell_of(one), board.cell_of(other), blank}};
    for (std::size_t i = 0; i < open.size(); ++i) {
        const State at = open[i];
        if (at.one == one && at.other == other) return at.first;
        for (const Way way : all_ways) {
            const Cell beside = layout.cell(at.gap) + vt::step(way);
            if (!layout.has(beside)) continue;
            const int from = static_cast<int>(layout.index(beside));
            if (stays[from]) continue;
            const auto moved = [&](int cell) { return cell == from ? at.gap : cell; };
            const State then{from, moved(at.one), moved(at.other),
                             at.first == blank ? board.tile_in(from) : at.first};
            const int key = (then.gap * cell_count + then.one) * cell_count + then.other;
            if (seen[key]) continue;
            seen[key] = true;
            open.push_back(then);
        }
    }
    return blank;
}

/// The tile to slide next for somebody who puts the picture together row by row; the blank when it is
/// solved.
int next(const Board& board) {
    // The ends of a row (and of the last two rows, which go column by column) only fit in together.
    static constexpr std::pair<int, int> goals[] = {{0, 0}, {1, 1},  {2, 3},  {4, 4},   {5, 5},
                                                    {6, 7}, {8, 12}, {9, 13}, {10, 11}, {14, 14}};
    std::array<bool, cell_count> stays{};
    for (const auto& [one, other] : goals) {
        if (board.cell_of(one) != one || board.cell_of(other) != other)
            return first_slide(board, one, other, stays);
        stays[one] = stays[other] = true;
    }
    return blank;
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

    Board::Order order{};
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
    while (!board.solved()) {
        const int tile = next(board);
        board.slide(tile);
        game.click(name_of(tile));
        game.frames(3);
        game.click(name_of(tile));  // while it slides it can't be pressed back
        game.seconds(0.2);
    }
    const GamesSaveDataConfig record = game.record();
    EXPECT_THAT(record.ScoresList, ElementsAre("-1"));
    EXPECT_THAT(record.LevelNameList, IsEmpty());
    EXPECT_THAT(record.SkinNameList, ElementsAre("农场"));
    game.seconds(1);
    EXPECT_THAT(game.text("UGUI_Settlement/Ground/Text_Title/Text"), HasSubstr("欢乐拼图排行榜"));
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground/Result/WithPrompt/PassLevel"));
    EXPECT_EQ(game.text("Current_Text"), "0");
}

}  // namespace
}  // namespace vt::sliding_picture
