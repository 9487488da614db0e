/*
 * Reads the host's configuration and the built-in scene lists into plain structs and holds both
 * for the rest of the program. The configuration is replaced by each text that can be read, while
 * the lists are read on first use and then stay.
 */
#include "hub/game_configuration.h"

#include "engine/storage/record.h"
#include "hub/difficulty_manager.h"
#include "hub/resource_const.h"

namespace vt {

// Boost.Describe knows just the members listed here, so a new field has to be added to its struct
// and to this list.
BOOST_DESCRIBE_STRUCT(Attributes, (), (gameHighestScore, name))
BOOST_DESCRIBE_STRUCT(RankList, (), (attributes))
BOOST_DESCRIBE_STRUCT(GameRankInfo, (), (rankList))
BOOST_DESCRIBE_STRUCT(ReceiveLocalData, (),
                      (ScreenWidth, ScreenHeight, SceneName, RasterTypeID, RasterName, RasterSpeed,
                       GameRankInfo, LeaderNameList, LeaderScoreList))
BOOST_DESCRIBE_STRUCT(ListData, (),
                      (SceneName, TitleName, ShowSkinNameList, LevelNameList, DifficultyList,
                       GameingChooseList))
BOOST_DESCRIBE_STRUCT(MainListData, (), (listData))

ReceiveLocalData* ReceiveLocalDataManager::ReceiveLocalDataJson(std::string_view text) {
    // Read into a local first, so a failure leaves the held configuration and runs_ untouched. The
    // pointer returned on success leads to the member, whose contents the next run replaces.
    ReceiveLocalData data;
    if (!read_json_text(text, data)) return nullptr;
    for (const RankList& row : data.GameRankInfo.rankList) {
        data.LeaderNameList.push_back(row.attributes.name);
        data.LeaderScoreList.push_back(row.attributes.gameHighestScore);
    }
    receiveLocalData = std::move(data);
    ++runs_;
    return &receiveLocalData;
}

const MainListData& ReceiveLocalDataManager::GetMainListData() {
    if (!mainListData) {
        // Made before reading, so a text that fails isn't tried again.
        mainListData.emplace();
        read_json_text(DifficultyManager::GetInstance().loadJsonFile(ResourceConst::JSONCONFIG::MainListData),
                       *mainListData);
    }
    return *mainListData;
}

const ListData* ReceiveLocalDataManager::GetSceneNameListData(std::string_view sceneName) {
    const auto& lists = GetMainListData().listData;
    // Goes from the end: with lists for A, B and A, asking for A gives the third.
    for (auto list = lists.rbegin(); list != lists.rend(); ++list)
        if (list->SceneName == sceneName) return &*list;
    return nullptr;
}

}  // namespace vt
