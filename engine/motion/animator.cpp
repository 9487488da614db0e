/*
 * Plays one clip at a time on an object and picks the next by rules. Enabled animators stand in a
 * shared list, which the system's animate() walks, calling advance() on each. That first moves the
 * clip on, which poses the object and calls its events, then applies at most one change of state.
 * Event handlers may call back into the animator, so the code checks after such calls whether the
 * state is still the same.
 */
#include "engine/motion/animator.h"

#include <algorithm>
#include <cmath>

#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

std::vector<Animator*> animators;  // null: left while the others were moved on

class AnimationSystem : public System {
  public:
    ~AnimationSystem() override { animators.clear(); }
    void animate() override {
        // By index and with the size read anew: an animator enabled by another's clip is appended
        // during the loop, which may move the vector's storage. It still gets its turn in this
        // pass.
        for (std::size_t i = 0; i < animators.size(); ++i)
            if (Animator* animator = animators[i])
                World::guarded(*animator, "clip", [&] { animator->advance(); });
        std::erase(animators, nullptr);
    }
};

bool contains(const std::vector<std::string>& names, std::string_view name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}

}  // namespace

Animator& Animator::state(std::string name, std::shared_ptr<const Clip> clip) {
    states_.push_back(std::make_unique<State>(State{std::move(name), std::move(clip)}));
    return *this;
}
Animator& Animator::start_in(std::string state) {
    start_ = std::move(state);
    if (active()) play(start_);
    return *this;
}
Animator& Animator::on_trigger(std::string trigger, std::string to, std::string from) {
    changes_.push_back({Cause::trigger, std::move(trigger), true, std::move(from), std::move(to)});
    return *this;
}
Animator& Animator::on_switch(std::string name, bool on, std::string to, std::string from) {
    changes_.push_back({Cause::switched, std::move(name), on, std::move(from), std::move(to)});
    return *this;
}
Animator& Animator::at_end(std::string from, std::string to) {
    changes_.push_back({Cause::end, {}, true, std::move(from), std::move(to)});
    return *this;
}

// The first of two states with the same name wins. Each state has its own allocation, so
// `current_` stays valid when `states_` grows.
const Animator::State* Animator::find(std::string_view state) const {
    const auto found =
        std::find_if(states_.begin(), states_.end(), [&](const auto& each) { return each->name == state; });
    return found == states_.end() ? nullptr : found->get();
}

void Animator::play(std::string_view state) {
    const State* next = find(state);
    if (!next)
        return log_error(object().path() + ": the animator has no state \"" + std::string(state) + "\"");
    current_ = next;
    at_ = 0;
    next->clip->pose(object(), 0);
    // Setting values can run code that plays another state; then this clip's events must not
    // follow. From -1, because call_events leaves out its lower bound and an event at 0 would be
    // lost.
    if (current_ == next) next->clip->call_events(object(), -1, 0);
}

void Animator::trigger(std::string_view name) {
    if (!contains(triggers_, name)) triggers_.emplace_back(name);
}

void Animator::set_switch(std::string_view name, bool on) {
    // Erased first in either case, so that a name stands in the list at most once.
    std::erase(switches_, name);
    if (on) switches_.emplace_back(name);
}

bool Animator::finished() const {
    return current_ && !current_->clip->loops() && at_ >= current_->clip->seconds();
}

// A looping clip of 2 seconds gives 2.5 after 5 seconds. A clip without length counts as wholly
// played.
float Animator::share() const {
    if (!current_ || current_->clip->seconds() <= 0) return current_ ? 1 : 0;
    return static_cast<float>(at_ / current_->clip->seconds());
}

float Animator::seconds(std::string_view state) const {
    const State* found = find(state);
    return found ? found->clip->seconds() : 0;
}

void Animator::on_enabled() {
    animators.push_back(this);
    if (!start_.empty()) play(start_);
}

// Nulled, not erased, as this may happen inside the system's loop, whose indices must hold. Raised
// triggers are dropped, while switches and the current state stay.
void Animator::on_disabled() {
    std::replace(animators.begin(), animators.end(), this, static_cast<Animator*>(nullptr));
    triggers_.clear();
}

void Animator::advance() {
    if (current_) move_on((real_time_ ? Time::real_step() : Time::step()) * speed_);
    change_state();
}

void Animator::move_on(float seconds) {
    if (seconds <= 0 || finished()) return;
    const State* playing = current_;
    const Clip& clip = *playing->clip;
    const double from = at_;
    at_ += seconds;
    if (!clip.loops()) {
        // Stops exactly at the length, which is what finished() tests for.
        at_ = std::min<double>(at_, clip.seconds());
        clip.pose(object(), static_cast<float>(at_));
        return clip.call_events(object(), static_cast<float>(from), static_cast<float>(at_));
    }
    // Keeps the divisor above 0, since fmod by 0 gives NaN. The remainder is taken in double and
    // only then narrowed, so a long-running loop stays precise.
    const double length = std::max(clip.seconds(), 0.001f);
    const auto before = static_cast<float>(std::fmod(from, length));
    const auto now = static_cast<float>(std::fmod(at_, length));
    clip.pose(object(), now);
    // No wrap, so one span is enough. Otherwise, in a clip of 1 second going from 0.9 to 1.1, the
    // events after 0.9 up to 1 come first, then those from 0 to 0.1.
    if (now >= before) return clip.call_events(object(), before, now);
    clip.call_events(object(), before, clip.seconds());
    // An event may have changed the state.
    if (current_ == playing) clip.call_events(object(), -1, now);
}

bool Animator::due(const Change& change) const {
    if (!change.from.empty() && change.from != current()) return false;
    switch (change.cause) {
        case Cause::trigger:
            return contains(triggers_, change.name);
        case Cause::switched:
            // Without the test against the current state, a switch left on would restart its state
            // in every frame. A trigger has no such test and can restart it.
            return contains(switches_, change.name) == change.on && change.to != current();
        case Cause::end:
            return finished();
    }
    return false;
}

// The first rule added that is due wins. Only its trigger is used up, and before play(), so that
// one raised again by an event at the new clip's start is kept.
void Animator::change_state() {
    const auto change =
        std::find_if(changes_.begin(), changes_.end(), [this](const Change& each) { return due(each); });
    if (change == changes_.end()) return;
    if (change->cause == Cause::trigger) std::erase(triggers_, change->name);
    play(change->to);
}

std::unique_ptr<System> make_animation_system() {
    return std::make_unique<AnimationSystem>();
}

}  // namespace vt
