/*
 * Checks how the hub reads JSON tables and start-panel lists, and what it falls back to when they
 * lack something. Each test first writes a resource, then queries the singletons that read it. The
 * log tells an exact answer from a fallback.
 */
#include "hub/difficulty_manager.h"
#include "hub/game_configuration.h"
#include "hub/start_choice.h"
#include "tests/hub/hub_fixture.h"

namespace vt {

// Time starts at 2, so a default that was kept differs from a zeroed value.
struct Row {
    int Score = 0;
    float Time = 2;
};
BOOST_DESCRIBE_STRUCT(Row, (), (Score, Time))

namespace {

using testing::Contains;

TEST_F(HubTest, DifficultyTablesAreReadByPosition) {
    write_resource(
        "Config/rows.json",
        R"({"GameDateManager":[{"Difficulty":0,"Date":{"Score":5,"Other":1}},{"Difficulty":3,"Date":{"Score":6,"Time":1}}]})");
    DifficultyManager& tables = DifficultyManager::GetInstance();
    // Row 0 has no Time and keeps the default; its unknown key Other is ignored without a log.
    EXPECT_EQ(tables.LoadDifficultyConfigDate<Row>("Config/rows", 0).Time, 2);
    EXPECT_TRUE(logged().empty());
    // Position 1 holds Difficulty 3: the row is still returned, but the mismatch is logged.
    EXPECT_EQ(tables.LoadDifficultyConfigDate<Row>("Config/rows", 1).Score, 6);
    EXPECT_THAT(logged(), Contains("Json难度数据配置错误！"));
    // A row that the table lacks counts as the nearest one.
    EXPECT_EQ(tables.LoadDifficultyConfigDate<Row>("Config/rows", 9).Score, 6);
    EXPECT_THAT(logged(), Contains("当前没有此困难等级！"));
    EXPECT_EQ(tables.LoadDifficultyListConfigDate<Row>("Config/rows")->size(), 2u);
    EXPECT_FALSE(tables.LoadDifficultyListConfigDate<Row>("Config/none"));
    EXPECT_THAT(logged(), Contains("当前没有此困难等级数据！"));
    EXPECT_EQ(tables.LoadDifficultyConfigDate<Row>("Config/none", 0).Time, 2);
}

TEST_F(HubTest, StartPanelListsAndChoices) {
    write_resource(
        std::string(ResourceConst::JSONCONFIG::MainListData) + ".json",
        R"({"listData":[{"SceneName":"A","TitleName":"old"},{"SceneName":"A","TitleName":"new","LevelNameList":["1","2"]}]})");
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData("A");
    ASSERT_TRUE(list);
    // Both entries are named A, and the later one wins.
    EXPECT_EQ(list->TitleName, "new");
    EXPECT_FALSE(ReceiveLocalDataManager::GetInstance().GetSceneNameListData("a"));

    // Two level names allow the indexes 0 and 1; 2 and -1 count as 0.
    for (const auto& [stored, counts] : {std::pair(1, 1), std::pair(2, 0), std::pair(-1, 0)}) {
        StartChoice::set("A", StartChoice::level, stored);
        EXPECT_EQ(StartChoice::get("A", StartChoice::level), counts);
    }
    StartChoice::set("A", StartChoice::skin, 1);
    EXPECT_EQ(StartChoice::get("A", StartChoice::skin), 0);
}

}  // namespace
}  // namespace vt
