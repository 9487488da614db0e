/*
 * Ties a Bullet rigid body to the Transform of its object. The rigid body stands at the common
 * centre of the solid colliders, while before, now, shown and target are poses of the object;
 * put_rigid converts one way and end_move the other. A changed type, mass or inertia sets
 * rebuild_due, and rebuild then puts shape and mass together anew. begin_move belongs before a
 * step of the world and end_move after it; in between, velocity and turn_speed keep what a dynamic
 * body goes on with if move_to or turn_to has lent it other speeds.
 */
#include "engine/physics/body3.h"

#include <cmath>
#include <utility>

#include "engine/physics/space3.h"

namespace vt {
namespace {

// Slower bodies may fall asleep.
constexpr float sleeping_speed = 0.05f;

bool is_number(const Pose3& pose) {
    return vt::is_number(pose.position) && vt::is_number(pose.rotation);
}

quat turned(const quat& rotation, vec3 turn_speed, float seconds) {
    const float angle = glm::length(turn_speed) * seconds;
    // So short an axis cannot be normalized reliably. Otherwise the length of the speed gives the
    // angle and its direction the axis: (0, 0, 2) for 0.5 seconds turns by 1 radian about z.
    if (angle < 1e-7f) return rotation;
    return glm::normalize(glm::angleAxis(angle, glm::normalize(turn_speed)) * rotation);
}

float volume(const Form3& form) {
    // The results serve as weights for the common centre, so rough factors are enough, but a
    // negative size must not give a negative weight.
    const vec3 size = glm::abs(form.size);
    if (form.kind == Form3::Kind::ball) return size.x * size.x * size.x * 0.52f;
    if (form.kind == Form3::Kind::capsule) return size.x * size.x * size.y * 0.7f;
    return size.x * size.y * size.z;
}

}  // namespace

// It begins with mass 0 and the compound shape; rebuild gives it its real mass and shape.
Body3::Inner::Inner(Body3& owner) : owner(owner), rigid(0, nullptr, &parts) {
    Space3::mark(rigid, owner);
    rigid.setUserIndex(0);  // the layer of a body that has no solid part
    // Otherwise Bullet would give it the world's gravity when it is added; begin_move sets one
    // that includes gravity_scale.
    rigid.setFlags(rigid.getFlags() | BT_DISABLE_WORLD_GRAVITY);
    rigid.setSleepingThresholds(sleeping_speed, sleeping_speed);
}

Body3::Body3() : inner_(std::make_unique<Inner>(*this)) {}
Body3::~Body3() = default;

void Body3::on_enabled() {
    inner_->live = true;
    inner_->rebuild_due = true;
    inner_->goes = inner_->turns = false;
    inner_->version = transform().version();
    inner_->shown = {transform().position(), transform().rotation()};
    inner_->before = inner_->now = is_number(inner_->shown) ? inner_->shown : Pose3{};
    Space3::current().add(*this);
}

void Body3::on_disabled() {
    inner_->live = false;
    Space3::current().remove(*this);
    // The rigid body lives as long as the component, so speeds and forces would still be there
    // when it is enabled again.
    inner_->set_speeds(vec3(0), vec3(0));
    inner_->rigid.clearForces();
}

void Body3::Inner::set_speeds(vec3 new_velocity, vec3 new_turn_speed) {
    velocity = new_velocity;
    turn_speed = new_turn_speed;
    rigid.setLinearVelocity(to_bt(velocity));
    rigid.setAngularVelocity(to_bt(turn_speed));
}

void Body3::Inner::apply_fields() {
    // With NaN the comparison inside std::max is false, so this order of arguments gives 1e-4 for
    // it.
    owner.mass = std::max(1e-4f, owner.mass);
    if (type != owner.type) {
        // A body that becomes kinematic or fixed stops here; one that becomes dynamic is not
        // stopped.
        if (owner.type != BodyType::dynamic) set_speeds(vec3(0), vec3(0));
        type = owner.type;
        rebuild_due = true;
    }
    if (mass != owner.mass || inertia != owner.inertia) rebuild_due = true;
    // Bullet multiplies by these factors, so an axis that is not free gets 0 and is locked.
    const auto factor = [](glm::bvec3 free) { return btVector3(free.x, free.y, free.z); };
    rigid.setLinearFactor(factor(owner.moves_along));
    rigid.setAngularFactor(factor(owner.turns_about));
}

void Body3::Inner::rebuild(btDiscreteDynamicsWorld& world, const std::vector<Collider3*>& colliders) {
    apply_fields();
    // Cleared after apply_fields, which may just have set it; what it asks for is done below.
    rebuild_due = false;
    // Before it leaves the world, because its contacts go with it.
    Space3::current().wake_touching(rigid);
    // Bullet sorts a body by its type and the bounds of its shape when it is added, so it has to
    // be out while these change.
    if (rigid.isInWorld()) world.removeRigidBody(&rigid);

    solids.clear();
    kept.clear();
    while (parts.getNumChildShapes() > 0) parts.removeChildShapeByIndex(parts.getNumChildShapes() - 1);
    centre = vec3(0);
    float whole = 0;
    for (Collider3* collider : colliders) {
        const Collider3::Inner& part = *collider->inner_;
        if (part.body != &owner || part.trigger || !part.shape) continue;
        solids.push_back(collider);
        // Bullet holds bare pointers to the shapes; this keeps them alive for as long as the body
        // uses them.
        kept.push_back(part.shape);
        whole += volume(part.form);
        // Volumes 2 at x = 0 and 1 at x = 3 give the centre 3 / 3 = 1, and the two parts then lie
        // at -1 and 2 in the compound.
        centre += volume(part.form) * part.pose.position;
    }
    // Contacts do not turn the other types about a centre of mass, so their rigid body stands at
    // the origin of the object.
    centre = type == BodyType::dynamic && whole > 0 ? centre / whole : vec3(0);
    for (const Collider3* collider : solids) {
        const Collider3::Inner& part = *collider->inner_;
        parts.addChildShape(Pose3{part.pose.position - centre, part.pose.rotation}.bullet(),
                            part.shape.get());
    }

    // A lone shape that lies on the centre without a turn needs no compound around it.
    const bool simple = solids.size() == 1 && solids[0]->inner_->pose == Pose3{centre, {1, 0, 0, 0}};
    btCollisionShape* shape = simple ? kept[0].get() : &parts;
    rigid.setCollisionShape(shape);
    if (!solids.empty()) {
        // The first solid speaks for the whole body, because a rigid body has one layer, one
        // friction and one bounce.
        rigid.setUserIndex(solids[0]->inner_->layer);
        rigid.setFriction(solids[0]->material.friction);
        rigid.setRestitution(solids[0]->material.bounce);
    }
    mass = owner.mass;
    inertia = owner.inertia;
    btVector3 about_axes(mass / 6, mass / 6, mass / 6);  // that of a box of size 1
    if (inertia > 0)
        about_axes = {inertia, inertia, inertia};
    else if (!solids.empty() && type == BodyType::dynamic)
        shape->calculateLocalInertia(mass, about_axes);
    // Bullet takes a mass of 0 as the sign of a body that does not move by itself.
    rigid.setMassProps(type == BodyType::dynamic ? mass : 0, about_axes);
    // Read after setMassProps, which changes the static flag itself; flags read earlier would undo
    // that.
    const int flags = rigid.getCollisionFlags() & ~btCollisionObject::CF_KINEMATIC_OBJECT;
    rigid.setCollisionFlags(type == BodyType::kinematic ? flags | btCollisionObject::CF_KINEMATIC_OBJECT
                                                        : flags);
    // The centre may have shifted, so the rigid body has to shift for the object to stay where it
    // is. The inertia tensor depends on the turn and is updated after it.
    put_rigid(now);
    rigid.updateInertiaTensor();
    world.addRigidBody(&rigid);
    // The other types rest until begin_move finds that a kinematic one has somewhere to go.
    rigid.forceActivationState(type == BodyType::dynamic ? ACTIVE_TAG : ISLAND_SLEEPING);
    rigid.setDeactivationTime(0);
}

void Body3::Inner::put_rigid(const Pose3& pose) {
    const btTransform place = Pose3{pose * centre, pose.rotation}.bullet();
    rigid.setCenterOfMassTransform(place);
    // For a kinematic body Bullet would otherwise read the jump from the old place as speed and
    // pass it on to what it touches.
    rigid.setInterpolationWorldTransform(place);
}

void Body3::Inner::read_transform() {
    const Transform& transform = owner.transform();
    if (transform.version() == version) return;
    version = transform.version();
    const Pose3 pose{transform.position(), transform.rotation()};
    if (!is_number(pose)) {  // it stays where it is, and the Transform comes back
        // The bad pose goes into shown first, so that the old one differs from it and is really
        // written.
        write_transform(std::exchange(shown, pose));
        return;
    }

    // Only what was written counts: a game that sets x does not hold up the fall.
    bool moved = false;
    for (int i = 0; i < 3; ++i) {
        if (!written(pose.position[i], shown.position[i])) continue;
        // Setting before as well keeps the Transform from gliding to the written place.
        before.position[i] = now.position[i] = shown.position[i] = pose.position[i];
        moved = true;
    }
    // A turn is taken over as a whole, as parts of two quaternions do not make a turn.
    if (written(pose.rotation, shown.rotation)) {
        before.rotation = now.rotation = shown.rotation = pose.rotation;
        moved = true;
    }
    // Outside the world it is enough that now has changed: rebuild places the rigid body by it.
    if (!moved || !rigid.isInWorld()) return;
    put_rigid(now);
    Space3::current().world().updateSingleAabb(&rigid);
    if (type == BodyType::dynamic) rigid.activate();
    Space3::current().wake_touching(rigid);
}

void Body3::Inner::write_transform(const Pose3& pose) {
    if (pose == shown) return;
    Transform& transform = owner.transform();
    if (pose.position != shown.position) transform.set_position(pose.position);
    if (pose.rotation != shown.rotation) transform.set_rotation(pose.rotation);
    shown = pose;
    version = transform.version();
}

void Body3::Inner::begin_move(float step) {
    before = now;
    if (type == BodyType::dynamic) {
        // Dividing cannot turn the speed round, however great the drag. At speed 10, drag 1 and a
        // step of 0.02 it leaves 9.8.
        velocity = from_bt(rigid.getLinearVelocity()) / (1 + owner.drag * step);
        turn_speed = from_bt(rigid.getAngularVelocity()) / (1 + owner.turn_drag * step);
        speed_before = goes ? (target.position - now.position) / step : velocity;
        // The turn that leads from now to the target. It relies on the sign chosen in turn_to,
        // since the opposite one would give the long way round.
        const quat turn = target.rotation * glm::conjugate(now.rotation);
        turn_before = turns ? glm::axis(turn) * glm::angle(turn) / step : turn_speed;
        rigid.setLinearVelocity(to_bt(speed_before));
        rigid.setAngularVelocity(to_bt(turn_before));
        // Set before each step, so that a changed gravity or scale counts from the next one.
        rigid.setGravity(to_bt(Space3::current().gravity() * owner.gravity_scale));
        return;
    }
    if (type == BodyType::fixed) return;

    // Without a move_to or turn_to, a kinematic body gets its target from its own speeds.
    if (!goes) target.position = now.position + velocity * step;
    if (!turns) target.rotation = turned(now.rotation, turn_speed, step);
    speed_before = (target.position - now.position) / step;
    turn_before = turn_speed;
    if (target == now) {
        // Asleep, it would keep the speeds of the last step and go on carrying what stands on it.
        rigid.setLinearVelocity({0, 0, 0});
        rigid.setAngularVelocity({0, 0, 0});
        rigid.forceActivationState(ISLAND_SLEEPING);
        return;
    }
    // Bullet takes the speed with which it carries others from these two places.
    rigid.forceActivationState(ACTIVE_TAG);
    // These poses need no shift by the centre, which rebuild leaves at 0 for a kinematic body.
    rigid.setInterpolationWorldTransform(now.bullet());
    rigid.setWorldTransform(target.bullet());
}

void Body3::Inner::end_move() {
    if (type == BodyType::kinematic) {
        now = target;
    } else if (type == BodyType::dynamic && rigid.isActive()) {
        if (goes) rigid.setLinearVelocity(to_bt(velocity));
        if (turns) rigid.setAngularVelocity(to_bt(turn_speed));
        now.rotation = from_bt(rigid.getWorldTransform().getRotation());
        // Undoes put_rigid and needs the new rotation first. With the centre at (1, 0, 0), a
        // quarter turn about z and the rigid body at (5, 5, 0), the object is at (5, 4, 0).
        now.position = from_bt(rigid.getWorldTransform().getOrigin()) - now.rotation * centre;
    }
    goes = turns = false;
    write_transform(now);
}

vec3 Body3::position() {
    if (!inner_->live) return transform().position();
    // A place that a game has just written into the Transform counts at once, not from the next
    // step on.
    inner_->read_transform();
    return inner_->now.position;
}

vec3 Body3::velocity() const {
    // For a kinematic body begin_move clears Bullet's speed when it stands still, and Bullet works
    // out its own when it moves, so the field is what was asked for.
    return inner_->type == BodyType::dynamic ? from_bt(inner_->rigid.getLinearVelocity()) : inner_->velocity;
}
vec3 Body3::turn_speed() const {
    const bool dynamic = inner_->type == BodyType::dynamic;
    return glm::degrees(dynamic ? from_bt(inner_->rigid.getAngularVelocity()) : inner_->turn_speed);
}

void Body3::set_velocity(vec3 velocity) {
    if (!vt::is_number(velocity)) return;
    // Has to come first: if the type has changed, it may set the speeds to 0 and would wipe out
    // the new one.
    inner_->apply_fields();
    inner_->velocity = velocity;
    inner_->rigid.setLinearVelocity(to_bt(velocity));
    inner_->rigid.activate();
}

void Body3::set_turn_speed(vec3 degrees_a_second) {
    if (!vt::is_number(degrees_a_second)) return;
    inner_->apply_fields();
    inner_->turn_speed = glm::radians(degrees_a_second);
    inner_->rigid.setAngularVelocity(to_bt(inner_->turn_speed));
    inner_->rigid.activate();
}

// Gives the rigid body ready for a push, or null if there is nothing to push: not enabled, a value
// that is no number, or not dynamic. A rebuild that is due comes first, because an impulse is
// divided by the mass at once.
template <class... Values>
btRigidBody* Body3::pushable(Values... given) {
    if (!inner_->live || !(vt::is_number(given) && ...)) return nullptr;
    inner_->apply_fields();
    if (inner_->rebuild_due) Space3::current().catch_up(false);
    if (type != BodyType::dynamic) return nullptr;
    inner_->rigid.activate();
    return &inner_->rigid;
}

void Body3::add_force(vec3 force) {
    if (btRigidBody* rigid = pushable(force)) rigid->applyCentralForce(to_bt(force));
}
void Body3::add_torque(vec3 torque) {
    if (btRigidBody* rigid = pushable(torque)) rigid->applyTorque(to_bt(torque));
}
void Body3::add_impulse(vec3 impulse) {
    if (btRigidBody* rigid = pushable(impulse)) rigid->applyCentralImpulse(to_bt(impulse));
}
void Body3::add_turn_impulse(vec3 impulse) {
    if (btRigidBody* rigid = pushable(impulse)) rigid->applyTorqueImpulse(to_bt(impulse));
}

void Body3::move_to(vec3 position) {
    if (!vt::is_number(position)) return;
    inner_->goes = true;
    inner_->target.position = position;
    // Bullet does not move a sleeping body, and end_move would pass over it.
    wake_up();
}

void Body3::turn_to(const quat& rotation) {
    if (!vt::is_number(rotation)) return;
    // A quaternion and its negative are the same turn, so the sign is free to choose.
    inner_->turns = true;
    // The short way round.
    inner_->target.rotation = glm::dot(rotation, inner_->now.rotation) < 0 ? -rotation : rotation;
    wake_up();
}

bool Body3::asleep() const {
    return !inner_->live || !inner_->rigid.isActive();
}
void Body3::wake_up() {
    // Kinematic bodies are left out, as begin_move wakes them when they have a way to go.
    if (type == BodyType::dynamic) inner_->rigid.activate(true);
}

}  // namespace vt
