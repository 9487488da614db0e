/*
 * Leads from an empty tank to the fail menu and, after a granted revive, back into the flight. The
 * fade slows time step by step and then hands over to a HoldsTime; leave() takes all of that back.
 */
#include "games/action/flying/failure.h"

#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/action/flying/fuel.h"

namespace vt::flying {

void LevelFailController::on_created() {
    standstill_ = object().add<HoldsTime>([](HoldsTime& hold) { hold.set_enabled(false); });
    FuelController::OnFuelEmptyEvent.tell(*this, [this] { HandleLevelFailed(); });
    RevivePermissionProvider::OnReviveGranted.tell(*this, [this] {
        leave();
        run(usual_bloom_.come_back());
    });
}

// A fade cut short here would otherwise leave time slowed.
void LevelFailController::on_disabled() {
    let_time_run();
}

void LevelFailController::HandleLevelFailed() {
    // The name lets leave() stop the fade.
    if (showLevelFailMenu)
        run(fail(), "fail");
    else
        Scenes::reload();
}

void LevelFailController::leave() {
    // Stopped first, or the fade would go on to slow time again.
    stop("fail");
    standstill_->set_enabled(false);
    let_time_run();
    levelFailMenu->object().set_active(false);
}

Sequence LevelFailController::fail() {
    co_await seconds(1);
    levelFailMenu->object().set_active(true);
    // Measured in real time: the fade slows game time itself, and would hold up its own end.
    double last = Time::real_now();
    for (float left = 1; left > 0.1f;) {
        const float share = static_cast<float>(Time::real_now() - last) * 1.5f;
        last = Time::real_now();
        blend_bloom(2.2f, 0.3f, share);
        left -= left * share;
        slow_time(left);
        levelFailMenu->opacity = 1 - left;
        co_await end_of_frame();
    }
    levelFailMenu->opacity = 1;
    // The hold takes over before the slowing is undone, so that the game does not run on between
    // the two.
    standstill_->set_enabled(true);
    let_time_run();
}

}  // namespace vt::flying
