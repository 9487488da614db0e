/*
 * Keeps the enabled canvases in two lists, one for the screen and one for the world, and lays out,
 * draws and hit-tests what hangs below them. A canvas enters its list when enabled and leaves both
 * when disabled. UiSystem lays out every listed canvas once a frame, draws those of the screen as
 * an overlay in pixels, and answers where the pointer hits. Canvases in the world are drawn
 * through Drawable instead, with a matrix that takes their space to pixels.
 */
#include "engine/ui/canvas.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/scene/world.h"
#include "engine/ui/build.h"
#include "engine/ui/hit.h"
#include "engine/ui/layout.h"
#include "engine/ui/painter.h"
#include "engine/ui/part.h"

namespace vt {
namespace {

std::vector<Canvas*> screen_canvases;  // the front-most last
std::vector<Canvas*> world_canvases;

/// The part of the screen without cutouts and round corners.
ScreenRect safe_area() {
    // The insets hold left and bottom in x and y, right and top in z and w. With a screen of 2000
    // by 1000 and insets of 100, 0, 100, 40 the area goes from (100, 0) to (1900, 960).
    const vec4 insets = Surface::insets();
    return {vec2(insets), Surface::screen_size() - vec2(insets.z, insets.w)};
}

void lay_out_below(Object& object);

void lay_out_children(Object& object) {
    for (const auto& child : object.children()) {
        if (!child->active_self()) continue;
        // The child's own rectangle comes first, since those below it take their sizes from it.
        if (Rect* rect = child->get<Rect>()) rect->refresh();
        lay_out_below(*child);
    }
}

void lay_out_below(Object& object) {
    // Children come before their parent's layout, because arrange() reads their sizes and nested
    // layouts must have taken theirs by then.
    lay_out_children(object);
    UiLayout* layout = object.get<UiLayout>();
    if (!layout) return;
    const Rect& rect = layout->need<Rect>();
    const vec2 size = rect.size();
    layout->arrange();
    if (glm::distance(rect.size(), size) < 0.01f) return;
    // It has taken the size of its parts, which moves those that hang on its edges. Once: a part that grows
    // with it would never come to rest.
    lay_out_children(object);
    // The children were refreshed after the first arrangement, so they have to be put in their
    // places again.
    layout->arrange();
}

/// The order in which canvases in the world are drawn.
bool lies_over(const Canvas& a, const Canvas& b) {
    // At a tie neither lies over the other, and hit() then lets the one later in the list win.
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
        // The render queue holds a pointer to this object, so it must be let go before the object
        // dies.
        RenderQueue::set_overlay(nullptr);
        PointerTargets::set_ui({});
        ui::forget_icons();
    }

    /// Before the pointer of the next frame, too: what a frame has made lies in its place from then on.
    void draw() override { lay_out(); }

    void draw(Batch& batch) override {
        const vec2 screen = Surface::screen_size();
        // One unit is one pixel, with the origin at the lower left. The deep range keeps parts
        // that are moved or turned out of the plane from being cut off.
        batch.begin(glm::ortho(0.0f, screen.x, 0.0f, screen.y, -10000.0f, 10000.0f), 1);
        for (Canvas* canvas : screen_canvases) canvas->draw_on_screen(batch);
        batch.flush();
    }

  private:
    static void lay_out() {
        for (const auto* canvases : {&screen_canvases, &world_canvases})
            for (Canvas* canvas : *canvases) World::guarded(*canvas, "layout", [&] { canvas->lay_out(); });
    }
    static std::optional<PointerHit> hit(vec2 screen) {
        // The list runs from back to front, so the search goes backwards and ends at the first
        // hit. The world comes after, as the screen's canvases lie over it.
        for (auto canvas = screen_canvases.rbegin(); canvas != screen_canvases.rend(); ++canvas)
            if (auto found = (*canvas)->hit(screen)) return found;
        const Canvas* front = nullptr;
        std::optional<PointerHit> found;
        for (const Canvas* canvas : world_canvases) {
            // The world list is not sorted. A canvas that lies behind the best hit so far can't
            // win, which saves its search.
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
    if (!rect_) rect_ = object().need<Rect>();
    return *rect_;
}

UiPart::Area UiPart::area() const {
    if (!covers_screen) return {rect().low(), rect().high()};
    // The screen's corners are taken as points of the world. That fits a canvas on the screen,
    // where lay_out() makes world units pixels.
    return {vec2(transform().to_local(vec3(0))), vec2(transform().to_local(vec3(Surface::screen_size(), 0)))};
}

float Canvas::scale() const {
    const ScreenRect safe = safe_area();
    return scale_to(safe.high - safe.low);
}

float Canvas::whole_screen_scale() const {
    return scale_to(Surface::screen_size());
}

float Canvas::scale_to(vec2 pixels) const {
    const vec2 ratio = pixels / reference;
    // On 4096 by 1296 pixels the default reference gives the ratios 2 and 1. Without a match the
    // scale is 1, with 0 it is 2, and with 0.5 it is about 1.41.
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
    // Among equals the canvas enabled last goes last and so lies on top. The order is read only
    // here, so it must be set before the canvas is enabled.
    const auto place = std::upper_bound(screen_canvases.begin(), screen_canvases.end(), this,
                                        [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
    screen_canvases.insert(place, this);
}

void Canvas::on_disabled() {
    Drawable::on_disabled();
    std::erase(screen_canvases, this);
    // Both lists are searched, so it doesn't matter which one the canvas is in.
    std::erase(world_canvases, this);
}

void Canvas::lay_out() {
    Rect& rect = object().need<Rect>();
    if (!in_world) {
        const ScreenRect safe = safe_area();
        const float pixels = scale();
        // The size in units times the scale fills the area again: 4096 by 1296 pixels at a scale
        // of 1 give a canvas 4096 units wide, more than the reference.
        const vec2 size = (safe.high - safe.low) / pixels;
        Transform& place = transform();
        const vec3 middle((safe.low + safe.high) * 0.5f, 0);
        if (rect.size_delta() != size) rect.set_size_delta(size);
        if (place.local_position() != middle) place.set_local_position(middle);
        if (place.local_scale().x != pixels) place.set_local_scale({pixels, pixels, 1});
    }
    lay_out_below(object());
}

void Canvas::draw(Batch& batch, const View& view) {
    const vec3 half(view.pixels * 0.5f, 1);
    // Read from the right: the projection gives -1 to 1, the scale makes that half the view's
    // pixels to each side, and the shift puts -1 at view.low. In a view 800 pixels wide that
    // begins at 0, 0.5 lands at 600.
    const mat4 to_screen = glm::translate(mat4(1), vec3(view.low, 0) + vec3(vec2(half), 0)) *
                           glm::scale(mat4(1), half) * view.projection;
    Painter{batch, view.unit_at(transform().position()), false, to_screen}.draw(object());
}

void Canvas::draw_on_screen(Batch& batch) {
    Painter{batch, 1, true, mat4(1)}.draw(object());
}

std::optional<Ray> Canvas::ray(vec2 screen) const {
    // On the screen the world is measured in pixels, so the ray goes straight through the point
    // along z.
    if (!in_world) return Ray{vec3(screen, -1), {0, 0, 1}};
    const Camera* camera = Camera::main();
    return camera ? std::optional(camera->ray(screen)) : std::nullopt;
}

std::optional<PointerHit> Canvas::hit(vec2 screen) const {
    const auto from = ray(screen);
    return from ? hit_parts(object(), *from) : std::nullopt;
}

vec2 Canvas::point_on(const Rect& part, vec2 screen) const {
    const auto from = ray(screen);
    const auto world = from ? meet(object(), *from) : std::nullopt;
    // Without a camera, or when the ray misses the canvas's plane, the answer is the part's
    // origin.
    return world ? vec2(part.transform().to_local(*world)) : vec2(0);
}

std::unique_ptr<System> make_ui_system() {
    return std::make_unique<UiSystem>();
}

}  // namespace vt
