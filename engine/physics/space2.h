#pragma once

#include <box2d/box2d.h>

#include <vector>

#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contacts.h"
#include "engine/physics/query.h"

namespace vt {

inline b2Vec2 to_b2(vec2 v) {
    return {v.x, v.y};
}
inline vec2 from_b2(const b2Vec2& v) {
    return {v.x, v.y};
}

/// Where an object stands in the x-y plane, and the rest of its turn.
Pose2 pose_of(const Transform& transform);

/// The 2D simulation and what takes part in it. Inside the engine only; games use Physics2 and the
/// components.
class Space2 : private b2ContactListener {
  public:
    static constexpr vec2 default_gravity{0, -9.8f};

    Space2();
    ~Space2() override;
    static Space2& current();

    /// Puts every body's Transform where the simulation has it, for the fixed steps of this frame.
    void begin_frame();
    void fixed_step();
    /// Shows bodies on their way between the last two steps.
    void show_between(float share);

    /// Takes over Transforms that changed since the last look, and changed fields too when asked.
    void catch_up(bool fields_too);
    /// The same, and puts bodies where they are shown: rays and look-ups see what the player sees.
    void show_to_queries();
    /// Puts a body where it stands for whoever asks now.
    void place(Body2& body);

    void add(Body2& body);
    void remove(Body2& body);
    void add(Collider2& collider) { colliders_.push_back(&collider); }
    void remove(Collider2& collider) { std::erase(colliders_, &collider); }
    /// Gives a collider without a body something to stand on.
    b2Body* add_holder(const Pose2& pose);

    /// Wakes what rests: it may have to fall elsewhere now.
    void set_gravity(vec2 gravity);

    b2World& world() { return world_; }
    Contacts& contacts() { return contacts_; }

    /// Calls `found(fixture)` for the fixtures whose boxes meet this one.
    template <class Found>
    void each_near(const b2AABB& box, Found found) const {
        struct Asker {
            const b2BroadPhase& boxes;
            Found& found;
            bool QueryCallback(int32 proxy) {
                found(*static_cast<b2FixtureProxy*>(boxes.GetUserData(proxy))->fixture);
                return true;
            }
        } asker{world_.GetContactManager().m_broadPhase, found};
        asker.boxes.Query(&asker, box);
    }

    static Collider2& collider_of(b2Fixture& fixture) {
        return *reinterpret_cast<Collider2*>(fixture.GetUserData().pointer);
    }
    /// Wakes all that touches a body which was moved by hand.
    static void wake_touching(b2Body& body);

  private:
    void BeginContact(b2Contact* contact) override;

    void stand_as_simulated();
    void gather_contacts();
    void gather_triggers();
    void add_contact(b2Contact& contact);
    static bool meet_as_trigger(const Collider2& trigger, const Collider2& other);

    struct Filter : b2ContactFilter {
        bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    } filter_;
    b2World world_;
    std::vector<Body2*> bodies_;
    std::vector<Collider2*> colliders_;
    Contacts contacts_;
    bool shown_ = false;  // bodies stand where they are shown, not where the simulation has them
};

}  // namespace vt
