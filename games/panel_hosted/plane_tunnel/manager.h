#pragma once

#include "engine/ui/label.h"
#include "games/common/pause_window.h"
#include "games/panel_hosted/plane_tunnel/player.h"

namespace vt::plane_tunnel {

/// Leads through a flight: counts the way and the coins, and shows how it ended.
class gameManage : public Component {
  public:
    Ref<Object> planePoint;  // what the plane is attached to
    Ref<Object> gameOverUI;
    Ref<PauseWindow> pause;
    Ref<Object> header;
    Ref<Object> controls;
    Ref<Label> bulletCountText;
    Ref<Label> scoreText;
    Ref<Label> coinText;
    Ref<Label> scoreTextOver;
    Ref<Label> bestScoreText;  // the best before this flight

    void on_started() override;
    void on_fixed_step() override;

    void slideL() { player->slideL(); }
    void slideR() { player->slideR(); }
    void slideOff() { player->slideOff(); }
    void fireOn() { player->fireOn(); }
    void fireOff() { player->fireOff(); }

    void btnRestart();
    void btnPause();
    void btnMain();

    void gameOver();
    void coinAdd();
    void show_ammunition(int left);

  private:
    void showScore();

    Ref<playerControl> player;
    int score = 0;
    int coinCount = 0;  // stored at the end of a flight only
};

}  // namespace vt::plane_tunnel
