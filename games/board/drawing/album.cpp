/*
 * Builds the album of pictures and opens and closes it over the sheet. CreateShapes makes each
 * page together with its pointer, so the slider's groups and pointers have matching indexes, and
 * then fills the page with pictures. Taps on pictures and pointers go on to the UI events. The
 * page to open at is kept in the shapes manager, outside the album.
 */
#include "games/board/drawing/album.h"

#include "engine/platform/log.h"
#include "engine/ui/build.h"
#include "games/board/drawing/art.h"
#include "games/board/drawing/game_manager.h"
#include "games/board/drawing/ui_events.h"
#include "hub/game.h"

namespace vt::drawing {
namespace {

using Events = DrawingAndColoring_UIEvents;

constexpr float faint = 0.3f;

}  // namespace

void DrawingAndColoring_ShapesTable::on_started() {
    CreateShapes();
    slider->currentGroupIndex = DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape;
}

void DrawingAndColoring_ShapesTable::CreateShapes() {
    const int count = DrawingAndColoring_ShapesManager::Instance()->count();
    DrawingAndColoring_Group* group = nullptr;
    for (int i = 0; i < count; ++i) {
        // True for the first picture of each page, also for i = 0, so group is set before it is
        // dereferenced below. With 12 to a page, 25 pictures start pages at 0, 12 and 24, and the
        // last page holds one.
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
    slider->groups.emplace_back(made.part());
    return made.object().add<DrawingAndColoring_Group>([&](auto& group) { group.Index = groupIndex; });
}

void DrawingAndColoring_ShapesTable::CreatePointer(int groupIndex, DrawingAndColoring_Group& group) {
    Object& touch = ui::box(*pointersParent, "Pointer-" + std::to_string(groupIndex + 1)).size(48, 90);
    auto dot = ui::card(touch, "Dot").size(34, 34).with([](RoundBox& box) {
        box.shadow = box.lip = 0;
        // Half of 34, which turns the card into a circle.
        box.radius = 17;
        box.set_color(look::accent.with_alpha(faint));
        box.takes_presses = true;
    });
    slider->pointers.emplace_back(dot.part());
    auto& pointer = touch.add<DrawingAndColoring_Pointer>();
    pointer.group = group;
    // The lambda holds a reference to the component, which sits on the same object as the Button
    // that calls it.
    touch.add<Button>().on_click_do([&pointer] { Events::Instance()->PointerButtonEvent(pointer); });
}

void DrawingAndColoring_ShapesTable::CreateShape(int index, DrawingAndColoring_Group& group) {
    const auto& shape = DrawingAndColoring_ShapesManager::Instance()->shapes[static_cast<std::size_t>(index)];
    Object& cell = ui::card(group.object(), "Shape-" + std::to_string(index + 1)).fill();
    auto& table_shape = cell.add<DrawingAndColoring_TableShape>();
    table_shape.ID = index + 1;
    // A shape without an outline has no picture to load and shows a plus instead. The others load
    // theirs halved, and art shares it for as long as someone holds it.
    if (shape.outline.empty())
        ui::icon(cell, "Content", "plus", look::faint_ink).size(220, 220);
    else
        ui::image(cell, "Content", art::brief_picture(shape.outline, true)).fill(vec4(24))->keep_proportions =
            true;
    cell.add<Button>().on_click_do([&table_shape] { Events::Instance()->AlbumShapeEvent(table_shape); });
    shapes.emplace_back(table_shape);
}

void DrawingAndColoring_ShapesTable::on_late_frame() {
    const auto current = static_cast<std::size_t>(slider->currentGroupIndex);
    // Covers an album without pictures and a light that was not set. A negative page index becomes
    // a huge number in the cast above and is turned away here too.
    if (!shapeBright || current >= shapes.size()) return;
    Transform& light = shapeBright->transform();
    // The page index also picks the picture here, which coincides when each page holds one. The
    // light takes its place from the picture and its scale from the page.
    light.set_position(shapes[current]->transform().position());
    light.set_local_scale(slider->groups[current]->transform().local_scale());
}

void DrawingAndColoring_ShapesTable::OnChangeGroup(int currentGroup) {
    DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape = currentGroup;
}

void Album::Open() {
    DrawingAndColoring_GameManager& manager = *DrawingAndColoring_GameManager::Instance();
    // Ends a stroke under way before the sheet stops reacting, so that it does not stay open
    // beneath the album.
    manager.end_stroke();
    manager.interactable = false;
    ui::open_screen(object());
    // go_to needs a page to go to; an empty album just opens.
    if (!slider->groups.empty())
        slider->go_to(DrawingAndColoring_ShapesManager::Instance()->lastSelectedShape);
    hub::play("PanelOpen");
}

void Album::Close() {
    object().set_active(false);
    DrawingAndColoring_GameManager::Instance()->show_chosen_shape();
    hub::play("PanelClose");
}

}  // namespace vt::drawing
