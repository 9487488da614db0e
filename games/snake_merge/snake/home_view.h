#pragma once

#include "games/common/shop.h"
#include "games/snake_merge/snake/view.h"
#include "hub/game_configuration.h"

namespace vt::snake {

class K_V_DailyRewardViewController;

/// The main menu: a press anywhere opens the landscapes, buttons open all else.
class K_V_HomeViewController : public View {
  public:
    /// Of the last game over; 0 once the host has begun another run, whose record it would get into.
    static int Score() { return score_run_ == host_run() ? score_ : 0; }
    static void SetScore(int score) {
        score_ = score;
        score_run_ = host_run();
    }

    Ref<Object> topBarTrans, bottomBarTrans, gameNameTrans, settingBtnsViewTrans;
    Ref<Object> warning;  // points at the daily reward
    Ref<Object> stage;    // where the snake stands; makes way for the landscapes
    Ref<Label> bestScoreTxt, totalCoinsTxt;
    Ref<View> environmentViewController;
    Ref<K_V_DailyRewardViewController> dailyRewardViewController;
    Ref<UGUI_Settlement> settlement;

    void OnShow() override;
    void CharacterBtn();
    void RewardBtn();
    void SettingBtn();
    void CloseSettingViewBtn();
    void Settlement() { show_result(*settlement, Score()); }
    void OnEnvironmentViewClose();
    void OnDailyRewardViewClose();

    void on_created() override;
    void on_frame() override;

  private:
    static int host_run() { return ReceiveLocalDataManager::GetInstance().runs(); }
    void open_environments();
    void CheckAndEnableWarning();

    static inline int score_ = 0, score_run_ = 0;
    bool isLocked = false;  // while a panel is open
};

void add_home_view(Object& stage);

}  // namespace vt::snake
