/*
 * Keeps the steps done to one picture in a list, with a pointer to the last one that holds: steps
 * 0 to pointer are in effect, those above it have been taken back. UnDo and Redo move the pointer
 * and change the strokes or areas to match, while the list keeps its length. A new step first cuts
 * off what lies above the pointer. Each change ends by refreshing the two screen buttons, which
 * the histories of all pictures share.
 */
#include "games/board/drawing/history.h"

#include "engine/draw/drawable.h"
#include "engine/platform/log.h"
#include "games/board/drawing/shapes.h"

namespace vt::drawing {
namespace {

using Element = DrawingAndColoring_History::Element;

Ref<Button> button_called(const char* name) {
    const Object* object = find_object(name);
    return object ? Ref<Button>(object->get<Button>()) : nullptr;
}

}  // namespace

void DrawingAndColoring_History::AddToPool(const Element& element) {
    // With 5 steps and pointer 2, two are dropped and the new one becomes step 3. Strokes taken
    // back were merely hidden, so they are destroyed here; areas belong to the picture and stay.
    while (GetPoolSize() > pointer + 1) {
        if (pool.back().type == Element::EType::Object && pool.back().transform)
            destroy(*pool.back().transform);
        pool.pop_back();
    }
    pool.push_back(element);
    ++pointer;
    CheckUnDoRedoButtonsStatus();
}

void DrawingAndColoring_History::UnDo() {
    if (pointer < 0) return;
    const Element& last = pool[static_cast<std::size_t>(pointer)];
    if (last.type == Element::EType::Color) {
        DrawingAndColoring_ShapePart& part = last.transform->need<DrawingAndColoring_ShapePart>();
        // The search starts below the step itself. An area filled red, then blue, goes back to
        // red, and after that to white.
        const Element* before = getPreviousElementOf(last, pointer - 1);
        part.SetColor(before ? before->color : Color::white);
        if (before)
            last.transform->need<Drawable>().order_in_layer = before->sortingOrder;
        else
            part.ApplyInitialSortingOrder();
    } else {
        last.transform->set_active(false);
    }
    --pointer;
    CheckUnDoRedoButtonsStatus();
}

void DrawingAndColoring_History::Redo() {
    if (pointer + 1 >= GetPoolSize()) return;
    const Element& next = pool[static_cast<std::size_t>(++pointer)];
    if (next.type == Element::EType::Color)
        next.transform->need<DrawingAndColoring_ShapePart>().SetColor(next.color);
    else
        next.transform->set_active(!next.transform->active_self());
    next.transform->need<Drawable>().order_in_layer = next.sortingOrder;
    CheckUnDoRedoButtonsStatus();
}

// Shortens list and pointer together, which fits when the newest step still holds, as right after
// AddToPool. The object itself is left alone.
void DrawingAndColoring_History::RemoveLastElement() {
    if (pool.empty()) return;
    pool.pop_back();
    --pointer;
    CheckUnDoRedoButtonsStatus();
}

void DrawingAndColoring_History::CleanPool() {
    pool.clear();
    pointer = -1;
    CheckUnDoRedoButtonsStatus();
}

/// The nearest earlier step of that kind with the same object, from that place downwards.
const Element* DrawingAndColoring_History::getPreviousElementOf(const Element& element, int index) const {
    for (; index >= 0; --index) {
        const Element& earlier = pool[static_cast<std::size_t>(index)];
        if (earlier.type == element.type && earlier.transform == element.transform) return &earlier;
    }
    return nullptr;
}

void DrawingAndColoring_History::CheckUnDoRedoButtonsStatus() {
    if (!undoBtn) undoBtn = button_called("UndoButton");
    if (!redoBtn) redoBtn = button_called("RedoButton");
    if (!undoBtn || !redoBtn) return log_error("Undefined Undo/Redo references");
    undoBtn->set_interactable(pointer >= 0);
    redoBtn->set_interactable(pointer + 1 < GetPoolSize());
}

}  // namespace vt::drawing
