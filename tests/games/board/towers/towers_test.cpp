// Builds towers in the game's own scene without a display. Blocks are put where they are to fall.
#include "engine/input/input.h"
#include "engine/storage/preferences.h"
#include "games/board/towers/game_manager.h"
#include "games/board/towers/ui_manager.h"
#include "tests/engine/engine_fixture.h"

namespace vt::towers {
namespace {

// Each test starts with the record at 0, a newly loaded scene and the menu already left. Blocks
// are placed by hand instead of being timed, and the helpers ask for the managers on each call
// rather than keep them.
class Towers : public EngineTest {
  protected:
    Towers() {
        Preferences::set("TowersHighScore", 0);
        open();
        tap();  // leaves the menu
    }

    void open() {
        Scenes::load("Towers3D");
        frames(3);
    }
    void tap() {
        InputFeed::press(0, {300, 200});
        frames(2);
        InputFeed::release(0, {300, 200});
        frames(2);
    }
    void drop(float x) {
        TowersObstacle& block = *game().moving();
        // Stops the block before placing it, as it would otherwise move on from x before the tap
        // lets it go.
        block.movingSpeed = 0;
        block.transform().set_position({x, block.yPos, 10});
        tap();
        pass_seconds(1.3);  // until the next one shows
    }
    void stack(int blocks) {
        for (int i = 0; i < blocks; ++i) drop(0);
    }

    static TowersGameManager& game() { return *TowersGameManager::Instance(); }
    static TowersGameState state() { return TowersUIManager::Instance()->gameState; }
    static std::string shown(const char* label) { return find_object(label)->need<Label>().text; }
    static std::string score() { return TowersScoreManager::Instance()->currentScoreLabel->text; }
    static int best() { return Preferences::integer("TowersHighScore"); }
    static int size() { return std::stoi(game().towerSizeText->text); }
};

// A tower takes 5 to 10 blocks. Once the last lands, the finished blocks must be gone and a single
// block with index 0 must wait, while the score goes on: after a tower of 7 the next block makes
// 8.
TEST_F(Towers, AFinishedTowerMakesRoomForTheNext) {
    EXPECT_TRUE(game().moving()->waitingToDrop) << "the tap on the menu drops nothing";
    const int first = size();
    EXPECT_GE(first, 5);
    EXPECT_LE(first, 10);
    stack(first);
    EXPECT_EQ(score(), std::to_string(first));
    EXPECT_EQ(all_tagged("Obstacle").size(), 1u);
    EXPECT_EQ(game().moving()->index, 0);
    EXPECT_TRUE(game().moving()->waitingToDrop) << "it lands on nothing that was there before";
    EXPECT_EQ(game().currentBlockText->text, "1");

    drop(2);
    EXPECT_EQ(score(), std::to_string(first + 1));
    EXPECT_EQ(best(), 0) << "kept only when the game ends";
}

// The size is drawn anew for each tower, so towers are finished until one of ten comes up. Nine
// blocks are then stacked, as the tenth would finish that one too.
TEST_F(Towers, TenStraightBlocksStandStill) {
    while (size() != 10) stack(size());
    stack(9);
    pass_seconds(60);
    for (Object* block : all_tagged("Obstacle")) {
        if (block == &game().moving()->object()) continue;
        const Transform& place = block->transform();
        EXPECT_NEAR(place.position().x, 0, 0.03f);
        // Blocks are 1.25 apart, so the one with index 4 must rest at 3.825 + 5 = 8.825.
        EXPECT_NEAR(place.position().y, 3.825f + 1.25f * block->need<TowersObstacle>().index, 0.03f);
        EXPECT_NEAR(place.up().y, 1, 0.001f);
    }
}

TEST_F(Towers, ABlockBesideTheTowerEndsTheGame) {
    drop(-2.5f);
    drop(-2.5f);
    // Five units from the block below, so it misses the tower and the score stays at 2.
    drop(2.5f);
    pass_seconds(1);
    EXPECT_EQ(state(), TowersGameState::GAMEOVER);
    EXPECT_EQ(best(), 2);
    EXPECT_EQ(shown("Screen/GameOver/Card/Score"), "2");
    EXPECT_EQ(shown("Screen/GameOver/Card/Best"), "最佳分数：2");
    EXPECT_EQ(all_tagged("Obstacle").size(), 3u) << "what ended the game stays in view";

    game().RestartGame();
    frames(3);
    EXPECT_EQ(state(), TowersGameState::MENU);
    EXPECT_EQ(score(), "0");
    EXPECT_EQ(shown("Screen/Menu/Card/Best"), "2");
}

// The blocks lie 1.9 apart: the second touches and is counted, then slides off within the next
// three seconds, so the game ends with a record of 2.
TEST_F(Towers, ABlockThatSlidesOffLaterEndsTheGameToo) {
    drop(-1);
    drop(0.9f);  // lies beyond the edge by more than half
    EXPECT_EQ(score(), "2");
    pass_seconds(3);
    EXPECT_EQ(state(), TowersGameState::GAMEOVER);
    EXPECT_EQ(best(), 2);
}

TEST_F(Towers, AMissBehindTheMenuCountsWhenPlayResumes) {
    drop(-2.5f);
    TowersUIManager::Instance()->ShowPauseMenu();
    frames(2);
    EXPECT_EQ(Time::scale(), 0);
    TowersUIManager::Instance()->HidePauseMenu();
    frames(2);
    EXPECT_EQ(Time::scale(), 1);

    game().moving()->movingSpeed = 0;
    game().moving()->transform().set_position({2.5f, game().moving()->yPos, 10});
    tap();
    // The menu opens while the block is still falling. The press behind it and two seconds must
    // leave the state at MENU; the next tap resumes play, and the miss counts then.
    TowersUIManager::Instance()->ShowMainMenu();
    InputFeed::press(0, {300, 200});
    InputFeed::release(0, {300, 200});
    pass_seconds(2);
    ASSERT_EQ(state(), TowersGameState::MENU);
    tap();
    EXPECT_EQ(state(), TowersGameState::GAMEOVER) << "no other block would come";
}

TEST_F(Towers, AFinishedTowerCountsThoughABlockFellWithItsLast) {
    stack(size() - 1);
    // Reports a block as fallen by hand, right before the next tower's block is asked for, so both
    // come in the same step; the finished tower has to win.
    game().fell(*all_tagged("Obstacle")[1]->get<TowersObstacle>());
    game().CreateNewObstacle();  // as the last block does when it lands in the same step
    frames(10);
    EXPECT_EQ(state(), TowersGameState::PLAYING);
    EXPECT_EQ(game().moving()->index, 0);
}

TEST_F(Towers, ABlockIsDroppedOnlyOnceItShows) {
    stack(size() - 1);
    TowersObstacle& last = *game().moving();
    last.movingSpeed = 0;
    last.transform().set_position({0, last.yPos, 10});
    tap();
    // Steps frame by frame, 120 at most, until the new tower's first block exists, so that the
    // next tap comes before that block shows.
    for (int i = 0; i < 120 && game().moving()->index > 0; ++i) frames(1);
    ASSERT_EQ(game().moving()->index, 0);
    tap();
    EXPECT_TRUE(game().moving()->waitingToDrop) << "the finished tower still bursts";
    pass_seconds(1);
    tap();
    EXPECT_FALSE(game().moving()->waitingToDrop);
}

}  // namespace
}  // namespace vt::towers
