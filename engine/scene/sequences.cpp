/*
 * Runs sequences as coroutines, each held by a SequenceRun until it has ended. Sequences::run
 * starts one at once and it goes on to its first wait, which is noted in the run; resume_due then
 * checks the noted waits in each phase and resumes what is due. Ending only marks a run and wakes
 * those that wait for it, while clean_up frees it later. So clean_up must not be called from
 * within the loops over runs_, which count on no entry going away.
 */
#include "engine/scene/sequences.h"

#include "engine/scene/object.h"
#include "engine/scene/time.h"
#include "engine/scene/world.h"

namespace vt {

// Starts the awaited sequence in place of its parent, within the same resume. From here innermost_
// is the coroutine to resume, until Final hands it back to the parent.
Sequence::Handle Sequence::await_suspend(Handle parent) noexcept {
    handle_.promise().parent = parent;
    handle_.promise().run = parent.promise().run;
    handle_.promise().run->innermost_ = handle_;
    return handle_;
}

void Sequence::await_resume() const {
    // Passes a failure up one level at each co_await; if nobody catches it, it reaches the
    // outermost sequence, where end reports it.
    if (handle_ && handle_.promise().failure) std::rethrow_exception(handle_.promise().failure);
}

std::coroutine_handle<> Sequence::promise_type::Final::await_suspend(Handle ended) const noexcept {
    const Handle parent = ended.promise().parent;
    // The outermost one has no parent, so control returns to Sequences::resume, which sees that it
    // is done.
    if (!parent) return std::noop_coroutine();
    ended.promise().run->innermost_ = parent;
    return parent;
}

void Wait::await_suspend(Sequence::Handle waiting) {
    SequenceRun& waiter = *waiting.promise().run;
    waiter.wait_frame_ = Time::frame();
    waiter.wait_pass_ = Sequences::pass();
    // A negative amount counts as 0 too. With seconds(1.5) at time 10 the wait ends at 11.5.
    const double length = amount > 0 ? amount : 0;  // NaN would never end
    if (kind == Kind::seconds) waiter.wait_end_ = Time::now() + length;
    if (kind == Kind::real_seconds) waiter.wait_end_ = Time::real_now() + length;
    // Last, since the lines above still read the fields that move away here.
    waiter.wait_ = std::move(*this);
}

SequenceRun::SequenceRun(Component& owner, Sequence sequence, std::string name)
    : owner_(&owner), name_(std::move(name)), sequence_(std::move(sequence)), innermost_(sequence_.handle_) {
    innermost_.promise().run = this;
}

void SequenceRun::stop() {
    World::current().sequences().stop(*this);
}

Ref<SequenceRun> Sequences::run(Component& owner, Sequence sequence, std::string name) {
    runs_.push_back(
        std::unique_ptr<SequenceRun>(new SequenceRun(owner, std::move(sequence), std::move(name))));
    SequenceRun& run = *runs_.back();
    // Taken before the first resume: a sequence without a wait ends in there, and the handle then
    // reads as none.
    Ref<SequenceRun> handle(run);
    resume(run);
    return handle;
}

void Sequences::resume(SequenceRun& run) {
    // While this is above 0, stop only sets the mark, since a coroutine must not be ended in the
    // middle of its own step; the last line here does it afterwards.
    ++run.running_;
    run.innermost_.resume();
    --run.running_;
    if (run.stopped_ || run.sequence_.handle_.done()) end(run);
}

void Sequences::end(SequenceRun& run) {
    const Sequence::Handle top = run.sequence_.handle_;
    if (!run.life()->alive) return;
    if (top.done() && top.promise().failure)
        World::guarded(*run.owner_, "sequence", [&] { std::rethrow_exception(top.promise().failure); });
    // Must come before the loop, which knows the waiting ones by their handle reading as none.
    run.end_life();
    run.stopped_ = true;
    untidy_ = true;
    // Whoever waits for this one goes on in the same frame, but for those that the same deactivation ends.
    for (std::size_t i = 0; i < runs_.size(); ++i) {
        // Found by index, as resuming can start new runs and move the vector's storage. A resumed
        // run keeps its old wait until it reaches the next one, hence the test of running_.
        SequenceRun& other = *runs_[i];
        const bool waits_for_it = other.wait_.kind == Wait::Kind::run && !other.wait_.run;
        if (waits_for_it && !other.stopped_ && !other.running_ && other.owner_->object().active())
            resume(other);
    }
}

void Sequences::resume_due(Phase phase) {
    ++pass_;
    // Runs started during this pass are left for the next one.
    const std::size_t count = runs_.size();
    for (std::size_t i = 0; i < count; ++i) {
        SequenceRun& run = *runs_[i];
        if (run.stopped_ || run.running_) continue;
        // Stays true if the condition throws; the run is then stopped instead of being asked
        // again.
        bool failed = true;
        bool is_due = false;
        World::guarded(*run.owner_, "condition of a sequence", [&] {
            is_due = due(run, phase);
            failed = false;
        });
        if (failed) stop(run);
        if (is_due) resume(run);
    }
}

bool Sequences::due(const SequenceRun& run, Phase phase) const {
    const bool frame_passed = run.wait_frame_ < Time::frame();
    switch (run.wait_.kind) {
        case Wait::Kind::next_frame:
            return phase == Phase::frame && frame_passed;
        case Wait::Kind::seconds:
            // The test of the scale is needed even though time stands still: seconds(0) has
            // already reached its end.
            return phase == Phase::frame && frame_passed && Time::scale() != 0 &&
                   Time::now() >= run.wait_end_;
        case Wait::Kind::real_seconds:
            return phase == Phase::frame && frame_passed && Time::real_now() >= run.wait_end_;
        case Wait::Kind::until:
            return phase == Phase::frame && run.wait_.condition();
        case Wait::Kind::run:
            return phase == Phase::frame && !run.wait_.run;
        case Wait::Kind::fixed_step:
            // Compares passes, not frames, so that two fixed steps within one frame count as two.
            // A wait begun in pass 12 is due in pass 13 at the earliest.
            return phase == Phase::fixed_step && run.wait_pass_ < pass_;
        case Wait::Kind::end_of_frame:
            return phase == Phase::end_of_frame && run.wait_pass_ < pass_;
    }
    return false;
}

void Sequences::stop(SequenceRun& run) {
    if (run.stopped_) return;
    run.stopped_ = true;
    if (!run.running_) end(run);
}

template <class Meant>
void Sequences::stop_each(Meant meant) {
    // All at once: one that waits for another must not go on when that one ends.
    const std::size_t count = runs_.size();
    for (std::size_t i = 0; i < count; ++i)
        if (meant(*runs_[i])) runs_[i]->stopped_ = true;
    for (std::size_t i = 0; i < count; ++i)
        if (meant(*runs_[i]) && !runs_[i]->running_) end(*runs_[i]);
}

void Sequences::stop_all(const Component& owner) {
    stop_each([&](const SequenceRun& run) { return run.owner_ == &owner; });
}

void Sequences::stop_named(const Component& owner, std::string_view name) {
    stop_each([&](const SequenceRun& run) { return run.owner_ == &owner && run.name_ == name; });
}

void Sequences::clean_up() {
    if (!untidy_) return;
    // Reset before anything is freed, so that a run ended by one of those destructors sets it
    // again for the next call.
    untidy_ = false;
    // Freeing a coroutine runs destructors of its locals, which may start or stop others: take the ended ones
    // out first.
    std::vector<std::unique_ptr<SequenceRun>> ended;
    std::erase_if(runs_, [&](std::unique_ptr<SequenceRun>& run) {
        if (run->life()->alive || run->running_) return false;
        ended.push_back(std::move(run));
        return true;
    });
}

}  // namespace vt
