#pragma once

#include <btBulletDynamicsCommon.h>

#include <memory>
#include <vector>

#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contacts.h"
#include "engine/physics/query.h"

namespace vt {

inline btVector3 to_bt(vec3 v) {
    return {v.x, v.y, v.z};
}
inline btQuaternion to_bt(const quat& q) {
    return {q.x, q.y, q.z, q.w};
}
inline vec3 from_bt(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
inline quat from_bt(const btQuaternion& q) {
    return {q.w(), q.x(), q.y(), q.z()};
}

/// A place and a turn in space.
struct Pose3 {
    vec3 position{0};
    quat rotation{1, 0, 0, 0};

    bool operator==(const Pose3&) const = default;
    vec3 operator*(vec3 point) const { return position + rotation * point; }
    Pose3 operator*(const Pose3& inner) const { return {*this * inner.position, rotation * inner.rotation}; }
    btTransform bullet() const { return btTransform(to_bt(rotation), to_bt(position)); }
};

/// A 3D body's part in the simulation.
struct Body3::Inner {
    explicit Inner(Body3& owner);

    void apply_fields();
    /// Takes over what a game has written into the Transform.
    void read_transform();
    void write_transform(const Pose3& pose);
    void begin_move(float step);
    void end_move();
    /// Makes the rigid body anew of the solid colliders that belong to it.
    void rebuild(btDiscreteDynamicsWorld& world, const std::vector<Collider3*>& colliders);
    void put_rigid(const Pose3& pose);
    void set_speeds(vec3 velocity, vec3 turn_speed);

    Body3& owner;
    btRigidBody rigid;
    btCompoundShape parts;
    std::vector<Collider3*> solids;                       // in the order of `parts`
    std::vector<std::shared_ptr<btCollisionShape>> kept;  // what the rigid body is made of
    bool live = false;
    bool rebuild_due = true;
    BodyType type = BodyType::dynamic;
    float mass = 0;
    float inertia = 0;  // the field, when it was last weighed
    vec3 centre{0};     // of its weight, against the object

    Pose3 before;  // where the simulation had it before the last fixed step
    Pose3 now;     // and after it
    Pose3 shown;   // what the Transform says
    std::uint32_t version = 0;
    vec3 velocity{0};      // what it was told last; a kinematic body keeps to it
    vec3 turn_speed{0};    // the same, in radians
    vec3 speed_before{0};  // what it had before the last step
    vec3 turn_before{0};

    bool goes = false;  // move_to and turn_to were called
    bool turns = false;
    Pose3 target;
};

/// A 3D collider's part in the simulation.
struct Collider3::Inner {
    explicit Inner(Collider3& owner);

    /// Takes over changes of the Transform, and of the fields when asked.
    void follow(bool fields_too);
    Body3* nearest_body() const;
    void find_body();
    void leave_body();
    void build();
    void place_stand();

    Collider3& owner;
    Ref<Body3> body;
    Form3 form;  // as it was last built, scaled
    bool trigger = false;
    int layer = 0;
    PhysicsMaterial material;
    Pose3 pose;                               // against the body, or in the world
    std::shared_ptr<btCollisionShape> shape;  // null: nothing to touch
    std::unique_ptr<btRigidBody> stand;       // in the simulation, when it is solid and has no body
    btCollisionObject probe;                  // for rays, look-ups and triggers
    std::uint32_t version = 0;                // the Transform's, when it was last followed
    bool lost = true;                         // its body has come or gone
};

/// The 3D simulation and what takes part in it; it is there once something asks for it. Every collider also
/// stands in a second world for rays, look-ups and triggers, where bodies are found where they are shown.
/// Inside the engine only; games use Physics3 and the components.
class Space3 {
  public:
    static constexpr vec3 default_gravity{0, -9.8f, 0};

    static Space3& current();
    static Space3* if_any();
    static void end();
    Space3();
    ~Space3();

    /// Puts every body's Transform where the simulation has it, for the fixed steps of this frame.
    void begin_frame();
    void fixed_step();
    /// Shows bodies on their way between the last two steps.
    void show_between(float share);

    /// Takes over Transforms that changed since the last look, and changed fields too when asked.
    void catch_up(bool fields_too);
    /// The same, and puts all colliders where the player sees them.
    void show_to_queries();

    void add(Body3& body);
    void remove(Body3& body);
    void add(Collider3& collider) { colliders_.push_back(&collider); }
    void remove(Collider3& collider);
    void set_gravity(vec3 gravity);
    vec3 gravity() const { return gravity_; }
    /// Wakes all that touches something which was moved by hand or is going away.
    void wake_touching(const btCollisionObject& object);

    btDiscreteDynamicsWorld& world() { return world_; }
    btCollisionWorld& view() { return view_; }
    Contacts& contacts() { return contacts_; }

    /// Objects of the simulation are those of bodies or of colliders that stand alone.
    static void mark(btCollisionObject& object, Body3& body);
    static void mark(btCollisionObject& object, Collider3& collider);
    static bool is_body(const btCollisionObject& object) { return object.getUserIndex2() == 1; }
    static Collider3& collider_of(const btCollisionObject& object) {
        return *static_cast<Collider3*>(object.getUserPointer());
    }

    bool overlap(btCollisionObject& a, btCollisionObject& b);
    /// Calls `take(collider)` for all that are wanted and overlap an object.
    template <class Wanted, class Take>
    void each_overlapping(btCollisionObject& object, Wanted wanted, Take take) {
        find_near(object);
        for (btCollisionObject* other : near_)
            if (other != &object && wanted(collider_of(*other)) && overlap(object, *other))
                take(collider_of(*other));
    }

  private:
    void find_near(const btCollisionObject& object);
    void place_probes(bool as_shown);
    void gather_contacts();
    void gather_triggers();

    /// One of the two that touch, as the simulation tells it.
    struct Side {
        Collider3& collider;
        const Body3::Inner* body;
        vec3 speed_at(vec3 point) const;
    };
    static Side side_of(const btCollisionObject& object, int part, int index);

    btDefaultCollisionConfiguration configuration_;
    btCollisionDispatcher dispatcher_;
    btDbvtBroadphase boxes_;
    btSequentialImpulseConstraintSolver solver_;
    btDiscreteDynamicsWorld world_;
    btDbvtBroadphase view_boxes_;
    btCollisionWorld view_;
    vec3 gravity_ = default_gravity;
    std::vector<Body3*> bodies_;
    std::vector<Collider3*> colliders_;
    std::vector<btCollisionObject*> near_;
    Contacts contacts_;
};

}  // namespace vt
