// Cuts balls and bombs in the game's own scenes.
#include <limits>

#include "engine/draw/camera.h"
#include "engine/draw/screen_effects.h"
#include "engine/input/input.h"
#include "engine/physics/body3.h"
#include "engine/storage/preferences.h"
#include "games/action/ball_slicing/launchers.h"
#include "games/action/ball_slicing/menu.h"
#include "games/action/ball_slicing/scenes.h"
#include "games/action/ball_slicing/slicer.h"
#include "tests/engine/engine_fixture.h"

namespace vt::ball_slicing {
namespace {

using Variables = BallSlicingGameVariables;

// Tests play in the loaded scenes: they hang balls and bombs at chosen places, feed finger and key
// input, then read the static round variables, tags and panels. Places are world coordinates in
// the plane z = 0.
class BallSlicingField : public EngineTest {
  protected:
    // Best scores, experience and the mute flag are stored values, so one test could change the
    // next. A test that needs such a value sets it after this and before start().
    BallSlicingField() { Preferences::remove_all(); }
    void start(const char* scene) {
        Scenes::load(scene);
        frames(3);
    }
    static BallSlicingGameController& game() { return *BallSlicingGameController::Instance(); }
    /// One that hangs there for a moment.
    static void put(const char* pools, vec2 place) {
        find_tagged(pools)->get_in_children<BallSlicingObjectPoolScript>()->launch(vec3(place, 0),
                                                                                   quat(1, 0, 0, 0), vec3(0));
    }
    static void put_ball(vec2 place) { put(BallSlicingTags::BallPools, place); }
    static void put_bomb(vec2 place) { put(BallSlicingTags::OtherPools, place); }
    // A ball that is cut no longer counts under its tag, so this tells how many are left whole.
    static std::size_t there(const char* tag) { return all_tagged(tag).size(); }
    static vec2 on_screen(vec2 place) { return Camera::main()->to_screen(vec3(place, 0)); }
    // Press, move and release get a frame each, so the whole way from one end to the other is a
    // single move. The release repeats the last place and adds no way of its own.
    void stroke(vec2 from, vec2 to) {
        InputFeed::press(0, on_screen(from));
        frames(1);
        InputFeed::move(0, on_screen(to));
        frames(1);
        InputFeed::release(0, on_screen(to));
        frames(1);
    }
};

// Three balls lie on the stroke at y = 10 and the fourth hangs 30 below it. The three bring 5
// points instead of 3, which shows the extra for a combo.
TEST_F(BallSlicingField, AStrokeWithinAFrameCutsAllOnItsWayAndThreeAtOnceAreWorthFive) {
    start(scenes::regular);
    for (const float x : {-25.0f, 0.0f, 25.0f}) put_ball({x, 10});
    put_ball({0, -20});
    // The finger jumps 80 units between two frames and neither end is on a ball. The balls are cut
    // only if the game tests the line between the two places and not just the places themselves.
    stroke({-40, 10}, {40, 10});
    EXPECT_EQ(Variables::RegularModeScore, 5);
    EXPECT_EQ(there(BallSlicingTags::ballTag), 1) << "the one beside the way is left";
}

// The second combo comes about 2.5 s after the first. At the first check the first is some 5.5 s
// old and the second 3 s, so the display must follow the second. After 2 s more the second has had
// its time as well.
TEST_F(BallSlicingField, EachComboShowsForItsFullTime) {
    start(scenes::regular);
    const auto cut_three = [&] {
        for (const float x : {-25.0f, 0.0f, 25.0f}) put_ball({x, 10});
        stroke({-40, 10}, {40, 10});
    };
    // A reference, so each check reads the opacity of that moment. It holds only while this scene
    // stays loaded.
    const float& shown = find_tagged(BallSlicingTags::comboCanvasTag)->need<Group>().opacity;
    pass_seconds(0.6f);
    cut_three();
    pass_seconds(2.5f);
    cut_three();
    pass_seconds(3);
    EXPECT_EQ(shown, 1) << "the end of the first doesn't hide the second";
    pass_seconds(2);
    EXPECT_EQ(shown, 0);
}

// Centres 9 apart touch and centres 11 apart do not. The press at x = -4 lies on the middle ball,
// which takes the one at 9 with it and leaves the one at -11. Two at once bring 2 points, without
// an extra.
TEST_F(BallSlicingField, BallsThatTouchOneThatIsCutAreCutWithIt) {
    start(scenes::regular);
    put_ball({0, 0});
    put_ball({9, 0});
    put_ball({-11, 0});
    // The finger is put down and not moved: the touch alone must cut.
    InputFeed::press(0, on_screen({-4, 0}));  // on the first alone
    frames(1);
    EXPECT_EQ(Variables::RegularModeScore, 2);
    EXPECT_EQ(there(BallSlicingTags::ballTag), 1);
}

TEST_F(BallSlicingField, BallsThatCrossAreShownBeforeOneAnotherAndLieInTheSamePlane) {
    start(scenes::regular);
    put_ball({0, 0});
    put_ball({0, 0});
    frames(1);
    const std::vector<Object*> balls = all_tagged(BallSlicingTags::ballTag);
    ASSERT_EQ(balls.size(), 2);
    // Only the child that is drawn is shifted in depth. The ball itself has to stay at z = 0,
    // where strokes and other balls meet it.
    const auto shown = [&](int ball) { return balls[ball]->at("Model").transform().position().z; };
    EXPECT_GT(std::abs(shown(0) - shown(1)), 12) << "no part of one sticks in the other";
    for (const Object* ball : balls) EXPECT_EQ(ball->transform().position().z, 0);
}

// The bomb hangs just where the first stroke ended. If the blade kept its last place, the new
// touch at (40, -20) would draw a line from there and set the bomb off.
TEST_F(BallSlicingField, ANewTouchDoesNotCutWhereTheLastStrokeEnded) {
    start(scenes::regular);
    stroke({-40, 20}, {0, 20});
    put_bomb({0, 20});
    InputFeed::press(0, on_screen({40, -20}));
    frames(5);
    EXPECT_EQ(Variables::BallsMissed, 0);
    EXPECT_EQ(there(BallSlicingTags::bombTag), 1);
}

TEST_F(BallSlicingField, ABombEndsARegularRoundAtOnceAndTheViewComesToRest) {
    start(scenes::regular);
    // Kept from before the blast, to check that the camera returns to exactly this place and not
    // merely near it.
    const vec3 eye = Camera::main()->transform().position();
    // Hangs 30 beside the stroke, so it is not cut and can show the push of the blast.
    put_ball({30, 0});
    put_bomb({0, 0});
    stroke({0, -30}, {0, 30});
    EXPECT_FALSE(game().gameIsRunning());
    EXPECT_TRUE(game().gameOverPanel->active());
    // No ball was missed, yet the crosses of all lives must turn from blue to red.
    for (int life = 0; life < BallSlicingGameController::lives; ++life) {
        EXPECT_FALSE(game().blueXRegMode[life]->active());
        EXPECT_TRUE(game().redXRegMode[life]->active());
    }
    EXPECT_TRUE(ColorFringe::current());
    EXPECT_GT(find_tagged(BallSlicingTags::ballTag)->need<Body3>().velocity().x, 50) << "blown away";
    pass_seconds(1);
    EXPECT_FALSE(ColorFringe::current());
    EXPECT_EQ(Camera::main()->transform().position(), eye);
    stroke({25, -40}, {25, 40});
    EXPECT_EQ(Variables::RegularModeScore, 0) << "the blade is gone";
}

// One cut ball brings 1 point. That equals the stored best, which stays 1, and lifts the
// experience from 1499 to 1500, which is level 3.
TEST_F(BallSlicingField, TheThirdMissEndsARoundWhoseScoreIsKept) {
    Preferences::set("highestRegularModeScore", 1);
    Preferences::set("playerExperience", 1499);
    start(scenes::regular);
    put_ball({0, 0});
    stroke({-10, 0}, {10, 0});
    // The check at the top of each pass proves that the round goes on after one miss and after
    // two. Only after the third pass may it be over.
    for (int missed = 1; missed <= 3; ++missed) {
        EXPECT_TRUE(game().gameIsRunning());
        // The bomb drops out of view together with the ball, but the count rises by one per pass,
        // so a lost bomb is no miss. Both start low to be gone within 0.6 s.
        put_bomb({-20, -50});
        put_ball({0, -50});
        pass_seconds(0.6);
        EXPECT_EQ(Variables::BallsMissed, missed);
        EXPECT_TRUE(game().redXRegMode[missed - 1]->active());
    }
    EXPECT_FALSE(game().gameIsRunning());
    EXPECT_EQ(Variables::RegularModeHighestScore(), 1);
    EXPECT_EQ(Variables::Experience(), 1500);
    EXPECT_EQ(Variables::Level(), 3);
}

// Nothing is launched in the first 3.4 s. The round still runs after 3.4 + 88.8 = 92.2 s and is
// over some 1.5 s later, so the ninety seconds begin after a short opening and not with the scene.
TEST_F(BallSlicingField, TheOtherModeRunsForNinetySecondsWhateverIsMissed) {
    start(scenes::chill);
    pass_seconds(3.4);
    EXPECT_EQ(there(BallSlicingTags::ballTag), 0);
    pass_seconds(88.8);
    EXPECT_GT(Variables::BallsMissed, 50);
    EXPECT_EQ(there(BallSlicingTags::bombTag), 0);
    EXPECT_TRUE(game().gameIsRunning());
    put_ball({0, 20});
    stroke({-10, 20}, {10, 20});
    pass_seconds(1.5);
    EXPECT_FALSE(game().gameIsRunning());
    // At least 1 and not exactly 1, because the stroke may also meet balls that the game launched
    // itself.
    EXPECT_GE(Variables::ChillModeHighestScore(), 1);
    // The stored experience began at nothing, so the points of this round are all there is.
    EXPECT_EQ(Variables::Experience(), Variables::ChillModeScore);
    EXPECT_EQ(Variables::RegularModeHighestScore(), 0);
}

TEST_F(BallSlicingField, APauseStopsAllButThePanelAndAfterARoundThereIsNone) {
    start(scenes::regular);
    BallSlicingSettingsAndPauseMenu& menu = *BallSlicingSettingsAndPauseMenu::Instance();
    // The key is down for one frame, so it counts as one press. The 60 frames after it give the
    // panel time to slide, which it must do even while the time scale is 0.
    const auto press_back = [&] {
        InputFeed::key_down("escape");
        frames(1);
        InputFeed::key_up("escape");
        frames(60);
    };
    press_back();
    EXPECT_EQ(Time::scale(), 0);
    EXPECT_TRUE(menu.tintedColorBG->active());
    EXPECT_EQ(menu.pauseMenu->need<Rect>().position(), menu.slideToPosition);
    press_back();
    EXPECT_EQ(Time::scale(), 1);
    EXPECT_FALSE(menu.tintedColorBG->active());

    put_bomb({0, 0});
    stroke({0, -30}, {0, 30});
    // The panel opens by itself some time after the bomb. From then on the back key must neither
    // close it nor stop the time.
    pass_seconds(3);
    EXPECT_TRUE(menu.tintedColorBG->active());
    press_back();
    EXPECT_EQ(Time::scale(), 1);
    EXPECT_TRUE(menu.tintedColorBG->active());
    menu.FaderReloadLevel();
    pass_seconds(1.5);
    EXPECT_TRUE(game().gameIsRunning());
    // The count is static and outlives the scene, so a new round has to set it back.
    EXPECT_EQ(Variables::BallsMissed, 0);
}

// The end of a round opens the menu after a delay. Here the player opens it by hand one second
// after the bomb and reloads, and the delayed opening must not reach the new round.
TEST_F(BallSlicingField, WhoLeavesARoundAsItEndsIsNotShownTheMenuAgain) {
    start(scenes::regular);
    put_bomb({0, 0});
    stroke({0, -30}, {0, 30});
    pass_seconds(1);
    BallSlicingSettingsAndPauseMenu& menu = *BallSlicingSettingsAndPauseMenu::Instance();
    menu.CallPauseAndMenu();
    frames(60);
    menu.FaderReloadLevel();
    pass_seconds(1.1);
    EXPECT_FALSE(menu.tintedColorBG->active());
}

TEST_F(BallSlicingField, TheFirstWordsOfARoundAreGoneAlsoWhenTheLastFrameOfTheirFadeIsLong) {
    start(scenes::regular);
    const Label& words = find_object("Canvas/RoundStart/Go")->need<Label>();
    while (words.color().a > 0.14f) frames(1);
    engine_.frame(0.1);
    frames(1);
    EXPECT_EQ(words.color().a, 0);
}

// One more point would overflow the int, which is undefined in C++ and could turn the experience
// negative. The sum has to stop at the largest value.
TEST_F(BallSlicingField, ExperienceThatIsFullStaysFull) {
    constexpr int most = std::numeric_limits<int>::max();
    Preferences::set("playerExperience", most);
    start(scenes::regular);
    put_ball({0, 0});
    stroke({-10, 0}, {10, 0});
    // The bomb is there to end the round, which is when the points are added to the experience.
    put_bomb({0, 0});
    stroke({0, -30}, {0, 30});
    EXPECT_EQ(Variables::RegularModeScore, 1);
    EXPECT_EQ(Variables::Experience(), most);
}

TEST_F(BallSlicingField, TheMusicStaysAsItWasSwitched) {
    // A stored 2 leaves the music on. The first switch writes 0, which is still on, and the second
    // one mutes.
    Preferences::set("mutedAudio", 2);
    start(scenes::menu);
    BallSlicingSettingsAndPauseMenu* menu = BallSlicingSettingsAndPauseMenu::Instance();
    EXPECT_FALSE(menu->musicASource->muted());
    menu->MuteAudio();
    EXPECT_EQ(Preferences::integer("mutedAudio"), 0);
    menu->MuteAudio();
    EXPECT_TRUE(menu->musicASource->muted());
    start(scenes::menu);
    // The menu is asked for anew, because the pointer above was taken in the scene before this
    // load.
    EXPECT_TRUE(BallSlicingSettingsAndPauseMenu::Instance()->musicASource->muted());
}

}  // namespace
}  // namespace vt::ball_slicing
