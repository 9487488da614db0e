/*
 * Teaches steering with one hint for each half of the screen. When play begins, a hint appears for
 * each side not yet learnt; it goes when the player holds that half, when its time is up or when
 * play ends. Only the first of these marks the side as known.
 */
#include "games/arcade/maglunt/maglunt_guide.h"

#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"
#include "games/arcade/maglunt/maglunt_player_controller.h"
#include "games/arcade/template/parts.h"
#include "games/common/gesture.h"
#include "games/common/swipe.h"

namespace vt::maglunt {
namespace {

constexpr float time_to_read = 5.5f;  // seconds at the lowest speed: then the first traps come

}  // namespace

void SteeringGuide::on_created() {
    MagluntGameManager::GameStateChanged.tell(*this, [this](MagluntGameState state, MagluntGameState) {
        if (state != MagluntGameState::Playing) {
            hide(Way::left);
            hide(Way::right);
            return;
        }
        if (!known_[0]) show_side(Way::left);
        if (!known_[1]) show_side(Way::right);
    });
}

void SteeringGuide::show_side(Way way) {
    const bool left = way == Way::left;
    const float side = left ? -1.0f : 1.0f;
    Object& hint = ui::box(object(), left ? "HoldLeft" : "HoldRight")
                       .size(0, 0)
                       .at(vec2(left ? 0.14f : 0.86f, 0.3f))
                       .keep(hints_[left ? 0 : 1]);
    hint.add<Group>();
    Object& arrow = ui::icon(hint, "Arrow", "chevron_down").size(230, 230).at(vec2(0.5f), {side * 90, 130});
    arrow.transform().set_local_degrees({0, 0, side * 90});
    arcade::shade(arrow);
    show_hand(hint, Gesture::hold, {0, -60});
    // The time is given for the lowest speed, so a faster craft gets less: at a haste of 1.1 the
    // hint stays 5 seconds instead of 5.5.
    const float haste = MagluntGameManager::Instance->playerController->haste();
    delay(time_to_read / haste, [this, way] { hide(way); });
}

// May be called for a hint that is already gone, as by the delay after the player has steered;
// then it does nothing.
void SteeringGuide::hide(Way way) {
    Ref<Object>& hint = hints_[way == Way::left ? 0 : 1];
    if (!hint) return;
    Object& done = *hint;
    // Let go before the fade, so that a second call can't fade and destroy the same object again.
    hint = nullptr;
    fade_to(done.need<Group>(), 0, 0.6f).then([&done] { destroy(done); });
}

void SteeringGuide::on_frame() {
    const Way held = held_half();
    // Steering counts as learnt only while that side's hint is up.
    if (held == Way::none || !hints_[held == Way::left ? 0 : 1]) return;
    known_[held == Way::left ? 0 : 1] = true;
    hide(held);
}

}  // namespace vt::maglunt
