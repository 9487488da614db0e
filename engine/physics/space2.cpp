/*
 * Steps the Box2D world and carries poses both ways between it and the Transforms of objects. A
 * fixed step takes over changed Transforms and fields, moves the bodies, gathers what touches and
 * tells of it at the end, when Box2D no longer locks the world. The bodies stand either where the
 * simulation has them or where queries are shown them; `shown_` tells which, and stepping needs
 * the first. Triggers are kept out of Box2D's contacts and found by a separate search.
 */
#include "engine/physics/space2.h"

#include <cmath>

#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr int velocity_rounds = 8;
constexpr int position_rounds = 3;

Space2* current_space = nullptr;

vec3 flat(const b2Vec2& v) {
    return {v.x, v.y, 0};
}

}  // namespace

Pose2 pose_of(const Transform& transform) {
    const vec3 position = transform.position();
    // The upward axis keeps the angle steady while an object turns about its own height, as spinning coins
    // do.
    const vec3 up = transform.up();
    const vec3 right = transform.right();
    // Where up points nearly along z it has no angle in the plane, so right takes over. A quarter
    // turn to the left gives up (-1, 0), and atan2(1, 0) is 90 degrees.
    const bool usable = up.x * up.x + up.y * up.y > 1e-6f;
    return {vec2(position), usable ? std::atan2(-up.x, up.y) : std::atan2(right.y, right.x)};
}

Space2::Space2() : world_(to_b2(default_gravity)) {
    current_space = this;
    world_.SetContactFilter(&filter_);
    world_.SetContactListener(this);
}

Space2::~Space2() {
    current_space = nullptr;
}
// A Space2 has to exist by now: unlike Space3, none is made on demand.
Space2& Space2::current() {
    return *current_space;
}

void Space2::begin_frame() {
    stand_as_simulated();
    for (Body2* body : bodies_) {
        body->read_transform();
        body->write_transform(body->now_);
    }
}

void Space2::fixed_step() {
    const float step = Time::fixed_step();
    catch_up(true);
    // A query since the last step may have left bodies at their shown poses; stepping from there
    // would set them back on their way.
    stand_as_simulated();
    for (Body2* body : bodies_) body->begin_move(step);
    world_.Step(step, velocity_rounds, position_rounds);
    for (Body2* body : bodies_) body->end_move(step);
    gather_contacts();
    gather_triggers();
    contacts_.tell();
}

void Space2::show_between(float share) {
    stand_as_simulated();
    for (Body2* body : bodies_) {
        if (!body->interpolated || body->before_ == body->now_) continue;
        // A callback of the last step may have moved it by hand.
        body->read_transform();
        const Pose2& a = body->before_;
        const Pose2& b = body->now_;
        // The angle is mixed as a plain number, without wrapping: halfway from 3 to 3.4 radians is
        // 3.2.
        body->write_transform({glm::mix(a.position, b.position, share), glm::mix(a.angle, b.angle, share)});
    }
}

void Space2::catch_up(bool fields_too) {
    for (Body2* body : bodies_) {
        body->read_transform();
        if (fields_too) body->apply_fields();
    }
    // Bodies are read before colliders follow, and weighed last, since following may change what
    // they are made of.
    for (Collider2* collider : colliders_) collider->follow(fields_too);
    for (Body2* body : bodies_)
        if (!body->weighed_) body->weigh();
}

void Space2::show_to_queries() {
    catch_up(false);
    if (shown_) return;
    // Set before the loop, because place() picks the pose by it.
    shown_ = true;
    for (Body2* body : bodies_) place(*body);
}

void Space2::stand_as_simulated() {
    if (!shown_) return;
    shown_ = false;
    for (Body2* body : bodies_) place(*body);
}

void Space2::place(Body2& body) {
    const Pose2& pose = shown_ ? body.shown_ : body.now_;
    // SetTransform also moves the fixtures in the broad phase, so a body that already stands there
    // is left alone.
    if (from_b2(body.body_->GetPosition()) == pose.position && body.body_->GetAngle() == pose.angle) return;
    body.body_->SetTransform(to_b2(pose.position), pose.angle);
}

void Space2::set_gravity(vec2 gravity) {
    // Setting the same gravity again must not wake what rests.
    if (!is_number(gravity) || gravity == from_b2(world_.GetGravity())) return;
    world_.SetGravity(to_b2(gravity));
    for (Body2* body : bodies_) body->wake_up();
}

void Space2::add(Body2& body) {
    bodies_.push_back(&body);
    for (Collider2* collider : colliders_)
        if (body.carries(collider->object())) collider->lost_ = true;
}

void Space2::remove(Body2& body) {
    std::erase(bodies_, &body);
    for (Collider2* collider : colliders_)
        if (collider->holder_ == body.body_) collider->let_go();
}

b2Body* Space2::add_holder(const Pose2& pose) {
    b2BodyDef def;
    def.position = to_b2(pose.position);
    def.angle = pose.angle;
    return world_.CreateBody(&def);
}

void Space2::wake_touching(b2Body& body) {
    for (b2ContactEdge* edge = body.GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
}

bool Space2::Filter::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    // Goes by the values the fixtures were built with, not by fields changed since. Refusing
    // triggers here keeps them from pushing; gather_triggers() finds them.
    const Collider2& one = collider_of(*a);
    const Collider2& two = collider_of(*b);
    return !one.built_.trigger && !two.built_.trigger && LayerPairs::meet(one.built_.layer, two.built_.layer);
}

void Space2::add_contact(b2Contact& contact) {
    Collider2& own = collider_of(*contact.GetFixtureA());
    Collider2& other = collider_of(*contact.GetFixtureB());
    if (!Contacts::anybody_hears(own) && !Contacts::anybody_hears(other)) return;
    b2WorldManifold manifold;
    contact.GetWorldManifold(&manifold);
    const auto speed_there = [&](b2Body& body) {
        const auto* moved = reinterpret_cast<const Body2*>(body.GetUserData().pointer);
        if (!moved) return vec2(0);
        // The arm reaches from where the body was before the step to the first contact point. With
        // an arm of (2, 0) and a turn speed of 3, turning adds (0, 6). A holder without a Body2
        // counts as standing still.
        const vec2 arm = from_b2(manifold.points[0]) - moved->before_.position;
        return moved->velocity_ + moved->turn_speed_ * vec2(-arm.y, arm.x);
    };
    const vec2 velocity = speed_there(*other.holder_) - speed_there(*own.holder_);
    // Box2D's normal points from A to B. It is turned round to point from `other` to `own`, and
    // the velocity is that of `other` as seen from `own`.
    contacts_.add(own, other, false, flat(manifold.points[0]), -flat(manifold.normal), vec3(velocity, 0));
}

// Contacts that begin and end within one step are gathered here.
void Space2::BeginContact(b2Contact* contact) {
    add_contact(*contact);
}

void Space2::gather_contacts() {
    for (b2Contact* contact = world_.GetContactList(); contact; contact = contact->GetNext())
        if (contact->IsTouching()) add_contact(*contact);
}

// Leaves out a collider's own object and holder. Of triggers numbered 3 and 5, the pair passes
// when 3 searches and is refused when 5 does.
bool Space2::meet_as_trigger(const Collider2& trigger, const Collider2& other) {
    if (&trigger == &other || trigger.holder_ == other.holder_ || &trigger.object() == &other.object())
        return false;
    // Two triggers find each other once.
    if (other.built_.trigger && other.number() < trigger.number()) return false;
    return LayerPairs::meet(trigger.built_.layer, other.built_.layer);
}

void Space2::gather_triggers() {
    for (Collider2* trigger : colliders_) {
        if (!trigger->built_.trigger || !trigger->holder_) continue;
        const bool heard = Contacts::anybody_hears(*trigger);
        const b2Transform& place = trigger->holder_->GetTransform();
        for (b2Fixture* own = trigger->holder_->GetFixtureList(); own; own = own->GetNext()) {
            // A holder may carry the fixtures of several colliders.
            if (&collider_of(*own) != trigger) continue;
            b2AABB box;
            own->GetShape()->ComputeAABB(&box, place, 0);
            // The boxes give candidates only, so the exact shape test comes last, after the
            // cheaper questions of layers and listeners.
            each_near(box, [&](b2Fixture& fixture) {
                Collider2& other = collider_of(fixture);
                if (meet_as_trigger(*trigger, other) && (heard || Contacts::anybody_hears(other)) &&
                    b2TestOverlap(own->GetShape(), 0, fixture.GetShape(), 0, place,
                                  fixture.GetBody()->GetTransform()))
                    contacts_.add(*trigger, other, true);
            });
        }
    }
}

}  // namespace vt
