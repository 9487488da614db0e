#pragma once

#include <vector>

#include "games/snake_merge/snake/view.h"

namespace vt::snake {

class K_V_HomeViewController;

/// A row of days with their coins, the wait for the next, and the button that claims it.
class K_V_DailyRewardViewController : public View {
  public:
    Ref<K_V_HomeViewController> home;
    Ref<Object> dailyRewardPanelTrans, blackPanel;
    Ref<Label> nextRewardCoinTxt, nextRewardCountTxt;
    Ref<Object> claimBtnView;
    std::vector<Ref<Object>> claimedPanels;  // by day

    /// As it was last worked out while the panel was open.
    bool IsRewardAvailable() const { return isRewardAvailable; }

    void OnShow() override;
    void ClaimBtn();
    void CloseBtn();

    void on_created() override;
    void on_frame() override;
    void on_disabled() override { put_away(); }

  private:
    void put_away();
    void show_claimed();

    int currentIndex = 0;
    bool isRewardAvailable = false;
};

K_V_DailyRewardViewController& add_daily_reward_view(K_V_HomeViewController& home);

}  // namespace vt::snake
