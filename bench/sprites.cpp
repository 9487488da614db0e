// 20,000 moving, turning, tinted sprites from 4 pictures, against the bare OpenGL ES calls for the same
// quads: both draw the same picture in turns, in one run.
#include <GLES3/gl3.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <functional>
#include <vector>

#include "bench/common/allocations.h"
#include "engine/draw/camera.h"
#include "engine/draw/shader.h"
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"

namespace vt {
namespace {

// With 4 corners each this makes 80,000 vertices, more than 16-bit indices can reach, hence the
// 32-bit ones in BareQuads.
constexpr int count = 20'000;
constexpr int picture_side = 64;
// The bare view is 10 units high, as its scale of 0.2 takes y = 5 to the edge: 0.1 / 10 * 768 =
// 7.68 pixels.
constexpr float side = 0.1f;  // about 8 pixels of 768
constexpr float step = 1.0f / 60;

/// What both sides know about a sprite.
struct Mote {
    vec2 place;
    // In units a second; spin likewise is in radians a second.
    vec2 speed;
    float turn;
    float spin;
    Color tint;
    int picture;

    // Turns back at the edges by changing the speed alone. With speeds of at most 1, a mote gets
    // no more than 1/60 past an edge, and the next step takes it back by as much as it came: 5.99,
    // 6.007, 5.99.
    void move() {
        place += speed * step;
        if (std::abs(place.x) > 6) speed.x = -speed.x;
        if (std::abs(place.y) > 4.5f) speed.y = -speed.y;
        turn += spin * step;
    }
};

// Places start within the edges at which move() turns back. Neighbours in the list have different
// pictures, 5,000 motes for each, so a run of equal pictures never forms.
std::vector<Mote> make_motes() {
    std::vector<Mote> motes;
    for (int i = 0; i < count; ++i)
        motes.push_back({.place = {Random::real(-6, 6), Random::real(-4.5f, 4.5f)},
                         .speed = {Random::real(-1, 1), Random::real(-1, 1)},
                         .turn = Random::real(0, 6.28f),
                         .spin = Random::real(-3, 3),
                         .tint = Color(Random::real(0.3f, 1), Random::real(0.3f, 1), Random::real(0.3f, 1)),
                         .picture = i % 4});
    return motes;
}

// Draws grey rings around the middle, wider apart for higher numbers: a ring repeats after 2 pi *
// (number + 2) pixels, about 12.6 for picture 0 and 31.4 for picture 3. Alpha is 0 from a radius
// of 30 on.
Pixels picture_pixels(int number) {
    Pixels pixels{picture_side, picture_side, {}};
    for (int i = 0; i < picture_side * picture_side; ++i) {
        const vec2 from_middle = vec2(i % picture_side, i / picture_side) - picture_side * 0.5f;
        const float ring = std::cos(glm::length(from_middle) / static_cast<float>(number + 2));
        // The cosine keeps this between 110 and 250, which fits a byte.
        const auto shade = static_cast<std::uint8_t>(180 + 70 * ring);
        pixels.bytes.insert(
            pixels.bytes.end(),
            {shade, shade, shade, static_cast<std::uint8_t>(glm::length(from_middle) < 30 ? 255 : 0)});
    }
    return pixels;
}

/// The same quads with nothing around them: one array, one texture of the four pictures side by side, and
/// what the GPU must be told.
class BareQuads {
  public:
    // Needs a current OpenGL context, so an Engine must exist before. What stays the same in all
    // frames is made here: indices, vertex layout and texture; frame() then sends only vertices.
    BareQuads()
        : motes_(make_motes()),
          shader_(R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec2 scale;
out vec2 v_uv;
out vec4 v_color;
void main() { v_uv = uv; v_color = color; gl_Position = vec4(position * scale, 0.0, 1.0); })",
                  R"(
uniform sampler2D picture;
in vec2 v_uv;
in vec4 v_color;
out vec4 result;
void main() { result = texture(picture, v_uv) * v_color; })") {
        glGenVertexArrays(1, &array_);
        glGenBuffers(2, buffers_);
        glBindVertexArray(array_);
        std::vector<std::uint32_t> indices;
        // Two triangles share the corners 0 and 2 of a quad: quad 1 gives 4, 5, 6, 4, 6, 7.
        for (std::uint32_t quad = 0; quad < count; ++quad)
            for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(quad * 4 + corner);
        // The vertex array remembers this binding, so it must be made while array_ is bound;
        // frame() gets the indices back with the array alone.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 4), indices.data(),
                     GL_STATIC_DRAW);
        // glVertexAttribPointer takes the buffer that is bound at its call, so this comes before
        // the attributes.
        glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
        // The offsets and the stride follow Vertex: 8 bytes of position, 8 of uv, 4 of colour.
        // Bytes are normalised, so 255 reaches the shader as 1.
        const auto attribute = [](GLuint index, GLint size, GLenum type, std::size_t offset) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                                  reinterpret_cast<void*>(offset));
        };
        attribute(0, 2, GL_FLOAT, 0);
        attribute(1, 2, GL_FLOAT, 8);
        attribute(2, 4, GL_UNSIGNED_BYTE, 16);
        glBindVertexArray(0);
        // Sized once, so that frame() writes in place without allocating.
        vertices_.resize(count * 4);

        glGenTextures(1, &texture_);
        glBindTexture(GL_TEXTURE_2D, texture_);
        // Five levels go from 256x64 down to 16x4, where each picture still has 4 texels of width.
        // Further levels would blend neighbours into one another.
        glTexStorage2D(GL_TEXTURE_2D, 5, GL_RGBA8, picture_side * 4, picture_side);
        for (int i = 0; i < 4; ++i)
            glTexSubImage2D(GL_TEXTURE_2D, 0, i * picture_side, 0, picture_side, picture_side, GL_RGBA,
                            GL_UNSIGNED_BYTE, picture_pixels(i).bytes.data());
        // Comes after all four uploads, since the smaller levels are computed from the first.
        glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }

    // Moves the motes, computes all corners on the CPU, and draws them with a single call.
    void frame() {
        Vertex* out = vertices_.data();
        for (Mote& mote : motes_) {
            mote.move();
            // c and s are the half side turned by the angle, so a corner needs only sums. At turn
            // 0 they are 0.05 and 0, and the corners run from the lower left (-0.05, -0.05)
            // counterclockwise.
            const float c = std::cos(mote.turn) * side / 2;
            const float s = std::sin(mote.turn) * side / 2;
            const float left = static_cast<float>(mote.picture) / 4;
            // Adding a half rounds to the nearest: 0.5 becomes 128, and 1 becomes 255. Shares must
            // lie between 0 and 1, or they spill into the next channel.
            const auto byte = [](float share) { return static_cast<std::uint32_t>(share * 255 + 0.5f); };
            // Red is in the lowest byte, which a little-endian machine stores first, as the
            // attribute reads it. Alpha is full.
            const std::uint32_t color =
                byte(mote.tint.r) | byte(mote.tint.g) << 8 | byte(mote.tint.b) << 16 | 0xff000000u;
            *out++ = {{mote.place.x - c + s, mote.place.y - s - c}, {left, 1}, color};
            *out++ = {{mote.place.x + c + s, mote.place.y + s - c}, {left + 0.25f, 1}, color};
            *out++ = {{mote.place.x + c - s, mote.place.y + s + c}, {left + 0.25f, 0}, color};
            *out++ = {{mote.place.x - c - s, mote.place.y - s + c}, {left, 0}, color};
        }
        glClear(GL_COLOR_BUFFER_BIT);
        glDisable(GL_DEPTH_TEST);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        shader_.use();
        Shader::set(shader_.uniform("scale"), vec2(1 / (5 * Surface::current().aspect()), 0.2f));
        glBindTexture(GL_TEXTURE_2D, texture_);
        glBindVertexArray(array_);
        glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
        // New storage in each frame lets the driver leave the old one to a draw that may still use
        // it.
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices_.size() * sizeof(Vertex)),
                     vertices_.data(), GL_STREAM_DRAW);
        glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_INT, nullptr);
        // Unbound, so that later element buffer bindings elsewhere don't alter this array.
        glBindVertexArray(0);
        Surface::current().show();
    }

  private:
    struct Vertex {
        vec2 position;
        vec2 uv;
        std::uint32_t color;
    };
    std::vector<Mote> motes_;
    std::vector<Vertex> vertices_;
    Shader shader_;
    GLuint array_ = 0;
    GLuint buffers_[2] = {};
    GLuint texture_ = 0;
};

// The engine's side of a mote: the same move() as in BareQuads, but the result goes through the
// transform, which takes degrees where the mote holds radians.
struct Mover : Component {
    Mote mote;
    void on_frame() override {
        mote.move();
        transform().set_local_position({mote.place, 0});
        transform().set_local_degrees({0, 0, glm::degrees(mote.turn)});
    }
};

void build_scene() {
    Object& camera = Object::make("Camera");
    camera.transform().set_local_position({0, 0, -10});
    camera.add<Camera>();
    // The sprites share these four pictures; made inside the loop below, there would be 20,000.
    std::shared_ptr<const Picture> pictures[4];
    for (int i = 0; i < 4; ++i) pictures[i] = Picture::from(picture_pixels(i));
    for (const Mote& mote : make_motes()) {
        Object& object = Object::make("Mote");
        Sprite& sprite = object.add<Sprite>();
        sprite.picture = pictures[mote.picture];
        sprite.size = vec2(side);
        sprite.tint = mote.tint;
        object.add<Mover>().mote = mote;
    }
}

// glFinish waits until the GPU is done, so the time covers the drawing too and no work is left
// over for the next measurement.
double milliseconds(const std::function<void()>& frame) {
    const auto start = std::chrono::steady_clock::now();
    frame();
    glFinish();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Reorders the values, which must not be empty. Of an even number it takes the upper middle one:
// of 300, the 151st smallest.
double median(std::vector<double>& values) {
    std::nth_element(values.begin(), values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2),
                     values.end());
    return values[values.size() / 2];
}

int run() {
    Engine engine({.headless = true, .draw_unseen = true, .seed = 1, .assets = VT_ASSETS_DIR});
    Scenes::add("sprites", build_scene);
    Scenes::load("sprites");
    // Made after the engine, whose context it needs, and destroyed before it.
    BareQuads bare;
    std::vector<double> bare_times, engine_times;
    std::size_t allocations = 0;
    // The two sides take turns, so that a slower spell of the machine hits both. The first 20
    // rounds only warm up, which leaves the 300 that the average below divides by.
    for (int i = 0; i < 320; ++i) {
        const double bare_time = milliseconds([&] { bare.frame(); });
        const std::size_t before = allocation_count();
        const double engine_time = milliseconds([&] { engine.frame(step); });
        if (i < 20) continue;
        // Counted before the times are stored, as a growing vector would allocate too.
        allocations += allocation_count() - before;
        bare_times.push_back(bare_time);
        engine_times.push_back(engine_time);
    }
    const double bare_time = median(bare_times);
    const double engine_time = median(engine_times);
    // The share is what the engine takes beyond the bare calls: 3 ms against 2 ms gives +50.0 %.
    std::printf("bare %.2f ms, engine %.2f ms: %+.1f %%; allocations a frame: %.2f\n", bare_time, engine_time,
                (engine_time / bare_time - 1) * 100, static_cast<double>(allocations) / 300);
    return 0;
}

}  // namespace
}  // namespace vt

int main() {
    return vt::run();
}
