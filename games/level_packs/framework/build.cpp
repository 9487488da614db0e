/*
 * Builds the lists of packs and levels that screens of this family share, with the text styles
 * they use, and gives the curve of a falling star. The lists come back as references to their
 * parts, which the caller ties to its screen.
 */
#include "games/level_packs/framework/build.h"

#include "engine/motion/easing.h"

namespace vt::level_packs {
namespace {

using ui::Corner;

Label& header(Object& parent, const char* name, float width) {
    return ui::text(parent, name, "", 92, Color::white).size(width, header_height).with(stand_out).part();
}

}  // namespace

void stand_out(Label& label) {
    label.style.weight = Weight::bold;
    label.style.outline = 7;
    label.wraps = false;
}

Label& bold(Label& label) {
    label.style.weight = Weight::bold;
    return label;
}

Label& left_text(Object& parent, const char* name, float size, Color color, vec4 margins) {
    return ui::text(parent, name, "", size, color)
        .fill(margins)
        .with([](Label& label) {
            label.style.align = TextStyle::Align::left;
            label.wraps = false;
        })
        .part();
}

void one_thing_to_press(Object& item) {
    // Reaches only parts that exist at the call, so it belongs after the item is fully built.
    for (UiPart* part : item.all_in_children<UiPart>(true)) part->takes_presses = &part->object() == &item;
}

PackList add_pack_list(Object& screen) {
    Object& head = ui::box(screen, "Header").size(1000, header_height).at(Corner::top, {0, -bar_height});
    Button& left = ui::icon_button(head, "Left", "arrow_left", ui::Style::plain).at(Corner::left).part();
    Button& right = ui::icon_button(head, "Right", "arrow_right", ui::Style::plain).at(Corner::right).part();
    Label& name = header(head, "Bundle", 700);

    // As wide as the screen, so that items slide out of view and not into an edge.
    Object& list = ui::scroll(screen, "Packs", 28).fill({0, 0, 0, list_top});
    Object& content = ui::content(list);
    Object& clone = ui::column(list, "ContentClone", 28).with([](Stack& stack) { stack.hug = true; });
    // Both containers get the same layout, so packs sit alike in either.
    for (Object* container : {&content, &clone}) {
        Stack& stack = container->need<Stack>();
        stack.stretch = false;
        stack.padding = {0, 40, 0, 20};
    }
    // The order must match the fields of PackList: swapped arrows or containers would still
    // compile.
    return {left, right, name, list.need<ScrollView>(), content.need<Rect>(), clone.need<Rect>()};
}

LevelList add_level_list(Object& screen, vec2 field) {
    Label& name = header(screen, "PackName", 1000);
    Rect& place = name.rect();
    place.set_anchor({0.5f, 1});
    // Hung by its top edge, so the name starts right below the bar whatever its height.
    place.set_pivot({0.5f, 1});
    place.set_position({0, -bar_height});
    Object& list = ui::scroll(screen, "Levels").fill({60, 0, 60, list_top});
    // The scroll view comes with a content of its own, which has to go before the grid takes its
    // place under the same name.
    destroy_now(ui::content(list));
    Object& content = ui::grid(list, "Content", field, vec2(44)).with([](Grid& grid) {
        grid.hug = true;
        grid.padding = {0, 40, 0, 20};
    });
    return {name, list.need<ScrollView>(), content.need<Rect>()};
}

// For t from 0 to 1. Falls faster and faster to 1.12, past the goal, then swings back to 1: t =
// 0.275 gives 1.12 * 0.125 = 0.14. Both halves meet at 1.12 when t = 0.55, so there is no jump.
float star_fall(float t) {
    constexpr float down = 0.55f;
    if (t < down) return 1.12f * ease::in_cubic(t / down);
    return 1 + 0.12f * (1 - ease::out_elastic((t - down) / (1 - down)));
}

}  // namespace vt::level_packs
