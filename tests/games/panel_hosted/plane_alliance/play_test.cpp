// Plays through the real program, knowing which plane is the odd one.
#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

#include "tests/app/script.h"

namespace vt::plane_alliance {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Starts a program of its own for each test and has a run under way when the test begins, so no
// score or row of wins carries over from another test.
class PlaneAlliance : public testing::Test {
  protected:
    PlaneAlliance() {
        game.seconds(1);
        game.click("Button_StartGame");
        game.seconds(1);
    }
    /// Taps the first plane of that name when it is well in view.
    void tap(const std::string& name) {
        // The wait comes after a look that found nothing, so a plane that is already in range is
        // tapped at once.
        for (int i = 0; i < 200; ++i, game.frames(6))
            for (const Seen& plane : game.look())
                if (plane.name == name && plane.y > 80 && plane.y < 280) return game.tap(plane.x, plane.y);
        FAIL() << "no " << name;
    }

    Script game{{"PlaneAlliance", "--size", "400x300"}};
};

// Wins lead straight to the next run without a record; the first wrong tap writes a single score
// of 0, whatever had been won.
TEST_F(PlaneAlliance, EachWinGoesOnByItselfAndAWrongTapEndsAllWithNothing) {
    for (const char* score : {"2", "3"}) {
        tap("OddPlane");
        game.seconds(0.5);
        EXPECT_EQ(game.text("Text_Time"), score);
        game.seconds(1);
        EXPECT_FALSE(game.shows("Button_StartGame"));
    }
    EXPECT_THAT(game.record().ScoresList, IsEmpty());
    tap("Plane");
    game.seconds(3);
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground"));
    EXPECT_THAT(game.record().ScoresList, ElementsAre("0"));
}

TEST_F(PlaneAlliance, HomeAnswersBeforeTheNextRunAndTheRowOfWinsGoesOnUntilALossKeepsIt) {
    tap("OddPlane");
    // Still in the pause after the win: the next run hasn't started, and the start button isn't
    // there yet either.
    game.frames(100);
    EXPECT_FALSE(game.shows("Button_StartGame"));
    game.click("Button_SetMain");
    game.seconds(1);
    ASSERT_TRUE(game.shows("Button_StartGame"));
    // The button offers to continue rather than to start, because the row of wins is still open.
    EXPECT_EQ(game.text("Button_StartGame/Text"), "继续");
    game.click("Button_StartGame");
    game.seconds(1);
    tap("Plane");
    game.seconds(4);
    EXPECT_EQ(game.text("Highest_Text"), "0");
    // The win from before the visit to the menu still counts, although the lost run itself brings
    // 0 points.
    EXPECT_EQ(game.text("MostWins/Value"), "1");
    game.click("Button_ContinueGame");
    game.seconds(1);
    // The loss has closed the row, so the button is back to its text for a fresh start.
    EXPECT_EQ(game.text("Button_StartGame/Text"), "开始");
}

TEST_F(PlaneAlliance, ARoundThatIsLeftKeepsThePointsButEndsTheRowOfWins) {
    for (int wins = 0; wins < 2; ++wins) {
        tap("OddPlane");
        // Long enough for the next run to begin by itself, so that the next tap finds new planes.
        game.seconds(3);
    }
    game.click("Button_Refresh");
    game.seconds(2);
    // Two wins on top of the first point make 3, and leaving the round doesn't take them away.
    EXPECT_EQ(game.text("Text_Time"), "3");
    tap("OddPlane");
    game.seconds(3);
    EXPECT_EQ(game.text("Text_Time"), "4");
    tap("Plane");
    game.seconds(4);
    // Three wins in all, but the refresh split them into a row of two and a row of one, so the
    // longest is 2.
    EXPECT_EQ(game.text("MostWins/Value"), "2");
    // The round that was left is recorded with its 3 points, and the loss adds a 0 after it.
    EXPECT_THAT(game.record().ScoresList, ElementsAre("3", "0"));
}

TEST(PlaneAllianceFall, PlanesAreInViewAsLongAsDragAndDifficultySay) {
    struct Fall {
        double drag;
        int difficulty;
        double seconds;
    };
    for (const Fall& fall : {Fall{10, 0, 11}, {10, 2, 3.3}, {5, 1, 3.9}, {2.5, 2, 1.3}}) {
        const std::string folder = testing::TempDir() + "plane_alliance_fall";
        // Each case uses the same folder, so what the previous program stored there has to go
        // first.
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        // The stream is a temporary that closes at the end of this statement, so the file is
        // complete before the program reads it.
        std::ofstream(folder + "/preferences.json")
            << "{\"PlaneAllianceMass\": {\"real\": " << fall.drag
            << "}, \"PlaneAllianceDifficultyDropdown\": " << fall.difficulty << "}";
        Script game({"PlaneAlliance", "--size", "400x300", "--data", folder});
        game.seconds(1);
        game.click("Button_StartGame");
        // The first plane is the lowest one until it is gone, or comes back since it was the odd one.
        int frames = 0;
        // Goes on while the greatest y doesn't shrink. Before the first plane both values are 0,
        // so it keeps waiting; once that plane vanishes, the next one is higher up and the loop
        // ends.
        for (double before = 0, lowest = 0; lowest >= before; game.frames(4)) {
            before = lowest;
            lowest = 0;
            for (const Seen& each : game.look())
                if (each.name == "Plane" || each.name == "OddPlane") lowest = std::max(lowest, each.y);
            // Time without a plane in view isn't counted. Eleven seconds are 660 frames, or 165
            // looks; the tolerance of 0.3 seconds covers about four looks.
            if (lowest > 0) frames += 4;
        }
        EXPECT_NEAR(frames / 60.0, fall.seconds, 0.3) << fall.drag << " at " << fall.difficulty;
    }
}

TEST_F(PlaneAlliance, NoPlaneLiesOverAnotherSoATapMeansOne) {
    constexpr double apart = 50;  // pixels between their middles
    for (int wins = 0; wins < 3; ++wins) {
        // Watches each run for 40 looks, 240 frames in all, before the tap that leads to the next.
        for (int i = 0; i < 40; ++i, game.frames(6)) {
            std::vector<Seen> planes;
            for (const Seen& each : game.look())
                if ((each.name == "Plane" || each.name == "OddPlane") && each.y > 50) planes.push_back(each);
            // Compares each pair once and no plane with itself; with fewer than two planes there
            // is nothing to compare.
            for (std::size_t one = 0; one < planes.size(); ++one)
                for (std::size_t other = 0; other < one; ++other)
                    ASSERT_GT(std::hypot(planes[one].x - planes[other].x, planes[one].y - planes[other].y),
                              apart);
        }
        tap("OddPlane");
        game.seconds(2);
        ASSERT_FALSE(game.shows("UGUI_Settlement/Ground"));
    }
}

TEST_F(PlaneAlliance, AnOddPlaneThatGetsAwayLosesAndIsShown) {
    for (int i = 0; i < 60 && !game.shows("UGUI_Settlement"); ++i) game.seconds(0.5);
    game.seconds(0.5);
    const auto odd = game.find("OddPlane");
    // Has to stop the test when nothing is found, since the next line reads the place.
    ASSERT_TRUE(odd);
    // The plane had left the view, so this place means that it was brought back up to be shown.
    EXPECT_LT(odd->y, 280);
    game.seconds(3);
    EXPECT_THAT(game.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt::plane_alliance
