// The popups.
#include "engine/motion/easing.h"
#include "games/level_packs/connect_dots/scene.h"
#include "hub/game.h"

namespace vt::connect_dots {

using namespace level_packs;
using ui::Corner;

namespace {

/// Small beside its bar until it is won. Then it opens beside the card, where it covers nothing.
LinePuzzleGame_GiftBox& build_gift(Object& card) {
    // The side of the square that bulb, base and lid all share, so the three pictures line up
    // without offsets of their own.
    constexpr float size = 420;
    Object& box = ui::box(card, "Gift").size(size, size);
    const auto part = [&box](const char* name, const char* picture) -> Group& {
        Object& object = ui::image(box, name, hub::picture("connect_dots", picture)).size(size, size);
        // The pictures lie over the card and reach beyond it when open, so they must not catch
        // presses meant for what is beneath.
        object.need<Image>().takes_presses = false;
        return object.add<Group>();
    };
    LinePuzzleGame_GiftBox& gift = box.add<LinePuzzleGame_GiftBox>();
    gift.giftContainer = part("Bulb", "gift_bulb");
    gift.giftBase = part("Base", "gift_base");
    gift.giftTop = part("Lid", "gift_lid");
    gift.animCurve = ease::in_out_cubic;
    // A child of the bulb, so it moves and fades with it.
    ui::text(gift.giftContainer->object(), "Amount", "+1", 130, look::gold)
        .size(240, 160)
        .at(Corner::bottom, {0, -110})
        .with(stand_out);
    // At rest the box measures 420 * 0.3 = 126.
    box.transform().set_local_scale(0.3f);
    const vec2 card_size = card.need<Rect>().size();
    // From the middle of the card, in its units. For a card 1100 wide x is 550 + 235 = 785, so the
    // left edge of the full-sized box is at 785 - 210 = 575, 25 clear of the card.
    const vec2 opens_at{card_size.x / 2 + 235, -250};
    // The anchor is a share of the card, and the position is counted from it. At position 0 the
    // box is where it opens; the offset set next, (-395, 100) on this card, brings it back to
    // (390, -150) beside the bar. Moving it to zero is then enough to bring it out.
    box.need<Rect>().set_anchor(opens_at / card_size + 0.5f);
    box.need<Rect>().set_position(vec2(390, -150) - opens_at);
    return gift;
}

void build_level_complete(Object& canvas, PopupManager& popups) {
    auto& popup =
        add_popup<LinePuzzleGame_LevelCompletePopup>(canvas, popups, "level_complete", "过关了", {1100, 920});
    popup.canAndroidBackClosePopup = false;       // a solved board has nothing to press
    popup.animContainer->set_position({0, -60});  // below the bar
    popup.animDuration = 0.8f;
    popup.animCurve = late_popup_zoom;
    popup.numMovesColor = look::accent;
    popup.starEarnedAnimCurve = star_fall;
    Object& card = card_of(popup);

    constexpr float star_size = 300;
    Object& blank =
        ui::icon(card, "StarBlank", "gold_star_empty").size(star_size, star_size).at(Corner::top, {0, -90});
    // A child of the empty star and of the same size, so that at rest it covers it exactly.
    popup.starEarnedImage =
        ui::icon(blank, "Star", "gold_star").size(star_size, star_size).object().add<Group>();
    popup.numMovesText = bold(ui::text(card, "Moves", "", 60).size(1000, 84).at(Corner::top, {0, -404}));
    popup.starInfoText =
        ui::text(card, "StarInfo", "", 46, look::faint_ink).size(1000, 70).at(Corner::top, {0, -492}).part();

    // Ends at -20 + 300 = 280 from the middle, which leaves a gap of 47 before the resting gift,
    // whose left edge is at 390 - 63 = 327.
    auto& bar = add_progress_bar<LinePuzzleGame_ProgressBar>(card, "Progress", {600, 52}, ui::Style::warm);
    ui::Made(bar.need<Rect>()).at(Corner::centre, {-20, -150});
    popup.giftProgressBar = bar;
    popup.giftProgressText = bold(ui::text(bar.object(), "Text", "", 42).fill());

    // The buttons go nowhere themselves: they hide the popup and pass on the name of an action. A
    // name changed here has to be changed where it is acted on.
    heard(ui::icon_button(card, "Levels", "list", ui::Style::plain)
              .at(Corner::bottom, {-410, 67})
              .click([&popup] { popup.HideWithAction("back_to_level_list"); }));
    heard(ui::icon_button(card, "Replay", "retry", ui::Style::plain)
              .at(Corner::bottom, {-240, 67})
              .click([&popup] { popup.HideWithAction("replay"); }));
    // The action is captured by value, since the parameter is gone when the button is pressed. The
    // pointer stays good because string literals are passed.
    const auto onwards = [&](const char* name, const char* words, const char* action) -> Object& {
        return heard(ui::button(card, name, words, ui::Style::good)
                         .size(560, 150)
                         .at(Corner::bottom, {160, 60})
                         .click([&popup, action] { popup.HideWithAction(action); }))
            .object();
    };
    // Both have the same place and size, so only one of them can be shown at a time.
    popup.nextLevelButton = onwards("Next", "下一关", "next_level");
    popup.backToMenuButton = onwards("Packs", "选关卡包", "back_to_bundle_list");
    // Reads the size of the card, so the card must have its final size by now.
    popup.giftBox = build_gift(card);
}

}  // namespace

void build_popups(Object& canvas, LinePuzzleGame_PopupManager& popups) {
    heard(add_notice<LinePuzzleGame_Popup>(canvas, popups, "pack_locked", "还没打开", "gold_star",
                                           Color::white, "多赢得一些星星，就能打开它"));
    build_level_complete(canvas, popups);
}

}  // namespace vt::connect_dots
