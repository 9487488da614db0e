// Drags the window onto the animal through the real program, until all levels are done.
#include "tests/app/script.h"

namespace vt::animal_cutout {
namespace {

class Critterton : public testing::Test {
  protected:
    // The game member is built before this body runs, so each test has its own freshly started
    // program, which gets a second to come up.
    Critterton() { game.seconds(1); }
    void start() {
        game.click("Button_StartGame");
        game.seconds(1);
    }
    // The tests call this before start(), while the start panel is still open. The pauses let the
    // list open and close again.
    void choose_difficulty(const std::string& option) {
        game.click("DifficultyDropdown");
        game.seconds(0.5);
        game.click(option + "/Text");
        game.seconds(0.5);
    }
    /// Takes the window to a place, and leaves it held there.
    void drag(double x, double y) {
        const Seen window = *game.find("Window");
        game.press(window.x, window.y);
        game.frames(2);
        game.move(x, y);
        game.frames(2);
    }
    void drag_to_animal() {
        const Seen animal = *game.find("Animal/Picture");
        drag(animal.x, animal.y);
    }
    void let_go() {
        game.release();
        game.frames(4);
    }
    void match(int times) {
        // The animal is looked up anew for each match, as it may lie elsewhere after the last one.
        for (int i = 0; i < times; ++i) {
            drag_to_animal();
            let_go();
        }
    }
    std::string level() { return game.text("Level"); }

    Script game{{"Critterton", "--size", "800x600"}};
};

TEST_F(Critterton, EachReleaseOnTheAnimalIsOneMatchAndSixMakeALevel) {
    start();
    match(5);
    game.seconds(1);
    const double before = game.find("Window")->width;
    // The sixth match is prepared but not released. Holding the window on the animal for a second
    // must not count; only the release completes the level.
    drag_to_animal();
    game.seconds(1);
    EXPECT_EQ(level(), "第1关") << "it is still held";
    let_go();
    EXPECT_EQ(level(), "第2关");
    game.seconds(1);
    EXPECT_EQ(level(), "第2关");
    // Both pictures share one size, so the animal too is compared with the old width of the
    // window: each new level shrinks them to nine tenths.
    EXPECT_NEAR(game.find("Window")->width, 0.9 * before, 0.5);
    EXPECT_NEAR(game.find("Animal/Picture")->width, 0.9 * before, 0.5);
}

TEST_F(Critterton, AMatchMovesNothingWhereTheAnimalWandersAndATapMakesTheNext) {
    choose_difficulty("Option1");
    start();
    match(1);
    const Seen window = *game.find("Window");
    // One match is made already, so the five taps are matches two to six. The level is checked
    // before each tap, and only the last one may change it. The window stays where it was, which
    // is why the same point can be tapped throughout.
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(level(), "第1关");
        game.tap(window.x, window.y);
        game.frames(4);
    }
    EXPECT_EQ(level(), "第2关");
    EXPECT_NEAR(game.find("Window")->x, window.x, 1);
}

TEST_F(Critterton, AWindowLetGoElsewhereWaitsForTheAnimal) {
    choose_difficulty("Option1");
    start();
    match(5);
    // A release in the corner, away from the animal, makes no match, so the count stays at five.
    drag(20, 20);
    let_go();
    EXPECT_EQ(level(), "第1关");
    drag(400, 300);  // the animal comes through the middle sooner or later
    let_go();
    // No input is given here: the window lies in the middle of the 800x600 view and the match
    // comes when the animal reaches it. The wait ends after 60 seconds at the latest.
    for (int i = 0; i < 60 && level() == "第1关"; ++i) game.seconds(1);
    EXPECT_EQ(level(), "第2关");
}

TEST_F(Critterton, AWindowThatOneOfTwoFingersLetGoLiesStill) {
    start();
    const Seen window = *game.find("Window");
    game.press(window.x, window.y, 1);
    game.press(window.x, window.y, 2);
    game.frames(2);
    game.release(1);
    // The second finger pressed the window too, but it must not take over the drag when the first
    // one lifts.
    game.move(400, 300, 2);
    game.frames(2);
    EXPECT_NEAR(game.find("Window")->x, window.x, 1);
    game.release(2);
}

TEST_F(Critterton, AfterAllLevelsTheStartPanelComesAgain) {
    start();
    match(31 * 6);
    // After 31 levels of six matches the label already shows 32, a number that has no level of its
    // own.
    EXPECT_EQ(level(), "第32关");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Success"));
    game.seconds(3);
    EXPECT_FALSE(game.shows("Success"));
    EXPECT_TRUE(game.shows("Button_StartGame"));
}

}  // namespace
}  // namespace vt::animal_cutout
