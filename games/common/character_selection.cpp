/*
 * Builds the screen around a CharacterScroller in two steps. add_selection_card makes the card and
 * returns the showcase's object, on which the scroller is then placed; add_selection_buttons finds
 * the card again as that object's parent and adds price, purse and buttons. It hands the labels
 * and buttons to the scroller, which fills and shows them each frame.
 */
#include "games/common/character_selection.h"

#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "hub/game.h"

namespace vt {
namespace {

constexpr vec2 card_size{1260, 690};
constexpr vec4 around_row{40, 184, 40, 106};  // left, bottom, right, top
constexpr float view = 1.55f;                  // half the height that the row shows

/// A coin and a number beside it.
Ref<Label> add_coins(Object& parent, const char* name, float size) {
    // All measures follow from the size: at 60 the coin is 72 wide and the number starts at 87.
    ui::icon(parent, "Coin", "gold_coin").at(ui::Corner::left).size(vec2(size * 1.2f));
    return ui::number(parent, name, "", size)
        .at(ui::Corner::left, {size * 1.45f, 0})
        .size(size * 4, size * 1.4f)
        .with([](Label& label) { label.style.align = TextStyle::Align::left; })
        .part();
}

Ref<Button> add_choice(Object& card, const char* name, const char* words, ui::Style style) {
    return ui::button(card, name, words, style).at(ui::Corner::bottom, {0, 32}).size(440, 124).part();
}

}  // namespace

Object& add_selection_card(Object& screen, std::string_view title) {
    Object& card = ui::card(screen, "Card").size(card_size).at(ui::Corner::centre, {0, -40});
    ui::banner(card, "Title", title).size(620, 156);  // leaves room for the purse
    // The ground and the row take the same margins, so the models stand exactly over the well.
    ui::well(card, "Ground").fill(around_row);
    Showcase& row = add_showcase(card, "Characters").fill(around_row);
    row.camera().size = view;
    row.look_down(8, {0, 1.05f, 0});
    return row.object();
}

void add_selection_buttons(CharacterScroller& scroller, std::function<void()> close) {
    Object& card = *scroller.object().parent();
    // Flips the sign of whatever is set, 2 to -2 by default, so this may run only once for a
    // scroller.
    scroller.moveForwardAmount *= -1;  // towards the camera

    Object& price = ui::box(card, "Price").at(ui::Corner::bottom, {-350, 54}).size(230, 80);
    scroller.priceText = add_coins(price, "priceText", 60);
    // Found by the name that add_coins gave it, so that call has to come first.
    scroller.priceImg = price.at("Coin").get<Image>();
    Object& purse = ui::box(card, "Coins").at(ui::Corner::top_left, {50, -20}).size(300, 80);
    scroller.totalCoins = add_coins(purse, "totalCoins", 56);

    // All three lie on the same spot; the scroller's show_buttons decides which one is seen.
    scroller.selectButon = add_choice(card, "selectButon", "选择", ui::Style::good);
    scroller.unlockButton = add_choice(card, "unlockButton", "解锁", ui::Style::warm);
    scroller.lockButton = add_choice(card, "lockButton", "金币不够", ui::Style::quiet);
    // Holds a copy of close, because the original is moved into the cross below. The choice is
    // made before closing.
    scroller.selectButon->on_click_do([&scroller, close] {
        scroller.SelectCharacter();
        close();
    });
    scroller.unlockButton->on_click_do([&scroller] { scroller.UnlockCharacter(); });
    scroller.lockButton->on_click_do([&scroller] {
        hub::play("Denied");
        punch_scale(scroller.priceText->object(), 0.3f, 0.3f);
    });
    ui::icon_button(card, "Close", "cross", ui::Style::quiet)
        .at(ui::Corner::top_right, {24, 24})
        .click(std::move(close));
}

}  // namespace vt
