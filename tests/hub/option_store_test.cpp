/*
 * Checks how a game's options pass between the built-in YAML text, the player's saved copy and the
 * parsed GameConfig. A read prefers a usable saved copy of the same version, merges one of another
 * version into the built-in text, and restores a damaged one. Writes go to the saved copy and are
 * held in memory while the disk refuses them. Each case uses a name of its own, since a built-in
 * text is read once in a process.
 */
#include "engine/storage/json.h"
#include "hub/chrome/game_config.h"
#include "hub/chrome/path_util.h"
#include "hub/resource_const.h"
#include "tests/hub/hub_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class OptionStore : public HubTest {
  protected:
    static void built_in(const std::string& name, const std::string& text) {
        write_resource(ResourceConst::CONFIG::YAML + name + ".yaml", text);
    }
    // The saved copy ends in .txt, though the built-in text ends in .yaml.
    static std::filesystem::path saved(const std::string& name) {
        return ResourceConst::PersistentDataPath::YAML() + name + ".txt";
    }
    // Gives the items of the first group, and at() throws if the text has no group.
    static std::vector<std::string> items(const std::string& text) {
        return FromYAML<GameConfig>(text).游戏选项.at(0).second;
    }
};

TEST_F(OptionStore, FirstReadCopiesTheBuiltInText) {
    const std::string text = "游戏选项: {\"关卡@0\": [3+3*, 4+4]}\n游戏版本: 1\n";
    built_in("First", text);
    EXPECT_EQ(PathUtil::readStringFile("First"), text);
    EXPECT_EQ(SafeFile::read(saved("First")), text);
    // Parsing turns "3+3" into "3x3", while the file keeps the text as it was written.
    EXPECT_THAT(items(PathUtil::readStringFile("First")), ElementsAre("3x3*", "4x4"));
    EXPECT_EQ(SafeFile::read(saved("First")), text);
}

TEST_F(OptionStore, AnotherVersionKeepsThePlayersChoices) {
    built_in("Moved",
             "游戏名字: 新\n游戏选项: {\"关卡@0\": [3+3*, 4+4, 5+5], \"皮肤@1\": [一, 二*], \"难度@2\": "
             "[甲*, 乙]}\n游戏版本: 2\n");
    // The saved version is higher than the built-in one and is still replaced: what counts is that
    // they differ.
    SafeFile::write(saved("Moved"),
                    "游戏名字: 旧\n游戏选项: {\"关卡@0\": [3x3, 4x4*], \"难度@2\": [丙*]}\n游戏版本: 3\n");
    const GameConfig config = FromYAML<GameConfig>(PathUtil::readStringFile("Moved"));
    EXPECT_EQ(config.游戏名字, "新");
    // The items come from the built-in text and the star from the saved copy, so it moves from 3x3
    // to 4x4 and 5x5 is added.
    EXPECT_THAT(config.游戏选项[0].second, ElementsAre("3x3", "4x4*", "5x5"));
    // The saved copy lacks this group, so the built-in star stays.
    EXPECT_THAT(config.游戏选项[1].second, ElementsAre("一", "二*"));
    // The saved choice 丙 is no longer offered, and the group ends up without a star.
    EXPECT_THAT(config.游戏选项[2].second, ElementsAre("甲", "乙"));
    EXPECT_EQ(FromYAML<GameConfig>(*SafeFile::read(saved("Moved"))).游戏版本, 2);
}

TEST_F(OptionStore, ADamagedCopyIsRestoredAndKeptAside) {
    const std::string text = "游戏选项: {\"关卡@0\": [a*, b]}\n游戏版本: 1\n";
    built_in("Damaged", text);
    // The damages are an empty file, a list in place of a map, a text cut short and a version that
    // is no number. Each round overwrites the .damaged file of the round before.
    for (const char* damage : {"", "[1, 2]", "游戏选项: {\"关卡@0\": [a", "游戏版本: x\n"}) {
        SafeFile::write(saved("Damaged"), damage);
        EXPECT_THAT(items(PathUtil::readStringFile("Damaged")), ElementsAre("a*", "b")) << damage;
        EXPECT_EQ(SafeFile::read(saved("Damaged").string() + ".damaged"), damage);
    }
    EXPECT_ANY_THROW(PathUtil::readStringFile("Nowhere"));
}

// With equal versions nothing is merged: the missing group, the missing in-game options and the
// missing star are left as they are.
TEST_F(OptionStore, AReadableCopyOfTheSameVersionStandsWhateverItLacks) {
    built_in("Partly",
             "游戏选项: {\"关卡@0\": [3x3*, 4x4], \"皮肤@1\": [一*, 二]}\n游戏中选项: [分]\n游戏版本: 1\n");
    const std::string text = "游戏选项: {\"关卡@0\": [5x5]}\n游戏版本: 1\n";
    SafeFile::write(saved("Partly"), text);
    EXPECT_EQ(PathUtil::readStringFile("Partly"), text);
    EXPECT_EQ(SafeFile::read(saved("Partly")), text);
}

TEST_F(OptionStore, AChoiceThatTheDiskRefusedHoldsAndIsWrittenLater) {
    built_in("Full", "游戏选项: {\"关卡@0\": [a*, b]}\n");
    PathUtil::readStringFile("Full");
    const std::filesystem::path in_the_way = saved("Full").string() + ".new";
    // A folder at the path with .new stops the save, and the write must not throw for it.
    std::filesystem::create_directories(in_the_way);
    const std::string chosen = "游戏选项: {\"关卡@0\": [a, b*]}\n";
    PathUtil::writeStringFile("Full", chosen);
    // The read gives the new choice although the file doesn't have it yet.
    EXPECT_EQ(PathUtil::readStringFile("Full"), chosen);
    EXPECT_NE(SafeFile::read(saved("Full")), chosen);
    std::filesystem::remove(in_the_way);
    // These 360 frames are six seconds, in which the held text must be written without another
    // call.
    for (int i = 0; i < 6 * 60; ++i) Engine::current().frame(1.0 / 60);
    EXPECT_EQ(SafeFile::read(saved("Full")), chosen);
}

TEST_F(OptionStore, ARecordSurvivesTheRoundTrip) {
    GameConfig config;
    config.游戏名字 = "2048";
    // "12", like the name "2048", would read as a number in plain YAML, so it must come back as
    // the same string.
    config.游戏选项 = {{"皮肤@1", {"数字*", "12", "真"}}};
    config.游戏中选项 = {"得分"};
    config.gold = 7;
    const std::string text = ToYAML(config);
    EXPECT_THAT(text, testing::Not(HasSubstr("gold")));
    const GameConfig again = FromYAML<GameConfig>(text);
    EXPECT_EQ(again.游戏名字, config.游戏名字);
    EXPECT_EQ(again.游戏选项, config.游戏选项);
    EXPECT_EQ(again.游戏中选项, config.游戏中选项);
}

}  // namespace
}  // namespace vt
