/*
 * Keeps the enabled cameras in drawing order and converts between the world and the pixels that a
 * camera fills. view gathers what drawing needs, with the projection and the bend; ray goes the
 * opposite way from a pixel, and to_world follows that ray. Both directions rest on the same half
 * height and aspect, so a change to one must be made in the other.
 */
#include "engine/draw/camera.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/surface.h"
#include "engine/model/environment.h"
#include "engine/scene/object.h"

namespace vt {
namespace {

// Sorted by order, and not owned: cameras enter and leave as they are enabled and disabled.
std::vector<Camera*> cameras;

}  // namespace

void Camera::on_enabled() {
    // Among equal orders the one enabled last comes last. The order is compared only here.
    const auto place = std::upper_bound(cameras.begin(), cameras.end(), this,
                                        [](const Camera* a, const Camera* b) { return a->order < b->order; });
    cameras.insert(place, this);
}

void Camera::on_disabled() {
    std::erase(cameras, this);
}

Camera* Camera::main() {
    const auto first =
        std::find_if(cameras.begin(), cameras.end(), [](const Camera* camera) { return !camera->target; });
    return first == cameras.end() ? nullptr : *first;
}

vec2 Camera::screen_size() const {
    if (target) return target->picture()->size();
    return Surface::screen_size();
}

const std::vector<Camera*>& Camera::all() {
    return cameras;
}

float Camera::aspect() const {
    // For the viewport's share, not the whole screen: the left half of 1920 by 1080 gives 960 /
    // 1080, about 0.89.
    const vec2 pixels = screen_size() * vec2(viewport.z, viewport.w);
    return pixels.x / std::max(pixels.y, 1.0f);
}

View Camera::view() const {
    const vec3 eye = transform().position();
    const quat turn = transform().rotation();
    const float tall = perspective ? std::tan(glm::radians(field_of_view) / 2) : size;
    const mat4 lens = perspective
                          ? glm::perspectiveLH_NO(glm::radians(field_of_view), aspect(), near, far)
                          : glm::orthoLH_NO(-size * aspect(), size * aspect(), -size, size, near, far);
    View view;
    // Undoes the camera's place, then its turn, then applies the lens. The conjugate is the
    // inverse only for a rotation of length 1.
    view.projection = lens * glm::mat4_cast(glm::conjugate(turn)) * glm::translate(mat4(1), -eye);
    view.eye = eye;
    view.forward = turn * vec3(0, 0, 1);
    if (perspective) {
        const Environment& air = Environment::current();
        view.bend = Bend(air.bend, eye, view.forward, glm::normalize(air.up));
    }
    view.layers = layers;
    // In perspective this holds at distance 1 and grows with the distance. An orthographic size of
    // 5 on 1000 pixels gives 10 / 1000 = 0.01.
    view.unit_of_pixel = 2 * tall / std::max(screen_size().y * viewport.w, 1.0f);
    view.perspective = perspective;
    view.low = screen_size() * vec2(viewport.x, viewport.y);
    view.pixels = screen_size() * vec2(viewport.z, viewport.w);
    return view;
}

vec2 Camera::to_screen(vec3 point) const {
    return view().to_screen(point);
}

Ray Camera::ray(vec2 screen) const {
    // From -1 to 1 across the viewport: x 600 of 800 gives 0.5.
    const vec2 share = (screen / screen_size() - vec2(viewport)) / vec2(viewport.z, viewport.w) * 2.0f - 1.0f;
    const quat turn = transform().rotation();
    const vec3 eye = transform().position();
    const float tall = perspective ? std::tan(glm::radians(field_of_view) / 2) : size;
    const vec3 offset(share.x * tall * aspect(), share.y * tall, 0);
    if (perspective) return {eye, glm::normalize(turn * (offset + vec3(0, 0, 1)))};
    // Orthographic rays are parallel, so the origin moves and not the direction.
    return {eye + turn * offset, turn * vec3(0, 0, 1)};
}

vec3 Camera::to_world(vec2 screen, float distance) const {
    const Ray ray = this->ray(screen);
    const vec3 forward = transform().rotation() * vec3(0, 0, 1);
    // The distance counts along the view, not along the ray: at a cosine of 0.8, a distance of 10
    // takes 12.5 along the ray.
    return ray.origin + ray.direction * (distance / glm::dot(ray.direction, forward));
}

Camera& add_camera(Object* parent, float size) {
    Object& object = Object::make("Camera", parent);
    object.transform().set_local_position({0, 0, -10});
    return object.add<Camera>([size](Camera& camera) { camera.size = size; });
}

}  // namespace vt
