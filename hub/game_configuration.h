#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "hub/singleton.h"

namespace vt {

struct Attributes {
    int gameHighestScore = 0;
    std::string name;
};
struct RankList {
    Attributes attributes;
};
struct GameRankInfo {
    std::vector<RankList> rankList;
};

/// The game configuration that the host sends with each run.
struct ReceiveLocalData {
    int ScreenWidth = 0;
    int ScreenHeight = 0;
    std::string SceneName;
    int RasterTypeID = 0;
    std::string RasterName;
    float RasterSpeed = 0;
    vt::GameRankInfo GameRankInfo;
    std::vector<std::string> LeaderNameList;
    std::vector<int> LeaderScoreList;
};

/// What the panels show for one scene: title, choices and captions of the values in play.
struct ListData {
    std::string SceneName;
    std::string TitleName;
    std::vector<std::string> ShowSkinNameList;
    std::vector<std::string> LevelNameList;
    std::vector<std::string> DifficultyList;
    std::vector<std::string> GameingChooseList;
};
struct MainListData {
    std::vector<ListData> listData;
};

/// Owner of the game configuration and of the start-panel lists.
class ReceiveLocalDataManager : public Singleton<ReceiveLocalDataManager> {
  public:
    /// Replaces the held configuration by the one in the text and fills its leader lists. Returns it, or null
    /// and changes nothing when the text is no JSON object.
    ReceiveLocalData* ReceiveLocalDataJson(std::string_view json);
    /// The held configuration; an empty one before the first run.
    ReceiveLocalData& GetReceiveLocalData() { return receiveLocalData; }
    /// How many runs the host has begun. What holds for one of them can tell by it that another has begun.
    int runs() const { return runs_; }

    /// The last list of that scene, or null.
    const ListData* GetSceneNameListData(std::string_view sceneName);
    const MainListData& GetMainListData();

  private:
    ReceiveLocalData receiveLocalData;
    int runs_ = 0;
    std::optional<MainListData> mainListData;
};

}  // namespace vt
