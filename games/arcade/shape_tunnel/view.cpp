/*
 * Shows a flight through a pipe along z: particles, a fading ribbon, eyes that lead the steering
 * and a camera that rolls around the pipe. The late-frame methods read where the player stands and
 * smooth it with state they keep between frames. Ribbon and camera both measure x and y from the z
 * axis, so the pipe has to be centred on it.
 */
#include "games/arcade/shape_tunnel/view.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/shape_tunnel/player.h"

namespace vt::shape_tunnel {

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
    // The burst takes the trail's latest colour, so it fits even if SetBasicParticleColor was
    // called during the flight.
    deathParticle->look.color = basicParticle->look.color;
    basicParticle->rate = 0;
    basicParticle->need<ColorTunnelWake>().set_enabled(false);
    deathParticle->burst(70);
}

void ColorTunnelWake::on_late_frame() {
    constexpr float piece = 0.35f;
    for (vec3& place : places_) place.z -= flight * Time::step();
    const vec3 start = transform().position();
    // The rotation brings the oldest place to the front, where the next line overwrites it, and
    // the former head becomes places_[1]. Until the gap exceeds 0.35, the head simply stays on the
    // player. At a flight of 7, that adds a place about every 0.05 seconds.
    if (start.z - places_[1].z > piece) std::rotate(places_.begin(), places_.end() - 1, places_.end());
    places_[0] = start;
}

void ColorTunnelWake::draw(Batch& batch, const View&) {
    const std::size_t last = places_.size() - 1;
    // Falls from 1 at the head to 0 at the oldest place; width and opacity both follow it, so the
    // ribbon ends in a point.
    const auto left = [&](std::size_t i) { return 1 - i / static_cast<float>(last); };
    const auto edge = [&](std::size_t i, float side) {
        // Evened out: a finger moves in jerks.
        const vec3 place = (places_[i > 0 ? i - 1 : 0] + places_[i] + places_[std::min(i + 1, last)]) / 3.0f;
        // The direction from the axis, turned by 90 degrees: at (0, -3) it is (1, 0). A place on
        // the axis itself would have no direction.
        const vec3 along_wall = glm::normalize(vec3(-place.y, place.x, 0));
        return place + along_wall * (side * 0.42f * left(i));
    };
    const auto color = [&](std::size_t i) { return player->tint.with_alpha(0.8f * left(i)); };
    for (std::size_t i = 0; i < last; ++i)
        batch.quad({edge(i, -1), edge(i, 1), edge(i + 1, 1), edge(i + 1, -1)},
                   {color(i), color(i), color(i + 1), color(i + 1)});
}

void ColorTunnelFace::on_started() {
    rest_ = transform().local_position();
    last_place_ = object().parent()->transform().position();
    blink();
}

void ColorTunnelFace::blink() {
    transform().set_local_scale({1, 0.1f, 1});
    scale_to(object(), 1, 0.16f).ease(ease::in_quad);
    delay("blink", Random::real(1.5f, 4.5f), [this] { blink(); });
}

void ColorTunnelFace::on_late_frame() {
    const vec3 place = object().parent()->transform().position();
    // Keeps the division below finite when no time has passed.
    const float step = std::max(Time::step(), 1e-4f);
    const float sideways = glm::dot(place - std::exchange(last_place_, place), transform().right()) / step;
    // The eyes reach their limit of 0.16 at a sideways speed of about 5.3.
    look_ = smooth_damp(look_, glm::clamp(sideways * 0.03f, -0.16f, 0.16f), look_speed_, 0.1f, step);
    transform().set_local_position(rest_ + vec3(look_, 0, 0));
}

void ColorTunnelCamera::on_late_frame() {
    const vec3 place = player->transform().position();
    const float wanted = glm::degrees(std::atan2(place.x, -place.y));
    // Takes the shorter way round: from 170 to a wanted -170 the target is 190, not a turn back
    // through 0. So roll_ may grow past a full turn.
    const float target = roll_ + std::remainder(wanted - roll_, 360.0f);
    roll_ = smooth_damp(roll_, target, roll_speed_, 0.16f, Time::step());
    rush_ *= std::exp(-3.5f * Time::step());
    // Rush and shake act on the child, since this object's own place is set anew below in each
    // late frame.
    object().child(0).need<Camera>().field_of_view = 60 + rush_;

    sway_ = move_towards(sway_, swaying ? 1 : 0, Time::step());
    const float sway = sway_ * 6 * std::sin(static_cast<float>(Time::now()) * 0.7f);

    const quat turn = from_degrees({0, 0, roll_ + sway});
    // From above, so that the player doesn't hide the shape straight ahead of it.
    transform().set_position(turn * vec3(0, 0.9f, -7.4f));
    transform().set_rotation(turn * from_degrees({8, 0, 0}));
    Environment& air = need<Environment>();
    // Up and sun turn with the view, so the light keeps its direction on the screen while the
    // camera rolls.
    air.up = turn * vec3(0, 1, 0);
    air.sun_from = turn * vec3(-0.5f, 0.9f, -0.9f);
}

void ColorTunnelCamera::shake_it() {
    shake(object().child(0), 0.4f, 0.45f);
}

}  // namespace vt::shape_tunnel
