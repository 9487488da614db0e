// Solves the puzzle through the program's own input: reads where the tiles lie, works out the slides, and
// taps the tiles.
#include <map>

#include "games/panel_hosted/merrypuzzle/merrypuzzle_board.h"
#include "tests/app/script.h"

namespace vt::merrypuzzle {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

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
    game.seconds(10.5);
    EXPECT_TRUE(game.shows("Hand")) << "who is stuck sees the next tile";
    while (!board.solved()) {
        const int tile = board.next();
        board.slide(tile);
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
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground/Result/Feats"));
    game.seconds(2);
    game.click("Button_ContinueGame");
    game.seconds(1);
    EXPECT_EQ(game.text("SkinsDropdown/Caption"), "海底") << "the next picture is proposed";
}

}  // namespace
}  // namespace vt::merrypuzzle
