/*
 * Finds the front-most object under a ray by walking the tree against the order of drawing: later
 * children first, the object itself last. meet() turns the ray into a point on the object's plane,
 * and contains() checks that point in the object's own space.
 */
#include "engine/ui/hit.h"

#include <cmath>

#include "engine/ui/part.h"

namespace vt {
namespace {

/// The part of an object that stops presses, rather one that covers the screen.
const UiPart* stopping_part(const Object& object) {
    // The first part that takes presses is kept until one that covers the screen replaces it.
    const UiPart* found = nullptr;
    for (const auto& component : object.components())
        if (const auto* part = dynamic_cast<UiPart*>(component.get());
            part && part->active() && part->takes_presses && (!found || part->covers_screen))
            found = part;
    return found;
}

bool holds(const Object& object, const Rect& rect, const std::optional<vec3>& world) {
    return world && contains(rect, vec2(object.transform().to_local(*world)));
}

}  // namespace

bool contains(const Rect& rect, vec2 point) {
    const vec2 low = rect.low();
    const vec2 high = rect.high();
    // Edges belong to the rectangle, so on a shared edge the one asked first wins.
    return point.x >= low.x && point.y >= low.y && point.x <= high.x && point.y <= high.y;
}

std::optional<vec3> meet(const Object& object, const Ray& ray) {
    const mat4& place = object.transform().world();
    // An object scaled to nothing has no plane to meet and no way back into its own space.
    if (std::abs(glm::determinant(glm::mat3(place))) < 1e-12f) return std::nullopt;
    const vec3 normal = glm::normalize(vec3(place[2]));
    const float towards = glm::dot(ray.direction, normal);
    if (std::abs(towards) < 1e-6f) return std::nullopt;
    // The factor may be negative: a plane behind the ray's origin is met as well. From z = -1
    // along +z, a plane at 0 gives 1.
    return ray.origin + ray.direction * (glm::dot(vec3(place[3]) - ray.origin, normal) / towards);
}

std::optional<PointerHit> hit_parts(Object& object, const Ray& ray) {
    if (!object.active()) return std::nullopt;
    // A group that takes no presses shuts out everything below it, too.
    if (const Group* group = object.get<Group>(); group && !group->takes_presses) return std::nullopt;
    const Rect* rect = object.get<Rect>();
    // Outside its mask nothing below can be hit. Without a mask, children are found even where
    // they stick out of their parent.
    if (object.get<ClipMask>() && !(rect && holds(object, *rect, meet(object, ray)))) return std::nullopt;
    const auto& children = object.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (auto hit = hit_parts(**child, ray)) return hit;
    // An object without a Rect can't be hit itself, though its children can.
    const UiPart* part = rect ? stopping_part(object) : nullptr;
    if (!part) return std::nullopt;
    const std::optional<vec3> world = meet(object, ray);
    if (!world || !(part->covers_screen || holds(object, *rect, world))) return std::nullopt;
    return PointerHit{&object, *world};
}

}  // namespace vt
