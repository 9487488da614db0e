/*
 * Helps a beginner, or a player without points for a while, by lighting the next shape that
 * matches. scored keeps the count and the time of the last point; each late frame weighs these
 * against the state of the run and then moves or hides the light. The swipe hint is built once at
 * the start and goes when the player has steered and scored, or when the run is over.
 */
#include "games/arcade/color_tunnel/color_tunnel_guide.h"

#include <cmath>

#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/color_tunnel/color_tunnel_obstacles.h"
#include "games/arcade/color_tunnel/color_tunnel_player.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"

namespace vt::color_tunnel {

void ColorTunnelGuide::on_started() {
    player_ = find_tagged("Player");
    start_ = player_->transform().position();
    last_point_ = Time::now();
    Object& hint = ui::box(*screen, "Guide").fill();
    hint_ = hint;
    show_notice(hint, "左右滑动，去撞发光的形状").at(ui::Corner::top, {0, -190});
    const float low = -0.45f * screen->need<Rect>().size().y;
    show_hand(hint, Gesture::swipe, {-300, low}, {300, low});
}

void ColorTunnelGuide::scored(int points) {
    points_ = points;
    last_point_ = Time::now();
}

void ColorTunnelGuide::on_late_frame() {
    constexpr int learnt = 4;     // points
    constexpr float lost = 7;     // seconds without any
    constexpr float steered = 1;  // units from the start
    const bool over = player_->need<ColorTunnelCollision>().gameIsOver;
    // With 4 points, the last made at second 10, the light stays away until second 17 has passed.
    const bool helps = !over && (points_ < learnt || Time::now() - last_point_ > lost);
    show_way(helps ? next_own_shape() : nullptr);
    const bool moved = glm::distance(player_->transform().position(), start_) > steered;
    if (hint_ && (over || (moved && points_ > 1))) destroy(*hint_);
}

const Object* ColorTunnelGuide::next_own_shape() const {
    constexpr float nearest = 0.5f, farthest = 45, same_ring = 3;
    const vec3 player = player_->transform().position();
    const std::string& tag = player_->need<ColorTunnelCollision>().tag();
    const Object* best = nullptr;
    float best_depth = farthest, best_way = 0;
    // The loop relies on no order and weighs each obstacle against the best so far. With the best
    // at depth 20, one at 30 is out, one at 10 wins, and one at 21 wins only if it lies closer to
    // the player across the tunnel.
    for (const auto& obstacle : all_of<ColorTunnelObstacle>()) {
        const vec3 place = obstacle->transform().position();
        if (obstacle->object().tag() != tag || place.z < nearest || place.z > best_depth + same_ring)
            continue;
        const float way = glm::distance(vec2(place), vec2(player));
        if (place.z > best_depth - same_ring && best && way >= best_way) continue;
        best = &obstacle->object();
        best_depth = place.z;
        best_way = way;
    }
    return best;
}

void ColorTunnelGuide::show_way(const Object* shape) {
    light->set_enabled(shape != nullptr);
    if (!shape) return;
    const float beat = std::sin(static_cast<float>(Time::now()) * 9);
    light->transform().set_position(shape->transform().position());
    light->transform().set_local_scale(1.45f + 0.12f * beat);
}

}  // namespace vt::color_tunnel
