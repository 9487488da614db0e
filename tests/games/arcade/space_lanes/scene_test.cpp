// The rocket, its windows and its garage, in the game's own scenes without a display.
#include <limits>

#include "engine/input/input.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/garage.h"
#include "games/arcade/space_lanes/level_loader.h"
#include "games/arcade/space_lanes/lines.h"
#include "games/arcade/space_lanes/pause.h"
#include "games/arcade/space_lanes/settings.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"

namespace vt::space_lanes {
namespace {

using testing::HasSubstr;

// Runs scenes inside the test's own process. Preferences, the play record and the static members
// therefore outlive a test, and the constructor puts them back so that the order of tests does not
// matter.
class SpaceLanesScene : public EngineTest {
  protected:
    SpaceLanesScene() {
        Preferences::remove_all();
        PlayerDatManager::GetInstance().InitGameDate();
        SpaceAdventureObstacleLineSpawner::dif = 0;
    }
    void open(const char* scene) {
        Scenes::load(scene);
        frames(2);
    }
    // Holds the key for one frame and releases it for another, so that the next call counts as a
    // new press.
    void key(const char* name) {
        InputFeed::key_down(name);
        frames(1);
        InputFeed::key_up(name);
        frames(1);
    }
    static SpaceAdventureRocketController& rocket() { return *SpaceAdventureRocketController::Instance(); }
    // The lanes are one unit apart, from -2 to 2, so the rocket's x is its lane.
    static float lane() { return rocket().transform().position().x; }

    /// Something of a line, in front of the rocket.
    static void put(const SpaceAdventureObstacleLineSpawner::Template& thing, float x) {
        Object& line = *SpaceAdventureObstacleLineSpawner::Instance()->object().find("Line-0");
        thing(line).transform().set_position({x, -3.5f, 0});
    }
};

TEST_F(SpaceLanesScene, TheRocketKeepsToItsFiveLanes) {
    open(play_scene);
    // Starting in the middle, three presses would lead to -3, but the rocket stops at -2. From
    // there five presses to the right would lead to 3, and it stops at 2.
    for (int i = 0; i < 3; ++i) key("left");
    // Gives the last change of lanes time to finish before the position is compared.
    frames(7);
    EXPECT_FLOAT_EQ(lane(), -2);
    for (int i = 0; i < 5; ++i) key("d");
    frames(7);
    EXPECT_FLOAT_EQ(lane(), 2);

    rocket().changeLanesSpeed = 2;
    InputFeed::key_down("a");
    // Uses frames of length 0, in which a movement scaled by time would stand still. At speed 2
    // the rocket must still arrive, one lane to the left of 2.
    engine_.frame(0);
    engine_.frame(0);
    EXPECT_FLOAT_EQ(lane(), 1) << "at once, also in a frame of no length";
}

TEST_F(SpaceLanesScene, TwoRocksAtOnceEndTheRunOnceAndForGood) {
    open(play_scene);
    SpaceAdventureScore::SetAmount(7);
    const auto& rock = SpaceAdventureObstacleLineSpawner::Instance()->obstacles.front();
    // The rocket is in the middle lane and is hit from both sides at the same time. The second hit
    // must not write the score again.
    put(rock, -0.5f);
    put(rock, 0.5f);
    frames(5);
    EXPECT_TRUE(rocket().crashed());
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), HasSubstr(R"("ScoresList":["7"])"));

    // Closing the pause window normally sets the lines moving. After a crash it must not, or the
    // ended run would go on.
    SpaceAdventurePause& pause = *first_of<SpaceAdventurePause>();
    pause.PauseGame();
    pause.ResumeGame();
    key("left");
    frames(10);
    EXPECT_EQ(SpaceAdventureObstaclesLine::speed, 0);
    EXPECT_FLOAT_EQ(lane(), 0);
}

TEST_F(SpaceLanesScene, CoinsAndFruitAddToWhatIsStored) {
    // Both values are stored before the scene opens, so that it starts with them.
    Preferences::set("SpaceAdventureWalletAmount", 30);
    Preferences::set("SpaceAdventureHighscoreAmount", 10);
    open(play_scene);
    const auto& spawner = *SpaceAdventureObstacleLineSpawner::Instance();
    put(spawner.coin, 0);
    put(spawner.Fruit, 0);
    frames(5);
    EXPECT_EQ(Preferences::integer("SpaceAdventureWalletAmount"), 31);
    EXPECT_EQ(SpaceAdventureScore::GetAmount(), 10);
    // The fruit brings the score to 10, which equals the stored best and does not beat it. One
    // more point does, and 11 is stored.
    EXPECT_EQ(Preferences::integer("SpaceAdventureHighscoreAmount"), 10);
    SpaceAdventureObstacleLineSpawner::IncreaseScore();
    EXPECT_EQ(Preferences::integer("SpaceAdventureHighscoreAmount"), 11);
}

TEST_F(SpaceLanesScene, AFullWalletStaysFull) {
    // One more coin would overflow an int, so the wallet has to stop at the greatest value.
    constexpr int most = std::numeric_limits<int>::max();
    Preferences::set("SpaceAdventureWalletAmount", most);
    open(play_scene);
    put(SpaceAdventureObstacleLineSpawner::Instance()->coin, 0);
    frames(5);
    EXPECT_EQ(SpaceAdventureWallet::GetAmount(), most);
}

TEST_F(SpaceLanesScene, LinesStandStillInThePauseWindow) {
    open(play_scene);
    const Transform& line = SpaceAdventureObstacleLineSpawner::Instance()->object().at("Line-0").transform();
    first_of<SpaceAdventurePause>()->PauseGame();
    // Measured after the pause has begun. During the pause the height must stay exactly equal, so
    // no tolerance is given there.
    const float height = line.position().y;
    key("left");
    frames(30);
    EXPECT_EQ(line.position().y, height);
    // The key pressed during the pause is ignored, so the rocket is still in the middle.
    EXPECT_FLOAT_EQ(lane(), 0);
    first_of<SpaceAdventurePause>()->ResumeGame();
    frames(30);
    EXPECT_NEAR(line.position().y, height - 3.5f, 0.02f);
}

TEST_F(SpaceLanesScene, ThePauseWindowClosesAlsoWhenARockIsHitAsItOpens) {
    open(play_scene);
    SpaceAdventurePause& pause = *first_of<SpaceAdventurePause>();
    pause.PauseGame();
    // The rock is set before the next frame, so the hit comes while the window is still opening.
    // The window must stay usable, and closing it must not set the lines moving again.
    put(SpaceAdventureObstacleLineSpawner::Instance()->obstacles.front(), 0);
    frames(20);
    EXPECT_TRUE(rocket().crashed());
    EXPECT_TRUE(pause.object().at("Window").active());
    pause.ResumeGame();
    frames(20);
    EXPECT_FALSE(pause.object().at("Window").active());
    EXPECT_EQ(SpaceAdventureObstaclesLine::speed, 0);
}

TEST_F(SpaceLanesScene, SoundThatIsOffStaysOffFromTheStart) {
    Preferences::set("SpaceAdventureSounds", 0);
    open(play_scene);
    // The stored 0 takes effect as the scene opens, without a visit to the settings.
    EXPECT_FALSE(Sound::effects_on());
    Sound::set_volume(1);  // as the host does when it goes on after a pause
    EXPECT_FALSE(Sound::effects_on());
    first_of<SpaceAdventureSettings>()->ChangeSounds();
    EXPECT_TRUE(Sound::effects_on());
    EXPECT_EQ(Preferences::integer("SpaceAdventureSounds"), 1);
}

TEST_F(SpaceLanesScene, ARocketFliesWhateverNumberIsStored) {
    // Numbers below and above the range are drawn to its ends: -1 flies part 0 and 6 flies part 5.
    for (const int stored : {-1, 6}) {
        Preferences::set("SpaceAdventureSkin", stored);
        open(play_scene);
        EXPECT_TRUE(rocket().parts->at(stored < 0 ? "0" : "5").active());
    }
}

TEST_F(SpaceLanesScene, TheGarageSellsForCoinsAndShowsWhatFlies) {
    Preferences::set("SpaceAdventureWalletAmount", 30);
    open(garage_scene);
    SpaceAdventureGarage& garage = *first_of<SpaceAdventureGarage>();
    // Tells by the buttons whether the part on show is still for sale. It looks anew at each call,
    // so it follows every step of the garage.
    const auto can_buy = [&] { return garage.buyButton->active() && !garage.addButton->active(); };
    // There is nothing before the first part, so the garage stays there, at a price of 0.
    garage.Previous();
    EXPECT_EQ(garage.partPrice->text, "0");
    EXPECT_TRUE(can_buy()) << "nothing is bought at first";

    garage.Next();
    garage.Buy();
    EXPECT_FALSE(can_buy());
    EXPECT_EQ(SpaceAdventureWallet::GetAmount(), 0);
    // A bought part is not yet worn. Add puts it on the rocket and stores its number.
    EXPECT_FALSE(garage.rocket->at("1").active());
    garage.Add();
    EXPECT_TRUE(garage.rocket->at("1").active());
    EXPECT_EQ(Preferences::integer("SpaceAdventureSkin"), 1);

    // One part costs more than 59, so Buy must leave both the wallet and the buttons as they are.
    Preferences::set("SpaceAdventureWalletAmount", 59);
    garage.Next();
    garage.Buy();
    EXPECT_TRUE(can_buy());
    EXPECT_EQ(SpaceAdventureWallet::GetAmount(), 59);
    // Nine steps are more than there are parts left, so the garage ends at the last one and stays
    // there.
    for (int i = 0; i < 9; ++i) garage.Next();
    EXPECT_EQ(garage.partPrice->text, "250");
}

}  // namespace
}  // namespace vt::space_lanes
