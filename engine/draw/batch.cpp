#include "engine/draw/batch.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstddef>


namespace vt {
namespace {

// A quarter of what 16-bit indices reach.
constexpr std::size_t most_quads = 16384;

constexpr const char* picture_vertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform mat4 projection;
out vec2 v_uv;
out vec4 v_color;
void main() {
    v_uv = uv;
    v_color = color;
    gl_Position = projection * vec4(position, 1.0);
})";

constexpr const char* picture_fragment = R"(
uniform sampler2D picture;
in vec2 v_uv;
in vec4 v_color;
out vec4 result;
void main() { result = texture(picture, v_uv) * v_color; })";

constexpr const char* shape_vertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 local;
layout(location = 2) in vec2 halfSize;
layout(location = 3) in vec3 measures;
layout(location = 4) in vec4 color;
uniform mat4 projection;
out vec2 v_local;
out vec2 v_half;
out vec3 v_measures;
out vec4 v_color;
void main() {
    v_local = local;
    v_half = halfSize;
    v_measures = measures;
    v_color = color;
    gl_Position = projection * vec4(position, 1.0);
})";

// The distance to the edge of a rectangle with round corners decides how much of a pixel is covered.
constexpr const char* shape_fragment = R"(
uniform float pixel;
in vec2 v_local;
in vec2 v_half;
in vec3 v_measures;
in vec4 v_color;
out vec4 result;
void main() {
    float radius = v_measures.x;
    vec2 corner = abs(v_local) - v_half + radius;
    float edge = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - radius;
    if (v_measures.y > 0.0) edge = abs(edge + v_measures.y * 0.5) - v_measures.y * 0.5;
    float softness = v_measures.z;
    float cover = softness > 0.0 ? smoothstep(softness, -softness, edge) : clamp(0.5 - edge / pixel, 0.0, 1.0);
    result = v_color * cover;
})";

}  // namespace

struct Batch::Program {
    Program(const char* vertex, const char* fragment, int stride, std::initializer_list<int> floats)
        : shader(vertex, fragment), projection(shader.uniform("projection")), pixel(shader.uniform("pixel")) {
        glGenVertexArrays(1, &array);
        glGenBuffers(1, &buffer);
        glBindVertexArray(array);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        GLuint index = 0;
        std::size_t offset = 0;
        for (const int count : floats) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index++, count, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<void*>(offset));
            offset += sizeof(float) * static_cast<std::size_t>(count);
        }
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, reinterpret_cast<void*>(offset));
        glBindVertexArray(0);
    }
    ~Program() {
        glDeleteBuffers(1, &buffer);
        glDeleteVertexArrays(1, &array);
    }
    Shader shader;
    GLint projection;
    GLint pixel;
    GLuint array = 0;
    GLuint buffer = 0;
};

Batch::Batch() {
    pictures_ = std::make_unique<Program>(picture_vertex, picture_fragment, sizeof(Vertex), std::initializer_list<int>{3, 2});
    shapes_ = std::make_unique<Program>(shape_vertex, shape_fragment, sizeof(ShapeVertex),
                                        std::initializer_list<int>{3, 2, 2, 3});
    std::vector<std::uint16_t> indices;
    indices.reserve(most_quads * 6);
    for (std::size_t quad = 0; quad < most_quads; ++quad)
        for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(static_cast<std::uint16_t>(quad * 4 + static_cast<std::size_t>(corner)));
    glGenBuffers(1, &quad_indices_);
    for (const GLuint array : {pictures_->array, shapes_->array}) {
        glBindVertexArray(array);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quad_indices_);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(std::uint16_t)), indices.data(), GL_STATIC_DRAW);
    glBindVertexArray(0);

    const std::uint32_t white = 0xffffffffu;
    glGenTextures(1, &white_);
    glBindTexture(GL_TEXTURE_2D, white_);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &white);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    vertices_.reserve(most_quads * 4);
}

Batch::~Batch() {
    glDeleteBuffers(1, &quad_indices_);
    glDeleteTextures(1, &white_);
}

void Batch::begin(const mat4& projection, float unit_of_pixel) {
    flush();
    projection_ = projection;
    unit_of_pixel_ = unit_of_pixel;
}

std::uint32_t Batch::packed(const Color& color, float glow) const {
    const float alpha = std::clamp(color.a * opacity_, 0.0f, 1.0f);
    const auto byte = [](float share) { return static_cast<std::uint32_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(color.r * alpha) | byte(color.g * alpha) << 8 | byte(color.b * alpha) << 16 | byte(alpha * (1 - glow)) << 24;
}

void Batch::use_texture(unsigned texture) {
    if (texture != texture_ || !shape_vertices_.empty() || vertices_.size() >= most_quads * 4) flush();
    texture_ = texture;
}

void Batch::quad(unsigned texture, const std::array<vec3, 4>& corners, const std::array<vec2, 4>& uvs, const Color& color,
                 float glow) {
    use_texture(texture);
    const std::uint32_t once = packed(color, glow);
    for (std::size_t i = 0; i < 4; ++i) vertices_.push_back({corners[i], uvs[i], once});
}

void Batch::quad(unsigned texture, const std::array<vec3, 4>& corners, const std::array<vec2, 4>& uvs,
                 const std::array<Color, 4>& colors, float glow) {
    use_texture(texture);
    for (std::size_t i = 0; i < 4; ++i) vertices_.push_back({corners[i], uvs[i], packed(colors[i], glow)});
}

void Batch::shape(const mat4& place, const Shape& shape) {
    if (!vertices_.empty() || shape_vertices_.size() >= most_quads * 4) flush();
    const vec2 half = shape.size * 0.5f;
    // The size of a pixel in the shape's own space; its edge needs half of one outside.
    const float scale = std::max(glm::length(vec3(place[1])), 1e-6f);
    const float margin = shape.softness + unit_of_pixel_ / scale;
    const vec3 measures = vec3(std::min(shape.radius, std::min(half.x, half.y)), shape.border, shape.softness) * scale;
    const vec2 outer = half + margin;
    for (const vec2 side : {vec2(-1, -1), vec2(1, -1), vec2(1, 1), vec2(-1, 1)}) {
        const vec2 local = side * outer;
        const float height = half.y > 0 ? std::clamp(local.y / half.y * 0.5f + 0.5f, 0.0f, 1.0f) : 0;
        shape_vertices_.push_back({vec3(place * vec4(local, 0, 1)), local * scale, half * scale, measures,
                                   packed(Color::lerp(shape.bottom, shape.top, height), 0)});
    }
}

template <class V>
void Batch::draw(std::vector<V>& vertices, const Program& program) {
    program.shader.use();
    Shader::set(program.projection, projection_);
    if (program.pixel >= 0) Shader::set(program.pixel, unit_of_pixel_);
    glBindVertexArray(program.array);
    glBindBuffer(GL_ARRAY_BUFFER, program.buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(V)), vertices.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(vertices.size() / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
    glBindVertexArray(0);
    vertices.clear();
    ++draw_calls_;
}

void Batch::flush() {
    if (vertices_.empty() && shape_vertices_.empty()) return;
    if (!vertices_.empty()) {
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, texture_);
        draw(vertices_, *pictures_);
    }
    if (!shape_vertices_.empty()) draw(shape_vertices_, *shapes_);
}

void Batch::set_clip(std::optional<ScreenRect> clip) {
    flush();
    clip_ = clip;
    if (!clip) return glDisable(GL_SCISSOR_TEST);
    const vec2 low = glm::round(clip->low);
    const vec2 size = glm::max(glm::round(clip->high) - low, vec2(0));
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(low.x), static_cast<GLint>(low.y), static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
}

}  // namespace vt
