#include "engine/input/pointer_targets.h"

#include <algorithm>
#include <vector>

#include "engine/draw/batch.h"
#include "engine/draw/millimetres.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/scene/time.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

// A finger that has moved less, as a share of the screen's height, still clicks.
constexpr float still_clicks = 0.015f;
// In millimetres: people miss by more between two taps than a finger slips in one.
constexpr float second_tap_reach = 16;

PointerTargets::Find find_in_ui;
PointerTargets::Find find_in_world;

using Callback = void (Component::*)(const PointerEvent&);

/// Calls it on all components of the object. `always`: also when it was hidden meanwhile.
void tell(const Ref<Object>& object, Callback callback, PointerEvent event, bool always = false) {
    if (!object) return;
    event.target = object.get();
    const auto& components = object->components();
    for (std::size_t i = 0; object && i < components.size(); ++i) {
        Component& component = *components[i];
        if (!component.active() && !always) continue;
        World::guarded(component, "pointer callback", [&] { (component.*callback)(event); });
    }
}

Object* nearest_that_wants(Object* object, Wants kind) {
    for (; object; object = object->parent())
        for (const auto& component : object->components())
            if (component->active() && component->wants(kind)) return object;
    return nullptr;
}

/// What lies under a pointer; without an object: nothing.
struct Found {
    Object* object = nullptr;
    vec3 world{0};
    bool on_ui = false;
};

/// A paused game can't be played: then the world is out of reach.
bool world_hears() {
    return Time::scale() != 0;
}

Found look_under(vec2 screen) {
    if (find_in_ui)
        if (const auto hit = find_in_ui(screen)) return {hit->object, hit->world, true};
    if (find_in_world && world_hears())
        if (const auto hit = find_in_world(screen)) return {hit->object, hit->world, false};
    return {};
}

struct Click {
    Ref<Object> object;
    vec2 position;
    ScreenRect filled;
    double time;
};
std::optional<Click> last_click;  // that keeps a second tap from others

/// Whether a press was meant for what a click has taken away.
bool comes_too_late(const PointerInput& press) {
    if (press.came || !last_click || Time::real_now() > last_click->time + Input::longest_tap) return false;
    if (glm::distance(press.position, last_click->position) > screen_length(second_tap_reach)) return false;
    if (press.position != glm::clamp(press.position, last_click->filled.low, last_click->filled.high))
        return false;
    Object* there = nearest_that_wants(look_under(last_click->position).object, wants_press);
    return !there || !(last_click->object == there);
}

/// A finger or the mouse from its press to its release.
struct Press {
    PointerEvent event;
    Ref<Object> pressed;  // hears down, up and click
    Ref<Object> dragged;  // hears the drag
    Ref<Object> over;     // what it is on now
    bool on_ui = false;
};

class PointerSystem : public System {
  public:
    ~PointerSystem() override { last_click.reset(); }

    void point() override {
        end_hidden();
        for (const PointerInput& input : Input::events()) {
            if (input.kind == PointerInput::Kind::press)
                begin(input);
            else if (Press* press = find(input.id))
                go_on(*press, input);
            std::erase_if(presses_, [](const Press& press) { return press.event.id < 0; });
        }
    }

    void reset_for_run() override { last_click.reset(); }

  private:
    Press* find(int id) {
        const auto found = std::find_if(presses_.begin(), presses_.end(),
                                        [id](const Press& press) { return press.event.id == id; });
        return found == presses_.end() ? nullptr : &*found;
    }

    void begin(const PointerInput& input) {
        if (!hears_presses() || comes_too_late(input)) return Input::put_off(input.id);
        std::erase_if(presses_, [&](const Press& old) { return old.event.id == input.id; });  // was put off
        Press press;
        press.event = {.id = input.id,
                       .position = input.position,
                       .press_position = input.position,
                       .came = input.came.value_or(Time::real_now())};
        const Found found = look_under(input.position);
        press.on_ui = found.on_ui;
        if (press.on_ui) Input::claim_for_ui(input.id);
        press.event.world = found.world;
        press.pressed = nearest_that_wants(found.object, wants_press);
        press.dragged = nearest_that_wants(found.object, wants_drag);
        press.over = press.pressed;
        presses_.push_back(press);
        tell(press.pressed, &Component::on_pointer_enter, press.event);
        tell(press.pressed, &Component::on_pointer_down, press.event);
    }

    void go_on(Press& kept, const PointerInput& input) {
        // A copy: callbacks may lead to other presses.
        Press press = kept;
        press.event.delta = input.position - press.event.position;
        press.event.position = input.position;
        if (input.kind == PointerInput::Kind::move) {
            move(press);
            if (Press* still = find(input.id)) *still = press;
            return;
        }
        press.event.cancelled = input.kind == PointerInput::Kind::cancel;
        release(press);
        if (Press* still = find(input.id)) still->event.id = -1;
    }

    /// What a press is on now. One that began on the UI never reaches the world, nor the other way round.
    static Ref<Object> now_over(Press& press) {
        const Found found = look_under(press.event.position);
        if (!found.object || found.on_ui != press.on_ui) return nullptr;
        press.event.world = found.world;
        return nearest_that_wants(found.object, wants_press);
    }

    void move(Press& press) {
        if (!press.on_ui && !world_hears()) return;
        const Ref<Object> over = now_over(press);
        if (!(over == press.over)) {
            tell(press.over, &Component::on_pointer_exit, press.event);
            press.over = over;
            tell(press.over, &Component::on_pointer_enter, press.event);
        }
        const float far = still_clicks * Surface::screen_size().y;
        if (!press.event.dragging && press.dragged &&
            glm::distance(press.event.position, press.event.press_position) > far) {
            press.event.dragging = true;
            // Who drags a list does not press the button on which the finger began.
            if (!(press.pressed == press.dragged)) let_go(press);
            tell(press.dragged, &Component::on_drag_begin, press.event);
        }
        if (press.event.dragging) tell(press.dragged, &Component::on_drag, press.event);
    }

    static void let_go(Press& press) {
        PointerEvent event = press.event;
        event.cancelled = true;
        tell(press.pressed, &Component::on_pointer_up, event, true);
        press.pressed = nullptr;
    }

    void release(Press& press) {
        if (press.event.dragging) tell(press.dragged, &Component::on_drag_end, press.event, true);
        const Ref<Object> over = now_over(press);
        const Ref<Object> pressed = press.pressed;
        tell(pressed, &Component::on_pointer_up, press.event, true);
        // With two fingers on one button, the first click may have hidden or destroyed it.
        const bool clicked = !press.event.cancelled && hears_presses() && pressed && over == pressed &&
                             pressed->active() && !pressed->doomed();
        if (clicked) tell(pressed, &Component::on_click, press.event);
        tell(press.over, &Component::on_pointer_exit, press.event);
    }

    /// A part that was hidden while it was held hears its release at once.
    void end_hidden() {
        for (std::size_t i = 0; i < presses_.size(); ++i) {
            if (!presses_[i].pressed || presses_[i].pressed->active()) continue;
            Press press = presses_[i];
            let_go(press);
            if (i < presses_.size()) presses_[i].pressed = nullptr;
        }
    }

    std::vector<Press> presses_;
};

}  // namespace

void PointerTargets::set_ui(Find find) {
    find_in_ui = std::move(find);
}
void PointerTargets::set_world(Find find) {
    find_in_world = std::move(find);
}
void PointerTargets::keep_second_tap(const PointerEvent& click, const ScreenRect& filled) {
    last_click = {click.target, click.position, filled, Time::real_now()};
}
void PointerTargets::lose_second_tap(const Object& object) {
    if (last_click && last_click->object == &object) last_click->object = nullptr;
}
std::unique_ptr<System> make_pointer_system() {
    return std::make_unique<PointerSystem>();
}

}  // namespace vt
