// Drags the window onto the animal through the real program, until all levels are done.
#include "tests/app/script.h"

namespace vt::critterton {
namespace {

class Critterton : public testing::Test {
  protected:
    Critterton() {
        game.seconds(2);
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
    /// After a level its animals have a feast.
    void drag_to_animal() {
        for (int i = 0; i < 20 && !game.shows("Animal"); ++i) game.frames(15);
        const Seen animal = *game.find("Animal");
        drag(animal.x, animal.y);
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
    for (int caught = 0; caught < 5; ++caught) {
        drag_to_animal();
        let_go();
    }
    const double before = size();
    drag_to_animal();
    game.seconds(1);
    EXPECT_EQ(level(), "第1关") << "it is still held";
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
    game.seconds(3);
    EXPECT_FALSE(game.shows("Hand"));
    game.seconds(2);
    EXPECT_TRUE(game.shows("Hand"));
}

TEST_F(Critterton, AfterAllLevelsItBeginsAnew) {
    for (int caught = 0; caught < 186; ++caught) {
        drag_to_animal();
        let_go();
    }
    EXPECT_EQ(level(), "第32关");
    EXPECT_GE(size(), 13) << "7 mm of a display 154 mm high: as large as a fingertip";
    EXPECT_TRUE(game.shows("Success"));
    game.seconds(3);
    EXPECT_FALSE(game.shows("Success"));
    EXPECT_TRUE(game.shows("Button_StartGame"));
}

}  // namespace
}  // namespace vt::critterton
