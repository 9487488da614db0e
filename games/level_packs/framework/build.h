#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/framework/bundle_screen.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/progress.h"

/// What the screens and popups of the family are built with, below a canvas. Buttons made here are silent:
/// the game gives them the sound of its generation.
namespace vt::level_packs {

inline constexpr float bar_height = 170;     // above all screens
inline constexpr float header_height = 150;  // of a list, below the bar
inline constexpr float list_top = bar_height + header_height + 16;

/// A screen that fills the canvas.
template <class T>
T& add_screen(Object& canvas, const char* id) {
    T& screen = ui::box(canvas, id).fill().object().add<T>();
    screen.id = id;
    return screen;
}

/// A popup with a card and its title; nothing below it can be pressed.
template <class T>
T& add_popup(Object& canvas, PopupManager& popups, const char* id, const char* title, vec2 size) {
    Object& root = ui::box(canvas, id).fill();
    ui::veil(root)->tint = Color::clear;  // the moving pattern stays as it is
    // Below the heading of a list.
    Object& card = ui::card(root, "Card").size(size).at(ui::Corner::centre, {0, -86});
    ui::banner(card, "Title", title);
    T& popup = root.add<T>();
    popup.animContainer = card.need<Rect>();
    popups.popupInfos.push_back({id, popup});
    return popup;
}
inline Object& card_of(const Popup& popup) {
    return popup.animContainer->object();
}

/// A popup that says one thing. Gives the button that closes it.
template <class T>
Button& add_notice(Object& canvas, PopupManager& popups, const char* id, const char* title, const char* icon,
                   Color tint, const char* words) {
    T& popup = add_popup<T>(canvas, popups, id, title, {900, 660});
    Object& card = card_of(popup);
    ui::icon(card, "Icon", icon, tint).size(170, 170).at(ui::Corner::top, {0, -110});
    ui::text(card, "Words", words).size(800, 150).at(ui::Corner::top, {0, -300});
    return ui::button(card, "Close", "知道了")
        .at(ui::Corner::bottom, {0, 56})
        .click([&popup] { popup.Hide(true); })
        .part();
}

/// Lets words straight over the moving pattern be read.
void stand_out(Label& label);
Label& bold(Label& label);
/// A line of text on the left of a part, inside these margins.
Label& left_text(Object& parent, const char* name, float size, Color color, vec4 margins);
/// Only the object itself takes presses, no part on it.
void one_thing_to_press(Object& item);

/// A round bar that fills up.
template <class Bar>
Bar& add_progress_bar(Object& parent, const char* name, vec2 size, ui::Style style) {
    Object& bar = ui::well(parent, name).size(size).with([&](RoundBox& box) { box.radius = size.y / 2; });
    Object& filling = ui::well(bar, "Bar").size(size.y, size.y).at(ui::Corner::left).with([&](RoundBox& box) {
        box.top = ui::paint(style).top;
        box.bottom = ui::paint(style).bottom;
        box.radius = size.y / 2;
    });
    return bar.add<Bar>([&](Bar& progress) {
        progress.barFillArea = bar.need<Rect>();
        progress.bar = filling.need<Rect>();
        progress.minSize = size.y;
    });
}

/// The bundle's name between two arrows, and below it the list of its packs.
struct PackList {
    Button& left;
    Button& right;
    Label& name;
    ScrollView& scroll;
    Rect& container;
    Rect& other_container;
};
PackList add_pack_list(Object& screen);
/// The same on a screen of bundles, as its own.
template <class Base>
void add_pack_list_to(BundleScreen<Base>& bundles) {
    const PackList list = add_pack_list(bundles.object());
    bundles.bundleText = list.name;
    bundles.leftBundleButton = list.left;
    bundles.rightBundleButton = list.right;
    list.left.on_click_do([&bundles] { bundles.OnLeftButtonClicked(); });
    list.right.on_click_do([&bundles] { bundles.OnRightButtonClicked(); });
    bundles.packListScrollRect = list.scroll;
    bundles.packListContainer = list.container;
    bundles.packListContainerClone = list.other_container;
}

/// Fields of that size in rows, below the name of their pack.
struct LevelList {
    Label& name;
    ScrollView& scroll;
    Rect& container;
};
LevelList add_level_list(Object& screen, vec2 field);

/// Falls onto the card, gives a little and settles.
float star_fall(float t);

}  // namespace vt::level_packs
