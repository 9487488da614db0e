// The popups.
#include "engine/motion/easing.h"
#include "games/level_packs/shuntbox/shuntbox_build.h"

namespace vt::shuntbox {

using namespace level_packs;
using ui::Corner;

namespace {

/// A card over everything; nothing below it can be pressed.
template <class T>
T& add_popup(Object& canvas, ShuntboxPopupManager& popups, const char* id, const char* title, vec2 size) {
    // The veil is made before the card, so it lies under the card and over what the canvas held
    // before. Only the card becomes animContainer, so root and veil stay outside it. The id names
    // the object and is also its entry in popupInfos.
    Object& root = ui::box(canvas, id).fill();
    ui::veil(root);
    Object& card = ui::card(root, "Card").size(size);
    ui::banner(card, "Title", title);
    T& popup = root.add<T>();
    popup.animContainer = card.need<Rect>();
    popups.popupInfos.push_back({id, popup});
    return popup;
}

// Relies on add_popup having made the card the animContainer; pointing that elsewhere would move
// the popup's contents too.
Object& card_of(const Popup& popup) {
    return popup.animContainer->object();
}

void build_notice(Object& canvas, ShuntboxPopupManager& popups, const char* id, const char* title,
                  const char* icon, Color tint, const char* words) {
    auto& popup = add_popup<ShuntboxPopup>(canvas, popups, id, title, {900, 660});
    Object& card = card_of(popup);
    ui::icon(card, "Icon", icon, tint).size(170, 170).at(Corner::top, {0, -110});
    ui::text(card, "Words", words).size(800, 150).at(Corner::top, {0, -300});
    // The button lies below the popup's own object, so the captured reference belongs to the same
    // tree as the button.
    heard(ui::button(card, "Close", "知道了").at(Corner::bottom, {0, 56}).click([&popup] {
        popup.Hide(true);
    }));
}

void build_purchase(Object& canvas, ShuntboxPopupManager& popups) {
    auto& popup =
        add_popup<ShuntboxPurchasePackPopup>(canvas, popups, "purchase_pack", "打开关卡包", {1000, 680});
    Object& card = card_of(popup);
    popup.packNameText = ui::text(card, "Pack", "", 76).size(900, 110).at(Corner::top, {0, -110}).part();
    popup.packNameText->style.weight = Weight::bold;
    Object& price = ui::row(card, "Price", 20).size(500, 130).at(Corner::top, {0, -240});
    ui::icon(price, "Coin", "gold_coin").size(120, 120);
    popup.amountText = ui::text(price, "Amount", "", 88).size(180, 120).part();
    popup.amountText->style.weight = Weight::bold;
    heard(ui::button(card, "Close", "不用了", ui::Style::quiet)
              .size(400, 150)
              .at(Corner::bottom, {-220, 60})
              .click([&popup] { popup.Hide(true); }));
    // Two buttons of 400 at -220 and 220 leave 40 between them and 80 to each edge of the 1000
    // wide card.
    heard(ui::button(card, "Buy", "打开", ui::Style::good)
              .size(400, 150)
              .at(Corner::bottom, {220, 60})
              .click([&popup] { popup.confirm(); }));
}

/// How near the next coins are.
void build_reward(Object& card, ShuntboxLevelCompletePopup& popup) {
    // The bar runs from -390 to 170 around the card's middle and the coins from 195 to 425, so
    // both fit side by side in 1040.
    Object& bar =
        ui::well(card, "Reward").size(560, 56).at(Corner::top, {-110, -572}).with([](RoundBox& box) {
            box.radius = 28;
        });
    Object& filling = ui::well(bar, "Bar").size(56, 56).at(Corner::left).with([](RoundBox& box) {
        box.top = look::warm_paint.top;
        box.bottom = look::warm_paint.bottom;
        box.radius = 28;
    });
    popup.rewardProgressBar = bar.add<ShuntboxProgressBar>([&](ShuntboxProgressBar& progress) {
        progress.barFillArea = bar.need<Rect>();
        progress.bar = filling.need<Rect>();
        // Equal to the bar's height, so that the filling stays at least a full circle.
        progress.minSize = 56;
    });
    popup.rewardProgressText = ui::text(bar, "Text", "", 44).fill().part();
    popup.rewardProgressText->style.weight = Weight::bold;

    Object& coins = ui::box(card, "Coins").size(230, 120).at(Corner::top, {310, -540});
    popup.rewardCoinContainer = coins.add<Group>();
    popup.coinRewardObject = ui::icon(coins, "Coin", "gold_coin").size(110, 110).at(Corner::left).part();
    popup.rewardCoinAmountText = ui::text(coins, "Amount", "", 56).fill({112, 0, 0, 0}).part();
    popup.rewardCoinAmountText->style.weight = Weight::bold;
    // Only 230 - 112 = 118 units are left for the amount; a long one runs over the edge and
    // doesn't break into a second line.
    popup.rewardCoinAmountText->wraps = false;
}

/// A star that falls onto the card, gives a little and settles.
float star_fall(float t) {
    // Both halves meet at 1.12 when t is 0.55: the cubic rise ends there, and the elastic part
    // starts there and settles at 1. At t = 0.275 the value is 1.12 * 0.125 = 0.14.
    constexpr float down = 0.55f;
    if (t < down) return 1.12f * ease::in_cubic(t / down);
    return 1 + 0.12f * (1 - ease::out_elastic((t - down) / (1 - down)));
}

void build_level_complete(Object& canvas, ShuntboxPopupManager& popups,
                          ShuntboxCoinAnimationController& coins) {
    auto& popup =
        add_popup<ShuntboxLevelCompletePopup>(canvas, popups, "level_complete", "过关了", {1040, 920});
    // The Android back key can't close this popup; the player leaves through one of its buttons,
    // each of which hides it with an action.
    popup.canAndroidBackClosePopup = false;
    popup.animDuration = 0.5f;
    popup.animCurve = late_popup_zoom;
    popup.coinAnimationController = coins;
    popup.starEarnedAnimCurve = star_fall;
    Object& card = card_of(popup);

    constexpr float star_size = 320;
    Object& star = ui::icon(card, "StarBlank", "star_empty", look::line)
                       .size(star_size, star_size)
                       .at(Corner::top, {0, -104});
    // The gold star is a child of the blank one and of the same size, so at full scale it covers
    // it exactly.
    popup.starImage = ui::icon(star, "Star", "star", look::gold).size(star_size, star_size).part();
    popup.star_landed = [&canvas] { ui::celebrate(canvas); };
    Object& message = ui::box(card, "StarMessage").size(940, 80).at(Corner::top, {0, -440});
    // {0} is the place for the number of steps, so the text is a pattern and not yet fit to show.
    popup.starMessageText =
        ui::text(message, "Text", "{0}步以内过关，就能得到星星", 48, look::faint_ink).fill().part();
    popup.starMessageContainer = message;
    build_reward(card, popup);

    popup.backToListButton = heard(ui::icon_button(card, "List", "list", ui::Style::plain)
                                       .at(Corner::bottom, {-340, 67})
                                       .click([&popup] { popup.HideWithAction("back_to_level_list"); }));
    // This button and the next one share size and place, so only one of them can be of use at a
    // time.
    popup.nextLevelButton = heard(ui::button(card, "Next", "下一关", ui::Style::good)
                                      .size(520, 150)
                                      .at(Corner::bottom, {30, 60})
                                      .click([&popup] { popup.HideWithAction("next_level"); }));
    popup.backToMenuButton = heard(ui::button(card, "Packs", "选关卡包", ui::Style::good)
                                       .size(520, 150)
                                       .at(Corner::bottom, {30, 60})
                                       .click([&popup] { popup.HideWithAction("back_to_bundle_list"); }));
}

}  // namespace

// Popups join the canvas and popupInfos in this order. The coin controller goes only to the
// level_complete popup, the one that shows a reward.
void build_popups(Object& canvas, ShuntboxPopupManager& popups, ShuntboxCoinAnimationController& coins) {
    build_notice(canvas, popups, "not_enough_coins", "金币不够", "gold_coin", Color::white,
                 "每过十个新关卡，就能得到金币");
    build_notice(canvas, popups, "not_enough_stars", "星星不够", "star", look::gold,
                 "用最少的步数过关，就能得到星星");
    build_purchase(canvas, popups);
    build_level_complete(canvas, popups, coins);
}

}  // namespace vt::shuntbox
