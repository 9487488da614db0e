/*
 * Steps the Bullet world and keeps a second one, `view_`, in which a probe of each collider with a
 * shape answers rays, look-ups and trigger tests. A fixed step takes over changes, moves the
 * bodies, reads contacts from Bullet's manifolds, finds triggers through the probes and then tells
 * of both. The probes are shared: queries want them where bodies are shown, triggers where the
 * simulation has them, so place_probes() has to run before either use. The space is made by the
 * first call of current() and lasts until end().
 */
#include "engine/physics/space3.h"

#include <BulletCollision/CollisionDispatch/btManifoldResult.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

#include <cmath>

#include "engine/scene/time.h"

namespace vt {
namespace {

std::unique_ptr<Space3> current_space3;

// Bullet sets both pools aside at the start and goes to the heap for what doesn't fit, so 512
// saves memory without being a limit.
btDefaultCollisionConstructionInfo small_pools() {
    btDefaultCollisionConstructionInfo info;
    info.m_defaultMaxPersistentManifoldPoolSize = 512;
    info.m_defaultMaxCollisionAlgorithmPoolSize = 512;
    return info;
}

// Restitutions of 0.8 and 0 give 0.8, where Bullet's own product would give 0 and no bounce.
btScalar livelier_bounce(const btCollisionObject* a, const btCollisionObject* b) {
    return std::max(a->getRestitution(), b->getRestitution());
}
// 0.4 and 0.9 give 0.6; a side without friction makes the whole contact slide.
btScalar mean_friction(const btCollisionObject* a, const btCollisionObject* b) {
    return std::sqrt(a->getFriction() * b->getFriction());
}

/// Leaves out pairs of layers that ignore each other. The layer of a body is that of its first solid part.
void near(btBroadphasePair& pair, btCollisionDispatcher& dispatcher, const btDispatcherInfo& info) {
    const auto layer = [](const btBroadphaseProxy* proxy) {
        return static_cast<const btCollisionObject*>(proxy->m_clientObject)->getUserIndex();
    };
    if (LayerPairs::meet(layer(pair.m_pProxy0), layer(pair.m_pProxy1))) {
        btCollisionDispatcher::defaultNearCallback(pair, dispatcher, info);
    } else if (pair.m_algorithm) {
        // The pair may have met before its layers were told to ignore each other. Its algorithm
        // holds the old contact, which would otherwise live on. The memory is the dispatcher's, so
        // it is destroyed by hand and given back rather than deleted.
        pair.m_algorithm->~btCollisionAlgorithm();
        dispatcher.freeCollisionAlgorithm(pair.m_algorithm);
        pair.m_algorithm = nullptr;
    }
}

/// Whether two shapes meet, without the cost of finding out how deep.
bool convex_overlap(const btConvexShape& a, const btTransform& place_a, const btConvexShape& b,
                    const btTransform& place_b) {
    btVector3 guess = place_a.getOrigin() - place_b.getOrigin();
    // The search needs a direction to start in, and shapes with the same origin give none.
    if (guess.fuzzyZero()) guess = {1, 0, 0};
    btGjkEpaSolver2::sResults result;
    if (!btGjkEpaSolver2::Distance(&a, place_a, &b, place_b, guess, result))
        return result.status != btGjkEpaSolver2::sResults::Separated;
    // The distance is measured between the shapes without their margins, so a gap up to both
    // margins still counts as meeting. Bullet's sphere is a point with its radius as margin: two
    // of radius 1 with centres 1.9 apart meet, as 1.9 <= 2.
    return result.distance <= a.getMargin() + b.getMargin();
}

}  // namespace

Space3& Space3::current() {
    if (!current_space3) current_space3 = std::make_unique<Space3>();
    return *current_space3;
}
Space3* Space3::if_any() {
    return current_space3.get();
}
void Space3::end() {
    current_space3.reset();
}

Space3::Space3()
    : configuration_(small_pools()),
      dispatcher_(&configuration_),
      world_(&dispatcher_, &boxes_, &solver_, &configuration_),
      view_(&dispatcher_, &view_boxes_, &configuration_) {
    configuration_.setPlaneConvexMultipointIterations();  // or boxes sink into endless ground
    // These two callbacks are global to Bullet, not settings of this world.
    gCalculateCombinedRestitutionCallback = livelier_bounce;
    gCalculateCombinedFrictionCallback = mean_friction;
    dispatcher_.setNearCallback(near);
    view_boxes_.m_deferedcollide = true;  // nobody asks it for pairs
    // A step then refreshes the boxes of awake objects only; whoever moves a sleeping one has to
    // update its box.
    world_.setForceUpdateAllAabbs(false);
    // Slower impacts don't bounce, which lets things come to rest: one at 0.4 stops, one at 0.6
    // may bounce.
    world_.getSolverInfo().m_restitutionVelocityThreshold = 0.5f;
    world_.setGravity(to_bt(default_gravity));
}

Space3::~Space3() = default;

void Space3::begin_frame() {
    for (Body3* body : bodies_) {
        body->inner_->read_transform();
        body->inner_->write_transform(body->inner_->now);
    }
}

void Space3::fixed_step() {
    const float step = Time::fixed_step();
    catch_up(true);
    for (Body3* body : bodies_) body->inner_->begin_move(step);
    // With 0 substeps Bullet takes the time as one step of just that length, without saving up
    // time or interpolating by itself.
    world_.stepSimulation(step, 0);
    for (Body3* body : bodies_) body->inner_->end_move();
    gather_contacts();
    gather_triggers();
    contacts_.tell();
}

void Space3::show_between(float share) {
    for (Body3* body : bodies_) {
        Body3::Inner& inner = *body->inner_;
        if (!body->interpolated || inner.before == inner.now) continue;
        // A callback of the last step may have moved it by hand.
        inner.read_transform();
        // Unlike the mixed angles in 2D, slerp takes the shorter way round.
        inner.write_transform({glm::mix(inner.before.position, inner.now.position, share),
                               glm::slerp(inner.before.rotation, inner.now.rotation, share)});
    }
}

void Space3::catch_up(bool fields_too) {
    for (Body3* body : bodies_) {
        body->inner_->read_transform();
        if (fields_too) body->inner_->apply_fields();
    }
    for (Collider3* collider : colliders_) collider->inner_->follow(fields_too);
    // Comes after the colliders have followed, as the rigid body is made of their shapes.
    for (Body3* body : bodies_)
        if (body->inner_->rebuild_due) body->inner_->rebuild(world_, colliders_);
}

void Space3::show_to_queries() {
    catch_up(false);
    place_probes(true);
}

void Space3::place_probes(bool as_shown) {
    for (Collider3* collider : colliders_) {
        Collider3::Inner& inner = *collider->inner_;
        if (!inner.shape) continue;
        Pose3 pose = inner.pose;
        if (inner.body) {
            const Body3::Inner& body = *inner.body->inner_;
            // A collider with a body keeps its pose against that body: one at (0, 1, 0) on an
            // unturned body at (5, 0, 0) stands at (5, 1, 0).
            pose = (as_shown ? body.shown : body.now) * pose;
        }
        const btTransform place = pose.bullet();
        if (place == inner.probe.getWorldTransform()) continue;
        inner.probe.setWorldTransform(place);
        // `view_` is not stepped, so a moved probe's box has to be updated here or searches would
        // look in the old place.
        view_.updateSingleAabb(&inner.probe);
    }
}

void Space3::add(Body3& body) {
    bodies_.push_back(&body);
    // The |= keeps a mark that was set earlier and not yet dealt with.
    for (Collider3* collider : colliders_) collider->inner_->lost |= body.carries(collider->object());
}

void Space3::remove(Body3& body) {
    std::erase(bodies_, &body);
    for (Collider3* collider : colliders_)
        if (collider->inner_->body == &body) collider->inner_->lost = true;
    // Has to come before the removal, which throws away the manifolds that tell who touches the
    // body.
    wake_touching(body.inner_->rigid);
    if (body.inner_->rigid.isInWorld()) world_.removeRigidBody(&body.inner_->rigid);
}

void Space3::remove(Collider3& collider) {
    std::erase(colliders_, &collider);
    collider.inner_->leave_body();
}

void Space3::set_gravity(vec3 gravity) {
    if (!vt::is_number(gravity) || gravity == gravity_) return;
    gravity_ = gravity;
    for (Body3* body : bodies_) body->wake_up();
}

// Manifolds exist for pairs whose boxes are close, so neighbours that don't quite touch may wake
// too.
void Space3::wake_touching(const btCollisionObject& object) {
    for (int i = 0; i < dispatcher_.getNumManifolds(); ++i) {
        const btPersistentManifold& manifold = *dispatcher_.getManifoldByIndexInternal(i);
        if (manifold.getBody0() == &object) manifold.getBody1()->activate();
        if (manifold.getBody1() == &object) manifold.getBody0()->activate();
    }
}

// The user pointer has no type, and the second index tells which one it is. Ask is_body() before
// casting it.
void Space3::mark(btCollisionObject& object, Body3& body) {
    object.setUserPointer(&body);
    object.setUserIndex2(1);
}

void Space3::mark(btCollisionObject& object, Collider3& collider) {
    object.setUserPointer(&collider);
    object.setUserIndex2(0);
}

Space3::Side Space3::side_of(const btCollisionObject& object, int part, int index) {
    if (!is_body(object)) return {collider_of(object), nullptr};
    const Body3::Inner& body = *static_cast<const Body3*>(object.getUserPointer())->inner_;
    // Triangles of a mesh overwrite the part's index with their own.
    const bool known = part == -1 && index >= 0 && index < static_cast<int>(body.solids.size());
    // With three solids, part -1 and index 2 give the third; triangle 57 of a mesh, with part 0,
    // gives the first. A touching body must have at least one solid.
    return {*body.solids[known ? static_cast<std::size_t>(index) : 0], &body};
}

void Space3::gather_contacts() {
    for (int i = 0; i < dispatcher_.getNumManifolds(); ++i) {
        const btPersistentManifold& manifold = *dispatcher_.getManifoldByIndexInternal(i);
        // Points are looked at singly, since one manifold between two bodies can hold touches of
        // different colliders.
        for (int k = 0; k < manifold.getNumContacts(); ++k) {
            const btManifoldPoint& contact = manifold.getContactPoint(k);
            const Side a = side_of(*manifold.getBody0(), contact.m_partId0, contact.m_index0);
            const Side b = side_of(*manifold.getBody1(), contact.m_partId1, contact.m_index1);
            if (!Contacts::anybody_hears(a.collider) && !Contacts::anybody_hears(b.collider)) continue;
            const vec3 point = from_bt(contact.getPositionWorldOnB());
            // Bullet's normal on B already points towards A, so it isn't turned round as in 2D.
            contacts_.add(a.collider, b.collider, false, point, from_bt(contact.m_normalWorldOnB),
                          b.speed_at(point) - a.speed_at(point));
        }
    }
}

vec3 Space3::Side::speed_at(vec3 point) const {
    if (!body) return vec3(0);
    // Uses speeds from before the step, because the solver has already changed the current ones.
    // Turning counts from the centre of weight: a turn of (0, 0, 2) adds (0, 2, 0) at a point (1,
    // 0, 0) away from it.
    return body->speed_before + glm::cross(body->turn_before, point - body->before * body->centre);
}

void Space3::gather_triggers() {
    place_probes(false);
    for (Collider3* trigger : colliders_) {
        const Collider3::Inner& own = *trigger->inner_;
        if (!own.trigger || !own.shape) continue;
        const bool heard = Contacts::anybody_hears(*trigger);
        const auto meets = [&](const Collider3& other) {
            const Collider3::Inner& its = *other.inner_;
            // The check for null matters: two colliders without bodies would otherwise pass for
            // one thing.
            const bool one_thing =
                &other.object() == &trigger->object() || (own.body && own.body == its.body);
            // Two triggers find each other once.
            const bool found_already = its.trigger && other.number() < trigger->number();
            return !one_thing && !found_already && LayerPairs::meet(own.layer, its.layer) &&
                   (heard || Contacts::anybody_hears(other));
        };
        each_overlapping(trigger->inner_->probe, meets,
                         [&](Collider3& other) { contacts_.add(*trigger, other, true); });
    }
}

void Space3::find_near(const btCollisionObject& object) {
    struct Asker : btBroadphaseAabbCallback {
        std::vector<btCollisionObject*>& near;
        explicit Asker(std::vector<btCollisionObject*>& near) : near(near) {}
        bool process(const btBroadphaseProxy* proxy) override {
            near.push_back(static_cast<btCollisionObject*>(proxy->m_clientObject));
            return true;
        }
    } asker(near_);
    // The list is reused between searches. A `wanted` or `take` that searched again would change
    // it under the loop in each_overlapping().
    near_.clear();
    btVector3 low, high;
    object.getCollisionShape()->getAabb(object.getWorldTransform(), low, high);
    view_boxes_.aabbTest(low, high, asker);
}

bool Space3::overlap(btCollisionObject& a, btCollisionObject& b) {
    const btCollisionShape& one = *a.getCollisionShape();
    const btCollisionShape& two = *b.getCollisionShape();
    // Two convex shapes need just a distance; others, such as meshes and compounds, go through
    // Bullet's full contact test.
    if (one.isConvex() && two.isConvex())
        return convex_overlap(static_cast<const btConvexShape&>(one), a.getWorldTransform(),
                              static_cast<const btConvexShape&>(two), b.getWorldTransform());

    struct Answer : btCollisionWorld::ContactResultCallback {
        bool touching = false;
        btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                                 const btCollisionObjectWrapper*, int, int) override {
            // Points with a gap between the shapes don't count, and don't undo a touch found
            // earlier.
            touching |= point.getDistance() <= 0;
            return 0;
        }
    } answer;
    view_.contactPairTest(&a, &b, answer);
    return answer.touching;
}

}  // namespace vt
