/*
 * Ties a Box2D body to the Transform of its object. before_ and now_ are the simulated poses
 * around the last fixed step, and shown_ is what the Transform was last known to say, so that a
 * difference from it counts as written by a game. begin_move belongs before a step of the world
 * and end_move after it, since the first lends the body speeds that the second takes back.
 * apply_fields copies changed fields over and clears weighed_ when weigh has to set the mass
 * again.
 */
#include "engine/physics/body2.h"

#include <cmath>
#include <utility>

#include "engine/physics/space2.h"

namespace vt {
namespace {

constexpr float full_turn = 2 * b2_pi;

b2BodyType kind_of(BodyType type) {
    if (type == BodyType::dynamic) return b2_dynamicBody;
    return type == BodyType::kinematic ? b2_kinematicBody : b2_staticBody;
}

quat turn_about_z(float angle) {
    return {std::cos(angle / 2), 0, 0, std::sin(angle / 2)};
}

bool is_number(const Pose2& pose) {
    // Named with vt:: because this overload hides the outer ones in here.
    return vt::is_number(pose.position) && vt::is_number(pose.angle);
}

}  // namespace

void Body2::on_enabled() {
    version_ = transform().version();
    shown_ = pose_of(transform());
    // A Transform that holds NaN gives a body at the origin with angle 0, so that no NaN gets into
    // the world.
    before_ = now_ = is_number(shown_) ? shown_ : Pose2{};
    // What is left of the turn without the angle about z, such as a tilt about x. write_transform
    // puts it back behind the new angle.
    facing_ = turn_about_z(-now_.angle) * transform().rotation();
    weighed_ = false;
    move_ = {};

    b2BodyDef def;
    def.type = kind_of(type);
    def.position = to_b2(now_.position);
    def.angle = now_.angle;
    // Speeds that were set while there was no body have been kept in these fields and start it
    // off.
    def.linearVelocity = to_b2(velocity_);
    def.angularVelocity = turn_speed_;
    def.userData.pointer = reinterpret_cast<uintptr_t>(this);
    body_ = Space2::current().world().CreateBody(&def);
    apply_fields();
    Space2::current().add(*this);
}

void Body2::on_disabled() {
    if (!body_) return;
    Space2::current().remove(*this);
    Space2::current().world().DestroyBody(body_);
    body_ = nullptr;
    // Enabled again, it starts at rest unless new speeds are set before.
    velocity_ = {};
    turn_speed_ = 0;
}

void Body2::apply_fields() {
    // SetType and SetFixedRotation make Box2D work out its own mass data, so weigh must set ours
    // again.
    if (body_->GetType() != kind_of(type)) {
        body_->SetType(kind_of(type));
        weighed_ = false;
    }
    // The two mean opposite things, so being equal means that they disagree.
    if (body_->IsFixedRotation() == turns) {
        body_->SetFixedRotation(!turns);
        weighed_ = false;
    }
    // Box2D gives other types the mass 0, which would not match the field.
    if (type == BodyType::dynamic && (body_->GetMass() != mass || weighed_inertia_ != inertia))
        weighed_ = false;
    // Gravity does not move a sleeping body, so a new scale has to wake it.
    if (body_->GetGravityScale() != gravity_scale) body_->SetAwake(true);
    body_->SetGravityScale(gravity_scale);
    body_->SetLinearDamping(drag);
    body_->SetAngularDamping(turn_drag);
    body_->SetBullet(fast);
}

void Body2::weigh() {
    weighed_ = true;
    weighed_inertia_ = inertia;
    if (type != BodyType::dynamic) return;
    b2MassData all{0, b2Vec2(0, 0), 0};
    for (b2Fixture* fixture = body_->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        if (fixture->IsSensor()) continue;
        b2MassData one;
        fixture->GetShape()->ComputeMass(&one, 1);
        all.mass += one.mass;
        all.center += one.mass * one.center;
        all.I += one.I;
    }
    // The field itself is clamped, so that apply_fields finds it equal to GetMass later. This
    // order of arguments also turns NaN into 1e-4, as the comparison with it is false.
    mass = std::min(std::max(1e-4f, mass), 1e8f);
    if (all.mass > 0) {
        all.center *= 1 / all.mass;
        all.I *= mass / all.mass;
    } else {
        all.I = mass / 6;  // that of a box of size 1
    }
    all.mass = mass;
    // Box2D counts it about the object's origin.
    if (inertia > 0) all.I = inertia + mass * b2Dot(all.center, all.center);
    // Small parts far from the middle: rounding must not leave less than nothing to turn.
    all.I = std::max(all.I, mass * (1.00001f * b2Dot(all.center, all.center) + 1e-6f));
    body_->SetMassData(&all);
}

void Body2::read_transform() {
    if (transform().version() == version_) return;
    version_ = transform().version();
    const Pose2 pose = pose_of(transform());
    if (!is_number(pose)) {  // it stays where it is, and the Transform comes back
        // With the bad pose in shown_, the old one compares as different and is really written.
        write_transform(std::exchange(shown_, pose));
        return;
    }

    // Only what was written counts: a game that sets x does not hold up the fall.
    bool moved = false;
    for (int i = 0; i < 2; ++i) {
        if (!written(pose.position[i], shown_.position[i])) continue;
        // before_ changes too, or the Transform would glide from the old place to the written one.
        before_.position[i] = now_.position[i] = shown_.position[i] = pose.position[i];
        moved = true;
    }
    // From 3.1 to -3.1 the way is 0.083, not -6.2, and an angle that has gone through several
    // turns keeps its count.
    const float turned = std::remainder(pose.angle - shown_.angle, full_turn);
    if (std::abs(turned) > 1e-5f) {
        shown_.angle += turned;
        before_.angle = now_.angle = shown_.angle;
        moved = true;
    }
    // Taken anew even if nothing moved in the plane: the game may have tilted the object.
    facing_ = turn_about_z(-shown_.angle) * transform().rotation();
    if (!moved) return;
    Space2::current().place(*this);
    body_->SetAwake(true);
    Space2::wake_touching(*body_);
}

void Body2::write_transform(const Pose2& pose) {
    if (pose == shown_) return;
    if (pose.position != shown_.position)
        transform().set_position(vec3(pose.position, transform().position().z));
    if (pose.angle != shown_.angle) transform().set_rotation(turn_about_z(pose.angle) * facing_);
    shown_ = pose;
    // Noted after writing, so that read_transform does not take this change for one of the game's.
    version_ = transform().version();
}

void Body2::begin_move(float step) {
    before_ = now_;
    if (move_.position || move_.angle) {
        // The speed from before is kept for end_move. Going 1 unit in a step of 0.02 needs a speed
        // of 50, with which the body would otherwise fly on.
        move_.velocity = from_b2(body_->GetLinearVelocity());
        move_.turn_speed = body_->GetAngularVelocity();
        if (move_.position) body_->SetLinearVelocity(to_b2((move_.target.position - now_.position) / step));
        if (move_.angle) body_->SetAngularVelocity((move_.target.angle - now_.angle) / step);
    }
    velocity_ = from_b2(body_->GetLinearVelocity());
    turn_speed_ = body_->GetAngularVelocity();
}

void Body2::end_move(float step) {
    now_ = {from_b2(body_->GetPosition()), body_->GetAngle()};
    // Box2D cuts long ways short.
    if (type == BodyType::kinematic && glm::length(velocity_) * step > b2_maxTranslation) {
        // Contacts do not push a kinematic body, so speed times step is its whole way.
        now_.position = before_.position + velocity_ * step;
        Space2::current().place(*this);
    }
    if (move_.position) body_->SetLinearVelocity(to_b2(move_.velocity));
    if (move_.angle) body_->SetAngularVelocity(move_.turn_speed);
    move_ = {};
    write_transform(now_);
}

vec2 Body2::position() {
    if (!body_) return vec2(transform().position());
    read_transform();
    return now_.position;
}

vec2 Body2::velocity() const {
    return body_ ? from_b2(body_->GetLinearVelocity()) : velocity_;
}
float Body2::turn_speed() const {
    return glm::degrees(body_ ? body_->GetAngularVelocity() : turn_speed_);
}

void Body2::set_velocity(vec2 velocity) {
    if (!vt::is_number(velocity)) return;
    if (!body_) {
        velocity_ = velocity;
        return;
    }
    // A static b2Body ignores speeds, so a type changed just before has to count first.
    apply_fields();
    body_->SetLinearVelocity(to_b2(velocity));
}

void Body2::set_turn_speed(float degrees_a_second) {
    if (!vt::is_number(degrees_a_second)) return;
    if (!body_) {
        turn_speed_ = glm::radians(degrees_a_second);
        return;
    }
    apply_fields();
    body_->SetAngularVelocity(glm::radians(degrees_a_second));
}

template <class... Values>
bool Body2::ready(Values... given) {
    if (!body_ || !(vt::is_number(given) && ...)) return false;
    apply_fields();
    if (!weighed_) Space2::current().catch_up(false);
    return true;
}

void Body2::add_force(vec2 force) {
    if (ready(force)) body_->ApplyForceToCenter(to_b2(force), true);
}
void Body2::add_torque(float torque) {
    if (ready(torque)) body_->ApplyTorque(torque, true);
}
void Body2::add_impulse(vec2 impulse) {
    if (ready(impulse)) body_->ApplyLinearImpulseToCenter(to_b2(impulse), true);
}

void Body2::move_to(vec2 position) {
    if (!vt::is_number(position)) return;
    move_.position = true;
    move_.target.position = position;
}

void Body2::turn_to(float degrees) {
    if (!vt::is_number(degrees)) return;
    move_.angle = true;
    // The short way round.
    move_.target.angle = now_.angle + std::remainder(glm::radians(degrees) - now_.angle, full_turn);
}

bool Body2::asleep() const {
    return !body_ || !body_->IsAwake();
}
void Body2::wake_up() {
    if (body_) body_->SetAwake(true);
}

}  // namespace vt
