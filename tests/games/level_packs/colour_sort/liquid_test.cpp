/*
 * Checks the rules of pouring on pairs of tubes written as text, then all delivered levels. The
 * layers of each level are counted by colour, and the pours that find_way_out returns are replayed
 * with the same can_pour and pour, which must leave the tubes sorted.
 */
#include "games/level_packs/colour_sort/liquid.h"

#include <gmock/gmock.h>

#include <map>

#include "games/level_packs/framework/level_text.h"
#include "tests/games/level_packs/colour_sort/levels.h"
#include "tests/games/level_packs/colour_sort/way_out.h"

namespace vt::colour_sort {
namespace {

/// What one pour makes of two tubes, written as in a level; empty when it is refused.
std::string poured(const std::string& both) {
    Tubes tubes = read_levels(both)[0];
    if (!can_pour(tubes[0], tubes[1])) return "";
    pour(tubes[0], tubes[1]);
    return write_level(tubes);
}

TEST(ColorSortLiquid, AWholeRunFitsOrNothingFlows) {
    // The last digit is the top layer. In "122 32" the run 22 finds room for two and gives 3222;
    // in "122 332" only one would fit, so nothing flows.
    const std::pair<const char*, const char*> cases[] = {
        {"12 -", "1 2"},    {"1222 -", "1 222"}, {"122 32", "1 3222"}, {"122 332", ""},
        {"122 3332", ""},   {"12 31", ""},       {"- 12", ""},         {"- -", ""},
        {"111 -", "- 111"}, {"2222 -", ""},      {"2 2222", ""},       {"2 222", "- 2222"}};
    for (const auto& [both, after] : cases) EXPECT_EQ(poured(both), after) << both;
}

TEST(ColorSortLiquid, FaultyLevelsSayWhere) {
    // Five layers in a tube, the digit 0, and a letter.
    for (const char* level : {"12 - 12345", "10 -", "1x -"})
        EXPECT_THROW(read_levels(level), level_packs::LevelTextError) << level;
}

TEST(ColorSortLevels, EachHasFourLayersOfItsColoursAndAWayOut) {
    const auto levels = all_levels();
    ASSERT_EQ(levels.size(), 54u);
    for (std::size_t i = 0; i < levels.size(); ++i) {
        std::map<Liquid, int> layers;
        for (const Layers& tube : levels[i]) {
            EXPECT_FALSE(tube.full()) << "level " << i + 1;
            for (int layer = 0; layer < tube.count(); ++layer) ++layers[tube.at(layer)];
        }
        EXPECT_THAT(layers, testing::Each(testing::Pair(testing::_, 4))) << "level " << i + 1;
        EXPECT_GE(layers.size(), 3u);
        Tubes tubes = levels[i];
        // An empty way out pours nothing, so a level that was not solved fails at the check for
        // sorted tubes.
        for (const auto [from, to] : find_way_out(levels[i])) {
            EXPECT_TRUE(can_pour(tubes[from], tubes[to])) << "level " << i + 1;
            pour(tubes[from], tubes[to]);
        }
        EXPECT_TRUE(sorted(tubes)) << "level " << i + 1;
    }
}

}  // namespace
}  // namespace vt::colour_sort
