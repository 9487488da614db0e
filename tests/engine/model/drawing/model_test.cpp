// How models look, measured on single pixels of small pictures.
#include <gtest/gtest.h>

#include "engine/draw/backdrop.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_stats.h"
#include "engine/draw/screenshot.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "tests/engine/drawing_engine.h"

namespace vt {
namespace {

using namespace solids;

// The camera sees 10 units of height, so one unit takes 6.4 pixels.
constexpr int side = 64;
constexpr Color blue{0, 0, 1};

// A single repeating pixel. The cast cuts off fractions, so a share of 0.5 becomes 127, and the
// alpha is 255 whatever alpha the colour has.
std::shared_ptr<const Texture> plain(const Color& colour) {
    const auto byte = [](float share) { return static_cast<std::uint8_t>(share * 255); };
    return std::make_shared<Texture>(Pixels{1, 1, {byte(colour.r), byte(colour.g), byte(colour.b), 255}},
                                     Texture::Kind{.repeats = true});
}

/// A camera at the origin that looks along z and sees 10 units of height, over a blue background.
class ModelTest : public testing::Test {
  protected:
    ModelTest() : engine_(make_drawing_engine(side, side)) {
        Scenes::add("models", [] { Object::make("Camera").add<Camera>(); });
        Scenes::load("models");
        engine_->frame(0);
        Backdrop::current() = {.kind = Backdrop::Kind::tiles, .texture = plain(blue)};
    }

    static Model& show(const MeshPtr& mesh, vec3 position, const Color& tint = Color::white) {
        Object& object = Object::make("Model");
        object.transform().set_local_position(position);
        return object.add<Model>([&](Model& model) {
            model.mesh = mesh;
            model.tint = tint;
        });
    }
    static Environment& air() { return Object::make("Air").add<Environment>(); }

    // The request has to come before the frame whose drawing it catches. That frame lasts no time,
    // so taking a picture moves no tween on.
    void take_picture() {
        take_screenshot([&](Pixels pixels) { picture_ = std::move(pixels); });
        engine_->frame(0);
    }
    /// The colour at a place that the camera sees, from the last picture.
    Color at(float x, float y) const {
        // Rows count from the top, so y is turned round: the place (-3, 3) gives 12.8 twice,
        // column 12 and row 12. x has to stay from -5 to just below 5 and y from just above -5 to
        // 5, or the index leaves its row or the picture.
        const auto column = static_cast<std::size_t>((x / 10 + 0.5f) * side),
                   row = static_cast<std::size_t>((0.5f - y / 10) * side);
        const std::uint8_t* pixel = &picture_.bytes[(row * side + column) * 4];
        return {static_cast<float>(pixel[0]) / 255, static_cast<float>(pixel[1]) / 255,
                static_cast<float>(pixel[2]) / 255};
    }

    std::unique_ptr<Engine> engine_;
    Pixels picture_;
    const MeshPtr cube_ = box({2, 2, 2}).coloured(Color::white).mesh();
};

void expect_near(const Color& a, const Color& b, float tolerance = 0.02f) {
    EXPECT_NEAR(a.r, b.r, tolerance);
    EXPECT_NEAR(a.g, b.g, tolerance);
    EXPECT_NEAR(a.b, b.b, tolerance);
}

TEST_F(ModelTest, NearerModelsHideFartherOnesAndLeaveTheBackground) {
    show(cube_, {0, 0, 20}, {0, 1, 0});
    // This cube covers x from -0.1 to 1.9 and the green one from -1 to 1. At 0.5 they overlap and
    // the nearer must win; at -0.5 there is green alone.
    show(cube_, {0.9f, 0, 10}, {1, 0, 0});
    take_picture();
    EXPECT_GT(at(0.5f, 0).r, 0.6f);
    EXPECT_LT(at(0.5f, 0).g, 0.4f);
    EXPECT_GT(at(-0.5f, 0).g, 0.6f);
    expect_near(at(-3, 0), blue);
}

TEST_F(ModelTest, ShowTheirOutsideHoweverTheyAreTurnedOrMirrored) {
    // A mirrored one that showed its inside would be lit from the other side.
    show(cube_, {-3, 0, 10});
    Model& mirrored = show(cube_, {0, 0, 10});
    // A negative scale reverses the order in which a triangle's corners run, which by itself would
    // swap inside and outside.
    mirrored.transform().set_local_scale({-1, 1, 1});
    Model& tall = show(cube_, {3, 0, 10});
    tall.transform().set_local_scale({1, 3, 1});
    take_picture();
    const Color front = at(-3, 0);
    expect_near(at(0, 0), front, 0.06f);
    expect_near(at(3, 0), front, 0.06f);
    EXPECT_GT(front.r, 0.6f);
}

TEST_F(ModelTest, FogLetsTheBackgroundThroughAndNothingElse) {
    // What counts is a cube's front, one unit nearer than its middle. At 21 the front lies at 20,
    // and (20 - 10) / (30 - 10) is half way into the fog.
    Environment& fog = air();
    fog.fog_start = 10;
    fog.fog_end = 30;
    fog.fog.a = 0;
    show(cube_, {-3, 0, 21}, {1, 0, 0});  // half gone
    show(cube_, {0, 0, 21}, {1, 0, 0});   // the same, with another one right behind it
    show(cube_, {0, 0, 24}, {0, 1, 0});
    show(cube_, {3, 0, 40}, {1, 0, 0});  // gone
    for (const vec3 place : {vec3(-3, 3, 20), vec3(3, 3, 40)}) {
        Object& text = Object::make("Text");
        text.transform().set_local_position(place);
        text.add<WorldText>([](WorldText& it) {
            it.text = "I";
            it.style = {.size = 3, .color = {1, 0, 0}, .outline = 0.5f, .outline_color = {1, 0, 0}};
        });
    }
    take_picture();
    EXPECT_NEAR(at(-3, 0).b, 0.5f, 0.12f);
    // Green would show here if the fading cube were simply blended over the one behind it, so it
    // has to equal the lone cube at -3.
    expect_near(at(0, 0), at(-3, 0), 0.03f);
    expect_near(at(3, 0), blue);
    EXPECT_NEAR(at(-3, 3).r, 0.6f, 0.25f) << "texts fade, too";
    expect_near(at(3, 3), blue);
}

TEST_F(ModelTest, TransparentModelsTakeTheirTurnAmongSprites) {
    const auto green = std::make_shared<Picture>(plain({0, 1, 0}));
    Object& sprite = Object::make("Sprite");
    sprite.transform().set_local_position({0, 0, 15});
    // The sprite spans x from -4 to 4 but y from -0.5 to 0.5, so it crosses both cubes and leaves
    // their upper parts free. That is why the farther cube is gone at (2, 0) and can still be seen
    // over blue at (2, 0.8).
    sprite.add<Sprite>([&](Sprite& it) {
        it.picture = green;
        it.size = {8, 1};
    });
    show(cube_, {-2, 0, 10}, Color(1, 0, 0, 0.5f));  // nearer than the sprite
    show(cube_, {2, 0, 20}, Color(1, 0, 0, 0.5f));   // farther
    take_picture();
    EXPECT_NEAR(at(-2, 0).g, 0.55f, 0.1f);
    EXPECT_GT(at(-2, 0).r, 0.3f);
    expect_near(at(2, 0), {0, 1, 0});
    EXPECT_NEAR(at(2, 0.8f).b, 0.6f, 0.1f);
}

TEST_F(ModelTest, ShadowsFallOnGroundAndNeverOnTheBackground) {
    Camera::main()->transform().set_local_position({0, 10, 0});
    Camera::main()->transform().set_local_degrees({90, 0, 0});  // looks down: x stays, z goes up the picture
    air();
    // The ground reaches from x = -5 to -1. The places measured lie 1.2 from the middle of a ball:
    // x = -1.8 is on the ground, x = 1.8 has nothing beneath it.
    show(plane({4, 10}).mesh(), {-3, 0, 0});  // ground on the left half only
    const MeshPtr ball_mesh = ball(1).mesh();
    show(ball_mesh, {-3, 2, 2}).shadow = 1;
    show(ball_mesh, {-3, 2, -2});
    show(ball_mesh, {3, 2, 2}).shadow = 1;
    take_picture();
    const float beside = 1.2f;  // from the middle of a ball: just off it, in its soft shadow
    EXPECT_LT(at(-3 + beside, 2).r, at(-3 + beside, -2).r - 0.05f);
    expect_near(at(3 - beside, 2), blue);
}

TEST_F(ModelTest, ModelsOfOnePaintChangeTogetherAlsoThoseMadeDuringAFade) {
    const PaintPtr paint = make_paint({1, 0, 0});
    show(cube_, {-3, 0, 10}).paint = paint;
    // The two frames of 0.1 stop this fade half way, where red and green are equal, and at its
    // end. The pictures in between add no time.
    tint_to(*paint, {0, 1, 0}, 0.2f);
    engine_->frame(0.1);
    show(cube_, {0, 0, 10}).paint = paint;
    show(cube_, {3, 0, 10}, {1, 0, 0}).paint = paint;  // its own tint counts too
    take_picture();
    EXPECT_NEAR(at(-3, 0).r, at(-3, 0).g, 0.1f);
    expect_near(at(0, 0), at(-3, 0), 0.06f);
    EXPECT_LT(at(3, 0).g, 0.2f);
    engine_->frame(0.1);
    take_picture();
    EXPECT_LT(at(0, 0).r, 0.3f);
    EXPECT_GT(at(0, 0).g, 0.6f);
}

TEST_F(ModelTest, ABendMovesAllThatLiesAheadAlikeAndNothingNear) {
    Camera& camera = *Camera::main();
    camera.perspective = true;
    camera.field_of_view = 2 * glm::degrees(std::atan(0.5f));  // 10 units of height at a distance of 10
    Environment& bent = air();
    const auto show_things = [&](float distance, float size) {
        const vec3 place(0, 0, distance);
        show(cube_, place, {1, 0, 0}).transform().set_local_scale(size);
        Object& object = Object::make("Sprite");
        object.transform().set_local_position(place - vec3(0, 2 * size, 0));
        object.add<Sprite>([&](Sprite& it) {
            it.picture = std::make_shared<Picture>(plain({0, 1, 0}));
            it.size = vec2(2 * size);
        });
        return place;
    };
    show_things(10, 0.5f);
    const vec3 far_away = show_things(100, 5);
    // The shift grows with the square of the distance: 0.003 * 100 * 100 is 30, but 0.003 * 10 *
    // 10 is 0.3, too little to move the near cube off the middle.
    bent.bend = {0.003f, 0.002f};  // 30 and 20 units at a distance of 100, which show as 3 and 2
    take_picture();
    EXPECT_GT(at(0, 0).r, 0.5f);
    EXPECT_GT(at(0, -1).g, 0.9f);
    EXPECT_GT(at(3, 2).r, 0.5f);
    EXPECT_GT(at(3, 1).g, 0.9f);
    expect_near(at(-3, 2), blue);
    // 3 units right of the middle is 3 / 10 + 0.5 = 0.8 of the width, so to_screen has to count
    // the bend in.
    EXPECT_NEAR(camera.to_screen(far_away).x, side * 0.8f, 0.1f);

    // Bent out of view or into it: what counts is where it shows.
    bent.bend = {0.02f, 0};
    // A bend of 0.02 shifts by 200 units at this distance, which brings the cube from -190 to 10,
    // shown at x = 1. Judged by its unbent place it would be left out. It is white, so that green
    // tells it from the red cubes.
    show(cube_, {-190, 0, 100}, {1, 1, 1}).transform().set_local_scale(5);
    take_picture();
    EXPECT_GT(at(1, 0).g, 0.5f);
    EXPECT_GT(at(1, 0).r, 0.5f);
}

TEST_F(ModelTest, ShadowsBendWithTheGroundTheyLieOn) {
    Camera& camera = *Camera::main();
    camera.perspective = true;
    camera.transform().set_local_position({0, 30, 0});
    camera.transform().set_local_degrees({45, 0, 0});
    // Cut into slices of 2.5 units, since a long flat top without points in between could not
    // follow a curve.
    const MeshPtr road = box({30, 1, 100}).cut({0, 0, 2.5f}).at({0, -0.5f, 30}).coloured(Color::white).mesh();
    show(road, {0, 0, 0});
    Model& car = show(ball(1.5f).mesh(), {0, 5, 30}, {1, 1, 1});
    Environment& bent = air();
    // How much light the ball's shadow takes from a place, found from two pictures that differ in
    // nothing but the shadow. Pixels are turned into the units that at() takes: 32 becomes 0 and
    // 51.2 becomes 3.
    const auto shadow_at = [&](vec3 place) {
        const vec2 pixel = camera.to_screen(place) / static_cast<float>(side) * 10.0f - 5.0f;
        car.shadow = 0;
        take_picture();
        const float light = at(pixel.x, pixel.y).r;
        car.shadow = 1;
        take_picture();
        return light - at(pixel.x, pixel.y).r;
    };
    for (const vec2 bend : {vec2(0), vec2(0.01f, 0), vec2(-0.01f, -0.004f), vec2(0, 0.004f)}) {
        bent.bend = bend;
        EXPECT_GT(shadow_at({0, 0, 30.0f}), 0.1f) << bend.x << " " << bend.y;
    }
}

TEST_F(ModelTest, ALaterCameraDrawsOverAnEarlierOne) {
    show(cube_, {0, 0, 5}, {1, 0, 0});
    // Layers are bits of a mask: 1 is layer 0 and 1 << 9 is layer 9, so each camera sees one cube.
    // The green one is farther away and must win all the same, because order and not depth decides
    // between cameras.
    Camera::main()->layers = 1;
    show(cube_, {0, 0, 20}, {0, 1, 0}).object().set_layer(9);
    Object::make("Later camera").add<Camera>([](Camera& camera) {
        camera.order = 1;
        camera.layers = 1 << 9;
    });
    take_picture();
    EXPECT_GT(at(0, 0).g, 0.6f);
    EXPECT_LT(at(0, 0).r, 0.4f);
}

TEST_F(ModelTest, ManyModelsOfOneMeshCostOneDrawCall) {
    show(cube_, {0, 0, 10});
    take_picture();
    // A picture with one cube is the measure, so whatever else a picture costs cancels out.
    const int one = DrawStats::last().draw_calls;
    for (int i = 0; i < 300; ++i)
        show(cube_, {static_cast<float>(i % 20) - 10, 0, 12.0f + static_cast<float>(i)});
    take_picture();
    EXPECT_EQ(DrawStats::last().draw_calls, one);
}

TEST_F(ModelTest, AChangedMeshIsSeenAndOthersLayersAreNot) {
    Model& model = show(box({1, 1, 1}).mesh(), {0, 0, 10});
    take_picture();
    expect_near(at(2, 0), blue);
    model.mesh = box({6, 1, 1}).mesh();  // may lie where the old one was
    take_picture();
    EXPECT_GT(at(2, 0).r, 0.5f);
    model.object().set_layer(9);
    Camera::main()->layers = 1;
    take_picture();
    expect_near(at(0, 0), blue);
}

}  // namespace
}  // namespace vt
