// Plays through the program's own input: taps on the tubes that are shown.
#include <algorithm>
#include <random>

#include "tests/app/script.h"
#include "tests/games/level_packs/colour_sort/levels.h"
#include "tests/games/level_packs/colour_sort/way_out.h"

namespace vt::colour_sort {
namespace {

/// The glasses of the level that has just begun, from left to right.
std::vector<Seen> glasses(Script& game) {
    std::vector<Seen> found;
    for (const Seen& part : game.look())
        if (part.path.ends_with("Tube/Glass")) found.push_back(part);
    return found;
}

void tap(Script& game, const Seen& glass) {
    game.tap(glass.x, glass.y);
}

/// Layers that are shown in each tube.
std::vector<int> layers_shown(Script& game) {
    // A Back opens the count of its tube and the liquids that follow raise it, so the order in
    // which look lists the parts matters.
    std::vector<int> shown;
    for (const Seen& part : game.look()) {
        if (part.path.ends_with("Tube/Back")) shown.push_back(0);
        if (part.path.ends_with("LiquidImage")) ++shown.back();
    }
    return shown;
}

/// Pours as soon as the tubes that it takes are at rest, while others still flow.
void play(Script& game, Tubes level) {
    constexpr int flight = 17, layer_flows = 31;  // in frames
    const std::vector<Seen> places = glasses(game);
    ASSERT_EQ(places.size(), level.size());
    std::vector<int> rests_at(level.size());
    int now = 0;
    const auto wait_until = [&](int frame) {
        if (frame > now) game.frames(frame - now);
        now = std::max(now, frame);
    };
    // The way is found once, from the untouched level. The pours in the copy below do not change
    // it.
    for (const auto [from, to] : find_way_out(level)) {
        wait_until(std::max(rests_at[from], rests_at[to]));
        tap(game, places[from]);
        tap(game, places[to]);
        // Must come before pour, which takes the run away. A run of three ends its flow after 17 +
        // 3 * 31 = 110 frames, and both tubes count as resting four frames later.
        const int flowed = now + flight + layer_flows * level[from].run();
        rests_at[from] = rests_at[to] = flowed + 4;
        pour(level[from], level[to]);
    }
    wait_until(*std::max_element(rests_at.begin(), rests_at.end()));
    ASSERT_TRUE(game.shows("Win")) << write_level(level);
}

TEST(ColorSortPlay, EveryLevelIsWonByPouring) {
    Script game({"ColorSortPuzzle", "--size", "400x180"});
    const std::vector<Tubes> levels = all_levels();
    for (const Tubes& level : levels) {
        game.seconds(0.4);
        play(game, level);
        // The ASSERT in play returns from play alone; without this the next level would be played
        // on a wrong screen.
        if (HasFatalFailure()) return;
        EXPECT_FALSE(game.shows("Level/Tube"));
        game.click("Win/Ground/Next");
    }
    game.frames(10);
    EXPECT_EQ(game.text("Sign/Level"), "第1关");
    EXPECT_EQ(game.log().find("error: "), std::string::npos);
}

TEST(ColorSortPlay, AMinuteOfWildTapsNeverOverfillsATube) {
    Script game({"ColorSortPuzzle", "--size", "400x180"});
    game.frames(10);
    std::vector<Seen> places = glasses(game);
    std::mt19937 chance(4);
    // Four frames for each of 900 taps: 3600 frames, a minute at 60 a second. The screen is
    // examined after every twentieth tap.
    for (int taps = 1; taps <= 900; ++taps) {
        tap(game, places[chance() % places.size()]);
        game.frames(4);
        if (taps % 20 != 0) continue;
        // A won level is left before the layers are counted, since its tubes are no longer shown
        // and there would be no largest count to take.
        if (game.shows("Win")) {
            game.click("Win/Ground/Next");
            game.frames(10);
            places = glasses(game);
        }
        const std::vector<int> shown = layers_shown(game);
        EXPECT_LE(*std::max_element(shown.begin(), shown.end()), Layers::most);
    }
    EXPECT_EQ(game.log().find("error: "), std::string::npos);
}

TEST(ColorSortPlay, TapsOnMovingTubesAreIgnored) {
    Script game({"ColorSortPuzzle", "--size", "800x360"});
    game.frames(130);
    // The expected layers are worked out for this level alone.
    ASSERT_EQ(write_level(all_levels()[0]), "1515 5544 1414 - -");
    const std::vector<Seen> places = glasses(game);
    // 5 into the fourth; meanwhile neither of both takes part, and 44 goes into the fifth.
    for (const int tube : {0, 3, 0, 3, 1, 3, 4}) {
        tap(game, places[tube]);
        game.frames(2);
    }
    game.seconds(3);
    // Only 0 to 3 and 1 to 4 count. The first tube keeps 3 of its layers, the second keeps 55
    // after giving 44, the fourth holds the single 5 and the fifth holds 2.
    EXPECT_THAT(layers_shown(game), testing::ElementsAre(3, 2, 4, 1, 2));
}

TEST(ColorSortPlay, TheListOpensWhatWasReached) {
    Script game({"ColorSortPuzzle", "--size", "800x360"});
    game.frames(10);
    // The second round shows that closing the list leaves it fit to be opened again.
    for (int opened = 0; opened < 2; ++opened) {
        game.click("Levels");
        game.seconds(1);
        EXPECT_FALSE(game.shows("Level/Tube"));
        EXPECT_EQ(game.children("LevelHome/Content").size(), 54u);
        game.click("Content/Level2");  // still closed
        game.frames(10);
        EXPECT_TRUE(game.shows("LevelHome"));
        game.click("LevelHome/Close");
        game.frames(10);
        EXPECT_TRUE(game.shows("Level/Tube"));
    }
}

}  // namespace
}  // namespace vt::colour_sort
