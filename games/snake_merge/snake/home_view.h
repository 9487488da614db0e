#pragma once

#include "games/common/of_this_run.h"
#include "games/common/shop.h"
#include "games/snake_merge/snake/view.h"

namespace vt::snake {

class K_V_DailyRewardViewController;

/// The main menu: a press anywhere opens the landscapes, buttons open all else.
class K_V_HomeViewController : public View {
  public:
    static inline OfThisRun<int> Score;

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
    void Settlement();
    void OnEnvironmentViewClose();
    void OnDailyRewardViewClose();

    void on_created() override;
    void on_frame() override;

  private:
    void open_environments();
    void CheckAndEnableWarning();

    bool isLocked = false;  // while a panel is open
};

void add_home_view(Object& stage);

}  // namespace vt::snake
