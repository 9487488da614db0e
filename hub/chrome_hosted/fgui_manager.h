#pragma once

#include <string>
#include <string_view>

#include "hub/chrome_hosted/fgui_base.h"

namespace vt {

/// The frame of the games on the shared chrome: start panel with up to three choices, playing panel with up
/// to five values, result panel, pause panel; it keeps the player's choices and writes the play record.
///
/// A game adds a subclass to its manager's object, which does no more than this:
///
///     class ClickHappy_FGUI : public FGUIManager {
///       public:
///         void StartInit(ClickHappy_GameManager& manager) { game_ = manager; BindGame("ClickHappy"); }
///         void StartGameCallback() override { FGUIManager::StartGameCallback(); game_->Init(); }
///     };
class FGUIManager : public FGUIBase {
  public:
    /// Loads the game's option file and shows the start panel.
    void GameStart(const std::string& gameName);
    /// Shows a value (0 to 4) of the playing panel; with IsScore it also becomes the score that retry and
    /// back record.
    void SetGameValue(int index, const std::string& value, bool IsScore);
    /// Ends the run: records it, keeps the best score, shows the result. 1 lost, 2 passed, 3 simply ended; -1
    /// as score or gold hides that line. A run ends once: what comes later changes nothing.
    void GameEnd(int gameState, int bureauScore, int gold);

    /// The start: records it and shows the playing panel. A game overrides it to begin its run behind it.
    virtual void StartGameCallback() { StartGameCallback(true); }
    /// The same; false starts without music and without the music button.
    virtual void StartGameCallback(bool isPlayMusic);

    void RefreshGameCallback();
    void ChooseCallback();
    void ContinueGameCallback();

    void on_started() override;
    void on_late_frame() override;

  protected:
    /// GameStart, and the handlers of all buttons. Starts by itself when the start panel is to be skipped.
    void BindGame(const std::string& gameName);

  private:
    void GameStart(GameConfig config);
    Object* ChangeGameState(FGUIGameState gameState);
    Object* InitUI(const std::string& packageName);
    Object* CreateUI(const std::string& packageName);
    void SaveStartConfig();
    void GamePlaying(bool isPlayMusic);
    void ShowChoices(Object& panel);
    void ShowResult(int passedScore);
    void PressStart();
    /// The state that the pause panel lies over, or the one that is.
    FGUIGameState StateBelowPause() const;
    void Reload(bool showMainPanel);
    static void setDefaultValue(std::vector<std::string>& values, int index);

    std::string currentPackageName;
    FGUIGameState SuspendedGameState = FGUIGameState::Start;
    bool has_config_ = false;
};

}  // namespace vt
