/*
 * Turns steering into a circling of the pipe's axis and decides what a touch means. Fingers and
 * keys both end in turn_by(). A touch is judged by tag: a token is taken, the player's own shape
 * gives a point and a new shape, another shape ends the run. The obstacles read gameIsOver, which
 * close() sets, and stop flying.
 */
#include "games/arcade/shape_tunnel/player.h"

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/models.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/view.h"
#include "hub/game.h"

namespace vt::shape_tunnel {

void ColorTunnelPlayerMovement::on_started() {
    // The first child has to be the one with the animator, here and in pass().
    object().child(0).need<Animator>().play("Fly");
}

void ColorTunnelPlayerMovement::on_frame() {
    follow_fingers();
    // With 4 and 30 that is 120 degrees a second.
    const float keys = computerSpeed * movementSpeed * Time::step();
    if (Input::held("a"))
        turn_by(keys);
    else if (Input::held("d"))
        turn_by(-keys);
}

void ColorTunnelPlayerMovement::follow_fingers() {
    // Swipes are not scaled by Time::step() as the keys are, so a pause has to be checked here.
    if (Time::scale() == 0) return;  // a finger that stays down steers on afterwards
    const float screen = Surface::exists() ? Surface::current().height() : 1080;
    for (const Pointer& finger : Input::touches())
        turn_by(swipe_degrees(finger.previous.x - finger.position.x, movementSpeed, screen));
}

void ColorTunnelPlayerMovement::turn_by(float degrees) {
    if (degrees == 0) return;
    const quat turn = glm::angleAxis(glm::radians(degrees), transform().forward());
    // The axis runs through the origin, so the distance to it stays: a quarter turn takes (0,
    // -3.1, 0) to (-3.1, 0, 0). The rotation turns along, which keeps the same side towards the
    // wall.
    transform().set_position(turn * transform().position());
    transform().set_rotation(glm::normalize(turn * transform().rotation()));
}

void ColorTunnelCollision::on_started() {
    // Only the colour is drawn: the first shape is the sphere that playerMesh starts with,
    // whatever mesh the scene gave the body.
    show(playerMesh, Random::pick(playerMaterials));
}

void ColorTunnelCollision::show(Shape shape, Color material) {
    playerMesh = shape;
    playerRenderer->mesh = meshes[static_cast<std::size_t>(shape)];
    playerRenderer->tint = material;
    playerRenderer->object().set_name(name_of(shape));
    playerRenderer->transform().set_local_degrees(shape_turn(tag_of(shape)));
}

void ColorTunnelCollision::on_trigger_enter(const Contact& contact) {
    if (gameIsOver) return;
    Object& other = contact.other;
    if (other.tag() == "Token") return take(other);
    // It touches the player still when that can meet things again.
    if (!is_shape(other.tag()) || passed_ == &other) return;
    if (other.tag() == tag_of(playerMesh)) return pass(other);
    ColorTunnelGameManager::Instance->end_run();
    other.need<Model>().glow = 0.6f;
    punch_scale(other, 0.3f, 0.4f);
}

void ColorTunnelCollision::pass(Object& obstacle) {
    // The shape may change below, and this obstacle would then count as a wrong one. In the 0.1 s
    // without collider it flies 2 units, but a head-on meeting lasts 2.44, twice 0.74 + 0.48.
    passed_ = obstacle;
    obstacle.need<ColorTunnelObstacle>().vanish();
    // Before the particles and the wave, which take their colour from the new tint.
    show(static_cast<Shape>(Random::range(0, shape_count)), Random::pick(playerMaterials));
    need<ColorTunnelPlayerParticleController>().SetBasicParticleColor(playerRenderer->tint);
    Collider3& collider = need<Collider3>();
    collider.set_enabled(false);
    delay("EnableCollider", 0.1f, [&collider] { collider.set_enabled(true); });
    object().child(0).need<Animator>().play("Change");
    ColorTunnelGameManager::Instance->add_point();
    collisionParticle.color = playerRenderer->tint;
    throw_particles(transform().position() + vec3(0, 0, 0.3f), 30, collisionParticle);
    send_wave();
}

void ColorTunnelCollision::take(Object& token) {
    hub::play("TunnelToken");
    destroy(token);
    throw_particles(transform().position() + vec3(0, 0, 0.3f), 16, tokenParticle);
}

void ColorTunnelCollision::send_wave() {
    constexpr float seconds = 0.45f;
    Model& ring = Model::make("Wave", wave, nullptr, transform().position());
    ring.tint = playerRenderer->tint.with_alpha(0.9f);
    ring.rim = 0;
    scale_to(ring.object(), 3.2f, seconds).ease(ease::out_cubic);
    change_value(ring, 0.9f, 0, seconds, [&ring](float alpha) { ring.tint.a = alpha; });
    destroy(ring.object(), seconds);
}

void ColorTunnelCollision::close() {
    gameIsOver = true;
    // Otherwise a point scored just before would switch the collider on again.
    cancel("EnableCollider");
    need<Collider3>().set_enabled(false);
}

}  // namespace vt::shape_tunnel
