// The logs, and what is kept between runs.
#include <algorithm>
#include <cmath>

#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "games/arcade/knife_throw/logs.h"
#include "tests/engine/engine_fixture.h"

namespace vt::knife_throw {
namespace {

// Mean speed regardless of direction: ways of 90 and -30 in one second each give 60, not 30. The
// list must not be empty, or this is 0 / 0.
float mean_turn(const Log& log) {
    float way = 0, time = 0;
    for (const RotationVariation& move : log.RandomRotation) way += std::abs(move.z), time += move.time;
    return way / time;
}

void expect_room(const Log& log, std::size_t most_preset_knives, const std::string& name) {
    constexpr float for_a_knife = 7, for_an_apple = 15;
    // The loop below would pass without a single check if there were no levels.
    ASSERT_FALSE(log.RandomLevels.empty()) << name;
    for (const LevelVariation& level : log.RandomLevels) {
        EXPECT_LE(level.KnifeAngles.size(), most_preset_knives) << name;
        EXPECT_GE(level.AppleAngles.size(), 2u) << name;
        EXPECT_LE(level.AppleAngles.size(), 4u) << name;
        std::vector<float> all = level.AppleAngles;
        all.insert(all.end(), level.KnifeAngles.begin(), level.KnifeAngles.end());
        std::sort(all.begin(), all.end());
        for (std::size_t i = 0; i < all.size(); ++i) {
            // The last angle is measured against the first one a full turn later, so the gap
            // across 360 counts too: 350 and 10 are 20 apart. This needs the sorted order.
            const float next = i + 1 < all.size() ? all[i + 1] : all[0] + 360;
            EXPECT_GE(next - all[i], for_an_apple) << name << ": an apple would be collected at once";
        }
        // Each preset knife takes at most twice its room from those that are thrown.
        EXPECT_LT(
            static_cast<float>(log.totalKnife + 2 * static_cast<int>(level.KnifeAngles.size())) * for_a_knife,
            200)
            << name;
    }
}

TEST(KnifeThrowLogs, GrowHarderAndLeaveRoomForAllKnives) {
    // The groups below cover stages 1 to 49 without a gap and index the list directly, so a
    // shorter list has to end the test here.
    ASSERT_EQ(logs().size(), 49u);
    struct Group {
        int first, last;
        int least_knives, most_knives;
        float slowest, fastest;
        std::size_t least_moves, most_moves;
        std::size_t most_preset_knives;
    };
    for (const Group& group :
         {Group{1, 4, 5, 7, 60, 100, 1, 2, 0}, Group{5, 14, 6, 8, 70, 95, 2, 3, 1},
          Group{15, 29, 8, 10, 95, 130, 3, 4, 4}, Group{30, 49, 10, 12, 110, 140, 3, 5, 5}})
        for (int stage = group.first; stage <= group.last; ++stage) {
            const Log& log = logs()[static_cast<std::size_t>(stage - 1)];
            const std::string name = "log " + std::to_string(stage);
            EXPECT_GE(log.totalKnife, group.least_knives) << name;
            EXPECT_LE(log.totalKnife, group.most_knives) << name;
            // The hundredth on either side absorbs rounding in the sums of floats.
            EXPECT_GE(mean_turn(log), group.slowest - 0.01f) << name;
            EXPECT_LE(mean_turn(log), group.fastest + 0.01f) << name;
            EXPECT_GE(log.RandomRotation.size(), group.least_moves) << name;
            EXPECT_LE(log.RandomRotation.size(), group.most_moves) << name;
            expect_room(log, group.most_preset_knives, name);
        }
    // Bosses are held to the room on the rim only, not to the limits on speed, moves and number of
    // knives.
    for (const Boss& boss : bosses()) expect_room(boss.log, 1, boss.Bossname);
}

// Compares addresses, not contents: log_of() has to hand out references into logs() itself, which
// also makes the subtraction below a valid index.
TEST(KnifeThrowLogs, AreDrawnAfterTheFiftiethStage) {
    EXPECT_EQ(&log_of(1), &logs().front());
    EXPECT_EQ(&log_of(49), &logs().back());
    std::vector<int> drawn(logs().size());
    for (int i = 0; i < 5000; ++i) ++drawn[static_cast<std::size_t>(&log_of(51) - logs().data())];
    // Indices 11 to 47, which are logs 12 to 48, must all turn up and no other may. If the 37 are
    // drawn evenly, each comes about 135 times in 5000 draws, so a miss by chance is out of the
    // question.
    for (std::size_t i = 0; i < drawn.size(); ++i) EXPECT_EQ(drawn[i] > 0, i >= 11 && i < 48) << i;
}

using KnifeThrowStore = EngineTest;

TEST_F(KnifeThrowStore, AGiftComesAfterItsTimeWhateverTheClockDoes) {
    // Static, because the clock is a lambda without captures and can still read it.
    static std::int64_t now = 1'700'000'000'000;
    Time::set_wall_clock([] { return now; });
    EXPECT_TRUE(JabwoodGameManager::GiftAvalible());
    JabwoodGameManager::SetNextGiftTime();
    EXPECT_EQ(Preferences::text("LastBonusTime"), "133445024000000000");
    EXPECT_EQ(JabwoodGameManager::RemendingTimeSpanForGift(), 480 * 60);
    // One millisecond short of the 480 minutes; the step after it reaches the end exactly, and
    // that already counts as over.
    now += 480 * 60 * 1000 - 1;
    EXPECT_FALSE(JabwoodGameManager::GiftAvalible());
    ++now;
    EXPECT_TRUE(JabwoodGameManager::GiftAvalible());
    // The gift is taken while the clock is far ahead, and then the clock is put right. The stored
    // time now lies about a billion seconds off, yet the remaining time must not exceed one normal
    // wait.
    now += 1'000'000'000'000;
    JabwoodGameManager::SetNextGiftTime();
    now -= 1'000'000'000'000;
    EXPECT_EQ(JabwoodGameManager::RemendingTimeSpanForGift(), 480 * 60) << "one wait after a wrong clock";
    now += 480 * 60 * 1000;
    EXPECT_TRUE(JabwoodGameManager::GiftAvalible());
    // Text that is no number, a number beyond 64 bits, the lowest 64-bit value and a trailing
    // space all have to count as a gift that is due, so that a damaged entry cannot lock it.
    for (const char* unreadable : {"", "soon", "-9223372036854775808", "99999999999999999999", "12 "}) {
        Preferences::set("LastBonusTime", unreadable);
        EXPECT_TRUE(JabwoodGameManager::GiftAvalible()) << unreadable;
    }
    // Takes the test's clock out again, so that later tests do not run on a time that stands
    // still.
    Time::set_wall_clock(nullptr);
}

}  // namespace
}  // namespace vt::knife_throw
