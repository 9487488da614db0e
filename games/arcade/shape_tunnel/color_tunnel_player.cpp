/*
 * Steers the player around the pipe, decides what each touch with a shape or token means, and
 * draws the trail and the camera's view of it. Movement turns the player about the z axis, and the
 * camera and the wake read the resulting place in their late frames. A touch goes through
 * on_trigger_enter to pass, take or the game manager's end_run, which calls back close and
 * PlayDeathParticle. The tint of playerRenderer is the shared colour: show sets it, and the
 * particles and the wake take theirs from it.
 */
#include "games/arcade/shape_tunnel/color_tunnel_player.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/model/environment.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/physics/touch.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/shape_tunnel/color_tunnel_game_manager.h"
#include "games/arcade/shape_tunnel/color_tunnel_obstacles.h"
#include "games/arcade/shape_tunnel/shape_tunnel_models.h"

namespace vt::shape_tunnel {
namespace {

/// A ring ends or scores as a whole: what flies beside the obstacle just passed is no trap.
Object& ring_of(Object& obstacle) {
    return obstacle.parent() ? *obstacle.parent() : obstacle;
}

}  // namespace

void ColorTunnelPlayerMovement::on_started() {
    object().child(0).need<Animator>().play("Fly");
}

void ColorTunnelPlayerMovement::on_frame() {
    follow_finger();
    // Degrees for this frame: with the defaults 4 * 24 = 96 a second. StartButton puts 2, 4 or 6
    // in place of the 4.
    const float keys = computerSpeed * movementSpeed * Time::step();
    if (Input::held("a"))
        turn_by(keys);
    else if (Input::held("d"))
        turn_by(-keys);
}

void ColorTunnelPlayerMovement::follow_finger() {
    const auto& touches = Input::touches();
    if (!initTouch) {
        const auto begun =
            std::find_if(touches.begin(), touches.end(), [](const Pointer& touch) { return touch.pressed; });
        // Starts from where the finger came down, so that what it moved before this frame is not
        // lost.
        if (begun != touches.end()) initTouch = {begun->id, begun->press_position.x};
    }
    if (!initTouch) return;
    const auto held = std::find_if(touches.begin(), touches.end(),
                                   [&](const Pointer& touch) { return touch.id == initTouch->finger; });
    // A finger that is gone from the list must be forgotten, or no other could take over the
    // steering.
    if (held == touches.end()) return initTouch.reset();
    const float screen = Surface::exists() ? static_cast<float>(Surface::current().height()) : 1080;
    turn_by(swipe_degrees(initTouch->x - held->position.x, movementSpeed, screen));
    // x moves along with the finger, so each frame turns by the newest part of the swipe alone.
    initTouch->x = held->position.x;
    if (held->released) initTouch.reset();
}

void ColorTunnelPlayerMovement::turn_by(float degrees) {
    if (degrees == 0) return;
    // The axis runs through the origin, so turning the position swings the player along the wall
    // at the same distance. The rotation gets the same turn, which keeps the same side towards the
    // wall; normalizing stops rounding errors from piling up.
    const quat turn = glm::angleAxis(glm::radians(degrees), transform().forward());
    transform().set_position(turn * transform().position());
    transform().set_rotation(glm::normalize(turn * transform().rotation()));
}

void ColorTunnelCollision::on_started() {
    show(playerMesh, Random::pick(playerMaterials));
}

// playerMesh is what on_trigger_enter compares with, so shape and look have to change together
// here. The shape's number is the index into meshes, which needs an entry for each shape.
void ColorTunnelCollision::show(Shape shape, Color material) {
    playerMesh = shape;
    playerRenderer->mesh = meshes[static_cast<std::size_t>(shape)];
    playerRenderer->tint = material;
    playerRenderer->object().set_name(name_of(shape));
    playerRenderer->transform().set_local_degrees(shape_turn(tag_of(shape)));
}

void ColorTunnelCollision::on_trigger_enter(const Touch& touch) {
    if (gameIsOver) return;
    Object& other = touch.other;
    if (other.tag() == "Token") return take(other);
    // The ring of the last point is ignored before shapes are compared: pass has just given the
    // player a new shape, and a neighbour in that same ring would otherwise end the run or score
    // twice.
    if (!is_shape(other.tag()) || passed_ == &ring_of(other)) return;
    if (other.tag() == tag_of(playerMesh)) return pass(other);
    ColorTunnelGameManager::Instance->end_run();
}

void ColorTunnelCollision::pass(Object& obstacle) {
    passed_ = ring_of(obstacle);
    obstacle.need<ColorTunnelObstacle>().vanish();
    Collider3& collider = need<Collider3>();
    collider.set_enabled(false);
    // The delay has a name so that close can cancel it; otherwise the collider would come back on
    // after the end of a run.
    delay("EnableCollider", 0.1f, [&collider] { collider.set_enabled(true); });

    // The burst takes the old tint, so it comes before show picks a new one, and the trail's
    // colour is set after it. The draw does not leave out the present shape, which may come again.
    collisionParticle.color = playerRenderer->tint;
    throw_particles(transform().position() + vec3(0, 0, 0.6f), 34, collisionParticle);
    show(static_cast<Shape>(Random::range(0, shape_count)), Random::pick(playerMaterials));
    need<ColorTunnelPlayerParticleController>().SetBasicParticleColor(playerRenderer->tint);
    object().child(0).need<Animator>().play("Change");
    ColorTunnelGameManager::Instance->add_point();
}

void ColorTunnelCollision::take(Object& token) {
    ColorTunnelGameManager::Instance->sounds->TokenSound();
    throw_particles(transform().position() + vec3(0, 0, 0.6f), 20, tokenParticle);
    destroy(token);
}

void ColorTunnelCollision::close() {
    gameIsOver = true;
    cancel("EnableCollider");
    need<Collider3>().set_enabled(false);
}

void ColorTunnelPlayerParticleController::on_started() {
    basicParticle = find_tagged("BasicParticle")->need<Particles>();
    deathParticle = find_tagged("DeathParticle")->need<Particles>();
    basicParticle->rate = 45;
    SetBasicParticleColor(need<ColorTunnelCollision>().playerRenderer->tint);
}

void ColorTunnelPlayerParticleController::SetBasicParticleColor(Color color) {
    basicParticle->look.color = color;
}

void ColorTunnelPlayerParticleController::PlayDeathParticle() {
    // The burst takes the colour that the trail had last. The trail's own rate goes to 0, so that
    // no new particles follow.
    deathParticle->look.color = basicParticle->look.color;
    basicParticle->rate = 0;
    basicParticle->need<ColorTunnelWake>().set_enabled(false);
    deathParticle->burst(70);
}

void ColorTunnelWake::on_late_frame() {
    constexpr float piece = 0.35f;
    // Older places drift back with the pipe while the player stays at its depth, which stretches
    // the trail out behind.
    for (vec3& place : places_) place.z -= flight * Time::step();
    const vec3 start = transform().position();
    // The first place follows the player and the rest are fixed. Once the newest fixed one lags by
    // more than 0.35, the oldest moves to the front to be overwritten, and the former first
    // becomes fixed.
    if (start.z - places_[1].z > piece) std::rotate(places_.begin(), places_.end() - 1, places_.end());
    places_[0] = start;
}

void ColorTunnelWake::draw(Batch& batch, const View&) {
    const auto edge = [&](std::size_t i, float side) {
        // Half the width shrinks from 0.42 at the player to 0.03 at the last of the 14 places. The
        // colour divides by 13 instead, so it fades out completely there.
        const float left = 1 - static_cast<float>(i) / static_cast<float>(places_.size());
        // Square to the line from the axis, so the band lies flat along the wall. A place on the
        // axis itself would have no such direction.
        const vec3 along_wall = glm::normalize(vec3(-places_[i].y, places_[i].x, 0));
        return places_[i] + along_wall * (side * 0.42f * left);
    };
    const auto color = [&](std::size_t i) {
        const float left = 1 - static_cast<float>(i) / static_cast<float>(places_.size() - 1);
        return player->tint.with_alpha(0.8f * left);
    };
    for (std::size_t i = 0; i + 1 < places_.size(); ++i)
        batch.quad({edge(i, -1), edge(i, 1), edge(i + 1, 1), edge(i + 1, -1)},
                   {color(i), color(i), color(i + 1), color(i + 1)});
}

void ColorTunnelCamera::on_late_frame() {
    const vec3 place = player->transform().position();
    // 0 at the bottom of the pipe and 90 at positive x. The angle jumps from 180 to -180 at the
    // top, so the remainder finds the short way: from a roll of 175 to a wanted -175 the target is
    // 185.
    const float wanted = glm::degrees(std::atan2(place.x, -place.y));
    const float target = roll_ + std::remainder(wanted - roll_, 360.0f);
    roll_ = smooth_damp(roll_, target, roll_speed_, 0.16f, Time::step());
    const quat turn = from_degrees({0, 0, roll_});
    transform().set_position(turn * vec3(0, -0.5f, -7.4f));
    transform().set_rotation(turn * from_degrees({4, 0, 0}));
    Environment& air = need<Environment>();
    air.up = turn * vec3(0, 1, 0);
    air.sun_from = turn * vec3(-0.5f, 0.9f, -0.9f);
}

void ColorTunnelCamera::shake_it() {
    // Shakes the child, since on_late_frame sets this object's own transform anew.
    shake(object().child(0), 0.4f, 0.45f);
}

}  // namespace vt::shape_tunnel
