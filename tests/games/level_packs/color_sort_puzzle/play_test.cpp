// Plays through the program's own input: taps on the tubes that are shown.
#include <algorithm>
#include <random>

#include "tests/app/script.h"
#include "tests/games/level_packs/color_sort_puzzle/levels.h"

namespace vt::color_sort {
namespace {

// The number of layers is noted when the pour is chosen, so that play can reckon its duration
// without pouring along.
struct Pour {
    int from, to;
    int layers;
};

/// The shortest of some blind games that were won.
std::vector<Pour> solve(const Tubes& level) {
    // A fixed seed gives the same pours in every run, so a failure can be repeated.
    std::mt19937 chance(1);
    std::vector<Pour> best;
    // Plays at least 40 games and goes on until one is won. The level must therefore be solvable
    // and not sorted already, or this loop has no end.
    for (int tries = 0; tries < 40 || best.empty(); ++tries) {
        Tubes tubes = level;
        std::vector<Pour> pours;
        // A game is given up as soon as it is as long as the best one, or after 200 pours, since
        // blind pours may go round in circles.
        while (!sorted(tubes) && (best.empty() || pours.size() < best.size()) && pours.size() < 200) {
            std::vector<Pour> open;
            for (int from = 0; from < static_cast<int>(tubes.size()); ++from)
                for (int to = 0; to < static_cast<int>(tubes.size()); ++to)
                    if (changes_something(tubes[from], tubes[to]))
                        open.push_back({from, to, tubes[from].run()});
            if (open.empty()) break;
            pours.push_back(open[chance() % open.size()]);
            pour(tubes[pours.back().from], tubes[pours.back().to]);
        }
        if (sorted(tubes) && (best.empty() || pours.size() < best.size())) best = pours;
    }
    return best;
}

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
    // Each Back begins the count of a new tube and the liquids after it add to that count, so look
    // must list the back of a tube before its layers.
    std::vector<int> shown;
    for (const Seen& part : game.look()) {
        if (part.path.ends_with("Tube/Back")) shown.push_back(0);
        if (part.path.ends_with("LiquidImage")) ++shown.back();
    }
    return shown;
}

/// Pours as soon as the tubes that it takes are at rest, while others still flow.
void play(Script& game, const Tubes& level) {
    // Keeps a timetable of its own: for each tube the frame from which it is at rest. A pour waits
    // for its two tubes only.
    constexpr int flight = 17, layer_flows = 31, grows = 32;  // in frames
    const std::vector<Seen> places = glasses(game);
    ASSERT_EQ(places.size(), level.size());
    const std::vector<Pour> pours = solve(level);
    std::vector<int> rests_at(level.size());
    int now = 0;
    // Never goes back: a frame that has already passed costs no waiting.
    const auto wait_until = [&](int frame) {
        if (frame > now) game.frames(frame - now);
        now = std::max(now, frame);
    };
    for (const Pour& pour : pours) {
        wait_until(std::max(rests_at[pour.from], rests_at[pour.to]));
        tap(game, places[pour.from]);
        tap(game, places[pour.to]);
        // For two layers poured at frame 0 the flow ends at 17 + 2 * 31 = 79. The tube that gave
        // has to fly back and rests at 98, the other rests at 111.
        const int flowed = now + flight + layer_flows * pour.layers;
        rests_at[pour.from] = flowed + flight + 2;
        rests_at[pour.to] = flowed + grows;
    }
    // The win can show only after the last tube has come to rest, not after the last tap.
    wait_until(*std::max_element(rests_at.begin(), rests_at.end()));
    ASSERT_TRUE(game.shows("Win")) << write_level(level);
}

TEST(ColorSortPlay, EveryLevelIsWonByPouring) {
    Script game({"ColorSortPuzzle", "--size", "400x180"});
    for (const Tubes& level : all_levels()) {
        game.frames(10);
        play(game, level);
        // A failed ASSERT in play leaves only play, so the loop has to be ended here.
        if (HasFatalFailure()) return;
        game.seconds(2.2);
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
    // 900 taps with 4 frames each make 3600 frames, a minute at 60 frames a second.
    for (int taps = 1; taps <= 900; ++taps) {
        tap(game, places[chance() % places.size()]);
        game.frames(4);
        if (taps % 20 != 0) continue;
        const std::vector<int> shown = layers_shown(game);
        EXPECT_LE(*std::max_element(shown.begin(), shown.end()), Layers::most);
        if (!game.shows("Win")) continue;
        game.seconds(2.2);
        game.click("Win/Ground/Next");
        game.frames(10);
        // The next level may have other tubes in other places, and the old ones are gone.
        places = glasses(game);
    }
    EXPECT_EQ(game.log().find("error: "), std::string::npos);
}

TEST(ColorSortPlay, TapsOnMovingTubesCountWhenTheyRest) {
    Script game({"ColorSortPuzzle", "--size", "800x360"});
    game.frames(130);
    // The counts below hold for these very tubes, so a changed first level is noticed here.
    ASSERT_EQ(write_level(all_levels()[0]), "1515 5544 1414 - -");
    const std::vector<Seen> places = glasses(game);
    // Six taps within a moment: 5 into the fourth, 44 into the fifth, and 5 after it.
    for (const int tube : {0, 3, 1, 4, 1, 3}) {
        tap(game, places[tube]);
        game.frames(2);
    }
    game.seconds(4);
    // The first tube gives its 5 and keeps 3 layers. The second gives 44 and then 55 and is empty.
    // The fourth has 1 + 2 = 3, the fifth 2.
    EXPECT_THAT(layers_shown(game), testing::ElementsAre(3, 0, 4, 3, 2));
}

TEST(ColorSortPlay, TheListOpensWhatWasReached) {
    Script game({"ColorSortPuzzle", "--size", "800x360"});
    game.frames(10);
    // Done twice, so that the list is also opened again after it was closed.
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
}  // namespace vt::color_sort
