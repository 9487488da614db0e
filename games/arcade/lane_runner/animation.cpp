/*
 * Animates the runner in two layers. Pose functions map a share of 0 to 1 to a body pose, and
 * add_clips turns them into named clips. Above them a small state machine keeps a pointer to one
 * of its own methods and calls it every frame; that method asks for its clip and may name the
 * state that follows. A move leads back to running by itself, a jump only once the controller is
 * grounded, and being dead leads nowhere.
 */
#include "games/arcade/lane_runner/animation.h"

#include <cmath>
#include <utility>

#include "engine/scene/time.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/game_controller.h"
#include "games/common/figure.h"

namespace vt::lane_runner {
namespace {

/// Leans into the lane, with the outer arm out.
Pose lean(float share, std::size_t to) {
    // Half a sine wave: 0 at both ends and 1 in the middle, so the lean grows out of the run and
    // is gone again at the end.
    const float much = std::sin(3.1415927f * share);
    const float way = to == 0 ? -1 : 1;
    Pose pose = stride(0.15f + 0.5f * share, 0.9f);
    pose.turn.z = -way * 20 * much;
    pose.turn.y = way * 24 * much;
    // The side has to be 0 or 1, since it also picks the opposite arm.
    pose.arms[1 - to].out += 55 * much;
    return pose;
}

Pose crouch() {
    Pose pose{.place = {0, -0.16f, 0}, .turn = {16, 0, 0}};
    pose.arms = {{{-50, 12, 15}, {-50, 12, 15}}};
    pose.legs = {{{55, 4, 100}, {45, 4, 95}}};
    return pose;
}

Pose leap() {
    Pose pose{.turn = {6, 0, 0}, .head = {-8, 0, 0}};
    pose.arms = {{{150, 28, 10}, {110, 38, 10}}};
    pose.legs = {{{62, 4, 75}, {-28, 4, 40}}};
    return pose;
}

Pose fall() {
    Pose pose{.turn = {8, 0, 0}, .head = {10, 0, 0}};
    pose.arms = {{{60, 75, 20}, {60, 75, 20}}};
    pose.legs = {{{38, 6, 60}, {8, 6, 35}}};
    return pose;
}

Pose jump(float share) {
    // Both halves meet in the leap at a share of 0.25, so nothing jerks there. In the clip of 0.42
    // seconds the push off takes about 0.1.
    return share < 0.25f ? mix(crouch(), leap(), ease::out_quad(share / 0.25f))
                         : mix(leap(), fall(), ease::in_out_sine((share - 0.25f) / 0.75f));
}

/// In the air, as long as it lasts.
Pose float_on(float share) {
    Pose pose = fall();
    // One full wave, so the end of the loop fits its start; both are the plain fall in which the
    // jump ends.
    const float wave = std::sin(6.2831853f * share);
    pose.arms[0].out += 12 * wave;
    pose.arms[1].out -= 12 * wave;
    pose.legs[0].forward += 8 * wave;
    pose.legs[1].forward -= 8 * wave;
    return pose;
}

/// Once around, as small as possible, and up again.
Pose roll(float share) {
    const float turned = 360 * ease::in_out_sine(std::min(share / 0.85f, 1.0f));
    constexpr vec3 middle{0, 0.27f, 0.17f};  // of the ball that it makes, from the hips
    Pose tucked{.turn = {turned, 0, 0}, .chest = {28, 0, 0}, .head = {30, 0, 0}};
    // Turns the body about the middle of the ball instead of the hips: taking away the turned
    // middle keeps that point at (0, -0.05, 0.17). Upright this gives a place of (0, -0.32, 0),
    // upside down (0, 0.22, 0.34).
    tucked.place = vec3(0, -0.05f, middle.z) - from_degrees(tucked.turn) * middle;
    tucked.arms = {{{70, 6, 95}, {70, 6, 95}}};
    tucked.legs = {{{118, 6, 135}, {118, 6, 135}}};
    Pose up = stride(0, 1);
    // The tucked pose ends at 360 degrees. Mixed with an upright pose at 0, the body would spin
    // backwards while it gets up.
    up.turn.x += 360;
    return mix(tucked, up, glm::smoothstep(0.7f, 1.0f, share));
}

/// Stumbles back and sits down.
Pose sit_down(float share) {
    Pose thrown{.place = {0, 0.05f, 0}, .turn = {-24, 0, 0}, .head = {-20, 0, 0}};
    thrown.arms = {{{100, 60, 15}, {100, 60, 15}}};
    thrown.legs = {{{45, 8, 30}, {20, 8, 50}}};
    Pose sitting{.place = {0, -0.4f, 0}, .turn = {-14, 0, 0}, .chest = {16, 0, 0}, .head = {12, 0, 0}};
    sitting.arms = {{{-35, 22, 10}, {-35, 22, 10}}};
    sitting.legs = {{{72, 16, 18}, {68, 16, 34}}};
    // Of the 1.6 seconds, the throw takes the first 0.32 and the bouncing fall 0.56 more, so the
    // figure sits from a share of 0.55 on. The head still sways, less and less, until the end.
    if (share < 0.2f) return mix(crouch(), thrown, ease::out_quad(share / 0.2f));
    Pose pose = mix(thrown, sitting, ease::out_bounce(std::min((share - 0.2f) / 0.35f, 1.0f)));
    pose.head.z = 14 * std::sin(share * 16) * (1 - share);
    return pose;
}

}  // namespace

Animator& add_clips(Object& figure) {
    // The clips are static, so they are made at the first call and shared by all later figures.
    // The state names below are the ones that the state methods pass to play.
    static const auto run = posed(
        0.62f, [](float share) { return stride(share, 1); }, true);
    static const auto left = posed(0.3f, [](float share) { return lean(share, 0); });
    static const auto right = posed(0.3f, [](float share) { return lean(share, 1); });
    static const auto up = posed(0.42f, jump);
    static const auto on = posed(0.8f, float_on, true);
    static const auto rolling = posed(0.7f, roll);
    static const auto dead = posed(1.6f, sit_down);
    return figure.add<Animator>()
        .state("run", run)
        .state("turnLeft", left)
        .state("turnRight", right)
        .state("jumpUp", up)
        .state("jumpLoop", on)
        .state("roll", rolling)
        .state("dead", dead)
        .start_in("run");
}

void Parkour_AnimationManager::on_started() {
    // The speed at the start is the measure for the run clip, so it must not be 0: at 1.5 times
    // this speed the legs move 1.5 times as fast.
    default_Speed_Run = GameAttribute::Instance->speed;
}

void Parkour_AnimationManager::on_frame() {
    (this->*state_)();
}

// Also starts a clip over that is already playing, such as a second roll during the first; setting
// the state alone would let it run on.
void Parkour_AnimationManager::restart(AnimationHandle state) {
    state_ = state;
    restarts_ = true;
}

void Parkour_AnimationManager::play(std::string_view clip) {
    // The flag is asked first, so it is cleared in either case and a restart happens just once.
    if (std::exchange(restarts_, false) || animation->current() != clip) animation->play(clip);
    // Undoes the speed that Run leaves behind. Run therefore sets its own after this call.
    animation->set_speed(1);
}

void Parkour_AnimationManager::play(std::string_view clip, AnimationHandle next) {
    play(clip);
    // Asked after play, or the share could still be that of the clip before. The next state takes
    // over in the following frame.
    if (animation->share() > 0.95f) state_ = next;
}

void Parkour_AnimationManager::Run() {
    play("run");
    animation->set_speed(GameAttribute::Instance->speed / default_Speed_Run);
}
void Parkour_AnimationManager::Jump() {
    play("jumpUp", &Parkour_AnimationManager::JumpLoop);
}
void Parkour_AnimationManager::JumpSecond() {
    play("roll", &Parkour_AnimationManager::JumpLoop);
}
void Parkour_AnimationManager::JumpLoop() {
    play("jumpLoop");
    if (need<Controller>().grounded()) state_ = &Parkour_AnimationManager::Run;
}
void Parkour_AnimationManager::TurnLeft() {
    play("turnLeft", &Parkour_AnimationManager::Run);
}
void Parkour_AnimationManager::TurnRight() {
    play("turnRight", &Parkour_AnimationManager::Run);
}
void Parkour_AnimationManager::Roll() {
    play("roll", &Parkour_AnimationManager::Run);
}

void Parkour_AnimationManager::Dead() {
    play("dead");
    stars->set_active(true);
    // Whoever was hit in a jump drops to the road.
    Transform& figure = animation->transform();
    // The road is at height 0, so the figure has to sink by the height of its parent: at 1.5 it
    // goes to -1.5, which takes a quarter of a second from 0 at 6 units a second.
    const float ground = -transform().position().y;
    figure.set_local_position({0, move_towards(figure.local_position().y, ground, 6 * Time::step()), 0});
}

}  // namespace vt::lane_runner
