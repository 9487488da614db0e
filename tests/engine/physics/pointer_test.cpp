/*
 * Feeds presses, moves and releases into the input and checks which object's pointer handlers run.
 * A tap goes from a world point through the main camera to the screen, and the following frames
 * deliver it to a collider whose Finger notes the event or, on a drag, moves the object.
 */
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/physics/physics2.h"
#include "engine/physics/physics3.h"
#include "tests/engine/physics/ears.h"

namespace vt {
namespace {

class Finger : public Component {
  public:
    // Shared by the Fingers, so the order of events across objects can be checked. It outlives a
    // test, hence the clearing in the fixture's constructor.
    static inline std::vector<std::string> felt;
    void on_pointer_down(const PointerEvent&) override { felt.push_back("press " + object().name()); }
    void on_pointer_up(const PointerEvent&) override { felt.push_back("release " + object().name()); }
    void on_click(const PointerEvent&) override { felt.push_back("click " + object().name()); }
    void on_drag(const PointerEvent& event) override { transform().set_position(event.world); }
};

class PointerTest : public PhysicsTest {
  protected:
    // tap() relies on Camera::main(), so the camera has to exist first. From z = -10, a smaller z
    // is nearer.
    PointerTest() {
        Finger::felt.clear();
        Object& camera = make("camera", {0, 0, -10});
        camera.add<Camera>();
    }
    template <class Box>
    Object& make_button(const std::string& name, vec3 position, int order = 0) {
        Object& object = make(name, position);
        object.add<Box>();
        object.add<Sprite>([&](Sprite& sprite) { sprite.order_in_layer = order; });
        object.add<Finger>();
        return object;
    }
    void tap(vec2 place) {
        const vec2 screen = Camera::main()->to_screen(vec3(place, 0));
        InputFeed::press(0, screen);
        // Press and release get a frame each, so they arrive as separate events.
        frames(1);
        InputFeed::release(0, screen);
        frames(1);
    }
};

TEST_F(PointerTest, TheColliderInFrontIsPressed) {
    make_button<BoxCollider2>("near", {0, 0, 0});
    make_button<BoxCollider2>("far", {0.5f, 0, 1});
    // The farthest of the three, yet its order of 5 puts it in front. Once it is off, equal orders
    // leave the decision to depth, and "near" wins.
    Object& over = make_button<BoxCollider2>("drawn over them", {0.5f, 0, 2}, 5);
    tap({0.25f, 0});
    over.set_active(false);
    tap({0.25f, 0});
    // Hits no collider and must add nothing to the list.
    tap({5, 3});
    EXPECT_THAT(Finger::felt,
                testing::ElementsAre("press drawn over them", "release drawn over them",
                                     "click drawn over them", "press near", "release near", "click near"));
}

TEST_F(PointerTest, ThingsInSpaceArePressedAndDraggedToo) {
    Object& cube = make_button<BoxCollider3>("cube", {2, 0, 4});
    tap({2, 0});
    EXPECT_EQ(Finger::felt.size(), 3u);
    // The pointer stays down here, so the move that follows counts as a drag and takes the cube
    // along to x = 2.4.
    InputFeed::press(0, Camera::main()->to_screen({2, 0, 0}));
    frames(1);
    InputFeed::move(0, Camera::main()->to_screen({2.4f, 0, 0}));
    frames(1);
    EXPECT_NEAR(cube.transform().position().x, 2.4f, 0.01f);
}

}  // namespace
}  // namespace vt
