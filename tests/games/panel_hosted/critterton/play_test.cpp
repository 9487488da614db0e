// Drags the window onto the animal through the real program, until all levels are done.
#include "tests/app/script.h"

namespace vt::critterton {
namespace {

class Critterton : public testing::Test {
  protected:
    // The program is built before this body runs, and each test begins inside a running first
    // level.
    Critterton() {
        game.seconds(2);
        start();
    }
    void start() {
        game.click("Button_StartGame");
        game.seconds(1);
    }
    /// Takes the window to a place, and leaves it held there.
    void drag(double x, double y) {
        const Seen window = *game.find("Window");
        game.press(window.x, window.y);
        game.frames(2);
        game.move(x, y);
        game.frames(2);
    }
    /// After a level its animals have a feast, and in some it hides in a bush, where it makes itself small.
    Seen wait_for_animal() {
        // Waits at most 40 times 15 frames. An animal less than 0.8 of the window's width in
        // height is taken for one in hiding and is waited out; the measure shrinks along with the
        // pictures.
        for (int i = 0; i < 40; ++i) {
            const auto animal = game.find("Animal");
            if (animal && animal->height > 0.8 * size()) return *animal;
            game.frames(15);
        }
        // An ASSERT can't be used in a function that returns a value, so the failure is noted and
        // the caller goes on with an empty place.
        ADD_FAILURE() << "no animal comes in level " << level();
        return {};
    }
    void drag_to_animal() {
        const Seen animal = wait_for_animal();
        drag(animal.x, animal.y);
    }
    void catch_until(const std::string& wanted) {
        // A drag may miss an animal that moves, so the tries are bounded by 400 rather than by the
        // number of catches needed. The label must match exactly.
        for (int tries = 0; level() != wanted && tries < 400; ++tries) {
            drag_to_animal();
            let_go();
        }
        // This leaves only the helper when it fails; the calling test goes on.
        ASSERT_EQ(level(), wanted);
    }
    void let_go() {
        game.release();
        game.frames(16);
    }
    std::string level() { return game.text("Level/Value"); }
    double size() { return game.find("Window")->width; }

    Script game{{"Critterton", "--size", "400x300"}};
};

TEST_F(Critterton, OnlyAWindowLetGoOverTheAnimalCatchesIt) {
    // Five catches leave the level one short, so the next one that counts shows in the label.
    for (int caught = 0; caught < 5; ++caught) {
        drag_to_animal();
        let_go();
    }
    const double before = size();
    drag_to_animal();
    game.seconds(1);
    EXPECT_EQ(level(), "第1关") << "it is still held";
    // Carries the window to the side away from the animal: in a view 400 wide, an animal left of
    // 200 sends it to 380, any other to 20. Letting go there must catch nothing.
    game.move(game.find("Animal")->x < 200 ? 380 : 20, 150);
    game.frames(2);
    game.release();
    game.seconds(1);
    drag_to_animal();
    let_go();
    game.seconds(1);
    EXPECT_EQ(level(), "第2关");
    EXPECT_EQ(game.text("Album/Words"), "金色小动物 1/16") << "one is among the first";
    EXPECT_FALSE(game.shows("Animal")) << "nothing is to be caught while they feast";
    game.seconds(3);
    EXPECT_FALSE(game.shows("Album"));
    EXPECT_NEAR(size(), 0.9 * before, 1);
}

TEST_F(Critterton, AHandLeadsToTheAnimalAndComesAgain) {
    EXPECT_TRUE(game.shows("Hand"));
    drag(200, 150);
    EXPECT_FALSE(game.shows("Hand"));
    EXPECT_TRUE(game.shows("Aim")) << "the ring around the animal";
    game.release();
    // The hand stays away for three seconds after the release and is back within five.
    game.seconds(3);
    EXPECT_FALSE(game.shows("Hand"));
    game.seconds(2);
    EXPECT_TRUE(game.shows("Hand"));
}

TEST_F(Critterton, TapsOnTheWindowCatchNothingWhereAnimalsWander) {
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"Critterton","RasterName":"spiral_red_green"})");
    game.seconds(2);
    game.click("DifficultyDropdown");
    game.seconds(0.5);
    game.click("Option1/Text");
    game.seconds(0.5);
    // The fixture has already begun one run; this begins another with the difficulty just chosen.
    start();
    drag_to_animal();
    let_go();
    // Shows that a catch can be seen by its flight, without which the checks below would prove
    // nothing. The second after it lets this flight end before the taps begin.
    EXPECT_TRUE(game.shows("Flight")) << "a drag catches one";
    game.seconds(1);
    for (int i = 0; i < 200; ++i) {
        // The window is looked up before each tap, so that the tap lands on it wherever it lies.
        const Seen window = *game.find("Window");
        game.tap(window.x, window.y);
        game.frames(12);
        ASSERT_FALSE(game.shows("Flight")) << "one was caught, after " << i << " taps";
    }
}

TEST_F(Critterton, OnlyTheOneInTheBubbleIsCaught) {
    catch_until("第3关");
    wait_for_animal();
    EXPECT_TRUE(game.shows("Notice"));
    ASSERT_TRUE(game.shows("Bubble"));
    // Seven releases on a stranger are more than the six catches that finish the first level, so
    // the label would be likely to show it if they counted.
    for (int i = 0; i < 7; ++i) {
        const Seen stranger = *game.find("Stranger1");
        drag(stranger.x, stranger.y);
        let_go();
    }
    EXPECT_EQ(level(), "第3关");
    // The notice stays through the wrong tries and goes with the first right catch.
    drag_to_animal();
    let_go();
    EXPECT_FALSE(game.shows("Notice")) << "understood";
}

TEST_F(Critterton, ARunCanBeLeftAndTheNextGoesOnWhereItWas) {
    EXPECT_FALSE(game.shows("Bubble"));
    const double whole = size();
    catch_until("第3关");
    // Gives the feast after the finished level time to end before the run is left.
    game.seconds(4);
    game.click("Pause");
    game.seconds(1);
    game.click("Menu");
    game.seconds(2);
    start();
    // The label starts again at 1, but the bubble, absent at the start of the first run, is there
    // at once: the new run goes on with the later kind of task. Only the size of the pictures is
    // reset.
    EXPECT_EQ(level(), "第1关");
    EXPECT_TRUE(game.shows("Bubble"));
    EXPECT_NEAR(size(), whole, 1) << "each run begins with large pictures";
}

TEST_F(Critterton, AfterAllLevelsItBeginsAnew) {
    // The label passes to 32 when the last of the 31 levels is done. The friends then march by,
    // and the success sign appears within nine seconds and is gone by twelve.
    catch_until("第32关");
    game.seconds(3);
    EXPECT_TRUE(game.shows("Guest")) << "all friends march past";
    game.seconds(6);
    EXPECT_TRUE(game.shows("Success"));
    game.seconds(3);
    EXPECT_FALSE(game.shows("Success"));
    game.click("Albums");
    game.seconds(1);
    EXPECT_TRUE(game.shows("AlbumPage"));
    // A tap in the middle of the view closes the album page and leaves the start panel usable.
    game.tap(200, 150);
    game.seconds(1);
    EXPECT_FALSE(game.shows("AlbumPage"));
    EXPECT_TRUE(game.shows("Button_StartGame"));
}

}  // namespace
}  // namespace vt::critterton
