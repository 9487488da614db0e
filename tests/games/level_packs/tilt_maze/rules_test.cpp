// How a level ends, what is stored, and how the maze follows the finger.
#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/storage/preferences.h"
#include "engine/ui/image.h"
#include "games/level_packs/framework/level_text.h"
#include "games/level_packs/tilt_maze/game_menus.h"
#include "games/level_packs/tilt_maze/level_rotate.h"
#include "tests/engine/engine_fixture.h"

namespace vt::tilt_maze {
namespace {

class FindHole : public EngineTest {
  protected:
    // Stars and unlocked levels live in the global preferences, so they are wiped before each test
    // and a level reads as zero stars until it is won.
    FindHole() { Preferences::remove_all(); }

    // Tests number the mazes from one, while the static level counts from zero. Level and clock
    // are statics, set before the scene is loaded. The reference belongs to the scene just loaded,
    // so a later begin() needs its result taken anew.
    FindHoleGameMenus& begin(int number) {
        FindHoleGameMenus::level = number - 1;
        FindHoleVars::levelTimer = level_seconds;
        Scenes::load(FindHoleGameMenus::game_scene);
        frames(2);
        return *first_of<FindHoleGameMenus>();
    }
    /// Finishes a level so that this much time is left when the panel opens.
    void win(int number, float seconds_left) {
        // The clock runs on for about a second between the win and the panel, so that second is
        // added beforehand. For 9.5 the clock is set to 10.5, and 1.05 seconds later the panel is
        // open with about 9.5 left.
        FindHoleGameMenus& game = begin(number);
        FindHoleVars::levelTimer = seconds_left + 1;
        game.LevelCompleted();
        pass_seconds(1.05);
        EXPECT_TRUE(game.LevelCompletedDialog->active());
    }
    static int stars(int number) { return Preferences::integer("level" + std::to_string(number) + "Stars"); }
    static int lit() {
        int count = 0;
        // A star counts as lit when its image is exactly white; the comparison adds 1 or 0.
        for (const char* star : {"Star1", "Star2", "Star3"})
            count += find_object(star)->need<Image>().color() == Color::white;
        return count;
    }
};

TEST_F(FindHole, TheTimeLeftGivesStarsThatAreNeverLost) {
    win(1, 9.5f);
    EXPECT_EQ(stars(1), 3);
    EXPECT_EQ(Preferences::integer("levelUnlock"), 2);
    // With 4.5 seconds left one star is stored, yet the panel ends with two lit, because it rounds
    // the time up to 5 before it shows stars.
    win(2, 4.5f);
    EXPECT_EQ(stars(2), 1);
    pass_seconds(2);
    EXPECT_EQ(lit(), 2) << "the panel counts up to the next whole second";
    // A slower second win must lower neither the three stars nor the unlocked level, which stays
    // at 3 from the win of level 2.
    win(1, 3);
    EXPECT_EQ(stars(1), 3);
    EXPECT_EQ(Preferences::integer("levelUnlock"), 3);
    // Even a win that earns no star opens the next maze.
    win(3, 1.5f);
    EXPECT_EQ(stars(3), 0);
    EXPECT_EQ(Preferences::integer("levelUnlock"), 4);
}

TEST_F(FindHole, TheFirstOutcomeCounts) {
    FindHoleGameMenus& game = begin(1);
    game.LevelCompleted();
    // The win comes first and the clock runs out during the wait for the panel. That must not turn
    // the win into a loss, though no star is left to earn.
    FindHoleVars::levelTimer = 0.3f;  // runs out before the panel opens
    frames(1);
    EXPECT_FALSE(game.PauseButton->active());
    pass_seconds(3);
    EXPECT_TRUE(game.LevelCompletedDialog->active());
    EXPECT_FALSE(game.GameOverMenu->active());
    EXPECT_EQ(Preferences::integer("levelUnlock"), 2);
    EXPECT_EQ(stars(1), 0);

    FindHoleGameMenus& lost = begin(1);
    // The other way round: after a loss, a second loss and a late win are ignored, and only the
    // game over menu opens.
    lost.GameOver();
    lost.GameOver();
    lost.LevelCompleted();
    EXPECT_FALSE(find_object("Ball") && !find_object("Ball")->doomed());
    pass_seconds(3);
    EXPECT_TRUE(lost.GameOverMenu->active());
    EXPECT_FALSE(lost.LevelCompletedDialog->active());
    for (const std::string& line : logged()) EXPECT_FALSE(line.starts_with("Canvas/")) << line;
}

TEST_F(FindHole, TheClockStandsStillBehindThePauseMenu) {
    FindHoleGameMenus& game = begin(1);
    game.ShowPauseMenu();
    // Setting the time scale back to 1 must not restart the clock while the pause menu is open.
    // The clock therefore can't depend on the scale alone, and the time left is compared exactly.
    Time::set_scale(0);  // the host pauses, and goes on
    Time::set_scale(1);
    const float left = FindHoleVars::levelTimer;
    pass_seconds(1);
    EXPECT_EQ(FindHoleVars::levelTimer, left);
    game.HidePauseMenu();
    pass_seconds(1);
    EXPECT_NEAR(FindHoleVars::levelTimer, left - 1, 0.1f);
}

TEST_F(FindHole, AfterTheLastMazeComesTheMenu) {
    const int last = static_cast<int>(load_mazes().size());
    EXPECT_GE(last, 24);
    begin(last).NextLevel();
    frames(2);
    EXPECT_EQ(Scenes::active(), FindHoleGameMenus::menu_scene);
}

TEST_F(FindHole, TheWheelFollowsTheFingerTheShorterWay) {
    begin(1);
    auto& wheel = *first_of<FindHoleLevelRotate>();
    const vec2 middle = Camera::main()->to_screen(wheel.transform().position());
    const auto finger = [&](float degrees) {
        return middle + 200.0f * vec2(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)));
    };
    // The wheel's angle as a signed turn from zero, so that a small turn backwards doesn't read as
    // nearly 360.
    const auto angle = [&] { return shorter_way(0, wheel.transform().degrees().z); };
    wheel.take(finger(170));
    // From 170 to -150 the plain difference is -320 degrees; the shorter way across 180 is +40.
    wheel.RotateWheel(finger(-150));  // 40 degrees on, over the seam
    frames(12);
    // The wheel trails the finger. The expected value is that of ten steps which each close a
    // tenth of the remaining gap: 40 * (1 - 0.349) is about 26 degrees, and the tolerance of 3
    // leaves room for a step or two more or less.
    EXPECT_NEAR(angle(), 40 * (1 - std::pow(0.9f, 10.0f)), 3);
    pass_seconds(3);
    EXPECT_NEAR(angle(), 40, 0.5f);
    // The new press lies at 0 degrees while the wheel stands at 40. Taking hold only sets where
    // the turn is measured from, so the wheel must not jump to the finger.
    wheel.take(finger(0));
    pass_seconds(0.5);
    EXPECT_NEAR(angle(), 40, 0.5f) << "a press alone turns nothing";
}

TEST_F(FindHole, ASecondFingerSwingsNothing) {
    begin(1);
    const Transform& wheel = first_of<FindHoleLevelRotate>()->transform();
    Steering& steering = *first_of<Steering>();
    const vec2 middle = Camera::main()->to_screen(wheel.position());
    const PointerEvent right{.id = 0, .position = middle + vec2(200, 0)};
    const PointerEvent left{.id = 1, .position = middle - vec2(200, 0)};
    // Repeats drags at unchanged places for 30 frames. The two fingers lie 180 degrees apart, so a
    // wheel that measured from one to the other would swing far beyond half a degree.
    const auto rest = [&](std::initializer_list<PointerEvent> fingers) {
        for (int i = 0; i < 30; ++i) {
            for (const PointerEvent& finger : fingers) steering.on_drag(finger);
            frames(1);
        }
        EXPECT_NEAR(shorter_way(0, wheel.degrees().z), 0, 0.5f);
    };
    steering.on_pointer_down(right);
    rest({right});
    steering.on_pointer_down(left);
    rest({left, right});
    // Lifting the second finger must not disturb the first, which still holds the wheel.
    steering.on_pointer_up(left);
    rest({right});
}

TEST(FindHoleText, FaultsAreNamed) {
    // The walls part reads as one wall of 2 points, (0, 0) and (100, 0).
    const std::string whole = "maze 1 hole 0 0 ball 10 20 walls 1 2 0 0 100 0 spikes 1 5 5 90";
    const std::vector<Maze> mazes = read_mazes(whole);
    ASSERT_EQ(mazes.size(), 1u);
    EXPECT_EQ(read_mazes(write_maze(mazes[0], 1))[0].walls, mazes[0].walls);
    // In turn: a first maze numbered 2, a coordinate of 9000, the ball before the hole, a huge
    // wall count with nothing after it, and a wall of a single point.
    for (const char* broken :
         {"maze 2 hole 0 0", "maze 1 hole 0 9000", "maze 1 ball 0 0 hole 0 0",
          "maze 1 hole 0 0 ball 0 0 walls 900000", "maze 1 hole 0 0 ball 0 0 walls 1 1 0 0"})
        EXPECT_THROW(read_mazes(broken), level_packs::LevelTextError) << broken;
}

}  // namespace
}  // namespace vt::tilt_maze
