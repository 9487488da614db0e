// Plays Trailkin through the real program by what a player sees.
#include "tests/games/arcade/trailkin/trail_player.h"

namespace vt::trailkin {
namespace {

TEST(TrailkinPlay, WhoRemembersTheWayKeepsAllYoung) {
    Script game({"Trailkin", "--size", "800x600", "--seed", "4"});
    game.seconds(1);
    TrailPlayer player(game, 600);
    EXPECT_EQ(player.play(12, [](std::string way) { return way; }), 12);
    EXPECT_EQ(player.young(), 4);
    EXPECT_EQ(game.end(), 0);
}

}  // namespace
}  // namespace vt::trailkin
