/*
 * Changes values over time by calling a function, frame by frame, with the share of the way that
 * is done. Tweens::start appends a Run to one list, and a Tween is no more than an id that looks
 * its Run up again, so a handle that outlives its Run does nothing. MotionSystem advances the runs
 * in animate and puts the sways on and off around drawing. Ended runs are only marked, and
 * end_frame erases them, because callbacks may start or stop tweens while the list is being
 * walked.
 */
#include "engine/motion/tween.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/motion/sway.h"
#include "engine/platform/guarded.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

struct Run {
    std::uint64_t id;
    Ref<const Managed> target;
    std::string property;
    std::function<void(float)> apply;
    std::vector<std::function<void()>> then;
    Ease curve = ease::linear;
    float seconds = 0;
    double passed = 0;  // below 0: still in its delay
    int times = 1;
    bool there_and_back = false;
    bool real_time = false;
    // The frame in which it was started; advance skips it there, so that time counts from the next
    // frame on.
    std::int64_t since_frame = 0;
    bool ended = false;
};

// Held by pointer, so that a Run stays in its place in memory when its own callback starts another
// tween and the vector grows.
std::vector<std::unique_ptr<Run>> runs;  // in the order of their ids
// Raised before use, so no Run has the id 0 and a default Tween finds none.
std::uint64_t last_id = 0;

Run* find(std::uint64_t id) {
    const auto found = std::lower_bound(runs.begin(), runs.end(), id,
                                        [](const auto& run, std::uint64_t id) { return run->id < id; });
    return found == runs.end() || (*found)->id != id || (*found)->ended ? nullptr : found->get();
}

/// Whether a property is another one or holds it, as "color" holds "color.alpha".
bool covers(std::string_view whole, std::string_view part) {
    // This goes one way: a new "color" ends a running "color.alpha", but a new "color.alpha"
    // leaves "color" going. The dot keeps "colors" from counting as a part of "color".
    return part.starts_with(whole) && (part.size() == whole.size() || part[whole.size()] == '.');
}

std::string path_of(const Managed* target) {
    if (const auto* object = dynamic_cast<const Object*>(target)) return object->path();
    if (const auto* component = dynamic_cast<const Component*>(target)) return component->object().path();
    return "an object that is gone";
}

/// Runs what a game has given it.
template <class Action>
void guarded(const Run& run, Action&& action) {
    vt::guarded([&] { return path_of(run.target.get()) + ": tween"; }, action);
}

/// Where it stands on its way after all its runs.
float last_share(const Run& run) {
    // Two runs there and back finish at the start, three at the far end. For an endless one, -1 %
    // 2 is -1, so completing it goes to 1.
    return run.there_and_back && run.times % 2 == 0 ? 0.0f : 1.0f;
}

void end(Run& run) {
    // Marked before the callbacks run: if one of them asks this tween, it is no longer running,
    // and stop or complete inside them does nothing. The last share bypasses the curve, so the
    // value lands on its end whatever the curve gives there.
    run.ended = true;
    guarded(run, [&] { run.apply(last_share(run)); });
    const auto then = std::move(run.then);
    for (const auto& action : then) guarded(run, action);
}

void advance(Run& run) {
    // A target that is gone ends the run without apply or then, since these functions may hold a
    // bare reference to it.
    if (!run.target) run.ended = true;
    if (run.ended || run.since_frame == Time::frame()) return;
    run.passed += run.real_time ? Time::real_step() : Time::step();
    // What is left of the frame in which the delay runs out already counts: with a delay of 0.1
    // and steps of 0.06, passed goes -0.04, then 0.02.
    if (run.passed < 0) return;
    // With 0.5 seconds and 0.8 passed, rounds is 1.6: round 1, share 0.6, and there and back turns
    // that into 0.4. With 0 seconds a counted run ends at once, and an endless one gets share 1 in
    // each frame.
    const double rounds = run.seconds > 0 ? run.passed / run.seconds : run.times;
    // The margin keeps rounding from putting off an end that is due exactly now.
    if (run.times >= 0 && rounds + 1e-6 >= run.times) return end(run);
    const double round = std::floor(rounds);
    float share = run.seconds > 0 ? static_cast<float>(rounds - round) : 1.0f;
    if (run.there_and_back && std::fmod(round, 2.0) == 1.0) share = 1 - share;
    guarded(run, [&] { run.apply(run.curve(share)); });
}

class MotionSystem : public System {
  public:
    // The list is global; without this the functions and what they hold would outlive the system.
    ~MotionSystem() override { runs.clear(); }
    void animate() override {
        // Counted beforehand and walked by index: a callback that starts a tween appends to the
        // vector, which would break iterators, and the new one has its turn in a later frame.
        const std::size_t count = runs.size();
        for (std::size_t i = 0; i < count; ++i) advance(*runs[i]);
    }
    void draw() override { Sway::put_on_all(); }
    void after_draw() override { Sway::take_off_all(); }
    void end_frame() override {
        // Erasing a shake or a punch also destroys the Sway that its function holds; until then a
        // stopped one keeps its last offset or size.
        std::erase_if(runs, [](const auto& run) { return run->ended || !run->target; });
    }
};

}  // namespace

Tween& Tween::ease(Ease curve) {
    if (Run* run = find(id_)) run->curve = curve;
    return *this;
}
Tween& Tween::delay(float seconds) {
    // Taken off the time that has passed, so two delays add up, and one given midway sets the run
    // back.
    if (Run* run = find(id_)) run->passed -= seconds;
    return *this;
}
Tween& Tween::repeat(int times, bool there_and_back) {
    if (Run* run = find(id_)) {
        run->times = times;
        run->there_and_back = there_and_back;
    }
    return *this;
}
Tween& Tween::in_real_time() {
    if (Run* run = find(id_)) run->real_time = true;
    return *this;
}
Tween& Tween::then(std::function<void()> action) {
    // On a tween that has already ended the action is dropped, not called.
    if (Run* run = find(id_)) run->then.push_back(std::move(action));
    return *this;
}
bool Tween::running() const {
    const Run* run = find(id_);
    // The target may go some time before its Run is erased.
    return run && run->target;
}
void Tween::stop() {
    if (Run* run = find(id_)) run->ended = true;
}
void Tween::complete() {
    if (Run* run = find(id_); run && run->target) end(*run);
}
Wait Tween::wait() const {
    // The condition holds a copy of the handle, so the Tween that was waited on need not live on.
    return until([tween = *this] { return !tween.running(); });
}

Tween Tweens::start(Managed& target, std::string_view property, float seconds,
                    std::function<void(float)> apply) {
    // The older ones are stopped, not completed: their values stay where they are and their then
    // actions are not called.
    if (!property.empty())
        for (const auto& run : runs)
            if (run->target == &target && covers(property, run->property)) run->ended = true;
    auto run = std::make_unique<Run>();
    run->id = ++last_id;
    run->target = &target;
    run->property = property;
    run->apply = std::move(apply);
    run->seconds = std::max(seconds, 0.0f);
    run->since_frame = Time::frame();
    runs.push_back(std::move(run));
    return Tween(last_id);
}

void Tweens::stop(const Managed& target) {
    for (const auto& run : runs)
        if (run->target == &target) run->ended = true;
}

void Tweens::stop_all() {
    for (const auto& run : runs) run->ended = true;
}

// A bare reference to the object is enough, as advance and complete check the target before they
// call apply.
Tween move_to(Object& object, vec3 position, float seconds) {
    // The start is taken when it begins to move, not when it is asked for: it may have a delay.
    return Tweens::start(
        object, "position", seconds, [&object, position, from = vec3(0), begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = object.transform().local_position();
            // At share 1 the target itself is set, because mixing may miss it by rounding.
            object.transform().set_local_position(share == 1 ? position : glm::mix(from, position, share));
        });
}

namespace {

Tween move_axis_to(Object& object, int axis, std::string_view property, float target, float seconds) {
    return Tweens::start(object, property, seconds,
                         [&object, axis, target, from = 0.0f, begun = false](float share) mutable {
                             // Read afresh each time, so that the other axes keep what others
                             // write: move_x_to and move_y_to can run side by side.
                             vec3 position = object.transform().local_position();
                             if (!std::exchange(begun, true)) from = position[axis];
                             position[axis] = share == 1 ? target : from + (target - from) * share;
                             object.transform().set_local_position(position);
                         });
}

}  // namespace

Tween move_x_to(Object& object, float x, float seconds) {
    return move_axis_to(object, 0, "position.x", x, seconds);
}
Tween move_y_to(Object& object, float y, float seconds) {
    return move_axis_to(object, 1, "position.y", y, seconds);
}

// Shares the property name with move_to, so each replaces the other.
Tween move_to_world(Object& object, vec3 position, float seconds) {
    return Tweens::start(
        object, "position", seconds, [&object, position, from = vec3(0), begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = object.transform().position();
            object.transform().set_position(share == 1 ? position : glm::mix(from, position, share));
        });
}

Tween turn_to(Object& object, vec3 degrees, float seconds) {
    return Tweens::start(
        object, "turn", seconds,
        [&object, to = from_degrees(degrees), from = quat(), begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = object.transform().local_rotation();
            object.transform().set_local_rotation(share == 1 ? to : glm::slerp(from, to, share));
        });
}

Tween turn_by(Object& object, float degrees, float seconds) {
    return Tweens::start(
        object, "turn", seconds, [&object, degrees, from = quat(), begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = object.transform().local_rotation();
            // Counted from the first turn, not added frame by frame, so rounding does not pile up.
            // By 360 it goes all the way round, where a slerp between equal turns would stand
            // still.
            object.transform().set_local_rotation(from * from_degrees({0, 0, degrees * share}));
        });
}

Tween scale_to(Object& object, vec3 scale, float seconds) {
    return Tweens::start(
        object, "scale", seconds, [&object, scale, from = vec3(0), begun = false](float share) mutable {
            if (!std::exchange(begun, true)) from = object.transform().local_scale();
            object.transform().set_local_scale(share == 1 ? scale : glm::mix(from, scale, share));
        });
}

Tween punch_scale(Object& object, float by, float seconds) {
    // A shared pointer, because std::function needs something it can copy and a Sway cannot be
    // copied.
    return Tweens::start(object, "punch", seconds, [by, sway = std::make_shared<Sway>(object)](float share) {
        // With by = 0.3, share 1/6 gives 1 + 0.3 * 5/6 = 1.25 and share 1/2 gives 0.85: swings
        // that die away. A size of exactly 1 at the end lets put_on_all skip it.
        sway->size = share == 1 ? 1 : 1 + by * std::sin(share * 9.424778f) * (1 - share);
    });
}

Tween shake(Object& object, float by, float seconds) {
    return Tweens::start(object, "shake", seconds, [by, sway = std::make_shared<Sway>(object)](float share) {
        const float strength = by * (1 - share);
        sway->offset = {Random::real(-strength, strength), Random::real(-strength, strength), 0};
    });
}

Tween change_value(Managed& owner, float from, float to, float seconds, std::function<void(float)> set,
                   std::string_view property) {
    // The owner is not handed to set; it is the target whose end also ends the run.
    return Tweens::start(owner, property, seconds, [from, to, set = std::move(set)](float share) {
        set(share == 1 ? to : from + (to - from) * share);
    });
}

std::unique_ptr<System> make_motion_system() {
    return std::make_unique<MotionSystem>();
}

}  // namespace vt
