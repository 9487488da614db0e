/*
 * Finds what the main camera sees at a screen point by casting a ray at the 3D colliders, looking
 * up 2D ones where it crosses the plane z = 0, and taking the nearer.
 */
#include "engine/physics/under_pointer.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/physics/physics2.h"
#include "engine/physics/physics3.h"
#include "engine/physics/space3.h"

namespace vt {

std::optional<PointerHit> find_under_pointer(vec2 screen) {
    const Camera* camera = Camera::main();
    if (!camera) return std::nullopt;
    const Ray ray = camera->ray(screen);
    const Seen seen{.layers = Seen{}.layers & camera->layers};

    Hit hit;
    // Asking if_any() first avoids making a 3D space just to find it empty.
    if (Space3::if_any()) hit = Physics3::ray(ray.origin, ray.direction, camera->far, seen);
    // From z = 10 with a direction of -0.5 in z, the plane is 20 away.
    const float distance = std::abs(ray.direction.z) > 1e-6f ? -ray.origin.z / ray.direction.z : 0;
    const vec3 flat = ray.origin + ray.direction * distance;
    Collider2* collider = Physics2::at(vec2(flat), seen);
    if (collider && (!hit || distance < hit.distance)) return PointerHit{&collider->object(), flat};
    if (!hit) return std::nullopt;
    return PointerHit{&hit.object(), hit.point};
}

}  // namespace vt
