/*
 * Answers questions about what lies in a ball, in a box or along a ray in the 3D world. The ball
 * and the box become Bullet shapes for find_in, which gathers the overlapping colliders in the
 * order of their making. A ray uses a tiny ball to learn what holds its start, then collects the
 * hits on all others and keeps the nearest of each collider.
 */
#include "engine/physics/physics3.h"

#include <algorithm>

#include "engine/physics/space3.h"

namespace vt {
namespace {

// Longer rays are cut to this. An infinite length would otherwise give a way that is infinite, or
// not a number along an axis where the direction is 0.
constexpr float longest_ray = 1e5f;

bool is_in(const std::vector<Collider3*>& colliders, const Collider3& collider) {
    return std::find(colliders.begin(), colliders.end(), &collider) != colliders.end();
}

void find_in(btCollisionShape& shape, const Pose3& pose, std::vector<Collider3*>& found, const Seen& seen) {
    found.clear();
    Space3& space = Space3::current();
    space.show_to_queries();
    // Exists for this one query; the shape stays the caller's and has to outlive the call.
    btCollisionObject there;
    there.setCollisionShape(&shape);
    there.setWorldTransform(pose.bullet());
    space.each_overlapping(
        there, [&](const Collider3& collider) { return is_seen(collider, seen); },
        [&](Collider3& collider) { found.push_back(&collider); });
    std::sort(found.begin(), found.end(),
              [](const Collider3* a, const Collider3* b) { return a->number() < b->number(); });
}

struct RayGathering3 : btCollisionWorld::RayResultCallback {
    std::vector<Hit>& found;
    const std::vector<Collider3*>& at_start;
    const Seen& seen;
    vec3 from;
    vec3 way;

    RayGathering3(std::vector<Hit>& found, const std::vector<Collider3*>& at_start, const Seen& seen,
                  vec3 from, vec3 way)
        : found(found), at_start(at_start), seen(seen), from(from), way(way) {}

    // Takes the place of Bullet's own test of groups and masks, so only seen and the colliders at
    // the start decide what the ray can meet.
    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider3& collider =
            Space3::collider_of(*static_cast<btCollisionObject*>(proxy->m_clientObject));
        return is_seen(collider, seen) && !is_in(at_start, collider);
    }
    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool in_world) override {
        const btCollisionObject& object = *result.m_collisionObject;
        // The normal may come in the object's own axes. It is a direction, so it is turned by the
        // basis but not moved.
        const btVector3 normal = in_world ? result.m_hitNormalLocal
                                          : object.getWorldTransform().getBasis() * result.m_hitNormalLocal;
        // way holds both direction and length: a fraction of 0.25 on a way 8 long gives a hit at
        // distance 2.
        found.push_back({&Space3::collider_of(object), from + way * result.m_hitFraction, from_bt(normal),
                         glm::length(way) * result.m_hitFraction});
        // The closest fraction is never lowered, so Bullet goes on to report what lies behind this
        // hit.
        return 1;
    }
};

}  // namespace

void Physics3::set_gravity(vec3 gravity) {
    Space3::current().set_gravity(gravity);
}

void Physics3::ray_all(vec3 from, vec3 direction, float length, std::vector<Hit>& found, const Seen& seen) {
    static std::vector<Collider3*> at_start;
    found.clear();
    // A ball this small stands for the point, so a collider that the start barely misses can count
    // as holding it.
    in_ball(from, 1e-3f, at_start, seen);
    const bool moves = length > 0 && glm::length(direction) > 0;
    const vec3 ahead = moves ? glm::normalize(direction) : vec3(0);
    if (seen.start)
        for (Collider3* collider : at_start) found.push_back({collider, from, -ahead, 0});
    // What holds the start then remains in the order of making, without the sorting below.
    if (!moves) return;
    const vec3 way = ahead * std::min(length, longest_ray);
    RayGathering3 gathering(found, at_start, seen, from, way);
    Space3::current().view().rayTest(to_bt(from), to_bt(from + way), gathering);
    keep_nearest_of_each(found);
}

Hit Physics3::ray(vec3 from, vec3 direction, float length, const Seen& seen) {
    static std::vector<Hit> found;
    ray_all(from, direction, length, found, seen);
    return found.empty() ? Hit{} : found.front();
}

void Physics3::in_ball(vec3 centre, float radius, std::vector<Collider3*>& found, const Seen& seen) {
    btSphereShape ball(radius);
    find_in(ball, {centre}, found, seen);
}

void Physics3::in_box(vec3 centre, vec3 size, const quat& rotation, std::vector<Collider3*>& found,
                      const Seen& seen) {
    // Bullet wants half the extents: a size of (2, 4, 6) becomes (1, 2, 3).
    btBoxShape box(to_bt(size / 2.0f));
    find_in(box, {centre, rotation}, found, seen);
}

}  // namespace vt
