// Plays through the real program: finds all there is to find, or taps beside it until the time is up.
#include <algorithm>
#include <cmath>

#include "tests/app/script.h"

namespace vt::spot_the_difference {
namespace {

using testing::ElementsAre;

// Matches the end of the path, so "Left/Picture" finds the picture but not the differences below
// it. The result holds copies that stay usable after the screen has changed.
std::vector<Seen> parts(Script& game, const std::string& path) {
    std::vector<Seen> found;
    for (const Seen& part : game.look())
        if (part.path.ends_with(path)) found.push_back(part);
    return found;
}

void find(Script& game, const Seen& difference) {
    game.tap(difference.x, difference.y);
    game.frames(2);
}

int seconds_left(Script& game) {
    return std::stoi(game.text("Text_Score"));
}

TEST(FindingFaultPlay, IsWonByFindingAllOfEachPair) {
    Script game({"FindingFault", "--size", "400x300"});
    game.seconds(2);
    game.click("Button_StartGame");
    game.seconds(1);
    for (int pair = 0; pair < 20; ++pair) {
        const auto differences = parts(game, "Right/Picture/Difference");
        ASSERT_EQ(differences.size(), 5u) << pair;
        for (const Seen& difference : differences) find(game, difference);
        game.seconds(2);
    }
    // One more than the 20 pairs that were solved; a run that ends in the first pair records "1",
    // as the other test shows.
    EXPECT_THAT(game.record().ScoresList, ElementsAre("21"));
    game.seconds(2);
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground"));
}

TEST(FindingFaultPlay, WrongTapsCostTheTimeAndFoundDifferencesNone) {
    Script game({"FindingFault", "--size", "400x300"});
    game.seconds(2);
    game.click("Button_StartGame");
    game.seconds(1);
    const Seen difference = parts(game, "Left/Picture/Difference").at(0);
    game.say("GameStopOrPlay 0");
    find(game, difference);
    EXPECT_EQ(game.text("Text_Level"), "5") << "held by the host";
    game.say("GameStopOrPlay 1");
    // The first tap finds the difference and the other 19 land on one already found, so the time
    // may fall only by what really passes.
    for (int tap = 0; tap < 20; ++tap) find(game, difference);
    EXPECT_GE(seconds_left(game), 177);

    // Between the pictures' upper edge and all that is to be found.
    const Seen picture = parts(game, "Left/Picture").at(0);
    const auto differences = parts(game, "Left/Picture/Difference");
    // Starts just inside the upper left corner and moves right until no difference is within a
    // pixel of the point. The lambda below holds x by reference and so sees each new value.
    auto x = picture.x - picture.width / 2 + 2;
    const auto y = picture.y - picture.height / 2 + 1;
    const auto hits = [&](const Seen& each) {
        return std::abs(each.x - x) <= each.width / 2 + 1 && std::abs(each.y - y) <= each.height / 2 + 1;
    };
    while (std::any_of(differences.begin(), differences.end(), hits)) ++x;
    const auto miss = [&] {
        game.tap(x, y);
        game.frames(2);
    };
    for (int tap = 0; tap < 3; ++tap) miss();
    // Taking the time here keeps the first taps out of the next measurement: 20 misses must cost
    // about 20 seconds, one each.
    const int left = seconds_left(game);
    EXPECT_NEAR(left, 174, 2);
    for (int tap = 0; tap < 20; ++tap) miss();
    EXPECT_NEAR(seconds_left(game), left - 20, 2);
    EXPECT_THAT(game.record().ScoresList, testing::IsEmpty());
    // About 154 seconds are left, so 160 misses use them up and the run is recorded.
    for (int tap = 0; tap < 160; ++tap) miss();
    EXPECT_THAT(game.record().ScoresList, ElementsAre("1"));
}

}  // namespace
}  // namespace vt::spot_the_difference
