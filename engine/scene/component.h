#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/scene/ref.h"
#include "engine/scene/sequence.h"
#include "engine/scene/transform.h"

namespace vt {

class Object;
struct Contact;       // engine/physics/contact.h
struct PointerEvent;  // engine/input/pointer_event.h

/// Which callbacks a class overrides, so that only those are called.
enum Wants : std::uint8_t {
    wants_fixed_step = 1,
    wants_frame = 2,
    wants_late_frame = 4,
    wants_contacts = 8,
    wants_press = 16,
    wants_drag = 32
};

/// A behaviour or a property of an object. Override the callbacks that it needs; each runs guarded: a failure
/// is logged with the object's path and ends that callback alone.
class Component : public Managed {
  public:
    /// Components of a lower order wake, start and get their frames earlier. Shadow it in a class to change
    /// it.
    static constexpr int run_order = 0;

    Object& object() const { return *object_; }
    Transform& transform() const;
    bool enabled() const { return enabled_; }
    void set_enabled(bool enabled);
    /// Enabled, on an object that is active with all its ancestors.
    bool active() const { return awake_ && enabled_ && object_active(); }

    // Callbacks, in the order of a component's life.
    virtual void on_created() {}
    virtual void on_enabled() {}
    virtual void on_started() {}
    virtual void on_fixed_step() {}
    virtual void on_frame() {}
    virtual void on_late_frame() {}
    virtual void on_disabled() {}
    virtual void on_destroyed() {}

    // Physics, delivered after each fixed step to both sides. `contact.other` is the other side.
    virtual void on_trigger_enter(const Contact&) {}
    virtual void on_trigger_stay(const Contact&) {}
    virtual void on_trigger_exit(const Contact&) {}
    virtual void on_contact_enter(const Contact&) {}
    virtual void on_contact_stay(const Contact&) {}
    virtual void on_contact_exit(const Contact&) {}

    // The pointer on a UI part, or on an object with a collider. A press is followed by exactly one release.
    virtual void on_pointer_enter(const PointerEvent&) {}
    virtual void on_pointer_exit(const PointerEvent&) {}
    virtual void on_pointer_down(const PointerEvent&) {}
    virtual void on_pointer_up(const PointerEvent&) {}
    virtual void on_click(const PointerEvent&) {}
    virtual void on_drag_begin(const PointerEvent&) {}
    virtual void on_drag(const PointerEvent&) {}
    virtual void on_drag_end(const PointerEvent&) {}

    /// A named event of a clip that this object's animator plays.
    virtual void on_clip_event(std::string_view) {}
    /// The host put the application in the background (true) or back in front.
    virtual void on_application_pause(bool) {}

    /// Runs a sequence at once up to its first wait. It ends for good when the object is deactivated; the
    /// component's own switch does not stop it. Does nothing on an inactive object.
    Ref<SequenceRun> run(Sequence sequence, std::string name = {});
    void stop(std::string_view name);
    void stop_all();

    /// Calls `action` after scaled seconds, and then again every `repeat` seconds when that is above 0. Being
    /// deactivated does not end it; being destroyed does.
    void delay(std::string name, float seconds, std::function<void()> action, float repeat = 0);
    void delay(float seconds, std::function<void()> action) { delay({}, seconds, std::move(action)); }
    void cancel(std::string_view name);
    void cancel_all();
    /// Whether a call of that name is still to come; one that is running no longer is.
    bool is_pending(std::string_view name) const;

    /// Whether its class overrides callbacks of that kind.
    bool wants(Wants kind) const { return wants_ & kind; }

    /// Shorthands for the object's own.
    template <class T>
    T* get() const;
    template <class T>
    T& need() const;

  protected:
    /// Runs just before on_created. For a base that has to act then, though its subclasses override
    /// on_created.
    virtual void on_waking() {}

  private:
    friend class Object;
    friend class World;
    friend class Sequences;

    bool object_active() const;

    Object* object_ = nullptr;
    std::uint64_t serial_ = 0;
    int order_ = 0;
    std::uint8_t wants_ = 0;  // which callbacks the class overrides
    bool enabled_ = true;
    bool awake_ = false;  // on_created has run
    bool live_ = false;   // between on_enabled and on_disabled
    bool started_ = false;
    bool ending_ = false;      // on_destroyed runs or has run
    std::uint8_t listed_ = 0;  // which of the world's frame lists hold it
};

template <class T>
constexpr std::uint8_t wanted_callbacks() {
    using Plain = void (Component::*)();
    std::uint8_t wants = 0;
    if (!std::is_same_v<decltype(&T::on_fixed_step), Plain>) wants |= wants_fixed_step;
    if (!std::is_same_v<decltype(&T::on_frame), Plain>) wants |= wants_frame;
    if (!std::is_same_v<decltype(&T::on_late_frame), Plain>) wants |= wants_late_frame;
    using Pointed = void (Component::*)(const PointerEvent&);
    if (!std::is_same_v<decltype(&T::on_pointer_down), Pointed> ||
        !std::is_same_v<decltype(&T::on_pointer_up), Pointed> ||
        !std::is_same_v<decltype(&T::on_click), Pointed> ||
        !std::is_same_v<decltype(&T::on_pointer_enter), Pointed> ||
        !std::is_same_v<decltype(&T::on_pointer_exit), Pointed>)
        wants |= wants_press;
    if (!std::is_same_v<decltype(&T::on_drag_begin), Pointed> ||
        !std::is_same_v<decltype(&T::on_drag), Pointed> ||
        !std::is_same_v<decltype(&T::on_drag_end), Pointed>)
        wants |= wants_drag;
    using Told = void (Component::*)(const Contact&);
    if (!std::is_same_v<decltype(&T::on_trigger_enter), Told> ||
        !std::is_same_v<decltype(&T::on_trigger_stay), Told> ||
        !std::is_same_v<decltype(&T::on_trigger_exit), Told> ||
        !std::is_same_v<decltype(&T::on_contact_enter), Told> ||
        !std::is_same_v<decltype(&T::on_contact_stay), Told> ||
        !std::is_same_v<decltype(&T::on_contact_exit), Told>)
        wants |= wants_contacts;
    return wants;
}

}  // namespace vt
