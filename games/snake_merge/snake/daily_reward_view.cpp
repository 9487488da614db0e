/*
 * Shows the row of daily rewards and pays out the one that is due. OnShow looks up the current
 * day, on_frame keeps its countdown, coins and button up to date, and ClaimBtn pays and moves on
 * to the next day. What is claimed and since when is kept by the day objects in the store; the
 * view holds only the index and the last answer. Closing tells the home view and switches the
 * panel off.
 */
#include "games/snake_merge/snake/daily_reward_view.h"

#include "games/snake_merge/snake/daily_reward.h"
#include "games/snake_merge/snake/home_view.h"
#include "games/snake_merge/snake/rules.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {

void K_V_DailyRewardViewController::on_created() {
    put_away();
    const K_V_DailyRewardDay first(0);
    // Only a missing time is filled in, so a later start doesn't overwrite it. Day 0 is due either
    // way.
    if (!first.has_time()) first.SetDayTimeValue();
}

void K_V_DailyRewardViewController::put_away() {
    blackPanel->set_active(false);
    // Below its place at 50, from where OnShow lets the card rise in half a second. It is also put
    // back here when the panel is disabled, so each opening starts from the same spot.
    put_y(*dailyRewardPanelTrans, -375);
}

void K_V_DailyRewardViewController::OnShow() {
    blackPanel->set_active(true);
    K_V_ViewManager::MoveRectY(*dailyRewardPanelTrans, 50, 0.5f);
    currentIndex = current_reward_day();
    show_claimed();
}

void K_V_DailyRewardViewController::show_claimed() {
    for (int day = 0; day < reward_days; ++day)
        claimedPanels[static_cast<std::size_t>(day)]->set_active(K_V_DailyRewardDay(day).IsClaimed());
}

void K_V_DailyRewardViewController::on_frame() {
    // Asked anew in each frame, so the button appears as soon as the wait is over, without the
    // panel being opened again.
    const double left = K_V_DailyRewardDay(currentIndex).TimeRemains();
    nextRewardCountTxt->text = K_V_Utilities::SecondsToTimeFormat(left);
    nextRewardCoinTxt->text = std::to_string(dailyRewardItems.at(static_cast<std::size_t>(currentIndex)));
    isRewardAvailable = left <= 0;
    claimBtnView->set_active(isRewardAvailable);
}

void K_V_DailyRewardViewController::ClaimBtn() {
    if (K_V_DailyRewardDay(currentIndex).TimeRemains() > 0) return;  // two fingers pressed it at once
    // Pays before the index moves on: at index 2 it gives 80 coins, and afterwards the index is 3,
    // whose reward is 100.
    services().RewardCoinManager.RewardTotalCoins(dailyRewardItems.at(static_cast<std::size_t>(currentIndex)),
                                                  0.2f);
    currentIndex = claim_reward_day(currentIndex);
    show_claimed();
}

void K_V_DailyRewardViewController::CloseBtn() {
    home->OnDailyRewardViewClose();
    object().set_active(false);
}

// ---- what stands where

namespace {

using ui::Corner;

Object& add_day(Object& row, int day) {
    Object& cell = ui::well(row, "Day" + std::to_string(day + 1)).size(186, 250);
    ui::text(cell, "Day", "第" + std::to_string(day + 1) + "天", 44, look::faint_ink)
        .at(Corner::top, {0, -12})
        .size(176, 60);
    ui::icon(cell, "Coin", "gold_coin").size(92, 92).at(Corner::centre, {0, 4});
    ui::number(cell, "Coins", std::to_string(dailyRewardItems.at(static_cast<std::size_t>(day))), 54)
        .at(Corner::bottom, {0, 8})
        .size(176, 66);
    // Covers the whole cell with a half-clear dark plate. It is returned so that the view can
    // switch it by day.
    Object& claimed = ui::plate(cell, "Claimed").fill();
    claimed.need<RoundBox>().set_color(Color(0.07f, 0.1f, 0.2f, 0.5f));
    ui::icon(claimed, "Icon", "right").size(120, 120);
    return claimed;
}

/// A number behind its icon.
Label& add_fact(Object& column, const char* name, const char* icon, Color tint, float size, Color colour) {
    // The row is a fifth higher than its icon: 84 for a size of 70. That icon ends at 110, and the
    // number begins at 140.
    Object& fact = ui::box(column, icon).size(400, size * 1.2f);
    ui::icon(fact, "Icon", icon, tint).size(size, size).at(Corner::left, {40, 0});
    return ui::number(fact, name, "", size, colour).fill({140, 0, 0, 0}).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
    });
}

}  // namespace

K_V_DailyRewardViewController& add_daily_reward_view(K_V_HomeViewController& home) {
    Object& panel = ui::box(home.object(), "DailyReward").fill().hidden();
    K_V_DailyRewardViewController& view = panel.add<K_V_DailyRewardViewController>();
    view.home = home;
    view.blackPanel = ui::veil(panel).object();
    Object& card =
        ui::card(panel, "Card").size(1980, 370).at(Corner::bottom, {0, 50}).keep(view.dailyRewardPanelTrans);
    Object& days = ui::row(card, "Days", 14).size(1400, 260).at(Corner::left, {40, 6});
    // Filled from day 0 up, which is the order that show_claimed counts on.
    for (int day = 0; day < reward_days; ++day) view.claimedPanels.emplace_back(add_day(days, day));

    Object& next = ui::column(card, "Next", 10).size(460, 330).at(Corner::right, {-32, 6});
    view.nextRewardCoinTxt = add_fact(next, "nextRewardCoinTxt", "gold_coin", Color::white, 70, look::ink);
    view.nextRewardCountTxt =
        add_fact(next, "nextRewardCountTxt", "clock", look::faint_ink, 54, look::faint_ink);
    ui::button(next, "Claim", "领取", ui::Style::good).size(400, 120).keep(view.claimBtnView).click([&view] {
        view.ClaimBtn();
    });
    ui::icon_button(card, "Close", "cross", ui::Style::plain).at(Corner::top_right, {20, 90}).click([&view] {
        view.CloseBtn();
    });
    return view;
}

}  // namespace vt::snake
