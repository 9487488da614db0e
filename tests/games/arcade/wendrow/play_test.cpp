// Plays Wendrow through the real program by what a player sees.
#include "tests/games/arcade/wendrow/roller.h"

namespace vt::wendrow {
namespace {

// Expects nothing: it prints how far each kind of hand gets, on a phone and on a tablet with three
// seeds each. That makes 24 runs of up to 240 seconds, so it runs only when disabled tests are
// asked for.
TEST(WendrowPlay, DISABLED_Hands) {
    for (const auto& [hands, mistakes] : {std::pair("exact", 0.0), std::pair("child", 0.03),
                                          std::pair("average", 0.01), std::pair("good", 0.0)})
        for (const bool phone : {true, false})
            for (const char* seed : {"1", "2", "3"}) {
                Script game({"Wendrow", "--size", phone ? "2400x1080" : "1024x768", "--dpi",
                             phone ? "406" : "127", "--seed", seed});
                game.seconds(1);
                game.click("Play");
                game.hands(hands);
                Roller player(game, phone ? 2400 : 1024, mistakes);
                const double lasted = player.play(240);
                std::printf("%s %s: %.0f s, %d gates, %s points\n", hands, phone ? "phone" : "tablet", lasted,
                            player.gates(), game.text("Score").c_str());
                // Shows each result at once, as the next run can take minutes.
                std::fflush(stdout);
            }
}

}  // namespace
}  // namespace vt::wendrow
