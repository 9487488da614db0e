#include "engine/draw/picture.h"

#include <GLES3/gl3.h>

#define STB_IMAGE_IMPLEMENTATION
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STB_IMAGE_WRITE_IMPLEMENTATION
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wall"
#pragma GCC diagnostic ignored "-Wextra"
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

#include <algorithm>
#include <bit>
#include <string>

#include "engine/draw/sheet.h"
#include "engine/draw/surface.h"
#include "engine/draw/texture_reader.h"
#include "engine/platform/log.h"

namespace vt {
namespace {

constexpr int sheet_levels = 4;

/// Colours multiplied with their opacity: what filtering and blending need.
std::vector<std::uint8_t> multiplied(const std::vector<std::uint8_t>& straight) {
    std::vector<std::uint8_t> bytes = straight;
    for (std::size_t i = 0; i + 3 < bytes.size(); i += 4) {
        const unsigned alpha = bytes[i + 3];
        if (alpha == 255) continue;
        for (std::size_t c = 0; c < 3; ++c)
            bytes[i + c] = static_cast<std::uint8_t>((bytes[i + c] * alpha + 127) / 255);
    }
    return bytes;
}

/// Five bits of red, six of green, five of blue.
std::vector<std::uint16_t> narrowed(const std::vector<std::uint8_t>& bytes) {
    std::vector<std::uint16_t> colors(bytes.size() / 4);
    const auto bits = [](unsigned value, unsigned most) { return (value * most + 127) / 255; };
    for (std::size_t i = 0; i < colors.size(); ++i) {
        const std::uint8_t* from = &bytes[i * 4];
        colors[i] =
            static_cast<std::uint16_t>(bits(from[0], 31) << 11 | bits(from[1], 63) << 5 | bits(from[2], 31));
    }
    return colors;
}

}  // namespace

Pixels Pixels::decode(std::string_view file) {
    Pixels pixels;
    int channels = 0;
    stbi_uc* bytes =
        stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(file.data()), static_cast<int>(file.size()),
                              &pixels.width, &pixels.height, &channels, 4);
    if (!bytes) return {};
    pixels.bytes.assign(
        bytes, bytes + static_cast<std::size_t>(pixels.width) * static_cast<std::size_t>(pixels.height) * 4);
    stbi_image_free(bytes);
    return pixels;
}

std::string Pixels::encode() const {
    std::string file;
    const auto append = [](void* target, void* data, int size) {
        static_cast<std::string*>(target)->append(static_cast<const char*>(data),
                                                  static_cast<std::size_t>(size));
    };
    stbi_write_png_to_func(append, &file, width, height, 4, bytes.data(), width * 4);
    return file;
}

void Pixels::turn_over() {
    const auto row = static_cast<std::ptrdiff_t>(width) * 4;
    for (int top = 0, bottom = height - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(bytes.begin() + row * top, bytes.begin() + row * (top + 1),
                         bytes.begin() + row * bottom);
}

Pixels Pixels::halved() const {
    Pixels half{width / 2, height / 2, {}};
    half.bytes.reserve(static_cast<std::size_t>(half.width) * static_cast<std::size_t>(half.height) * 4);
    const std::size_t row = static_cast<std::size_t>(width) * 4;
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t* in = bytes.data() + static_cast<std::size_t>(y) * 2 * row;
        for (int x = 0; x < half.width; ++x, in += 8) {
            // What can't be seen has no say in the colour.
            const std::uint8_t* const four[] = {in, in + 4, in + row, in + row + 4};
            unsigned sums[4] = {};
            for (const std::uint8_t* pixel : four) {
                for (int c = 0; c < 3; ++c) sums[c] += pixel[c] * pixel[3];
                sums[3] += pixel[3];
            }
            for (int c = 0; c < 3; ++c)
                half.bytes.push_back(static_cast<std::uint8_t>(sums[c] / std::max(sums[3], 1u)));
            half.bytes.push_back(static_cast<std::uint8_t>((sums[3] + 2) / 4));
        }
    }
    return half;
}

Texture::Texture(const Pixels& pixels, const Kind& kind, PixelSource source)
    : surface_(Surface::number()),
      kind_(kind),
      width_(pixels.width),
      height_(pixels.height),
      uv_of_pixel_(1.0f / vec2(std::max(width_, 1), std::max(height_, 1))) {
    if (kind.smooth) levels_ = std::bit_width(static_cast<unsigned>(std::max({width_, height_, 1})));
    keep(std::move(source));
    fill(multiplied(pixels.bytes));
}

Texture::Texture(const Pixels& pixels, OnSheet, PixelSource source)
    : surface_(Surface::number()), width_(pixels.width), height_(pixels.height) {
    const Sheet::Place place =
        Sheet::current()->store(multiplied(pixels.bytes).data(), width_, height_, sheet_levels);
    source_.layer = place.layer;
    x_ = place.x;
    y_ = place.y;
    uv_of_pixel_ = 1.0f / vec2(Sheet::width, Sheet::height);
    uv_origin_ = vec2(x_, y_) * uv_of_pixel_;
    if (place.layer >= 0) keep(std::move(source));
}

Texture::Texture(int width, int height)
    : surface_(Surface::number()),
      width_(width),
      height_(height),
      uv_origin_(0, 1),
      uv_of_pixel_(1.0f / static_cast<float>(width), -1.0f / static_cast<float>(height)) {
    keep({});
}

void Texture::keep(PixelSource source) {
    if (!source) {
        part_.emplace([this] { make(); }, [this] { return read(); },
                      [this](const auto& copy) { fill(copy); });
        return;
    }
    part_.emplace([this] { make(); }, nullptr,
                  [this, source = std::move(source)](const auto&) {
                      const Pixels pixels = source();
                      if (pixels.width != width_ || pixels.height != height_)
                          return log_error("a picture can't be read a second time");
                      fill(multiplied(pixels.bytes));
                  });
}

void Texture::make() {
    if (source_.layer >= 0) return;
    glGenTextures(1, &source_.id);
    glBindTexture(GL_TEXTURE_2D, source_.id);
    glTexStorage2D(GL_TEXTURE_2D, levels_, kind_.flat_colors ? GL_RGB565 : GL_RGBA8, width_, height_);
    const GLint wrap = kind_.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    const GLint filter = kind_.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels_ > 1 ? GL_LINEAR_MIPMAP_LINEAR : filter);
}

void Texture::fill(const GpuPart::Bytes& multiplied) const {
    if (source_.layer >= 0)
        return Sheet::current()->write({source_.layer, x_, y_}, multiplied.data(), width_, height_,
                                       sheet_levels);
    glBindTexture(GL_TEXTURE_2D, source_.id);
    if (kind_.flat_colors) {
        glPixelStorei(GL_UNPACK_ALIGNMENT, 2);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width_, height_, GL_RGB, GL_UNSIGNED_SHORT_5_6_5,
                        narrowed(multiplied).data());
    } else {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE,
                        multiplied.data());
    }
    if (levels_ > 1) glGenerateMipmap(GL_TEXTURE_2D);
}

GpuPart::Bytes Texture::read() const {
    if (source_.layer >= 0) return Sheet::current()->read({source_.layer, x_, y_}, width_, height_);
    GpuPart::Bytes bytes(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_) * 4);
    const TextureReader reader;
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, source_.id, 0);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
    return bytes;
}

Texture::~Texture() {
    if (surface_ != Surface::number()) return;
    if (source_.id) glDeleteTextures(1, &source_.id);
    if (source_.layer >= 0 && Sheet::current())
        Sheet::current()->release({source_.layer, x_, y_}, width_, sheet_levels);
}

Picture::Picture(std::shared_ptr<const Texture> texture)
    : Picture(texture, 0, 0, texture->width(), texture->height()) {}

Picture::Picture(std::shared_ptr<const Texture> texture, int left, int top, int width, int height)
    : texture_(std::move(texture)), left_(left), top_(top), width_(width), height_(height) {
    uv_low_ = texture_->uv({left, top + height});
    uv_high_ = texture_->uv({left + width, top});
}

std::shared_ptr<const Picture> Picture::load(const PixelSource& source) {
    const Pixels pixels = source();
    return pixels.bytes.empty() ? nullptr : from(pixels, source);
}

std::shared_ptr<const Picture> Picture::from(const Pixels& pixels, const PixelSource& source) {
    const bool small = std::max(pixels.width, pixels.height) <= Sheet::largest_picture;
    return std::make_shared<Picture>(small && Sheet::current()
                                         ? std::make_shared<Texture>(pixels, Texture::OnSheet(), source)
                                         : std::make_shared<Texture>(pixels, Texture::Kind(), source));
}

std::shared_ptr<const Picture> Picture::part(int left, int top, int width, int height) const {
    return std::make_shared<Picture>(texture_, left_ + left, top_ + top, width, height);
}

}  // namespace vt
