#include "app/screen_place.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"

namespace vt {
namespace {

const Camera* camera_of(const Object& object) {
    for (const Camera* camera : Camera::all())
        if (camera->layers >> object.layer() & 1) return camera;
    return nullptr;
}

/// Half the size of what the object shows, in its own units.
vec2 half_size(const Object& object) {
    const Sprite* sprite = object.get<Sprite>();
    return sprite ? sprite->drawn_size() * 0.5f : vec2(0);
}

}  // namespace

std::optional<ScreenRect> screen_place(const Object& object) {
    const Camera* camera = camera_of(object);
    if (!camera) return std::nullopt;
    const View view = camera->view();
    const vec3 middle = object.transform().position();
    if (view.perspective && glm::dot(middle - view.eye, view.forward) <= 0) return std::nullopt;
    const vec2 half = half_size(object);
    ScreenRect place{vec2(1e9f), vec2(-1e9f)};
    for (const vec2 corner : {vec2(-1, -1), vec2(1, -1), vec2(1, 1), vec2(-1, 1)}) {
        const vec2 point = camera->to_screen(object.transform().to_world(vec3(corner * half, 0)));
        place = {glm::min(place.low, point), glm::max(place.high, point)};
    }
    return place;
}

std::string shown_text(const Object&) { return {}; }

}  // namespace vt
