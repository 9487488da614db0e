/*
 * Moves a flock of birds around a leader. The master makes the birds and holds the settings that
 * they share. In each frame a bird looks for neighbours, mixes keeping apart, flying alike and
 * staying together into one heading, turns towards it and flies on.
 */
#include "games/action/flying/birds.h"

#include <cmath>
#include <glm/gtc/noise.hpp>

#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt::flying {
namespace {

/// Pushes away from a neighbour, the harder the nearer it is.
vec3 separation(vec3 place, vec3 neighbour, float reach) {
    const vec3 away = place - neighbour;
    const float distance = glm::length(away);
    // With a reach of 10, a neighbour at 4 pushes with 0.6. Two birds at the same place give no
    // direction, and dividing by 0 is avoided.
    return distance > 0 ? away * (glm::clamp(1 - distance / reach, 0.0f, 1.0f) / distance) : vec3(0);
}

vec3 direction_of(vec3 way) {
    return glm::dot(way, way) > 1e-8f ? glm::normalize(way) : vec3(0);
}

}  // namespace

quat random_turn() {
    while (true) {
        const quat turn(Random::real(-1, 1), Random::real(-1, 1), Random::real(-1, 1), Random::real(-1, 1));
        // Draws again outside the unit ball, as the corners of the cube would favour some turns;
        // very short draws would divide badly.
        const float length = glm::length(turn);
        if (length > 0.01f && length <= 1) return turn / length;
    }
}

Object& BoidMaster::Spawn() {
    return Spawn(transform().position() + Random::in_ball() * spawnRadius);
}

Object& BoidMaster::Spawn(vec3 position) {
    Object& bird = boidTemplate();
    bird.transform().set_position(position);
    // Only a quarter of the way to a random turn, so new birds roughly share the master's heading.
    bird.transform().set_rotation(glm::slerp(transform().rotation(), random_turn(), 0.25f));
    bird.need<BoidUnit>().master = *this;
    if (object().parent()) bird.set_parent(object().parent());
    return bird;
}

void BoidMaster::on_started() {
    for (int i = 0; i < spawnCount; ++i) Spawn();
}

vec3 BoidUnit::heading() const {
    // One list serves all birds and saves allocations, so heading must not run on two threads at
    // once.
    static std::vector<Collider3*> near;
    const vec3 place = transform().position();
    // The master counts as one neighbour, so even a lone bird is drawn to it.
    vec3 apart(0), alignment = master->transform().forward(), cohesion = master->transform().position();
    Physics3::in_ball(place, master->neighborDistance, near, {.layers = master->searchLayer});
    for (const Collider3* each : near) {
        if (&each->object() == &object()) continue;
        const Transform& neighbour = each->transform();
        apart += separation(place, neighbour.position(), master->neighborDistance);
        alignment += neighbour.forward();
        cohesion += neighbour.position();
    }
    // Where the search also finds the bird itself, the master takes its place in the count: three
    // found make two neighbours and the master.
    const float share = 1 / static_cast<float>(std::max<std::size_t>(near.size(), 1));
    return direction_of(apart + alignment * share + direction_of(cohesion * share - place));
}

void BoidUnit::on_frame() {
    const float step = Time::step();
    if (const vec3 way = heading(); way != vec3(0)) {
        const quat wanted = look_rotation(way);
        transform().set_rotation(
            glm::slerp(wanted, transform().rotation(), std::exp(-master->rotationCoefficient * step)));
    }
    const vec2 moment(static_cast<float>(Time::now()), Random::real(0, 10));
    // With a variation of 1 the speed lies between 0 and twice the set one; a larger variation
    // could make birds fly backwards.
    const float variation = glm::clamp(glm::perlin(moment), -1.0f, 1.0f) * master->speedVariation;
    transform().move_local({0, 0, master->speed * (1 + variation) * step});
}

}  // namespace vt::flying
