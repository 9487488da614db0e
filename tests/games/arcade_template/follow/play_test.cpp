// Plays Trailkin through the real program by what a player sees.
#include "tests/games/arcade_template/follow/trail_player.h"

namespace vt::follow {
namespace {

TEST(TrailkinPlay, WhoRemembersTheWayKeepsAllYoung) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    EXPECT_EQ(player.play(12, [](std::string way) { return way; }), 12);
    EXPECT_EQ(player.young(), 4);
    EXPECT_EQ(game.end(), 0);
}

TEST(TrailkinPlay, ARunEndsWithTheLastOfTheYoungAndIsRecordedByEachLookAtTheLeaderboard) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    ASSERT_EQ(player.play(2, [](std::string way) { return way; }), 2);
    ASSERT_TRUE(player.watch());
    for (int left = 4; left > 0; --left) {
        EXPECT_EQ(player.young(), left);
        player.err();
    }
    game.seconds(3);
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
    EXPECT_EQ(player.play(1, [](std::string way) { return way; }), 1) << "starts without the title";
    EXPECT_EQ(game.end(), 0);
}

TEST(TrailkinPlay, TwoThumbsThatRestMakeNoSwipe) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    TrailPlayer player(game, 600);
    ASSERT_TRUE(player.watch());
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

TEST(TrailkinPlay, DISABLED_Hands) {
    for (const auto& [hands, pace, slant] :
         {std::tuple("child", 0.7, 25.0), std::tuple("average", 0.4, 20.0), std::tuple("good", 0.22, 15.0)})
        for (const bool phone : {true, false}) {
            Script game({"Trailkin", "--size", phone ? "2400x1080" : "1024x768", "--dpi",
                         phone ? "406" : "127", "--seed", "4"});
            game.seconds(1);
            game.click("Play");
            game.hands(hands);
            TrailPlayer player(game, phone ? 1080 : 768, pace, slant);
            const int turns = player.play(30, [](std::string way) { return way; });
            std::printf("%s %s: %d turns, %d young left\n", hands, phone ? "phone" : "tablet", turns,
                        player.young());
            std::fflush(stdout);
        }
}

/// How many points and coins runs bring to players who remember so many straight stretches of a way, and miss
/// every third step after them.
TEST(TrailkinPlay, DISABLED_Career) {
    for (const auto& [hands, pace, span] :
         {std::tuple("child", 0.7, 3), std::tuple("average", 0.4, 5), std::tuple("good", 0.25, 7)}) {
        Script game({"Trailkin", "--size", "1024x768", "--dpi", "127", "--seed", "4"});
        std::mt19937 chance(3);
        const auto remember = [&, most = span](const std::string& way) {
            std::string known;
            int stretches = 0;
            for (std::size_t i = 0; i < way.size(); ++i) {
                if (i > 0 && way[i] != way[i - 1]) ++stretches;
                const double wrong = stretches >= most ? 0.35 : 0.015;
                if (std::bernoulli_distribution(wrong)(chance)) known += '!';
                known += way[i];
            }
            return known;
        };
        game.seconds(1);
        game.click("Play");
        game.hands(hands);
        for (int run = 1; run <= 8; ++run) {
            TrailPlayer player(game, 768, pace, 15);
            const int turns = player.play(200, remember);
            while (!game.shows("Restart")) {  // who has lost the thread tries anything
                player.swipe("lrud"[chance() % 4]);
                game.seconds(0.8);
            }
            std::printf("%-8s run %d: %3d turns, %4s points, %4s coins\n", hands, run, turns,
                        game.text("Score").c_str(), game.text("Header/Coins/Value").c_str());
            std::fflush(stdout);
            game.hands("exact");
            game.seconds(1);
            game.click("Restart");
            game.hands(hands);
            game.seconds(0.3);
        }
    }
}

}  // namespace
}  // namespace vt::follow
