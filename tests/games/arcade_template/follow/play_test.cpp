// Plays Trailkin through the real program by what a player sees.
#include "tests/games/arcade_template/follow/trail_player.h"

namespace vt::follow {
namespace {

// The player is given the height that --size sets, because it measures its swipes by it. Twelve
// turns are led without a wrong step, so all four young are still there at the end.
TEST(TrailkinPlay, WhoRemembersTheWayKeepsAllYoung) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    EXPECT_EQ(player.play(12), 12);
    EXPECT_EQ(player.young(), 4);
    EXPECT_EQ(game.end(), 0);
}

TEST(TrailkinPlay, ARunEndsWithTheLastOfTheYoungAndIsRecordedByEachLookAtTheLeaderboard) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    ASSERT_EQ(player.play(2), 2);
    ASSERT_TRUE(player.watch());
    // Each err() costs exactly one of the young, so the count before it runs 4, 3, 2, 1, and the
    // last call ends the run.
    for (int left = 4; left > 0; --left) {
        EXPECT_EQ(player.young(), left);
        player.err();
    }
    game.seconds(3);
    // Nothing is stored when the run ends. Each opening of the leaderboard adds the score once
    // more: two turns led and a third one begun in watch() make 3, so the list is "3", then "3",
    // "3".
    EXPECT_THAT(game.record().ScoresList, testing::IsEmpty());
    for (std::size_t opened = 1; opened <= 2; ++opened) {
        game.click("Leaderboard");
        game.seconds(2);
        EXPECT_EQ(game.record().ScoresList, std::vector<std::string>(opened, "3"));
        game.click("Button_ContinueGame");
        game.seconds(1);
    }
    game.click("Restart");
    game.seconds(0.4);
    EXPECT_EQ(player.play(1), 1) << "starts without the title";
    EXPECT_EQ(game.end(), 0);
}

TEST(TrailkinPlay, TwoThumbsThatRestMakeNoSwipe) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    ASSERT_TRUE(player.watch());
    // The thumbs overlap in time and lie 400 pixels apart. Taking the second one's place for a
    // movement of the first would give a long swipe to the right and could cost one of the young.
    game.press(200, 400, 0);
    game.frames(10);
    game.press(600, 400, 1);
    game.frames(10);
    game.release(0);
    game.frames(10);
    game.release(1);
    game.seconds(0.5);
    EXPECT_EQ(player.young(), 4);
    EXPECT_EQ(game.end(), 0);
}

}  // namespace
}  // namespace vt::follow
