/*
 * Leads a new player to the nearest ball ahead that bears the tag of their own, until the score
 * reaches three. Every late frame picks that ball afresh, moves one arrow above it and compares
 * its x with the player's to choose the side of the swipe. The hand is rebuilt only when that side
 * changes, which shown_way_ keeps track of. A high score of three or more switches the component
 * off before the arrow is made.
 */
#include "games/arcade/wendrow/wendrow_guide.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/wendrow/wendrow_balls.h"
#include "games/arcade/wendrow/wendrow_models.h"
#include "games/arcade/wendrow/wendrow_player_controller.h"
#include "games/common/gesture.h"

namespace vt::wendrow {
namespace {

constexpr int learnt = 3;  // balls

MeshPtr arrow_mesh() {
    using namespace solids;
    const Solid arrow =
        cone(2.6f, 3.4f, 0, 0.2f, 20).turned({180, 0, 0}) + cylinder(1.1f, 3, 0.2f, 16).at({0, 2.6f, 0});
    return outlined(*arrow.coloured(Color::white).glowing(1).mesh(), 0.35f, ink);
}

}  // namespace

void Guide::on_started() {
    if (Wendrow_ScoreManager::Instance->HighScore() >= learnt) return set_enabled(false);
    static const MeshPtr mesh = arrow_mesh();
    arrow_ = Model::make("GuideArrow", mesh, &object()).object();
    arrow_->need<Model>().rim = 0;
    arrow_->set_active(false);
}

void Guide::on_late_frame() {
    const Object* ball = Wendrow_ScoreManager::Instance->Score() < learnt ? next_ball() : nullptr;
    arrow_->set_active(ball != nullptr);
    if (!ball) return show_swipe(0);
    point_at(*ball);
    const float way = ball->transform().position().x -
                      Wendrow_GameManager::Instance->playerController->transform().position().x;
    // Within ball_radius of the player's x no swipe is needed. Beyond it only the sign is kept, so
    // a way of -12 becomes -1.
    show_swipe(std::abs(way) < ball_radius ? 0 : std::copysign(1.0f, way));
}

Object* Guide::next_ball() const {
    const Wendrow_PlayerController& player = *Wendrow_GameManager::Instance->playerController;
    if (!player.isPlay || !player.playerBall) return nullptr;
    Object* next = nullptr;
    for (Object* ball : all_tagged(player.playerBall->tag())) {
        const float z = ball->transform().position().z;
        // The tag is on playerBall too, so an object counts only with a Wendrow_BallController and
        // at least ball_radius ahead of the player.
        if (!ball->get<Wendrow_BallController>() || z < player.transform().position().z + ball_radius)
            continue;
        if (!next || z < next->transform().position().z) next = ball;
    }
    return next;
}

void Guide::point_at(const Object& ball) {
    // The absolute sine bounces about twice a second, from 3.5 to 5 units above the top of the
    // ball.
    const float bob = std::abs(std::sin(static_cast<float>(Time::now()) * 6));
    arrow_->transform().set_position(ball.transform().position() +
                                     vec3(0, ball_radius + 3.5f + 1.5f * bob, 0));
}

void Guide::show_swipe(float way) {
    if (way == std::exchange(shown_way_, way)) return;
    if (hand_) destroy(*hand_);
    // A way other than 0 comes with a ball from next_ball, which has checked playerBall.
    if (way == 0) return;
    const Object& ball = *Wendrow_GameManager::Instance->playerController->playerBall;
    const float lane = canvas->need<Rect>().size().x / 10;  // as far as a finger has to go
    // Beside the ball, whose sign has to be seen.
    const vec2 from = place_on(*canvas, ball.transform().position()) + vec2(way * lane / 2, 0);
    // On a canvas 1000 wide, a way of 1 takes the hand from 50 to 150 right of the ball.
    hand_ = show_hand(*canvas, Gesture::swipe, from, from + vec2(way * lane, 0));
}

}  // namespace vt::wendrow
