// Flies in the game's own scene without a display.
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/things.h"
#include "tests/engine/engine_fixture.h"
#include "tests/games/arcade_template/hover_craft/pilot.h"

namespace vt::hover_craft {
namespace {

using enum MagluntObstacleType;

// Each test flies in the loaded scene and fails at its end if an error was logged. load() only
// brings the scene up, open() also starts a run; put() and dig() then change the path in relation
// to where the craft is at that moment.
class Flight : public EngineTest {
  protected:
    ~Flight() override { EXPECT_THAT(logged(), testing::IsEmpty()) << "errors"; }

    void load(float speed = 15) {
        // The speed has to be stored before the scene is loaded, because the craft takes it over
        // then.
        Preferences::set("MagluntPlayerControllerSpeed", speed);
        logged().clear();
        Scenes::load("Maglunt");
        frames(3);
        // Keeps errors only, so that lesser messages don't fail the check in the destructor.
        set_log_sink([](LogLevel level, std::string_view text) {
            if (level == LogLevel::error) logged().emplace_back(text);
        });
    }
    void open(float speed = 15) {
        load(speed);
        game().StartGame();
    }
    /// Puts something on the path, so far ahead of the craft.
    static Object& put(Object& thing, float ahead, float z = 0) {
        vec3 place = craft().transform().position();
        // The path runs along x and its lanes lie side by side along z. Things hover at the
        // craft's height, except for the rock, which rests on the ground and so has its middle
        // half its size above it.
        place.x += ahead;
        place.z = z;
        if (thing.name() == "RollingRock") place.y = rock_size / 2;
        thing.transform().set_position(place);
        return thing;
    }
    /// Takes away the middle lane from there on.
    static void dig(float ahead) {
        // Compares where packs begin. A negative distance reaches behind the craft, so dig(-60)
        // also takes the floor from under it.
        for (Object* pack : all_tagged("Path"))
            if (pack->transform().position().x > craft().transform().position().x + ahead)
                pack->at("Middle").set_active(false);
    }

    static MagluntGameManager& game() { return *MagluntGameManager::Instance; }
    static MagluntPlayerController& craft() { return *game().playerController; }
    static bool playing() { return game().GameState() == MagluntGameState::Playing; }
    static int score() { return MagluntScoreManager::Instance->Score(); }
};

TEST_F(Flight, AnOddStoredSpeedIsTheNearestThatCanBeChosen) {
    // The choices are 15, 30 and 45: 31 goes to 30, and what lies outside the range goes to the
    // nearer end.
    for (const auto& [stored, chosen] : {std::pair(-4.0f, 15.0f), {7, 15}, {31, 30}, {1e9f, 45}}) {
        load(stored);
        EXPECT_EQ(craft().normalSpeed, chosen);
    }
}

int lanes_beside(const Object& obstacle) {
    constexpr float half_width = 0.6f;
    std::vector<Pilot::Block> blocks = Pilot::look();
    // Pilot::look() lists all obstacles and holes, so what bears another name is dropped first. A
    // second obstacle of the same kind in the scene would be counted along with this one.
    std::erase_if(blocks, [&](const Pilot::Block& block) { return block.name != obstacle.name(); });
    int lanes = 0;
    for (float z = -outer_lane; z <= outer_lane; z += lane_width)
        lanes += std::none_of(blocks.begin(), blocks.end(), [z](const Pilot::Block& block) {
            return block.right < z + half_width && block.left > z - half_width;
        });
    return lanes;
}

TEST_F(Flight, EveryObstacleLeavesAWayAndStandsStillInTime) {
    struct Case {
        MagluntObstacleType type;
        std::vector<float> places;  // across the path
        int least, most;            // lanes that are free
    };
    const std::vector<float> all{6, 3, 0, -3, -6}, inner{3, 0, -3};
    const Case cases[] = {{BOXES, {0}, 1, 2},
                          {ROLLING_ROCK, all, 4, 4},
                          {LEFT_BARRIER, {7.5f}, 2, 2},
                          {RIGHT_BARRIER, {-7.5f}, 2, 2},
                          {PYRAMID, all, 4, 4},
                          {ROTATING_WALL, all, 2, 3},
                          {SPINDLE, inner, 2, 2},
                          {HINGE, {4.5f, -1.5f, -4.5f}, 3, 3},
                          {BOMB, all, 4, 4},
                          {ROLLING_BALL, {6, -6}, 4, 4}};
    load();
    // The scene brings obstacles of its own, which would mix with the one that is being measured.
    for (Object* tagged : all_tagged("Obstacle")) tagged->set_active(false);
    for (const Case& each : cases)
        for (const float z : each.places) {
            Object& obstacle = put(make_obstacle(each.type), 20, z);
            // put() sets things at the craft's height. These kinds are measured from the ground
            // up, so they are lowered again by that height.
            if (each.type != BOMB && each.type != ROLLING_BALL && each.type != ROLLING_ROCK)
                obstacle.transform().move({0, -craft_height, 0});
            // At 15 a craft needs 20 / 15 = 1.33 seconds to get there, so this is the picture just
            // before it would arrive.
            pass_seconds(1.3);
            const int lanes = lanes_beside(obstacle);
            EXPECT_GE(lanes, each.least) << obstacle.name() << " at " << z;
            EXPECT_LE(lanes, each.most) << obstacle.name() << " at " << z;
            // Removed at once, so that the next case with the same name doesn't find this one too.
            destroy_now(obstacle);
        }
}

TEST_F(Flight, AHitEndsTheRunOnceAndNoPointsComeAfterIt) {
    open();
    const int runs = MagluntGameManager::GameCount();
    // At 15 that is some 37 units, enough to leave the first pack behind.
    pass_seconds(2.5);
    EXPECT_EQ(score(), 1) << "the first pack lies behind";
    put(make_obstacle(ROLLING_ROCK), 5);
    // The craft covers 15 * 0.35 = 5.25 units in this time, just over the 5 to the rock.
    pass_seconds(0.35);
    EXPECT_FALSE(playing());
    pass_seconds(0.3);
    EXPECT_FALSE(craft().object().active());
    pass_seconds(4);
    EXPECT_EQ(score(), 1);
    // The number of runs is compared only after the long wait, so a second end of the same run
    // would show.
    EXPECT_EQ(MagluntGameManager::GameCount(), runs + 1);
}

TEST_F(Flight, AHoleEndsItOnceTooAndPacksCountUntilTheResult) {
    struct Case {
        float speed, fallen_at;
        int points;
    };
    // The third pack lies behind at 90.
    for (const Case& each : {Case{15, 80, 2}, {15, 85, 3}, {30, 80, 3}, {45, 80, 3}}) {
        // From 80 at 15 the line at 90 is 10 / 15 = 0.67 seconds away, too late for a third point.
        // From 85 it is 0.33 seconds, and from 80 it is 0.33 at 30 and 0.22 at 45, which is still
        // before the result.
        open(each.speed);
        const int runs = MagluntGameManager::GameCount();
        while (craft().transform().position().x < each.fallen_at) frames(1);
        dig(-60);
        pass_seconds(0.1);
        EXPECT_FALSE(playing());
        // Just after the fall the third pack isn't passed yet in any of the cases.
        EXPECT_EQ(score(), 2);
        pass_seconds(1);
        EXPECT_EQ(score(), each.points) << each.speed << " from " << each.fallen_at;
        // The result is settled by now: however far the craft gets, neither the points nor the
        // number of runs may change any more.
        pass_seconds(5);
        EXPECT_LT(craft().transform().position().y, 0);
        EXPECT_EQ(score(), each.points) << each.speed << " from " << each.fallen_at;
        EXPECT_EQ(MagluntGameManager::GameCount(), runs + 1);
    }
}

TEST_F(Flight, LasersShootTheWayFreeAndCarryOverHolesUntilTheyEnd) {
    open();
    for (Object* tagged : all_tagged("Obstacle")) tagged->set_active(false);
    put(make_item(MagluntItemType::LASER), 3);
    // Without the laser the rock would end the run, and so would the floor that is missing from 20
    // units on. At 60 or more the craft gets to both within the first second.
    put(make_obstacle(ROLLING_ROCK), 60);
    dig(20);
    pass_seconds(1);
    EXPECT_TRUE(craft().inLaserMode());
    EXPECT_GE(craft().speed(), 60);
    EXPECT_GE(score(), 1) << "for the rock";
    pass_seconds(1.5);
    EXPECT_TRUE(playing());
    // New packs are laid while the craft flies, with a middle lane and obstacles, so both are
    // taken away again in each frame. That way the laser is all that carries the craft, and the
    // run ends soon after it runs out.
    while (playing() && craft().inLaserMode()) {
        for (Object* tagged : all_tagged("Obstacle")) tagged->set_active(false);
        dig(-60);
        frames(1);
    }
    pass_seconds(0.2);
    EXPECT_FALSE(playing());
}

TEST_F(Flight, AMagnetDrawsCoinsOutOfEveryLane) {
    open();
    for (Object* tagged : all_tagged("Obstacle")) tagged->set_active(false);
    const int coins = MagluntCoinManager::Instance->Coins();
    // The coin lies at the side, 6 units from the craft's lane. In 2 seconds the craft flies 30
    // units and is well past it, so without a magnet the count stays as it was.
    put(make_item(MagluntItemType::COIN), 12, 6);
    pass_seconds(2);
    EXPECT_EQ(MagluntCoinManager::Instance->Coins(), coins);
    // The magnet is nearer than the coin, so it is already working when the coin comes close.
    put(make_item(MagluntItemType::MAGNET), 2);
    put(make_item(MagluntItemType::COIN), 12, 6);
    pass_seconds(2);
    EXPECT_EQ(MagluntCoinManager::Instance->Coins(), coins + 1);
}

TEST_F(Flight, APathOfCoinsKeepsToOneLane) {
    load();
    game().coinFrequency = 0;
    game().coinPathFrequency = 1;
    // All packs are laid at once without a frame between them, so none is cleared away before it
    // is looked at.
    for (int i = 0; i < 100; ++i) game().CreatePath(false);
    int narrow = 0;
    float lane = 0;
    for (const Object* pack : all_tagged("Path")) {
        std::vector<float> ground;
        for (const auto& tile : pack->children())
            if (tile->active_self()) ground.push_back(tile->transform().position().z);
        // More than one tile means ordinary ground, which ends a stretch of single tiles. The next
        // stretch may choose another lane.
        if (ground.size() > 1) {
            narrow = 0;
            continue;
        }
        // The first pack of a stretch sets the lane and the others must keep to it. After the
        // count has gone up, a stretch may be nine packs long at most.
        if (narrow++ == 0) lane = ground.front();
        EXPECT_EQ(ground.front(), lane);
        EXPECT_LT(narrow, 10);
    }
}

TEST_F(Flight, GoesOnForTenMinutes) {
    int flown = 0;
    // Ten minutes are 36000 frames, spread over as many runs as it takes. The speed goes round
    // with them: 15, 30, 45 and 15 again.
    for (unsigned run = 0; flown < 10 * 60 * 60; ++run) {
        open(15.0f * static_cast<float>(1 + run % 3));
        Pilot pilot;
        for (int points = 0, since = 0; playing() && flown < 10 * 60 * 60; ++flown, ++since) {
            pilot.steer();
            frames(1);
            // exchange() stores the new score and hands back the old one, so the count of frames
            // starts again whenever a point was won. Five seconds without one mean that the craft
            // is stuck.
            if (score() != std::exchange(points, score())) since = 0;
            ASSERT_LT(since, 5 * 60) << "no pack has passed for long";
            // Packs left behind have to be removed, or their number would grow with the length of
            // the flight.
            ASSERT_LE(all_tagged("Path").size(), 14u);
        }
        // The press would outlast this pilot, the only one that knows about it, and steer the
        // craft in the next run.
        pilot.let_go();
    }
}

TEST_F(Flight, TheDepthsShowWhereTilesAreMissingAndNotBelowAWholePath) {
    open();
    for (int i = 0; i < 60; ++i) game().CreatePath(false);
    std::vector<float> depths;
    for (const Model* model : all_of<Model>())
        if (model->object().name() == "Abyss") depths.push_back(model->transform().position().x);
    int open_packs = 0;
    const auto packs = all_tagged("Path");
    for (const Object* pack : packs) {
        // The tiles of a pack begin trap_depth before its position, so the middle of the gap lies
        // that much before the middle of the pack.
        const float middle = pack->transform().position().x + pack_length / 2 - trap_depth;
        const auto& tiles = pack->children();
        if (std::all_of(tiles.begin(), tiles.end(), [](const auto& tile) { return tile->active_self(); }))
            continue;
        ++open_packs;
        EXPECT_THAT(depths, testing::Contains(testing::FloatNear(middle, 0.1f)));
    }
    // Makes sure that the loop had something to check, since a path without any gap would pass it.
    EXPECT_GT(open_packs, 0);
    // There must be clearly fewer depths than packs, which shows that whole packs go without one.
    EXPECT_LT(depths.size(), packs.size() - 3);
}

}  // namespace
}  // namespace vt::hover_craft
