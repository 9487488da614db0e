/*
 * Sends rings and tokens down the pipe and clears them away. The spawner builds each one asleep,
 * places it where it stands itself and hands its push to the obstacles inside; each obstacle then
 * pushes its own body once and coasts. A ring's own object does not fly: it turns its children and
 * goes when they are gone. The wall is pushed once too, but is moved back by whole periods.
 */
#include "games/arcade/shape_tunnel/obstacles.h"

#include <cmath>
#include <utility>

#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/shape_tunnel/models.h"
#include "games/arcade/shape_tunnel/player.h"

namespace vt::shape_tunnel {
namespace {

bool run_is_over() {
    return ColorTunnelCollision::Instance->gameIsOver;
}

}  // namespace

void ColorTunnelObstacle::on_started() {
    rb = need<Body3>();
    // Pushed before the turn below, because forward() follows the object's own rotation.
    rb->add_force(transform().forward() * -movementSpeed);
    // Comes before shape_turn(), which has to go by the tag drawn here.
    if (object().tag() == tag_of(Shape::prism)) ChooseShape();
    transform().turn(shape_turn(object().tag()));
}

void ColorTunnelObstacle::ChooseShape() {
    if (obstMeshes.empty()) return;
    const int drawn = Random::range(0, static_cast<int>(obstMeshes.size()));
    need<Model>().mesh = obstMeshes[drawn];
    if (drawn >= shape_count) return;
    object().set_tag(tag_of(static_cast<Shape>(drawn)));
    object().set_name(name_of(static_cast<Shape>(drawn)));
}

void ColorTunnelObstacle::on_frame() {
    transform().turn({0, rotationSpeed * Time::step(), 0});
    if (transform().position().z < -shape_radius) vanish();
    if (stoppedMoving || !run_is_over()) return;
    rb->set_velocity(vec3(0));
    stoppedMoving = true;
}

void ColorTunnelObstacle::vanish() {
    if (std::exchange(vanishing, true)) return;
    // Not to nothing, or the catcher would miss it.
    scale_to(object(), 0.02f, 0.15f).ease(ease::in_quad);
}

void ColorTunnelMainObstacles::SetRotation() {
    // Of 0 to 3 only 1 and 2 turn the ring, one each way.
    randomRot = Random::range(0, 4);
    rotationSpeed = Random::range(rotationSpeedMin, rotationSpeedMax);
}

void ColorTunnelMainObstacles::on_frame() {
    const float way = randomRot == 1 ? 1.0f : randomRot == 2 ? -1.0f : 0.0f;
    if (way != 0) transform().turn({0, 0, way * rotationSpeed * Time::step()});
    if (object().child_count() <= 1) destroy(object());
}

void ColorTunnelSpawner::Spawn() {
    send(Random::pick(obstacles));
    // The ring and the token use the same interval, so shrink() comes last: at 2 s the token
    // leaves after 1 s, halfway to the next ring.
    delay("Spawn", times.timeBetweenSpawns, [this] { Spawn(); });
    if (Random::range(0, tokenSpawnFrequency) == 0)
        delay("SpawnToken", times.timeBetweenSpawns * 0.5f, [this] { SpawnToken(); });
    times.shrink();
}

void ColorTunnelSpawner::SpawnToken() {
    send(token).transform().set_degrees({0, 0, Random::real(0, 360)});
}

Object& ColorTunnelSpawner::send(const Template& build) {
    Object& sent = build_asleep(build);
    sent.transform().set_position(transform().position());
    for (ColorTunnelObstacle* obstacle : sent.all_in_children<ColorTunnelObstacle>())
        obstacle->movementSpeed = movementSpeed;
    return sent;
}

void ColorTunnelPipeMove::on_started() {
    // At 20 units a second this is 26.4 units, four periods of 6.6.
    constexpr float seconds = 1.32f;
    startPos = transform().position();
    need<Body3>().add_force(transform().forward() * -movementSpeed);
    delay(
        "SetBackToStartPos", seconds, [this] { SetBackToStartPos(); }, seconds);
}

void ColorTunnelPipeMove::on_fixed_step() {
    if (!std::exchange(due_, false)) return;
    // The call comes up to a frame late: only whole periods can't be seen.
    const float periods = std::round((startPos.z - transform().position().z) / pipe_period);
    // After 27 units, 4.09 rounds to 4: the wall moves back 26.4 and keeps the 0.6 it flew too
    // far.
    transform().move({0, 0, periods * pipe_period});
}

void ColorTunnelPipeMove::StopPipes() {
    cancel("SetBackToStartPos");
    need<Body3>().set_velocity(vec3(0));
}

void ColorTunnelObjectDestroyer::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Pipe") destroy(contact.other);
}

}  // namespace vt::shape_tunnel
