// Sessions in the real scene, without a screen: turns, the flock's steps and the difficulty that is kept.
#include "engine/storage/preferences.h"
#include "games/arcade_template/follow/game_manager.h"
#include "tests/engine/engine_fixture.h"

namespace vt::follow {
namespace {

// Loads the real scene and keeps its session, but starts nothing: a test calls start() itself, so
// that it can also look at the state before. The frames after loading come before the session is
// fetched from the manager.
class TrailkinSession : public EngineTest {
  protected:
    TrailkinSession() {
        Scenes::load("Trailkin");
        frames(2);
        session_ = TK_GameManager::Instance->gameSession;
    }

    void start() { TK_GameManager::Instance->StartGame(); }
    // Mother and flock are looked up at each call instead of being kept, because
    // CreateNewCharacter() puts others in their place.
    TK_LeaderController& mother() { return *first_of<TK_LeaderController>(); }
    TK_FlockController& flock() { return *first_of<TK_FlockController>(); }
    int score() { return TK_ScoreManager::Instance->Score(); }
    // Gives up after 600 frames. The ASSERT leaves only this helper, not the test that called it,
    // so the test goes on after a failure here.
    void wait_for_turn() {
        for (int i = 0; i < 600 && !flock().allowToMove; ++i) frames(1);
        ASSERT_TRUE(flock().allowToMove);
    }
    /// A free cell beside the first of the young that isn't the next one.
    Cell wrong_way() {
        // The result is a direction, not a cell, fit for MoveInDirection(). Down is what remains
        // if none of the three is both free and wrong.
        for (const Cell way : {left, right, up}) {
            const Cell cell = flock().Position() + way;
            if (cell != mother().GetNextPosition() && session_->environmentManager->IsWalkableCeil(cell))
                return way;
        }
        return down;
    }

    Ref<TK_GameSessionController> session_;
};

TEST_F(TrailkinSession, PlaysOnAndGetsHarderUpToItsLimits) {
    EXPECT_EQ(session_->PlayerUnlockedMaxStep(), 3);
    EXPECT_FLOAT_EQ(session_->PlayerChangeDirRate(), 0.3f);
    start();
    pass_seconds(1.2);
    EXPECT_EQ(score(), 1) << "a point for the way that she begins";
    // From here on the session makes the steps of the young itself, and the test only waits for
    // the score.
    session_->run(session_->AutoInput());
    for (int turn = 2; turn <= 56; ++turn) {
        for (int i = 0; i < 1200 && score() < turn; ++i) frames(1);
        ASSERT_EQ(score(), turn);
        // Every fourth turn makes it harder. Turn 5 is the first rise, to 4 steps and a rate of
        // 0.4; from turn 21 on the rate stays at 0.8, and from turn 49 on the steps stay at 15.
        // Running to turn 56 shows that both limits hold.
        const int rises = std::min((turn - 1) / 4, 12);
        ASSERT_EQ(session_->PlayerUnlockedMaxStep(), 3 + rises) << "in turn " << turn;
        ASSERT_NEAR(session_->PlayerChangeDirRate(), 0.3f + 0.1f * std::min(rises, 5), 1e-5);
    }
    EXPECT_EQ(flock().Followers().size(), 4u);
    EXPECT_LE(session_->environmentManager->GeneratedChunks().size(), 56u);
}

TEST_F(TrailkinSession, AnOddStoredDifficultyActsAsTheNearestOne) {
    struct Stored {
        int steps, steps_then;
        float turning, turning_then;
    };
    // Both values are read from the preferences at each call, so no reload is needed between the
    // cases. Too low becomes 3 and 0.3, too high becomes 15 and 0.8, and what lies between is
    // kept.
    for (const Stored& each :
         {Stored{-1, 3, -1, 0.3f}, Stored{7, 7, 0.5f, 0.5f}, Stored{1000, 15, 9, 0.8f}}) {
        Preferences::set("MaxStepCount", each.steps);
        Preferences::set("ChangeDirRate", each.turning);
        EXPECT_EQ(session_->PlayerUnlockedMaxStep(), each.steps_then);
        EXPECT_EQ(session_->PlayerChangeDirRate(), each.turning_then);
    }
}

TEST_F(TrailkinSession, AWrongStepCostsOneAndTheLastEndsTheRun) {
    start();
    for (int left = 4; left > 0; --left) {
        wait_for_turn();
        const Cell before = flock().Position();
        flock().MoveInDirection(wrong_way());
        frames(2);
        // The loss counts at once, within two frames, while the flock's position doesn't change: a
        // wrong step leads nowhere.
        ASSERT_EQ(static_cast<int>(flock().Followers().size()), left - 1);
        EXPECT_EQ(flock().Position(), before);
        // Lets the wrong step come to its end before the next one is tried.
        pass_seconds(0.3);
    }
    EXPECT_TRUE(session_->IsSessionOver());
    EXPECT_EQ(TK_GameManager::Instance->GameState(), arcade_template::RunState::GameOver);
    // The whole run took place in the first turn, so only the point for its beginning is there.
    EXPECT_EQ(score(), 1);
    pass_seconds(10);
    EXPECT_EQ(score(), 1) << "no way begins any more";
}

TEST_F(TrailkinSession, StepsWaitForTheOneBeforeAndOnlyForTheirTurn) {
    // Steps before StartGame() are dropped, not kept for later: the flock is still on its first
    // cell when time has passed.
    flock().MoveInDirection(up);
    pass_seconds(0.2);
    EXPECT_EQ(flock().Position(), Cell(4, 4)) << "before the session";
    start();
    wait_for_turn();
    // A swipe into their own row is no wrong step. Nobody moves and nobody is lost.
    flock().MoveInDirection(down);  // where the second one stands
    frames(3);
    EXPECT_EQ(flock().Position(), Cell(4, 4));
    EXPECT_EQ(flock().Followers().size(), 4u);

    const Cell first = mother().GetNextPosition();
    flock().MoveInDirection(first - flock().Position());
    frames(2);
    ASSERT_EQ(flock().Position(), first);
    if (!flock().allowToMove) return;  // one step was all
    const Cell second = mother().GetNextPosition();
    // This swipe comes while the first step is still under way. It is remembered: two frames later
    // the flock is still on the first cell, and twelve frames after that it has made the second
    // step.
    flock().MoveInDirection(second - first);
    frames(2);
    EXPECT_EQ(flock().Position(), first);
    frames(12);
    EXPECT_EQ(flock().Position(), second);
}

TEST_F(TrailkinSession, ASwipeDuringAWrongStepIsCarriedOutWhenItLands) {
    start();
    wait_for_turn();
    flock().MoveInDirection(wrong_way());
    frames(3);
    ASSERT_EQ(flock().Followers().size(), 3u);
    const Cell next = mother().GetNextPosition();
    // The right swipe comes three frames into the wrong step. It must be neither lost nor judged
    // as a second mistake, so the flock ends on the next cell with still three young.
    flock().MoveInDirection(next - flock().Position());
    frames(15);
    EXPECT_EQ(flock().Position(), next);
    EXPECT_EQ(flock().Followers().size(), 3u);
}

TEST_F(TrailkinSession, AnotherFamilyBeginsAnew) {
    start();
    wait_for_turn();
    TK_GameManager::Instance->CreateNewCharacter();
    // After the change the mother is back on her first cell, and the counts of one and four show
    // that the old family is gone and doesn't stand beside the new one.
    frames(120);
    EXPECT_EQ(mother().CurrentIndexPosition(), Cell(4, 5));
    EXPECT_EQ(all_of<TK_LeaderController>().size(), 1u);
    EXPECT_EQ(all_of<TK_FollowerController>().size(), 4u);
    EXPECT_THAT(logged(), testing::Not(testing::Contains(testing::HasSubstr("holds nothing"))));
}

}  // namespace
}  // namespace vt::follow
