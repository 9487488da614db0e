/*
 * Draws a text in its rectangle, at the largest tried size that fits. Text and style can be
 * changed at any time without notice: draw() calls fit(), which compares them and the box with
 * those of its last run and sets the block anew only when they differ.
 */
#include "engine/ui/label.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

namespace vt {
namespace {

constexpr float smallest_share = 0.4f;  // below that, a text is no longer read

}  // namespace

vec2 Label::text_size() {
    TextStyle wanted = style;
    wanted.max_width = wraps ? rect().size().x : 0;
    // A block of its own, so that measuring leaves the fitted one as it is.
    TextBlock block;
    block.set(text, wanted);
    return block.size();
}

/// Finds the largest size at which the text fits; only when something has changed.
void Label::fit() {
    const vec2 box = rect().size();
    if (text == fitted_text_ && style == fitted_style_ && box == fitted_box_) return;
    fitted_text_ = text;
    fitted_style_ = style;
    fitted_box_ = box;
    TextStyle wanted = style;
    // Each try is 8 percent smaller: 48, then about 44.2, then 40.6.
    for (float share = 1;; share *= 0.92f) {
        wanted.size = style.size * share;
        wanted.max_width = wraps || style.plain ? box.x : 0;
        block_.set(text, wanted);
        const vec2 size = block_.size();
        // The last line's leading may hang over.
        const bool fits =
            size.x <= box.x + 0.5f && size.y - wanted.size * (wanted.line_height - 1) <= box.y + 0.5f;
        // The block keeps the size tried last, even if that is still too large. The twelfth try,
        // at a share just under 0.4, is the last; from 48 that is about 19.2.
        if (!shrinks || fits || share < smallest_share) return;
    }
}

void Label::draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) {
    if (text.empty() || style.color.a <= 0) return;
    fit();
    const vec2 low = rect().low();
    const vec2 high = rect().high();
    // The block is placed by its middle in height, so at the top or bottom edge it has to move in
    // by half its height. Sideways the point is the edge itself.
    const float half = block_.size().y / 2;
    const float y = vertical == Vertical::middle ? (low.y + high.y) / 2
                    : vertical == Vertical::top  ? high.y - half
                                                 : low.y + half;
    const float x = style.align == TextStyle::Align::centre ? (low.x + high.x) / 2
                    : style.align == TextStyle::Align::left ? low.x
                                                            : high.x;
    block_.draw(batch, glm::translate(place, vec3(x, y, 0)), unit_of_pixel, on_pixels);
}

}  // namespace vt
