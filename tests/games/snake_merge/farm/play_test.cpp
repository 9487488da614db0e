// A whole visit to the farm, through the program's own input.
#include <fstream>

#include "engine/storage/json.h"
#include "tests/app/script.h"
#include "tests/games/snake_merge/farm/stored_farm.h"
#include "tests/new_folder.h"

namespace vt::farm {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

/// The program with a data folder of its own, which outlives it.
class Visit {
  public:
    // Clicks through the menus to the board, with waits between the clicks, so a new Visit is
    // ready for taps.
    explicit Visit(const std::string& folder)
        : folder_(folder), game({"GV_MainMenu", "--size", "400x300", "--data", folder}) {
        game.seconds(0.5);
        game.click("btnPlay");
        game.seconds(1.5);
        game.click("btnStart");
        game.seconds(2.5);
    }

    void tap(Cell cell) {
        // The 300 pixels of height show 4.8 units, so a unit is 62.5 pixels. The board's origin is
        // the middle of the window, 200 and 150, and its y grows upward, so it is subtracted.
        constexpr double unit = 300 / 4.8;
        const vec2 place = layout.place(cell);
        game.tap(200 + place.x * unit, 150 - place.y * unit);
        game.frames(3);
    }
    // The first tap only shows the piece; the second on the same cell places it.
    void place(Cell cell) {
        tap(cell);
        tap(cell);
        game.seconds(1);
    }
    // Reads the file anew each time, so the checks see what was really saved. Whatever stands
    // before the first brace is skipped.
    Json stored() const {
        std::ifstream file(folder_ + "/preferences.json");
        std::string text(std::istreambuf_iterator<char>(file), {});
        return parse_json(text.substr(text.find('{'))).value();
    }
    int code(int x, int y) const { return board()[{x, y}]; }
    Board board() const { return Board::read(stored()["jewMap"].get<std::string>()).value(); }

  private:
    std::string folder_;

  public:
    Script game;
};

TEST(FarmPlay, IsPlayedToItsEndOverTwoVisits) {
    // Free: a corner, and a cell beside two seedlings.
    Rows rows = quiet_rows();
    rows[0][0] = rows[2][2] = nothing;
    // Rows come first: these are the cells {3, 2} and {4, 2}. A seedling in {2, 2} makes three,
    // which become one 2.
    rows[2][3] = rows[2][4] = 1;
    const NewFolder folder(
        Json{{"jewMap", stored(rows)}, {"cjew", 1}, {"cpreview", animal}, {"ready1", 2}}.dump());
    const NewFolder left;

    Visit first(folder.path);
    first.place({2, 2});
    EXPECT_EQ(first.code(2, 2), 2);
    EXPECT_EQ(first.code(4, 2), nothing);
    EXPECT_EQ(first.game.text("scoreTxt"), "300");
    // This is the animal from the preview; among plants in the corner it can't move and becomes a
    // tomb.
    first.place({0, 0});
    EXPECT_EQ(first.code(0, 0), small_tomb);

    first.game.click("Right/bomb");
    first.game.seconds(0.5);
    // The merge left this cell free, so without the open panel these two taps could place a piece.
    first.tap({3, 2});
    first.tap({3, 2});
    EXPECT_EQ(first.code(3, 2), nothing) << "the board waits for the item panel";
    first.game.click("btnPause");
    first.game.frames(5);
    EXPECT_FALSE(first.game.shows("PauseWindow")) << "one card at a time";
    first.game.click("btnYes");
    first.game.frames(5);
    EXPECT_EQ(first.game.text("money"), "875");
    first.game.click("Right/bomb");
    first.game.frames(5);
    first.place({5, 5});
    EXPECT_EQ(first.code(5, 5), nothing);
    first.game.say(":background on");

    // The process is killed, and the next one finds all as it was.
    std::filesystem::copy(folder.path, left.path, std::filesystem::copy_options::recursive);
    const std::string before = first.stored()["jewMap"];
    Visit second(left.path);
    EXPECT_EQ(second.stored()["jewMap"], before);
    EXPECT_EQ(second.game.text("scoreTxt"), "300");
    EXPECT_EQ(second.game.text("money"), "875");

    for (int taps = 0; taps < 60 && !second.game.shows("PanelScoreBoard"); ++taps) {
        const Json stored = second.stored();
        // A bomb does nothing on a free cell, so it would stop the loop; the slot takes it out of
        // the hand.
        if (stored["cjew"] == bomb) second.game.click("ready0");
        const Board board = second.board();
        // Fills the first free cell in the order of the layout; the board is read again each
        // round, as merges and animals change it.
        for (const Cell cell : layout)
            if (board[cell] == nothing) {
                second.place(cell);
                break;
            }
    }
    ASSERT_TRUE(second.game.shows("PanelScoreBoard"));
    const std::string words = second.game.text("totalScore");
    const std::string total = words.substr(words.find(": ") + 2);
    second.game.seconds(0.5);
    EXPECT_GT(std::stoi(second.stored()["Harlowcoin"].get<std::string>()), 875);
    // A finished game leaves no board behind, so it can't be resumed.
    EXPECT_FALSE(second.stored().contains("jewMap"));

    second.game.click("btnPause");
    second.game.frames(10);
    second.game.click("btnMain");
    second.game.seconds(1.5);
    second.game.click("btnGC");
    second.game.seconds(1);
    EXPECT_THAT(second.game.record().ScoresList, ElementsAre(total));
    EXPECT_THAT(second.game.text("UGUI_Settlement/Ground/Text_Title/Text"),
                HasSubstr("动物农场合体物语排行榜"));

    second.game.say(
        R"(ReceiveGameConfigMessage {"SceneName":"GV_MainMenu","RasterName":"spiral_red_green"})");
    second.game.seconds(1);
    second.game.click("btnGC");
    second.game.seconds(1);
    EXPECT_THAT(second.game.record().ScoresList, ElementsAre("0")) << "the host's new run has no score yet";
    // Matches both "Error: " and "error: ".
    EXPECT_THAT(second.game.log(), Not(HasSubstr("rror: ")));
}

}  // namespace
}  // namespace vt::farm
