#pragma once

#include <string>
#include <vector>

#include "engine/ui/build.h"

namespace vt {

struct ReceiveLocalData;

/// The result panel: this run's score and the best one, coins, one of four prompts, and the host's
/// leaderboard. Hidden until a game ends its run with passed, lost or ended.
class UGUI_Settlement : public Component {
  public:
    /// What the panel says. A new best score shows NewRecord whatever is given.
    enum class GameType { NewRecord, PassLevel, FaillLevel, Persevering };

    using MyContinueGameDelegate = Callbacks<>;
    /// Called when the player goes on.
    MyContinueGameDelegate MyDelegate;
    /// Whether continue loads the scene anew or only hides the panel.
    bool IsLoadScen = true;

    /// The score of a run that has none, and the coins of one that brings none.
    static constexpr int none = -1;
    /// Each shows a run's result, with the title from the scene's start-panel list, and adds its score to the
    /// play record.
    void passed(int score = none, int coins = none) { end(GameType::PassLevel, score, coins); }
    void lost(int score = none, int coins = none) { end(GameType::FaillLevel, score, coins); }
    /// Neither won nor lost: there is more to reach.
    void ended(int score = none, int coins = none) { end(GameType::Persevering, score, coins); }
    /// What those above call. Continue loads the scene anew, or only hides the panel.
    void SetEndDate(int Score, const std::string& title, bool isLoadScen, GameType type, int Coin);

    void OnButtonContinueGame();

    void on_created() override;
    void on_enabled() override;

  private:
    void end(GameType type, int score, int coins);
    void SetLeader(const ReceiveLocalData& receiveGameConfig);

    Ref<Object> Leaders;
    std::vector<Ref<Label>> LeaderNameList;
    std::vector<Ref<Label>> LeaderScoreList;
    std::vector<Ref<Object>> WithPromptList;  // at the index of their GameType
    Ref<Label> Text_Title;
    Ref<Object> CoinObj;
    Ref<Label> Coin_Text;
    Ref<Label> Highest_Text;
    Ref<Label> Current_Text;
};

/// Puts the result panel, hidden, into a scene that is being built, and the pool of tips that it uses.
UGUI_Settlement& add_result_panel();

}  // namespace vt
