/*
 * Shows one hopping ball per lane until the game state first changes. The listener is set up on
 * creation, before the balls are laid out at the start, and the frame loop moves whatever balls_
 * still holds.
 */
#include "games/arcade_template/curved_track/welcome.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade_template/curved_track/balls.h"
#include "games/arcade_template/curved_track/game_manager.h"
#include "games/arcade_template/curved_track/models.h"

namespace vt::curved_track {

void Welcome::on_created() {
    // Any change of state ends the show, whatever the old and new states are.
    Wendrow_GameManager::GameStateChanged.tell(*this, [this](Wendrow_GameState, Wendrow_GameState) {
        for (const auto& ball : balls_) {
            scale_to(*ball, 0, 0.25f).ease(ease::in_back);
            // The delay equals the length of the shrinking, so a ball goes just as it reaches size
            // 0.
            destroy(*ball, 0.25f);
        }
        // Stops on_frame from moving balls that are about to go, and leaves a later change of
        // state nothing to do.
        balls_.clear();
    });
}

void Welcome::on_started() {
    // A restart goes without the balls; balls_ stays empty and the other methods do nothing.
    if (Wendrow_GameManager::isRestart()) return;
    constexpr float ahead = 35;  // between the title and the button that starts
    const float spacing = Wendrow_GameManager::Instance->spacing;
    for (int lane = 0; lane < lanes; ++lane) {
        Object& ball = make_look(lane + 1);
        ball.set_parent(&object());
        ball.transform().set_position(
            {side_of_lane[static_cast<std::size_t>(lane)] * spacing, ball_radius, ahead});
        balls_.emplace_back(ball);
    }
}

void Welcome::on_frame() {
    for (std::size_t i = 0; i < balls_.size(); ++i) {
        vec3 place = balls_[i]->transform().position();
        // The absolute sine makes hops that touch the ground sharply, from ball_radius up to 5
        // above it, one about every 1.05 seconds. Adding i puts each ball one radian ahead of the
        // one before.
        place.y =
            ball_radius + 5 * std::abs(std::sin(static_cast<float>(Time::now()) * 3 + static_cast<float>(i)));
        balls_[i]->transform().set_position(place);
    }
}

}  // namespace vt::curved_track
