// Flies in the game's own scene without a display.
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/storage/preferences.h"
#include "games/arcade/sky_hover/game_manager.h"
#include "games/arcade/sky_hover/models.h"
#include "games/arcade/sky_hover/obstacle_controllers.h"
#include "games/arcade/sky_hover/path_controllers.h"
#include "games/arcade/sky_hover/player_controller.h"
#include "games/arcade/sky_hover/segments.h"
#include "games/arcade/sky_hover/ships.h"
#include "tests/engine/engine_fixture.h"

namespace vt::sky_hover {
namespace {

// Flies the real scene frame by frame. `fly_safely` is for tests of track, steering and score,
// `pass_seconds` for those in which the ship must hit or take something.
class SkyHoverFlight : public EngineTest {
  protected:
    // The flag is static and would otherwise carry over from one test to the next.
    SkyHoverFlight() { ZephraneGameManager::isRestart = false; }

    void load() {
        Scenes::load(game_scene);
        frames(3);
    }
    void open(float speed = 85) {
        load();
        ship().MovingSpeed = speed;
        game().PlayingGame();
    }
    /// Nothing can be hit in these.
    void fly_safely(int count, double step = 1.0 / 60) {
        for (int i = 0; i < count; ++i) {
            // Switched off anew before each frame, so that it stays off even if the game switches
            // it on in between.
            ship().need<Collider3>().set_enabled(false);
            engine_.frame(step);
        }
    }
    void hold(float share) {
        const vec2 size = Surface::screen_size();
        InputFeed::press(0, {size.x * share, size.y * 0.4f});
    }
    static vec3 place() { return ship().transform().position(); }
    static float tilt() {
        const float degrees = ship().transform().degrees().z;
        // Turns 0 to 360 into a signed angle: 340 becomes -20, a tilt to the right.
        return degrees > 180 ? degrees - 360 : degrees;
    }
    static std::vector<Object*> segments() {
        std::vector<Object*> all;
        for (Model* model : all_of<Model>())
            if (model->object().name() == "Segment") all.push_back(&model->object());
        // Sorted by z, so the front is the segment farthest behind and the back the one farthest
        // ahead.
        std::sort(all.begin(), all.end(), [](Object* a, Object* b) {
            return a->transform().position().z < b->transform().position().z;
        });
        return all;
    }

    static ZephraneGameManager& game() { return *ZephraneGameManager::Instance; }
    static ZephranePlayerController& ship() { return *ZephranePlayerController::Instance; }
    static int score() { return ZephraneScoreManager::Instance->Score(); }
};

// Runs a minute at speed 200 with 60 and with 10 frames a second; at 10 the ship leaps 20 units a
// frame, which leaves the track less time to be renewed.
TEST_F(SkyHoverFlight, TheTrackHasNoGapAtFullSpeed) {
    for (const double step : {1.0 / 60, 1.0 / 10}) {
        open(200);
        const int moments = static_cast<int>(60 / step);
        for (int i = 0; i < moments; ++i) {
            fly_safely(1, step);
            const auto track = segments();
            // A segment's position is its middle, so half a depth is taken off or added to get its
            // ends.
            const float first = track.front()->transform().position().z - segment_depth / 2;
            const float last = track.back()->transform().position().z + segment_depth / 2;
            ASSERT_LE(first, place().z - 60) << "at " << i * step << " s";
            ASSERT_GE(last, place().z + 640) << "at " << i * step << " s";
            // The whole stretch must be as long as its segments together, which shows gaps and
            // overlaps between them.
            ASSERT_NEAR(last - first, segment_depth * static_cast<float>(track.size()), 1);
            // Keeps the track from passing the test by simply growing.
            ASSERT_LE(track.size(), 6u);
        }
        // A minute at 200 makes 12000 units; this proves that the ship really flew.
        EXPECT_GT(place().z, 11900);
    }
}

TEST_F(SkyHoverFlight, HoldingASideSlidesAndTiltsTheShipUpToItsLimits) {
    open();
    hold(0.2f);
    fly_safely(48);
    // The ship slides 30 units a second, so 48 frames, or 0.8 s, make 24.
    EXPECT_NEAR(place().x, -24, 1);
    EXPECT_NEAR(tilt(), 20, 1);
    fly_safely(160);
    // Another 160 frames would lead to -104, so the limit of -95 must have stopped it.
    EXPECT_FLOAT_EQ(place().x, -95);
    EXPECT_NEAR(tilt(), 20, 0.1f);
    InputFeed::release(0, {0, 0});
    fly_safely(32);
    EXPECT_NEAR(tilt(), 0, 0.01f);
    hold(0.5f);
    fly_safely(60);
    // One second at 30 units leads from -95 to -65.
    EXPECT_NEAR(place().x, -65, 1) << "the middle steers right";
    EXPECT_NEAR(tilt(), -20, 1);
}

TEST_F(SkyHoverFlight, GetsFasterEvery300PointsAndChangesTheLandEvery500) {
    open(45);
    const Color first = game().groundMaterial->color();
    // Each pair checks the speed just before a threshold or right on it: 299 still has the old
    // speed, 300 the new one.
    for (const auto& [points, speed] : {std::pair(299, 45.0f), {300, 50}, {599, 50}, {600, 55}}) {
        while (score() < points) fly_safely(1);
        // Gives the game two more frames to act on the score.
        fly_safely(2);
        EXPECT_EQ(ship().MovingSpeed, speed) << "at " << points;
    }
    while (score() < 720) fly_safely(1);
    // Looked at from 720 points on, past the change at 500 and before another would be due at
    // 1000.
    EXPECT_EQ(game().groundMaterial->color(), game().listEnvironmentPath[1].groundColor);
    EXPECT_NE(game().groundMaterial->color(), first);
}

TEST_F(SkyHoverFlight, ACrashEndsTheRunWhichGoesOnWhereItStopped) {
    open();
    Object* pine = nullptr;
    for (Object* each : all_tagged("Finish"))
        if (each->name() == "Pine") pine = each;
    ASSERT_TRUE(pine);
    // Right in the way during the first second, when a hit must not count yet.
    pine->transform().set_position({0, 0, 40});
    pass_seconds(1);
    EXPECT_EQ(game().GameState(), ZephraneGameState::Playing) << "nothing is hit while the ship blinks";
    pass_seconds(1.5);
    hold(0.2f);
    pass_seconds(0.3);
    // The ship needs about 0.18 s for 15 units at speed 85 and slides some 5 to the left
    // meanwhile, so the pine stands 4 to the left. Taking off `flight_height` puts it below the
    // ship's own height.
    pine->transform().set_position(place() + vec3(-4, -flight_height, 15));
    pass_seconds(0.3);
    EXPECT_EQ(game().GameState(), ZephraneGameState::GameOver);
    InputFeed::release(0, {0, 0});
    // The ship must still be tilted here, or the check for level flight after going on would show
    // nothing.
    EXPECT_GT(tilt(), 5);
    const float stopped = place().z;
    const int points = score();
    pass_seconds(2);
    EXPECT_EQ(place().z, stopped);
    game().PlayingGame();
    game().PlayingGame();
    pass_seconds(1);
    EXPECT_GT(place().z, stopped + 80);
    EXPECT_NEAR(tilt(), 0, 0.01f) << "it flies on level";
    // A second brings about 20 points; counted twice it would be 40.
    EXPECT_NEAR(score(), points + 20, 2) << "counted once, though two buttons were pressed at once";
}

TEST_F(SkyHoverFlight, ATakenCoinIsBackOnTheNextPassAndRestsThen) {
    open();
    Object& segment = *segments()[2];
    Object& coin = segment.at("Coin");
    const int coins = ZephraneCoinManager::Instance->Coins();
    // Three seconds at 85 make 255 units, enough to pass a coin 230 ahead. `pass_seconds` leaves
    // the ship's collider on, without which the coin couldn't be taken.
    coin.transform().set_position(place() + vec3(0, 0, 230));
    pass_seconds(3);
    EXPECT_EQ(ZephraneCoinManager::Instance->Coins(), coins + 1);
    EXPECT_FALSE(coin.need<Model>().enabled());
    // Switching the segment off and on stands for its next pass along the track.
    segment.set_active(false);
    segment.set_active(true);
    frames(3);
    EXPECT_TRUE(coin.need<Model>().enabled());
    const vec3 size = coin.transform().local_scale();
    frames(20);
    // On the pass after it was taken the coin is visible but keeps its size; on the one after that
    // it grows again.
    EXPECT_EQ(coin.transform().local_scale(), size);
    segment.set_active(false);
    segment.set_active(true);
    frames(20);
    EXPECT_GT(coin.transform().local_scale().x, size.x);
}

TEST_F(SkyHoverFlight, FliesTheChosenShipAlsoWhenTheStoreNamesNone) {
    // Numbers outside the list go to its nearest end: 99 flies the last ship, 4, and -1 the first.
    for (const auto& [stored, shown] : {std::pair(2, 2), {99, 4}, {-1, 0}}) {
        Preferences::set("BRISQUET_CURRENT_CHARACTER", stored);
        load();
        EXPECT_EQ(ship().need<Model>().mesh, ship_of(shown).mesh) << stored;
    }
}

class SkyHoverObstacles : public EngineTest {
  protected:
    static Object& make(const MeshPtr& mesh, vec3 place) {
        return Model::make("Obstacle", mesh, nullptr, place).object();
    }
};

TEST_F(SkyHoverObstacles, AWallSlidesBetweenTheSideWalls) {
    Ref<Object> wall;
    load([&] { wall = make(wall_mesh(), {0, 0, 60}); });
    // The limits hold for the wall's sides, so its middle only gets to 20 less half its width.
    const float half = wall_mesh()->bounds().size().x / 2;
    auto& controller = wall->add<ZephraneMovingWallController>();
    controller.Move({-20, 0, 0}, {20, 0, 0}, 20);
    const auto x = [&] { return wall->transform().position().x; };
    // The times add up, each going on from the one before. The first leg goes left from the middle
    // and takes a second although it is half as long; each full crossing takes a second too.
    for (const auto& [seconds, at] :
         {std::pair(0.5, -(20 - half) / 2), {0.5, half - 20}, {1, 20 - half}, {1, half - 20}}) {
        pass_seconds(seconds);
        EXPECT_NEAR(x(), at, 1.5f);
    }
    EXPECT_FLOAT_EQ(wall->transform().position().z, 60);
}

// A wall that starts with its middle on the limit must still set off; after 100 frames it has to
// be inside.
TEST_F(SkyHoverObstacles, AWallAtItsLimitStopsNothing) {
    Ref<Object> wall;
    load([&] { wall = make(wall_mesh(), {-20, 0, 0}); });
    wall->add<ZephraneMovingWallController>().Move({-20, 0, 0}, {20, 0, 0}, 20);
    frames(100);
    EXPECT_LT(std::abs(wall->transform().position().x), 20);
}

TEST_F(SkyHoverObstacles, BoxesRollToBothSidesAndComeBack) {
    Ref<Object> box;
    load([&] {
        // Half an edge up, the box stands on the ground at height 0.
        box = make(box_mesh(), {3, box_edge / 2, 7});
        Object::make("Segment").add<ZephraneRollingBoxsPathController>([&](auto& controller) {
            controller.obstacles = {box};
            controller.edge = box_edge;
            controller.rotatingTime = {1, 1};
        });
    });
    const auto expect = [&](float x) {
        const vec3 place = box->transform().position();
        EXPECT_NEAR(place.x, x, 0.01f);
        EXPECT_NEAR(place.y, box_edge / 2, 0.01f);
        EXPECT_EQ(place.z, 7);
    };
    // `std::exchange` below hands out 14 once and 15 from then on, so each roll is looked at
    // halfway and at its end.
    int wait = 14;  // the first step was taken when the scene began
    // Rolls of 8 units: two to the left of 3, two back, two to the right and two back.
    for (const float x : {-5, -13, -5, 3, 11, 19, 11, 3}) {
        frames(std::exchange(wait, 15));
        // Halfway through a quarter turn a square box stands on its edge, with its middle 0.71
        // edges high instead of 0.5.
        EXPECT_GT(box->transform().position().y, box_edge / 2 + 1) << "on its edge";
        frames(15);
        expect(x);
    }
}

}  // namespace
}  // namespace vt::sky_hover
