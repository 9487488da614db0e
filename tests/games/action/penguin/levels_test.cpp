// Plays all levels through the real program, by the presses that they were proved with.
#include "tests/games/action/penguin/runner.h"

namespace vt::penguin {
namespace {

class EveryLevel : public testing::TestWithParam<std::string> {};

TEST_P(EveryLevel, CanBeWon) {
    Script game({GetParam(), "--size", "400x300", "--seed", "5", "--draw-every", "1000"});
    Runner runner(game, GetParam());
    runner.start();
    EXPECT_TRUE(runner.win());
}

std::vector<std::string> names() {
    std::vector<std::string> names;
    for (const auto& [name, way] : ways()) names.push_back(name);
    return names;
}
INSTANTIATE_TEST_SUITE_P(Penguin, EveryLevel, testing::ValuesIn(names()));

}  // namespace
}  // namespace vt::penguin
