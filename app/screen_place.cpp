/*
 * Works out where objects appear on the screen, and from that which of them can be pressed.
 * screen_place takes the box that an object fills, moves its corners into the world where needed,
 * projects them through the camera that shows the object's layer, and returns the rectangle around
 * them. Objects on a screen canvas skip the camera. things_to_press applies this to the objects of
 * the world that accept presses.
 */
#include "app/screen_place.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "engine/physics/collider2.h"
#include "engine/physics/collider3.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"

namespace vt {
namespace {

/// What an object fills: two corners of a box, in its own space or in the world's.
struct Box {
    vec3 low{0};
    vec3 high{0};
    // Colliders report bounds that are already in the world; transforming those again would move
    // them twice.
    bool in_world = false;
};

std::optional<Box> filled_box(const Object& object) {
    // The first component that fits decides: an object with both a Rect and a Sprite is measured
    // by its Rect.
    if (const Rect* rect = object.get<Rect>()) return Box{vec3(rect->low(), 0), vec3(rect->high(), 0)};
    if (const Sprite* sprite = object.get<Sprite>()) {
        const vec2 size = sprite->drawn_size();
        // The pivot is a fraction of the size and lies at the object's origin: 4 by 2 with a pivot
        // of (0.5, 0.5) reaches from (-2, -1) to (2, 1).
        return Box{vec3(-size * sprite->pivot, 0), vec3(size * (1.0f - sprite->pivot), 0)};
    }
    // A model that has no mesh yet falls through to the colliders.
    if (const Model* model = object.get<Model>(); model && model->mesh)
        return Box{model->mesh->bounds().low, model->mesh->bounds().high};
    if (const Collider2* collider = object.get<Collider2>()) {
        // Bounds in 2D have no depth, but the camera needs one, so the object's own is used.
        const float depth = object.transform().position().z;
        return Box{vec3(collider->bounds().min, depth), vec3(collider->bounds().max, depth), true};
    }
    if (const Collider3* collider = object.get<Collider3>())
        return Box{collider->bounds().min, collider->bounds().max, true};
    // Anything else that draws counts as a point at its origin, so it still has a place. What
    // doesn't draw has none.
    if (object.get<Drawable>()) return Box{};
    return std::nullopt;
}

const Camera* camera_of(const Object& object) {
    for (const Camera* camera : Camera::all())
        if (camera->layers >> object.layer() & 1) return camera;
    return nullptr;
}

bool takes_presses(const Object& object) {
    const auto& components = object.components();
    return object.active() && std::any_of(components.begin(), components.end(), [](const auto& component) {
               return component->active() && component->wants(wants_press);
           });
}

}  // namespace

std::optional<ScreenRect> screen_place(const Object& object) {
    const std::optional<Box> box = filled_box(object);
    if (!box) return std::nullopt;
    const Canvas* canvas = object.get_in_parents<Canvas>();
    // On such a canvas world coordinates are pixels already.
    const bool on_screen = canvas && !canvas->in_world;
    const Camera* camera = on_screen ? nullptr : camera_of(object);
    if (!on_screen && !camera) return std::nullopt;

    const View view = camera ? camera->view() : View{};
    // Inside out, so that the first corner replaces both ends.
    ScreenRect place{vec2(1e9f), vec2(-1e9f)};
    // Bits 0, 1 and 2 of the number choose low or high for x, y and z: corner 5 is high, low,
    // high. A flat box needs only the four with bit 2 clear.
    const int corners = box->low.z == box->high.z ? 4 : 8;
    for (int corner = 0; corner < corners; ++corner) {
        vec3 point = glm::mix(box->low, box->high, vec3(corner & 1, corner >> 1 & 1, corner >> 2));
        if (!box->in_world) point = object.transform().to_world(point);
        // Points at or behind the eye have no meaningful projection, so a single such corner
        // leaves the object without a place.
        if (view.perspective && glm::dot(point - view.eye, view.forward) <= 0) return std::nullopt;
        const vec2 seen = camera ? view.to_screen(point) : vec2(point);
        place = {glm::min(place.low, seen), glm::max(place.high, seen)};
    }
    return place;
}

std::vector<Object*> things_to_press() {
    const vec2 size = Surface::screen_size();
    std::vector<Object*> things;
    for (Object* object : World::current().objects()) {
        if (!takes_presses(*object)) continue;
        const auto place = screen_place(*object);
        // A panel that has shrunk away is there, and yet nobody can press it.
        if (place && object->get<Rect>() && place->low == place->high) continue;
        // Partly on the screen is enough, but touching its edge isn't: a thing from -10 to 0 is
        // left out.
        if (place && place->high.x > 0 && place->high.y > 0 && place->low.x < size.x && place->low.y < size.y)
            things.push_back(object);
    }
    return things;
}

std::string shown_text(const Object& object) {
    // A Label goes first when an object has both.
    if (const Label* label = object.get<Label>()) return label->text;
    if (const WorldText* text = object.get<WorldText>()) return text->text;
    return {};
}

}  // namespace vt
