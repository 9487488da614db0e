/*
 * Turns pictures, plain quads and rounded shapes into vertices of one format and gathers them
 * until something forces a draw. next_quad hands out room and notes in look_ which textures and
 * kinds are involved; flush then uploads the vertices, or stores them while keep is running, and
 * draw_quads picks the cheapest program that can show that mix. Since the projection, clip and
 * stencil are state of the whole call, each function that changes them flushes first. Colours and
 * opacity are written into the vertices and need no flush.
 */
#include "engine/draw/batch.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <string>

#include "engine/draw/sheet.h"
#include "engine/draw/surface.h"

namespace vt {
namespace {

// A quarter of what 16-bit indices reach.
constexpr std::size_t most_quads = 16384;
// Copying so many costs less than a call of their own.
constexpr std::size_t few_quads = 64;
// The largest signed 16-bit value. mixed_fragment divides by the same number, so the two must
// change together.
constexpr float whole_measure = 32767;

// The locations are those that describe_vertices sets up, and each vertex shader here is appended
// to this head.
constexpr const char* vertex_head = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 measures;
uniform mat4 projection;
)";

// Where only pictures of one source are drawn, the GPU need not ask for each pixel what it is.
constexpr const char* plain_vertex = R"(
out vec3 v_uv;
out vec4 v_color;
void main() {
    v_uv = vec3(uv, -1.0 - measures.x);
    v_color = color;
    gl_Position = projection * vec4(position, 1.0);
})";
// The third coordinate picks the slice of the array texture; plain_vertex gets it back from the
// negative measure.
constexpr const char* sheet_fragment = R"(
uniform sampler2DArray sheet;
in vec3 v_uv;
in vec4 v_color;
out vec4 result;
void main() { result = texture(sheet, v_uv) * v_color; })";
constexpr const char* own_fragment = R"(
uniform sampler2D picture;
in vec3 v_uv;
in vec4 v_color;
out vec4 result;
void main() { result = texture(picture, v_uv.xy) * v_color; })";

// The measures are flat because all four corners carry the same ones. The sign of the first tells
// the fragment shader what it draws: above 0 a shape, below 0 a slice of the sheet, 0 a picture
// with a texture of its own.
constexpr const char* mixed_vertex = R"(
out vec2 v_uv;
out vec4 v_color;
flat out vec4 v_measures;
void main() {
    v_uv = uv;
    v_color = color;
    v_measures = measures;
    gl_Position = projection * vec4(position, 1.0);
})";
// The distance to the edge of a rectangle with round corners decides how much of a pixel is covered.
constexpr const char* mixed_fragment = R"(
uniform sampler2DArray sheet;
uniform sampler2D picture;
uniform float least;
in vec2 v_uv;
in vec4 v_color;
flat in vec4 v_measures;
out vec4 result;
float shape() {
    vec2 across = dFdx(v_uv);
    vec2 upwards = dFdy(v_uv);
    float pixel = sqrt(abs(across.x * upwards.y - across.y * upwards.x));
    vec4 measures = v_measures / 32767.0;
    float radius = measures.z;
    vec2 corner = abs(v_uv) - measures.xy + radius;
    float edge = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - radius;
    if (measures.w < 0.0) return 1.0 - smoothstep(measures.w, -measures.w, edge);
    if (measures.w > 0.0) edge = abs(edge + measures.w * 0.5) - measures.w * 0.5;
    return clamp(0.5 - edge / pixel, 0.0, 1.0);
}
void main() {
    if (v_measures.x > 0.0) result = v_color * shape();
    else if (v_measures.x < 0.0) result = v_color * texture(sheet, vec3(v_uv, -1.0 - v_measures.x));
    else result = v_color * texture(picture, v_uv);
#ifdef CUTTING
    if (result.a < least) discard;
#endif
})";

Pixels white_pixel() {
    return {1, 1, {255, 255, 255, 255}};
}

}  // namespace

struct Batch::Program {
    Program(const char* vertex, const std::string& fragment)
        : shader(std::string(vertex_head) + vertex, fragment), projection(shader.uniform("projection")) {}
    Shader shader;
    GLint projection;
    // The units are fixed here once: 0 for a picture's own texture, 1 for the sheet. draw_quads
    // binds its textures to the same two.
    GpuPart textures{[this] {
        shader.use();
        Shader::set(shader.uniform("picture"), 0);
        Shader::set(shader.uniform("sheet"), 1);
    }};
};

Batch::Batch() : white_(white_pixel(), Texture::OnSheet(), white_pixel) {
    sheet_only_ = std::make_unique<Program>(plain_vertex, sheet_fragment);
    own_only_ = std::make_unique<Program>(plain_vertex, own_fragment);
    mixed_ = std::make_unique<Program>(mixed_vertex, mixed_fragment);
    // The size never changes; gathered_ says how much is in use. next_quad flushes once all 65536
    // places are taken.
    vertices_.resize(most_quads * 4);
}

// The indices are the same for every batch of quads, so they are written once, two triangles for
// each quad. The last quad, 16383, ends at 16383 * 4 + 3 = 65535, the highest number that 16 bits
// hold.
void Batch::make_buffers() {
    std::vector<std::uint16_t> indices;
    indices.reserve(most_quads * 6);
    for (std::size_t quad = 0; quad < most_quads; ++quad)
        for (const std::size_t corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<std::uint16_t>(quad * 4 + corner));
    glGenVertexArrays(1, &array_);
    glGenBuffers(2, buffers_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
    describe_vertices();
    // The vertex array remembers this binding, so it has to be bound here and released before the
    // index buffer is.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(std::uint16_t)),
                 indices.data(), GL_STATIC_DRAW);
    glBindVertexArray(0);
}

// Needs the vertex array and its vertex buffer bound, as the array records both. Colour bytes
// reach the shader as 0 to 1, but measures stay whole numbers, because a layer is read from them
// directly.
void Batch::describe_vertices() {
    const auto attribute = [](GLuint index, GLint count, GLenum type, GLboolean shares, std::size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, shares, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
    attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    attribute(3, 4, GL_SHORT, GL_FALSE, offsetof(Vertex, measures));
}

Batch::~Batch() {
    glDeleteBuffers(2, buffers_);
    glDeleteVertexArrays(1, &array_);
}

void Batch::begin(const mat4& projection, float unit_of_pixel, const Bend& bend) {
    // What is gathered was placed for the old projection and bend.
    flush();
    projection_ = projection;
    bend_ = bend;
    unit_of_pixel_ = unit_of_pixel;
}

// Multiplies the colour by its opacity, and lets glow take away from the alpha only. White at
// opacity 0.5 becomes 128 in all four bytes; with glow 1 the alpha is 0 and the colour stays 128.
// Red goes into the lowest byte, which comes first in memory on little-endian processors.
inline std::uint32_t Batch::packed(const Color& color, float glow) const {
    const float alpha = std::clamp(color.a * opacity_, 0.0f, 1.0f);
    const auto byte = [](float share) {
        return static_cast<std::uint32_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return byte(color.r * alpha) | byte(color.g * alpha) << 8 | byte(color.b * alpha) << 16 |
           byte(alpha * (1 - glow)) << 24;
}

inline Batch::Look Batch::look_of(const TextureSource& source) {
    if (source.layer < 0) return {own_picture, -1, source.id};
    return {sheet_picture, Sheet::texture_of(source.layer), 0};
}

// One call can use one texture of the sheet and one of a picture's own, so only a second,
// different one of either sort forces a flush, as does a full buffer. Shapes need neither and fit
// in anywhere. The caller must fill all four vertices before the next call, which may flush them.
inline Batch::Vertex* Batch::next_quad(const Look& look) {
    if (gathered_ == vertices_.size() || (look.texture && look_.texture && look.texture != look_.texture) ||
        (look.sheet >= 0 && look_.sheet >= 0 && look.sheet != look_.sheet))
        flush();
    look_.kinds |= look.kinds;
    if (look.texture) look_.texture = look.texture;
    if (look.sheet >= 0) look_.sheet = look.sheet;
    gathered_ += 4;
    return vertices_.data() + gathered_ - 4;
}

namespace {

// Slice 0 becomes -1 and slice 3 becomes -4, which leaves 0 free for pictures with their own
// texture. The shaders reverse it: -1 - (-4) = 3.
std::int16_t layer_measure(const TextureSource& source) {
    return static_cast<std::int16_t>(source.layer < 0 ? 0 : -1 - Sheet::slice_of(source.layer));
}

}  // namespace

void Batch::quad(const TextureSource& source, const std::array<vec3, 4>& corners,
                 const std::array<vec2, 4>& uvs, const Color& color, float glow) {
    Vertex* const out = next_quad(look_of(source));
    const std::uint32_t once = packed(color, glow);
    const std::int16_t layer = layer_measure(source);
    for (std::size_t i = 0; i < 4; ++i) out[i] = {corners[i], uvs[i], once, {layer}};
}

void Batch::quad(const TextureSource& source, const std::array<vec3, 4>& corners,
                 const std::array<vec2, 4>& uvs, const std::array<Color, 4>& colors, float glow) {
    Vertex* const out = next_quad(look_of(source));
    const std::int16_t layer = layer_measure(source);
    for (std::size_t i = 0; i < 4; ++i) out[i] = {corners[i], uvs[i], packed(colors[i], glow), {layer}};
}

void Batch::shape(const mat4& place, const Shape& shape) {
    const vec2 half = shape.size * 0.5f;
    const float longest = std::max(half.x, half.y);
    // All measures are divided by this length.
    if (longest <= 0) return;
    // The size of a pixel in the shape's own space; its edge needs half of one outside.
    const float scale = std::max(glm::length(vec3(place[1])), 1e-6f);
    // The w that the shape's origin gets on the screen: 1 in an orthographic view, the distance
    // ahead in a perspective one. One value serves the whole shape, and the lower limit below
    // covers origins at or behind the viewer.
    const float distance =
        glm::dot(vec4(projection_[0].w, projection_[1].w, projection_[2].w, projection_[3].w), place[3]);
    // The quad reaches past the shape so that its soft or smoothed edge isn't cut off. With 0.01
    // units a pixel, a w of 1 and a scale of 2, the margin for the pixel is 0.005.
    const vec2 outer = half + shape.softness + unit_of_pixel_ * std::max(distance, 0.01f) / scale;
    // Lengths become shares of the longer half side. A shape of 200 by 100 with radius 20 has 100
    // as its longest, so it stores 32767, 16383 and 6553.
    const auto measure = [longest](float length) {
        return static_cast<std::int16_t>(std::clamp(length / longest, -1.0f, 1.0f) * whole_measure);
    };
    const float radius = std::min(shape.radius, std::min(half.x, half.y));
    // The first measure must stay above 0, or a very narrow shape would be taken for a picture.
    // Softness is stored below 0 and wins over a border, since both share the last place.
    const std::array<std::int16_t, 4> measures = {
        std::max<std::int16_t>(measure(half.x), 1), measure(half.y), measure(radius),
        measure(shape.softness > 0 ? -shape.softness : shape.border)};
    const auto at_height = [&](float y) {
        const float height = half.y > 0 ? std::clamp(y / half.y * 0.5f + 0.5f, 0.0f, 1.0f) : 0;
        return packed(Color::lerp(shape.bottom, shape.top, height), 0);
    };
    // Both heights lie outside the shape and are clamped, so the corners get exactly the bottom
    // and top colours and the gradient spans the enlarged quad.
    const std::uint32_t colors[] = {at_height(-outer.y), at_height(outer.y)};
    Vertex* out = next_quad({round_shape});
    for (const vec2 side : {vec2(-1, -1), vec2(1, -1), vec2(1, 1), vec2(-1, 1)}) {
        const vec2 local = side * outer;
        *out++ = {vec3(place * vec4(local, 0, 1)), local / longest, colors[side.y > 0], measures};
    }
}

/// A part of what is kept: as many quads as one call draws.
struct Batch::KeptPart {
    KeptPart(const Batch& batch, std::vector<Vertex> kept)
        : vertices(std::move(kept)), look(batch.look_), indices(batch.buffers_[1]) {}
    ~KeptPart() {
        if (surface != Surface::number()) return;
        glDeleteBuffers(1, &buffer);
        glDeleteVertexArrays(1, &array);
    }
    // Each part has its own vertices but borrows the batch's indices, which fit because a part
    // never holds more than one full batch.
    void make() {
        glGenVertexArrays(1, &array);
        glGenBuffers(1, &buffer);
        glBindVertexArray(array);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)),
                     vertices.data(), GL_STATIC_DRAW);
        describe_vertices();
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
        glBindVertexArray(0);
    }

    // They stay in memory so that make can upload them again.
    const std::vector<Vertex> vertices;
    Look look;
    const unsigned& indices;  // the batch's, which is made again before this
    const int surface = Surface::number();
    unsigned array = 0;
    unsigned buffer = 0;
    // Stands last because its function uses the fields above, and members are initialised in the
    // order of their declaration.
    GpuPart part{[this] { make(); }};
};

// The few always come from the first flush, so drawing them before the parts keeps the order.
// Holding the picture keeps it alive as long as its quads.
struct Batch::Kept {
    std::shared_ptr<const Picture> picture;
    std::vector<Vertex> few;  // so few that they go along with what else is drawn
    Look look_of_few;
    std::vector<std::unique_ptr<KeptPart>> parts;
};

// Runs draw with flush redirected into the new Kept. The first flush shows what was gathered
// before, so that it doesn't end up in there; the second stores the rest. Opacity is fixed at this
// moment, while the projection is the one in force when it is drawn.
std::shared_ptr<const Batch::Kept> Batch::keep(const std::function<void()>& draw,
                                               std::shared_ptr<const Picture> picture) {
    flush();
    const auto kept = std::make_shared<Kept>();
    kept->picture = std::move(picture);
    keeping_ = kept.get();
    draw();
    flush();
    keeping_ = nullptr;
    return kept;
}

void Batch::draw(const Kept& kept) {
    // In a new context the picture has another texture.
    const unsigned texture = kept.picture ? kept.picture->source().id : 0;
    // One texture replaces that of every look, which is why all kept quads must share one picture.
    const auto current = [texture](Look look) {
        look.texture = texture;
        return look;
    };
    for (std::size_t i = 0; i < kept.few.size(); i += 4)
        std::copy_n(kept.few.begin() + static_cast<std::ptrdiff_t>(i), 4,
                    next_quad(current(kept.look_of_few)));
    if (kept.parts.empty()) return;
    // The few and whatever came earlier must show beneath the parts.
    flush();
    for (const auto& part : kept.parts)
        draw_quads(part->array, part->vertices.size() / 4, current(part->look));
}

void Batch::flush() {
    if (gathered_ == 0) return;
    if (keeping_) {
        std::vector<Vertex> vertices(vertices_.begin(),
                                     vertices_.begin() + static_cast<std::ptrdiff_t>(gathered_));
        // 64 quads or fewer, 256 vertices, are kept as the few, but only from the first flush; 65
        // quads or a later flush make a part.
        if (keeping_->parts.empty() && keeping_->few.empty() && gathered_ <= few_quads * 4) {
            keeping_->few = std::move(vertices);
            keeping_->look_of_few = look_;
        } else {
            keeping_->parts.push_back(std::make_unique<KeptPart>(*this, std::move(vertices)));
        }
    } else {
        if (bend_)
            for (std::size_t i = 0; i < gathered_; ++i) vertices_[i].position = bend_(vertices_[i].position);
        glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
        // A whole new store each time, so that the driver need not wait for a draw that still
        // reads the old one.
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(gathered_ * sizeof(Vertex)), vertices_.data(),
                     GL_STREAM_DRAW);
        draw_quads(array_, gathered_ / 4, look_);
    }
    gathered_ = 0;
    look_ = {};
}

// The stencil comes first in the choice because only the cutting program discards pixels. A mix of
// kinds, or any shape, takes the mixed one.
void Batch::draw_quads(unsigned array, std::size_t count, const Look& look) {
    const Program& program = in_stencil_                   ? *cutting_
                             : look.kinds == sheet_picture ? *sheet_only_
                             : look.kinds == own_picture   ? *own_only_
                                                           : *mixed_;
    program.shader.use();
    Shader::set(program.projection, projection_);
    glActiveTexture(GL_TEXTURE1);
    // Without sheet pictures the number is -1, and the first texture is bound instead.
    glBindTexture(GL_TEXTURE_2D_ARRAY, Sheet::current()->texture(std::max(look.sheet, 0)));
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, look.texture);
    glBindVertexArray(array);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_SHORT, nullptr);
    glBindVertexArray(0);
    ++draw_calls_;
}

void Batch::begin_stencil() {
    // Quads from before still belong to the picture, not to the stencil.
    flush();
    if (!cutting_)
        cutting_ = std::make_unique<Program>(mixed_vertex, std::string("#define CUTTING\n") + mixed_fragment);
    in_stencil_ = true;
    // With several samples a pixel, the opacity decides how many of them are covered.
    GLint samples = 0;
    glGetIntegerv(GL_SAMPLES, &samples);
    if (samples > 0) glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    cutting_->shader.use();
    // With several samples the coverage handles partial opacity and only nearly clear pixels are
    // dropped; with one, a pixel is either in or out, at a half.
    Shader::set(cutting_->shader.uniform("least"), samples > 0 ? 0.05f : 0.5f);
    glEnable(GL_STENCIL_TEST);
    glStencilMask(0xff);
    glClearStencil(0);
    // Clearing obeys the stencil mask and the clip, so the mask is opened first and only the
    // clipped part is cleared.
    glClear(GL_STENCIL_BUFFER_BIT);
    glStencilFunc(GL_ALWAYS, 1, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
}

void Batch::end_stencil(std::optional<bool> inside) {
    flush();
    in_stencil_ = false;
    glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    // The test may stay on after this, and later drawing must not alter the stencil that it is
    // tested against.
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    if (inside)
        glStencilFunc(*inside ? GL_EQUAL : GL_NOTEQUAL, 1, 0xff);
    else
        glDisable(GL_STENCIL_TEST);
}

void Batch::set_clip(std::optional<ScreenRect> clip) {
    flush();
    clip_ = clip;
    if (!clip) return glDisable(GL_SCISSOR_TEST);
    // The edges are rounded, not the size, so neighbours that share an edge leave no gap: 10.4 to
    // 20.6 starts at 10 and is 11 wide. An inverted rectangle becomes empty, as OpenGL refuses
    // negative sizes.
    const vec2 low = glm::round(clip->low);
    const vec2 size = glm::max(glm::round(clip->high) - low, vec2(0));
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(low.x), static_cast<GLint>(low.y), static_cast<GLsizei>(size.x),
              static_cast<GLsizei>(size.y));
}

}  // namespace vt
