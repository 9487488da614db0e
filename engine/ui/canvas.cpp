#include "engine/ui/canvas.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/ui/build.h"
#include "engine/ui/layout.h"
#include "engine/ui/part.h"

namespace vt {
namespace {

std::vector<Canvas*> screen_canvases;  // the front-most last
std::vector<Canvas*> world_canvases;

vec2 screen_size() {
    if (Surface::exists()) return Surface::current().size();
    return {Engine::current().options().width, Engine::current().options().height};
}

void lay_out_below(Object& object) {
    for (const auto& child : object.children()) {
        if (!child->active_self()) continue;
        if (Rect* rect = child->get<Rect>()) rect->refresh();
        lay_out_below(*child);
    }
    if (UiLayout* layout = object.get<UiLayout>()) layout->arrange();
}

/// The smallest upright rectangle around a part's corners on the screen.
ScreenRect bounds(const Rect& rect, const mat4& to_screen) {
    const vec2 low = rect.low();
    const vec2 high = rect.high();
    ScreenRect around{vec2(1e9f), vec2(-1e9f)};
    for (const vec2 corner : {low, vec2(high.x, low.y), high, vec2(low.x, high.y)}) {
        const vec4 point = to_screen * vec4(corner, 0, 1);
        const vec2 at = vec2(point) / std::max(point.w, 1e-6f);
        around.low = glm::min(around.low, at);
        around.high = glm::max(around.high, at);
    }
    return around;
}

ScreenRect intersection(const std::optional<ScreenRect>& a, const ScreenRect& b) {
    if (!a) return b;
    const vec2 low = glm::max(a->low, b.low);
    return {low, glm::max(glm::min(a->high, b.high), low)};
}

bool apart(const ScreenRect& a, const ScreenRect& b) {
    return a.high.x < b.low.x || a.low.x > b.high.x || a.high.y < b.low.y || a.low.y > b.high.y;
}

/// Draws a canvas's tree.
struct Painter {
    Batch& batch;
    float unit_of_pixel;
    bool on_pixels;
    mat4 to_screen{1};  // from where the canvas lies to pixels

    /// Rows of a list that have scrolled out of view are left out with all that is on them.
    bool in_view(const Object& row) const {
        const Rect* rect = row.get<Rect>();
        return !rect || !apart(*batch.clip(), bounds(*rect, to_screen * row.transform().world()));
    }

    void draw(const Object& object) {
        if (!object.active()) return;
        const mat4& place = object.transform().world();
        const float opacity = batch.opacity();
        const std::optional<ScreenRect> clip = batch.clip();
        const Rect* rect = nullptr;
        bool clips = false;
        for (const auto& component : object.components()) {
            if (!component->active()) continue;
            if (const auto* group = dynamic_cast<Group*>(component.get())) batch.set_opacity(opacity * group->opacity);
            else if (auto* own = dynamic_cast<Rect*>(component.get())) rect = own;
            else if (dynamic_cast<ClipMask*>(component.get())) clips = true;
        }
        if (batch.opacity() > 0) {
            const bool hidden = clip && rect && apart(*clip, bounds(*rect, to_screen * place));
            if (!hidden)
                for (const auto& component : object.components())
                    if (component->active())
                        if (auto* part = dynamic_cast<UiPart*>(component.get())) part->draw(batch, place, unit_of_pixel, on_pixels);
            if (clips && rect) batch.set_clip(intersection(clip, bounds(*rect, to_screen * place)));
            if (!(clips && hidden)) {
                const bool lists = batch.clip() && object.get<UiLayout>();
                for (const auto& child : object.children())
                    if (!lists || in_view(*child)) draw(*child);
            }
            if (clips && rect) batch.set_clip(clip);
        }
        batch.set_opacity(opacity);
    }
};

bool contains(const Rect& rect, vec2 point) {
    const vec2 low = rect.low();
    const vec2 high = rect.high();
    return point.x >= low.x && point.y >= low.y && point.x <= high.x && point.y <= high.y;
}

/// Where a ray meets the plane on which an object lies.
std::optional<vec3> meet(const Object& object, const Ray& ray) {
    const mat4& place = object.transform().world();
    if (std::abs(glm::determinant(glm::mat3(place))) < 1e-12f) return std::nullopt;
    const vec3 normal = glm::normalize(vec3(place[2]));
    const float towards = glm::dot(ray.direction, normal);
    if (std::abs(towards) < 1e-6f) return std::nullopt;
    return ray.origin + ray.direction * (glm::dot(vec3(place[3]) - ray.origin, normal) / towards);
}

/// The front-most part below an object that a ray meets.
std::optional<PointerHit> hit_below(Object& object, const Ray& ray) {
    if (!object.active()) return std::nullopt;
    if (const Group* group = object.get<Group>(); group && !group->takes_presses) return std::nullopt;
    const Rect* rect = object.get<Rect>();
    std::optional<vec3> world = rect ? meet(object, ray) : std::nullopt;
    if (world && !contains(*rect, vec2(object.transform().to_local(*world)))) world.reset();
    if (!world && object.get<ClipMask>()) return std::nullopt;
    const auto& children = object.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (auto hit = hit_below(**child, ray)) return hit;
    if (!world) return std::nullopt;
    for (const auto& component : object.components())
        if (const auto* part = dynamic_cast<UiPart*>(component.get()); part && part->active() && part->takes_presses)
            return PointerHit{&object, *world};
    return std::nullopt;
}

/// The order in which canvases in the world are drawn.
bool lies_over(const Canvas& a, const Canvas& b) {
    if (a.sorting_layer != b.sorting_layer) return a.sorting_layer > b.sorting_layer;
    return a.order_in_layer > b.order_in_layer;
}

class UiSystem : public System, public Overlay {
  public:
    UiSystem() {
        RenderQueue::set_overlay(this);
        PointerTargets::set_ui([](vec2 screen) { return hit(screen); });
    }
    ~UiSystem() override {
        RenderQueue::set_overlay(nullptr);
        PointerTargets::set_ui({});
        ui::forget_icons();
    }

    /// Before the pointer of the next frame, too: what a frame has made lies in its place from then on.
    void draw() override { lay_out(); }

    void draw(Batch& batch) override {
        const vec2 screen = screen_size();
        batch.begin(glm::ortho(0.0f, screen.x, 0.0f, screen.y, -10000.0f, 10000.0f), 1);
        for (Canvas* canvas : screen_canvases) canvas->draw_on_screen(batch);
        batch.flush();
    }

  private:
    static void lay_out() {
        for (Canvas* canvas : screen_canvases) canvas->lay_out();
        for (Canvas* canvas : world_canvases) canvas->lay_out();
    }
    static std::optional<PointerHit> hit(vec2 screen) {
        for (auto canvas = screen_canvases.rbegin(); canvas != screen_canvases.rend(); ++canvas)
            if (auto found = (*canvas)->hit(screen)) return found;
        const Canvas* front = nullptr;
        std::optional<PointerHit> found;
        for (const Canvas* canvas : world_canvases) {
            if (front && lies_over(*front, *canvas)) continue;
            if (auto here = canvas->hit(screen)) {
                found = here;
                front = canvas;
            }
        }
        return found;
    }
};

}  // namespace

Rect& UiPart::rect() const {
    if (!rect_) rect_ = &object().need<Rect>();
    return *rect_;
}

float Canvas::scale() const {
    const vec2 ratio = screen_size() / reference;
    return match ? std::pow(ratio.x, 1 - *match) * std::pow(ratio.y, *match) : std::min(ratio.x, ratio.y);
}

void Canvas::on_created() {
    if (!object().get<Rect>()) object().add<Rect>();
    lay_out();
}

void Canvas::on_enabled() {
    if (in_world) {
        world_canvases.push_back(this);
        return Drawable::on_enabled();
    }
    const auto place = std::upper_bound(screen_canvases.begin(), screen_canvases.end(), this,
                                        [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
    screen_canvases.insert(place, this);
}

void Canvas::on_disabled() {
    Drawable::on_disabled();
    std::erase(screen_canvases, this);
    std::erase(world_canvases, this);
}

void Canvas::lay_out() {
    Rect& rect = object().need<Rect>();
    if (!in_world) {
        const vec2 screen = screen_size();
        const float pixels = scale();
        const vec2 size = screen / pixels;
        Transform& place = transform();
        const vec3 middle(screen * 0.5f, 0);
        if (rect.size_delta() != size) rect.set_size_delta(size);
        if (place.local_position() != middle) place.set_local_position(middle);
        if (place.local_scale().x != pixels) place.set_local_scale({pixels, pixels, 1});
    }
    lay_out_below(object());
}

void Canvas::draw(Batch& batch, const View& view) {
    const vec3 half(view.pixels * 0.5f, 1);
    const mat4 to_screen = glm::translate(mat4(1), vec3(view.low, 0) + vec3(vec2(half), 0)) * glm::scale(mat4(1), half) * view.projection;
    Painter{batch, view.unit_at(transform().position()), false, to_screen}.draw(object());
}

void Canvas::draw_on_screen(Batch& batch) { Painter{batch, 1, true, mat4(1)}.draw(object()); }

std::optional<Ray> Canvas::ray(vec2 screen) const {
    if (!in_world) return Ray{vec3(screen, -1), {0, 0, 1}};
    const Camera* camera = Camera::main();
    return camera ? std::optional(camera->ray(screen)) : std::nullopt;
}

std::optional<PointerHit> Canvas::hit(vec2 screen) const {
    const auto from = ray(screen);
    return from ? hit_below(object(), *from) : std::nullopt;
}

vec2 Canvas::point_on(const Rect& part, vec2 screen) const {
    const auto from = ray(screen);
    const auto world = from ? meet(object(), *from) : std::nullopt;
    return world ? vec2(part.transform().to_local(*world)) : vec2(0);
}

std::unique_ptr<System> make_ui_system() { return std::make_unique<UiSystem>(); }

}  // namespace vt
