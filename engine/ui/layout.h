#pragma once

#include "engine/ui/rect.h"

namespace vt {

/// Base of what places the children of its object; the canvas asks it whenever it lays out.
class UiLayout : public Component {
  public:
    virtual void arrange() = 0;

  protected:
    /// The active children with a rectangle, in order.
    const std::vector<Rect*>& parts();
    /// Puts a child's lower left corner there, in the object's own space.
    static void put(Rect& child, vec2 low);

  private:
    std::vector<Rect*> parts_;
};

/// Children side by side (row) or one below the other (column), in their own sizes.
class Stack : public UiLayout {
  public:
    bool column = true;
    float gap = 0;
    vec4 padding{0};       // left, bottom, right, top
    float align = 0.5f;    // across: 0 left or below, 1 right or above
    float justify = 0.5f;  // along: 0 from the start, 1 at the end
    bool fills = false;    // children share the whole length evenly
    bool stretch = false;  // children take the whole width of a column, or height of a row
    bool hug = false;      // the object takes the size of what it holds, along the stack
    bool hug_across = false;

    void arrange() override;
};

/// Children in rows of equal cells, from the top left.
class Grid : public UiLayout {
  public:
    int columns = 0;  // 0: as many as fit
    vec2 cell{100};
    vec2 gap{0};
    vec4 padding{0};
    float align = 0.5f;       // of the whole block, across
    bool centre_rows = true;  // the block lies in the middle of the height, else at the top
    bool hug = false;         // the object takes the height of what it holds

    void arrange() override;
};

}  // namespace vt
