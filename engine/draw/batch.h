#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/bend.h"
#include "engine/draw/color.h"
#include "engine/draw/picture.h"
#include "engine/draw/shader.h"

namespace vt {

/// A rectangle on the screen, in pixels from the lower left corner.
struct ScreenRect {
    vec2 low{0};
    vec2 high{0};
};

/// A rectangle with round corners, drawn by the GPU: sharp at every size, without a texture.
struct Shape {
    vec2 size{0};        // in the units of its own space, centred on its origin
    float radius = 0;    // of the corners
    float border = 0;    // above 0: only a line of that width along the inside of the edge
    float softness = 0;  // above 0: the edge fades out over that width, for shadows and glows
    Color top;
    Color bottom;
};

/// Gathers quads and draws them in few calls, in the order in which they come.
class Batch {
  public:
    Batch();
    ~Batch();
    Batch(const Batch&) = delete;
    Batch& operator=(const Batch&) = delete;

    /// What follows lies in the space that `projection` takes to the screen. `unit_of_pixel`: see View.
    void begin(const mat4& projection, float unit_of_pixel, const Bend& bend = {});
    /// Draws what is gathered.
    void flush();

    /// Corners: lower left, lower right, upper right, upper left. `glow` 0 covers what lies behind, 1 adds
    /// light to it.
    void quad(const Picture& picture, const std::array<vec3, 4>& corners, const Color& color,
              float glow = 0) {
        const vec2 low = picture.uv_low();
        const vec2 high = picture.uv_high();
        quad(picture.source(), corners, {low, {high.x, low.y}, high, {low.x, high.y}}, color, glow);
    }
    /// With texture coordinates between the picture's uv_low and uv_high.
    void quad(const TextureSource& source, const std::array<vec3, 4>& corners, const std::array<vec2, 4>& uvs,
              const Color& color, float glow = 0);
    /// One colour without a picture.
    void quad(const std::array<vec3, 4>& corners, const Color& color, float glow = 0) {
        quad(white_.source(), corners, {white_uv_, white_uv_, white_uv_, white_uv_}, color, glow);
    }
    void quad(const std::array<vec3, 4>& corners, const std::array<Color, 4>& colors, float glow = 0) {
        quad(white_.source(), corners, {white_uv_, white_uv_, white_uv_, white_uv_}, colors, glow);
    }
    void quad(const TextureSource& source, const std::array<vec3, 4>& corners, const std::array<vec2, 4>& uvs,
              const std::array<Color, 4>& colors, float glow = 0);
    void shape(const mat4& place, const Shape& shape);

    /// Quads that stay on the GPU.
    struct Kept;
    /// Keeps what `draw` draws instead of showing it: from then on it costs next to nothing to draw. All of
    /// it comes from that picture, or is plain.
    std::shared_ptr<const Kept> keep(const std::function<void()>& draw,
                                     std::shared_ptr<const Picture> picture = nullptr);
    void draw(const Kept& kept);

    /// Shows only what lies inside; none: everything. Clips don't nest: intersect them yourself.
    void set_clip(std::optional<ScreenRect> clip);
    const std::optional<ScreenRect>& clip() const { return clip_; }
    /// Multiplies the opacity of all that follows.
    void set_opacity(float opacity) { opacity_ = opacity; }
    float opacity() const { return opacity_; }

    /// From here on it draws into the stencil in place of the picture, where the opacity is above a half.
    void begin_stencil();
    /// What follows shows where the stencil was drawn, or where it was not; none: everywhere.
    void end_stencil(std::optional<bool> inside);

    /// Draw calls since the last reset.
    int draw_calls() const { return draw_calls_; }
    void reset_counters() { draw_calls_ = 0; }
    void count_draw_call() { ++draw_calls_; }
    void count_draw_calls(int count) { draw_calls_ += count; }

  private:
    struct Vertex {
        vec3 position;
        vec2 uv;  // shapes: from the middle, as shares of the longer half side
        std::uint32_t color;
        /// Shapes: half of both sides, radius, then border or minus softness, where 32767 is the longer half
        /// side. Pictures: first -1 - the layer in the sheet's texture, or 0 for a texture of its own.
        std::array<std::int16_t, 4> measures;
    };
    enum Kind { sheet_picture = 1, own_picture = 2, round_shape = 4 };
    struct Program;

    struct KeptPart;

    void make_buffers();
    /// Says how the vertices lie in the buffer that is bound.
    static void describe_vertices();
    struct Look {
        int kinds = 0;
        int sheet = -1;        // the number of the sheet's texture; -1: none of its pictures
        unsigned texture = 0;  // the one of its own
    };
    static Look look_of(const TextureSource& source);
    void draw_quads(unsigned array, std::size_t count, const Look& look);
    /// Room for the four corners of what comes next.
    Vertex* next_quad(const Look& look);
    std::uint32_t packed(const Color& color, float glow) const;

    std::unique_ptr<Program> sheet_only_;
    std::unique_ptr<Program> own_only_;
    std::unique_ptr<Program> mixed_;
    std::unique_ptr<Program> cutting_;
    std::vector<Vertex> vertices_;
    std::size_t gathered_ = 0;
    unsigned array_ = 0;
    unsigned buffers_[2] = {};  // vertices, indices
    GpuPart part_{[this] { make_buffers(); }};
    const Texture white_;
    const vec2 white_uv_ = white_.uv(vec2(0.5f));
    Look look_;  // of what is gathered
    Kept* keeping_ = nullptr;
    bool in_stencil_ = false;
    mat4 projection_{1};
    Bend bend_;
    float unit_of_pixel_ = 1;
    float opacity_ = 1;
    std::optional<ScreenRect> clip_;
    int draw_calls_ = 0;
};

}  // namespace vt
