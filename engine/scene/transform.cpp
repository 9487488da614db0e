/*
 * Converts between degrees, quaternions and directions, and derives an object's place in the world
 * from its local values and its parent's. The setters for the world work out a local value and
 * hand it to the local setters, which call changed() to mark the object and all below it as stale.
 * The matrix itself is rebuilt only when world() is next asked for.
 */
#include "engine/scene/transform.h"

#include <cmath>

#include "engine/scene/object.h"

namespace vt {

quat from_degrees(vec3 degrees) {
    const vec3 half = glm::radians(degrees) * 0.5f;
    // About z alone the other two factors are the identity, so this equals the full product.
    if (half.x == 0 && half.y == 0) return {std::cos(half.z), 0, 0, std::sin(half.z)};
    const quat x(std::cos(half.x), std::sin(half.x), 0, 0);
    const quat y(std::cos(half.y), 0, std::sin(half.y), 0);
    const quat z(std::cos(half.z), 0, 0, std::sin(half.z));
    return y * x * z;
}

vec3 to_degrees(const quat& turn) {
    // With x, y and z as the angles, forward.y is -sin x, forward.x / forward.z is tan y, and
    // right.y / up.y is tan z.
    const vec3 right = turn * vec3(1, 0, 0);
    const vec3 up = turn * vec3(0, 1, 0);
    const vec3 forward = turn * vec3(0, 0, 1);
    // Rounding can push the value past 1, where asin gives NaN.
    const float x = std::asin(glm::clamp(-forward.y, -1.0f, 1.0f));
    // At x = 90 or 270, y and z turn about the same line: z is taken as 0 and y gets the whole
    // turn.
    const bool straight_up_or_down = std::abs(forward.y) > 0.99999f;
    const float y = straight_up_or_down ? std::atan2(-right.z, right.x) : std::atan2(forward.x, forward.z);
    const float z = straight_up_or_down ? 0 : std::atan2(right.y, up.y);
    vec3 degrees = glm::degrees(vec3(x, y, z));
    for (int i = 0; i < 3; ++i) {
        if (degrees[i] < 0) degrees[i] += 360;
        if (degrees[i] >= 360) degrees[i] = 0;  // a hair below 0 rounds up to it
    }
    return degrees;
}

quat look_rotation(vec3 forward, vec3 up) {
    if (glm::length(forward) < 1e-9f) return {1, 0, 0, 0};
    const vec3 ahead = glm::normalize(forward);
    vec3 right = glm::cross(up, ahead);
    if (glm::length(right) < 1e-6f) right = glm::cross(vec3(0, 0, ahead.y > 0 ? -1 : 1), ahead);
    right = glm::normalize(right);
    return glm::normalize(glm::quat_cast(glm::mat3(right, glm::cross(ahead, right), ahead)));
}

void Transform::changed() {
    stale_ = true;
    ++version_;
    // Goes on below children that are stale already, since their versions must rise too.
    for (const auto& child : owner_.children()) child->transform().changed();
}

void Transform::refresh() const {
    const glm::mat3 turn = glm::mat3_cast(rotation_);
    const mat4 local(vec4(turn[0] * scale_.x, 0), vec4(turn[1] * scale_.y, 0), vec4(turn[2] * scale_.z, 0),
                     vec4(position_, 1));
    const Object* parent = owner_.parent();
    // The parent's world() refreshes itself first, so a stale chain is rebuilt from the top down.
    world_ = parent ? parent->transform().world() * local : local;
    stale_ = false;
}

quat Transform::rotation() const {
    const Object* parent = owner_.parent();
    return parent ? parent->transform().rotation() * rotation_ : rotation_;
}

vec3 Transform::scale() const {
    if (!owner_.parent()) return scale_;
    // Taking the turn out of the matrix leaves the scale on the diagonal: 3 below an unturned
    // parent of 2 gives 6.
    const glm::mat3 unturned = glm::transpose(glm::mat3_cast(rotation())) * glm::mat3(world());
    return {unturned[0][0], unturned[1][1], unturned[2][2]};
}

void Transform::set_position(vec3 position) {
    const Object* parent = owner_.parent();
    if (!parent) return set_local_position(position);
    const Transform& base = parent->transform();
    // The determinant is the product of the three scales; an even scale of 0.000001 is the limit.
    if (std::abs(glm::determinant(glm::mat3(base.world()))) > 1e-18f)
        return set_local_position(base.to_local(position));
    // Below a parent that is scaled to nothing, every place is the parent's: keep the offset without its
    // scale.
    set_local_position(glm::conjugate(base.rotation()) * (position - base.position()));
}

void Transform::set_rotation(const quat& rotation) {
    const Object* parent = owner_.parent();
    set_local_rotation(parent ? glm::normalize(glm::conjugate(parent->transform().rotation()) * rotation)
                              : rotation);
}

void Transform::look_at(vec3 point, vec3 up) {
    // A point at the object's own position gives no direction, and the turn becomes the identity.
    set_rotation(look_rotation(point - position(), up));
}

}  // namespace vt
