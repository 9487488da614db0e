// The puzzle as fingers play it, in the real program.
#include <algorithm>

#include "engine/draw/picture.h"
#include "engine/engine.h"
#include "engine/scene/random.h"
#include "engine/storage/safe_file.h"
#include "games/level_packs/connect_dots/catalogue.h"
#include "tests/app/script.h"
#include "tests/new_folder.h"
#include "tests/paths.h"

namespace vt::connect_dots {
namespace {

/// The middles of the board's cells, row by row.
std::vector<vec2> cells(Script& game) {
    // Only objects named "Cell" whose path holds "/game/" are taken, so cells shown elsewhere on
    // the screen do not enter the board.
    std::vector<vec2> places;
    for (const Seen& seen : game.look())
        if (seen.name == "Cell" && seen.path.find("/game/") != std::string::npos)
            places.emplace_back(seen.x, seen.y);
    // Heights that differ by no more than 2 count as one row and are ordered by x, so small
    // rounding differences cannot shuffle a row. The result is the index order that draw relies
    // on: row times columns plus column.
    std::sort(places.begin(), places.end(),
              [](vec2 a, vec2 b) { return std::abs(a.y - b.y) > 2 ? a.y < b.y : a.x < b.x; });
    return places;
}

// Strokes every stored line of the level with one finger. The size check matters because places is
// indexed without a bound; when it fails it leaves only this function, and the caller goes on.
void draw(Script& game, LinePuzzleGame_LevelData& level) {
    const std::vector<vec2> places = cells(game);
    ASSERT_EQ(static_cast<int>(places.size()), level.GridRows() * level.GridCols());
    for (const CellPositions& line : level.LinePositions()) {
        // On a board of 5 columns the cell in row 1, column 3 is places[1 * 5 + 3], the ninth.
        const auto place = [&](LinePuzzleGame_CellPos cell) {
            return places[cell.row * level.GridCols() + cell.col];
        };
        game.press(place(line.front()).x, place(line.front()).y);
        for (const LinePuzzleGame_CellPos cell : line) game.move(place(cell).x, place(cell).y);
        game.release();
        // A line of 3 cells makes 1 press, 3 moves (the first cell is visited again) and 1
        // release: 5 events for 3 + 2 frames. With fewer frames the next line would begin while
        // this one is still being worked off.
        game.frames(static_cast<int>(line.size()) + 2);  // the program takes one movement a frame
    }
}

/// Draws the stored solutions of all levels, pack by pack, until there are so many stars.
void win(int wanted) {
    // The tests that call catalogue() themselves make an Engine with the assets first; those that
    // only drive the Script do without.
    const Engine engine({.visible = false, .assets = paths::assets});
    Script game({"LinePuzzleGame", "--size", "800x400"});
    game.seconds(1);
    game.click("Start");
    int stars = 0;
    for (BundleInfo& bundle : catalogue()) {
        for (std::size_t pack = 0; pack < bundle.packInfos.size(); ++pack) {
            game.seconds(1);
            // The list of packs can stand under either of two names, so the second is asked when
            // the first has no children. It is read anew for each pack, as the screen has been
            // left in between.
            const std::vector<Seen> packs =
                game.children("Content").empty() ? game.children("ContentClone") : game.children("Content");
            ASSERT_GT(packs.size(), pack);
            game.tap(packs[pack].x, packs[pack].y);
            game.seconds(1);
            game.click("Level");
            game.seconds(0.5);
            auto& levels = bundle.packInfos[pack].LevelDatas();
            for (LinePuzzleGame_LevelData& level : levels) {
                game.seconds(0.4);
                draw(game, level);
                ASSERT_TRUE(game.shows("level_complete")) << level.Id();
                game.seconds(1.15);
                // The counter rises inside the assertion, which evaluates its arguments once:
                // after the first level "1" must show, after the second "2". Each level must
                // therefore bring exactly one star.
                ASSERT_EQ(game.text("Stars/Value"), std::to_string(++stars)) << level.Id();
                // The loop runs over references into levels, so comparing addresses finds the last
                // level, from which the way leads back to the packs.
                game.click(&level == &levels.back() ? "Packs" : "Next");
            }
            game.seconds(1);
            // The total is compared only after a whole pack, and the recorded score must then be
            // exactly the wanted number. So wanted has to be a sum that is reached at the end of a
            // pack.
            if (stars < wanted) continue;
            game.click("Result");
            game.seconds(0.2);
            EXPECT_THAT(game.record().ScoresList, testing::ElementsAre(std::to_string(wanted)));
            return;
        }
        game.click("Right");
    }
    FAIL() << "there are only " << stars << " stars";
}

TEST(LinePuzzlePlay, StoredSolutionsWinTheStarsOfAPack) {
    win(50);
}
/// Takes more than a minute: for who changes levels or the way in which lines are drawn.
TEST(LinePuzzlePlay, DISABLED_StoredSolutionsWinAllStars) {
    // GoogleTest skips a name that begins with DISABLED_ unless told to run such tests too. If the
    // catalogue holds fewer than 250 stars, win runs out of bundles and fails.
    win(250);
}

TEST(LinePuzzlePlay, HintsSolveALevelWhichTheListShowsAndThenThereIsNone) {
    Script game({"LinePuzzleGame", "--size", "800x400"});
    game.seconds(1);
    for (const char* button : {"Start", "Pack", "Level"}) {
        game.click(button);
        game.seconds(1);
    }
    // Five hints must be enough for this level, since its star is expected in the list below.
    for (int hint = 0; hint < 5; ++hint) {
        game.click("Hint");
        game.seconds(0.5);
    }
    game.seconds(1);
    for (const char* button : {"Levels", "Back", "Pack"}) {
        game.click(button);
        game.seconds(1);
    }
    EXPECT_TRUE(game.shows("Level/Star"));
    game.click("Level");
    game.seconds(1);
    // In the solved level, opened again, one more hint must place nothing, so the count of moves
    // stays at 0.
    game.click("Hint");
    game.seconds(0.5);
    EXPECT_EQ(game.text("Moves/Value"), "0");
}

TEST(LinePuzzlePlay, ALineInHandCountsWhenAnotherFingerChangesTheLevel) {
    const Engine engine({.visible = false, .assets = paths::assets});
    Script game({"LinePuzzleGame", "--size", "800x400"});
    game.seconds(1);
    for (const char* button : {"Start", "Pack", "Level"}) {
        game.click(button);
        game.seconds(1);
    }
    // levels and line are references, so the bundles are kept in a variable for as long as those
    // are used.
    std::vector<BundleInfo> bundles = catalogue();
    auto& levels = bundles[0].packInfos[0].LevelDatas();
    draw(game, levels[0]);
    game.seconds(1.5);
    game.click("Next");
    game.seconds(1);
    const CellPositions& line = levels[1].LinePositions().front();
    // The places are read after "Next", because the cells of the new board need not lie where
    // those of the first did.
    const std::vector<vec2> places = cells(game);
    const auto place = [&](int cell) {
        return places[line[cell].row * levels[1].GridCols() + line[cell].col];
    };
    // Finger 1 holds a line of two cells while click, which is given no finger number, leaves the
    // level. The release comes only after the change, so the move must have been counted without
    // it.
    game.press(place(0).x, place(0).y, 1);
    game.move(place(1).x, place(1).y, 1);
    game.frames(3);
    game.click("game/Left/Last");
    game.frames(3);
    game.release(1);
    game.seconds(0.5);
    game.click("game/Right/Next");
    game.seconds(0.5);
    EXPECT_EQ(game.text("Moves/Value"), "1");
}

TEST(LinePuzzlePlay, ABoardThatAResetHasFilledWithHintsIsDoneWithTheNextStroke) {
    // Declared first and so destroyed last, after the Script that was given its path.
    const NewFolder folder;
    // The save must be in place before the program starts. Each inner list is a line as pairs of
    // row and column: [1,4,3,2] names the cells (1,4) and (3,2). The hints 0 to 4 cover all five
    // lines.
    SafeFile::write(folder.path / "save.json",
                    R"({"game":{"level_save_datas":[{"placed_line_segments":)"
                    R"([[1,1,1,3],[1,4,3,2],[2,2,3,1],[2,3,3,4],[3,3,4,4]],"hints":[0,1,2,3,4],)"
                    R"("id":"5x5_01"}]}})");
    const Engine engine({.visible = false, .assets = paths::assets});
    Script game({"LinePuzzleGame", "--size", "800x400", "--data", folder.path});
    game.seconds(1);
    for (const char* button : {"Start", "Pack", "Level", "Reset"}) {
        game.click(button);
        game.seconds(1);
    }
    EXPECT_EQ(game.text("Fill/Value"), "100%");
    EXPECT_FALSE(game.shows("level_complete"));
    draw(game, catalogue()[0].packInfos[0].LevelDatas()[0]);
    EXPECT_TRUE(game.shows("level_complete"));
}

/// All that shows over the moving pattern, which is red and green: the blue of each pixel.
std::vector<std::uint8_t> picture(Script& game) {
    // Pixels take four bytes, with blue as the third: indices 2, 6, 10 and so on. Leaving out the
    // other bytes keeps the moving pattern from making two equal boards look different.
    const Pixels pixels = Pixels::decode(game.picture());
    std::vector<std::uint8_t> blue;
    for (std::size_t i = 2; i < pixels.bytes.size(); i += 4) blue.push_back(pixels.bytes[i]);
    return blue;
}

TEST(LinePuzzlePlay, AMinuteOfScribblingLeavesTheBoardAsItIsSaved) {
    // A fixed seed makes the same scribble in every run, so a failure can be repeated.
    Random::seed(5);
    Script game({"LinePuzzleGame", "--size", "800x400", "--pattern", "spiral_red_green"});
    game.seconds(1);
    game.click("Start");
    game.seconds(1);
    game.click("Pack");
    game.seconds(1);
    game.click("Level");
    game.seconds(1);
    const std::vector<vec2> places = cells(game);
    // The area reaches 40 beyond the middles of the corner cells, so strokes also begin, pass and
    // end off the cells.
    const vec2 low = places.front() - 40.0f, high = places.back() + 40.0f;
    const auto any = [&] { return vec2(Random::real(low.x, high.x), Random::real(low.y, high.y)); };
    bool down[2] = {};
    for (int frame = 0; frame < 60 * 60; ++frame) {
        // The number indexes down, which has two places, so the range has to leave out its upper
        // end.
        const int finger = Random::range(0, 2);
        const vec2 place = any();
        // A finger that is down lifts with a chance of one in five; chance is not asked for a
        // finger that is up.
        const bool lifts = down[finger] && Random::chance(0.2f);
        if (lifts)
            game.release(finger);
        else if (down[finger])
            game.move(place.x, place.y, finger);
        else
            game.press(place.x, place.y, finger);
        down[finger] = !lifts;
        game.frames(1);
    }
    for (const int finger : {0, 1}) game.release(finger);
    game.seconds(3);
    // A solved board would make the comparison below meaningless, and a count of 0 would mean that
    // the scribble had touched nothing.
    ASSERT_FALSE(game.shows("level_complete"));
    EXPECT_NE(game.text("Moves/Value"), "0");
    const std::vector<std::uint8_t> before = picture(game);
    game.click("Back");
    game.seconds(1);
    game.click("Level");
    game.seconds(3);
    // Compared inside EXPECT_TRUE, a failure does not print two whole pictures.
    EXPECT_TRUE(picture(game) == before);
}

}  // namespace
}  // namespace vt::connect_dots
