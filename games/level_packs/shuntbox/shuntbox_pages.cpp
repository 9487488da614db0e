// The home page, the packs and their levels.
#include "engine/ui/make_part.h"
#include "games/level_packs/common/sounds.h"
#include "games/level_packs/shuntbox/shuntbox_build.h"
#include "hub/game.h"
#include "hub/game_configuration.h"

namespace vt::shuntbox {

using namespace level_packs;
using ui::Corner;

namespace {

constexpr float bar_height = 170;
constexpr float header_height = 150;
// 170 + 150 + 16 = 336 units stay free above a list for the bar and the page's header.
constexpr float list_top = bar_height + header_height + 16;

/// Words straight over the moving pattern.
void stand_out(Label& label) {
    label.style.weight = Weight::bold;
    label.style.outline = 7;
    label.style.outline_color = look::ink;
    label.wraps = false;
}

// Margins run left, bottom, right, top. The text starts empty, so the caller has to keep the label
// to fill it in.
Label& left_text(Object& parent, const char* name, float size, Color color, vec4 margins) {
    return ui::text(parent, name, "", size, color).fill(margins).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
        label.wraps = false;
    });
}

/// A picture with a number beside it.
Object& price(Object& parent, const char* name, const char* picture, Color tint, Ref<Label>& amount) {
    Object& price = ui::box(parent, name).size(300, 100).at(Corner::right, {-40, 0});
    ui::icon(price, "Icon", picture, tint).size(84, 84).at(Corner::left);
    Label& label = left_text(price, "Amount", 64, look::ink, {100, 0, 0, 0});
    label.style.weight = Weight::bold;
    amount = label;
    return price;
}

}  // namespace

// Turns off the button's own sounds so that a press isn't heard twice, once from it and once from
// ShuntboxButtonSound. Gives the same button back, so a call can wrap a whole chain of settings.
Button& heard(Button& button) {
    button.sounds = false;
    button.object().add<ShuntboxButtonSound>([](ShuntboxButtonSound& sound) { sound.soundId = "click"; });
    return button;
}

ShuntboxMainScreen& build_home(Object& canvas) {
    ShuntboxMainScreen& home = add_page<ShuntboxMainScreen>(canvas, "main");
    const auto* told = ReceiveLocalDataManager::GetInstance().GetSceneNameListData("Shuntbox");
    Object& card = ui::card(home.object(), "Card").size(1160, 820).at(Corner::centre, {0, -30});
    ui::banner(card, "Title", told->TitleName);
    ui::image(card, "Rule", hub::picture("shuntbox", "rule")).size(1000, 300).at(Corner::top, {0, -110});
    ui::text(card, "HowToPlay", told->HowToPlay).at(Corner::top, {0, -440}).size(1060, 80);
    // The name "bundles" has to match the id that build_bundles gives its page.
    heard(ui::button(card, "Start", "开始", ui::Style::good)
              .size(560, 170)
              .at(Corner::bottom, {0, 70})
              .click([] { ShuntboxScreenManager::Instance()->Show("bundles"); }));
    return home;
}

ShuntboxBundleScreen& build_bundles(Object& canvas) {
    ShuntboxBundleScreen& bundles = add_page<ShuntboxBundleScreen>(canvas, "bundles");
    Object& page = bundles.object();
    Object& header = ui::box(page, "Header").size(1000, header_height).at(Corner::top, {0, -bar_height});
    bundles.leftBundleButton = heard(
        ui::icon_button(header, "Left", "arrow_left", ui::Style::plain).at(Corner::left).click([&bundles] {
            bundles.OnLeftButtonClicked();
        }));
    bundles.rightBundleButton = heard(
        ui::icon_button(header, "Right", "arrow_right", ui::Style::plain).at(Corner::right).click([&bundles] {
            bundles.OnRightButtonClicked();
        }));
    bundles.bundleText =
        ui::text(header, "Bundle", "", 92, Color::white).size(700, header_height).with(stand_out).part();

    // Wider than its items, so that they slide out of view and not into an edge.
    Object& list = ui::scroll(page, "Packs", 28).fill({0, 0, 0, list_top});
    Object& content = ui::content(list);
    bundles.packListScrollRect = list.need<ScrollView>();
    bundles.packListContainer = content.need<Rect>();
    Object& clone = ui::column(list, "ContentClone", 28).with([](Stack& stack) { stack.hug = true; });
    bundles.packListContainerClone = clone.need<Rect>();
    for (Object* container : {&content, &clone}) {
        // Both columns get the same padding and neither stretches its items, so a pack of a given
        // size lies at the same place in either.
        Stack& stack = container->need<Stack>();
        stack.stretch = false;
        stack.padding = {0, 40, 0, 20};
    }
    return bundles;
}

// Builds only the fixed look and hands the changing parts to ShuntboxPackListItem; name,
// description, progress and prices stay empty until they are filled through that view.
Object& make_pack_item(Object& parent, ui::Style style) {
    Object& item = ui::card(parent, "Pack").size(1500, 232);
    item.need<RoundBox>().shadow = 24;
    heard(item.add<Button>());
    ShuntboxPackListItem& view = item.add<ShuntboxPackListItem>();

    Object& emblem =
        ui::well(item, "Emblem").size(176, 176).at(Corner::left, {28, 0}).with([style](RoundBox& box) {
            box.top = ui::paint(style).top;
            box.bottom = ui::paint(style).bottom;
        });
    // The upright 70 by 140 picture is turned by a quarter, so it takes 140 across and 70 up
    // inside the 176 wide well.
    ui::image(emblem, "Block", hub::picture("shuntbox", "marked_2"))
        .size(70, 140)
        ->transform()
        .set_local_degrees({0, 0, 90});
    // Of the card's 232 units, the name gets 232 - 96 - 24 = 112 and the description below it 232
    // - 28 - 132 = 72. The right margin of 560 keeps both clear of the progress bar and the lock.
    view.nameText = left_text(item, "Name", 68, look::ink, {240, 96, 560, 24});
    view.nameText->style.weight = Weight::bold;
    view.descriptionText = left_text(item, "Description", 42, look::faint_ink, {240, 28, 560, 132});

    Object& bar =
        ui::well(item, "Progress").size(460, 44).at(Corner::right, {-48, -34}).with([](RoundBox& box) {
            box.radius = 22;
        });
    // As wide as it is high and with half of that as radius, the filling is a full circle at its
    // smallest; minSize repeats the 44 so that it doesn't shrink below that.
    Object& filling = ui::well(bar, "Bar").size(44, 44).at(Corner::left).with([](RoundBox& box) {
        box.top = look::good_paint.top;
        box.bottom = look::good_paint.bottom;
        box.radius = 22;
    });
    view.progressText = ui::text(bar, "Text", "", 52).size(460, 70).at(Corner::top, {0, 76}).part();
    view.progressText->style.weight = Weight::bold;
    view.progressBarContainer = bar.add<ShuntboxProgressBar>([&](ShuntboxProgressBar& progress) {
        progress.barFillArea = bar.need<Rect>();
        progress.bar = filling.need<Rect>();
        progress.minSize = 44;
    });

    // Lies over the place of the progress bar, so the view has to show one or the other. The two
    // prices share one spot in it as well.
    Object& locked = ui::box(item, "Locked").size(460, 200).at(Corner::right, {-20, 0});
    ui::icon(locked, "Lock", "lock", look::quiet).size(110, 110).at(Corner::left, {20, 0});
    view.lockedContainer = locked;
    view.coinsLockedContainer = price(locked, "Coins", "gold_coin", Color::white, view.coinsUnlockAmountText);
    view.starsLockedContainer = price(locked, "Stars", "star", look::gold, view.starsUnlockAmountText);
    // Only the card itself takes presses, so a touch on a text or picture reaches the card's
    // button. This has to come after all children are made, or later ones could catch presses.
    for (UiPart* part : item.all_in_children<UiPart>(true)) part->takes_presses = &part->object() == &item;
    return item;
}

namespace {

Object& make_level_item(Object& parent) {
    Object& item = ui::card(parent, "Level").size(300, 224).with([](RoundBox& box) {
        box.radius = look::small_radius;
        box.shadow = 18;
        box.shadow_offset = {0, -6};
    });
    heard(item.add<Button>());
    ShuntboxLevelListItem& view = item.add<ShuntboxLevelListItem>();
    view.levelNumberText = ui::text(item, "Number", "", 56).size(280, 80).at(Corner::top, {0, -20}).part();
    view.levelNumberText->style.weight = Weight::bold;
    // The three signs share one place at the bottom of the card; the gold star is made after the
    // blank one and so covers it.
    const auto sign = [&item](const char* name, const char* icon, Color tint) -> Object& {
        return ui::icon(item, name, icon, tint).size(96, 96).at(Corner::bottom, {0, 20});
    };
    view.starBlankImage = sign("StarBlank", "star_empty", look::line);
    view.starImage = sign("Star", "star", look::gold);
    view.lockedIcon = sign("Lock", "lock", look::quiet);
    for (UiPart* part : item.all_in_children<UiPart>(true)) part->takes_presses = &part->object() == &item;
    return item;
}

}  // namespace

ShuntboxLevelListScreen& build_levels(Object& canvas) {
    ShuntboxLevelListScreen& levels = add_page<ShuntboxLevelListScreen>(canvas, "pack_levels");
    Object& page = levels.object();
    levels.packNameText = ui::text(page, "PackName", "", 92, Color::white)
                              .size(1000, header_height)
                              .at(Corner::top, {0, -bar_height})
                              .with(stand_out)
                              .part();
    Object& list = ui::scroll(page, "Levels").fill({60, 0, 60, list_top});
    // The list comes with a stack as its content. That goes at once, before the grid is made, so
    // the two don't lie in the list together.
    destroy_now(ui::content(list));
    // The grid's cells are as large as the card from make_level_item, 300 by 224; change both
    // together.
    Object& content = ui::grid(list, "Content", {300, 224}, vec2(32)).with([](Grid& grid) {
        grid.hug = true;
        grid.padding = {0, 40, 0, 20};
    });
    levels.levelListScrollRect = list.need<ScrollView>();
    levels.levelListContainer = content.need<Rect>();
    // A function and not a finished object: each call builds a new item below the given parent.
    levels.levelListItemTemplate = make_level_item;
    return levels;
}

}  // namespace vt::shuntbox
