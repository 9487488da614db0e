#pragma once

#include <algorithm>
#include <string>

#include "games/action/penguin/player.h"
#include "games/common/singleton_component.h"

namespace vt::penguin {

enum class GameState { Menu, Playing, Pause };

/// Runs a level: what has been collected, when it begins, and how it ends.
class PA_GameManager : public SingletonComponent<PA_GameManager> {
  public:
    bool isFinishWorld = false;  // the last level of its world
    int bullets = 10;
    int star1 = 100, star2 = 500, star3 = 1000;  // the points for each star
    std::string soundSuccess = "Win", soundFail = "Lose";
    GameState state = GameState::Menu;
    int score = 0;
    int stars = 0;
    Ref<PA_PlayerController> player;

    static int& Stars() { return Instance()->stars; }
    static int& Bullets() { return Instance()->bullets; }
    static int& Score() { return Instance()->score; }
    static GameState CurrentState() { return Instance()->state; }
    static int Hearts() { return Instance()->heart; }
    static void SetHearts(int hearts) { Instance()->heart = std::clamp(hearts, 0, 7); }

    void Play();
    void GameOver();
    void GameSuccess();

    void on_started() override;
    void on_frame() override;

  private:
    void keep_best();
    Sequence Restartcheckpoint(float time);

    int heart = 5;
    bool won_ = false;
};

/// Where the next run begins once the penguin has passed here.
class PA_CheckPoint : public Component {
  public:
    Ref<PA_PlayerController> player;
    std::string checkpointSound = "Unlock";

    void on_started() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void raise_flag();
};

}  // namespace vt::penguin
