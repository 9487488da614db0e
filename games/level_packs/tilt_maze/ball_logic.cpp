/*
 * Turns what the ball touches into the level's outcome, and its rolling into turning and sound.
 * Reaching the hole reports success, strips the ball of its physics and leaves on_fixed_step to
 * draw it in; an obstacle or the end collider reports a loss. In Rolling, contacts write the speed
 * and on_frame makes loudness and pitch of it.
 */
#include "games/level_packs/tilt_maze/ball_logic.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/level_packs/tilt_maze/game_menus.h"
#include "games/level_packs/tilt_maze/maze.h"
#include "hub/game.h"

namespace vt::tilt_maze {

void FindHoleBallLogic::on_trigger_enter(const Contact& contact) {
    FindHoleGameMenus& game = *first_of<FindHoleGameMenus>();
    if (levelEnd || game.ended()) return;
    const std::string& name = contact.other.name();
    if (name == "obstacle" || name == "LevelEndCollider") return game.GameOver();
    if (name != "Hole") return;
    game.LevelCompleted();
    // Without its body the ball is no longer driven by physics, so on_fixed_step alone can carry
    // it. Removing Rolling also stops the endless sound, through on_destroyed.
    destroy(need<Rolling>());
    destroy(need<Body2>());
    target = contact.other;
    levelEnd = true;
    scale_to(object(), 0.35f, 0.7f).ease(ease::in_cubic);
}

void FindHoleBallLogic::on_fixed_step() {
    constexpr float step = 0.02f;
    if (!levelEnd || !target) return;
    const vec2 now = transform().position(), way = vec2(target->transform().position()) - now;
    const float length = glm::length(way);
    // A remainder of 0.02 or less is covered whole, which lands exactly on the hole and avoids
    // dividing by a length of zero.
    transform().set_position(vec3(length <= step ? now + way : now + way / length * step, 0));
}

void Rolling::on_started() {
    if (!heard) return;
    sound_ = hub::add_endless_sound(object(), "MazeRoll", 0);
    sound_->play();
}

void Rolling::on_contact_enter(const Contact& contact) {
    constexpr float softest = 0.9f, hardest = 7;
    constexpr double pause = 0.07;
    const float speed = std::abs(glm::dot(contact.relative_velocity, contact.normal));
    if (!heard || speed < softest || Time::now() - knocked_ < pause) return;
    knocked_ = Time::now();
    // A speed of 3.95 gives a strength of 0.5, and so 0.625 and 1.0 in the call below.
    const float strength = std::min((speed - softest) / (hardest - softest), 1.0f);
    hub::play("MazeKnock", 0.25f + 0.75f * strength, 0.94f + 0.12f * strength);
}

void Rolling::on_contact_stay(const Contact& contact) {
    const vec2 along(contact.normal.y, -contact.normal.x);
    speed_ = -glm::dot(vec2(contact.relative_velocity), along);
    // Speed along the wall divided by the radius is the turn of a ball that rolls without
    // slipping, in radians a second.
    need<Body2>().set_turn_speed(-glm::degrees(speed_ / ball_radius));
}

void Rolling::on_destroyed() {
    if (sound_) sound_->stop();
}

void Rolling::on_frame() {
    constexpr float fastest = 5;
    const float wanted = std::min(std::abs(speed_) / fastest, 1.0f);
    // At 60 frames a second this covers a fifth of the gap each frame. The cap keeps a long frame
    // from overshooting.
    loudness_ += (wanted - loudness_) * std::min(Time::real_step() * 12, 1.0f);
    if (sound_) {
        sound_->set_volume(loudness_ * 0.8f);
        sound_->set_pitch(0.85f + 0.4f * loudness_);
    }
    speed_ *= 0.6f;  // without a touch it falls silent
}

void Rolling::on_late_frame() {
    object().at("Light").transform().set_degrees({0, 0, 0});
}

}  // namespace vt::tilt_maze
