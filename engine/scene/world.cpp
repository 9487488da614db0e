/*
 * Carries objects and components from their making to the freeing of their memory. Switches are
 * turned into callbacks by settle(), which also enters components in the lists that the stages of
 * a frame run through; each of those stages first starts newcomers and tidies the lists.
 * Destruction goes in two steps: bury() sends the last callbacks and sets the memory aside, and
 * free_buried() drops the remaining raw pointers before it frees that memory. Callbacks can change
 * nearly everything here, so loops work on copies, by index, or look again after each call.
 */
#include "engine/scene/world.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/platform/guarded.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

// Of a delayed call, in seconds: more often, a frame would not end.
constexpr float shortest_repeat = 0.001f;

World* current_world = nullptr;

}  // namespace

// Lower orders go first. Serials rise with each adoption, so two components never tie and a plain
// sort gives a fixed order.
bool World::comes_before(const Component* a, const Component* b) {
    return a->order_ != b->order_ ? a->order_ < b->order_ : a->serial_ < b->serial_;
}

World::World() {
    current_world = this;
}

World::~World() {
    clearing_ = true;
    while (!roots_.empty()) bury(*roots_.back());
    clean_up();
    // Comes last, as the callbacks and destructors that run above may still ask for current().
    current_world = nullptr;
}

// Needs a living World: the pointer is null before one is made and after it is gone.
World& World::current() {
    return *current_world;
}

std::string World::about(const Component& component, const char* what) {
    return component.object().path() + ": " + what;
}

Object& World::make_object(std::string name, Object* parent) {
    std::unique_ptr<Object> owned(new Object(std::move(name)));
    Object& object = *owned;
    object.parent_ = parent;
    // While a scene is being built, new objects sleep and count as inactive, so no component wakes
    // in a half-built scene.
    object.asleep_ = building();
    object.active_ = !object.asleep_ && (!parent || parent->active_);
    (parent ? parent->children_ : roots_).push_back(std::move(owned));
    objects_.push_back(&object);
    if (object.asleep_) built_.emplace_back(object);
    // What is made below an object while it ends goes with it, and never lives.
    if (parent && parent->ending_) {
        object.ending_ = true;
        object.end_life();
    }
    return object;
}

// A component added to an object that is ending ends at once; end_lives() passes over it, so it
// hears neither on_created nor on_destroyed.
void World::adopted(Component& component) {
    component.serial_ = ++serial_;
    components_.push_back(&component);
    if (!component.object().ending_) return;
    component.ending_ = true;
    component.end_life();
}

void World::settle(Component& component) {
    const Object& object = component.object();
    if (object.active_ && !component.awake_) {
        // Set before the callback, as are the flags below, so that a callback that leads back here
        // doesn't get called twice.
        component.awake_ = true;
        component.on_waking();
        guarded(component, "on_created", [&] { component.on_created(); });
    }
    // Asked afresh, since on_created may have switched the component off. In the same way the next
    // check catches one that switches itself off in on_enabled.
    if (component.active() && !component.live_) {
        component.live_ = true;
        enlist(component);
        guarded(component, "on_enabled", [&] { component.on_enabled(); });
    }
    if (!component.active() && component.live_) {
        component.live_ = false;
        // The lists may be in use by run_list(), so the entry stays until tidy_lists() removes it.
        untidy_ = true;
        guarded(component, "on_disabled", [&] { component.on_disabled(); });
    }
    // Sequences stop when the object goes inactive; switching off the component alone leaves them
    // running.
    if (!object.active_) sequences_.stop_all(component);
}

// Sets the flags and gathers the components without calling any, so no callback can alter the tree
// during the walk. Where an object's state stays the same, nothing below it can change either, and
// the walk stops.
void World::update_active(Object& object, bool parent_active, std::vector<Component*>& changed) {
    const bool active = parent_active && object.active_self_ && !object.asleep_;
    if (active == object.active_) return;
    object.active_ = active;
    for (const auto& component : object.components_) changed.push_back(component.get());
    for (const auto& child : object.children_) update_active(*child, active, changed);
}

void World::settle(Object& object) {
    std::vector<Component*> changed;
    update_active(object, !object.parent_ || object.parent_->active_, changed);
    // Stable, so that components of equal order keep the order of the tree, parents before
    // children.
    std::stable_sort(changed.begin(), changed.end(),
                     [](const Component* a, const Component* b) { return a->order_ < b->order_; });
    // An earlier callback may have ended a later component, hence the question before each.
    for (Component* component : changed)
        if (component->life()->alive) settle(*component);
}

// Calls nest: with two begun, the first end only brings the count from 2 to 1, and the second
// wakes everything.
void World::end_building() {
    if (--building_ > 0) return;
    // Taken out first, since the callbacks below may build more and fill built_ again.
    std::vector<Ref<Object>> built = std::move(built_);
    built_.clear();
    // All are roused before any is activated, or a parent's walk would stop at a child still
    // asleep. Objects that the walk has reached are then skipped below as active.
    for (const auto& object : built)
        if (object) object->asleep_ = false;
    std::vector<Component*> changed;
    for (const auto& object : built)
        if (object && !object->active_)
            update_active(*object, !object->parent_ || object->parent_->active_, changed);
    std::sort(changed.begin(), changed.end(), comes_before);
    for (Component* component : changed)
        if (component->life()->alive) settle(*component);
}

void World::destroy_scene() {
    clearing_ = true;
    const auto leaves = [](const std::unique_ptr<Object>& root) { return !root->survives_; };
    // What the old scene makes while it ends goes with it.
    for (auto root = std::find_if(roots_.begin(), roots_.end(), leaves); root != roots_.end();
         root = std::find_if(roots_.begin(), roots_.end(), leaves))
        bury(**root);
    clean_up();
    clearing_ = false;
}

void World::replace_scene(const std::function<void()>& build) {
    destroy_scene();
    add_scene(build);
}

void World::add_scene(const std::function<void()>& build) {
    begin_building();
    // A failure is caught here, so end_building() still runs; otherwise the count would stay up
    // and all that is made later would sleep.
    vt::guarded("building a scene failed", build);
    end_building();
}

void World::enlist(Component& component) {
    if (!component.started_) to_start_.push_back(&component);
    for (int list = 0; list < list_count; ++list) {
        const std::uint8_t bit = static_cast<std::uint8_t>(1 << list);
        // One that was switched off and on again before the lists were tidied still has its entry;
        // `listed_` prevents a second.
        if (!(component.wants_ & bit) || (component.listed_ & bit)) continue;
        component.listed_ |= bit;
        auto& entries = lists_[list];
        // Comparing with the last entry is enough: the list stays sorted as long as each newcomer
        // belongs after it.
        if (!entries.empty() && comes_before(&component, entries.back())) unsorted_[list] = true;
        entries.push_back(&component);
    }
}

void World::tidy_lists() {
    for (int list = 0; list < list_count; ++list) {
        auto& entries = lists_[list];
        const std::uint8_t bit = static_cast<std::uint8_t>(1 << list);
        if (untidy_)
            std::erase_if(entries, [bit](Component* component) {
                if (component->live_) return false;
                // With the bit cleared, enlist() can enter the component again when it is next
                // enabled.
                component->listed_ &= static_cast<std::uint8_t>(~bit);
                return true;
            });
        if (unsorted_[list]) std::sort(entries.begin(), entries.end(), comes_before);
        unsorted_[list] = false;
    }
    untidy_ = false;
}

// An on_started may enable more components. They gather in the emptied to_start_ and form the next
// batch, until none is left.
void World::start_pending() {
    while (!to_start_.empty()) {
        std::vector<Component*> batch;
        batch.swap(to_start_);
        std::stable_sort(batch.begin(), batch.end(),
                         [](const Component* a, const Component* b) { return a->order_ < b->order_; });
        for (Component* component : batch) {
            // One switched off before its start is dropped here unstarted, and enlist() queues it
            // again when it is enabled. The check on `started_` also covers one that was queued
            // twice.
            if (!component->live_ || component->started_) continue;
            component->started_ = true;
            guarded(*component, "on_started", [&] { component->on_started(); });
        }
    }
}

void World::run_list(List list, void (Component::*callback)(), const char* what) {
    auto& entries = lists_[list];
    // Callbacks may append to the list. Newcomers wait for the next run, and access by index
    // outlasts a reallocation.
    const std::size_t count = entries.size();
    for (std::size_t i = 0; i < count; ++i) {
        Component& component = *entries[i];
        // A component switched on again during this very run may be live but not started yet.
        if (!component.live_ || !component.started_) continue;
        // Several fixed steps can fall before the end of the frame. A doomed object takes no
        // further part in them, but still gets its other frame callbacks until it is buried.
        if (list == fixed_list && component.object().doomed()) continue;
        guarded(component, what, [&] { (component.*callback)(); });
    }
}

void World::fixed_step() {
    start_pending();
    tidy_lists();
    run_list(fixed_list, &Component::on_fixed_step, "on_fixed_step");
}

void World::frame() {
    start_pending();
    tidy_lists();
    run_list(frame_list, &Component::on_frame, "on_frame");
    sequences_.resume_due(Sequences::Phase::frame);
    run_delayed_calls();
}

void World::late_frame() {
    // Starts what on_frame, a sequence or a delayed call has just enabled, so that it takes part
    // in this late frame.
    start_pending();
    tidy_lists();
    run_list(late_list, &Component::on_late_frame, "on_late_frame");
}

void World::end_of_frame() {
    sequences_.resume_due(Sequences::Phase::end_of_frame);
    clean_up();
}

// Calls due at the same time run in the order they were asked for: a new 3 among 5, 3, 3, 1 goes
// in right after the 5, and the back is taken first.
void World::insert(DelayedCall call) {
    const auto place = std::partition_point(delayed_.begin(), delayed_.end(),
                                            [&](const DelayedCall& other) { return other.due > call.due; });
    delayed_.insert(place, std::move(call));
}

void World::delay(Component& owner, std::string name, float seconds, std::function<void()> action,
                  float repeat) {
    // NaN counts as 0: it would hold up all others.
    double due = Time::now() + (seconds > 0 ? seconds : 0);
    // One that asks for itself again without a delay has its next turn in the next frame.
    if (running_call_)
        due = std::max(due, std::nextafter(Time::now(), std::numeric_limits<double>::infinity()));
    // 0 stands for a single call; a repeat of 0.0001 is raised to 0.001.
    const float every = repeat > 0 ? std::max(repeat, shortest_repeat) : 0;
    insert({due, &owner, std::move(name), std::move(action), every});
}

void World::run_delayed_calls() {
    const double now = Time::now();
    // One of them may begin a pause, in which the others stand still.
    while (Time::scale() != 0 && !delayed_.empty() && delayed_.back().due <= now) {
        // Taken out before it runs, since the action may itself delay or cancel calls and so move
        // the entries.
        DelayedCall call = std::move(delayed_.back());
        delayed_.pop_back();
        running_call_ = &call;
        running_call_cancelled_ = false;
        guarded(*call.owner, "delayed call", call.action);
        running_call_ = nullptr;
        if (call.repeat <= 0 || running_call_cancelled_ || !call.owner->life()->alive) continue;
        // Counts from the time it was due, not from now, so repeats don't drift. With due 1.0,
        // repeat 0.02 and now 1.05, it runs for 1.0, 1.02 and 1.04, and is next due at 1.06.
        call.due += call.repeat;
        insert(std::move(call));
    }
}

// Without a name, all calls of the owner are meant. The running call is no longer in the list, so
// a flag keeps it from being entered again.
void World::cancel(Component& owner, const std::string_view* name) {
    const auto meant = [&](const DelayedCall& call) {
        return call.owner == &owner && (!name || call.name == *name);
    };
    std::erase_if(delayed_, meant);
    if (running_call_ && meant(*running_call_)) running_call_cancelled_ = true;
}

// The call that is running has left the list and doesn't count.
bool World::is_pending(const Component& owner, std::string_view name) const {
    return std::any_of(delayed_.begin(), delayed_.end(),
                       [&](const DelayedCall& call) { return call.owner == &owner && call.name == name; });
}

void World::doom(Object& object, double at_time) {
    // One due later is not doomed yet and goes on as usual; in either case the burial waits for
    // clean_up().
    if (at_time <= Time::now()) object.doomed_ = true;
    doomed_objects_.push_back({object, at_time});
}

void World::doom(Component& component) {
    doomed_components_.emplace_back(component);
}

void World::end_lives(const std::vector<Component*>& components) {
    // All are marked before the first callback, so that another ending begun from there doesn't
    // gather them again.
    for (Component* component : components) component->ending_ = true;
    for (Component* component : components) {
        settle(*component);  // a deactivation that is under way may not have reached it yet
        // Only those that were woken, and so had their on_created, hear of their end.
        if (component->awake_) guarded(*component, "on_destroyed", [&] { component->on_destroyed(); });
    }
    // A second pass, so that all are still alive during each other's on_destroyed, and sequences
    // or delayed calls begun there are stopped as well.
    for (Component* component : components) {
        component->end_life();
        sequences_.stop_all(*component);
        cancel(*component, nullptr);
    }
    untidy_ = true;
}

void World::end_lives(Object& object) {
    std::vector<Component*> components;
    std::vector<Object*> objects{&object};
    // The list grows while it is walked, which reaches the whole tree, parents before children.
    for (std::size_t i = 0; i < objects.size(); ++i) {
        objects[i]->ending_ = true;
        for (const auto& component : objects[i]->components_)
            if (!component->ending_) components.push_back(component.get());
        for (const auto& child : objects[i]->children_) objects.push_back(child.get());
    }
    end_lives(components);
    for (Object* each : objects) each->end_life();
}

void World::bury(Object& object) {
    if (object.ending_) return;
    object.doomed_ = true;
    object.ending_ = true;  // before anybody hears of it, or it could be switched on again
    object.active_self_ = false;
    // Sends on_disabled through the whole tree while everything in it is still alive.
    settle(object);
    if (!object.life()->alive) return;  // an ancestor was destroyed meanwhile
    end_lives(object);
    // The children stay owned by their parents and go with the object.
    buried_objects_.push_back(object.release());
}

void World::bury(Component& component) {
    // Makes the settle() in end_lives() send on_disabled before on_destroyed.
    component.enabled_ = false;
    end_lives({&component});
    auto& siblings = component.object_->components_;
    // Looked up only now, as the callbacks may have changed the siblings.
    const auto place = std::find_if(siblings.begin(), siblings.end(),
                                    [&](const auto& each) { return each.get() == &component; });
    buried_components_.push_back(std::move(*place));
    siblings.erase(place);
}

void World::clean_up() {
    const double now = Time::now();
    // By index: what is destroyed may destroy more.
    for (std::size_t i = 0; i < doomed_objects_.size(); ++i) {
        // A copy, since burying may doom more objects and move the entries.
        const Ref<Object> object = doomed_objects_[i].object;
        if (object && doomed_objects_[i].due <= now) bury(*object);
    }
    // Buried objects have left empty references; those due later stay in the list.
    std::erase_if(doomed_objects_, [](const Doom& doom) { return !doom.object; });
    for (std::size_t i = 0; i < doomed_components_.size(); ++i) {
        const Ref<Component> component = doomed_components_[i];
        if (component) bury(*component);
    }
    doomed_components_.clear();
    sequences_.clean_up();
    if (!buried_objects_.empty() || !buried_components_.empty()) free_buried();
}

// Every list of raw pointers must lose its dead entries before the memory goes. tidy_lists() does
// so for the frame lists, since end_lives() has set `untidy_`.
void World::free_buried() {
    std::erase_if(to_start_, [](Component* component) { return !component->life()->alive; });
    tidy_lists();
    std::erase_if(objects_, [](Object* object) { return !object->life()->alive; });
    std::erase_if(components_, [](Component* component) { return !component->life()->alive; });
    // Before the objects, as a buried component still points to the one it belonged to.
    buried_components_.clear();
    buried_objects_.clear();
}

}  // namespace vt
