#include "app/screen_place.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"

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

/// The upright rectangle on the screen around the corners `low` and `high` of the object's own space.
template <class ToScreen>
ScreenRect around(const Object& object, vec2 low, vec2 high, const ToScreen& to_screen) {
    ScreenRect place{vec2(1e9f), vec2(-1e9f)};
    for (const vec2 corner : {low, vec2(high.x, low.y), high, vec2(low.x, high.y)}) {
        const vec2 point = to_screen(object.transform().to_world(vec3(corner, 0)));
        place = {glm::min(place.low, point), glm::max(place.high, point)};
    }
    return place;
}

}  // namespace

std::optional<ScreenRect> screen_place(const Object& object) {
    const Rect* rect = object.get<Rect>();
    const Canvas* canvas = rect ? object.get_in_parents<Canvas>() : nullptr;
    // A canvas on the screen has pixels for its world.
    if (canvas && !canvas->in_world) return around(object, rect->low(), rect->high(), [](vec3 point) { return vec2(point); });

    const Camera* camera = camera_of(object);
    if (!camera) return std::nullopt;
    const View view = camera->view();
    const vec3 middle = object.transform().position();
    if (view.perspective && glm::dot(middle - view.eye, view.forward) <= 0) return std::nullopt;
    const vec2 half = half_size(object);
    return around(object, rect ? rect->low() : -half, rect ? rect->high() : half,
                  [camera](vec3 point) { return camera->to_screen(point); });
}

std::string shown_text(const Object& object) {
    if (const Label* label = object.get<Label>()) return label->text;
    if (const WorldText* text = object.get<WorldText>()) return text->text;
    return {};
}

}  // namespace vt
