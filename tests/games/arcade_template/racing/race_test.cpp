// The race in its own scene, without a display: what the car, the traffic and a crash do.
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/physics/body3.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/models.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/traffic.h"
#include "tests/engine/engine_fixture.h"

namespace vt::racing {
namespace {

using arcade_template::RunState;

// Races in the landscape alone: with both frequencies at 0 no car or gold turns up unless a test
// puts it there. begin() loads everything afresh, so a test can run several races one after
// another.
class BrakkleRace : public EngineTest {
  protected:
    BrakkleRace() { begin(); }

    void begin() {
        Preferences::set("firstTime", 1);
        load([] { Templates::make("Brakkle_Landscape"); });
        game().carFrequency = game().goldFrequency = 0;
        frames(2);
        game().StartGame();
        frames(30);
    }
    static BKL_GameManager& game() { return *BKL_GameManager::Instance; }
    static BKL_PlayerController& player() { return *game().playerController; }
    static vec3 place() { return player().transform().position(); }
    static bool over() { return game().GameState() == RunState::GameOver; }

    // The place, speed and direction are set inside the builder, so the car has them before it
    // starts to drive. `ahead` counts from where the player is at this moment.
    static BKL_CarController& put_car(float x, float ahead, float speed, bool reverse = false) {
        return build_asleep([&]() -> Object& {
                   Object& car = make_traffic_car(traffic_cars[2]);
                   car.transform().set_position({x, 1, place().z + ahead});
                   auto& driver = car.need<BKL_CarController>();
                   driver.speed = speed;
                   driver.turnTime = 0.6f;
                   driver.isReverseCar = reverse;
                   return car;
               })
            .need<BKL_CarController>();
    }
    static float x_of(const Component& car) { return car.transform().position().x; }
    // Presses once a frame until the speed is reached, so it has to be one that the car can get
    // to. The car drives on meanwhile.
    void speed_up_to(float speed) {
        while (player().currentSpeed() < speed) {
            player().TurnSpeedButton();
            frames(1);
        }
    }
};

TEST_F(BrakkleRace, TheCarKeepsToItsLanesHoweverFastAndOftenItChangesThem) {
    speed_up_to(90);
    const int ways[] = {-1, -1, -1, 1, 1, 1, 1, 1, -1, 1, -1, -1};
    float lane = 0;
    for (const int way : ways) {
        way < 0 ? player().TurnLeftButton() : player().TurnRightButton();
        // Lanes are 4 apart and end at 8 on either side. The twelve turns lead to -4, -8, -8, -4,
        // 0, 4, 8, 8, 4, 8, 4 and 0.
        const float from = std::exchange(lane, std::clamp(lane + static_cast<float>(way) * 4, -8.0f, 8.0f));
        frames(6);
        // Pressed only while a change is under way. At the edge of the road the car didn't turn,
        // so there this press would count and spoil the lane that is expected.
        if (lane != from) player().TurnLeftButton();  // too early: does nothing
        frames(18);
        EXPECT_NEAR(place().x, lane, 0.01f);
        EXPECT_NEAR(Camera::main()->transform().position().x, lane, 0.3f);
    }
    EXPECT_NEAR(player().transform().forward().z, 1, 1e-4f);
}

TEST_F(BrakkleRace, TheScoreCountsHalfSecondsAndNotTheWay) {
    const int before = BKL_ScoreManager::Instance->Score();
    speed_up_to(150);
    pass_seconds(3);
    // Three seconds are six half seconds, give or take one for the frames spent on speeding up. At
    // 150 a score by distance would be far higher.
    EXPECT_NEAR(BKL_ScoreManager::Instance->Score() - before, 6, 1);
}

TEST_F(BrakkleRace, TrafficTurnsAwayFromWhatIsCloseAhead) {
    for (const float lane : {-8.0f, 0.0f, 8.0f}) {
        // Puts the three groups 100, 260 and 420 ahead, far enough apart that they don't get into
        // each other's way.
        const float far = 260 + 20 * lane;
        const BKL_CarController& car = put_car(lane, far, 14);
        // 14 ahead and slower by 6: close enough for the car behind to turn aside. The oncoming
        // one is 86 beyond this, so neither of them has a reason to move.
        const BKL_CarController& slow = put_car(lane, far + 14, 8);
        const BKL_CarController& oncoming = put_car(lane, far + 100, 8, true);
        pass_seconds(1);
        EXPECT_NEAR(std::abs(x_of(car) - lane), 4, 0.05f) << lane;
        // From an outer lane the only way is inwards: -8 has to become -4, not -12.
        EXPECT_LE(std::abs(x_of(car)), 8.01f);
        EXPECT_EQ(x_of(slow), lane);
        EXPECT_EQ(x_of(oncoming), lane);
    }
}

TEST_F(BrakkleRace, EveryCrashEndsTheRunWithTheWreckInView) {
    for (const float speed : {45.0f, 95.0f, 220.0f})
        for (const float lane : {-8.0f, 0.0f, 8.0f}) {
            // A crash ends the run, so each of the nine pairs of speed and lane needs a new race.
            begin();
            // The race starts in the middle, so an outer lane takes two changes, and 25 frames let
            // each one finish before the next press.
            for (int i = 0; i < 2 && lane != 0; ++i) {
                lane < 0 ? player().TurnLeftButton() : player().TurnRightButton();
                frames(25);
            }
            speed_up_to(speed);
            BKL_CarController& car = put_car(lane, 40, 10);
            // Even the slowest case hits in time: 45 against 10 closes the 40 in about 1.14
            // seconds.
            pass_seconds(1.5);
            ASSERT_TRUE(over()) << speed;
            EXPECT_TRUE(car.stopMoving());
            // Lets the wreck tumble and come to rest before its place on the screen is judged, as
            // a share of width and height.
            pass_seconds(4);
            const vec2 screen = Camera::main()->screen_size();
            const vec2 wreck = Camera::main()->to_screen(place()) / screen;
            EXPECT_GT(wreck.x, 0.1f);
            EXPECT_LT(wreck.x, 0.9f);
            EXPECT_GT(wreck.y, 0.05f);
            EXPECT_LT(wreck.y, 0.7f);
            EXPECT_LT(std::abs(place().x), 11) << "it stays on the road";
            // The wreck must not have sunk through the road either.
            EXPECT_GT(place().y, 0.3f);
        }
}

TEST_F(BrakkleRace, ACarThatWasHitComesBackAsNew) {
    BKL_CarController& car = put_car(0, 30, 10);
    while (!over()) frames(1);
    pass_seconds(1);
    // Switched off, moved and switched on again, as a car that is used a second time. Waking has
    // to undo the crash: the car drives its 10 in a second again and stands level at height 1.
    car.object().set_active(false);
    car.transform().set_position({-4, 1, place().z + 200});
    car.object().set_active(true);
    const float from = car.transform().position().z;
    pass_seconds(1);
    EXPECT_NEAR(car.transform().position().z, from + 10, 0.5f);
    EXPECT_EQ(car.transform().position().y, 1);
}

}  // namespace
}  // namespace vt::racing
