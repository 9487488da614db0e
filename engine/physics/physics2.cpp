/*
 * Answers questions about what lies at a point, in a circle or along a ray in the 2D world. Points
 * and circles go through find_near, which takes the fixtures near a box, applies an exact test and
 * puts the front-most collider first. A ray first asks all_at what holds its start, then gathers
 * every other hit and keeps the nearest of each collider. The single-result calls take the first
 * entry of the full lists.
 */
#include "engine/physics/physics2.h"

#include <algorithm>

#include "engine/physics/space2.h"

namespace vt {
namespace {

// A collider with several fixtures is found several times. Sorting by address brings its copies
// together for unique; the second sort gives the order that callers see.
void put_front_first(std::vector<Collider2*>& found) {
    std::sort(found.begin(), found.end());
    found.erase(std::unique(found.begin(), found.end()), found.end());
    std::sort(found.begin(), found.end(),
              [](const Collider2* a, const Collider2* b) { return in_front_of(*a, *b); });
}

/// All colliders whose fixtures pass a test, among those near a box.
template <class Test>
void find_near(const b2AABB& box, std::vector<Collider2*>& found, const Seen& seen, Test test) {
    found.clear();
    // found is empty by now, so a place that isn't a number gives no colliders and never reaches
    // the tree.
    if (!vt::is_number(from_b2(box.lowerBound)) || !vt::is_number(from_b2(box.upperBound))) return;
    Space2& space = Space2::current();
    space.show_to_queries();
    space.each_near(box, [&](b2Fixture& fixture) {
        Collider2& collider = Space2::collider_of(fixture);
        if (is_seen(collider, seen) && test(fixture)) found.push_back(&collider);
    });
    put_front_first(found);
}

struct RayGathering2 : b2RayCastCallback {
    std::vector<Hit>& found;
    const std::vector<Collider2*>& at_start;
    const Seen& seen;
    float length;

    RayGathering2(std::vector<Hit>& found, const std::vector<Collider2*>& at_start, const Seen& seen,
                  float length)
        : found(found), at_start(at_start), seen(seen), length(length) {}

    float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal,
                        float fraction) override {
        Collider2& collider = Space2::collider_of(*fixture);
        const bool holds_start = std::find(at_start.begin(), at_start.end(), &collider) != at_start.end();
        // ray_all has dealt with those at the start: they are in the list with distance 0, or left
        // out if seen.start is off.
        if (!holds_start && is_seen(collider, seen))
            found.push_back(
                {&collider, vec3(from_b2(point), 0), vec3(from_b2(normal), 0), fraction * length});
        // 1 keeps the ray at full length, so that Box2D reports all fixtures on it. They come in
        // no fixed order and are sorted afterwards.
        return 1;
    }
};

}  // namespace

void Physics2::set_gravity(vec2 gravity) {
    Space2::current().set_gravity(gravity);
}

void Physics2::ray_all(vec2 from, vec2 direction, float length, std::vector<Hit>& found, const Seen& seen) {
    static std::vector<Collider2*> at_start;
    found.clear();
    all_at(from, at_start, seen);
    const bool moves = length > 0 && glm::length(direction) > 0;
    // Without a length or a direction this stays 0, so end falls on from and only what holds the
    // start is returned.
    const vec2 ahead = moves ? glm::normalize(direction) : vec2(0);
    if (seen.start)
        for (Collider2* collider : at_start) found.push_back({collider, vec3(from, 0), vec3(-ahead, 0), 0});
    length = std::min(length, 1e5f);
    const vec2 end = from + ahead * length;
    // At x = 1e8 a float can't take up a step of 1, so end equals from, and Box2D's ray cast needs
    // a length above 0. Written with a negation, the test also stops values that aren't numbers.
    if (!(glm::distance(from, end) > 0)) return;  // also where it is too short for the numbers
    RayGathering2 gathering(found, at_start, seen, length);
    Space2::current().world().RayCast(&gathering, to_b2(from), to_b2(end));
    keep_nearest_of_each(found);
}

Hit Physics2::ray(vec2 from, vec2 direction, float length, const Seen& seen) {
    static std::vector<Hit> found;
    ray_all(from, direction, length, found, seen);
    return found.empty() ? Hit{} : found.front();
}

Collider2* Physics2::at(vec2 point, const Seen& seen) {
    static std::vector<Collider2*> found;
    all_at(point, found, seen);
    return found.empty() ? nullptr : found.front();
}

void Physics2::all_at(vec2 point, std::vector<Collider2*>& found, const Seen& seen) {
    const b2Vec2 there = to_b2(point);
    // A box without extent picks the candidates, and TestPoint then decides by the real shape.
    find_near({there, there}, found, seen, [&](b2Fixture& fixture) { return fixture.TestPoint(there); });
}

void Physics2::in_circle(vec2 centre, float radius, std::vector<Collider2*>& found, const Seen& seen) {
    b2CircleShape circle;
    circle.m_p = to_b2(centre);
    circle.m_radius = radius;
    // The centre is already in m_p, so the circle's transform must not move it again.
    b2Transform here;
    here.SetIdentity();
    b2AABB box;
    circle.ComputeAABB(&box, here, 0);
    find_near(box, found, seen, [&](b2Fixture& fixture) {
        return b2TestOverlap(&circle, 0, fixture.GetShape(), 0, here, fixture.GetBody()->GetTransform());
    });
}

}  // namespace vt
