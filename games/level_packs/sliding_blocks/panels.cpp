// The popups.
#include "games/level_packs/sliding_blocks/build.h"

namespace vt::sliding_blocks {

using namespace level_packs;
using ui::Corner;

namespace {

// The click handlers outlive this function. They capture a reference to the popup object itself,
// which stays below the canvas, and not to a local.
void build_purchase(Object& canvas, ShuntboxPopupManager& popups) {
    auto& popup =
        add_popup<ShuntboxPurchasePackPopup>(canvas, popups, "purchase_pack", "打开关卡包", {1000, 680});
    Object& card = card_of(popup);
    // Empty here, like the amount: OnShowing writes the pack's name and price each time.
    popup.packNameText = ui::number(card, "Pack", "", 76).size(900, 110).at(Corner::top, {0, -110}).part();
    Object& price = ui::row(card, "Price", 20).size(500, 130).at(Corner::top, {0, -240});
    ui::icon(price, "Coin", "gold_coin").size(120, 120);
    popup.amountText = ui::number(price, "Amount", "", 88).size(180, 120).part();
    heard(ui::button(card, "Close", "不用了", ui::Style::quiet)
              .size(400, 150)
              .at(Corner::bottom, {-220, 60})
              .click([&popup] { popup.Hide(true); }));
    // Doesn't pay by itself: confirm closes the popup uncancelled and passes the pack on as its
    // result, while the other button closes it as cancelled.
    heard(ui::button(card, "Buy", "打开", ui::Style::good)
              .size(400, 150)
              .at(Corner::bottom, {220, 60})
              .click([&popup] { popup.confirm(); }));
}

/// How near the next coins are.
void build_reward(Object& card, ShuntboxLevelCompletePopup& popup) {
    auto& bar = add_progress_bar<ShuntboxProgressBar>(card, "Reward", {560, 56}, ui::Style::warm);
    // The bar spans -390 to 170 from the card's middle and the coins box 185 to 415, so 15 stay
    // free between them.
    ui::Made(bar.need<Rect>()).at(Corner::top, {-110, -452});
    popup.rewardProgressBar = bar;
    popup.rewardProgressText = bold(ui::text(bar.object(), "Text", "", 44).fill());

    Object& coins = ui::box(card, "Coins").size(230, 120).at(Corner::top, {300, -420});
    // One Group over picture and amount lets AwardCoins fade both in together. The picture is also
    // kept by itself, because it disappears when the coins take off while the amount stays.
    popup.rewardCoinContainer = coins.add<Group>();
    popup.coinRewardObject = ui::icon(coins, "Coin", "gold_coin").size(110, 110).at(Corner::left).part();
    popup.rewardCoinAmountText = ui::number(coins, "Amount", "", 56).fill({112, 0, 0, 0}).part();
}

void build_level_complete(Object& canvas, ShuntboxPopupManager& popups,
                          ShuntboxCoinAnimationController& coins) {
    auto& popup =
        add_popup<ShuntboxLevelCompletePopup>(canvas, popups, "level_complete", "过关了", {960, 780});
    // Leaving takes one of the three buttons below, each of which names the action that follows.
    popup.canAndroidBackClosePopup = false;
    // OnShowing counts from this duration too, so a longer opening also delays the star and the
    // reward bar.
    popup.animDuration = 0.6f;
    popup.animCurve = late_popup_zoom;
    popup.coinAnimationController = coins;
    popup.starEarnedAnimCurve = star_fall;
    Object& card = card_of(popup);

    const vec2 star_size(280);
    Object& star = ui::icon(card, "StarBlank", "gold_star_empty").size(star_size).at(Corner::top, {0, -64});
    // Lies inside the empty star at the same size and covers it exactly. Without a star only this
    // image is disabled, and the empty one remains.
    popup.starImage = ui::icon(star, "Star", "gold_star").size(star_size).part();
    Object& message = ui::box(card, "StarMessage").size(880, 64).at(Corner::top, {0, -340});
    // Initialize keeps this wording as a template. A changed text needs its {0}, or the par isn't
    // shown.
    popup.starMessageText =
        ui::text(message, "Text", "{0}步以内过关，就能得到星星", 44, look::faint_ink).fill().part();
    popup.starMessageContainer = message;
    build_reward(card, popup);

    popup.backToListButton = heard(ui::icon_button(card, "List", "list", ui::Style::plain)
                                       .at(Corner::bottom, {-290, 55})
                                       .click([&popup] { popup.HideWithAction("back_to_level_list"); }));
    // Shares its place and size with the button to the packs below; OnShowing activates just one
    // of them, depending on whether the pack has another level.
    popup.nextLevelButton = heard(ui::button(card, "Next", "下一关", ui::Style::good)
                                      .size(500, 150)
                                      .at(Corner::bottom, {90, 48})
                                      .click([&popup] { popup.HideWithAction("next_level"); }));
    popup.backToMenuButton = heard(ui::button(card, "Packs", "选关卡包", ui::Style::good)
                                       .size(500, 150)
                                       .at(Corner::bottom, {90, 48})
                                       .click([&popup] { popup.HideWithAction("back_to_bundle_list"); }));
}

}  // namespace

void build_popups(Object& canvas, ShuntboxPopupManager& popups, ShuntboxCoinAnimationController& coins) {
    // The ten in this sentence is plain text, whereas the popup after a level gets its number as
    // levels_for_reward. They have to be kept in step.
    heard(add_notice<ShuntboxPopup>(canvas, popups, "not_enough_coins", "金币不够", "gold_coin", Color::white,
                                    "每过十个新关卡，就能得到金币"));
    heard(add_notice<ShuntboxPopup>(canvas, popups, "not_enough_stars", "星星不够", "gold_star", Color::white,
                                    "用最少的步数过关，就能得到星星"));
    build_purchase(canvas, popups);
    build_level_complete(canvas, popups, coins);
}

}  // namespace vt::sliding_blocks
