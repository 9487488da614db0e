/*
 * The component's side of work that the World does: it checks its own state, then hands itself
 * over, so that sequences and delayed calls are kept there under their owner and not in the
 * component.
 */
#include "engine/scene/component.h"

#include "engine/scene/object.h"
#include "engine/scene/world.h"

namespace vt {

Transform& Component::transform() const {
    return object_->transform();
}
bool Component::object_active() const {
    return object_->active();
}

void Component::set_enabled(bool enabled) {
    // A component that is ending can no longer be switched.
    if (enabled == enabled_ || ending_) return;
    enabled_ = enabled;
    World::current().settle(*this);
}

Ref<SequenceRun> Component::run(Sequence sequence, std::string name) {
    // The caller gets a null Ref if the component has ended or its object is inactive.
    if (!life()->alive || !object_->active()) return nullptr;
    return World::current().sequences().run(*this, std::move(sequence), std::move(name));
}

void Component::stop(std::string_view name) {
    World::current().sequences().stop_named(*this, name);
}
void Component::stop_all() {
    World::current().sequences().stop_all(*this);
}

void Component::delay(std::string name, float seconds, std::function<void()> action, float repeat) {
    if (life()->alive) World::current().delay(*this, std::move(name), seconds, std::move(action), repeat);
}

void Component::cancel(std::string_view name) {
    // A pointer to the name picks calls by name; null, as in cancel_all, stands for all.
    World::current().cancel(*this, &name);
}
void Component::cancel_all() {
    World::current().cancel(*this, nullptr);
}
bool Component::is_pending(std::string_view name) const {
    return World::current().is_pending(*this, name);
}

}  // namespace vt
