#pragma once

#include <coroutine>
#include <functional>
#include <string>
#include <utility>

#include "engine/scene/ref.h"

namespace vt {

class Component;
class SequenceRun;
class Sequences;

/// A timed sequence of steps: a coroutine that a component runs with Component::run. Write it as a member
/// function (a lambda's captures are gone after its first wait), take arguments by value, and wait with the
/// waits below:
///
///     Sequence Door::open_slowly() {
///         co_await seconds(1.5f);
///         co_await turn_key();            // another sequence; goes on in the frame in which it ends
///         while (angle_ < 90) { angle_ += 1; co_await next_frame(); }
///     }
class [[nodiscard]] Sequence {
  public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Sequence(Handle handle) : handle_(handle) {}
    Sequence(Sequence&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Sequence& operator=(Sequence&&) = delete;
    ~Sequence() {
        if (handle_) handle_.destroy();
    }

    bool await_ready() const noexcept { return !handle_ || handle_.done(); }
    Handle await_suspend(Handle parent) noexcept;
    void await_resume() const;

  private:
    friend class SequenceRun;
    friend class Sequences;
    Handle handle_;
};

/// What a sequence waits for.
struct Wait {
    enum class Kind { next_frame, seconds, real_seconds, fixed_step, end_of_frame, until, run };

    Kind kind = Kind::next_frame;
    double amount = 0;
    std::function<bool()> condition = {};
    Ref<SequenceRun> run = {};

    bool await_ready() const noexcept { return kind == Kind::run && !run; }
    void await_suspend(Sequence::Handle waiting);
    void await_resume() const noexcept {}
};

inline Wait next_frame() {
    return {};
}
/// Scaled seconds: stands still while the time scale is 0. At least one frame passes.
inline Wait seconds(double amount) {
    return {.kind = Wait::Kind::seconds, .amount = amount};
}
inline Wait real_seconds(double amount) {
    return {.kind = Wait::Kind::real_seconds, .amount = amount};
}
inline Wait next_fixed_step() {
    return {.kind = Wait::Kind::fixed_step};
}
inline Wait end_of_frame() {
    return {.kind = Wait::Kind::end_of_frame};
}
/// Until the condition holds, asked once a frame.
inline Wait until(std::function<bool()> condition) {
    return {.kind = Wait::Kind::until, .condition = std::move(condition)};
}
/// Until a sequence that was started on its own has ended or was stopped.
inline Wait finished(Ref<SequenceRun> run) {
    return {.kind = Wait::Kind::run, .run = std::move(run)};
}

struct Sequence::promise_type {
    SequenceRun* run = nullptr;
    Handle parent;
    std::exception_ptr failure;

    Sequence get_return_object() { return Sequence(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Final {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) const noexcept;
        void await_resume() const noexcept {}
    };
    Final final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }
};

/// One running sequence; Component::run returns a handle to it, which reads as none once it has ended.
class SequenceRun : public Managed {
  public:
    const std::string& name() const { return name_; }
    /// Ends it where it stands; what it has not done stays undone.
    void stop();

  private:
    friend class Sequences;
    friend class Sequence;
    friend struct Sequence::promise_type;
    friend struct Wait;
    SequenceRun(Component& owner, Sequence sequence, std::string name);

    Component* owner_;
    std::string name_;
    Sequence sequence_;
    Sequence::Handle innermost_;
    Wait wait_;
    double wait_end_ = 0;
    std::int64_t wait_frame_ = 0;  // the frame and the pass in which the wait began
    std::int64_t wait_pass_ = 0;
    int running_ = 0;
    bool stopped_ = false;
};

}  // namespace vt
