/*
 * Brings pixels to the GPU, into a texture of their own or onto the common Sheet, and puts them
 * back in a new context. A Texture made from its size and a source waits in a queue: read_waiting
 * moves the first one on by a step per call, and `fetch` finishes one in a single call. Both lead
 * to `take` or take_on_sheet, which register a GpuPart through `keep`; its `make` and `fill` serve
 * every new context. A Picture is a rectangle of a shared Texture.
 */
#include "engine/draw/picture.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <deque>
#include <utility>
#include <vector>

#include "engine/draw/halved.h"
#include "engine/draw/png.h"
#include "engine/draw/sheet.h"
#include "engine/draw/surface.h"
#include "engine/draw/texture_reader.h"
#include "engine/platform/log.h"

namespace vt {
namespace {

constexpr int sheet_levels = 4;
constexpr int levels_of_patterns = 2;  // they fill the screen: none is ever shown much smaller than it is

// Textures that still wait for their pixels, in the order in which they were made.
std::deque<const Texture*> waiting;

/// The pixels of the first one. To decode a large picture, to find room for it on the GPU and to fill that
/// are work for three frames.
struct Decoded {
    const Texture* texture = nullptr;
    Pixels pixels;
};
// One slot only: pixels decoded for another texture replace these.
Decoded decoded;

bool goes_on_sheet(const Texture& texture) {
    return std::max(texture.width(), texture.height()) <= Sheet::largest_picture && Sheet::current();
}

/// Colours multiplied with their opacity: what filtering and blending need.
PixelBytes multiplied(Pixels pixels) {
    PixelBytes bytes = std::move(pixels.bytes);
    for (std::size_t i = 0; i + 3 < bytes.size(); i += 4) {
        const unsigned alpha = bytes[i + 3];
        // Opaque pixels would not change. A value of 200 with opacity 128 becomes (25600 + 127) /
        // 255 = 100.
        if (alpha == 255) continue;
        for (std::size_t c = 0; c < 3; ++c)
            bytes[i + c] = static_cast<std::uint8_t>((bytes[i + c] * alpha + 127) / 255);
    }
    return bytes;
}

/// The smaller ones are made here, since a driver takes longer for them.
void fill_levels(const PixelBytes& largest, int wide, int tall, int levels) {
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    const PixelBytes* bytes = &largest;
    // `halve` can't write into what it reads, so two buffers take turns, and the swap hands the
    // old one back for the next level.
    PixelBytes smaller, next;
    for (int level = 0;; ++level) {
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, wide, tall, GL_RGBA, GL_UNSIGNED_BYTE, bytes->data());
        if (level + 1 == levels) return;
        halve(*bytes, wide, tall, next);
        smaller.swap(next);
        bytes = &smaller;
        wide = std::max(wide / 2, 1);
        tall = std::max(tall / 2, 1);
    }
}

}  // namespace

// Each byte is 160, the opacity too: a grey that lets some of the background through.
Pixels Pixels::plain(int width, int height) {
    return {width, height,
            PixelBytes(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4, 160)};
}

// Swaps rows from the outside in; the middle one of an odd height stays. Counts four bytes a
// pixel, so it doesn't suit flat pixels of two.
void Pixels::turn_over() {
    const auto row = static_cast<std::ptrdiff_t>(width) * 4;
    for (int top = 0, bottom = height - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(bytes.begin() + row * top, bytes.begin() + row * (top + 1),
                         bytes.begin() + row * bottom);
}

// For colours not yet multiplied, unlike `halve`. A side of one pixel becomes 0 here, and an odd
// last column or row is left out.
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
            // One opaque red pixel among three clear ones stays fully red, 255 * 255 / 255, with
            // an opacity of 257 / 4 = 64. With four clear ones the divisor is 1 and the colour
            // black.
            for (int c = 0; c < 3; ++c)
                half.bytes.push_back(static_cast<std::uint8_t>(sums[c] / std::max(sums[3], 1u)));
            half.bytes.push_back(static_cast<std::uint8_t>((sums[3] + 2) / 4));
        }
    }
    return half;
}

Texture::Texture(Pixels pixels, const Kind& kind, PixelSource source)
    : surface_(Surface::number()),
      kind_(kind),
      flat_(pixels.flat),
      width_(pixels.width),
      height_(pixels.height) {
    take(std::move(pixels), std::move(source));
}

Texture::Texture(Pixels pixels, OnSheet, PixelSource source)
    : surface_(Surface::number()), width_(pixels.width), height_(pixels.height) {
    take_on_sheet(std::move(pixels), std::move(source));
}

Texture::Texture(int width, int height, PixelSource source)
    : surface_(Surface::number()),
      waiting_source_(std::move(source)),
      waits_(true),
      width_(width),
      height_(height) {
    // Nothing is read yet and the GPU isn't touched. The queue holds a bare pointer, which `fetch`
    // or the destructor takes out.
    waiting.push_back(this);
}

// A large picture takes three calls: one decodes it, one makes its storage without pixels, and one
// fills that. One for the sheet, or of an unexpected size, needs only two, as `fetch` does the
// rest at once. False means that the queue was empty.
bool Texture::read_waiting() {
    if (waiting.empty()) return false;
    Texture& next = const_cast<Texture&>(*waiting.front());
    const auto alive = next.weak_from_this().lock();  // the sheet may make room where only a bundle holds it
    if (decoded.texture != &next)
        decoded = {&next, next.waiting_source_()};
    else if (next.part_ || goes_on_sheet(next) || decoded.pixels.width != next.width_ ||
             decoded.pixels.height != next.height_)
        next.fetch();
    else
        next.take({}, std::exchange(next.waiting_source_, nullptr));
    return true;
}

// It was always there for all who look at it: that it comes late is its own business.
void Texture::fetch() const {
    Texture& self = const_cast<Texture&>(*this);
    std::erase(waiting, this);
    self.waits_ = false;
    PixelSource source = std::exchange(self.waiting_source_, nullptr);
    // Made for another surface, or with none there, it leaves the queue without pixels.
    if (surface_ != Surface::number() || !Surface::exists()) return;
    if (part_) return fill(std::exchange(decoded, {}).pixels);  // an earlier frame has found its room
    // Uses what read_waiting has already decoded, and otherwise reads it now. The exchange empties
    // the slot, so that the memory isn't held twice.
    Pixels pixels = decoded.texture == this ? std::exchange(decoded, {}).pixels : source();
    if (pixels.width != width_ || pixels.height != height_) {
        log_error("a picture is damaged");
        pixels = Pixels::plain(width_, height_);
        // The source is replaced as well, so that a new context shows the same plain area instead
        // of reading the damaged picture again.
        source = [wide = width_, tall = height_] { return Pixels::plain(wide, tall); };
    }
    if (goes_on_sheet(*this))
        self.take_on_sheet(std::move(pixels), std::move(source));
    else
        self.take(std::move(pixels), std::move(source));
}

// Without pixels it only makes the storage; read_waiting uses that to leave the filling to a later
// frame.
void Texture::take(Pixels pixels, PixelSource source) {
    uv_of_pixel_ = 1.0f / vec2(std::max(width_, 1), std::max(height_, 1));
    // Levels down to a single pixel: a longer side of 256 gives 9, and so does one of 300.
    if (kind_.smooth) levels_ = std::bit_width(static_cast<unsigned>(std::max({width_, height_, 1})));
    if (flat_) levels_ = std::min(levels_, levels_of_patterns);
    // Runs `make` at once, so the number of levels must be settled before, and only afterwards is
    // there a texture to fill.
    keep(std::move(source));
    if (!pixels.bytes.empty()) fill(std::move(pixels));
}

void Texture::take_on_sheet(Pixels pixels, PixelSource source) {
    // The pixels go onto the sheet here; the GpuPart made below serves only to write them again in
    // a new context.
    const Sheet::Place place =
        Sheet::current()->store(multiplied(std::move(pixels)).data(), width_, height_, sheet_levels);
    source_.layer = place.layer;
    x_ = place.x;
    y_ = place.y;
    uv_of_pixel_ = 1.0f / vec2(Sheet::width, Sheet::height);
    uv_origin_ = vec2(x_, y_) * uv_of_pixel_;
    // Without a place nothing is registered: `make` would take the negative layer for a texture of
    // its own.
    if (place.layer >= 0) keep(std::move(source));
}

Texture::Texture(int width, int height)
    : surface_(Surface::number()),
      width_(width),
      height_(height),
      uv_origin_(0, 1),
      uv_of_pixel_(1.0f / static_cast<float>(width), -1.0f / static_cast<float>(height)) {
    // Its content has no source, so it is read back from the GPU before the context goes. Its
    // origin at v = 1 with steps downwards lets rows count from the top, while GL counts from the
    // bottom.
    keep({});
}

void Texture::keep(PixelSource source) {
    if (!source) {
        // What `read` copies is already multiplied, so it goes to the `fill` for bytes; pixels
        // from a source go to the one that multiplies them first. The functions hold `this`, so a
        // Texture must stay where it is.
        part_.emplace([this] { make(); }, [this] { return read(); },
                      [this](const auto& copy) { fill(copy); });
        return;
    }
    part_.emplace([this] { make(); }, nullptr,
                  [this, source = std::move(source)](const auto&) {
                      Pixels pixels = source();
                      // The storage has the size from the first time, so other pixels can't be
                      // written into it.
                      if (pixels.width != width_ || pixels.height != height_)
                          return log_error("a picture can't be read a second time");
                      fill(std::move(pixels));
                  });
}

void Texture::make() {
    // On the sheet there is no texture of its own to create, only content to write back.
    if (source_.layer >= 0) return;
    glGenTextures(1, &source_.id);
    glBindTexture(GL_TEXTURE_2D, source_.id);
    // This storage is fixed in size and levels; later calls only replace its content.
    glTexStorage2D(GL_TEXTURE_2D, levels_, flat_ ? GL_RGB565 : GL_RGBA8, width_, height_);
    const GLint wrap = kind_.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    const GLint filter = kind_.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels_ > 1 ? GL_LINEAR_MIPMAP_LINEAR : filter);
}

// Expects colours already multiplied, four bytes each. For a texture of its own it also rebuilds
// the smaller levels, so a copy of the largest is enough.
void Texture::fill(const PixelBytes& multiplied) const {
    if (source_.layer >= 0)
        return Sheet::current()->write({source_.layer, x_, y_}, multiplied.data(), width_, height_,
                                       sheet_levels);
    glBindTexture(GL_TEXTURE_2D, source_.id);
    fill_levels(multiplied, width_, height_, levels_);
}

void Texture::fill(Pixels pixels) const {
    // Flat pixels have no opacity to multiply with and never lie on the sheet in this path.
    if (!pixels.flat) return fill(multiplied(std::move(pixels)));
    glBindTexture(GL_TEXTURE_2D, source_.id);
    // Rows follow each other without padding: three pixels of two bytes take 6 bytes, where GL by
    // default would expect 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width_, height_, GL_RGB, GL_UNSIGNED_SHORT_5_6_5,
                    pixels.bytes.data());
    // `halve` works on four bytes a pixel, so here the driver makes the smaller level.
    glGenerateMipmap(GL_TEXTURE_2D);
}

PixelBytes Texture::read() const {
    if (source_.layer >= 0) return Sheet::current()->read({source_.layer, x_, y_}, width_, height_);
    PixelBytes bytes(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_) * 4);
    const TextureReader reader;
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, source_.id, 0);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
    return bytes;
}

Texture::~Texture() {
    if (waits_) std::erase(waiting, this);
    // The slot knows its texture only by address: a new one in the same place would be given these
    // pixels.
    if (decoded.texture == this) decoded = {};
    // Ids from an earlier surface may name something else by now, so they aren't deleted.
    if (surface_ != Surface::number()) return;
    if (source_.id) glDeleteTextures(1, &source_.id);
    if (source_.layer >= 0 && Sheet::current())
        Sheet::current()->release({source_.layer, x_, y_}, width_, sheet_levels);
}

Picture::Picture(std::shared_ptr<const Texture> texture)
    : Picture(texture, 0, 0, texture->width(), texture->height()) {}

Picture::Picture(std::shared_ptr<const Texture> texture, int left, int top, int width, int height)
    : texture_(std::move(texture)), left_(left), top_(top), width_(width), height_(height) {}

std::shared_ptr<const Picture> Picture::open(PictureFile file, bool halved) {
    // Read here only to learn the size and that the file exists; decoding waits for the queue.
    const auto content = file();
    if (!content) return nullptr;
    // Holds the file's reader rather than its bytes, and runs again for every new context.
    const PixelSource source = [file = std::move(file), halved] {
        const auto content = file();
        Pixels pixels = content ? Pixels::decode(*content) : Pixels();
        if (halved) return pixels.halved();
        return pixels;
    };
    const auto size = png_size(*content);
    if (!size) return nullptr;
    // Rounds down as `halved` does, 101 to 50; otherwise `fetch` would take the picture for
    // damaged.
    const int shrink = halved ? 2 : 1;
    return std::make_shared<Picture>(
        std::make_shared<Texture>(size->width / shrink, size->height / shrink, source));
}

// The pixels are at hand, so the texture is made at once and doesn't join the queue.
std::shared_ptr<const Picture> Picture::from(Pixels pixels, PixelSource source) {
    const bool small = std::max(pixels.width, pixels.height) <= Sheet::largest_picture;
    return std::make_shared<Picture>(
        small && Sheet::current()
            ? std::make_shared<Texture>(std::move(pixels), Texture::OnSheet(), std::move(source))
            : std::make_shared<Texture>(std::move(pixels), Texture::Kind(), std::move(source)));
}

std::shared_ptr<const Picture> Picture::part(int left, int top, int width, int height) const {
    // Offsets add up, so a part of a part is still measured from the texture's corner: 10 within a
    // part at 30 lies at 40. The texture is shared, not copied.
    return std::make_shared<Picture>(texture_, left_ + left, top_ + top, width, height);
}

}  // namespace vt
