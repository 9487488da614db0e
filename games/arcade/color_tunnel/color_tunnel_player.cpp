/*
 * Steers the player round the tunnel and decides what a touch means. Keys and finger both end in
 * turn_by, which moves and turns the player together. on_trigger_enter sorts a touch into a token,
 * a ring already dealt with, a match, a forgiven mistake or the end of the run. The shape held in
 * playerMesh decides what matches, and passed_ keeps one ring from counting twice. Matches and
 * fatal mistakes are handed on to the game manager, which keeps the score.
 */
#include "games/arcade/color_tunnel/color_tunnel_player.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/color_tunnel/color_tunnel_game_manager.h"
#include "games/arcade/color_tunnel/color_tunnel_models.h"
#include "games/arcade/color_tunnel/color_tunnel_obstacles.h"
#include "games/arcade/color_tunnel/color_tunnel_view.h"
#include "games/common/notice.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::color_tunnel {
namespace {

/// Above the tunnel: beside the figure the words would lie on a shape that isn't meant.
void say_wrong() {
    show_notice(*ColorTunnelGameManager::Instance->RunningPanel, "不一样！", 1.5f);
}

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
    const float keys = computerSpeed * movementSpeed * Time::step();
    if (Input::held("a"))
        turn_by(keys);
    else if (Input::held("d"))
        turn_by(-keys);
}

void ColorTunnelPlayerMovement::follow_finger() {
    const Pointer& finger = Input::pointer();
    if (Time::scale() == 0) return;  // a finger that stays down steers on afterwards
    // The frame of release still counts, or the last bit of a swipe would be lost.
    if (!finger.down && !finger.released) return;
    const float screen = Surface::exists() ? Surface::current().height() : 1080;
    turn_by(swipe_degrees(finger.previous.x - finger.position.x, movementSpeed, screen));
}

void ColorTunnelPlayerMovement::turn_by(float degrees) {
    if (degrees == 0) return;
    // The position turns about the world's origin, so the tunnel's axis has to run through it
    // along forward. Turning the rotation by the same amount keeps the same side of the player
    // towards the axis, and normalizing stops rounding errors from adding up over many turns.
    const quat turn = glm::angleAxis(glm::radians(degrees), transform().forward());
    transform().set_position(turn * transform().position());
    transform().set_rotation(glm::normalize(turn * transform().rotation()));
}

void ColorTunnelCollision::on_started() {
    show(playerMesh, Random::pick(playerMaterials));
}

void ColorTunnelCollision::show(Shape shape, Color material) {
    playerMesh = shape;
    // The shape is the index, so meshes must follow the order of the enum.
    playerRenderer->mesh = meshes[static_cast<std::size_t>(shape)];
    playerRenderer->tint = material;
    playerRenderer->object().set_name(name_of(shape));
    playerRenderer->transform().set_local_degrees(shape_turn(tag_of(shape)));
}

void ColorTunnelCollision::on_trigger_enter(const Contact& contact) {
    if (gameIsOver) return;
    Object& other = contact.other;
    if (other.tag() == "Token") return take(other);
    // Once a ring has been passed or explained, its other shapes are ignored; without this a
    // neighbour of the matching shape could end the run.
    if (!is_shape(other.tag()) || passed_ == &ring_of(other)) return;
    if (other.tag() == tag_of(playerMesh)) return pass(other);
    const ColorTunnelMainObstacles* ring = ring_of(other).get<ColorTunnelMainObstacles>();
    if (ring && ring->forgives) return explain(other);
    ColorTunnelGameManager::Instance->end_run();
    say_wrong();
    mark_wrong(other);
    knock_away();
}

void ColorTunnelCollision::explain(Object& obstacle) {
    constexpr float seconds = 0.7f;
    passed_ = ring_of(obstacle);
    // The mark goes after 0.7 seconds here, while the one made at the end of a run is left
    // standing.
    destroy(mark_wrong(obstacle), seconds);
    punch_scale(object().child(0), -0.3f, 0.4f);
    first_of<ColorTunnelCamera>()->shake_it();
    say_wrong();
    hub::play("Wrong0");
}

Object& ColorTunnelCollision::mark_wrong(Object& obstacle) {
    obstacle.need<Model>().glow = 0.6f;
    punch_scale(obstacle, 0.3f, 0.4f);
    Object& mark = Object::make("Wrong");
    mark.add<Sprite>([this](Sprite& cross) {
        cross.picture = wrong;
        cross.size = vec2(1.1f);
    });
    mark.add<ColorTunnelMark>().obstacle = obstacle;
    ui::pop_up(mark);
    return mark;
}

void ColorTunnelCollision::knock_away() {
    constexpr float seconds = 0.75f;
    Object& shape = object().child(0);
    shape.need<Animator>().set_enabled(false);
    // Aside, so that it is seen beside what it met.
    const Transform& view = Camera::main()->transform();
    move_to_world(shape, transform().position() - view.right() * 2.1f - view.forward(), seconds)
        .ease(ease::out_cubic);
    turn_by(shape, 360, seconds).ease(ease::out_quad);
    // The eases keep the shape visible on its way: at half the time it is already 87.5% of the way
    // aside but has lost only 12.5% of its size.
    scale_to(shape, 0, seconds).ease(ease::in_cubic).then([&shape] { shape.set_active(false); });
}

void ColorTunnelCollision::pass(Object& obstacle) {
    passed_ = ring_of(obstacle);
    obstacle.need<ColorTunnelObstacle>().vanish();
    Collider3& collider = need<Collider3>();
    collider.set_enabled(false);
    // The delay has a name so that close can cancel it; otherwise a run that ends within this
    // tenth of a second would get its collider back.
    delay("EnableCollider", 0.1f, [&collider] { collider.set_enabled(true); });

    // Burst and wave take the old tint, so they have to come before show picks the next look. The
    // new shape may be the same as the old one.
    collisionParticle.color = playerRenderer->tint;
    throw_particles(transform().position() + vec3(0, 0, 0.3f), 30, collisionParticle);
    send_wave();
    show(static_cast<Shape>(Random::range(0, shape_count)), Random::pick(playerMaterials));
    need<ColorTunnelPlayerParticleController>().SetBasicParticleColor(playerRenderer->tint);
    object().child(0).need<Animator>().play("Change");
    ColorTunnelGameManager::Instance->add_point();
}

void ColorTunnelCollision::take(Object& token) {
    stars_in_row_.add();
    hub::play("TunnelToken", 1, stars_in_row_.pitch());
    // The sparks grow with the row and then level off: a count of 3 gives 18, and from 6 on it is
    // 24.
    throw_particles(transform().position() + vec3(0, 0, 0.3f), 12 + 2 * std::min(stars_in_row_.count(), 6),
                    tokenParticle);
    destroy(token);
    cancel("praise_row");
    delay("praise_row", 0.3f, [this] { praise_row(); });  // once, after its last star
}

void ColorTunnelCollision::praise_row() {
    const int stars = stars_in_row_.count();
    if (stars < 3 || gameIsOver) return;
    ColorTunnelGameManager::Instance->say(std::to_string(stars) + "连星！", 110, -1);
    if (stars > 3) praise_aloud();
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
    cancel("EnableCollider");
    need<Collider3>().set_enabled(false);
}

}  // namespace vt::color_tunnel
