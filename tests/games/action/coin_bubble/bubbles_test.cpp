/*
 * Plays the bubble stage and its start menu on the test engine: a test loads a scene, lets frames
 * or seconds pass and reads labels, preferences and component fields. Stage tests go through
 * begin_stage(), because it finds the controller they use. Menu and stage are linked by stored
 * scores, the stored stage and the controller's static sceneName and gravity, so a test that needs
 * certain values sets them before the scene loads.
 */
#include "engine/input/input.h"
#include "engine/physics/body2.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "games/action/coin_bubble/bubbles/controller.h"
#include "games/action/coin_bubble/bubbles/stage_selector.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/templates.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"

namespace vt::coin_bubble {
namespace {

using testing::ElementsAre;

class Bubbles : public EngineTest {
  protected:
    Bubbles() { Preferences::remove_all(); }

    void begin_stage() {
        Scenes::load("FZK_Stage");
        frames(2);
        game = first_of<FZKGameController>();
    }
    std::string text(const char* path) const {
        const Object* object = find_object(path);
        return object ? object->need<Label>().text : "";
    }
    static int bubbles() { return static_cast<int>(all_of<FZKBubble>().size()); }

    Ref<FZKGameController> game;
};

// A bubble of n sizes takes 2^n - 1 hits, as each hit leaves two of the next smaller size until
// the smallest vanishes. The size grows every second wave: waves 0 and 1 take 1 hit, waves 2 and 3
// take 1 + 2 = 3, and wave 10 takes 63.
TEST_F(Bubbles, EachWaveTakesMoreHits) {
    begin_stage();
    pass_seconds(1.1);
    std::vector<int> hits;
    for (int wave = 0; wave < 11; ++wave) {
        int count = 0;
        while (FZKBubble* bubble = first_of<FZKBubble>()) {
            bubble->Split();
            ++count;
            destroy_now(*find_object("Pop"));
            // No frame runs in this loop, so a doomed bubble is taken out by hand; otherwise the
            // search could return it again and the count would be wrong.
            if (bubble->object().doomed()) destroy_now(bubble->object());
        }
        hits.push_back(count);
        game->CheckBubbles();
    }
    EXPECT_THAT(hits, ElementsAre(1, 1, 3, 3, 7, 7, 15, 15, 31, 31, 63));
}

TEST_F(Bubbles, AHitMakesTwoSmallerOnesThatFlyApart) {
    begin_stage();
    Object& bubble = *create(make_bubble, {0, 0, 0});
    bubble.transform().set_local_scale(1);
    frames(1);
    create(make_shot, {0.2f, 0, 0});
    frames(3);
    const std::vector<FZKBubble*> both = all_of<FZKBubble>();
    ASSERT_EQ(both.size(), 2u) << "a shot splits one";
    EXPECT_EQ(both[0]->transform().local_scale().x, 0.9f);
    EXPECT_EQ(both[1]->transform().local_scale().x, 0.9f);
    EXPECT_GT(both[0]->need<Body2>().velocity().x, 4.9f);
    EXPECT_LT(both[1]->need<Body2>().velocity().x, -4.9f);
    EXPECT_EQ(text("TextScore"), "1");
    // both[0] is the original bubble, which shrinks and stays while a second one is created beside
    // it. The shot was its first hit, these five are hits two to six, and the seventh ends it.
    for (int hit = 2; hit <= 6; ++hit) both[0]->Split();
    EXPECT_FALSE(bubble.doomed());
    both[0]->Split();
    EXPECT_TRUE(bubble.doomed());
}

TEST_F(Bubbles, ABubbleBreaksTheFloorAndFallsInTheEnd) {
    FZKGameController::gravity = -9;
    FZKGameController::sceneName = "Level8";
    begin_stage();
    InputFeed::key_down("escape");
    frames(2);
    InputFeed::key_up("escape");
    EXPECT_EQ(Time::scale(), 1) << "no pause before the first bubble";
    pass_seconds(1.5);
    const std::size_t whole = all_of<FZKBlock>().size();
    // The bubble appears about a second into the stage, so it has fallen for some half a second
    // here.
    EXPECT_NEAR(first_of<Body2>()->velocity().y, -9 * 0.5f, 0.4f);
    first_of<Body2>()->set_velocity({0, 0});
    game->ChangeScore(42);
    pass_seconds(3);
    EXPECT_LT(all_of<FZKBlock>().size(), whole);
    for (int second = 0; second < 60 && !find_object("GameOverCanvas"); ++second) pass_seconds(1);
    EXPECT_EQ(text("GameOverCanvas/Base/TextScore"), "分数： 42");
    EXPECT_EQ(text("GameOverCanvas/Base/TextHighScore"), "最佳分数：42");
    EXPECT_EQ(Preferences::real("Level8HighScore"), 42);
    for (int frame = 0; frame < 90 && all_of<FZKBlock>().size() < whole; ++frame) frames(1);
    EXPECT_EQ(all_of<FZKBlock>().size(), whole) << "the next wave goes on behind the panel";
    PlayerDatManager::GetInstance().InitGameDate();
    game->UnRanking();
    game->UnRanking();  // pressed with two fingers
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), testing::HasSubstr(R"("ScoresList":["42"])"));
    game->GameOver(0);  // another bubble falls
    frames(2);
    EXPECT_FALSE(find_object("GameOverCanvas/Base")) << "one card at a time";
    InputFeed::key_down("escape");
    frames(2);
    EXPECT_EQ(Scenes::active(), "FZK_StartMenu");
}

TEST_F(Bubbles, TheSoundSwitchWorksWhateverIsStored) {
    for (const float stored : {0.5f, -3.0f, 1e9f}) {
        Preferences::set("SoundVolume", stored);
        Scenes::load("FZK_StartMenu");
        frames(2);
        const float before = Preferences::real("SoundVolume");
        // 0.5 and 1e9 count as on and become 1, -3 becomes 0; the press then gives 0, 0 and 1
        // respectively.
        EXPECT_EQ(before, stored > 0 ? 1 : 0);
        find_object("ButtonSound")->need<Button>().press();
        EXPECT_EQ(Preferences::real("SoundVolume"), 1 - before);
    }
}

TEST_F(Bubbles, StarsOpenStages) {
    Preferences::set("Level1HighScore", 250.0f);
    Preferences::set("Level2HighScore", 1000.0f);
    Preferences::set("CurrentStage", 99);
    Scenes::load("FZK_StartMenu");
    frames(2);
    FZKStageSelector& menu = *first_of<FZKStageSelector>();
    // 250 points fill two stars, so the bar's present width times 3 / 2 is that of three.
    const float full = menu.starBar->size().x * 3 / 2;
    EXPECT_EQ(text("Card/StageText"), "羽毛");
    EXPECT_EQ(text("Card/Best/HighScoreText"), "250");
    menu.ChangeStage(1);
    EXPECT_NEAR(menu.starBar->size().x, full, 0.01f) << "three stars, not ten";
    // One step back from the second stage is the first, and another wraps to the last, index 7.
    // The 2 + 3 stars earned are two short of what it needs.
    menu.ChangeStage(-2);
    EXPECT_EQ(text("Card/StageText"), "还需要 2 个星解锁");
    EXPECT_FALSE(menu.buttonStartGame->interactable());
    EXPECT_EQ(Preferences::integer("CurrentStage"), 7);
    // Index 5 is Level6, which five stars open.
    menu.ChangeStage(-2);
    EXPECT_TRUE(menu.buttonStartGame->interactable());
    menu.StartGame();
    EXPECT_EQ(FZKGameController::sceneName, "Level6");
    EXPECT_EQ(FZKGameController::gravity, -7);
    frames(2);
    EXPECT_EQ(Scenes::active(), "FZK_Stage");
}

}  // namespace
}  // namespace vt::coin_bubble
