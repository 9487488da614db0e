// The rules of the field in the real scene, without a screen.
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/input/input.h"
#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/enemy.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/items.h"
#include "games/arcade_template/orbit/player.h"
#include "games/arcade_template/orbit/things.h"
#include "tests/engine/engine_fixture.h"

namespace vt::orbit {
namespace {

using Game = SpindrelGameManager;

// Runs the real scene with the generator switched off, so a test meets only what it puts there.
// Places are given against the camera's rig, which keeps them valid while the creature goes round
// the planet. The lists of foods and enemies are static and outlive a scene, which is why a test
// may call begin() again to see that they are emptied.
class SpindrelField : public EngineTest {
  protected:
    SpindrelField() { begin(); }

    // Leaves the generator running, for the test that counts what it makes; begin() builds on
    // this.
    void start() {
        Scenes::load("Spindrel");
        frames(3);
        Game::Instance->StartGame();
        frames(2);
    }
    void begin() {
        start();
        Game::Instance->generatorManager->set_active(false);  // only what a test puts there
        pass_seconds(0.7);                                    // the creature comes down
    }
    static SpindrelPlayerController& creature() { return *Game::Instance->playerController; }
    static Object& rig() { return Game::Instance->targetCameraController->object(); }
    // The planet's middle is the world's origin, so the length of the position is the height over
    // it.
    static float height() { return glm::length(creature().transform().position()); }
    /// Against the rig, whose middle is 34 above the planet's.
    static Object& put(Object& thing, vec2 place) {
        // Turned and moved with the rig: {0, -3.4} lies 34 - 3.4 = 30.6 over the planet's middle,
        // just where the creature walks.
        thing.transform().set_position(rig().transform().to_world(vec3(place, 0)));
        return thing;
    }
    // Puts a food behind the creature, enters it in Game::foods and waits up to 120 frames until
    // an enemy has come of it. The new enemy is the last in the list.
    Object& miss_food(float at_height) {
        const std::size_t before = Game::enemys.size();
        Game::foods.emplace_back(put(foods()[0](), {-9.2f, at_height}));
        for (int i = 0; i < 120 && Game::enemys.size() == before; ++i) frames(1);
        EXPECT_EQ(Game::enemys.size(), before + 1);
        const Ref<Object> enemy = Game::enemys.back();
        frames(2);
        return *enemy;
    }
};

TEST_F(SpindrelField, HoldingFliesUpToTheCeilingAndLettingGoSinks) {
    pass_seconds(0.5);
    EXPECT_NEAR(height(), 30.6f, 0.05f);
    EXPECT_TRUE(Game::isPlayerWalking);
    InputFeed::press(1, {300, 200});
    // Held for 0.3 + 1.2 seconds in all, enough to reach the ceiling near 38. The half second
    // after that shows that holding on neither lifts nor drops the creature.
    pass_seconds(0.3);
    EXPECT_FALSE(Game::isPlayerWalking);
    pass_seconds(1.2);
    const float highest = height();
    EXPECT_NEAR(highest, 38, 0.35f);
    pass_seconds(0.5);
    EXPECT_NEAR(height(), highest, 0.35f) << "hovers";
    InputFeed::release(1, {300, 200});
    pass_seconds(1.3);
    EXPECT_NEAR(height(), 30.6f, 0.05f);
}

TEST_F(SpindrelField, FoodIsAPointAndACoinACoin) {
    // The purse may hold coins from before, so only the difference counts; the score starts at 0
    // with the run.
    const int coins = SpindrelCoinManager::Instance->Coins();
    put(foods()[1](), {1.5f, -3.4f});
    put(make_coin(), {2, -3.4f});
    pass_seconds(1);
    EXPECT_EQ(SpindrelScoreManager::Instance->Score(), 1);
    EXPECT_EQ(SpindrelCoinManager::Instance->Coins(), coins + 1);
    // Food that was eaten must not turn into an enemy as missed food does.
    EXPECT_TRUE(Game::enemys.empty());
}

TEST_F(SpindrelField, MissedFoodHuntsInAChainAndMerges) {
    auto& first = miss_food(3).need<SpindrelEnemy>();
    auto& second = miss_food(3.5f).need<SpindrelEnemy>();
    EXPECT_EQ(first.target.get(), &creature().object());
    EXPECT_EQ(second.target.get(), &first.object());
    EXPECT_EQ(second.index, 1);
    // The second enemy chases the first, not the creature, and hides once it has caught up. The
    // first then stands for both: its level is 2 and it grows by a fifth, while the list still
    // holds two.
    for (int i = 0; i < 600 && second.look->enabled(); ++i) frames(1);
    EXPECT_FALSE(second.look->enabled()) << "rides hidden on the first one";
    EXPECT_EQ(first.level, 2);
    EXPECT_FLOAT_EQ(first.targetScale, second.targetScale * 1.2f);
    EXPECT_EQ(Game::enemys.size(), 2u);

    // A star takes one at a time, and the other one shows again.
    auto& star = put(make_star(), {1, -3.4f}).need<SpindrelProtecter>();
    // The star's hit destroys objects, so they are held by Ref, which turns false when its object
    // is gone. A plain reference could not be asked that afterwards.
    const Ref<Object> hit(first.object()), other(second.object()), guard(star.object());
    for (int i = 0; i < 240 && Game::enemys.size() == 2; ++i) frames(1);
    ASSERT_EQ(Game::enemys.size(), 1u);
    // The visible enemy in front is the one hit; the one that rode on it stays in the list and has
    // to be drawn again.
    EXPECT_EQ(Game::enemys.front(), other);
    EXPECT_TRUE(second.look->enabled());
    pass_seconds(0.6);
    EXPECT_FALSE(hit);
    EXPECT_FALSE(guard);
}

TEST_F(SpindrelField, AGuardHitsAnEnemyThatTurnsUpOnIt) {
    auto& star = put(make_star(), {0, -3.4f}).need<SpindrelProtecter>();
    pass_seconds(0.2);
    ASSERT_TRUE(star.canKill);
    // The star is caught first, since only a held one can kill, and then moved to where the missed
    // food is about to turn. The enemy thus appears inside the guard instead of moving into it.
    put(star.object(), {-12.4f, 3});
    miss_food(3);
    pass_seconds(1);
    EXPECT_TRUE(Game::enemys.empty());
}

TEST_F(SpindrelField, AHeldMagnetPullsFoodInAndGoes) {
    put(make_magnet(), {1, -3});
    pass_seconds(0.3);
    const auto* magnet = creature().object().get_in_children<SpindrelMagnet>();
    ASSERT_TRUE(magnet && magnet->isPlayerEatMagnet);
    // The food is 2.4 above the walking creature (-1 against -3.4), so only the magnet's pull can
    // bring it in. A held magnet hangs below the creature as a child, which is how its end is
    // noticed too.
    put(foods()[2](), {1, -1});
    pass_seconds(0.5);
    EXPECT_EQ(SpindrelScoreManager::Instance->Score(), 1) << "out of its own reach";
    pass_seconds(10);
    EXPECT_EQ(creature().object().get_in_children<SpindrelMagnet>(), nullptr);
}

TEST_F(SpindrelField, ATouchEndsTheRunOnce) {
    const int runs = Game::GameCount();
    Object& enemy = miss_food(3);
    miss_food(4);
    // Only this enemy touches the creature; the other one stays away and has to vanish all the
    // same.
    put(enemy, {0, -3.4f});
    pass_seconds(0.1);
    EXPECT_TRUE(creature().isDead);
    EXPECT_TRUE(Game::enemys.empty()) << "all of them vanish";
    // The caught creature no longer walks at -3.4, so its place is asked for anew and the food
    // lands right on it.
    const vec2 place = rig().transform().to_local(creature().transform().position());
    put(foods()[1](), place);
    pass_seconds(1.5);
    EXPECT_EQ(SpindrelScoreManager::Instance->Score(), 0) << "it eats no more";
    // The end comes late: 1.6 seconds after the touch the run still counts as playing, at 2.6 it
    // is over, and it is counted once.
    EXPECT_EQ(Game::Instance->GameState(), SpindrelGameState::Playing);
    pass_seconds(1);
    EXPECT_EQ(Game::Instance->GameState(), SpindrelGameState::GameOver);
    EXPECT_EQ(Game::GameCount(), runs + 1);
}

TEST_F(SpindrelField, TheViewTurnsUpsideDownWithTheCaughtCreature) {
    put(miss_food(3), {0, -3.4f});
    pass_seconds(0.1);
    const vec3 up = Camera::main()->transform().rotation() * vec3(0, 1, 0);
    // -1 would be exactly upside down; -0.9 allows the camera about 26 degrees of tilt.
    EXPECT_LT(glm::dot(up, glm::normalize(creature().transform().position())), -0.9f);
}

TEST_F(SpindrelField, AFoodComesEveryThreeSeconds) {
    // start() and not begin(), so that the generator stays on. Nothing is there at 2.8 seconds,
    // one food at 3.2 and two at 6.2.
    start();
    pass_seconds(2.8);
    EXPECT_TRUE(Game::foods.empty());
    pass_seconds(0.4);
    EXPECT_EQ(Game::foods.size(), 1u);
    pass_seconds(3);
    EXPECT_EQ(Game::foods.size(), 2u);
}

TEST_F(SpindrelField, ARunThatTheHostLeftLeavesNothingToTheNext) {
    miss_food(3);
    begin();
    EXPECT_TRUE(Game::enemys.empty());
    EXPECT_TRUE(Game::foods.empty());
    auto& enemy = miss_food(3).need<SpindrelEnemy>();
    // Index 0 and the creature as target show that the new enemy doesn't queue behind one from the
    // run before.
    EXPECT_EQ(enemy.index, 0);
    EXPECT_EQ(enemy.target.get(), &creature().object());
}

}  // namespace
}  // namespace vt::orbit
