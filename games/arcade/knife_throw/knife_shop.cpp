/*
 * Shows the knives, lets the player choose an owned one and sells the others for apples, either
 * the highlighted one or one drawn by lot. Ownership, coins and the choice live in knives; the
 * shop itself keeps which cell is highlighted and whether a draw is running. Clicks and purchases
 * change these first and then call UpdateUI, which sets the preview, the counter, the buttons and
 * the knife on the home screen from them. Both ways to buy end in take_over.
 */
#include "games/arcade/knife_throw/knife_shop.h"

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/ui/make_part.h"
#include "games/arcade/knife_throw/game_manager.h"
#include "games/arcade/knife_throw/knife.h"
#include "games/arcade/knife_throw/main_menu.h"
#include "games/common/sunburst.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

using ui::Corner;
using ui::Style;

constexpr vec2 cell{150, 326};
constexpr Color locked_tint = Color::hex(0x1b2745);  // leaves little more than the outline

Color knife_tint(bool owned) {
    return owned ? Color::white : locked_tint;
}

}  // namespace

void JabwoodShopItem::UpdateUIColor(bool owned) const {
    bgImage->set_color(owned ? Color::hex(0xcfe0ff) : Color::hex(0xaab6cc));
    knifeImage->tint = knife_tint(owned);
}

void JabwoodKnifeShop::on_created() {
    for (int i = 0; i < knives.count(); ++i) add_item(i);
    // The cells have to exist by now, since this reaches into shopItems. selectedItem is still -1,
    // so the call highlights the chosen knife and cannot count as a second click that closes the
    // shop.
    OnClick(knives.chosen());
}

void JabwoodKnifeShop::add_item(int index) {
    Object& ground = ui::make<RoundBox>(*shopPageContent, std::to_string(index), cell);
    // The negative margin makes the frame stand out 8 beyond the cell on each side. The face that
    // is made next covers the rest, which leaves a border.
    Object& frame = ui::make<RoundBox>(ground, "Frame").fill(vec4(-8)).hidden().with([](RoundBox& box) {
        box.set_color(look::accent);
        box.radius = 40;
        box.takes_presses = false;
    });
    Object& face = ui::make<RoundBox>(ground, "Face").fill().with([](RoundBox& box) {
        box.radius = 32;
        box.takes_presses = false;
    });
    Image& knife = ui::image(ground, "Image", knife_picture(index)).fill(vec4(0)).with([](Image& image) {
        image.takes_presses = false;
    });
    // The ground is clear but carries the button. Frame, face and picture take no presses, so a
    // press anywhere in the cell reaches it.
    ground.need<RoundBox>().set_color(Color::clear);
    ground.add<Button>().on_click_do([this, index] { OnClick(index); });
    // Cells are added in the order of the knives, so a position in shopItems is also the index of
    // the knife. highlight and take_over rely on that.
    shopItems.push_back({face.need<RoundBox>(), knife, frame});
    shopItems.back().UpdateUIColor(knives.owns(index));
}

void JabwoodKnifeShop::highlight(int index) {
    // There is no old frame to hide before the first highlight. If the same index comes again, its
    // frame is hidden here and shown again below.
    if (selectedItem >= 0) shopItems[static_cast<std::size_t>(selectedItem)].selectIamge->set_active(false);
    selectedItem = index;
    const JabwoodShopItem& item = shopItems[static_cast<std::size_t>(index)];
    item.selectIamge->set_active(true);
    punch_scale(item.knifeImage->object(), 0.12f, 0.2f);
}

void JabwoodKnifeShop::OnClick(int index) {
    const bool owned = knives.owns(index);
    // A second click on an owned knife closes the shop; on a locked one it just refreshes the
    // panel.
    if (index == selectedItem) {
        if (owned) {
            CloseShop();
            hub::play("Snap");
        }
    } else {
        highlight(index);
        if (!owned) hub::play("Denied");
    }
    // An owned knife is chosen at the first click. A locked one is only highlighted, so the
    // highlight and the choice can differ.
    if (owned) {
        knives.choose(index);
        hub::play("Select");
    }
    UpdateUI();
}

void JabwoodKnifeShop::ShowShop() {
    ui::open_screen(*shopUIParent);
    // Brings the highlight back from a locked knife that was looked at last time to the one in
    // use.
    if (selectedItem != knives.chosen()) highlight(knives.chosen());
    UpdateUI();
}

void JabwoodKnifeShop::CloseShop() {
    shopUIParent->set_active(false);
}

void JabwoodKnifeShop::UpdateUI() {
    const bool owned = knives.owns(selectedItem);
    selectedKnifeImage->picture = knife_picture(selectedItem);
    selectedKnifeImage->tint = knife_tint(owned);
    knifeBackeffect->set_active(owned);

    int count = 0;
    for (int i = 0; i < knives.count(); ++i) count += knives.owns(i);
    unlockKnifeCounterLbl->set_text(std::to_string(count) + "/" + std::to_string(knives.count()));
    if (count == knives.count())
        for (const Ref<Button>& button : {unlockNowBtn, unlockRandomBtn}) button->set_interactable(false);
    // The home screen shows the chosen knife, not the highlighted one. There may be no menu yet
    // while the scene is being built.
    if (JabwoodMainMenu::Exists())
        JabwoodMainMenu::Instance()->selectedKnifeImage->picture = knife_picture(knives.chosen());
}

void JabwoodKnifeShop::UnlockKnife() {
    // While a draw runs the highlight jumps about, and a purchase now would take whichever knife
    // it is on and spend the apples that the draw pays with at its end.
    if (unlockingRandom) return;
    if (knives.coins() < unlock_price) return log_info("Opps! Don't have enough apples");
    if (knives.owns(selectedItem)) return log_info("It's already unlocked!");
    take_over(selectedItem);
}

/// Pays the knife, which is the chosen one from now on.
void JabwoodKnifeShop::take_over(int index) {
    knives.buy(index);
    shopItems[static_cast<std::size_t>(index)].UpdateUIColor(true);
    knives.choose(index);
    // After both the purchase and the choice, so that the counter and the home screen show the new
    // knife.
    UpdateUI();
    punch_scale(selectedKnifeImage->object(), 0.2f, 0.35f);
    hub::play("Unlock");
}

void JabwoodKnifeShop::UnlockRandomKnife() {
    if (knives.coins() < unlock_price) return log_info("哇!我没有足够的苹果");
    // The flag allows one draw at a time. Apples are checked here but paid only in take_over, when
    // the draw has stopped.
    if (!unlockingRandom) run(UnlockRandomCoKnife());
}

Sequence JabwoodKnifeShop::UnlockRandomCoKnife() {
    std::vector<int> locked;
    for (int i = 0; i < knives.count(); ++i)
        if (!knives.owns(i)) locked.push_back(i);
    // Leaves before the flag is set, so nothing stays blocked, and before a pick from an empty
    // list.
    if (locked.empty()) co_return;
    unlockingRandom = true;
    int drawn = 0;
    // Two steps for each locked knife: 11 locked make 22 steps of 0.2 seconds, 4.4 seconds in all.
    // Each step picks anew, and the last pick is the knife that is bought.
    for (std::size_t step = 0; step < 2 * locked.size(); ++step) {
        drawn = Random::pick(locked);
        if (drawn != selectedItem) {
            highlight(drawn);
            hub::play("Tick");
        }
        co_await seconds(0.2);
    }
    unlockingRandom = false;
    take_over(drawn);
}

namespace {

/// A button with a word, an apple and the price.
Object& add_buy_button(Object& row, const char* name, const char* words, Style style,
                       std::function<void()> buy) {
    Object& button = ui::button(row, name, words, style).size(560, 140).click(std::move(buy));
    // The wide margin keeps the words off the apple and the price at the right.
    button.at("Text").need<Rect>().fill({40, 8, 220, 8});
    ui::icon(button, "Apple", "apple").size(92, 92).at(Corner::right, {-132, 4});
    ui::number(button, "Price", std::to_string(unlock_price), 56, Color::white)
        .size(110, 90)
        .at(Corner::right, {-26, 2})
        .with([](Label& label) { label.style.outline = 4; });
    return button;
}

/// The large picture of the highlighted knife.
void build_preview(JabwoodKnifeShop& shop, Object& card) {
    Object& ground = ui::well(card, "Preview").size(330, 672).at(Corner::left, {44, 66});
    // Cuts the rays, 900 across, to the 330 by 672 of this ground.
    ground.add<ClipMask>();
    ui::make<Sunburst>(ground, "Rays", vec2(900)).keep(shop.knifeBackeffect).with([](Sunburst& rays) {
        rays.tint = Color::hex(0xffb01e, 0.8f);
    });
    ui::image(ground, "Knife").size(150, 600).at(Corner::centre, {0, 34}).keep(shop.selectedKnifeImage);
    ui::number(ground, "Owned", "", 56)
        .size(300, 76)
        .at(Corner::bottom, {0, 8})
        .keep(shop.unlockKnifeCounterLbl);
}

}  // namespace

JabwoodKnifeShop& add_knife_shop(Object& canvas) {
    Object& panel = ui::veil(canvas, "Shop").hidden();
    // The references are filled in here because on_created puts cells into shopPageContent and its
    // first UpdateUI uses the labels, buttons and pictures.
    return ui::box(canvas, "KnifeShop").object().add<JabwoodKnifeShop>([&](JabwoodKnifeShop& shop) {
        shop.shopUIParent = panel;
        Object& card = ui::card(panel, "Card").size(1460, 1000).at(Corner::centre, {0, -76});
        ui::banner(card, "Title", "飞刀商店").size(640, 140);
        ui::icon_button(card, "Close", "cross", Style::plain).at(vec2(1, 1), {-20, -20}).click([&shop] {
            shop.CloseShop();
        });
        build_preview(shop, card);
        // Six cells of 150 with five gaps of 20 take 1000 of the 1020. Twelve knives make two
        // rows: 2 * 326 + 20 = 672, the whole height.
        shop.shopPageContent =
            ui::grid(card, "Knives", cell, vec2(20), 6).size(1020, 672).at(Corner::right, {-34, 66}).object();
        Object& buttons = ui::row(card, "Buttons", 60).size(1300, 150).at(Corner::bottom, {0, 34});
        shop.unlockNowBtn = add_buy_button(buttons, "Unlock", "解锁", Style::good, [&shop] {
                                shop.UnlockKnife();
                            }).need<Button>();
        shop.unlockRandomBtn = add_buy_button(buttons, "UnlockRandom", "随机解锁", Style::accent, [&shop] {
                                   shop.UnlockRandomKnife();
                               }).need<Button>();
    });
}

}  // namespace vt::knife_throw
