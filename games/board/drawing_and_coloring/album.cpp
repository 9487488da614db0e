/*
 * Builds a cell for each picture at the start, grouped into pages for the slider, and shows beside
 * it what has been painted so far. Cells and the manager's shapes follow one order: cell 0 belongs
 * to shape 0 and has ID 1. Each late frame loads the pictures near the slider's middle and lets
 * the others go. Disabling drops pictures and dabs, and enabling builds the dabs anew. Album opens
 * and closes the panel, and ends a running stroke before it opens.
 */
#include "games/board/drawing_and_coloring/album.h"

#include <algorithm>
#include <cstdlib>

#include "engine/platform/log.h"
#include "engine/ui/build.h"
#include "games/board/drawing_and_coloring/art.h"
#include "games/board/drawing_and_coloring/game_manager.h"
#include "games/board/drawing_and_coloring/sticker.h"
#include "games/board/drawing_and_coloring/ui_events.h"
#include "hub/game.h"

namespace vt::drawing_and_coloring {
namespace {

using Events = DrawingAndColoring_UIEvents;

constexpr float faint = 0.3f;
constexpr float dab = 84;
// Shared by stickers and colours; stickers get at most half of it.
constexpr std::size_t most_dabs = 6;

using Shape = DrawingAndColoring_ShapesManager::Shape;

// Gives distinct colours, those of the parts first, then those of strokes that are switched on.
// White is left out, as it stands for a part that isn't painted yet.
std::vector<Color> colors_on(const Shape& shape) {
    std::vector<Color> colors;
    const auto add = [&](const Color& color) {
        const auto same = [&](const Color& other) { return same_color(color, other); };
        if (!same(Color::white) && std::none_of(colors.begin(), colors.end(), same)) colors.push_back(color);
    };
    for (const auto* part : parts_of(shape)) add(part->targetColor);
    for (const auto& child : shape.contents->object().children())
        if (const Line* stroke = child->get<Line>(); stroke && child->active_self()) add(stroke->tint);
    return colors;
}

// Compares the shared pointers, not the images: ten stickers made from one picture count once.
std::vector<std::shared_ptr<const Picture>> stickers_on(const Shape& shape) {
    std::vector<std::shared_ptr<const Picture>> stickers;
    for (const auto& child : shape.contents->object().children())
        if (const Sticker* sticker = child->get<Sticker>(); sticker && child->active_self())
            if (std::find(stickers.begin(), stickers.end(), sticker->picture) == stickers.end())
                stickers.push_back(sticker->picture);
    return stickers;
}

void add_dab(Object& row, const Color& color) {
    ui::card(row, "Dab").size(dab, dab).with([&](RoundBox& box) {
        box.set_color(color);
        box.radius = dab / 2;
        box.lip = 0;
        box.border = 6;
        box.border_color = look::ink;
    });
}

}  // namespace

void DrawingAndColoring_ShapesTable::on_started() {
    // The groups have to exist before the slider gets its page, and the cells before show_work,
    // which finds nothing to do if on_enabled has called it earlier.
    CreateShapes();
    slider->currentGroupIndex = DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape;
    show_work();
}

void DrawingAndColoring_ShapesTable::on_disabled() {
    show_pictures(-1);
    // The old rows have to go, as on_enabled makes new ones from what is painted by then.
    for (const auto& row : work_)
        if (row) destroy(*row);
    work_.clear();
}

void DrawingAndColoring_ShapesTable::show_work() {
    for (const auto& cell : shapes) {
        const Shape& shape =
            DrawingAndColoring_ShapesManager::Instance()->shapes[static_cast<std::size_t>(cell->ID - 1)];
        Object& row = ui::row(cell->object(), "Work", 10).across(ui::Corner::bottom, dab, 20, -dab / 2);
        work_.emplace_back(row);
        // Both loops fill the same row: five stickers and five colours give three of each, while a
        // single sticker leaves room for five colours.
        for (const auto& sticker : stickers_on(shape))
            if (row.children().size() < most_dabs / 2) ui::image(row, "Sticker", sticker).size(dab, dab);
        for (const Color& color : colors_on(shape))
            if (row.children().size() < most_dabs) add_dab(row, color);
    }
}

void DrawingAndColoring_ShapesTable::CreateShapes() {
    const int count = DrawingAndColoring_ShapesManager::Instance()->count();
    DrawingAndColoring_Group* group = nullptr;
    for (int i = 0; i < count; ++i) {
        // With 12 to a page, 30 pictures start pages at 0, 12 and 24, and the last one holds 6.
        // Since 0 starts a page too, group is set before its first use. shapesPerGroup must not be
        // 0.
        if (i % shapesPerGroup == 0) {
            group = &CreateGroup(i / shapesPerGroup);
            CreatePointer(i / shapesPerGroup, *group);
        }
        CreateShape(i, *group);
    }
    log_info(count > 0 ? "New shapes have been created" : "There are no Shapes found");
}

DrawingAndColoring_Group& DrawingAndColoring_ShapesTable::CreateGroup(int groupIndex) {
    auto made = ui::box(*groupsParent, "Group-" + std::to_string(groupIndex + 1));
    // Appended in page order, so that the place in the slider equals the group's Index.
    slider->groups.emplace_back(made.part());
    return made.object().add<DrawingAndColoring_Group>([&](auto& group) { group.Index = groupIndex; });
}

void DrawingAndColoring_ShapesTable::CreatePointer(int groupIndex, DrawingAndColoring_Group& group) {
    // The area that takes the press is larger than the dot in it, which makes it easier to hit.
    Object& touch = ui::box(*pointersParent, "Pointer-" + std::to_string(groupIndex + 1)).size(64, 90);
    auto dot = ui::card(touch, "Dot").size(34, 34).with([](RoundBox& box) {
        box.shadow = box.lip = 0;
        box.radius = 17;
        box.set_color(look::accent.with_alpha(faint));
        box.takes_presses = true;
    });
    slider->pointers.emplace_back(dot.part());
    auto& pointer = touch.add<DrawingAndColoring_Pointer>();
    pointer.group = group;
    touch.add<Button>().on_click_do([&pointer] { Events::Instance()->PointerButtonEvent(pointer); });
}

void DrawingAndColoring_ShapesTable::CreateShape(int index, DrawingAndColoring_Group& group) {
    const auto& shape = DrawingAndColoring_ShapesManager::Instance()->shapes[static_cast<std::size_t>(index)];
    Object& cell = ui::card(group.object(), "Shape-" + std::to_string(index + 1)).fill();
    auto& table_shape = cell.add<DrawingAndColoring_TableShape>();
    table_shape.ID = index + 1;
    table_shape.outline = shape.outline;
    // Without an outline the cell gets a plus, and its content stays null, which makes
    // show_pictures skip it.
    if (shape.outline.empty()) {
        ui::icon(cell, "Content", "plus", look::faint_ink).size(220, 220);
    } else {
        // Starts without a picture; show_pictures loads it once the slider comes near.
        table_shape.content = ui::image(cell, "Content", nullptr).fill(vec4(24)).part();
        table_shape.content->keep_proportions = true;
    }
    cell.add<Button>().on_click_do([&table_shape] { Events::Instance()->AlbumShapeEvent(table_shape); });
    shapes.emplace_back(table_shape);
}

// Takes the page's number for a picture's, which fits one picture to a page. With 5 in the middle,
// cells 3 to 7 (ID 4 to 8) have pictures. A cell is touched when it comes near or moves away, so a
// loaded one isn't loaded again each frame.
void DrawingAndColoring_ShapesTable::show_pictures(int middle) {
    constexpr int neighbours = 2;
    for (const auto& shape : shapes) {
        if (!shape || !shape->content) continue;
        const bool near = middle >= 0 && std::abs(shape->ID - 1 - middle) <= neighbours;
        if (near != (shape->content->picture != nullptr))
            shape->content->picture = near ? art::brief_picture(shape->outline, true) : nullptr;
    }
}

void DrawingAndColoring_ShapesTable::on_late_frame() {
    show_pictures(slider->middle_group());
    const auto current = static_cast<std::size_t>(slider->currentGroupIndex);
    // A negative index becomes a huge one by the cast, so it ends here too.
    if (!shapeBright || current >= shapes.size()) return;
    Transform& light = shapeBright->transform();
    light.set_position(shapes[current]->transform().position());
    light.set_local_scale(slider->groups[current]->transform().local_scale());
}

// on_started and Album::Open read this back to return to the same page.
void DrawingAndColoring_ShapesTable::OnChangeGroup(int currentGroup) {
    DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape = currentGroup;
}

void Album::Open() {
    DrawingAndColoring_GameManager& manager = *DrawingAndColoring_GameManager::Instance();
    // The stroke has to end first: once interactable is false, the manager's on_frame returns
    // before it gets to the tools, and the line would stay open.
    manager.end_stroke();
    manager.interactable = false;
    ui::open_screen(object());
    // At the first opening there may be no pages yet; on_started then gives the slider its page.
    if (!slider->groups.empty())
        slider->go_to(DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape);
    hub::play("PanelOpen");
}

void Album::Close() {
    object().set_active(false);
    DrawingAndColoring_GameManager::Instance()->show_chosen_shape();
    hub::play("PanelClose");
}

}  // namespace vt::drawing_and_coloring
