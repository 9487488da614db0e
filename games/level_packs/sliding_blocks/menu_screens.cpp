// The home screen, the packs and their levels.
#include "games/level_packs/framework/sounds.h"
#include "games/level_packs/sliding_blocks/build.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::sliding_blocks {

using namespace level_packs;
using ui::Corner;

namespace {

/// A picture with a number beside it.
Object& price(Object& parent, const char* name, const char* picture, Color tint, Ref<Label>& amount) {
    Object& price = ui::box(parent, name).size(300, 100).at(Corner::right, {-40, 0});
    ui::icon(price, "Icon", picture, tint).size(84, 84).at(Corner::left);
    // The label goes back through the reference, so that the list item can fill in the number
    // later. Its text starts 100 from the left, 16 past the picture.
    amount = bold(left_text(price, "Amount", 64, look::ink, {100, 0, 0, 0}));
    return price;
}

}  // namespace

// Replaces the button's own sound by the "click" of the game's sound manager, so that a press
// isn't heard twice. Returns the same button, which lets it wrap a whole chain of building calls.
Button& heard(Button& button) {
    button.sounds = false;
    button.object().add<ShuntboxButtonSound>([](ShuntboxButtonSound& sound) { sound.soundId = "click"; });
    return button;
}

ShuntboxMainScreen& build_home(Object& canvas) {
    ShuntboxMainScreen& home = add_screen<ShuntboxMainScreen>(canvas, "main");
    Object& card = ui::card(home.object(), "Card").size(1160, 820).at(Corner::centre, {0, -30});
    ui::banner(card, "Title", hub::title("Shuntbox"));
    ui::image(card, "Rule", hub::picture("sliding_blocks", "rule"))
        .size(1000, 300)
        .at(Corner::top, {0, -110});
    ui::text(card, "HowToPlay", how_to_play("Shuntbox").line).at(Corner::top, {0, -440}).size(1060, 80);
    // The id has to be the one under which build_bundles adds its screen.
    heard(ui::button(card, "Start", "开始", ui::Style::good)
              .size(560, 170)
              .at(Corner::bottom, {0, 70})
              .click([] { ShuntboxScreenManager::Instance()->Show("bundles"); }));
    return home;
}

// Sets no template for the packs, as each bundle brings its own from build_scene. The two buttons
// are dereferenced here, so add_pack_list_to has to come before them.
ShuntboxBundleScreen& build_bundles(Object& canvas) {
    ShuntboxBundleScreen& bundles = add_screen<ShuntboxBundleScreen>(canvas, "bundles");
    add_pack_list_to(bundles);
    heard(*bundles.leftBundleButton);
    heard(*bundles.rightBundleButton);
    return bundles;
}

// Builds an empty item and leaves references to its changing parts in the view, which is what
// fills them in. The style colours only the emblem; two bundles can thus share this function and
// still look different.
Object& make_pack_item(Object& parent, ui::Style style) {
    Object& item = ui::card(parent, "Pack").size(1500, 232);
    item.need<RoundBox>().shadow = 24;
    heard(item.add<Button>());
    ShuntboxPackListItem& view = item.add<ShuntboxPackListItem>();

    ui::well(item, "Emblem")
        .size(180, 180)
        .at(Corner::left, {26, 0})
        .with([style](RoundBox& box) {
            box.set_color(ui::paint(style).lip);
            box.radius = 28;
        })
        .keep(view.emblem);
    // Both texts keep 240 free on the left and 560 on the right. The emblem ends at 26 + 180 =
    // 206, and the progress bar reaches 48 + 460 = 508 in from the right edge, so neither is
    // touched by a long name.
    view.nameText = bold(left_text(item, "Name", 68, look::ink, {240, 96, 560, 24}));
    view.descriptionText = left_text(item, "Description", 42, look::faint_ink, {240, 28, 560, 132});

    auto& bar = add_progress_bar<ShuntboxProgressBar>(item, "Progress", {460, 44}, ui::Style::good);
    ui::Made(bar.need<Rect>()).at(Corner::right, {-48, -34});
    view.progressBarContainer = bar;
    view.progressText = bold(ui::text(bar.object(), "Text", "", 52).size(460, 70).at(Corner::top, {0, 76}));

    // Takes the same right-hand part of the card as the progress bar. Each has a container of its
    // own in the view, so that one can be hidden while the other shows.
    Object& locked = ui::box(item, "Locked").size(460, 200).at(Corner::right, {-20, 0});
    ui::icon(locked, "Lock", "lock", look::quiet).size(110, 110).at(Corner::left, {20, 0});
    view.lockedContainer = locked;
    // Both prices lie on the same spot: a pack has a single unlock type and needs one of them at
    // most.
    view.coinsLockedContainer = price(locked, "Coins", "gold_coin", Color::white, view.coinsUnlockAmountText);
    view.starsLockedContainer = price(locked, "Stars", "gold_star", Color::white, view.starsUnlockAmountText);
    one_thing_to_press(item);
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
    view.levelNumberText = bold(ui::text(item, "Number", "", 56).size(280, 80).at(Corner::top, {0, -20}));
    // All three signs share one place, so the view has to choose which to show. They reach 20 + 96
    // = 116 up from the bottom of a card 224 high, and the number ends 100 below its top, which
    // leaves 8 between them.
    const auto sign = [&item](const char* name, const char* icon, Color tint) -> Object& {
        return ui::icon(item, name, icon, tint).size(96, 96).at(Corner::bottom, {0, 20});
    };
    view.starBlankImage = sign("StarBlank", "gold_star_empty", Color::white);
    view.starImage = sign("Star", "gold_star", Color::white);
    view.lockedIcon = sign("Lock", "lock", look::quiet);
    one_thing_to_press(item);
    return item;
}

}  // namespace

ShuntboxLevelListScreen& build_levels(Object& canvas) {
    ShuntboxLevelListScreen& levels = add_screen<ShuntboxLevelListScreen>(canvas, "pack_levels");
    // The cell size repeats the card size in make_level_item; the two have to change together.
    const LevelList list = add_level_list(levels.object(), {300, 224});
    levels.packNameText = list.name;
    levels.levelListScrollRect = list.scroll;
    levels.levelListContainer = list.container;
    // A function, not a finished object: it builds a new item below the parent it is given.
    levels.levelListItemTemplate = make_level_item;
    return levels;
}

}  // namespace vt::sliding_blocks
