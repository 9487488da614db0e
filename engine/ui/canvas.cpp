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
        const vec2 at = vec2(to_screen * vec4(corner, 0, 1));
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

    /// Rows of a list that have scrolled out of view are left out with all that is on them.
    bool in_view(const Object& row) const {
        const Rect* rect = row.get<Rect>();
        return !rect || !apart(*batch.clip(), bounds(*rect, row.transform().world()));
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
            else if (dynamic_cast<ClipMask*>(component.get())) clips = on_pixels;
        }
        if (batch.opacity() > 0) {
            const bool hidden = on_pixels && clip && rect && apart(*clip, bounds(*rect, place));
            if (!hidden)
                for (const auto& component : object.components())
                    if (component->active())
                        if (auto* part = dynamic_cast<UiPart*>(component.get())) part->draw(batch, place, unit_of_pixel, on_pixels);
            if (clips && rect) batch.set_clip(intersection(clip, bounds(*rect, place)));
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

/// The front-most part below an object that a ray meets.
std::optional<PointerHit> hit_below(Object& object, const Ray& ray) {
    if (!object.active()) return std::nullopt;
    if (const Group* group = object.get<Group>(); group && !group->takes_presses) return std::nullopt;
    const Rect* rect = object.get<Rect>();
    const mat4& place = object.transform().world();
    const bool flat = std::abs(glm::determinant(glm::mat3(place))) < 1e-12f;
    std::optional<vec3> world;
    if (rect && !flat) {
        const vec3 normal = glm::normalize(vec3(place[2]));
        const float towards = glm::dot(ray.direction, normal);
        if (std::abs(towards) > 1e-6f) {
            const vec3 at = ray.origin + ray.direction * (glm::dot(vec3(place[3]) - ray.origin, normal) / towards);
            if (contains(*rect, vec2(object.transform().to_local(at)))) world = at;
        }
    }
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
        for (std::size_t i = 0; i < screen_canvases.size(); ++i) screen_canvases[i]->lay_out();
    }
    static std::optional<PointerHit> hit(vec2 screen) {
        for (auto canvas = screen_canvases.rbegin(); canvas != screen_canvases.rend(); ++canvas)
            if (auto found = (*canvas)->hit(screen)) return found;
        return std::nullopt;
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
    if (in_world) return Drawable::on_enabled();
    const auto place = std::upper_bound(screen_canvases.begin(), screen_canvases.end(), this,
                                        [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
    screen_canvases.insert(place, this);
}

void Canvas::on_disabled() {
    Drawable::on_disabled();
    std::erase(screen_canvases, this);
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
    lay_out();
    Painter{batch, view.unit_at(transform().position()), false}.draw(object());
}

void Canvas::draw_on_screen(Batch& batch) { Painter{batch, 1, true}.draw(object()); }

std::optional<PointerHit> Canvas::hit(vec2 screen) const {
    if (!in_world) return hit_below(object(), {vec3(screen, -1), {0, 0, 1}});
    const Camera* camera = Camera::main();
    return camera ? hit_below(object(), camera->ray(screen)) : std::nullopt;
}

std::unique_ptr<System> make_ui_system() { return std::make_unique<UiSystem>(); }

}  // namespace vt
