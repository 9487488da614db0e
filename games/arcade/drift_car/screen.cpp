// Where everything stands on the drift car's panels.
#include "games/arcade/drift_car/screen.h"

#include "engine/scene/holds_time.h"
#include "games/arcade/drift_car/game_manager.h"
#include "games/arcade/drift_car/panels.h"
#include "games/arcade/drift_car/skins.h"
#include "games/arcade/drift_car/upgrades.h"
#include "games/common/how_to_play_plate.h"
#include "hub/game.h"

namespace vt::drift_car {
namespace {

using ui::Corner;
using ui::Style;

// The cards before a run are measured from this: the menu's is 640 high, each upgrade's 332 and
// the store's 730.
constexpr float panel_height = 700;

// Makes a hidden panel as large as the screen; its events show it later. Every panel gets a Group,
// which Cindral_Store::OnStartHiding relies on, and gets it before the panel component itself.
template <class Panel>
Panel& add_panel(Object& screen, const char* name) {
    Object& panel = ui::box(screen, name).fill().hidden();
    panel.add<Group>();
    return panel.add<Panel>();
}

/// The panel's events have sounds of their own.
ui::Made<Button> quiet(ui::Made<Button> button) {
    button->sounds = false;
    return button;
}

/// What only shows something lets presses through to the pad below.
Object& let_through(Object& part) {
    part.add<Group>().takes_presses = false;
    return part;
}

/// A long number shrinks to the width.
CoinText add_coin_text(Object& parent, const char* name, float size, float width, vec2 place = {0, 0},
                       Color color = look::ink) {
    // The holder has no size and only carries the pair. CoinText::show moves it sideways to centre
    // coin and number together, so nothing else should set its x.
    Object& holder = ui::box(parent, "Holder").size(0, 0).at(Corner::centre, place);
    ui::icon(holder, "Coin", "gold_coin").size(size, size).at(Corner::centre, {size / 2, 0});
    // The coin and the gap take 1.2 times the size, and the number gets the rest: for size 66 and
    // width 246 it begins at 79.2 and has 166.8.
    Label& text =
        ui::number(holder, name, "", size, color).at(Corner::centre).size(width - 1.2f * size, 1.4f * size);
    // With the pivot at the left, position().x is the number's left edge, which CoinText::show
    // counts on. The pivot is set before the position, as the position refers to it.
    text.rect().set_pivot({0, 0.5f});
    text.rect().set_position({1.2f * size, 0});
    text.style.align = TextStyle::Align::left;
    return {holder.need<Rect>(), text};
}

void add_menu(Object& screen) {
    Cindral_Menu& menu = add_panel<Cindral_Menu>(screen, "Menu");
    Object& card =
        ui::card(menu.object(), "Card").size(580, panel_height - 60).at(Corner::centre, {-640, -36});
    ui::banner(card, "Title", "漂移小车").size(540, 150);
    Object& floor = ui::well(card, "Floor").size(264, 264).at(Corner::top, {0, -92});
    // Half of 264, which makes the well a circle.
    floor.need<RoundBox>().radius = 132;
    ui::image(floor, "carPivot").size(140, 240).keep(menu.carPivot);
    Object& best = ui::row(card, "Best", 20).size(500, 90).at(Corner::bottom, {0, 182});
    ui::icon(best, "Icon", "trophy", look::warm_low).size(80, 80);
    ui::number(best, "maxDistanceText", "", 80).size(240, 100).keep(menu.maxDistanceText);
    ui::Made<Button> store = quiet(ui::button(card, "Store", "车库"));
    store.size(480, 140).at(Corner::bottom, {0, 32}).click([&menu] { menu.OnShowStore(); });
    ui::icon(store, "Icon", "shop").size(80, 80).at(Corner::left, {100, 0});
    store.object().at("Text").need<Rect>().fill({150, 8, 44, 8});
}

Cindral_UpgradeButton add_upgrade(Object& parent, const char* name, const char* picture, float y,
                                  std::function<void()> buy) {
    // The whole card is the button; the price plate on it has no click of its own. The labels stay
    // empty until Cindral_Upgrade fills them as it begins to show.
    Object& card = ui::card(parent, name)
                       .size(480, panel_height / 2 - 18)
                       .at(Corner::centre, {690, y})
                       .click(std::move(buy));
    ui::image(card, "Picture", hub::picture("drift_car", picture)).size(140, 140).at(Corner::left, {40, 46});
    Label& value = ui::number(card, "Value", "", 92).size(260, 120).at(Corner::right, {-30, 46});
    Object& price =
        ui::well(card, "Price").size(420, 96).at(Corner::bottom, {0, 26}).with([](RoundBox& face) {
            face.top = look::good_paint.top;
            face.bottom = look::good_paint.bottom;
            face.radius = 48;
        });
    return {value, add_coin_text(price, "priceText", 64, 380, {0, 0}, look::good_paint.words)};
}

void add_upgrades(Object& screen) {
    // Comes to 184. A card is 332 high, so the upper one reaches from 18 to 350 and the lower one
    // mirrors it, with a gap of 36 between them.
    constexpr float y = panel_height / 4 + 9;
    Cindral_Upgrade& upgrade = add_panel<Cindral_Upgrade>(screen, "Upgrade");
    Object& panel = upgrade.object();
    // The click outlives this function, but upgrade refers to the panel itself and not to a local
    // object, so the capture holds as long as the panel does.
    upgrade.tankCapacityButton =
        add_upgrade(panel, "tankCapacityButton", "more_tank", y, [&] { upgrade.OnUpgradeTankCapacity(); });
    upgrade.tankLoseMultiplierButton = add_upgrade(panel, "tankLoseMultiplierButton", "fuel_use", -y,
                                                   [&] { upgrade.OnUpgradeTankLoseMultiplier(); });
    // Stays when there is nothing more to buy.
    upgrade.tankLoseMultiplierButton.price.show(Cindral_UpgradeManager::GetTankLoseMultiplierPrice());
    let_through(add_how_to_play(panel, scene_name).at(Corner::bottom, {0, 36}));
}

void add_coins(Object& screen) {
    Cindral_Coins& counter = add_panel<Cindral_Coins>(screen, "Coins");
    Object& card = ui::card(counter.object(), "Card").size(272, look::touch).at(Corner::top_left, {28, -24});
    // The counter also shows during a run, so a press on it must still reach the pad and steer.
    let_through(card).need<RoundBox>().radius = look::small_radius;
    counter.coins = add_coin_text(card, "coinText", 66, 246);
}

void add_bar(Object& screen) {
    Cindral_Game& bar = add_panel<Cindral_Game>(screen, "Game");
    Object& panel = bar.object();
    // The coin card ends at 28 + 272 = 300, so this leaves a gap of 16.
    Object& distance = ui::value(panel, "Distance", "距离").at(Corner::top_left, {316, -24});
    bar.distanceText = let_through(distance).at("Value").need<Label>();
    Object& fuel = ui::card(panel, "Fuel").size(760, look::touch).at(Corner::top, {0, -24});
    let_through(fuel).need<RoundBox>().radius = look::small_radius;
    ui::image(fuel, "Picture", hub::picture("drift_car", "tank")).size(96, 96).at(Corner::left, {28, 0});
    // The bar begins at 760 - 32 - 590 = 138, and the tank's picture ends at 124.
    ui::progress(fuel, "tankCapacityProgress", 1, Style::warm)
        .size(590, 60)
        .at(Corner::right, {-32, 0})
        .keep(bar.tankCapacityProgress);
    // As the rings: bright on dark, also through coloured glasses.
    Object& track = bar.tankCapacityProgress->object();
    track.need<RoundBox>().set_color(Color::hex(0x18213f));
    RoundBox& filling = track.at("Filling").need<RoundBox>();
    filling.top = Color::hex(0xfff6c4);
    filling.bottom = look::gold;
    // Unlike the rest of the bar, this takes its presses, so a tap on it doesn't steer as well.
    quiet(ui::icon_button(panel, "Pause", "pause", Style::plain)).at(Corner::top_right, {-28, -24}).click([] {
        Cindral_GameManager::Pause();
    });
}

void add_fuel_popup(Object& screen) {
    Cindral_FuelIncrease& popup = add_panel<Cindral_FuelIncrease>(screen, "FuelIncrease");
    // AnimateIncreaseText writes two lines, the amount and a word below it, and the box is high
    // enough for both.
    Label& text = ui::number(popup.object(), "increaseText", "", 84, Color::white)
                      .size(400, 230)
                      .at(Corner::top, {550, -16});
    text.wraps = true;
    text.style.outline = 8;
    popup.increaseText = text;
}

void add_pause(Object& screen) {
    Cindral_Pause& pause = add_panel<Cindral_Pause>(screen, "Pause");
    pause.hideTime = 0;  // time stands still until it is gone
    // This is what stops the clock. Cindral_GameManager::Pause only calls the event that shows the
    // panel, so without it the run would go on behind the card.
    pause.object().add<HoldsTime>();
    // Lies over the pad, so presses beside the card don't steer.
    ui::veil(pause.object());
    Object& card = ui::card(pause.object(), "Card").size(820, 0).stacked(look::gap, {70, 70, 70, 120});
    ui::banner(card, "Title", "休息一下");
    pause.resumeButton = quiet(ui::button(card, "resumeButton", "继续", Style::good))
                             .size(600, 150)
                             .click([] { Cindral_GameManager::Resume(); })
                             .object();
    pause.replayButton = ui::button(card, "replayButton", "重新开始", Style::accent)
                             .size(600, 150)
                             .click([] { Cindral_GameManager::Replay(); })
                             .object();
}

Cindral_StoreButton add_skin(Object& cars, Cindral_Store& store, int skin) {
    // The grid lays out this outer box, while the card inside is what grows when its skin is
    // chosen. At 1.2 times its size the card is 220.8 by 552 and still fits the cell of 224 by
    // 560.
    Object& place = ui::box(cars, "Skin" + std::to_string(skin + 1));
    // The skin's number is copied into the click, as the parameter is gone when the press comes.
    Object& card = ui::well(place, "Card").size(184, 460).click([&store, skin] { store.press(skin); });
    ui::image(card, "icon", skin_picture(skin)).size(172, 316).at(Corner::top, {0, -24});
    Label& text = ui::number(card, "infoText", "", 37).size(174, 60).at(Corner::bottom, {0, 24});
    return {card, text, add_coin_text(card, "price", 46, 174, {0, -176})};
}

/// Covers the menu and the upgrades.
void add_store(Object& screen) {
    Cindral_Store& store = add_panel<Cindral_Store>(screen, "Store");
    ui::veil(store.object());
    Object& card = ui::card(store.object(), "Card").size(1860, panel_height + 30);
    ui::banner(card, "Title", "车库").size(540, 150);
    quiet(ui::icon_button(card, "Close", "cross", Style::plain))
        .at(Corner::top_right, {-22, -22})
        .click([&store] { store.OnCloseStore(); });
    ui::text(card, "infoText", "", 56).size(580, 90).at(Corner::top_left, {40, -50}).keep(store.infoText);
    // Eight cells of 224 fill the width of 1792; more skins would need a wider card or narrower
    // cells.
    Object& cars =
        ui::grid(card, "Cars", {224, 560}, {0, 0}, skins.count()).size(1792, 560).at(Corner::bottom, {0, 14});
    // Added in the order of the skins, because UpdateButtonsInfo uses the skin's number as the
    // index.
    for (int skin = 0; skin < skins.count(); ++skin) store.buttons.push_back(add_skin(cars, store, skin));
}

}  // namespace

void build_screen(UGUI_Settlement& settlement) {
    Object& screen = ui::canvas("Screen");
    // Made first, so that it lies below every panel and gets only the presses they let through.
    // The order of the calls below is the order of the layers: the store has to come after the
    // menu, the upgrades and the coins to cover them.
    ui::veil(screen, "Touchpad").object().add<Cindral_TouchpadInput>();
    add_menu(screen);
    add_upgrades(screen);
    add_bar(screen);
    add_fuel_popup(screen);
    add_coins(screen);
    add_pause(screen);
    add_store(screen);
    add_panel<Cindral_Finish>(screen, "Finish").settlement = settlement;
    // Added when all the panels are on the screen; a new panel belongs above this line.
    screen.add<Cindral_CanvasManager>();
}

}  // namespace vt::drift_car
