#pragma once

#include <string>
#include <vector>

#include "hub/singleton.h"

namespace vt {

/// The record of a run that the host asks for. Times are milliseconds since 1970-01-01 UTC as decimal text.
struct GamesSaveDataConfig {
    std::vector<std::string> StartGameTimeList;
    std::vector<std::string> EndGameTimeList;
    std::vector<std::string> RetryGameList;
    std::vector<std::string> ScoresList;
    std::vector<std::string> LevelNameList;
    std::vector<std::string> SkinNameList;
    std::vector<std::string> DifficultyList;
};

/// Owner of the play record: emptied by each run start, otherwise only added to.
class PlayerDatManager : public Singleton<PlayerDatManager> {
  public:
    void InitGameDate() { dateConfig = {}; }
    void AddStartGameTimeList(std::string time) { dateConfig.StartGameTimeList.push_back(std::move(time)); }
    void AddEndGameTimeList(std::string time) { dateConfig.EndGameTimeList.push_back(std::move(time)); }
    /// The end of a run: its time and its score.
    void add_end(std::string score) {
        AddEndGameTimeList(GetTimeStamp());
        AddScoresList(std::move(score));
    }
    void AddRetryGameList(std::string time) { dateConfig.RetryGameList.push_back(std::move(time)); }
    void AddScoresList(std::string score) { dateConfig.ScoresList.push_back(std::move(score)); }
    void AddLevelNameList(std::string name) { dateConfig.LevelNameList.push_back(std::move(name)); }
    void AddSkinNameList(std::string name) { dateConfig.SkinNameList.push_back(std::move(name)); }
    void AddDifficultyList(std::string name) { dateConfig.DifficultyList.push_back(std::move(name)); }
    /// The record as compact JSON.
    std::string ReadGameDate() const;

    /// Now, as the record writes it.
    static std::string GetTimeStamp();

  private:
    GamesSaveDataConfig dateConfig;
};

}  // namespace vt
