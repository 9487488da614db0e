// Plays the knives through the real program.
#include "tests/games/arcade/knife_throw/player.h"
#include "tests/new_folder.h"

namespace vt::knife_throw {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

// Ends the program to get its exit code, so it has to be the last thing done with the game.
void expect_sound(Script& game) {
    EXPECT_THAT(game.log(), Not(HasSubstr("error: ")));
    EXPECT_EQ(game.end(), 0);
}

TEST(KnifeThrowPlay, FromTheGiftPastTheBossToAStrike) {
    Script game({"--size", "400x300", "--seed", "3"});
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"JabwoodHome",)"
             R"("RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
    game.seconds(1);
    EXPECT_EQ(game.loaded(), 1);
    EXPECT_EQ(game.text("GiftTime/Text"), "惊喜礼包!");
    game.click("Gift");
    game.frames(10);
    const int gift = std::stoi(game.text("Apples/Value"));
    EXPECT_GE(gift, 40);
    EXPECT_LT(gift, 70);
    // Ten frames have passed since the click, so the clock may or may not have gone down by a
    // second.
    EXPECT_THAT(game.text("GiftTime/Text"), testing::AnyOf("08:00:00", "07:59:59"));
    game.seconds(2.5);
    game.click("Gift");
    game.seconds(0.5);
    EXPECT_EQ(game.text("Apples/Value"), std::to_string(gift)) << "the next one comes in eight hours";

    game.click("Play");
    game.seconds(1);
    Player player(game);
    for (int stage = 1; stage < 5; ++stage) {
        EXPECT_EQ(game.text("Stage/Name"), "关卡 " + std::to_string(stage));
        ASSERT_TRUE(player.clear_log());
        // The fourth log is followed by the boss, whose announcement needs the longer wait before
        // the next throw.
        EXPECT_EQ(game.shows("BossComes"), stage == 4);
        game.seconds(stage == 4 ? 2.5 : 1);
    }
    EXPECT_FALSE(game.shows("BossComes"));
    EXPECT_THAT(game.text("Stage/Name"), StartsWith("Boss : "));
    // The boss stage shows a single icon, and the round of stages after it shows five again.
    EXPECT_EQ(game.children("Stage/Icons").size(), 1u);
    ASSERT_TRUE(player.clear_log());
    EXPECT_TRUE(game.shows("BossBeaten"));
    game.seconds(2.5);
    EXPECT_EQ(game.children("Stage/Icons").size(), 5u);

    player.strike();
    const std::string score = game.text("Score");
    // The five logs are worth at least 31 together. The score may be higher, so the panel is
    // compared with the score read from the game.
    EXPECT_GE(std::stoi(score), 5 + 6 + 6 + 7 + 7);
    EXPECT_EQ(game.text("ScoreText"), score);
    EXPECT_EQ(game.text("StageText"), "关卡 6");
    EXPECT_TRUE(game.shows("NewBest"));
    EXPECT_THAT(game.record().ScoresList, IsEmpty());

    game.seconds(0.3);  // until the panel stands
    game.click("GameOver/Card/Restart");
    game.seconds(1);
    EXPECT_EQ(game.text("Score"), "0");
    player.strike();
    // The second run ends at once on a lower score, so it is no new best.
    EXPECT_FALSE(game.shows("NewBest"));
    expect_sound(game);
}

// Every call of waiting_knife starts the program again on the same folder, so purchases carry over
// from call to call and their order matters. It returns the apples left and a picture of the knife
// that waits to be thrown. The seed stays the same to keep the pictures comparable.
TEST(KnifeThrowPlay, ABoughtKnifeIsThrownAlsoAfterARestart) {
    // A knife costs 250, so 749 is one apple short of three: 749, 499, 249, and then nothing more
    // can be bought.
    const NewFolder folder(R"({"Player's Apple": 749})");
    const auto waiting_knife = [&](const std::vector<std::string>& purchase, double wait) {
        Script game({"JabwoodHome", "--size", "400x300", "--seed", "5", "--data", folder.path});
        game.seconds(1);
        game.click("ToShop");
        game.seconds(0.5);
        for (const std::string& part : purchase) game.click("Shop/Card/" + part);
        game.click("Shop/Card/Close");
        game.seconds(wait);
        const std::string left = game.text("Apples/Value");
        game.click("Play");
        game.seconds(0.5);
        std::string picture = game.picture();
        expect_sound(game);
        return std::pair(left, picture);
    };
    const auto [all, first] = waiting_knife({"Knives/3"}, 6);  // locked: only looked at
    EXPECT_EQ(all, "749");
    // The second click on Unlock comes when the knife is already owned and must not be paid again.
    const auto [after_one, chosen] = waiting_knife({"Knives/3", "Buttons/Unlock", "Buttons/Unlock"}, 6);
    EXPECT_EQ(after_one, "499");
    const auto [unchanged, again] = waiting_knife({}, 6);
    EXPECT_EQ(unchanged, "499");
    // It is drawn for a while, also when the shop is closed meanwhile.
    const auto [after_two, random] =
        waiting_knife({"Buttons/UnlockRandom", "Buttons/UnlockRandom", "Buttons/Unlock"}, 6);
    EXPECT_EQ(after_two, "249");
    // With 249 apples neither a chosen nor a random knife can be had.
    EXPECT_EQ(waiting_knife({"Knives/11", "Buttons/Unlock", "Buttons/UnlockRandom"}, 6).first, "249");

    EXPECT_GT(changed_bytes(first, chosen), 60);
    // The same knife after a restart may differ in a few bytes, a different one in more than 60.
    EXPECT_LT(changed_bytes(chosen, again), 20);
    EXPECT_GT(changed_bytes(chosen, random), 60);
}

TEST(KnifeThrowPlay, WithoutSoundNothingIsHeard) {
    Script game({"JabwoodHome", "--size", "400x300"});
    game.seconds(1);
    game.click("ToSettings");
    game.seconds(0.5);
    game.click("Sound/Switch");
    game.click("Settings/Card/Close");
    game.seconds(0.5);
    game.stats();
    // The place is kept because the second tap has to land where the button was, also once it is
    // gone.
    const Seen play = *game.find("Play");
    game.tap(play.x, play.y);
    game.frames(6);
    game.tap(play.x, play.y);  // a second tap throws no knife
    game.seconds(1);
    game.tap(200, 250);
    game.seconds(1);
    // One throw, from the tap at (200, 250). Had the second tap on Play thrown too, the score
    // would not be 1.
    EXPECT_EQ(game.text("Score"), "1");
    EXPECT_LT(game.stats().sound_db, -80);
    expect_sound(game);
}

}  // namespace
}  // namespace vt::knife_throw
