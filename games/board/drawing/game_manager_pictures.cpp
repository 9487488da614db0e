// Which picture is shown, and what belongs to it.
#include "games/board/drawing/art.h"
#include "games/board/drawing/drawn_layers.h"
#include "games/board/drawing/game_manager.h"

namespace vt::drawing {
namespace {

using Shapes = DrawingAndColoring_ShapesManager;

}  // namespace

// Gives each picture an inactive object of its own for strokes and history, and notes the tint and
// order its areas start with. LoadCurrentShape and shown_history rely on these objects, so this
// has to run before them.
void DrawingAndColoring_GameManager::InstantiateDrawingContents() {
    for (Shapes::Shape& shape : Shapes::Instance()->shapes) {
        Object& object = Object::make(shape.name + " Contents", drawingArea.get());
        object.set_layer(drawn_layer);
        auto& contents = object.add<DrawingAndColoring_DrawingContents>();
        object.add<DrawingAndColoring_History>();
        object.set_active(false);
        shape.contents = contents;
        for (DrawingAndColoring_ShapePart* part : parts_of(shape)) {
            const Sprite& sprite = part->need<Sprite>();
            // Kept by object name, so two areas of one picture with the same name would share one
            // entry.
            contents.shapePartsColors[part->object().name()] = sprite.tint;
            contents.shapePartsSortingOrder[part->object().name()] = sprite.order_in_layer;
        }
    }
}

/// While the album is open, the current picture may already be another one.
DrawingAndColoring_ShapesManager::Shape& DrawingAndColoring_GameManager::shown() const {
    // While shown_ is still -1 the cast gives a huge index and at() throws, so a picture must have
    // been loaded first.
    return Shapes::Instance()->shapes.at(static_cast<std::size_t>(shown_));
}

DrawingAndColoring_DrawingContents& DrawingAndColoring_GameManager::contents() const {
    return *shown().contents;
}

DrawingAndColoring_History& DrawingAndColoring_GameManager::shown_history() {
    return contents().need<DrawingAndColoring_History>();
}

void DrawingAndColoring_GameManager::LoadCurrentShape() {
    Shapes& manager = *Shapes::Instance();
    if (manager.lastSelectedShape < 0 || manager.lastSelectedShape >= manager.count()) return;
    SetShapeOrder();
    SetShapeOrderColor();
    // Has to come before shown_history(), which finds its picture through shown_.
    shown_ = manager.lastSelectedShape;
    manager.current().instance->set_active(true);
    manager.current().contents->object().set_active(true);
    shown_history().CheckUnDoRedoButtonsStatus();
}

void DrawingAndColoring_GameManager::hide_shown() {
    // Comes first, while the stroke's picture is still the one in view.
    end_stroke();
    contents().object().set_active(false);
    shown().instance->set_active(false);
}

void DrawingAndColoring_GameManager::turn_page(int step) {
    Shapes& manager = *Shapes::Instance();
    hide_shown();
    // Counts from the picture in view and wraps at both ends: with 5 pictures, back from 0 gives
    // (0 - 1 + 5) % 5 = 4, and on from 4 gives (4 + 1 + 5) % 5 = 0.
    manager.lastSelectedShape = (shown_ + step + manager.count()) % manager.count();
    LoadCurrentShape();
}

void DrawingAndColoring_GameManager::show_chosen_shape() {
    hide_shown();
    LoadCurrentShape();
}

void DrawingAndColoring_GameManager::SetShapeOrder() {
    const Shapes& manager = *Shapes::Instance();
    if (shapeOrder)
        shapeOrder->text =
            std::to_string(manager.lastSelectedShape + 1) + "/" + std::to_string(manager.count());
}

void DrawingAndColoring_GameManager::SetShapeOrderColor() {
    if (shapeOrder && currentToolContent) shapeOrder->set_color(currentToolContent->first_color());
}

void DrawingAndColoring_GameManager::CleanCurrentShapeScreen() {
    end_stroke();
    DrawingAndColoring_DrawingContents& cleaned = contents();
    // The steps refer to the strokes that are destroyed next, so they are dropped first.
    shown_history().CleanPool();
    for (const auto& child : cleaned.object().children()) destroy(*child);
    for (DrawingAndColoring_ShapePart* part : parts_of(shown())) {
        part->need<Sprite>().tint = Color::white;
        part->ApplyInitialColor();
        part->ApplyInitialSortingOrder();
        // The notes follow the areas back to white and to their first order, as if nothing had
        // been filled.
        cleaned.shapePartsColors[part->object().name()] = Color::white;
        cleaned.shapePartsSortingOrder[part->object().name()] = part->initialSortingOrder();
    }
    cleaned.currentSortingOrder = cleaned.lastPartSortingOrder = 0;
}

void DrawingAndColoring_GameManager::on_destroyed() {
    art::leave_all();
    if (shapeOrder) shapeOrder->object().set_active(false);
    // These flags are static and outlive the screen; left set, they would carry over to its next
    // opening.
    interactable = pointerInDrawArea = clickDownOnDrawArea = false;
}

}  // namespace vt::drawing
