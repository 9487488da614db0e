/*
 * Steps through one kind of drawing a frame, counted by frame_: a textured backdrop, flat quads
 * and shapes, then a solid before the fog and one inside it. The fifth call destroys the object
 * that carries the component. What a step adds to that object stays there, so the samples of the
 * second frame go on drawing during the later ones.
 */
#include "hub/first_draws.h"

#include <array>

#include "engine/draw/backdrop.h"
#include "engine/draw/drawable.h"
#include "engine/model/environment.h"
#include "engine/model/model.h"
#include "engine/scene/object.h"

namespace vt {
namespace {

constexpr float fog_start = 2;

/// Pictures, shapes and plain areas, each alone and among others.
class FlatSamples : public Drawable {
  public:
    void draw(Batch& batch, const View&) override {
        // All four corners lie at the origin, so a quad covers no area but still passes through
        // the batch.
        const std::array<vec3, 4> nowhere{};
        const auto add_shape = [&] { batch.shape(mat4(1), {.size = vec2(0.001f)}); };
        // The flushes decide what shares a batch: for each picture first a quad alone, then a quad
        // with a shape. After the loop come a quad without a picture, alone, and a last shape,
        // which is left for whoever flushes next.
        for (const Picture& picture : pictures_) {
            batch.quad(picture, nowhere, Color::clear);
            batch.flush();
            batch.quad(picture, nowhere, Color::clear);
            add_shape();
            batch.flush();
        }
        batch.quad(nowhere, Color::clear);
        batch.flush();
        add_shape();
    }

  private:
    static Picture picture(int width) {
        return Picture(std::make_shared<Texture>(Pixels::plain(width, 8), Texture::Kind()));
    }
    // Some drivers tell sides that are powers of two from others.
    const std::array<Picture, 2> pictures_{picture(8), picture(9)};
};

}  // namespace

void FirstDraws::on_frame() {
    switch (frame_++) {
        case 0:
            return draw_pattern();
        case 1:
            // Takes off the pattern of frame 0. The backdrop isn't part of this object, so
            // destroying the object at the end would not remove it.
            Backdrop::current() = {};
            object().add<FlatSamples>();
            return;
        case 2:
            // Fog reaches from 2 to 20: the solid at distance 1 stands before it, and the next
            // frame's at 10 inside it. The fog has to be there before both.
            object().add<Environment>([](Environment& air) {
                air.fog_start = fog_start;
                air.fog_end = 10 * fog_start;
            });
            return draw_solid(fog_start / 2);
        case 3:
            return draw_solid(fog_start * 5);  // fades away
        default:
            destroy(object());
    }
}

void FirstDraws::draw_pattern() {
    Backdrop& backdrop = Backdrop::current();
    backdrop.kind = Backdrop::Kind::turning;
    const auto black = [] { return Pixels{2, 2, PixelBytes(8, 0), true}; };
    backdrop.texture = std::make_shared<const Texture>(black(), Texture::Kind(), black);
}

void FirstDraws::draw_solid(float distance) {
    constexpr float side = 0.01f;
    const auto mesh = std::make_shared<const Mesh>(
        std::vector<MeshVertex>{{vec3(0)}, {vec3(0, side, 0)}, {vec3(side, 0, side)}},
        std::vector<std::uint32_t>{0, 1, 2});
    Model& solid = Model::make("Solid", mesh, &object(), {0, 0, distance});
    solid.tint = Color::black;
    solid.shadow = 1;
}

}  // namespace vt
