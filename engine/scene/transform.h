#pragma once

#include <cstdint>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace vt {

using glm::mat4;
using glm::quat;
using glm::vec2;
using glm::vec3;
using glm::vec4;

class Object;

/// The turn by degrees about x, y and z (applied in the order z, x, y), for the left-handed axes x right, y
/// up, z into the screen.
quat from_degrees(vec3 degrees);
/// The angles about x, y and z, each in [0, 360), that from_degrees turns back into this turn.
vec3 to_degrees(const quat& turn);
/// The turn that looks along `forward` with `up` upwards.
quat look_rotation(vec3 forward, vec3 up = {0, 1, 0});

/// Where an object stands: position, turn and scale against its parent, and what follows from them in the
/// world.
class Transform {
  public:
    explicit Transform(Object& owner) : owner_(owner) {}

    const vec3& local_position() const { return position_; }
    const quat& local_rotation() const { return rotation_; }
    const vec3& local_scale() const { return scale_; }
    vec3 local_degrees() const { return to_degrees(rotation_); }
    void set_local_position(vec3 position) {
        position_ = position;
        changed();
    }
    void set_local_rotation(const quat& rotation) {
        rotation_ = rotation;
        changed();
    }
    void set_local_scale(vec3 scale) {
        scale_ = scale;
        changed();
    }
    void set_local_scale(float scale) { set_local_scale(vec3(scale)); }
    void set_local_degrees(vec3 degrees) { set_local_rotation(from_degrees(degrees)); }

    vec3 position() const { return vec3(world()[3]); }
    quat rotation() const;
    /// The scale along the object's own axes as seen in the world; exact without skew.
    vec3 scale() const;
    vec3 degrees() const { return to_degrees(rotation()); }
    void set_position(vec3 position);
    void set_rotation(const quat& rotation);
    void set_degrees(vec3 degrees) { set_rotation(from_degrees(degrees)); }

    vec3 right() const { return rotation() * vec3(1, 0, 0); }
    vec3 up() const { return rotation() * vec3(0, 1, 0); }
    vec3 forward() const { return rotation() * vec3(0, 0, 1); }

    /// Moves by `offset` in the world's axes, or in the object's own.
    void move(vec3 offset) { set_position(position() + offset); }
    void move_local(vec3 offset) { set_position(position() + rotation() * offset); }
    /// Turns by degrees about the object's own axes.
    void turn(vec3 degrees) { set_local_rotation(glm::normalize(rotation_ * from_degrees(degrees))); }
    void look_at(vec3 point, vec3 up = {0, 1, 0});

    /// From the object's own space to the world's.
    const mat4& world() const {
        if (stale_) refresh();
        return world_;
    }
    vec3 to_world(vec3 point) const { return vec3(world() * vec4(point, 1)); }
    vec3 to_local(vec3 point) const { return vec3(glm::inverse(world()) * vec4(point, 1)); }

    /// Goes up at every change of position, turn or scale, its own or an ancestor's: compare it to see that
    /// something moved.
    std::uint32_t version() const { return version_; }

  private:
    friend class Object;
    void changed();
    void refresh() const;

    Object& owner_;
    vec3 position_{0};
    quat rotation_{1, 0, 0, 0};
    vec3 scale_{1};
    std::uint32_t version_ = 0;
    mutable bool stale_ = true;
    mutable mat4 world_{1};
};

}  // namespace vt
