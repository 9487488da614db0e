#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/build.h"

namespace vt {

struct ReceiveLocalData;

/// The result panel: this run's score and the best one, coins, one of the prompts, the next level, and the
/// host's leaderboard. Hidden until a game ends its run with passed, lost or ended.
class UGUI_Settlement : public Component {
  public:
    /// What the panel says. PassLevel fits every run that came to its end, Won is for a win alone; a new best
    /// score shows NewRecord whatever is given.
    enum class GameType { NewRecord, PassLevel, FaillLevel, Persevering, Won };

    using MyContinueGameDelegate = std::vector<std::function<void()>>;
    /// Called in the order in which they were added, when the player goes on.
    MyContinueGameDelegate MyDelegate;
    /// So long the end of a run is in view before the panel grows, in seconds. It holds the result at once.
    float wait = 0;
    /// Whether its buttons come a second later: thumbs that still play must not press them.
    bool buttons_come_later = true;
    /// Whether a win and a new best score throw confetti.
    bool celebrates = true;
    /// Whether continue loads the scene anew or only hides the panel.
    bool IsLoadScen = true;

    /// The score of a run that has none, and the coins of one that brings none.
    static constexpr int none = -1;
    /// Each shows a run's result, with the title from the scene's start-panel list, and adds its score to the
    /// play record.
    void passed(int score = none, int coins = none) { end(GameType::Won, score, coins); }
    void lost(int score = none, int coins = none) { end(GameType::FaillLevel, score, coins); }
    /// Neither won nor lost: there is more to reach.
    void ended(int score = none, int coins = none) { end(GameType::Persevering, score, coins); }
    /// For games without a goal, in which each run is a whole one.
    void completed(int score = none, int coins = none) { end(GameType::PassLevel, score, coins); }

    /// For games that keep a new highest score as soon as it is reached: the run may never come to its end.
    /// The panel compares with the one before the run.
    void begin_run() { before_run_ = highest(); }
    static void reach(int score);

    /// Another number of the player's, which looks like the highest score.
    void show_beside_highest(const char* name, const char* title, int number);

    /// What those above call. Continue loads the scene anew, or only hides the panel.
    void SetEndDate(int Score, const std::string& title, bool isLoadScen, GameType type, int Coin);
    /// Shows a result that the record already holds.
    void ShowAgain(int Score, const std::string& title, bool isLoadScen, GameType type, int Coin);

    void OnButtonContinueGame();
    /// Goes on too, with the next level chosen on the start panel. Offered after a win, where there is one.
    void OnButtonNextLevel();

    void on_created() override;
    void on_enabled() override;

  private:
    static std::string highest_key();
    static int highest();
    void end(GameType type, int score, int coins);
    /// When the panel comes.
    Sequence celebrate();
    void SetLeader(const ReceiveLocalData& receiveGameConfig);

    std::optional<int> before_run_;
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
