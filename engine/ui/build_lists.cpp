// Rows, grids, scrolling lists, stars and levels.
#include "engine/ui/make_part.h"

namespace vt::ui {

Made<Rect> stars(Object& parent, std::string name, int lit, int count, float size) {
    // Room for the stars and the gaps between them: three of 96 need 3 * 96 + 2 * 9.6 = 307.2
    // units, and the row is 316.8 wide.
    Object& object =
        row(parent, std::move(name), size * 0.1f).size(size * 1.1f * static_cast<float>(count), size);
    for (int i = 0; i < count; ++i) icon(object, "Star" + std::to_string(i + 1), "star").size(size, size);
    light_stars(object, lit);
    return Made<Rect>(object.need<Rect>());
}

// Goes by the order of the children and not by their names, so the row may hold nothing but
// images. A `lit` of zero or less leaves all of them empty, and one above the number of stars
// turns all golden.
void light_stars(Object& stars, int lit) {
    for (int i = 0; i < stars.child_count(); ++i) {
        Image& star = stars.child(i).need<Image>();
        star.picture = icon_picture(i < lit ? "star" : "star_empty");
        star.tint = i < lit ? look::gold : look::line;
    }
}

Made<Stack> row(Object& parent, std::string name, float gap) {
    return make<Stack>(parent, std::move(name), {900, 150}).with([gap](Stack& stack) {
        stack.column = false;
        stack.gap = gap;
    });
}

// Sets no direction and relies on Stack standing upright by default, where row has to switch that
// off.
Made<Stack> column(Object& parent, std::string name, float gap) {
    return make<Stack>(parent, std::move(name), {600, 600}).with([gap](Stack& stack) { stack.gap = gap; });
}

Made<Grid> grid(Object& parent, std::string name, vec2 cell, vec2 gap, int columns) {
    return make<Grid>(parent, std::move(name), {900, 900}).with([&](Grid& grid) {
        grid.cell = cell;
        grid.gap = gap;
        grid.columns = columns;
    });
}

namespace {

/// A part that takes drags on the list's whole area.
Made<ScrollView> scroll_area(Object& parent, std::string name) {
    Object& object = make<Image>(parent, std::move(name), {600, 600}).with([](Image& image) {
        // The image is there for its area, not its look: clear, yet able to take a drag that
        // starts between the rows.
        image.tint = Color::clear;
    });
    make<RoundBox>(object, "Position", {10, 100}).floating().hidden().with([](RoundBox& box) {
        box.set_color(look::quiet.with_alpha(0.6f));
        box.radius = 5;
        box.takes_presses = false;
    });
    return Made<ScrollView>(object.add<ScrollView>());
}

}  // namespace

Made<ScrollView> scroll(Object& parent, std::string name, float gap) {
    auto made = scroll_area(parent, std::move(name));
    column(made, "Content", gap).with([](Stack& stack) {
        stack.hug = true;
        stack.stretch = true;
    });
    return made;
}

// Finds the child by name, which is why levels calls its grid "Content" too.
Object& content(Object& scroll) {
    return scroll.at("Content");
}

Made<ScrollView> levels(Object& parent, std::string name, const std::vector<LevelField>& fields,
                        std::function<void(int)> chosen) {
    auto made = scroll_area(parent, std::move(name));
    Object& fields_grid = grid(made, "Content", {176, 196}, vec2(24)).with([](Grid& grid) {
        grid.hug = true;
        grid.padding = vec4(20);
    });
    for (const LevelField& field : fields) {
        const Style style = field.stars > 0 ? Style::accent : Style::warm;  // the next one to play calls
        Object& button =
            make<RoundBox>(fields_grid, "Level" + std::to_string(field.number)).with([&](RoundBox& box) {
                // Locked fields are raised as well; the block below then paints over the colours
                // and takes the shadow away.
                raise(box, style);
                box.radius = 44;
            });
        if (field.locked) {
            RoundBox& box = button.need<RoundBox>();
            box.set_color(look::well);
            box.lip_color = look::line;
            box.shadow = 0;
            icon(button, "Lock", "lock", look::quiet).size(84, 84);
            // A locked field ends here: it gets no number, no stars and no Button, so it can never
            // call `chosen`, and the list never begins at it.
            continue;
        }
        // Only the first open field without stars is kept. With 3 stars on level 1, none on 2 and
        // a lock on 3, the list begins at level 2; if every open field has stars, this stays
        // unset.
        if (!made->begins_at && field.stars == 0) made->begins_at = button.need<Rect>();
        // Number and stars share the height of 196 exactly: the number ends 16 + 108 = 124 below
        // the top, where the stars begin, 52 high and 20 above the bottom.
        text(button, "Number", std::to_string(field.number), 84, Color::white)
            .at(Corner::top, {0, -16})
            .size(170, 108)
            .with([style](Label& label) {
                label.style.weight = Weight::bold;
                label.style.outline = paint(style).outline * label.style.size;
            });
        stars(button, "Stars", field.stars, 3, 52).at(Corner::bottom, {0, 20});
        // The number is copied, because `field` refers into the caller's vector, which may be gone
        // by the time of the click. `chosen` is called unchecked and so must not be empty.
        button.add<Button>().on_click_do([chosen, number = field.number] { chosen(number); });
    }
    return made;
}

}  // namespace vt::ui
