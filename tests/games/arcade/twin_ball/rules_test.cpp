// What is stored, and what pickups do, without a display.
#include "engine/storage/preferences.h"
#include "engine/ui/label.h"
#include "games/arcade/twin_ball/game_controller.h"
#include "games/arcade/twin_ball/pieces.h"
#include "games/arcade/twin_ball/progress.h"
#include "games/arcade/twin_ball/scenes.h"
#include "games/arcade/twin_ball/templates.h"
#include "tests/engine/engine_fixture.h"

namespace vt::twin_ball {
namespace {

class TwinBallRules : public EngineTest {};

TEST_F(TwinBallRules, ADamagedRecordCostsNothingThatWasBoughtOrFinished) {
    PR_SaveLoad::LoadSavedGame();
    // The first load finds no record of this test's own, so these numbers are the defaults that
    // the damaged records are measured against later.
    EXPECT_EQ(PR_SaveLoad::savedGame.charInfos.size(), 20u);
    EXPECT_EQ(PR_SaveLoad::savedGame.charInfos[1].price, 25);
    EXPECT_EQ(PR_SaveLoad::savedGame.splitLevels.size(), 500u);
    PR_SaveLoad::UnlockCharacter("7");
    PR_SaveLoad::UnlockLevel(12);
    PR_SaveLoad::SaveCurrentLevel(12);
    std::string without_characters = Preferences::text("Prismo");
    without_characters.replace(without_characters.find("charInfos"), 9, "damaged");
    // Cut-off JSON, valid JSON with an empty level list, and the whole record with only the name
    // of its character list changed are among the cases. Each can fail at another step of loading.
    const std::vector<std::string> records{"", "{\"coins\":3", "{\"splitLevels\":[]}", without_characters};
    for (const std::string& damaged : records) {
        Preferences::set("Prismo", damaged);
        // Memory is emptied before each load. Otherwise what the round before left there could
        // meet the expectations without anything being read.
        PR_SaveLoad::savedGame = {};
        PR_SaveLoad::LoadSavedGame();
        const PR_GameInfo& game = PR_SaveLoad::savedGame;
        // Names and levels count from 1, indices from 0: character "7" is index 6 and level 12 is
        // index 11. Index 12 is level 13, which must stay locked. As the record under "Prismo" was
        // replaced, the unlocked ones have to come back from somewhere else.
        EXPECT_TRUE(game.charInfos[0].isUnlocked && game.charInfos[6].isUnlocked) << damaged;
        EXPECT_FALSE(game.charInfos[1].isUnlocked) << damaged;
        EXPECT_FALSE(game.splitLevels[11].IsLocked) << damaged;
        EXPECT_TRUE(game.splitLevels[12].IsLocked) << damaged;
        EXPECT_EQ(PR_SaveLoad::GetCurrentLevel(), 12) << damaged;
    }
}

TEST_F(TwinBallRules, ALevelThatIsNoneCountsAsTheFirst) {
    // There are 500 levels, so the numbers are one below the range, one above it and one far
    // outside.
    for (const int odd : {-1, 501, 1000000000}) {
        PR_SaveLoad::SaveActiveLevel(odd);
        PR_SaveLoad::SaveCurrentLevel(odd);
        EXPECT_EQ(PR_SaveLoad::GetActiveLevel(), 0) << odd;
        EXPECT_EQ(PR_SaveLoad::GetCurrentLevel(), 0) << odd << ": the next one that is finished is noted";
    }
}

TEST_F(TwinBallRules, AnOlderRecordGetsTheNewerCharacters) {
    PR_SaveLoad::LoadSavedGame();
    // Dropping the last two makes a record of 18 characters. Loading has to fill indices 18 and 19
    // with their own prices, not with blank entries.
    PR_SaveLoad::savedGame.charInfos.resize(18);
    PR_SaveLoad::SaveGameInfo();
    // Written after the save, so that nothing the save stores can replace it before loading.
    Preferences::set("CurrentVersion", "1.0.0");
    PR_SaveLoad::LoadSavedGame();
    ASSERT_EQ(PR_SaveLoad::savedGame.charInfos.size(), 20u);
    EXPECT_EQ(PR_SaveLoad::savedGame.charInfos[18].price, 120);
    EXPECT_EQ(PR_SaveLoad::savedGame.charInfos[19].price, 125);
}

TEST_F(TwinBallRules, APickupCallsOperationsByTheirNamesAndCountsOnce) {
    Scenes::load(play_scene);
    frames(3);
    const PR_GameController& game = *PR_GameController::Instance();
    Object& pickup = make_pickup();
    // The multiplier stands before the score change, so it already applies: 2.9 is cut to 2, and 2
    // times 3 gives the 6 expected below. Rounding up would give 9, and a second touch would give
    // more. The last three entries must change neither the score nor the colours.
    pickup.need<PR_Item>().touchFunctions = {{"SetScoreMultiplier", controller_tag, 2.9f},
                                             {"ChangeScore", controller_tag, 3},
                                             {"NextColor", "TouchTarget"},
                                             {"", "TouchTarget"},
                                             {"Die", ""},
                                             {"Nothing", controller_tag}};
    pickup.transform().set_position(game.playerObject->transform().position());
    frames(60);
    EXPECT_EQ(game.scoreText->text, "6");
    EXPECT_EQ(game.playerObject->colorIndex() + game.playerObject2->colorIndex(), 1) << "one ball touched it";
}

TEST_F(TwinBallRules, ASwitcherGivesBothBallsAnotherColour) {
    Scenes::load(play_scene);
    frames(3);
    const PR_GameController& game = *PR_GameController::Instance();
    // A pick that ignored the present colour would repeat it about once in four times, and would
    // come through twenty rounds with a chance of only 0.3 percent.
    for (int i = 0; i < 20; ++i) {
        const int before = game.playerObject->colorIndex();
        game.playerObject2->RandomColor({0, 1, 2, 3});
        EXPECT_NE(game.playerObject->colorIndex(), before);
        EXPECT_EQ(game.playerObject->colorIndex(), game.playerObject2->colorIndex());
    }
    // On the second call the only choice is the colour the balls already have, so there is no
    // other one to find. The call must still return and leave them at 2.
    game.playerObject->RandomColor({2});
    game.playerObject->RandomColor({2});
    EXPECT_EQ(game.playerObject2->colorIndex(), 2);
}

}  // namespace
}  // namespace vt::twin_ball
