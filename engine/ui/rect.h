#pragma once

#include "engine/scene/object.h"

namespace vt {

/// The rectangle of a UI part, laid out against its parent's. The anchors are shares of the parent's size:
/// where they meet, the part has a size of its own; where they lie apart, it stretches with the parent.
///
/// The object's own position stays the truth: a tween may move it, and the layout only carries it along when
/// the parent changes its size.
class Rect : public Component {
  public:
    vec2 pivot() const { return pivot_; }
    void set_anchors(vec2 min, vec2 max);
    void set_anchor(vec2 both) { set_anchors(both, both); }
    void set_pivot(vec2 pivot);

    /// The size in units, and the part of it that the anchors don't give.
    vec2 size() const;
    vec2 size_delta() const { return size_delta_; }
    void set_size_delta(vec2 delta);
    void set_size(vec2 size);

    /// Where the pivot lies against the anchors' middle (the point at the pivot's share between them).
    vec2 position() const;
    void set_position(vec2 position);

    /// How far the lower left corner lies from the lower left anchor, and the upper right one from its
    /// anchor.
    vec2 offset_min() const { return position() - size_delta_ * pivot_; }
    vec2 offset_max() const { return position() + size_delta_ * (1.0f - pivot_); }
    void set_offset_min(vec2 offset);
    void set_offset_max(vec2 offset);
    /// Fills the parent but for margins: left, bottom, right, top.
    void fill(vec4 margins = vec4(0));

    /// Keeps its own place where the parent's layout arranges the others.
    bool floats = false;

    /// The corners in the object's own space.
    vec2 low() const { return -size() * pivot_; }
    vec2 high() const { return size() * (1.0f - pivot_); }
    vec2 centre() const { return (low() + high()) * 0.5f; }

    /// Carries the position along when the parent's size has changed since. The canvas calls it for all its
    /// parts.
    void refresh();

    void on_created() override { refresh(); }

  private:
    const Rect* parent_rect() const;
    vec2 reference() const;

    vec2 anchor_min_{0.5f};
    vec2 anchor_max_{0.5f};
    vec2 pivot_{0.5f};
    vec2 size_delta_{100};
    vec2 reference_{0};  // the anchors' point when the position was last laid out
};

}  // namespace vt
