#pragma once

#include "games/common/singleton_component.h"

namespace vt::towers {

enum class TowersGameState { MENU, PLAYING, PAUSED, GAMEOVER };

/// Shows one panel at a time, and knows with it what the game is doing. Its frame comes after the game's, so
/// that the tap that leaves the menu drops nothing.
class TowersUIManager : public SingletonComponent<TowersUIManager> {
  public:
    static constexpr int run_order = 1;

    Ref<Object> mainMenuGui;
    Ref<Object> pauseGui;  // holds the time
    Ref<Object> gameplayGui;
    Ref<Object> gameOverGui;
    TowersGameState gameState = TowersGameState::MENU;

    void ShowMainMenu();
    void ShowPauseMenu();
    void HidePauseMenu();
    void ShowGameplay();
    void ShowGameOver();

    void on_started() override;
    void on_frame() override;

  private:
    void show(TowersGameState state);

    bool clicked = false;  // the finger that opened the menu is still down
};

}  // namespace vt::towers
