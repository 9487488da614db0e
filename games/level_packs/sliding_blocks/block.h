#pragma once

#include "engine/ui/image.h"

namespace vt::sliding_blocks {

/// A block as it is seen. Its pictures are drawn upright and turned for flat blocks.
class ShuntboxBlock : public Component {
  public:
    Ref<Image> bkgImage;
    Ref<Object> hintDirArrow;

    Rect& RectT() const { return need<Rect>(); }
    /// Takes on the picture "KIND_SIZE", in a colour; `flipBkg` for a flat block.
    void show(const std::string& kind, int size);
    void Setup(const Color& color, bool flipBkg);
    /// By quarter turns from the right: 1 is up, 2 left, 3 down.
    void ShowHintArrow(int arrowDirection);
    void HideHintArrow();
    /// Lies a little higher while a finger holds it.
    void hold(bool held);
};

/// A view without a block yet; the ghost bears no arrow.
Object& make_block(Object& parent, const char* name, bool with_arrow);

}  // namespace vt::sliding_blocks
