#include "engine/model/blob_shadows.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>

#include "engine/scene/object.h"

namespace vt {
namespace {

constexpr const char* vertex = R"(
layout(location = 0) in vec4 centre_strength;
layout(location = 1) in vec4 axes;
layout(location = 2) in float blur;
uniform mat4 to_clip;
out vec2 at;
flat out vec4 form;  // half of the length and of the width, blur, strength

void main() {
    vec2 extent = vec2(length(axes.xy), length(axes.zw));
    vec2 corner = (vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0) * (1.0 + blur / extent);
    at = corner * extent;
    form = vec4(extent, blur, centre_strength.w);
    vec2 offset = axes.xy * corner.x + axes.zw * corner.y;
    gl_Position = to_clip * vec4(centre_strength.xyz + vec3(offset.x, 0.0, offset.y), 1.0);
})";

constexpr const char* fragment = R"(
in vec2 at;
flat in vec4 form;
out vec4 colour;

void main() {
    float corner = min(form.x, form.y) * 0.8;
    float beyond = length(max(abs(at) - form.xy + corner, 0.0)) - corner;
    float dark = clamp(0.5 - beyond / (2.0 * form.z), 0.0, 1.0);
    float opacity = form.w * dark * dark * (3.0 - 2.0 * dark);
    colour = vec4(vec3(0.06, 0.04, 0.14) * opacity, opacity);
})";

}  // namespace

BlobShadows::BlobShadows() : shader_(vertex, fragment), to_clip_(shader_.uniform("to_clip")) {
    glGenVertexArrays(1, &array_);
    glGenBuffers(1, &buffer_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    constexpr GLsizei stride = sizeof(Shadow);
    glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, stride, nullptr);
    glVertexAttribPointer(1, 4, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<void*>(offsetof(Shadow, axes)));
    glVertexAttribPointer(2, 1, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<void*>(offsetof(Shadow, blur)));
    for (GLuint attribute = 0; attribute < 3; ++attribute) {
        glEnableVertexAttribArray(attribute);
        glVertexAttribDivisor(attribute, 1);
    }
    glBindVertexArray(0);
}

BlobShadows::~BlobShadows() {
    glDeleteVertexArrays(1, &array_);
    glDeleteBuffers(1, &buffer_);
}

void BlobShadows::add(const Model& model, const Environment& air, float left) {
    const mat4& world = model.transform().world();
    const Mesh::Bounds& bounds = model.mesh->bounds();
    const vec3 centre(world * vec4(bounds.centre(), 1));
    const vec3 half = bounds.size() / 2.0f;
    std::array<vec3, 3> axes{vec3(world[0]) * half.x, vec3(world[1]) * half.y, vec3(world[2]) * half.z};
    const float height = std::abs(axes[0].y) + std::abs(axes[1].y) + std::abs(axes[2].y);
    const float gap =
        centre.y - height - air.shadow_height;  // from the ground up to the model's lowest point
    if (gap < -2 * height) return;              // it is below the ground

    // The two flattest axes of the model's box span the shadow; the steepest makes it longer where it leans.
    std::sort(axes.begin(), axes.end(),
              [](vec3 a, vec3 b) { return std::abs(a.y) * glm::length(b) < std::abs(b.y) * glm::length(a); });
    const vec2 lean(axes[2].x, axes[2].z);
    const auto on_ground = [&](vec3 axis) {
        const vec2 flat(axis.x, axis.z);
        const float length = std::max(glm::length(flat), 1e-4f);
        return flat * (1 + std::abs(glm::dot(flat, lean)) / (length * length));
    };
    const vec2 along = on_ground(axes[0]), across = on_ground(axes[1]);
    const float size = std::min(glm::length(along), glm::length(across));
    if (size < 1e-4f) return;

    const float lifted = std::clamp(gap / (size * 6 + height), 0.0f, 1.0f);  // high up: fainter and softer
    const float strength = air.shadow_strength * model.shadow * model.tint.a * left * (1 - 0.7f * lifted);
    const vec3 place(centre.x, air.shadow_height + 0.01f * size, centre.z);
    shadows_.push_back({vec4(place, strength), vec4(along, across), size * (0.35f + 0.5f * lifted)});
}

void BlobShadows::draw(const View& view) {
    shader_.use();
    Shader::set(to_clip_, view.projection);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(shadows_.size() * sizeof(Shadow)), shadows_.data(),
                 GL_STREAM_DRAW);
    glDepthMask(GL_FALSE);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(-1, -4);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(shadows_.size()));
    glDisable(GL_POLYGON_OFFSET_FILL);
    glDepthMask(GL_TRUE);
}

}  // namespace vt
