// What happens on the track, in the game's own scene without a display.
#include "engine/storage/preferences.h"
#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/player_controller.h"
#include "games/snake_merge/snake/pool_manager.h"
#include "games/snake_merge/snake/scene_loader.h"
#include "games/snake_merge/snake/services.h"
#include "games/snake_merge/snake/skins.h"
#include "games/snake_merge/snake/track.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"

namespace vt::snake {
namespace {

// Each test starts in a freshly loaded run with empty preferences, three frames in. The helpers
// reach the scene's objects through their static instances, so they follow a scene that is loaded
// again. The destructor looks for failed callbacks, which show up just in the log.
class SnakeRun : public EngineTest {
  protected:
    SnakeRun() {
        Preferences::remove_all();
        PlayerDatManager::GetInstance().InitGameDate();
        Scenes::load(ingame_scene);
        frames(3);
    }
    ~SnakeRun() override {
        EXPECT_THAT(logged(), testing::Not(testing::Contains(testing::HasSubstr("callback"))))
            << "a callback failed";
    }

    static K_V_PlayerController& snake() { return *K_V_PlayerController::Instance; }
    static K_V_PoolManager& pools() { return *K_V_PoolManager::Instance; }
    static float z() { return snake().transform().position().z; }
    static int links() { return std::stoi(snake().textMesh->text); }
    static int score() { return services().ScoreManager.CurrentScore; }
    // A point on the ground in the snake's own lane, that many units before its head.
    static vec3 ahead(float distance) { return {snake().transform().position().x, 0, z() + distance}; }

    // Takes a block from the pool as the track does and then sets its count, since a pooled block
    // may carry the number of an earlier use.
    static Object& put_block(int number, float distance) {
        Object& block = pools().blocks_of(K_V_BlockType::EASY).take(ahead(distance));
        block.need<K_V_BlockController>().InitValues(number);
        return block;
    }
};

// The third second adds 12 units, the full speed at the start. Ten links are the head and nine
// body parts, so the last part trails by about 9 * 1.2 = 10.8 units.
TEST_F(SnakeRun, TheSnakeGathersSpeedAndUnrolls) {
    EXPECT_EQ(links(), 10);
    pass_seconds(2);
    EXPECT_NEAR(z(), 12, 1);
    pass_seconds(1);
    EXPECT_NEAR(z(), 24, 1.5);
    const std::vector<Object*>& parts = pools().bodyParts.taken();
    ASSERT_EQ(parts.size(), 9u);
    EXPECT_NEAR(z() - parts.back()->transform().position().z, 9 * 1.2, 1.2);
}

TEST_F(SnakeRun, ABlockCostsALinkAndGivesAPointForEachCount) {
    // A count of 3 takes the links from 10 to 7 and leaves 6 body parts. The best score is kept at
    // once, while the run still goes on.
    put_block(3, 5);
    pass_seconds(3);
    EXPECT_GT(z(), 10) << "it is out of the way";
    EXPECT_EQ(score(), 3);
    EXPECT_EQ(links(), 7);
    EXPECT_EQ(services().ScoreManager.BestScore(), 3);
    EXPECT_EQ(pools().bodyParts.taken().size(), 6u);
}

// At 15 frames a second and a speed of 30 the head moves 2 units a frame, so a check of its place
// alone could miss a block. The block must cost exactly its 3 links at each rate.
TEST_F(SnakeRun, TheFastestSnakeRunsThroughNoBlockOnASlowPhone) {
    for (const int rate : {15, 20, 30, 60}) {
        Scenes::load(ingame_scene);
        pass_seconds(2.1);
        // This score brings the speed ramp to its maximum of 30.
        services().ScoreManager.CurrentScore = 540;
        frames(2);
        // Clears what the track has laid itself, so that the 3 links lost can come from the test's
        // block alone.
        for (Pool& obstacles : pools().obstacles) obstacles.free_all();
        pools().blocks_of(K_V_BlockType::EASY).free_all();
        put_block(3, 8);
        // One second of play, whatever the rate.
        for (int i = 0; i < rate; ++i) engine_.frame(1.0 / rate);
        EXPECT_EQ(links(), 7) << rate;
    }
}

TEST_F(SnakeRun, AShieldBreaksWholeBlocksButHelpsAgainstNothingElse) {
    // The block's full count of 7 goes to the score and no link is lost. The obstacle that follows
    // still costs one, although the shield is on.
    put_block(7, 12);
    pass_seconds(1);
    snake().EnableAllShields();
    pass_seconds(1.5);
    EXPECT_EQ(score(), 7);
    EXPECT_EQ(links(), 10);
    pools().obstacles.front().take(ahead(3));
    frames(13);
    EXPECT_EQ(links(), 9);
    pass_seconds(4);
    EXPECT_FALSE(snake().IsImmortal());
}

TEST_F(SnakeRun, AShieldLeavesEveryLinkThoughSomeAreLostMeanwhile) {
    // Thirty links make a long snake, so the obstacle can cost several while the shield comes and
    // goes.
    for (int i = 0; i < 20; ++i) snake().AddBodyPart();
    pass_seconds(2);
    pools().obstacles.front().take(ahead(3));
    // Set before the shield starts, and short, so that it must be gone from the remaining links
    // well within the 90 frames.
    snake().activeShieldTime = 0.1f;
    snake().EnableAllShields();
    frames(90);
    EXPECT_LT(links(), 25);
    for (const Object* part : pools().bodyParts.taken())
        EXPECT_FALSE(part->at("Shield").active()) << "it would stay for good";
}

// The snake touches a thing for more than one frame. An adder of 4 must still make 14 links of 10,
// and a coin count as one.
TEST_F(SnakeRun, WhatItTakesCountsOnce) {
    Object& adder = pools().bodyPartAdders.take(ahead(4));
    adder.need<K_V_BodyPartAdder>().InitValues(4);
    K_V_IngameManager::Instance->CreateCoinItem(ahead(6));
    pass_seconds(2);
    EXPECT_EQ(links(), 14);
    EXPECT_EQ(services().CoinManager.CollectedCoins, 1);
    EXPECT_FALSE(adder.active());
    EXPECT_EQ(skins.coins(), 500) << "coins of the run are not the player's yet";
    pass_seconds(1);
    for (const Object* part : pools().bodyParts.taken())
        EXPECT_EQ(part->transform().local_scale(), vec3(1)) << "the wave has passed";
}

TEST_F(SnakeRun, TheMagnetDrawsWhatLiesAhead) {
    K_V_IngameManager& game = *K_V_IngameManager::Instance;
    pass_seconds(2.5);
    // Both coins lie 5 units aside, out of the snake's reach. The one 15 units ahead is drawn in,
    // the one 3 units behind is left.
    game.CreateCoinItem(ahead(15) + vec3(5, 0, 0));
    game.CreateCoinItem(ahead(-3) + vec3(5, 0, 0));
    snake().magnetModeTime = 1;
    snake().SetMagetMode(true);
    pass_seconds(0.8);
    EXPECT_EQ(services().CoinManager.CollectedCoins, 1);
    // Together 1.1 seconds, just past the magnet's time of 1.
    pass_seconds(0.3);
    EXPECT_FALSE(snake().IsOnMagnetMode());
}

TEST_F(SnakeRun, AllOfTheSnakeWearsTheChosenSkin) {
    skins.choose(3);
    // The fixture has loaded the scene with the old skin, so it is loaded again after the choice.
    Scenes::load(ingame_scene);
    frames(3);
    EXPECT_EQ(snake().need<Model>().mesh, skin_of(3).head.mesh);
    EXPECT_EQ(pools().bodyParts.taken().front()->need<Model>().mesh, skin_of(3).body.mesh);
}

TEST_F(SnakeRun, TheTrackGoesOnWithTenTiles) {
    for (int i = 0; i < 180; ++i) {
        // Clears the way every 6 frames, 180 times over, so that nothing ends the run before the
        // tiles have been used again.
        for (Pool& obstacles : pools().obstacles) obstacles.free_all();
        pools().blocks_of(K_V_BlockType::EASY).free_all();
        frames(6);
    }
    EXPECT_GT(z(), 150);
    std::vector<float> places;
    for (const Object* tile : pools().grounds.taken()) places.push_back(tile->transform().position().z);
    ASSERT_EQ(places.size(), 10u);
    // The pool needn't list the tiles in the order of the track. Sorted, ten tiles 15 units apart
    // show neither a gap nor an overlap.
    std::sort(places.begin(), places.end());
    for (std::size_t i = 1; i < places.size(); ++i) EXPECT_FLOAT_EQ(places[i] - places[i - 1], 15);
    EXPECT_GT(places.back(), z() + 100);
}

TEST_F(SnakeRun, APauseHoldsTheSnakeAndTheLastLinkEndsTheRun) {
    pass_seconds(2.5);
    K_V_IngameManager& game = *K_V_IngameManager::Instance;
    game.PauseGame();
    const float before = z();
    pass_seconds(1);
    EXPECT_EQ(z(), before);
    game.UnPauseGame();
    // Ten links against a count of 50: each touch takes a link and gives a point, so the run ends
    // with a score of 10.
    put_block(50, 2);
    pass_seconds(4);
    EXPECT_EQ(game.IngameState(), K_V_IngameState::Ingame_GameOver);
    EXPECT_EQ(score(), 10) << "the last touch counts, too";
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), testing::HasSubstr(R"("ScoresList":["10"])"));
    EXPECT_NEAR(K_V_PlayerController::GetBestDistance(), before, 12);
}

}  // namespace
}  // namespace vt::snake
