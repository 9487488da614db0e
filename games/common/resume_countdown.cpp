/*
 * Counts down while the number's object is active, since that object holds time. Its active switch
 * is also the state: on_frame() reads it to decide whether to wait, to start counting or to give
 * up. A pause of the application or a stopped clock puts it back to waiting, and the count then
 * starts again from 3.
 */
#include "games/common/resume_countdown.h"

#include <utility>

#include "engine/scene/holds_time.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt {

void ResumeCountdown::begin(std::function<void()> then) {
    then_ = std::move(then);
    // Stops a count that is still running, so that two never write to the same label.
    hold(true);
    counting_ = run(count());
}

void ResumeCountdown::on_frame() {
    const bool holds = number().active_self();
    if (!needed()) {
        if (holds) hold(false);
    } else if (Time::own_scale() == 0) {
        // Repeated in each such frame, which keeps a count from running until time is released.
        hold(true);  // already now: then nothing moves when the host lets go of time
    } else if (holds && !counting_) {
        counting_ = run(count());
    }
}

void ResumeCountdown::on_application_pause(bool paused) {
    if (paused && needed()) hold(true);
}

void ResumeCountdown::hold(bool holds) {
    if (counting_) counting_->stop();
    number().need<Label>().text = "";
    number().set_active(holds);
}

Sequence ResumeCountdown::count() {
    for (int left = 3; left > 0; --left) {
        number().need<Label>().text = std::to_string(left);
        ui::pop_up(number());
        hub::play("Tick");
        // Real seconds, because game time stands still while the number shows; the three steps
        // take 1.5 seconds together.
        co_await real_seconds(0.5f);
    }
    number().set_active(false);
    // Emptied before the call, so that it runs once and may itself begin a new countdown with
    // another `then`.
    if (const auto then = std::exchange(then_, {})) then();
}

ResumeCountdown& add_resume_countdown(Object& screen, std::function<bool()> needed) {
    Object& place = ui::box(screen, "ResumeCountdown").fill();
    // The number is a child of its own: switching it off releases time, while the component above
    // it still gets its frames.
    ui::title(place, "Countdown", "", Color::white)
        .size(400, 300)
        .at(ui::Corner::centre, {0, 290})  // above what comes next
        .hidden()
        .with([](Label& label) {
            label.style.size = 240;
            label.style.outline = 15;
        })
        ->object()
        .add<HoldsTime>();
    return place.add<ResumeCountdown>(
        [&](ResumeCountdown& countdown) { countdown.needed = std::move(needed); });
}

}  // namespace vt
