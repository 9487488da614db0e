// Throws balls in the game's own scene.
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/storage/preferences.h"
#include "games/action/basketball/ball.h"
#include "games/action/basketball/game_manager.h"
#include "games/action/basketball/menus.h"
#include "hub/game_configuration.h"
#include "tests/engine/engine_fixture.h"

namespace vt::basketball {
namespace {

using testing::Contains;
using testing::HasSubstr;

// Tests flick the waiting ball with a finger given in world places, let time pass and read points,
// panels and stored values. The managers are asked for through their instances at each use, so a
// reload leaves no old pointer here.
class Court : public EngineTest {
  protected:
    Court() {
        Preferences::remove_all();
        // Stands in for the message with which the hub chooses the game.
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(R"({"SceneName": "BKBGame"})");
    }
    void start() {
        Scenes::load("BKBGame");
        frames(2);
        first_of<BKBStartMenu>()->Play();
        frames(2);
        // Perfect shots in a row are counted on from one scene to the next: this ends those of another test.
        manager().score(false, {});
        manager().Point = 0;
    }
    static BKBGameManager& manager() { return *BKBGameManager::Instance(); }
    static BKBBasketManager& baskets() { return *BKBBasketManager::Instance(); }
    static bool result_shows() { return first_of<BKBStartMenu>()->ScorePanel->active(); }
    static std::size_t balls() { return all_tagged("Ball").size(); }

    static vec2 on_screen(vec2 place) { return Camera::main()->to_screen(vec3(place, 0)); }
    /// A finger goes from one place of the world to another, and lifts when it is there.
    void drag(vec2 from, vec2 to) {
        InputFeed::press(0, on_screen(from));
        frames(1);
        InputFeed::move(0, on_screen(to));
        frames(1);
        InputFeed::release(0, on_screen(to));
        frames(1);
    }
    /// Flicks the waiting ball; it goes straight up, or that far to the side.
    void flick(float degrees = 90) {
        // A reach of 1.4 is long enough to throw, while 0.8 is too short, as a test below shows. 0
        // degrees points to the right and 90 straight up.
        const vec2 reach{std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))};
        drag(thrower, thrower + 1.4f * reach);
    }
    void flick_and_wait(float degrees = 90) {
        flick(degrees);
        // Long enough for the ball to score or miss and for the next one to lie ready.
        pass_seconds(1.5);
    }

    const vec2 thrower{0, -2.2f};
};

// The points add up over the throws. 82 touches the ring: 1. 90 is clean: 1 + 2 = 3. 87 is clean
// again and worth double: 3 + 4 = 7. 98 touches, which ends the row: 8. 90 starts at two again:
// 10.
TEST_F(Court, CleanShotsInARowAreWorthMoreAndOneThatTouchesTheRingIsWorthOne) {
    start();
    const struct {
        float degrees;
        int points;
    } throws[] = {{82, 1}, {90, 3}, {87, 7}, {98, 8}, {90, 10}};
    for (const auto& [degrees, points] : throws) {
        flick_and_wait(degrees);
        EXPECT_EQ(manager().Point, points);
    }
    EXPECT_FALSE(result_shows());
    // A drag straight to the side still flies upwards, but misses. The miss ends the game: the
    // panel keeps the 10 while the running points go back to 0.
    flick_and_wait(0);
    EXPECT_TRUE(result_shows());
    EXPECT_EQ(first_of<BKBStartMenu>()->score2->text, "10");
    EXPECT_EQ(Preferences::integer("BKBModeNormal"), 10);
    EXPECT_EQ(manager().Point, 0);
    flick();
    EXPECT_FALSE(result_shows()) << "the next throw begins the next game";
}

TEST_F(Court, OnlyADragThatBeganOnTheBallAndIsLongEnoughThrows) {
    // Loaded without start(), since Play must not have been pressed for the first flick.
    Scenes::load("BKBGame");
    frames(2);
    flick();
    EXPECT_TRUE(BKBTheBall::Instance()) << "nothing is thrown before the start";
    pass_seconds(1);
    EXPECT_EQ(balls(), 1);
    start();
    drag(thrower + vec2(0, 0.4f), thrower + vec2(0, 1.2f));  // too short
    drag({2, -1}, {2, 2});                                   // beside it, after a drag that threw nothing
    // Ends on the ball but began beside it, so it must not throw either.
    drag({2, -1}, thrower);
    pass_seconds(1);
    EXPECT_EQ(balls(), 1);
    flick();
    pass_seconds(0.6);
    // The thrown ball and the new one that waits in its place.
    EXPECT_EQ(balls(), 2);
}

// All three events arrive before a single frame runs. A game that looked only at the finger's
// state in each frame would see no drag at all.
TEST_F(Court, AFlickWithinAFrameThrows) {
    start();
    InputFeed::press(0, on_screen(thrower));
    InputFeed::move(0, on_screen(thrower + vec2(0, 1.4f)));
    InputFeed::release(0, on_screen(thrower + vec2(0, 1.4f)));
    pass_seconds(0.6);
    EXPECT_EQ(balls(), 2);
}

// The first throw scores 2, then two misses follow 0.55 s apart, the second thrown before the
// first has ended the game. If both ended one, the panel would show 0 in place of 2 and the game
// count would go past 1.
TEST_F(Court, OfTwoBallsThatMissTheSecondEndsNoGame) {
    start();
    flick_and_wait();
    flick(0);
    pass_seconds(0.55);
    flick(0);
    pass_seconds(3);
    EXPECT_EQ(first_of<BKBStartMenu>()->score2->text, "2");
    EXPECT_EQ(manager().game(), 1);
}

TEST_F(Court, ACaughtStarCountsOnceAndFliesToTheOthers) {
    start();
    EXPECT_EQ(Preferences::integer("BKBStars"), 100);
    // It lies where the ball rises when it comes, and the next one falls through it.
    for (int i = 0; i < 60 && !first_of<BKBStar>(); ++i) flick_and_wait(i % 2 ? 0 : 90);
    ASSERT_TRUE(first_of<BKBStar>());
    for (int i = 0; i < 3 && Preferences::integer("BKBStars") == 100; ++i) flick_and_wait();
    EXPECT_EQ(Preferences::integer("BKBStars"), 101);
    // Time for the star to reach the others. The count must still be 101 when it has arrived, so
    // the flight adds nothing.
    pass_seconds(3);
    EXPECT_EQ(all_of<BKBStar>().size(), 0);
    EXPECT_EQ(Preferences::integer("BKBStars"), 101);
}

TEST_F(Court, TheClockRunsInAPauseTooAndAChangeOfModeResetsIt) {
    start();
    baskets().TimeChallenge();
    // The clock stands at 20 until the first throw, however long the player waits. The throw and
    // its 1.5 s then bring it to 18.5.
    pass_seconds(3);
    EXPECT_EQ(baskets().challenge->shown(), 20);
    flick_and_wait();
    EXPECT_NEAR(baskets().challenge->shown(), 18.5f, 0.1f);
    baskets().Sliding();
    baskets().TimeChallenge();
    EXPECT_EQ(baskets().challenge->shown(), 20);

    flick_and_wait();
    const int points = manager().Point;
    // About 18.5 s are left here. With the time scale at 0, 18.3 s more leave about 0.2, and the
    // next 0.5 s end the game, so the clock must not follow the scale.
    Time::set_scale(0);
    pass_seconds(18.3);
    EXPECT_FALSE(result_shows());
    pass_seconds(0.5);
    EXPECT_TRUE(result_shows());
    EXPECT_EQ(Preferences::integer("BKBModeDual"), points);
}

// No ball has the number 9. The game logs that and still shows a picture, so a bad stored value
// does not leave the ball invisible.
TEST_F(Court, AChosenBallWithoutAPictureIsLogged) {
    Preferences::set("BKBChoosenBall", 9);
    start();
    EXPECT_THAT(logged(), Contains(HasSubstr("There are no item with this ID, please check the ID")));
    EXPECT_TRUE(first_of<BKBBall>()->Ballsprite->picture);
}

}  // namespace
}  // namespace vt::basketball
