/*
 * Checks the rules of the game that need no scene: how numbers rise with the score, how distances
 * and times are written, which blocks may come, and when a daily reward is due. The reward tests
 * replace the wall clock by a number that they move by hand, so days pass without waiting. Claims
 * are kept in the preferences, which are emptied before each of these tests.
 */
#include "games/snake_merge/snake/rules.h"

#include "engine/storage/preferences.h"
#include "games/snake_merge/snake/daily_reward.h"
#include "tests/engine/engine_fixture.h"

namespace vt::snake {
namespace {

using enum K_V_BlockType;

// Each row is a ramp, a score and the number due there. The speed reaches 30 at a score of 540 and
// is still 30 at 999, so the last row guards the maximum.
TEST(SnakeRules, NumbersRiseWithTheScoreUpToTheirMaximum) {
    for (const auto& [ramp, score, number] :
         {std::tuple(blocks_a_tile, 29, 5), std::tuple(blocks_a_tile, 59, 6),
          std::tuple(blocks_a_tile, 300, 13), std::tuple(moving_speed, 30, 13),
          std::tuple(moving_speed, 540, 30), std::tuple(moving_speed, 999, 30)})
        EXPECT_EQ(ramp.at(score), number) << score;
}

TEST(SnakeRules, DistancesAndTimesAreWrittenShort) {
    using namespace K_V_Utilities;
    // The unit is chosen before rounding: 999.6 is below 1000, so it stays in metres and reads
    // "1000 M".
    for (const auto& [distance, text] : {std::pair(437.6f, "438 M"), std::pair(999.6f, "1000 M"),
                                         std::pair(1000.0f, "1.00 KM"), std::pair(2500.0f, "2.50 KM")})
        EXPECT_EQ(FloatToMeters(distance), text);
    // Seconds are rounded after hours and minutes are split off, hence "0:0:60" for 59.6. 3725 is
    // 3600 + 2 * 60 + 5, and hours go on past a day's end.
    for (const auto& [seconds, text] : {std::pair(0.0, "0:0:0"), std::pair(59.6, "0:0:60"),
                                        std::pair(3725.0, "1:2:5"), std::pair(86400.0, "24:0:0")})
        EXPECT_EQ(SecondsToTimeFormat(seconds), text);
}

TEST(SnakeRules, OnlyTheScoreBringsHarderBlocks) {
    std::set<K_V_BlockType> early, late;
    // The draws are random, so 300 of them make it very unlikely that a possible type is missing
    // from its set.
    for (int i = 0; i < 300; ++i) {
        early.insert(RandomAvailableBlockType(listBlockConfig(), 79));
        late.insert(RandomAvailableBlockType(listBlockConfig(), 250));
        EXPECT_THAT(GetBlockNumber(listBlockConfig(), EASY), testing::AnyOf(1, 2));
        EXPECT_THAT(GetRandomBodyPartNumber(listBodyPartAdderConfig(), 0),
                    testing::AllOf(testing::Ge(2), testing::Le(4)));
    }
    EXPECT_THAT(early, testing::UnorderedElementsAre(EASY, NORMAL));
    EXPECT_EQ(late.size(), static_cast<std::size_t>(block_types));
    // An empty list has no entry for the type, and the answer falls back to 1.
    EXPECT_EQ(GetBlockNumber({}, HARD), 1);
}

class SnakeRewards : public EngineTest {
  protected:
    static constexpr std::int64_t hour = 3'600'000;
    // Milliseconds. It is static so that the clock function, a lambda without captures, can read
    // it.
    static inline std::int64_t clock;

    SnakeRewards() {
        Preferences::remove_all();
        clock = 1'709'802'420'000;  // 2024-03-07 09:07 UTC
        Time::set_wall_clock([] { return clock; });
    }
    ~SnakeRewards() override { Time::set_wall_clock(nullptr); }
};

TEST_F(SnakeRewards, EachDayIsDueADayAfterTheOneBefore) {
    EXPECT_EQ(current_reward_day(), 0);
    EXPECT_EQ(K_V_DailyRewardDay(0).TimeRemains(), 0);
    // Stops before the last day, whose claim leads back to day 0 and is checked after the loop.
    for (int day = 0; day + 1 < reward_days; ++day) {
        EXPECT_EQ(claim_reward_day(day), day + 1);
        EXPECT_EQ(current_reward_day(), day + 1);
        EXPECT_EQ(K_V_DailyRewardDay(day + 1).TimeRemains(), 24 * 3600);
        clock += 23 * hour;
        EXPECT_EQ(K_V_DailyRewardDay(day + 1).TimeRemains(), 3600);
        clock += 3 * 24 * hour;
        EXPECT_EQ(K_V_DailyRewardDay(day + 1).TimeRemains(), 0) << "however long it is left";
    }
    EXPECT_EQ(claim_reward_day(reward_days - 1), 0);
    EXPECT_EQ(current_reward_day(), 0);
    EXPECT_EQ(K_V_DailyRewardDay(0).TimeRemains(), 0) << "the next row begins at once";
}

// The claim is made 1000 days ahead, and then the clock goes back. The wait must be cut to 24
// hours instead of lasting those 1000 days as well.
TEST_F(SnakeRewards, AClockThatWasAheadDelaysADayByOneDayAtMost) {
    clock += 1000 * 24 * hour;
    claim_reward_day(0);
    clock -= 1000 * 24 * hour;
    EXPECT_EQ(K_V_DailyRewardDay(1).TimeRemains(), 24 * 3600);
    clock += 23 * hour;
    EXPECT_EQ(K_V_DailyRewardDay(1).TimeRemains(), 3600);
}

TEST_F(SnakeRewards, TimesAreStoredAsPlainNumbers) {
    // Days count from 0, but their keys count from 1: day 2 is stored as TIME_DAY_3. The pattern
    // leaves day, hour and minute open.
    K_V_DailyRewardDay(2).SetDayTimeValue();
    EXPECT_THAT(Preferences::text("TIME_DAY_3"), testing::MatchesRegex("2024:3:[0-9]+:[0-9]+:[0-9]+:0"));
    // Too few or too many fields, a month 13 and a year too large must all read as due now.
    for (const char* odd :
         {"", "soon", "2024:3:7:9:7", "2024:13:7:9:7:0", "2024:3:7:9:7:0:1", "99999999999:1:1:1:1:1"}) {
        Preferences::set("TIME_DAY_3", odd);
        EXPECT_EQ(K_V_DailyRewardDay(2).TimeRemains(), 0) << odd << " would never be due";
    }
}

}  // namespace
}  // namespace vt::snake
