/*
 * Ties Box2D bodies together in two stages. Switching a joint on only registers it with the space;
 * tie makes it once the bodies it needs exist, and leaves the kind to make. Each make calls fill
 * first and then gives both anchors in the space of their own body.
 */
#include "engine/physics/joint2.h"

#include "engine/physics/space2.h"

namespace vt {
namespace {

vec2 place_on(const Ref<Body2>& other, vec2 anchor) {
    return other ? vec2(other->transform().to_world(vec3(anchor, 0))) : anchor;
}

}  // namespace

void Joint2::on_enabled() {
    Space2::current().add(*this);
}

void Joint2::on_disabled() {
    Space2::current().remove(*this);
    if (joint_) Space2::current().world().DestroyJoint(joint_);
    // Lets tie make a new joint, with the fields as they are then, after the next switching on.
    joint_ = nullptr;
}

void Joint2::tie() {
    // An unset other leads to the ground body below, but one that is gone leaves the joint unmade.
    if (joint_ || other.gone()) return;
    const Body2* own = get<Body2>();
    const bool waits_for_other = other && !other->body_;
    if (!own || !own->body_ || waits_for_other) return;
    const vec2 at = vec2(transform().to_world(vec3(anchor, 0)));
    Space2& space = Space2::current();
    joint_ = make(space.world(), *own->body_, other ? *other->body_ : space.ground(), at);
}

void Joint2::fill(b2JointDef& def, b2Body& own, b2Body& its) const {
    def.bodyA = &its;
    def.bodyB = &own;
    def.collideConnected = tied_touch;
    def.userData.pointer = reinterpret_cast<uintptr_t>(this);
}

b2Joint* HingeJoint2::make(b2World& world, b2Body& own, b2Body& its, vec2 at) const {
    b2RevoluteJointDef def;
    fill(def, own, its);
    def.localAnchorA = its.GetLocalPoint(to_b2(at));
    def.localAnchorB = own.GetLocalPoint(to_b2(at));
    // Box2D takes B's angle less A's less this one, so the pose at tying counts as 0. With the own
    // body at 50 degrees and the other at 20 this is 30, and a highest of 10 lets the own one turn
    // to 60.
    def.referenceAngle = own.GetAngle() - its.GetAngle();
    def.enableLimit = limited;
    def.lowerAngle = glm::radians(lowest);
    def.upperAngle = glm::radians(highest);
    def.enableMotor = motor_torque > 0;
    def.motorSpeed = glm::radians(motor_speed);
    def.maxMotorTorque = motor_torque;
    return world.CreateJoint(&def);
}

b2Joint* DistanceJoint2::make(b2World& world, b2Body& own, b2Body& its, vec2 at) const {
    const vec2 there = place_on(other, other_anchor);
    b2DistanceJointDef def;
    fill(def, own, its);
    def.localAnchorA = its.GetLocalPoint(to_b2(there));
    def.localAnchorB = own.GetLocalPoint(to_b2(at));
    def.length = length < 0 ? glm::distance(at, there) : length;
    def.maxLength = def.length;
    // Equal limits make a stiff rod; with 0 below, only the greatest distance is held.
    def.minLength = rope ? 0 : def.length;
    return world.CreateJoint(&def);
}

b2Joint* SpringJoint2::make(b2World& world, b2Body& own, b2Body& its, vec2 at) const {
    const vec2 there = place_on(other, other_anchor);
    b2DistanceJointDef def;
    fill(def, own, its);
    def.localAnchorA = its.GetLocalPoint(to_b2(there));
    def.localAnchorB = own.GetLocalPoint(to_b2(at));
    def.length = length < 0 ? glm::distance(at, there) : length;
    // The limits on length keep Box2D's defaults, so the spring alone holds the distance. Its
    // stiffness is worked out from the masses that the two bodies have now.
    b2LinearStiffness(def.stiffness, def.damping, frequency, damping, &its, &own);
    return world.CreateJoint(&def);
}

}  // namespace vt
