#pragma once

#include <string>
#include <string_view>

#include "hub/chrome/fgui_base.h"

namespace vt {

/// The frame of the games on the shared chrome: start panel with up to three choices, playing panel with up
/// to five values, result panel, pause panel; it keeps the player's choices and writes the play record.
///
/// A game puts it into its scene with add_chrome, reads the choices from selectIndexs when its run starts,
/// and ends the run with passed, lost or ended.
class FGUIManager : public FGUIBase {
  public:
    /// The score of a run that has none, and the coins of one that brings none: their lines are left out.
    static constexpr int none = -1;
    /// Each ends the run, records it and shows the result. A run ends once: what comes later changes nothing.
    void passed(int score = none, int coins = none) { GameEnd(2, score, coins); }
    void lost(int score = none, int coins = none) { GameEnd(1, score, coins); }
    /// For games that only count how far one comes.
    void ended(int score = none, int coins = none) { GameEnd(3, score, coins); }

    /// False: the game has no music of the chrome's, nor its button.
    bool has_music = true;

    /// Loads the game's option file and shows the start panel.
    void GameStart(const std::string& gameName);
    /// Shows a value (0 to 4) of the playing panel; with IsScore it also becomes the score that retry and
    /// back record.
    void SetGameValue(int index, const std::string& value, bool IsScore);
    /// "+10" or "-10" rises to a value of the playing panel: seen there, it covers nothing of the game.
    void ShowPoints(int index, int points);
    /// What passed, lost and ended call, with 2, 1 or 3 as the state.
    void GameEnd(int gameState, int bureauScore, int gold);

    /// The start: records it, shows the playing panel and begins the run behind it.
    virtual void StartGameCallback() { StartGameCallback(has_music); }
    /// The same; false starts without music and without the music button.
    virtual void StartGameCallback(bool isPlayMusic);

    void RefreshGameCallback();
    void ChooseCallback();
    void ContinueGameCallback();

    void on_started() override;
    void on_late_frame() override;

    /// GameStart, and the handlers of all buttons. `begin` is called at each start, behind the playing panel.
    void BindGame(const std::string& gameName, std::function<void()> begin = {});

  private:
    void GameStart(GameConfig config);
    Object* ChangeGameState(FGUIGameState gameState);
    Object* InitUI(const std::string& packageName);
    Object* CreateUI(const std::string& packageName);
    void SaveStartConfig();
    void GamePlaying(bool isPlayMusic);
    void ShowChoices(Object& panel);
    void ShowResult(bool has_score);
    void PressStart();
    /// The state that the pause panel lies over, or the one that is.
    FGUIGameState StateBelowPause() const;
    void Reload(bool showMainPanel);
    static void setDefaultValue(std::vector<std::string>& values, int index);

    std::function<void()> begin_;
    std::string currentPackageName;
    FGUIGameState SuspendedGameState = FGUIGameState::Start;
    bool has_config_ = false;
};

/// "+10" or "-10" rises in a part, in place of the one before: two at once could not be read.
void floating_points(Object& part, vec2 place, int points);

/// Gives a game its chrome: the name of its option file, and what begins a run. To be called when the game's
/// manager starts.
FGUIManager& add_chrome(Object& game, const std::string& options, std::function<void()> begin);

}  // namespace vt
