// Plays through the real program, knowing which plane is the odd one.
#include <algorithm>

#include "tests/app/script.h"
#include "tests/new_folder.h"

namespace vt::odd_plane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PlaneAlliance : public testing::Test {
  protected:
    // Members are built before this body runs, so the program is already up; the waits let the
    // menu appear and then the run begin.
    PlaneAlliance() {
        game.seconds(1);
        game.click("Button_StartGame");
        game.seconds(1);
    }
    /// Taps the first plane of that name when it is well in view.
    void tap(const std::string& name) {
        // Looks up to 200 times, 6 frames apart, so at most 1200 frames. The range 80 to 280
        // leaves out planes near the edges of the 300 pixels.
        for (int i = 0; i < 200; ++i, game.frames(6))
            for (const Seen& plane : game.look())
                if (plane.name == name && plane.y > 80 && plane.y < 280) return game.tap(plane.x, plane.y);
        // This ends tap() but not the test that called it, whose later checks still run.
        FAIL() << "no " << name;
    }

    Script game{{"PlaneAlliance", "--size", "400x300"}};
};

TEST_F(PlaneAlliance, EachWinGoesOnByItselfAndAWrongTapEndsAllWithNothing) {
    for (const char* score : {"2", "3"}) {
        tap("OddPlane");
        game.seconds(0.5);
        // A run starts with one point, so the first win shows 2 and the second 3.
        EXPECT_EQ(game.text("Text_Time"), score);
        game.seconds(1);
        EXPECT_FALSE(game.shows("Button_StartGame"));
    }
    EXPECT_THAT(game.record().ScoresList, IsEmpty());
    tap("Plane");
    game.frames(12);
    game.click("Button_ContinueGame");  // which passes there while the panel grows
    game.seconds(1);
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground/Result/WithPrompt/FaillLevel"));
    // One entry only: neither the two wins nor the early click on the button added another.
    EXPECT_THAT(game.record().ScoresList, ElementsAre("0"));
    game.click("Button_ContinueGame");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Button_StartGame"));
    EXPECT_EQ(game.text("Text_Time"), "0");
}

TEST_F(PlaneAlliance, AnOddPlaneThatGetsAwayLoses) {
    // Waits up to 30 seconds for the loss and stops as soon as the panel is there.
    for (int i = 0; i < 60 && !game.shows("UGUI_Settlement"); ++i) game.seconds(0.5);
    EXPECT_FALSE(game.find("OddPlane"));
    EXPECT_THAT(game.record().ScoresList, ElementsAre("0"));
}

TEST(PlaneAllianceFall, DragAndDifficultyHoldThePlanesBack) {
    constexpr double unit = 30;  // pixels, with ten units in a screen's height
    struct Fall {
        double drag;
        int difficulty;
        double speed;
    };
    for (const Fall& fall : {Fall{10, 0, 0.98}, {10, 1, 1.4}, {10, 2, 3.27}, {5, 0, 1.96}}) {
        const NewFolder folder("{\"PlaneAllianceMass\": {\"real\": " + std::to_string(fall.drag) +
                               "}, \"PlaneAllianceDifficultyDropdown\": " + std::to_string(fall.difficulty) +
                               "}");
        Script game({"PlaneAlliance", "--size", "400x300", "--data", folder.path});
        game.seconds(1);
        game.click("Button_StartGame");
        // The greatest y, since y grows downwards; 0 while no plane is there.
        const auto lowest = [&game] {
            double y = 0;
            for (const Seen& each : game.look())
                if (each.name == "Plane" || each.name == "OddPlane") y = std::max(y, each.y);
            return y;
        };
        while (lowest() < 150) game.frames(6);
        // Measuring starts just past the middle. Even the fastest case, 3.27 units a second, moves
        // about 49 pixels in these 30 frames, so the same plane stays in view and the lowest.
        const double before = lowest();
        game.frames(30);
        EXPECT_NEAR((lowest() - before) / unit / 0.5, fall.speed, fall.speed * 0.1)
            << fall.drag << " at " << fall.difficulty;
    }
}

}  // namespace
}  // namespace vt::odd_plane
