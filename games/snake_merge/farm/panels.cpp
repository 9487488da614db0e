/*
 * Builds two hidden cards for the board's canvas and fills them from GV_GameData. The item card is
 * opened by offer, which locks the game and notes the item's name; either answer ends in OnClick,
 * which looks the item up again, takes the coins, tells the touch game and unlocks. The score card
 * is filled by refreshView, which also settles the game and leaves the total in
 * GV_MainMenu::nScore for the title. It must run before the game's data is cleared. The item
 * panel's touchGame isn't set here and has to be set before a purchase.
 */
#include "games/snake_merge/farm/panels.h"

#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "games/snake_merge/farm/pieces.h"
#include "games/snake_merge/farm/screens.h"
#include "games/snake_merge/farm/touch_game.h"

namespace vt::farm {

using ui::Corner;
using ui::Style;

void GV_PanelBuyItem::offer(const Item& item) {
    GV_GameData& data = GV_GameData::getInstance();
    // While this is 1 the pause button does nothing. OnClick sets it back to 0 after either
    // answer.
    data.isLock = 1;
    data.cBuyItem = item.name;
    // The panel pops up only if it was closed; an offer made while it is open just changes what it
    // shows.
    if (!object().active()) ui::pop_up(object());
    object().set_active(true);
    refreshInfo(item);
}

void GV_PanelBuyItem::refreshInfo(const Item& item) {
    // add_item_panel names each picture after its item, so comparing names leaves one visible. An
    // item with a new name needs its picture there too.
    for (const auto& icon : buyItemContainer->children()) icon->set_active(icon->name() == item.name);
    lbName->text = item.shown_name;
    lbCost->text = std::to_string(item.cost);
    lbDetail->text = item.detail;
    // The price is compared here and not again in OnClick, which relies on the button being
    // hidden. Coins equal to the cost are enough.
    btnYes->set_active(GV_GameData::getInstance().cCoin >= item.cost);
}

void GV_PanelBuyItem::OnClick(const std::string& name) {
    GV_GameData& data = GV_GameData::getInstance();
    if (data.isFail) return;
    GV_GameManager::getInstance().playSfx("select");
    // The item is found by the name that offer noted. If none is found, "btnYes" closes the panel
    // just as "btnNo" does, and nothing is paid.
    const Item* item = find_item(data.cBuyItem);
    if (name == "btnYes" && item) {
        // owned is a pointer to a member of GV_GameData, so the item's own entry decides which
        // count rises. touchItems offers an item only at a count of 0, so the count becomes 1, the
        // number stored on the next line.
        ++(data.*item->owned);
        Preferences::set(item->key, 1);
        data.cCoin -= item->cost;
        // Called after the coins are taken, because itemBought saves and shows the new amount.
        touchGame->itemBought(*item);
    }
    data.cBuyItem.clear();
    data.isLock = 0;
    object().set_active(false);
}

GV_PanelBuyItem& add_item_panel(Object& canvas) {
    Object& card = ui::card(canvas, "PanelBuyItem").size(1060, 850).hidden();
    GV_PanelBuyItem& panel = card.add<GV_PanelBuyItem>();
    ui::banner(card, "lbbuyTitle", "道具").size(420, 140);
    Object& container = ui::well(card, "buyItemContainer").size(300, 300).at(Corner::top_left, {64, -104});
    panel.buyItemContainer = container;
    for (const Item& item : items)
        ui::image(container, item.name, picture("j" + std::to_string(item.code))).size(290, 290);
    ui::title(card, "lbName", "").size(560, 120).at(Corner::top_left, {420, -110}).keep(panel.lbName);
    Object& coin = ui::box(card, "coin").size(560, 120).at(Corner::top_left, {420, -260});
    ui::icon(coin, "Picture", "gold_coin").size(96, 96).at(Corner::left, {120, 0});
    ui::number(coin, "lbCost", "", 84)
        .size(320, 110)
        .at(Corner::left, {236, 0})
        .with([](Label& label) { label.style.align = TextStyle::Align::left; })
        .keep(panel.lbCost);
    ui::text(card, "lbDetail", "", 50).size(940, 200).at(Corner::top, {0, -412}).keep(panel.lbDetail);
    Object& answers = ui::row(card, "Answers", 60).size(940, 144).at(Corner::bottom, {0, 48});
    // Both buttons share one handler and differ by the name they hand it. Their own sound is off
    // because OnClick plays "select" itself.
    for (const auto& [name, words, style] :
         {std::tuple("btnNo", "否", Style::quiet), std::tuple("btnYes", "是", Style::good)})
        ui::button(answers, name, words, style)
            .size(400, 144)
            .click([&panel, button = std::string(name)] { panel.OnClick(button); })
            ->sounds = false;
    panel.btnYes = answers.at("btnYes");
    return panel;
}

// Besides filling the labels, this settles the game, so it belongs to a game's end and isn't a
// mere redraw.
void GV_PanelScoreBoard::refreshView() {
    GV_GameData& data = GV_GameData::getInstance();
    basicScore->text = "基本分数: " + std::to_string(data.cScore);
    itemUsed->text = "道具分数:" + std::to_string(data.itemUsed);
    totalStep->text = "全部步骤: " + std::to_string(data.gameStep);
    // jlist counts from 0 and nj from 1: the first row shows level 1 and takes its number from
    // nj[1].
    for (std::size_t i = 0; i < jlist.size(); ++i) {
        const int level = static_cast<int>(i) + 1;
        const bool reached = data.reached(level);
        jlist[i]->at("Label").need<Label>().text = " X " + std::to_string(data.nj[i + 1]);
        // A plant that was not reached is painted black, which leaves its outline, and gets the
        // "?" over it.
        jlist[i]->at("Picture").need<Image>().tint = reached ? Color::white : Color::black;
        jlist[i]->at("lb?").set_active(!reached);
    }
    lb11->text = "X" + std::to_string(data.nj200);
    lb12->text = "X" + std::to_string(data.nj201);
    const std::int64_t total = data.settle();
    totalScore->text = "总计得分: " + std::to_string(total);
    // nScore is static, so the total outlives this scene and is there when the title opens its
    // result panel.
    GV_MainMenu::nScore = static_cast<int>(total);
}

void GV_PanelScoreBoard::OnClick() {
    // The data was cleared when this board was shown, so reloading the scene begins a new game.
    Scenes::reload();
}

namespace {

/// A picture with the number of what was made of it.
Object& add_row(Object& grid, const std::string& name, int code) {
    Object& row = ui::well(grid, name);
    ui::image(row, "Picture", picture("j" + std::to_string(code))).size(150, 150).at(Corner::top, {0, -2});
    ui::text(row, "Label", "", 42).across(Corner::bottom, 56, 4, 4)->style.weight = Weight::bold;
    return row;
}

}  // namespace

GV_PanelScoreBoard& add_score_board(Object& canvas) {
    Object& card =
        ui::card(canvas, "PanelScoreBoard").size(1180, 1010).at(Corner::centre, {0, -110}).hidden();
    GV_PanelScoreBoard& panel = card.add<GV_PanelScoreBoard>();
    // The label is kept through a reference to the panel's own field, so each call both makes a
    // line and connects it. Wrapping is off to hold it to one line.
    const auto line = [&card](const char* name, vec2 place, float font, Ref<Label>& kept) {
        ui::text(card, name, "", font)
            .size(530, 64)
            .at(Corner::top, place)
            .with([](Label& label) { label.wraps = false; })
            .keep(kept);
    };
    ui::title(card, "title", "分数: ").size(530, 100).at(Corner::top, {-280, -40});
    line("basicScore", {-280, -146}, 50, panel.basicScore);
    line("itemUsed", {280, -66}, 50, panel.itemUsed);
    line("totalStep", {280, -146}, 50, panel.totalStep);
    Object& grid = ui::grid(card, "Made", {170, 206}, {14, 14}, 6).size(1090, 426).at(Corner::top, {0, -226});
    // Rows are added in order of level, which makes the index in jlist the level less one, as
    // refreshView expects.
    for (int level = 1; level <= maxN; ++level) {
        Object& row = add_row(grid, "sj" + std::to_string(level), level);
        ui::title(row, "lb?", "?", Color::white).size(100, 120).at(Corner::top, {0, -20});
        panel.jlist.emplace_back(row);
    }
    // The tombs stay out of jlist: they have no "?" and their counts come from nj200 and nj201.
    panel.lb11 = add_row(grid, "sj11", small_tomb).at("Label").need<Label>();
    panel.lb12 = add_row(grid, "sj12", big_tomb).at("Label").need<Label>();
    ui::number(card, "totalScore", "", 76)
        .size(1090, 100)
        .at(Corner::bottom, {0, 228})
        .keep(panel.totalScore);
    ui::button(card, "btnAgain", "再试一次", Style::good)
        .size(560, 150)
        .at(Corner::bottom, {0, 52})
        .click([&panel] { panel.OnClick(); });
    return panel;
}

}  // namespace vt::farm
