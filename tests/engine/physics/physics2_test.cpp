/*
 * Drives the 2D physics and judges it by where bodies end up, how fast they are and which contacts
 * their Ears wrote down. The fixture's helpers put boxes and bodies together; step() advances one
 * fixed step of 0.02 seconds, while pass_seconds() and frames() let time run on. Because heard()
 * empties the shared list, an expected list covers the time since the call before it. Where both
 * sides of a pair hear of a contact, the lists name the object made earlier first.
 */
#include "engine/physics/physics2.h"

#include <limits>

#include "tests/engine/physics/ears.h"

namespace vt {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

class Physics2Test : public PhysicsTest {
  protected:
    static BoxCollider2& add_box(Object& object, vec2 size = vec2(1), bool trigger = false) {
        return object.add<BoxCollider2>([&](BoxCollider2& box) {
            box.size = size;
            box.trigger = trigger;
        });
    }
    static Body2& add_body(Object& object, BodyType type = BodyType::dynamic) {
        return object.add<Body2>([&](Body2& body) { body.type = type; });
    }
    /// A falling box of size 1.
    Body2& drop(const std::string& name, vec2 position) {
        Object& object = make(name, vec3(position, 0));
        add_box(object);
        return add_body(object);
    }
    /// Ground whose upper side is at y = 0.
    Object& make_ground() {
        Object& ground = make("ground", {0, -0.5f, 0});
        add_box(ground, {40, 1});
        return ground;
    }
};

TEST_F(Physics2Test, FallsAndRestsOnTheGround) {
    make_ground();
    Body2& crate = drop("crate", {0, 3});
    step();
    EXPECT_NEAR(crate.velocity().y, -9.8f * 0.02f, 1e-4f);
    EXPECT_EQ(crate.mass, 1);
    // The fall of 2.5 units takes about 0.7 seconds; the rest is time to settle and fall asleep.
    pass_seconds(3);
    EXPECT_NEAR(crate.transform().position().y, 0.5f, 0.02f);
    EXPECT_TRUE(crate.asleep());
    EXPECT_EQ(heard()[0], "ground hits crate");
    // Asleep or not, it is told at every step.
    step();
    EXPECT_THAT(heard(), ElementsAre("ground rests on crate", "crate rests on ground"));
}

TEST_F(Physics2Test, TriggersMeetEverythingHoweverItMoves) {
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
        // Half a unit off the other's middle, so two boxes of size 1 overlap by half.
        trigger.transform().set_position(other.transform().position() + vec3(0.5f, 0, 0));
    };
    const Case cases[] = {
        {"no bodies, moved by hand", no_body, write_position},
        {"kinematic ones, moved by hand", kinematic_both, write_position},
        {"kinematic ones, moved by velocity", kinematic_both,
         [](Object& trigger, Object&) {
             // One step of 0.02 seconds moves it by -4.5, from 5 to 0.5.
             trigger.need<Body2>().set_velocity({-225, 0});
         }},
        {"kinematic ones, moved during a step", kinematic_both,
         [](Object& trigger, Object& other) {
             trigger.need<Body2>().move_to(vec2(other.transform().position()));
         }},
        {"switched on inside",
         [](Object& trigger, Object& other) {
             trigger.set_active(false);
             trigger.transform().set_position(other.transform().position());
         },
         [](Object& trigger, Object&) { trigger.set_active(true); }},
        {"grown by scale", no_body,
         [](Object& trigger, Object&) {
             // The box becomes 12 wide around x = 5 and reaches back to -1, over the other one.
             // The sign mirrors it too, which must not matter.
             trigger.transform().set_local_scale({-12, 1, 1});
         }},
        {"a trigger too", [](Object&, Object& other) { other.need<BoxCollider2>().trigger = true; },
         write_position},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Object& other = make("other", {0, 0, 0});
        add_box(other);
        Object& trigger = make("trigger", {5, 0, 0});
        add_box(trigger, vec2(1), true);
        each.prepare(trigger, other);
        // At 5 units apart nothing may be heard. This check also covers the step after the
        // previous case was destroyed.
        step();
        EXPECT_THAT(heard(), IsEmpty());
        each.bring_together(trigger, other);
        step();
        EXPECT_THAT(heard(), ElementsAre("other meets trigger", "trigger meets other"));
        // Without this the trigger driven by velocity would move another 4.5 units and be gone
        // before the next step could report a stay.
        if (Body2* body = trigger.get<Body2>()) body->set_velocity({});
        step();
        EXPECT_THAT(heard(), ElementsAre("other stays with trigger", "trigger stays with other"));
        trigger.transform().set_position({20, 0, 0});
        step();
        EXPECT_THAT(heard(), ElementsAre("other leaves trigger", "trigger leaves other"));
        destroy_now(other);
        destroy_now(trigger);
        step();
    }
}

TEST_F(Physics2Test, HandlersMayHideAndDestroyAndWhatIsHiddenHearsNoMore) {
    Object& coin = make("coin", {0, 0, 0});
    add_box(coin, vec2(1), true);
    for (const char* name : {"first", "second"}) add_box(make(name, {0, 0, 0}), vec2(1), true);
    // Runs while the contacts of one step are still being told. Coin and second overlap as well,
    // but since the coin is hidden by then, neither hears of that pair.
    coin.need<Ears>().on_enter = [&](const Contact&) { coin.set_active(false); };
    step();
    // The coin is taken once; the one who took it hears of it all the same.
    EXPECT_THAT(heard(), ElementsAre("coin meets first", "first meets coin", "first meets second",
                                     "second meets first"));
    step();
    EXPECT_THAT(heard(),
                ElementsAre("first stays with second", "second stays with first", "first leaves coin"));

    // Every meeting has an end, even when one side is destroyed.
    Object& first = *find_object("first");
    find_object("second")->need<Ears>().on_enter = [&](const Contact&) {
        Object::make("new").add<BoxCollider2>();
    };
    // The exit is told right away, within this call and without a step, to the side that is left.
    destroy_now(first);
    EXPECT_THAT(heard(), ElementsAre("second leaves first"));
    step();
    EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(Physics2Test, WhatIsDestroyedHasNoFurtherStepOrContactInALongFrame) {
    struct Steps : Component {
        int* count = nullptr;
        void on_fixed_step() override { ++*count; }
    };
    int steps = 0;
    Object& coin = make("coin", {0, 0, 0});
    add_box(coin, vec2(1), true);
    coin.add<Steps>().count = &steps;
    for (const char* name : {"first", "second"}) add_box(make(name, {0, 0, 0}), vec2(1), true);
    coin.need<Ears>().on_enter = [&](const Contact&) { destroy(coin); };
    // Two fixed steps in one frame. The coin is destroyed during the contacts of the first, after
    // its on_fixed_step had run once, so the second step must pass it over although the frame has
    // not ended.
    engine_.frame(2 * Time::fixed_step());
    EXPECT_EQ(steps, 1);
    EXPECT_THAT(heard(), ElementsAre("coin meets first", "first meets coin", "first meets second",
                                     "second meets first", "first stays with second",
                                     "second stays with first", "first leaves coin"));
}

TEST_F(Physics2Test, ContactsTellHowHardTheyAre) {
    make_ground();
    Body2& ball = drop("ball", {0, 5});
    vec3 velocity{0};
    vec3 normal{0};
    ball.need<Ears>().on_enter = [&](const Contact& contact) {
        velocity = contact.relative_velocity;
        normal = contact.normal;
    };
    pass_seconds(1.5);
    // From 5 down to the resting height of 0.5 is a fall of 4.5 units, which gives about 9.4. It
    // is positive although the ball falls: the velocity is that of the other side as seen from the
    // ball. The normal likewise points up, towards the ball.
    EXPECT_NEAR(velocity.y, std::sqrt(2 * 9.8f * 4.5f), 0.3f);
    EXPECT_NEAR(normal.y, 1, 1e-3f);
}

TEST_F(Physics2Test, FastBodiesDoNotSkipThroughThinWalls) {
    Object& wall = make("wall", {10, 0, 0});
    add_box(wall, {0.05f, 10});
    Body2& bullet = drop("bullet", {0, 0});
    bullet.gravity_scale = 0;
    // 90 units per second are 1.8 per step, more than the bullet and the wall are wide together,
    // so testing the end of each step alone could miss the wall.
    bullet.set_velocity({90, 0});
    pass_seconds(0.5);
    EXPECT_LT(bullet.transform().position().x, 10);
    EXPECT_THAT(heard(), Contains("bullet hits wall"));
}

TEST_F(Physics2Test, CompoundBodiesWeighWhatTheyAreToldAndHearForTheirParts) {
    make_ground();
    Object& car = make("car", {0, 3, 0});
    // The wheel has a collider but no body, so it belongs to the body of its parent, and its
    // contacts are told in the car's name.
    Object& wheel = make("wheel", {1, -0.5f, 0}, &car);
    wheel.add<CircleCollider2>();
    add_box(car, {3, 0.5f});
    Body2& body = add_body(car);
    body.mass = 2;
    body.gravity_scale = 0;
    // With gravity off, the speed comes from the impulse alone: 4 / 2 = 2.
    body.add_impulse({4, 0});
    step();
    EXPECT_NEAR(body.velocity().x, 2, 1e-4f);
    EXPECT_EQ(wheel.need<CircleCollider2>().body(), &body);
    body.gravity_scale = 1;
    pass_seconds(1);
    EXPECT_THAT(heard(), Contains("car hits ground"));
}

TEST_F(Physics2Test, ATorqueTurnsByTheGivenInertiaOrElseByTheForm) {
    Body2& body = drop("body", {0, 0});
    // Moves the box away from the object's origin. Its inertia about its own middle stays the
    // same, and that is what the expected value is built on.
    body.need<BoxCollider2>().offset = {3, 0};
    const auto turned = [&](float inertia) {
        body.inertia = inertia;
        body.set_turn_speed(0);
        body.add_torque(7);
        step();
        return body.turn_speed();
    };
    const float by_form = turned(0);
    // A box of size 1 and mass 1 has an inertia of 1/6, hence the factor 6: a torque of 7 over
    // 0.02 seconds gives 0.84 radians, or 48 degrees, per second. With a given inertia of 7 it is
    // 0.02 radians.
    EXPECT_NEAR(by_form, glm::degrees(7 * 0.02f) * 6, 0.2f);
    EXPECT_NEAR(turned(7), glm::degrees(0.02f), 0.01f);
    EXPECT_NEAR(turned(0), by_form, 1e-3f);
}

TEST_F(Physics2Test, AForceLastsOneStep) {
    Body2& body = drop("body", {0, 0});
    body.gravity_scale = 0;
    body.add_force({50, 0});
    step();
    // The second step must add nothing: 50 * 0.02 = 1 after the first, and 2 if the force went on.
    step();
    EXPECT_NEAR(body.velocity().x, 1, 1e-3f);
}

TEST_F(Physics2Test, ReactivatedBodiesStartAtRest) {
    Body2& body = drop("body", {0, 100});
    body.set_velocity({3, 3});
    body.set_turn_speed(90);
    step();
    body.object().set_active(false);
    body.object().set_active(true);
    EXPECT_EQ(body.velocity(), vec2(0));
    EXPECT_EQ(body.turn_speed(), 0);
}

TEST_F(Physics2Test, BodiesFallWhenWhatTheyRestOnMovesAway) {
    Object& shelf = make("shelf", {0, 0, 0});
    add_box(shelf, {4, 1});
    Body2& vase = drop("vase", {0, 1});
    pass_seconds(2);
    ASSERT_TRUE(vase.asleep());
    // The vase is asleep and has to be woken by this. The shelf's upper side sinks from 0.5 to 0,
    // so the vase comes to rest at 0.5.
    shelf.transform().move({0, -0.5f, 0});
    pass_seconds(2);
    EXPECT_NEAR(vase.transform().position().y, 0.5f, 0.03f);
    ASSERT_TRUE(vase.asleep());
    shelf.set_active(false);
    pass_seconds(1);
    EXPECT_LT(vase.transform().position().y, -2);
}

TEST_F(Physics2Test, KinematicBodiesCarryWhatStandsOnThem) {
    Object& lift = make("lift", {0, 0, 0});
    add_box(lift, {4, 1});
    Body2& platform = add_body(lift, BodyType::kinematic);
    Body2& rider = drop("rider", {0, 1});
    pass_seconds(1);
    for (int i = 0; i < 100; ++i) {
        // 100 steps of 0.02 add up to 2 in each direction. The rider gets its sideways motion by
        // friction alone, hence the wider tolerance in x.
        platform.move_to(platform.position() + vec2(0.02f, 0.02f));
        step();
    }
    EXPECT_NEAR(platform.position().x, 2, 1e-3f);
    EXPECT_NEAR(rider.transform().position().x, 2, 0.2f);
    EXPECT_NEAR(rider.transform().position().y, 3, 0.05f);
    // Without a new move_to the platform stays where it is: the order holds for one step.
    step();
    EXPECT_NEAR(platform.position().x, 2, 1e-3f);
}

TEST_F(Physics2Test, BetweenStepsBodiesGlide) {
    Body2& body = drop("body", {0, 0});
    body.gravity_scale = 0;
    body.set_velocity({6, 0});
    frames(10);
    float before = body.transform().position().x;
    for (int i = 0; i < 60; ++i) {
        engine_.frame(1.0 / 60);
        const float now = body.transform().position().x;
        // 6 / 60 = 0.1 for each frame. Frames are shorter than steps, so showing bare step
        // positions would give jumps of 0.12 and now and then none.
        EXPECT_NEAR(now - before, 0.1f, 1e-3f);
        before = now;
    }
    // Writing one coordinate leaves the other alone.
    body.transform().set_position({before, 7, 0});
    engine_.frame(1.0 / 60);
    EXPECT_NEAR(body.transform().position().x, before + 0.1f, 1e-3f);
    EXPECT_NEAR(body.transform().position().y, 7, 1e-4f);
}

TEST_F(Physics2Test, CollidersFollowScaleAndFields) {
    Object& parent = make("parent", {1, 0, 0});
    Object& child = make("child", {1, 0, 0}, &parent);
    BoxCollider2& box = add_box(child, {1, 1});
    box.offset = {1, 0};
    // Asks at one point, right after a change. Changes of the transform count without a step; the
    // change of size below is checked after one.
    const auto hit = [&](float x) { return Physics2::at({x, 0}) == &box; };
    // 1 + 1 + 1 puts the middle at 3, so the box covers 2.5 to 3.5.
    EXPECT_TRUE(hit(3) && !hit(2) && !hit(-1));
    // Mirrors child and offset about the parent: 1 - 2 puts the middle at -1.
    parent.transform().set_local_scale({-1, 1, 1});
    EXPECT_TRUE(hit(-1) && !hit(3));
    parent.transform().set_local_scale(0);
    EXPECT_TRUE(!hit(-1) && !hit(1) && !hit(3));
    // Now the middle is at 1 + 2 * 2 = 5 and the box 2 wide, from 4 to 6. With a size of 2 it will
    // reach 7.
    parent.transform().set_local_scale({2, 2, 1});
    EXPECT_TRUE(hit(5.9f) && !hit(6.1f));
    box.size = {2, 1};
    step();
    EXPECT_TRUE(hit(6.9f));
}

TEST_F(Physics2Test, ConcaveOutlinesAreFilledAsDrawn) {
    Object& object = make("object", {0, 0, 0});
    object.add<PolygonCollider2>([](PolygonCollider2& shape) {
        shape.points = {{0, 0}, {0, 3}, {1, 3}, {1, 1}, {2, 1}, {2, 3}, {3, 3}, {3, 0}};  // a U, clockwise
    });
    EXPECT_NE(Physics2::at({0.5f, 2}), nullptr);
    EXPECT_NE(Physics2::at({2.5f, 2}), nullptr);
    EXPECT_NE(Physics2::at({1.5f, 0.5f}), nullptr);
    // The notch between the two arms; a hull around the points would fill it.
    EXPECT_EQ(Physics2::at({1.5f, 2}), nullptr);
}

TEST_F(Physics2Test, RaysSeeThisMomentAndLeaveOutWhatTheyAreTold) {
    Object& own = make("own", {0, 0, 0});
    add_box(own);
    Object& gate = make("gate", {3, 0, 0});
    add_box(gate, vec2(1), true);
    Object& glass = make("glass", {5, 0, 0});
    add_box(glass);
    glass.set_layer(9);
    Object& wall = make("wall", {50, 0, 0});
    add_box(wall);
    // Moved from 50 to 7 with no step before the rays, which have to find it in its new place.
    wall.transform().set_position({7, 0, 0});

    const auto first = [](const Seen& seen) {
        // The direction need not have length 1; the range is given apart from it.
        const Hit hit = Physics2::ray({0, 0}, {2, 0}, 20, seen);
        return hit ? hit.object().name() : "";
    };
    const std::uint32_t all_but_glass = layers::all & ~layers::mask(9);
    EXPECT_EQ(first({}), "own");
    // With start off, the collider in which the ray begins is left out, here the box around the
    // origin.
    EXPECT_EQ(first({.start = false}), "gate");
    EXPECT_EQ(first({.triggers = false, .start = false}), "glass");
    EXPECT_EQ(first({.layers = all_but_glass, .triggers = false, .start = false}), "wall");
    // The gate's near side is at 2.5, so the distance is 1.5, and a ray of length 1 ends short of
    // it.
    EXPECT_NEAR(Physics2::ray({1, 0}, {1, 0}, 20).distance, 1.5f, 1e-4f);
    EXPECT_FALSE(Physics2::ray({1, 0}, {1, 0}, 1));

    // A ray without a length asks for what is at the point; the front-most wins.
    make("behind", {7, 0, 1}).add<CircleCollider2>();
    EXPECT_EQ(&Physics2::ray({7, 0}, {0, 0}, 0).object(), &wall);
    std::vector<Collider2*> found;
    Physics2::in_circle({5, 0}, 1.6f, found);
    // The circle reaches from 3.4 to 6.6 and so touches the edges of gate, wall and the circle
    // behind it, besides glass. Touching is enough; the middles need not lie inside.
    EXPECT_EQ(found.size(), 4u);
}

TEST_F(Physics2Test, LookUpsSeeMovingBodiesWhereTheyAreShown) {
    Body2& body = drop("body", {0, 0});
    body.gravity_scale = 0;
    body.set_velocity({90, 0});
    for (int i = 0; i < 20; ++i) {
        engine_.frame(1.0 / 60);
        // The body is shown up to one step, 1.8 units, behind its place in the simulation. That is
        // more than its half width, so a look-up at the simulated place would miss it.
        EXPECT_NE(Physics2::at(vec2(body.transform().position())), nullptr);
    }
    EXPECT_NEAR(body.transform().position().x, 90 * 20 / 60.0f - 1.8f, 0.1f);
}

TEST_F(Physics2Test, LayersMayIgnoreEachOther) {
    make_ground().set_layer(10);
    Body2& ghost = drop("ghost", {0, 1});
    ghost.object().set_layer(11);
    LayerPairs::ignore(10, 11);
    pass_seconds(1);
    EXPECT_LT(ghost.transform().position().y, -2);
    // The pairs are shared by the whole program, so a new run has to start with every pair meeting
    // again.
    engine_.reset_for_run();
    EXPECT_TRUE(LayerPairs::meet(10, 11));
}

TEST_F(Physics2Test, BouncySurfacesBounce) {
    make_ground();
    Body2& ball = drop("ball", {0, 4});
    ball.need<BoxCollider2>().material.bounce = 1;
    float highest = 0;
    // The first impact comes after about 0.85 seconds, so the starting height is past when
    // measuring begins. The next peak follows at about 1.7 seconds, within the 120 frames.
    pass_seconds(1);
    for (int i = 0; i < 120; ++i) {
        frames(1);
        highest = std::max(highest, ball.transform().position().y);
    }
    EXPECT_NEAR(highest, 4, 0.3f);
}

TEST_F(Physics2Test, WhatIsNoNumberMovesNothing) {
    const float none = std::numeric_limits<float>::quiet_NaN();
    // Each entry puts a value that is no number in at one entrance. The crate has to lie still as
    // if nothing had been said, and to live through being switched off and on.
    const std::function<void(Body2&)> mistakes[] = {
        [&](Body2& body) {
            body.set_velocity({none, 0});
        },
        [&](Body2& body) { body.set_turn_speed(none); },
        [&](Body2& body) {
            body.add_force({0, none});
        },
        [&](Body2& body) { body.add_torque(none); },
        [&](Body2& body) {
            body.add_impulse({none, none});
        },
        [&](Body2& body) {
            body.move_to({none, 0});
        },
        [&](Body2& body) { body.turn_to(none); },
        [&](Body2& body) {
            body.transform().set_position({none, 0, 0});
        },
    };
    make_ground();
    for (const auto& mistake : mistakes) {
        Body2& crate = drop("crate", {0, 0.5f});
        pass_seconds(0.5);
        mistake(crate);
        pass_seconds(0.1);
        EXPECT_NEAR(crate.position().y, 0.5f, 0.02f) << &mistake - mistakes;
        crate.object().set_active(false);
        crate.object().set_active(true);
        pass_seconds(0.1);
        destroy(crate.object());
    }
    // No position is checked for these sizes: the steps have to run through, and the crate has to
    // go away again.
    for (const float scale : {none, std::numeric_limits<float>::infinity(), 1e20f, 3e5f}) {
        Body2& crate = drop("crate", {0, 0.5f});
        crate.transform().set_local_scale(scale);
        pass_seconds(0.1);
        destroy(crate.object());
    }
    Body2& carrier = drop("crate", {0, 5});
    Object& part = make("part", {170, 4.8f, 0}, &carrier.object());
    add_box(part);
    // Shrinks a part far from its carrier by a fifth per step, some seventy times, down to a ten
    // millionth. The body's mass and middle have to be worked out anew each time.
    for (float scale = 1; scale > 1e-7f; scale *= 0.8f) {
        part.transform().set_local_scale(scale);
        step();
    }
    Body2& lopsided = drop("crate", {0, 5});
    // Scaled by 0.1, the collider still lies 500 units from the body that carries it.
    lopsided.get<Collider2>()->offset = {5000, 0};
    lopsided.transform().set_local_scale(0.1f);
    pass_seconds(0.1);
    EXPECT_FALSE(Physics2::ray({5, 5}, {1, 0}, 1e-9f)) << "too short to lead anywhere";
    EXPECT_FALSE(Physics2::ray({5, 5}, {none, 0}, 1));
    EXPECT_FALSE(Physics2::ray({none, 5}, {1, 0}, 1));
}

}  // namespace
}  // namespace vt
