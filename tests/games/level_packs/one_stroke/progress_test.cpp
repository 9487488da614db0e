/*
 * Checks how progress through the worlds is kept in a save file and read back. The tests make
 * components through player(), so one can store progress and a second one must find it again.
 * write() lays out a file with a chosen number of worlds and one value for them all, which covers
 * short and odd files, while damaged ones are written directly. The hint levels at the end need no
 * file.
 */
#include "games/level_packs/one_stroke/player_data.h"

#include "games/level_packs/one_stroke/levels.h"
#include "tests/hub/hub_fixture.h"

namespace vt::one_stroke {
namespace {

using testing::HasSubstr;

class OneStrokeProgress : public HubTest {
  protected:
    static std::string file() {
        return ResourceConst::PersistentDataPath::PERSISTENDATAPATH() + "userInfo3.dat";
    }
    static OneLine_PlayerData& player() { return Object::make("Progress").add<OneLine_PlayerData>(); }
    // worlds(2, "0") gives {"1":0,"2":0}. The value goes in as it stands, so a JSON string has to
    // bring its own quotes.
    static std::string worlds(int count, const std::string& value) {
        std::string text;
        for (int world = 1; world <= count; ++world)
            text += (world > 1 ? "," : "") + ("\"" + std::to_string(world)) + "\":" + value;
        return "{" + text + "}";
    }
    static void write(int count, const std::string& crossed) {
        SafeFile::write(file(), "{\"levelcross\":" + worlds(count, crossed) +
                                    ",\"currentLevel\":" + worlds(count, "0") + ",\"totalhints\":40}");
    }
};

TEST_F(OneStrokeProgress, BeginsWithTwelveHintsAndWritesNothing) {
    const OneLine_PlayerData& fresh = player();
    EXPECT_EQ(fresh.NumberOfHints, 12);
    EXPECT_EQ(fresh.GetTotalLevelCrossed(), 0);
    EXPECT_EQ(fresh.GetLargestLevel(3), 1);
    EXPECT_FALSE(std::filesystem::exists(file()));
}

TEST_F(OneStrokeProgress, KeepsEachLevelOnce) {
    OneLine_PlayerData& first = player();
    for (const int level : {5, 2, 5}) first.SetLevelCrossed(3, level);
    const OneLine_PlayerData& again = player();
    // The second 5 adds nothing, and the order is that of arrival. The leading 0 is no level:
    // "0,5,2" counts as two.
    EXPECT_EQ(again.TotalLevelCrossed.at(3), "0,5,2");
    EXPECT_EQ(again.LevelCrossedForOneWorld(3), 2);
    EXPECT_EQ(again.GetLargestLevel(3), 5);
    EXPECT_TRUE(again.IsLevelCrossed(3, 2));
    EXPECT_FALSE(again.IsLevelCrossed(3, 3));
}

TEST_F(OneStrokeProgress, AWorldOpensWithThirtyLevelsOfTheOneBefore) {
    OneLine_PlayerData& progress = player();
    for (int level = 1; level <= 29; ++level) progress.SetLevelCrossed(1, level);
    EXPECT_TRUE(progress.locked(2));
    // Level 50 is the thirtieth different one after 1 to 29, so the number of levels counts and
    // not a row without gaps.
    progress.SetLevelCrossed(1, 50);
    EXPECT_FALSE(progress.locked(2));
    EXPECT_TRUE(progress.locked(3));
    progress.LEVELUNLOCKED[3] = 1;
    EXPECT_FALSE(progress.locked(3));
}

TEST_F(OneStrokeProgress, AFileWithTenWorldsGetsTheOthersAndNewHints) {
    write(10, R"("0,7")");
    EXPECT_EQ(player().NumberOfHints, 12);
    // Ten worlds with level 7 each make ten. The 40 hints of the short file give way to 12, while
    // the full file below keeps its 40.
    EXPECT_EQ(player().GetTotalLevelCrossed(), 10);
    EXPECT_EQ(player().TotalLevelCrossed.at(12), "0");
    write(12, R"("0,7")");
    EXPECT_EQ(player().NumberOfHints, 40);
}

TEST_F(OneStrokeProgress, ADamagedFileCostsNoMoreThanWhatCameSinceThePause) {
    OneLine_PlayerData& first = player();
    first.SetLevelCrossed(1, 1);
    engine_.pause(true);
    engine_.pause(false);
    for (const std::string damage : {"", R"({"levelcross")", "[]"}) {
        first.SetLevelCrossed(1, 2);
        SafeFile::write(file(), damage);
        // Level 2 came after the pause and goes with the damaged file; level 1 came before it and
        // returns.
        EXPECT_EQ(player().TotalLevelCrossed.at(1), "0,1") << damage;
        EXPECT_EQ(SafeFile::read(file() + ".damaged"), damage);
    }
}

TEST_F(OneStrokeProgress, AnOddValueCostsOnlyItself) {
    write(12, R"("0,3,x,2147483647,3,7")");
    // The x is no number, 2147483647 is no level and the second 3 is a repeat, so 0, 3 and 7
    // remain.
    EXPECT_EQ(player().TotalLevelCrossed.at(5), "0,3,7");
    write(12, "7");
    EXPECT_EQ(player().GetTotalLevelCrossed(), 0);
    EXPECT_EQ(player().NumberOfHints, 40);
}

TEST(OneStrokeHints, EveryWorldHasFourLevelsWithHints) {
    for (int world = 1; world <= 12; ++world) {
        int found = 0;
        for (int level = 1; level <= 50; ++level)
            found += OneLine_LevelData::isLevelIsHintLevel(world, level);
        EXPECT_EQ(found, 4);
        EXPECT_TRUE(OneLine_LevelData::isLevelIsHintLevel(world, 16));
    }
}

}  // namespace
}  // namespace vt::one_stroke
