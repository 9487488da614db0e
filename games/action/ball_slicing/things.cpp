/*
 * Builds what the scenes are made of: the field's camera, balls, bombs, menu balls and the blade.
 * Whatever can be cut carries its tag, layer and trigger on the root object, where the slicer
 * looks for them, and its mesh in a child called Model. For flying things a component shifts that
 * child in depth, so the picture and the place where the thing is hit differ on purpose.
 */
#include "games/action/ball_slicing/things.h"

#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "games/action/ball_slicing/ball.h"
#include "games/action/ball_slicing/bomb.h"
#include "games/action/ball_slicing/effects.h"
#include "games/action/ball_slicing/models.h"
#include "games/action/ball_slicing/slicer.h"
#include "games/action/ball_slicing/state.h"

namespace vt::ball_slicing {
namespace {

/// Shows what flies a little nearer or farther than what was launched before and after: they cross in the
/// same plane, and would be seen to stick in one another.
class OwnDepth : public Component {
  public:
    Ref<Object> shown;

    void on_enabled() override {
        constexpr int depths = 7;  // between the blade and the splashes
        constexpr float apart = 13;
        static int launched = 0;
        // The remainder minus 3 runs from -3 to 3: the first launch gets -39, the fourth 0, the
        // seventh 39 and the eighth -39 again. Balls and bombs share the count, and each enabling
        // takes the next depth, so an object that is switched off and on again gets a new one.
        depth_ = apart * static_cast<float>(launched++ % depths - depths / 2);
    }
    void on_late_frame() override {
        // Set anew from the root in each late frame. Only the model is shifted; body and trigger
        // stay in the plane where the blade meets them.
        shown->transform().set_position(transform().position() + vec3(0, 0, depth_));
    }

  private:
    float depth_ = 0;
};

Object& make_flying(const char* name, const char* tag, const MeshPtr& mesh) {
    Object& object = Object::make(name);
    Model& model = Model::make("Model", mesh, &object);
    model.rim = 0;
    object.add<OwnDepth>().shown = model.object();
    object.set_tag(tag);
    object.set_layer(sliceable_layer);
    object.add<Body3>();
    add_ball_trigger(object, radius);
    return object;
}

void add_edge_trail(Object& edge, float width, Color colour, int order) {
    edge.add<Trail>([&](Trail& trail) {
        trail.seconds = 0.2f;
        trail.width = width;
        trail.least_step = 0.5f;
        trail.tint = colour;
        trail.order_in_layer = order;
    });
}

}  // namespace

Camera& add_field_camera() {
    constexpr float half_height = 45;
    Camera& camera = add_camera(nullptr, half_height);
    // From z -80 the slicer's rays, 100 long, pass the plane z 0 with 20 to spare.
    camera.transform().set_local_position({0, 0, -80});
    return camera;
}

Object& make_ball(int look) {
    Object& object = make_flying("Ball", BallSlicingTags::ballTag, ball_mesh(look));
    object.add<BallSlicingDestroyBall>().look = look;
    return object;
}

Object& make_bomb() {
    Object& object = make_flying("Bomb", BallSlicingTags::bombTag, bomb_mesh());
    object.add<BallSlicingDestroyBomb>();
    // Hangs on the model, not on the root, so that the sparks share its depth. The name must match
    // the one given in make_flying.
    Object& fuse = Object::make("Fuse", object.at("Model"));
    fuse.transform().set_local_position({2.9f, 7.5f, -1});
    fuse.add<Particles>([](Particles& sparks) {
        sparks.rate = 45;
        sparks.look = {.life = {0.15f, 0.4f},
                       .speed = {8, 22},
                       .size = {0.7f, 1.5f},
                       .color = Color::hex(0xfff3a8),
                       .end_color = Color::hex(0xff8a1f, 0),
                       .gravity = {0, -30, 0}};
    });
    return object;
}

Object& add_menu_ball(Object& parent, int look, vec3 place, int scene) {
    // Brings the radius to 12.5 whatever the unscaled one is: with a radius of 5 the scale would
    // be 2.5.
    constexpr float size = 12.5f / radius;
    Object& object = Object::make("MenuBall", parent);
    object.set_tag(BallSlicingTags::ballTag);
    object.set_layer(sliceable_layer);
    object.transform().set_local_position(place);
    object.transform().set_local_scale(size);
    // Kinematic, so it hangs where it is put instead of falling.
    object.add<Body3>().type = BodyType::kinematic;
    object.add<CapsuleCollider3>([](CapsuleCollider3& collider) {
        collider.trigger = true;
        collider.radius = radius;
        // As high as it is wide, the capsule has no straight part left and is a sphere.
        collider.height = 2 * radius;
    });
    object.add<BallSlicingRotateObject>().rotation = {0, 40, 0};
    object.add<BallSlicingDestroyBall>([&](BallSlicingDestroyBall& ball) {
        ball.look = look;
        ball.inGameScene = false;
        ball.sceneToLoadIfNot = scene;
    });
    Model::make("Model", ball_mesh(look), &object).rim = 0;
    return object;
}

Object& add_slicer() {
    // Lies between the camera at -80 and the models, which come at most 39 nearer than their
    // roots. The collider is set back by the same 60, to z 0.
    constexpr float in_front = -60;
    Object& slicer = Object::make("Slicer");
    slicer.add<Body3>([](Body3& body) {
        body.type = BodyType::kinematic;
        body.interpolated = false;
    });
    Object& edge = Object::make("Edge", slicer);
    edge.transform().set_local_position({0, 0, in_front});
    add_ball_trigger(edge, 1, {0, 0, -in_front});
    // The order puts the wide blue trail under the narrow white one, which leaves a rim of (3.4 -
    // 2) / 2 = 0.7 on either side.
    add_edge_trail(edge, 3.4f, Color::hex(0x1d3a8a, 0.8f), 20);
    add_edge_trail(edge, 2, Color::white, 21);
    // Added last, because on_created takes child 0 as the edge and switches it off.
    slicer.add<BallSlicingTarvTouchSlicer>();
    return slicer;
}

}  // namespace vt::ball_slicing
