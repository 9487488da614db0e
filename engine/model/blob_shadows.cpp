/*
 * Draws a soft dark patch on the ground beneath each model handed to it. Every add turns the
 * model's box into a rectangle that follows the ground, and draw sends all of them to the shaders
 * as instances of one four-cornered strip. make_buffer has to run before draw. What is drawn
 * between begin_ground and draw marks its pixels in the stencil; the shadows appear on marked
 * pixels only, and draw ends by wiping the marks.
 */
#include "engine/model/blob_shadows.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>

#include "engine/model/model_shaders.h"
#include "engine/scene/object.h"

namespace vt {
namespace {

// The corners come from gl_VertexID as -1 or 1, then move outwards to make room for the blur: half
// a length of 2 with a blur of 0.5 gives a factor of 1.25, so 2.5.
constexpr const char* vertex = R"(
layout(location = 0) in vec4 centre_strength;
layout(location = 1) in vec4 along_blur;
layout(location = 2) in vec3 across;
uniform mat4 to_clip;
out vec2 at;
flat out vec4 form;  // half of the length and of the width, blur, strength

void main() {
    vec2 extent = vec2(length(along_blur.xyz), length(across));
    vec2 corner = (vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0) * (1.0 + along_blur.w / extent);
    at = corner * extent;
    form = vec4(extent, along_blur.w, centre_strength.w);
    gl_Position = to_clip * vec4(bent(centre_strength.xyz + along_blur.xyz * corner.x + across * corner.y), 1.0);
})";

// A rounded rectangle: the opacity is half of the strength on its edge and fades to nothing one
// blur further out. The colour is already multiplied by the opacity.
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

constexpr GLuint ground_mark = 0x80;  // the bit of the stencil that says: a model was drawn here

/// What a model's box covers on flat ground, as half of a rectangle's sides, and half of the height that it
/// takes.
struct Footprint {
    vec2 along, across;
    float height;

    Footprint(const mat4& world, vec3 half) {
        std::array<vec3, 3> axes{vec3(world[0]) * half.x, vec3(world[1]) * half.y, vec3(world[2]) * half.z};
        height = std::abs(axes[0].y) + std::abs(axes[1].y) + std::abs(axes[2].y);
        // The two flattest axes span it; the steepest makes it longer where it leans.
        std::sort(axes.begin(), axes.end(), [](vec3 a, vec3 b) {
            // Compares steepness, |y| / length, multiplied out so that an axis of length 0 divides
            // nothing.
            return std::abs(a.y) * glm::length(b) < std::abs(b.y) * glm::length(a);
        });
        const vec2 lean(axes[2].x, axes[2].z);
        const auto flat = [&](vec3 axis) {
            const vec2 side(axis.x, axis.z);
            const float length = std::max(glm::length(side), 1e-4f);
            // Adds the part of the lean that runs along this side: (2, 0) with a lean of (1, 0)
            // grows by 1 + 2 / 4 to (3, 0).
            return side * (1 + std::abs(glm::dot(side, lean)) / (length * length));
        };
        along = flat(axes[0]);
        across = flat(axes[1]);
    }
};

}  // namespace

BlobShadows::BlobShadows()
    : shader_(std::string(model_shaders::bend) + vertex, fragment),
      to_clip_(shader_.uniform("to_clip")),
      ahead_(shader_.uniform("ahead")),
      shift_(shader_.uniform("shift")) {}

void BlobShadows::make_buffer() {
    glGenVertexArrays(1, &array_);
    glGenBuffers(1, &buffer_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    constexpr GLsizei stride = sizeof(Shadow);
    glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, stride, nullptr);
    glVertexAttribPointer(1, 4, GL_FLOAT, GL_FALSE, stride,
                          reinterpret_cast<void*>(offsetof(Shadow, along_blur)));
    glVertexAttribPointer(2, 3, GL_FLOAT, GL_FALSE, stride,
                          reinterpret_cast<void*>(offsetof(Shadow, across)));
    for (GLuint attribute = 0; attribute < 3; ++attribute) {
        glEnableVertexAttribArray(attribute);
        // One step per instance, not per vertex: all four corners read the same Shadow.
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
    const vec3 centre(world * vec4(model.mesh->bounds().centre(), 1));
    const Footprint print(world, model.mesh->bounds().size() / 2.0f);
    const auto [narrow, wide] = std::minmax({glm::length(print.along), glm::length(print.across)});
    const float size = std::max(narrow, 0.7f * wide);  // thin things have no sharper shadows than others
    const auto ground = [&](vec2 offset) {
        return air.ground_height ? air.ground_height(centre + vec3(offset.x, 0, offset.y)) : 0;
    };
    const float below = ground({0, 0});
    const float gap = centre.y - print.height - below;  // from the ground up to the model's lowest point
    // The model's top is 2 * height above its lowest point, so this holds only when even the top
    // is below the ground.
    const bool under_ground = gap < -2 * print.height;
    if (narrow < 1e-4f || under_ground) return;

    // With size 1, height 0.5 and a gap of 3.25 this is 3.25 / 6.5 = 0.5: strength falls to 0.65
    // of its value and the blur grows from 0.35 to 0.6. A model sunk partly into the ground counts
    // as 0.
    const float lifted =
        std::clamp(gap / (size * 6 + print.height), 0.0f, 1.0f);  // high up: fainter and softer
    const float strength =
        air.shadow_strength * model.shadow * model.shown_tint().a * left * (1 - 0.7f * lifted);
    // Tilts a side by half the height difference between its two ends, at most 45 degrees, so that
    // a cliff can't stretch the shadow without limit.
    const auto over_ground = [&](vec2 step) {
        const float steepest = glm::length(step);
        return vec3(step.x, std::clamp((ground(step) - ground(-step)) / 2, -steepest, steepest), step.y);
    };
    shadows_.push_back({vec4(centre.x, below + 0.01f * size, centre.z, strength),
                        vec4(over_ground(print.along), size * (0.35f + 0.5f * lifted)),
                        over_ground(print.across)});
}

void BlobShadows::begin_ground() {
    glEnable(GL_STENCIL_TEST);
    glStencilMask(ground_mark);
    glStencilFunc(GL_ALWAYS, ground_mark, ground_mark);
    // Only pixels that pass the depth test get the mark; hidden ones keep what they had.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

void BlobShadows::draw(const View& view) {
    shader_.use();
    Shader::set(to_clip_, view.projection);
    Shader::set(ahead_, view.bend.ahead);
    Shader::set(shift_, view.bend.shift);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(shadows_.size() * sizeof(Shadow)), shadows_.data(),
                 GL_STREAM_DRAW);
    glStencilFunc(GL_EQUAL, ground_mark, ground_mark);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    glDepthMask(GL_FALSE);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(-3, -60);  // enough for ground that isn't quite flat
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(shadows_.size()));
    glDisable(GL_POLYGON_OFFSET_FILL);
    glDepthMask(GL_TRUE);
    // Has to come before the mask is opened again, since the clear obeys the mask that
    // begin_ground set.
    glClear(GL_STENCIL_BUFFER_BIT);  // of its own bit only: masks use the others
    glStencilMask(~0u);
    glDisable(GL_STENCIL_TEST);
}

}  // namespace vt
