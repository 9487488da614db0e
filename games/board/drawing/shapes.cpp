/*
 * Creates the pictures and colours their areas. The canvas stores each new picture in its shape at
 * the manager, where parts_of then finds the areas. When an area starts, it takes its saved colour
 * and order from the current picture's contents, by its object's name; after that it fades a
 * little each frame towards its target colour.
 */
#include "games/board/drawing/shapes.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "games/board/drawing/ease.h"

namespace vt::drawing {

bool same_color(const Color& a, const Color& b) {
    const vec4 difference = vec4(a.r, a.g, a.b, a.a) - vec4(b.r, b.g, b.b, b.a);
    // This is the squared distance, so colours match within 0.00001. A single step of 1/255
    // squares to about 0.000015 and still counts as different.
    return glm::dot(difference, difference) < 1e-10f;
}

std::vector<DrawingAndColoring_ShapePart*> parts_of(const DrawingAndColoring_ShapesManager::Shape& shape) {
    const Object* parts = shape.instance->find("Parts");
    return parts ? parts->all_in_children<DrawingAndColoring_ShapePart>(true)
                 : std::vector<DrawingAndColoring_ShapePart*>();
}

int DrawingAndColoring_DrawingContents::next_sorting_order() {
    // With the newest stroke at 5 and the last filled area at 8 the next order is 9, then 10.
    currentSortingOrder = std::max(currentSortingOrder, lastPartSortingOrder) + 1;
    return currentSortingOrder;
}

void DrawingAndColoring_ShapePart::on_created() {
    spriteRenderer = need<Sprite>();
    // Kept before on_started can put a saved order in its place.
    initialSortingOrder_ = spriteRenderer->order_in_layer;
}

void DrawingAndColoring_ShapePart::on_started() {
    const auto& contents = DrawingAndColoring_ShapesManager::Instance()->current().contents;
    const auto color = contents->shapePartsColors.find(object().name());
    // Tint and target are set together, so a saved colour is there at once and doesn't fade in.
    if (color != contents->shapePartsColors.end()) spriteRenderer->tint = targetColor = color->second;
    const auto order = contents->shapePartsSortingOrder.find(object().name());
    if (order != contents->shapePartsSortingOrder.end()) spriteRenderer->order_in_layer = order->second;
}

/// White on the white paper: its picture isn't read before it is painted.
void DrawingAndColoring_ShapePart::hide_unpainted() {
    // An area that was painted white stays visible if its order has changed. The tint counts, not
    // the target, so an area fading back to white is drawn until it gets there.
    spriteRenderer->set_enabled(spriteRenderer->order_in_layer != initialSortingOrder_ ||
                                !same_color(spriteRenderer->tint, Color::white));
}

void DrawingAndColoring_ShapePart::ApplyInitialSortingOrder() {
    spriteRenderer->order_in_layer = initialSortingOrder_;
}

void DrawingAndColoring_ShapePart::on_frame() {
    // This comes before the early return because the order can change while the colour stays.
    hide_unpainted();
    if (same_color(spriteRenderer->tint, targetColor)) return;
    const float share = eased_share(colorLerpSpeed);
    spriteRenderer->tint = Color::lerp(spriteRenderer->tint, targetColor, share);
}

void DrawingAndColoring_ShapesCanvas::InstantiateShapes() {
    if (!shapesContainer) return log_error("Shapes Container is undefined");
    auto& shapes = DrawingAndColoring_ShapesManager::Instance()->shapes;
    if (shapes.empty()) log_warning("No Shapes Found in the list");
    for (auto& shape : shapes) {
        // The shape is held by reference, so the instance lands in the manager's own list.
        shape.instance = build_asleep([&]() -> Object& {
            Object& picture = shape.gamePrefab();
            picture.set_parent(shapesContainer.get(), false);
            picture.set_active(false);
            return picture;
        });
    }
}

}  // namespace vt::drawing
