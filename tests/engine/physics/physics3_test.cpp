/*
 * Plays short physics scenes and checks where bodies end up, which contacts are reported and what
 * queries find. The fixture's helpers build objects with colliders and bodies, step() and
 * pass_seconds() advance the simulation, and the tests then read the Transform, the body or
 * heard(). The expected numbers rest on a step of 0.02 seconds. Reading heard() must also empty
 * it, because later expectations list just the events since the last read.
 */
#include "engine/physics/physics3.h"

#include <limits>

#include "engine/model/mesh.h"
#include "tests/engine/physics/ears.h"

namespace vt {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// The helpers configure components inside the callback given to add(), and return references to
// components that belong to their object, so a reference is of use only while that object lives.
class Physics3Test : public PhysicsTest {
  protected:
    static BoxCollider3& add_box(Object& object, vec3 size = vec3(1), bool trigger = false) {
        return object.add<BoxCollider3>([&](BoxCollider3& box) {
            box.size = size;
            box.trigger = trigger;
        });
    }
    static Body3& add_body(Object& object, BodyType type = BodyType::dynamic) {
        return object.add<Body3>([&](Body3& body) { body.type = type; });
    }
    // The result is a dynamic body with a box of size 1, so its centre rests 0.5 above whatever
    // carries it.
    Body3& drop(const std::string& name, vec3 position) {
        Object& object = make(name, position);
        add_box(object);
        return add_body(object);
    }
    /// Ground whose upper side is at y = 0.
    Object& make_ground() {
        Object& ground = make("ground", {0, -0.5f, 0});
        add_box(ground, {40, 1, 40});
        return ground;
    }
    /// A flat square of two triangles, or a pyramid, of size 2.
    static std::shared_ptr<const Mesh> make_mesh(bool pyramid) {
        // The first four corners form the base at y = 0 and the fifth is the tip at y = 2. The
        // flat square simply leaves the tip unused.
        std::vector<MeshVertex> corners{{{-1, 0, -1}}, {{1, 0, -1}}, {{1, 0, 1}}, {{-1, 0, 1}}, {{0, 2, 0}}};
        std::vector<std::uint32_t> triangles{0, 2, 1, 0, 3, 2};
        if (pyramid) triangles.insert(triangles.end(), {0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4});
        return std::make_shared<Mesh>(corners, triangles);
    }
};

TEST_F(Physics3Test, FallsRestsAndFallsOnWhenTheGroundMoves) {
    Object& ground = make_ground();
    Body3& crate = drop("crate", {0, 3, 0});
    step();
    // One step of gravity gives 9.8 * 0.02 = 0.196 downwards.
    EXPECT_NEAR(crate.velocity().y, -9.8f * 0.02f, 1e-3f);
    pass_seconds(5);
    EXPECT_NEAR(crate.transform().position().y, 0.5f, 0.03f);
    // Sleep matters for what follows: moving the ground, and later switching it off, has to wake a
    // crate that is no longer being simulated.
    EXPECT_TRUE(crate.asleep());
    EXPECT_EQ(heard()[0], "ground hits crate");
    step();
    EXPECT_THAT(heard(), ElementsAre("ground rests on crate", "crate rests on ground"));

    ground.transform().move({0, -1, 0});
    pass_seconds(5);
    EXPECT_NEAR(crate.transform().position().y, -0.5f, 0.03f);
    ASSERT_TRUE(crate.asleep());
    ground.set_active(false);
    pass_seconds(1);
    // A second of free fall covers about 4.9, from -0.5 to roughly -5.4. The limit of -4 leaves
    // room for drag.
    EXPECT_LT(crate.transform().position().y, -4);
}

// The start heights put each form right on the ground at y = 3: 3 + 0.5 for the crate, 3 + 2.5 for
// the ball and 3 + 0.7 for the capsule, which lies along z, its direction of travel.
TEST_F(Physics3Test, EndlessGroundCarriesWhatRestsRollsAndRacesWithoutAHop) {
    Object& ground = make("ground", {0, 3, 0});
    ground.add<GroundCollider3>();
    Body3& crate = drop("crate", {5, 3.5f, 0});
    Object& ball = make("ball", {0, 5.5f, 0});
    ball.add<SphereCollider3>([](SphereCollider3& collider) { collider.radius = 2.5f; });
    Object& car = make("car", {-5, 3.7f, 0});
    car.add<CapsuleCollider3>([](CapsuleCollider3& collider) {
        collider.radius = 0.7f;
        collider.height = 3;
        collider.axis = 2;
        // The capsule slides instead of rolling, so friction would brake it and pull at its
        // underside.
        collider.material.friction = 0;
    });
    Body3 &rolling = add_body(ball), &racing = add_body(car);
    pass_seconds(0.2f);
    float lowest = 100, highest = 0;
    for (int i = 0; i < 60 * 50; ++i) {
        // Only the forward speed is forced. The vertical speed is passed back unchanged, so a bump
        // from the ground would still show as a hop. At 210 the ball covers 4.2 per step.
        rolling.set_velocity({0, rolling.velocity().y, 210});
        racing.set_velocity({0, racing.velocity().y, 100});
        step();
        // Subtracting each radius gives the height of the underside, so one pair of limits serves
        // both forms.
        for (const float height :
             {ball.transform().position().y - 2.5f, car.transform().position().y - 0.7f}) {
            lowest = std::min(lowest, height);
            highest = std::max(highest, height);
        }
    }
    // 3000 steps of 0.02 seconds are 60 seconds, and 210 * 60 = 12600. The ball may lose less than
    // 100 of that.
    EXPECT_GT(ball.transform().position().z, 12500);
    EXPECT_NEAR(lowest, 3, 0.03f);
    EXPECT_NEAR(highest, 3, 0.03f);
    EXPECT_NEAR(crate.transform().position().y, 3.5f, 0.03f);
    EXPECT_THAT(heard(), testing::Not(Contains("ball lets go of ground")));

    // From y = 10 down to y = 3 is 7, measured far from the ground object's own position.
    EXPECT_NEAR(Physics3::ray({5000, 10, -70}, {0, -1, 0}, 100).distance, 7, 1e-3f);
}

// Runs one sequence of events over different ways of getting two colliders to overlap. Each case
// prepares the pair apart, steps once in silence, brings them together, and then expects meeting,
// staying and leaving in three successive steps, reported to both sides in either order.
TEST_F(Physics3Test, TriggersMeetEverythingHoweverItMoves) {
    struct Case {
        const char* what;
        std::function<void(Object& trigger, Object& other)> prepare;
        std::function<void(Object& trigger, Object& other)> bring_together;
    };
    const auto no_body = [](Object&, Object&) {};
    const auto kinematic_both = [](Object& trigger, Object& other) {
        add_body(trigger, BodyType::kinematic);
        add_body(other, BodyType::kinematic);
    };
    const auto write_position = [](Object& trigger, Object& other) {
        // Half a unit apart, two boxes of size 1 overlap by half.
        trigger.transform().set_position(other.transform().position() + vec3(0.5f, 0, 0));
    };
    const Case cases[] = {
        {"no bodies, moved by hand", no_body, write_position},
        {"kinematic ones, moved by hand", kinematic_both, write_position},
        {"kinematic ones, moved by velocity", kinematic_both,
         [](Object& trigger, Object&) {
             // -225 * 0.02 = -4.5, so a single step takes the trigger from x = 5 to x = 0.5, into
             // the other box.
             trigger.need<Body3>().set_velocity({-225, 0, 0});
         }},
        {"switched on inside",
         [](Object& trigger, Object& other) {
             trigger.set_active(false);
             trigger.transform().set_position(other.transform().position());
         },
         [](Object& trigger, Object&) { trigger.set_active(true); }},
        {"grown by scale", no_body,
         [](Object& trigger, Object&) {
             // At x = 5 a width of 12 reaches from -1 to 11 and so covers the other box. The minus
             // sign checks that a mirrored scale still gives a usable size.
             trigger.transform().set_local_scale({-12, 1, 1});
         }},
        {"a trigger too", [](Object&, Object& other) { other.need<BoxCollider3>().trigger = true; },
         write_position},
        {"a surface",
         [](Object&, Object& other) {
             // With the box off, only the flat mesh at y = 0 is left to meet, and it cuts through
             // the middle of the trigger.
             other.need<BoxCollider3>().set_enabled(false);
             other.add<MeshCollider3>([](MeshCollider3& collider) { collider.mesh = make_mesh(false); });
         },
         write_position},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Object& other = make("other", {0, 0, 0});
        add_box(other);
        Object& trigger = make("trigger", {5, 0, 0});
        add_box(trigger, vec3(1), true);
        each.prepare(trigger, other);
        step();
        EXPECT_THAT(heard(), IsEmpty());
        each.bring_together(trigger, other);
        step();
        EXPECT_THAT(heard(), testing::UnorderedElementsAre("other meets trigger", "trigger meets other"));
        // Without this stop, the case moved by velocity would travel another 4.5 in the next step
        // and leave instead of staying.
        if (Body3* body = trigger.get<Body3>()) body->set_velocity({});
        step();
        EXPECT_THAT(heard(),
                    testing::UnorderedElementsAre("other stays with trigger", "trigger stays with other"));
        // Far enough even for the scaled trigger, which now reaches from 14 to 26.
        trigger.transform().set_position({20, 0, 0});
        step();
        EXPECT_THAT(heard(), testing::UnorderedElementsAre("other leaves trigger", "trigger leaves other"));
        destroy_now(other);
        destroy_now(trigger);
        step();
    }
}

// By volume the head counts 1 and the grip 0.12, which puts the balance point near x = 3.8, far
// from the hammer's origin.
TEST_F(Physics3Test, CompoundBodiesBalanceOnTheirWeight) {
    make_ground();
    // A hammer: its head lies far from the object's origin.
    Object& hammer = make("hammer", {0, 0.7f, 0});
    Body3& body = add_body(hammer);
    body.mass = 2;
    Object& head = make("head", {4, 0, 0}, &hammer);
    add_box(head, {1, 1, 1});
    Object& grip = make("grip", {2, 0, 0}, &hammer);
    add_box(grip, {3, 0.2f, 0.2f});
    // An impulse of 2 on a mass of 2 gives a speed of 1. It has to act at the balance point:
    // applied at the origin it would set the hammer spinning about y.
    body.add_impulse({0, 0, 2});
    step();
    EXPECT_NEAR(body.velocity().z, 1, 0.05f);
    EXPECT_NEAR(body.turn_speed().y, 0, 1);
    pass_seconds(3);
    EXPECT_THAT(heard(), Contains("hammer hits ground"));
    EXPECT_NEAR(head.transform().position().y, 0.5f, 0.05f);
}

// A turn of 0.01 degrees is small enough to be mistaken for rounding when the Transform is
// compared with the body. If it were dropped, the sum of 500 * 0.01 = 5 degrees would never build
// up.
TEST_F(Physics3Test, ATurnWrittenInEveryStepCountsHoweverSlow) {
    Body3& body = drop("body", {0, 0, 0});
    body.set_velocity({0, 0, 1});  // which writes the Transform in every step, too
    for (int i = 0; i < 500; ++i) {
        body.transform().turn({0, 0.01f, 0});
        step();
    }
    EXPECT_NEAR(body.transform().degrees().y, 5, 0.1f);
}

TEST_F(Physics3Test, ATorqueTurnsByTheGivenInertiaOrElseByTheForm) {
    Body3& body = drop("body", {0, 0, 0});
    // Clears the spin before each measurement, so the result is the effect of one step of torque
    // alone. An inertia of 0 asks for the value that follows from the collider's form.
    const auto turned = [&](float inertia) {
        body.inertia = inertia;
        body.set_turn_speed(vec3(0));
        body.add_torque({0, 0, 7});
        step();
        return body.turn_speed().z;
    };
    const float by_form = turned(0);
    // A cube of size 1 and mass 1 has an inertia of 1/6, so the step adds 7 * 0.02 * 6 = 0.84
    // radians per second, about 48 degrees.
    EXPECT_NEAR(by_form, glm::degrees(7 * 0.02f) * 6, 0.2f);
    // Here torque and inertia cancel out, which leaves 0.02 radians per second.
    EXPECT_NEAR(turned(7), glm::degrees(0.02f), 0.01f);
    // Going back to 0 must bring back the computed inertia rather than keep the 7.
    EXPECT_NEAR(turned(0), by_form, 1e-3f);
}

TEST_F(Physics3Test, ForcesLastOneStepAndReactivatedBodiesStartAtRest) {
    Body3& body = drop("body", {0, 100, 0});
    body.gravity_scale = 0;
    body.add_force({50, 0, 0});
    step();
    step();
    // 50 * 0.02 = 1 after the first step. Were the force still there in the second, this would be
    // 2.
    EXPECT_NEAR(body.velocity().x, 1, 1e-3f);
    body.set_turn_speed({0, 90, 0});
    // Switching off and on again must drop both the speed gained from the force and the spin just
    // set.
    body.object().set_active(false);
    body.object().set_active(true);
    step();
    EXPECT_EQ(body.velocity(), vec3(0));
    EXPECT_EQ(body.turn_speed(), vec3(0));
}

TEST_F(Physics3Test, KinematicBodiesCarryWhatStandsOnThem) {
    Object& lift = make("lift", {0, -0.5f, 0});
    add_box(lift, {4, 1, 4});
    Body3& platform = add_body(lift, BodyType::kinematic);
    Body3& rider = drop("rider", {0, 0.5f, 0});
    // Friction is what pulls the rider along sideways; the upward push alone would not move it in
    // x.
    rider.need<BoxCollider3>().material.friction = 1;
    pass_seconds(4);
    // The platform must start under a sleeping rider, so that the test also covers waking it.
    ASSERT_TRUE(rider.asleep());
    platform.set_velocity({1, 1, 0});
    pass_seconds(2);
    platform.set_velocity({});
    pass_seconds(1);
    EXPECT_NEAR(lift.transform().position().x, 2, 0.05f);
    // Two seconds at speed 1 move the lift by 2 in x and y. The rider gets a wider tolerance in x
    // because it may slip while friction brings it up to speed.
    EXPECT_NEAR(rider.transform().position().x, 2, 0.2f);
    EXPECT_NEAR(rider.transform().position().y, 2.5f, 0.1f);
}

// Frames last 1/60 second but steps 0.02, so the two do not line up. Showing bare step results
// would make the body jump 0.12 in some frames and 0 in others, where an even 6 / 60 = 0.1 and 60
// / 60 = 1 degree are expected.
TEST_F(Physics3Test, BetweenStepsBodiesGlideAndTurn) {
    Body3& body = drop("body", {0, 0, 0});
    body.gravity_scale = 0;
    body.turn_drag = 0;
    body.set_velocity({0, 0, 6});
    body.set_turn_speed({0, 60, 0});
    frames(10);
    vec3 before = body.transform().position();
    float turn = body.transform().degrees().y;
    for (int i = 0; i < 60; ++i) {
        engine_.frame(1.0 / 60);
        EXPECT_NEAR(body.transform().position().z - before.z, 0.1f, 1e-3f);
        EXPECT_NEAR(body.transform().degrees().y - turn, 1, 0.02f);
        before = body.transform().position();
        turn = body.transform().degrees().y;
    }
}

TEST_F(Physics3Test, RaysSeeThisMomentAndLeaveOutWhatTheyAreTold) {
    add_box(make("own", {0, 0, 0}));
    add_box(make("gate", {3, 0, 0}), vec3(1), true);
    Object& glass = make("glass", {5, 0, 0});
    glass.add<CapsuleCollider3>();
    glass.set_layer(9);
    Object& wall = make("wall", {50, 0, 0});
    add_box(wall);
    // No step follows before the rays are cast, so they must already find the wall at x = 7
    // instead of x = 50.
    wall.transform().set_position({7, 0, 0});

    const auto first = [](const Seen& seen) {
        // The direction has length 2 on purpose: callers need not pass a unit vector.
        const Hit hit = Physics3::ray({0, 0, 0}, {2, 0, 0}, 20, seen);
        return hit ? hit.object().name() : "";
    };
    // The ray starts inside "own". Each further filter removes the nearest remaining object: the
    // one around the start, then the trigger, then layer 9.
    EXPECT_EQ(first({}), "own");
    EXPECT_EQ(first({.start = false}), "gate");
    EXPECT_EQ(first({.triggers = false, .start = false}), "glass");
    EXPECT_EQ(first({.layers = layers::all & ~layers::mask(9), .triggers = false, .start = false}), "wall");
    const Hit hit = Physics3::ray({1, 0, 0}, {1, 0, 0}, 20);
    // From x = 1 to the near side of the gate at 2.5 is 1.5, which is also why the ray of length 1
    // below finds nothing.
    EXPECT_NEAR(hit.distance, 1.5f, 1e-3f);
    EXPECT_NEAR(hit.normal.x, -1, 1e-3f);
    EXPECT_FALSE(Physics3::ray({1, 0, 0}, {1, 0, 0}, 1));
    std::vector<Collider3*> found;
    Physics3::in_ball({5, 0, 0}, 1.6f, found);
    // The ball reaches from x = 3.4 to 6.6 and just touches the gate, which ends at 3.5, and the
    // wall, which begins at 6.5. Triggers count here.
    EXPECT_EQ(found.size(), 3u);

    // Moving bodies are met where they are shown.
    Body3& body = drop("body", {0, 30, 0});
    body.set_velocity({0, 90, 0});
    for (int i = 0; i < 10; ++i) {
        engine_.frame(1.0 / 60);
        // The box reaches 0.5 below its centre, so one ray passes just inside its lower edge and
        // the other just outside. At 90 per second a query against the last step's position
        // instead of the shown one would miss by far more than 0.05.
        EXPECT_TRUE(Physics3::ray(body.transform().position() - vec3(5, 0.45f, 0), {1, 0, 0}, 10));
        EXPECT_FALSE(Physics3::ray(body.transform().position() - vec3(5, 0.55f, 0), {1, 0, 0}, 10));
    }
}

// The same component serves both roles: the slope has no body and stays an open surface, while the
// tent moves with a dynamic body. The tent's origin lies in its base, so it rests at y = 0.
TEST_F(Physics3Test, MeshesAreSurfacesOrHulls) {
    make("slope", {0, 0, 0}).add<MeshCollider3>([](MeshCollider3& collider) {
        collider.mesh = make_mesh(false);
    });
    Object& tent = make("tent", {0, 3, 0});
    tent.add<MeshCollider3>([](MeshCollider3& collider) { collider.mesh = make_mesh(true); });
    add_body(tent);
    pass_seconds(3);
    EXPECT_NEAR(tent.transform().position().y, 0, 0.05f);
}

TEST_F(Physics3Test, LayersMayIgnoreEachOtherAndBallsBounce) {
    make_ground().set_layer(10);
    Body3& ghost = drop("ghost", {5, 1, 0});
    ghost.object().set_layer(11);
    Object& ball = make("ball", {0, 4, 0});
    ball.add<SphereCollider3>([](SphereCollider3& sphere) { sphere.material.bounce = 1; });
    add_body(ball);
    LayerPairs::ignore(10, 11);
    // A fall from y = 4 takes at most 0.9 seconds, so the ball has already bounced when the search
    // for its highest point begins. Otherwise the start height itself would satisfy the check.
    pass_seconds(1);
    EXPECT_LT(ghost.transform().position().y, -2);
    float highest = 0;
    for (int i = 0; i < 120; ++i) {
        frames(1);
        highest = std::max(highest, ball.transform().position().y);
    }
    EXPECT_NEAR(highest, 4, 0.5f);
}

// Hands NaN to one entry point at a time, on a fresh crate at rest. Once let in, NaN would spread
// through the sums of later steps.
TEST_F(Physics3Test, WhatIsNoNumberMovesNothing) {
    const float none = std::numeric_limits<float>::quiet_NaN();
    const std::function<void(Body3&)> mistakes[] = {
        [&](Body3& body) {
            body.set_velocity({none, 0, 0});
        },
        [&](Body3& body) {
            body.set_turn_speed({0, 0, none});
        },
        [&](Body3& body) {
            body.add_force({0, none, 0});
        },
        [&](Body3& body) {
            body.add_torque({none, 0, 0});
        },
        [&](Body3& body) {
            body.add_impulse({none, none, 0});
        },
        [&](Body3& body) {
            body.add_turn_impulse({none, 0, 0});
        },
        [&](Body3& body) {
            body.move_to({none, 0, 0});
        },
        [&](Body3& body) {
            body.turn_to({none, 0, 0, 0});
        },
        [&](Body3& body) {
            body.transform().set_position({none, 0, 0});
        },
    };
    make_ground();
    for (const auto& mistake : mistakes) {
        Body3& crate = drop("crate", {0, 0.5f, 0});
        pass_seconds(0.5);
        mistake(crate);
        pass_seconds(0.1);
        // A NaN position fails this check too, since no comparison with NaN is true. The index in
        // the message tells which mistake got through.
        EXPECT_NEAR(crate.position().y, 0.5f, 0.02f) << &mistake - mistakes;
        EXPECT_NEAR(crate.transform().position().y, 0.5f, 0.02f) << &mistake - mistakes;
        // Nothing is measured after this: the crate only has to get through being switched off and
        // on again after the bad call.
        crate.object().set_active(false);
        crate.object().set_active(true);
        pass_seconds(0.1);
        destroy(crate.object());
    }
}

}  // namespace
}  // namespace vt
