/*
 * Moves the mother from one stop to the next. StartJumpToNextStop draws a route, keeps it as the
 * path by which the young are judged, and hops along it cell by cell, dropping coins and
 * lengthening the line. The ground and the taken cells have to be set before that call, as the
 * route is drawn from them.
 */
#include "games/arcade_template/follow/leader.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/arcade_template/follow/jump_line.h"
#include "games/arcade_template/follow/things.h"
#include "hub/game.h"

namespace vt::follow {
// A turn that is still running would write over the new rotation, so it is stopped first. The
// direction must have a length, or it cannot be normalized.
void face(Object& object, vec3 direction) {
    Tweens::stop(object);
    object.transform().set_local_rotation(look_rotation(glm::normalize(direction)));
}

Sequence hop(Object& jumper, vec3 target, float seconds) {
    TK_SoundManager& sounds = *TK_SoundManager::Instance;
    sounds.PlaySound(sounds.jump);
    jumper.need<Animator>().trigger("Jump");
    const vec3 start = jumper.transform().local_position();
    face(jumper, target - start);
    // The share is capped at 1, so a long last frame still ends exactly on the target.
    for (float t = 0; t < seconds;) {
        co_await next_frame();
        t += Time::step();
        jumper.transform().set_local_position(glm::mix(start, target, std::min(t / seconds, 1.0f)));
    }
}

void TK_LeaderController::SetPosition(Cell position, Cell lastJumpCeil) {
    lastJumpCeil_ = lastJumpCeil;
    currentCeil_ = position;
    transform().set_local_position(place_of(position));
}

void TK_LeaderController::StartJumpToNextStop() {
    TK_ScoreManager::Instance->AddScore(1);
    run(JumpToNextStopCR());
}

std::vector<Cell> TK_LeaderController::draw_route() const {
    const TK_EnvironmentManager& meadow = *envManager;
    const Ground ground{
        .walkable =
            [&](Cell cell) {
                return meadow.IsWalkableCeil(cell) &&
                       std::find(taken.begin(), taken.end(), cell) == taken.end();
            },
        .up_dir = [&](Cell cell) { return meadow.GetUpDir(cell); },
        .right_dir = [&](Cell cell) { return meadow.GetRightDir(cell); },
    };
    return route_to_next_stop(ground, lastJumpCeil_, currentCeil_, Random::range(minStepCount, maxStepCount),
                              directionChangeRate);
}

Sequence TK_LeaderController::JumpToNextStopCR() {
    const std::vector<Cell> route = draw_route();
    // The cell she came from goes in front, and the route itself begins on the cell where she
    // stands.
    std::vector<Cell> history{lastJumpCeil_};
    history.insert(history.end(), route.begin(), route.end());
    path_ = RecentPath(std::move(history));

    const Ref<TK_JumpLineController> line = make_jump_line(object());
    for (std::size_t i = 0; i < route.size(); ++i) {
        co_await JumpToPositionCR(route[i]);
        // For a route A, B, C the coins fall on A and B after she has left them; C, where she
        // stops, gets none.
        if (i >= 1) TK_GameManager::Instance->drop_coin(place_of(route[i - 1]));
        line->AddPosition(transform().position() + vec3(0, 0.15f, 0));
    }
    line->FadeOut();
}

Sequence TK_LeaderController::JumpToPositionCR(Cell position) {
    // The first cell of a route is her own: no wait and no hop.
    if (position == currentCeil_) co_return;
    isMoving_ = true;
    co_await seconds(delayBetweenJump);
    make_step_effect(transform().position());
    co_await hop(object(), place_of(position), jumpStepTime);
    lastJumpCeil_ = currentCeil_;
    currentCeil_ = position;
    isMoving_ = false;
}

void TK_LeaderController::call(vec3 young) {
    // Young at her right give (1, 0, 0) and so (1, 0, -0.8): she looks between them and the
    // player.
    const vec3 to_young =
        glm::normalize(young - transform().position()) + vec3(0, 0, -0.8f);  // and to the player
    const quat turned = look_rotation(glm::normalize(vec3(to_young.x, 0, to_young.z)));
    turn_to(object(), to_degrees(turned), 0.22f).ease(ease::out_back);
    need<Animator>().trigger("Call");
    hub::play(family->call.sound, 1, family->call.pitch);
    delay(0.5f, [this] { hub::play(family->answer.sound, 0.6f, family->answer.pitch); });
}

}  // namespace vt::follow
