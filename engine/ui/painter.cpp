/*
 * Walks the object tree depth first and fills the batch, an object's own parts before its
 * children. Opacity and clip travel down as state of the batch: draw() narrows them for a subtree
 * and puts them back afterwards, so siblings start from the same values. Clip tests compare screen
 * rectangles from bounds().
 */
#include "engine/ui/painter.h"

#include <algorithm>

#include "engine/scene/world.h"
#include "engine/ui/layout.h"
#include "engine/ui/part.h"

namespace vt {
namespace {

// Rectangles that don't meet give an empty one, not an inverted one: spans 0 to 10 and 20 to 30
// become 20 to 20.
ScreenRect intersection(const std::optional<ScreenRect>& a, const ScreenRect& b) {
    if (!a) return b;
    const vec2 low = glm::max(a->low, b.low);
    return {low, glm::max(glm::min(a->high, b.high), low)};
}

bool apart(const ScreenRect& a, const ScreenRect& b) {
    return a.high.x < b.low.x || a.low.x > b.high.x || a.high.y < b.low.y || a.low.y > b.high.y;
}

}  // namespace

/// The smallest upright rectangle around a part's corners on the screen.
ScreenRect Painter::bounds(const Object& object, const Rect& rect) const {
    const mat4 place = to_screen * object.transform().world();
    const vec2 low = rect.low();
    const vec2 high = rect.high();
    ScreenRect around{vec2(1e9f), vec2(-1e9f)};
    for (const vec2 corner : {low, vec2(high.x, low.y), high, vec2(low.x, high.y)}) {
        const vec4 point = place * vec4(corner, 0, 1);
        // The floor keeps a corner with a w of zero or below from dividing by zero or changing
        // sides.
        const vec2 at = vec2(point) / std::max(point.w, 1e-6f);
        around.low = glm::min(around.low, at);
        around.high = glm::max(around.high, at);
    }
    return around;
}

void Painter::draw(const Object& object) {
    if (!object.active()) return;
    const float opacity = batch.opacity();
    if (const Group* group = object.get<Group>(); group && group->active())
        batch.set_opacity(opacity * group->opacity);
    if (batch.opacity() > 0) {
        const std::optional<ScreenRect> clip = batch.clip();
        const Rect* rect = object.get<Rect>();
        const ClipMask* mask = rect ? object.get<ClipMask>() : nullptr;
        // Outside the clip only the object's own parts are left out. Its children are still
        // visited, since they may reach beyond it, unless a mask of its own confines them too.
        const bool hidden = clip && rect && apart(*clip, bounds(object, *rect));
        if (!hidden) draw_parts(object);
        if (!mask || !mask->active()) {
            draw_children(object);
        } else if (!hidden) {
            batch.set_clip(intersection(clip, bounds(object, *rect)));
            draw_children(object);
            batch.set_clip(clip);
        }
    }
    batch.set_opacity(opacity);
}

void Painter::draw_parts(const Object& object) {
    for (const auto& component : object.components()) {
        auto* part = component->active() ? dynamic_cast<UiPart*>(component.get()) : nullptr;
        if (!part) continue;
        World::guarded(*part, "draw",
                       [&] { part->draw(batch, object.transform().world(), unit_of_pixel, on_pixels); });
    }
}

void Painter::draw_children(const Object& object) {
    // Rows of a list that have scrolled out of view are left out with all that is on them.
    const bool rows = batch.clip() && object.get<UiLayout>();
    // A child without a rectangle can't be tested here and goes on to draw().
    for (const auto& child : object.children()) {
        const Rect* row = rows ? child->get<Rect>() : nullptr;
        if (!row || !apart(*batch.clip(), bounds(*child, *row))) draw(*child);
    }
}

}  // namespace vt
