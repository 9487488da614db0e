/*
 * Tests helpers of the hub and the engine against fixed values: short number texts, shuffles, a
 * checksum and name lists. The tests share no state of their own. Where a result is random, they
 * check what holds for every draw, or draw often enough to see all values.
 */
#include <gtest/gtest.h>

#include <set>

#include "hub/common_tool.h"
#include "engine/storage/crc32.h"
#include "hub/game_const.h"

namespace vt {
namespace {

TEST(Common_Tool, ShortNumbers) {
    // K takes one decimal, M two and B three, without trailing zeros. The unit is picked before
    // rounding, so 999999 becomes 1000K, not 1M.
    const std::pair<int, const char*> cases[] = {
        {0, "0"},
        {999, "999"},
        {-999, "-999"},
        {1000, "1K"},
        {1050, "1.1K"},
        {12345, "12.3K"},
        {999999, "1000K"},
        {-1500, "-1.5K"},
        {1000000, "1M"},
        {1234567, "1.23M"},
        {1000000000, "1B"},
        {2147483647, "2.147B"},
        {-2147483647 - 1, "-2.147B"},
    };
    for (const auto& [number, text] : cases) EXPECT_EQ(Common_Tool::ToKMB(number), text);
}

TEST(Common_Tool, ShufflesKeepTheItemsAlsoEqualOnes) {
    std::vector<int> items{1, 2, 2, 3};
    const std::vector<int> shuffled = Common_Tool::RandomSortA(items);
    EXPECT_TRUE(items.empty());
    // A multiset counts the 2 twice, where a set would hide a lost one.
    EXPECT_EQ(std::multiset<int>(shuffled.begin(), shuffled.end()), (std::multiset<int>{1, 2, 2, 3}));
    EXPECT_TRUE(Common_Tool::RandomSort(std::vector<int>{}).empty());
}

TEST(CRC32, MatchesTheStandardCheck) {
    // Empty input gives back the start value: there is no final inversion.
    EXPECT_EQ(CRC32::GetCRC32(""), 0xFFFFFFFFu);
    EXPECT_EQ(CRC32::GetCRC32("123456789"), 0x0376E6E7u);
}

TEST(GameConst, NamesAreWhole) {
    EXPECT_GE(GameConst::SceneNameList().size(), 57u);
    EXPECT_EQ(GameConst::RasterNameList().size(), 49u);
    for (const std::string& name : GameConst::NoCommonSceneNameList())
        EXPECT_TRUE(Common_Tool::IsConfigName(name, GameConst::SceneNameList())) << name;
    EXPECT_FALSE(Common_Tool::IsConfigName("clickhappy", GameConst::SceneNameList()));
    std::set<std::string> drawn;
    for (int i = 0; i < 500; ++i) drawn.insert(GameConst::GameConfigDate::GetBackgroundMusicDicRandName());
    EXPECT_EQ(drawn.size(), 11u);
    // The set sorts as text, so a name such as BGM_2 would come after BGM_10 and fail here.
    EXPECT_EQ(*drawn.rbegin(), "BGM_10");
}

}  // namespace
}  // namespace vt
