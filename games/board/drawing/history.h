#pragma once

#include <vector>

#include "engine/draw/color.h"
#include "engine/ui/button.h"

namespace vt::drawing {

/// What was done to a picture, step by step, to be taken back and done again.
class DrawingAndColoring_History : public Component {
  public:
    struct Element {
        enum class EType { Object, Color };  // a stroke or sticker was added, an area was filled
        EType type = EType::Object;
        Ref<vt::Object> transform;  // the stroke, the sticker or the area
        vt::Color color;            // that the area was given
        int sortingOrder = 0;
    };

    /// A new step: what had been taken back is gone for good.
    void AddToPool(const Element& element);
    void UnDo();
    void Redo();
    void RemoveLastElement();
    void CleanPool();
    /// The newest step, whether or not it has been taken back; null when there is none.
    const Element* GetLastElement() const { return pool.empty() ? nullptr : &pool.back(); }
    int GetPoolSize() const { return static_cast<int>(pool.size()); }
    int GetPointer() const { return pointer; }

    /// The screen's buttons can be pressed when there is something to take back or to do again.
    void CheckUnDoRedoButtonsStatus();

  private:
    const Element* getPreviousElementOf(const Element& element, int index) const;

    std::vector<Element> pool;
    int pointer = -1;  // the last step that holds
    Ref<Button> undoBtn, redoBtn;
};

}  // namespace vt::drawing
