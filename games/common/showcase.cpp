/*
 * Shows models in a UI picture by filming a stage far from the world with a camera of its own. The
 * stage wakes and sleeps with the part, and the camera starts once a late frame has made a picture
 * of the right size for it to draw into. A turntable sits on the same object, puts one model at a
 * time on that stage and turns it in real time.
 */
#include "games/common/showcase.h"

#include <algorithm>
#include <utility>

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/make_part.h"

namespace vt {
namespace {

// Behind all worlds, and so far from each other that no camera sees a neighbour's stage.
constexpr float first_stage = -4000, stage_distance = 100;
constexpr int stages = 10;
constexpr int largest_picture = 2048;

// Places run from -4000 to -4900 in steps of 100, then begin again at -4000.
vec3 next_place() {
    static int made = 0;
    return {0, 0, first_stage - stage_distance * static_cast<float>(made++ % stages)};
}

}  // namespace

Showcase::Showcase() {
    stage_ = Object::make("Stage");
    stage_->set_active(false);
    stage_->transform().set_local_position(next_place());
    camera_ = Object::make("Camera", *stage_).add<Camera>([](Camera& camera) {
        camera.set_enabled(false);  // until it has a picture to show its view in
        // The view ends 50 units from the camera, half the way to the next stage.
        camera.far = stage_distance / 2;
    });
    look_down(10);
}

void Showcase::look_down(float degrees, vec3 at, float distance) {
    Transform& eye = camera_->transform();
    eye.set_local_degrees({degrees, 0, 0});
    // Steps back from `at` along the camera's own z axis, so that point stays in the middle at any
    // angle. The rotation has to be set first, as it is read here.
    eye.set_local_position(at - eye.local_rotation() * vec3(0, 0, distance));
}

vec2 Showcase::pixels() const {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    const vec2 size = glm::round(rect().size() * (canvas ? canvas->scale() : 1));
    // A rectangle without a size still gives one pixel, and a huge one stops at 2048 a side.
    return glm::clamp(size, vec2(1), vec2(largest_picture));
}

void Showcase::on_enabled() {
    stage_->set_active(true);
}

void Showcase::on_disabled() {
    if (stage_) stage_->set_active(false);
}

void Showcase::on_destroyed() {
    // The stage was made without a parent, so it doesn't go with this part and has to be destroyed
    // here.
    if (stage_) destroy(*stage_);
}

void Showcase::on_late_frame() {
    // The scene comes into view first: to make this picture takes as long as all the rest of it.
    if (!std::exchange(begun_, true)) return;
    const vec2 wanted = pixels();
    // A new picture is made when the size in pixels changes; otherwise the camera keeps its
    // target.
    if (!Surface::exists() || (picture && picture->size() == wanted)) return;
    constexpr int samples = 4;
    camera_->target =
        std::make_shared<DrawnPicture>(static_cast<int>(wanted.x), static_cast<int>(wanted.y), samples);
    picture = camera_->target->picture();
    camera_->set_enabled(true);
}

ui::Made<Showcase> add_showcase(Object& parent, std::string name) {
    return ui::make<Showcase>(parent, std::move(name), {900, 500});
}

void Turntable::show(int number) {
    // The old model goes at once, before `make` builds the next, so the two never stand there
    // together.
    if (shown_) destroy_now(*shown_);
    number_ = number;
    Object& model = make(number);
    model.set_parent(&need<Showcase>().stage(), false);
    shown_ = model;
    const vec3 size = model.transform().local_scale();
    // The model's own scale is read beforehand and is where the tween ends: a scale of 2 starts at
    // 1.2 and springs back to 2.
    model.transform().set_local_scale(size * 0.6f);
    scale_to(model, size, 0.35f).ease(ease::out_back).in_real_time();
    if (changed) changed(number);
}

void Turntable::on_frame() {
    if (shown_) shown_->transform().turn({0, turn_speed * Time::real_step(), 0});
}

ui::Made<Turntable> add_turntable(Object& parent, std::string name) {
    Object& object = add_showcase(parent, std::move(name));
    auto made = ui::Made<Turntable>(object.add<Turntable>());
    // The buttons' callbacks hold this reference; they are built on the object that carries the
    // table.
    Turntable& table = made.part();
    ui::icon_button(object, "Previous", "arrow_left").at(ui::Corner::left).click([&table] {
        table.previous();
    });
    ui::icon_button(object, "Next", "arrow_right").at(ui::Corner::right).click([&table] { table.next(); });
    return made;
}

}  // namespace vt
