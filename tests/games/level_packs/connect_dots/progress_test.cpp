/*
 * Checks how finished levels turn into stars, unlocked levels and packs, gifts of hints and a
 * saved record. Packs are built in memory by pack_of, and their levels go through
 * Progress::complete, whose returned LevelComplete tells what this one call changed while the
 * Progress keeps the totals. The last test writes that state as JSON, reads it into a second
 * Progress and then feeds a third one with damaged data.
 */
#include "games/level_packs/connect_dots/progress.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/storage/json.h"

namespace vt::connect_dots {
namespace {

/// 50 levels of 2 lines each, without files.
PackInfo pack_of(std::string id, int stars = 0) {
    // A star count above 0 makes a pack that is locked by stars. The 50 empty file names keep the
    // list of files as long as the list of levels filled below.
    PackInfo pack{.packId = std::move(id),
                  .unlockType = stars > 0 ? PackUnlockType::Stars : PackUnlockType::None,
                  .unlockStarsAmount = stars,
                  .levelFiles = std::vector<std::string>(50)};
    for (int i = 0; i < 50; ++i) {
        // The text is an id on the first line and JSON on the second. Pack and index are not part
        // of it, so they are set by hand before the level is moved into the pack.
        auto level = LinePuzzleGame_LevelData::from_text(
            "test", "level_" + std::to_string(i) +
                        "\n{\"rows\":2,\"cols\":3,\"cells\":[[0,0,0],[0,0,0]],"
                        "\"line_coords\":[[0,0,0,1,0,2],[1,0,1,1,1,2]]}");
        level.PackId = pack.packId;
        level.LevelIndex = i;
        pack.levelDatas.push_back(std::move(level));
    }
    return pack;
}

TEST(LineProgress, AStarIsForFewMovesAndIsNeverLost) {
    Progress progress;
    PackInfo pack = pack_of("a");
    const auto play = [&](int level, int moves) {
        return progress.complete(pack, pack.levelDatas[level], moves, 25);
    };
    EXPECT_TRUE(progress.IsLevelLocked(pack.levelDatas[1]));
    // The level has 2 lines: 3 moves complete it and unlock the next level but earn no star, 2
    // moves earn it, and a later 9 moves do not take it away.
    EXPECT_FALSE(play(0, 3).earned_star);
    EXPECT_TRUE(progress.IsLevelCompleted(pack.levelDatas[0]));
    EXPECT_FALSE(progress.IsLevelLocked(pack.levelDatas[1]));
    EXPECT_TRUE(play(0, 2).earned_star);
    EXPECT_TRUE(play(0, 9).had_star);
    EXPECT_TRUE(progress.HasEarnedStar(pack.levelDatas[0]));
    EXPECT_EQ(progress.StarAmount, 1);

    play(1, 2);
    const LevelComplete again = play(0, 2);
    EXPECT_FALSE(again.new_furthest);
    EXPECT_EQ(again.completed_before, 2);
    EXPECT_EQ(progress.GetNumCompletedLevels(pack), 2);
    // 2 of 50 levels are 0.04; a pack without levels must give 0 and not a division by zero.
    EXPECT_FLOAT_EQ(progress.GetPackProgress(pack), 0.04f);
    EXPECT_EQ(progress.GetPackProgress({.packId = "empty"}), 0);
}

TEST(LineProgress, EveryTwentyFifthNewLevelBringsAHint) {
    Progress progress;
    PackInfo pack = pack_of("a");
    std::vector<int> gifts;
    for (int level = 0; level < 50; ++level) {
        const LevelComplete done = progress.complete(pack, pack.levelDatas[level], 2, 25);
        if (done.gift) gifts.push_back(level);
        EXPECT_EQ(done.last_of_pack, level == 49);
        // The same level done again is not new, so it brings no gift and does not bring the next
        // one nearer.
        EXPECT_FALSE(progress.complete(pack, pack.levelDatas[level], 2, 25).gift);
    }
    // Indices 24 and 49 are the 25th and the 50th level.
    EXPECT_THAT(gifts, testing::ElementsAre(24, 49));
    EXPECT_EQ(progress.HintAmount, 2);
    // The 50 stars earned above open a pack that asks for exactly 50, but not one that asks for
    // 51.
    EXPECT_FALSE(progress.IsPackLocked(pack_of("b", 50)));
    EXPECT_TRUE(progress.IsPackLocked(pack_of("b", 51)));
}

TEST(LineProgress, ComesBackFromItsRecord) {
    Progress progress;
    PackInfo pack = pack_of("a");
    progress.complete(pack, pack.levelDatas[0], 2, 25);
    progress.complete(pack, pack.levelDatas[3], 5, 25);
    progress.levelSaveDatas["level_4"] =
        std::make_shared<LevelSaveData>(LevelSaveData{{{{0, 0}, {0, 1}, {0, 2}}, {{1, 0}, {1, 2}}}, {0}, 1});
    const std::string text = progress.Save().dump();
    // The statuses are pairs of level and state: "0_1_3_0" says that level 0 has its star and
    // level 3 is done without one. The comparison is of whole text, so it also fixes the order of
    // the members.
    EXPECT_EQ(text,
              R"({"num_stars_earned":[],"last_completed":[{"pack_id":"a","last_completed_level":3}],)"
              R"("level_statuses":[{"pack_id":"a","level_statuses":"0_1_3_0"}],)"
              R"("level_save_datas":[{"placed_line_segments":[[0,0,0,1,0,2],[1,0,1,2]],"num_moves":1,)"
              R"("hints":[0],"id":"level_4"}],"star_amount":1,"hint_amount":0,"num_levels_till_ad":-2})");
    Progress read;
    read.Load(*parse_json(text));
    EXPECT_EQ(read.Save().dump(), text);

    // Damage costs no more than what it hits.
    Progress damaged;
    // The pair 0_9 still counts as a star and the 2 without a partner is dropped. The other values
    // have wrong types, yet hint_amount is read.
    damaged.Load(
        *parse_json(R"({"level_statuses":[{"pack_id":"a","level_statuses":"0_9_2"},7],"star_amount":"x",)"
                    R"("last_completed":3,"hint_amount":4,"level_save_datas":[{"id":"b","hints":[[]]}]})"));
    EXPECT_TRUE(damaged.HasEarnedStar(pack.levelDatas[0]));
    EXPECT_FALSE(damaged.IsLevelCompleted(pack.levelDatas[2]));
    EXPECT_EQ(damaged.HintAmount, 4);
}

}  // namespace
}  // namespace vt::connect_dots
