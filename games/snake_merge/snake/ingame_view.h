#pragma once

#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/view.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::snake {

/// What shows while the snake runs: its numbers, the pause with the count back from 3, and how long the
/// magnet still holds.
class K_V_PlayingViewController : public View {
  public:
    static inline Ref<K_V_PlayingViewController> Instance;

    Ref<Object> topBarTrans, bottomBarTrans;
    Ref<Label> currentScoreTxt, collectedCoinsTxt, currentDistanceTxt, unPauseCountDownTxt;
    Ref<Object> pauseBtnView, unPauseBtnView;
    Ref<Object> magnetBar;
    Ref<Image> magnetSliderImg;

    void OnShow() override;
    void PauseBtn();
    void UnPauseBtn();
    void CountDownMagnetMode(float time);

    void on_created() override;
    void on_frame() override;
    void on_disabled() override { put_away(); }

  private:
    void put_away();
    Sequence count_down_to_go_on();
    Sequence count_down_magnet(float time);
};

/// What shows when the run is over, below the hub's result panel.
class K_V_GameOverViewController : public View {
  public:
    Ref<Object> topBarTrans, bottomBarTrans, inforViewTrans;
    Ref<Label> currentScoreTxt, bestScoreTxt, bestDistanceTxt, collectedCoinsTxt, totalCoinsTxt;
    Ref<Object> newBestScoreImg, collectCoinsBtnView;
    Ref<UGUI_Settlement> settlement;

    void OnShow() override;
    void CollectCoinsBtn();
    void RestartBtn();
    void HomeBtn();

    void on_created() override { put_away(); }
    void on_frame() override;
    void on_disabled() override { put_away(); }

  private:
    void put_away();
};

/// Shows one of the two, as the run's state is.
class K_V_IngameViewController : public View {
  public:
    Ref<View> playingViewControl, gameOverViewControl;

    void OnShow() override;
};

void add_ingame_view();

}  // namespace vt::snake
