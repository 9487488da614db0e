#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/draw/gpu_part.h"
#include "engine/scene/transform.h"

namespace vt {

/// Pixels in memory: rows from the top, 4 bytes each (red, green, blue, opacity; not multiplied).
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;

    /// From the bytes of a PNG or JPEG file; empty when they are none.
    static Pixels decode(std::string_view file);
    /// As the bytes of a PNG file.
    std::string encode() const;
    /// Turns the rows of a picture that came from the GPU, the lowest first, into ours.
    void turn_over();
    /// Half as wide and high.
    Pixels halved() const;
};

/// Gives the same pixels as often as it is asked; empty ones when they can't be read.
using PixelSource = std::function<Pixels()>;

/// Where the batch finds a picture's pixels: in a texture of its own, or on a layer of the common sheet.
struct TextureSource {
    unsigned id = 0;
    int layer = -1;
};

/// Pixels on the GPU.
class Texture {
  public:
    struct Kind {
        bool repeats = false;
        bool smooth = true;
        /// A large pattern of a few clear colours takes half the memory. Gradients would show steps.
        bool flat_colors = false;
    };
    struct OnSheet {};

    /// A texture of its own. With a source, a phone that empties the GPU costs no copy of it.
    explicit Texture(const Pixels& pixels, const Kind& kind, PixelSource source = {});
    /// A place on the common sheet, for pictures that are no larger than Sheet::largest_picture.
    Texture(const Pixels& pixels, OnSheet, PixelSource source = {});
    /// An empty one to be drawn on.
    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    unsigned id() const { return source_.id; }
    const TextureSource& source() const { return source_; }
    int width() const { return width_; }
    int height() const { return height_; }
    /// Its bytes, colours multiplied with opacity.
    GpuPart::Bytes read() const;
    /// Texture coordinates of a point in pixels from the upper left.
    vec2 uv(vec2 point) const { return uv_origin_ + point * uv_of_pixel_; }

  private:
    /// What brings it back in a new context.
    void keep(PixelSource source);
    void make();
    void fill(const GpuPart::Bytes& multiplied) const;

    const int surface_;  // the number of the one that it was made for
    TextureSource source_;
    Kind kind_;
    int levels_ = 1;
    int width_ = 0;
    int height_ = 0;
    int x_ = 0, y_ = 0;  // on the sheet
    vec2 uv_origin_{0};
    vec2 uv_of_pixel_{0};
    std::optional<GpuPart> part_;
};

/// A picture to draw: a texture, or a part of one.
class Picture {
  public:
    explicit Picture(std::shared_ptr<const Texture> texture);
    /// A part, in pixels from the texture's top left.
    Picture(std::shared_ptr<const Texture> texture, int left, int top, int width, int height);

    /// None when the source gives no pixels.
    static std::shared_ptr<const Picture> load(const PixelSource& source);
    /// Of pixels that can be had again from the source, if there is one.
    static std::shared_ptr<const Picture> from(const Pixels& pixels, const PixelSource& source = {});
    /// A part of this one, in pixels from its top left.
    std::shared_ptr<const Picture> part(int left, int top, int width, int height) const;

    const Texture& texture() const { return *texture_; }
    const TextureSource& source() const { return texture_->source(); }
    int width() const { return width_; }
    int height() const { return height_; }
    vec2 size() const { return {width_, height_}; }
    /// Texture coordinates of the lower left and the upper right corner.
    vec2 uv_low() const { return uv_low_; }
    vec2 uv_high() const { return uv_high_; }

  private:
    std::shared_ptr<const Texture> texture_;
    int left_, top_, width_, height_;
    vec2 uv_low_, uv_high_;
};

}  // namespace vt
