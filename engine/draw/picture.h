#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/gpu_part.h"
#include "engine/scene/transform.h"

namespace vt {

/// Pixels in memory: rows from the top, 4 bytes each (red, green, blue, opacity; not multiplied).
struct Pixels {
    int width = 0;
    int height = 0;
    PixelBytes bytes;
    bool flat = false;  // two bytes each: red, green and blue in five, six and five bits

    /// From the bytes of a PNG file; empty when they are none, or damaged.
    static Pixels decode(std::string_view file);
    /// The same, but flat from a file with a palette: a large pattern of a few clear colours is there sooner
    /// and takes half the memory. Gradients would show steps.
    static Pixels decode_flat(std::string_view file);
    /// A calm grey that stands in for what can't be read.
    static Pixels plain(int width, int height);
    /// As the bytes of a PNG file.
    std::string encode() const;
    /// Turns the rows of a picture that came from the GPU, the lowest first, into ours.
    void turn_over();
    /// Half as wide and high.
    Pixels halved() const;
};

/// Gives the same pixels as often as it is asked; empty ones when they can't be read.
using PixelSource = std::function<Pixels()>;
/// The same with the bytes of a picture's file.
using PictureFile = std::function<std::optional<std::string>()>;

/// Where the batch finds a picture's pixels: in a texture of its own, or on a layer of the common sheet.
struct TextureSource {
    unsigned id = 0;
    int layer = -1;
};

/// Pixels on the GPU.
class Texture : public std::enable_shared_from_this<Texture> {
  public:
    struct Kind {
        bool repeats = false;
        bool smooth = true;
    };
    struct OnSheet {};

    /// A texture of its own. With a source, a phone that empties the GPU costs no copy of it.
    explicit Texture(Pixels pixels, const Kind& kind, PixelSource source = {});
    /// A place on the common sheet, for pictures that are no larger than Sheet::largest_picture.
    Texture(Pixels pixels, OnSheet, PixelSource source = {});
    /// One of that size whose pixels are read when it is first drawn, or in the time that frames leave
    /// before.
    Texture(int width, int height, PixelSource source);
    /// An empty one to be drawn on.
    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    /// Reads one of those that wait for it; false when there is none.
    static bool read_waiting();

    unsigned id() const { return source().id; }
    const TextureSource& source() const {
        if (waits_) fetch();
        return source_;
    }
    int width() const { return width_; }
    int height() const { return height_; }
    /// Its bytes, colours multiplied with opacity.
    PixelBytes read() const;
    /// Texture coordinates of a point in pixels from the upper left.
    vec2 uv(vec2 point) const {
        if (waits_) fetch();
        return uv_origin_ + point * uv_of_pixel_;
    }

  private:
    void fetch() const;
    void take(Pixels pixels, PixelSource source);
    void take_on_sheet(Pixels pixels, PixelSource source);
    /// What brings it back in a new context.
    void keep(PixelSource source);
    void make();
    void fill(const PixelBytes& multiplied) const;
    void fill(Pixels pixels) const;

    const int surface_;           // the number of the one that it was made for
    PixelSource waiting_source_;  // as long as it waits
    bool waits_ = false;
    TextureSource source_;
    Kind kind_;
    bool flat_ = false;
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

    /// The picture in a file, or half as large; none when the file is no picture. It takes next to no time:
    /// the pixels come when they are first drawn, or in the time that frames leave before. A damaged one is
    /// grey.
    static std::shared_ptr<const Picture> open(PictureFile file, bool halved = false);
    /// Of pixels that can be had again from the source, if there is one.
    static std::shared_ptr<const Picture> from(Pixels pixels, PixelSource source = {});
    /// A part of this one, in pixels from its top left.
    std::shared_ptr<const Picture> part(int left, int top, int width, int height) const;

    const Texture& texture() const { return *texture_; }
    const TextureSource& source() const { return texture_->source(); }
    int width() const { return width_; }
    int height() const { return height_; }
    vec2 size() const { return {width_, height_}; }
    /// Texture coordinates of the lower left and the upper right corner.
    vec2 uv_low() const { return texture_->uv({left_, top_ + height_}); }
    vec2 uv_high() const { return texture_->uv({left_ + width_, top_}); }

  private:
    std::shared_ptr<const Texture> texture_;
    int left_, top_, width_, height_;
};

}  // namespace vt
