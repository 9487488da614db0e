#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/platform/guarded.h"
#include "engine/scene/object.h"
#include "engine/scene/sequences.h"

namespace vt {

/// All live objects and what is due for them: waking, starting, frames, delayed calls, destruction. Inside
/// the engine only; games use Object, Component and Scenes.
class World {
  public:
    World();
    ~World();
    static World& current();

    Object& make_object(std::string name, Object* parent);
    void adopted(Component& component);
    /// Brings a component's callbacks up to what its switches say: created, enabled or disabled.
    void settle(Component& component);
    /// Does so for an object and all below it, after a switch or a parent changed.
    void settle(Object& object);

    void begin_building() { ++building_; }
    /// Wakes all that was built since the outermost begin_building.
    void end_building();
    bool building() const { return building_ > 0; }

    /// Destroys all roots but those that survive, then builds the scene and wakes it.
    void replace_scene(const std::function<void()>& build);
    void add_scene(const std::function<void()>& build);
    /// Whether a whole scene is being destroyed.
    bool clearing() const { return clearing_; }

    void start_pending();
    void fixed_step();
    void frame();
    void late_frame();
    void end_of_frame();
    /// Destroys what is due, and frees what was destroyed during the frame.
    void clean_up();

    void doom(Object& object, double at_time);
    void doom(Component& component);
    void bury(Object& object);

    void delay(Component& owner, std::string name, float seconds, std::function<void()> action, float repeat);
    void cancel(Component& owner, const std::string_view* name);
    bool is_pending(const Component& owner, std::string_view name) const;

    Sequences& sequences() { return sequences_; }
    std::vector<std::unique_ptr<Object>>& roots() { return roots_; }
    const std::vector<Object*>& objects() const { return objects_; }
    const std::vector<Component*>& components() const { return components_; }

    /// Runs a callback of a component; a failure is logged and ends it alone.
    template <class Action>
    static void guarded(const Component& component, const char* what, Action&& action) {
        vt::guarded([&] { return about(component, what); }, action);
    }

  private:
    enum List { fixed_list, frame_list, late_list, list_count };
    struct DelayedCall {
        double due;
        Component* owner;
        std::string name;
        std::function<void()> action;
        float repeat;
    };
    struct Doom {
        Ref<Object> object;
        double due;
    };

    /// The order of waking, starting and frames.
    static bool comes_before(const Component* a, const Component* b);
    static std::string about(const Component& component, const char* what);
    void update_active(Object& object, bool parent_active, std::vector<Component*>& changed);
    void enlist(Component& component);
    void run_list(List list, void (Component::*callback)(), const char* what);
    void run_delayed_calls();
    void insert(DelayedCall call);
    /// Ends the lives of an object and all below it.
    void end_lives(Object& object);
    void end_lives(const std::vector<Component*>& components);
    void bury(Component& component);
    void free_buried();
    void destroy_scene();
    void tidy_lists();

    std::vector<std::unique_ptr<Object>> roots_;
    std::vector<Object*> objects_;  // in the order of their making
    std::vector<Component*> components_;
    std::vector<Component*> lists_[list_count];
    bool unsorted_[list_count] = {};
    bool untidy_ = false;
    std::vector<Component*> to_start_;
    std::vector<Ref<Object>> built_;
    int building_ = 0;
    bool clearing_ = false;
    std::uint64_t serial_ = 0;

    std::vector<DelayedCall> delayed_;  // the next one last
    DelayedCall* running_call_ = nullptr;
    bool running_call_cancelled_ = false;

    std::vector<Doom> doomed_objects_;
    std::vector<Ref<Component>> doomed_components_;
    // Destroyed things keep their memory until the frame ends, so that the callback that destroyed them can
    // return.
    std::vector<std::unique_ptr<Object>> buried_objects_;
    std::vector<std::unique_ptr<Component>> buried_components_;
    Sequences sequences_;
};

}  // namespace vt
