#pragma once

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "games/arcade/plane_main/plane_main_player.h"
#include "games/common/pause_window.h"
#include "games/common/streak.h"

namespace vt::plane_main {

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
    Ref<Label> bestScoreText;
    Ref<Label> coinTextOver;  // what this flight brought
    Ref<Label> nextPlane;     // how far it still is to the next one
    Ref<Slider> nextPlaneBar;
    Ref<Object> newBest;
    Ref<Object> endButtons;

    void on_started() override;
    void on_fixed_step() override;
    void on_application_pause(bool paused) override;

    void slideL() { player->slideL(); }
    void slideR() { player->slideR(); }
    void slideOff(int way) { player->slideOff(way); }
    void fireOn() { player->fireOn(); }
    void fireOff() { player->fireOff(); }

    void btnRestart();
    void btnPause();
    void btnMain();

    void gameOver();
    void coinAdd();
    void show_ammunition(int left);
    /// Where the eyes are, for a moment, without covering what comes.
    void say_beside_plane(std::string_view words);
    /// What everybody should notice, above the tunnel's middle.
    void announce(std::string_view words);
    /// Fire was pressed, and nothing is left.
    void show_empty();

  private:
    void showScore();
    void show_record();
    void show_next_plane();

    Ref<playerControl> player;
    int score = 0;
    int best_before_ = 0;
    bool beats_best_ = false;
    int coins_ = 0;  // of this flight
    Streak in_row_{1.2};
};

}  // namespace vt::plane_main
