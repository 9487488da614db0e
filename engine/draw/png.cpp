/*
 * Reads PNG files into Pixels of four or two bytes each, and writes four-byte ones as PNG. Rows
 * does the reading in its constructor: it checks the header, gathers the chunks, inflates them
 * into the end of one buffer and undoes the row filters from the top down. Then take() has the
 * decoder's function rewrite the rows from the buffer's start. A failure on the way leaves the row
 * count at 0, which the decoders turn into empty Pixels.
 */
#include "engine/draw/png.h"

#include <libdeflate.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <memory>

#define STB_IMAGE_WRITE_IMPLEMENTATION
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wall"
#pragma GCC diagnostic ignored "-Wextra"
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

namespace vt {
namespace {

constexpr std::string_view signature = "\x89PNG\r\n\x1a\n";
// Bounds the sizes computed below: two such sides at four bytes a pixel make 2^30 bytes.
constexpr int largest_side = 16384;
enum Kind { colors = 2, indexes = 3, colors_and_opacity = 6 };

// Highest byte first, as PNG stores numbers: 00 00 01 2C gives 300. The cast keeps a negative char
// from setting the upper bits. The caller makes sure that four bytes are there.
std::uint32_t number_at(std::string_view file, std::size_t place) {
    std::uint32_t number = 0;
    for (int i = 0; i < 4; ++i) number = number << 8 | static_cast<std::uint8_t>(file[place + i]);
    return number;
}

struct Head {
    int width, height, kind;
    int bytes() const { return kind == colors_and_opacity ? 4 : kind == colors ? 3 : 1; }
};

/// None when the file isn't one that this reader knows.
std::optional<Head> head_of(std::string_view file) {
    // 33 bytes are the signature (8) and the whole IHDR chunk (4 length, 4 name, 13 content, 4
    // checksum), so the fixed places read below lie within the file.
    if (file.size() < 33 || !file.starts_with(signature) || file.substr(12, 4) != "IHDR") return std::nullopt;
    const std::uint32_t width = number_at(file, 16), height = number_at(file, 20);
    const int kind = file[25];
    const bool interlaced = file[28] != 0;
    if (width < 1 || height < 1 || width > largest_side || height > largest_side || file[24] != 8 ||
        interlaced || (kind != colors && kind != indexes && kind != colors_and_opacity))
        return std::nullopt;
    return Head{static_cast<int>(width), static_cast<int>(height), kind};
}

using Palette = std::array<std::uint32_t, 256>;  // as the bytes of a pixel lie in memory

struct Parts {
    PixelBytes packed;
    Palette colors{};
    bool has_opacity = false;  // outside of the pixels
};

/// The packed pixels and the palette; no packed ones when the file ends early.
Parts parts_of(std::string_view file) {
    Parts parts;
    Palette& all = parts.colors;
    // A chunk is 4 bytes of length, 4 of name, the content and 4 of checksum, which isn't compared
    // here.
    for (std::size_t place = 8; place + 12 <= file.size();) {
        const std::size_t length = number_at(file, place);
        const std::string_view name = file.substr(place + 4, 4);
        // The loop's condition leaves at least 12 bytes, so this subtraction can't wrap, as adding
        // to a huge length might.
        if (length > file.size() - place - 12) return {};
        const std::string_view content = file.substr(place + 8, length);
        if (name == "IDAT") {
            parts.packed.insert(parts.packed.end(), content.begin(), content.end());
        } else if (name == "PLTE") {
            // Places beyond the file's palette keep four zero bytes, so whatever index a row holds
            // finds an entry.
            for (std::size_t i = 0; i < std::min<std::size_t>(length / 3, 256); ++i) {
                const std::uint8_t color[] = {static_cast<std::uint8_t>(content[i * 3]),
                                              static_cast<std::uint8_t>(content[i * 3 + 1]),
                                              static_cast<std::uint8_t>(content[i * 3 + 2]), 255};
                std::memcpy(&all[i], color, 4);
            }
        } else if (name == "tRNS") {
            // The values aren't read: Rows turns such a picture away.
            parts.has_opacity = true;
        } else if (name == "IEND") {
            return parts;
        }
        place += length + 12;
    }
    // No IEND was reached, so even pixel data that was gathered is dropped.
    return {};
}

// What a row's bytes were written against: the pixel to the left, the one above, both, or the nearest of
// three. Four bytes of a pixel at a time: the compiler makes them one step.
using Four = std::int16_t __attribute__((vector_size(8)));
using FourBytes = std::uint8_t __attribute__((vector_size(4)));

// Widens each byte to 16 bits, so that sums and differences keep their carry and sign until they
// are masked.
template <int bytes>
Four pixel(const std::uint8_t* from) {
    FourBytes all{};
    std::memcpy(&all, from, bytes == 3 ? 4 : bytes);  // what is read too much counts for nothing
    return __builtin_convertvector(all, Four);
}
// Writes no more than `bytes` bytes. A fourth one after a three-byte pixel would spoil the next
// pixel, which isn't restored yet, or the next row's filter.
template <int bytes>
void put(std::uint8_t* to, Four pixel) {
    const FourBytes all = __builtin_convertvector(pixel, FourBytes);
    std::memcpy(to, &all, std::min(bytes, 2));
    if (bytes == 3) to[2] = all[2];
    if (bytes == 4) std::memcpy(to, &all, 4);
}

// The absolute value without a branch: for -5 the sign is -1, the exclusive or gives 4, and
// subtracting -1 gives 5.
Four size_of(Four number) {
    const Four sign = number >> 15;
    return (number ^ sign) - sign;
}

// Undoes a row's filter in place. The row above must be restored already, and pixels go from left
// to right because each may build on its restored neighbour. The mask gives the wrap-around of
// bytes that the filters count with.
template <int bytes>
bool restore(std::uint8_t* row, const std::uint8_t* above, int filter, int width) {
    const std::size_t length = static_cast<std::size_t>(width) * bytes;
    switch (filter) {
        case 0:
            return true;
        case 1: {
            Four left{};
            for (std::size_t i = 0; i < length; i += bytes) {
                left = (left + pixel<bytes>(row + i)) & 255;
                put<bytes>(row + i, left);
            }
            return true;
        }
        case 2:
            for (std::size_t i = 0; i < length; ++i) row[i] = static_cast<std::uint8_t>(row[i] + above[i]);
            return true;
        case 3: {
            Four left{};
            for (std::size_t i = 0; i < length; i += bytes) {
                // The average is rounded down before the row's byte is added: left 101 and above
                // 50 give 75, and with 200 that is 275, so 19.
                left = (((left + pixel<bytes>(above + i)) >> 1) + pixel<bytes>(row + i)) & 255;
                put<bytes>(row + i, left);
            }
            return true;
        }
        case 4: {
            Four left{}, corner{};
            for (std::size_t i = 0; i < length; i += bytes) {
                const Four up = pixel<bytes>(above + i);
                // Distances from the estimate left + up - corner, simplified. With left 100, up
                // 120 and corner 90 they are 30, 10 and 40, so up is nearest. On a tie left goes
                // before up, and up before corner; another order would restore wrong bytes.
                const Four to_left = size_of(up - corner), to_up = size_of(left - corner);
                const Four to_corner = size_of(left + up - corner - corner);
                const Four nearest = ((to_left <= to_up) & (to_left <= to_corner)) ? left
                                     : to_up <= to_corner                          ? up
                                                                                   : corner;
                left = (nearest + pixel<bytes>(row + i)) & 255;
                put<bytes>(row + i, left);
                corner = up;
            }
            return true;
        }
        default:
            return false;
    }
}

bool restore(std::uint8_t* row, const std::uint8_t* above, int filter, const Head& head) {
    switch (head.bytes()) {
        case 4:
            return restore<4>(row, above, filter, head.width);
        case 3:
            return restore<3>(row, above, filter, head.width);
        default:
            return restore<1>(row, above, filter, head.width);
    }
}

bool unpack(const PixelBytes& packed, std::uint8_t* rows, std::size_t size) {
    struct Free {
        void operator()(libdeflate_decompressor* each) const { libdeflate_free_decompressor(each); }
    };
    static thread_local const std::unique_ptr<libdeflate_decompressor, Free> reader(
        libdeflate_alloc_decompressor());
    // With no place given for the real size, libdeflate succeeds only if the data fills exactly
    // `size` bytes, so a picture with missing rows fails too.
    return reader && libdeflate_zlib_decompress(reader.get(), packed.data(), packed.size(), rows, size,
                                                nullptr) == LIBDEFLATE_SUCCESS;
}

/// A picture's rows as they are in the file: colours, or places in the palette. They lie at the end of a
/// buffer that has room for `bytes` for each pixel from its start: there they are written anew, without
/// another buffer.
class Rows {
  public:
    // `bytes` must be at least what a pixel takes in the file, or the rows would not fit into the
    // buffer.
    Rows(std::string_view file, int bytes) : pixel_bytes_(static_cast<std::size_t>(bytes)) {
        const std::optional<Head> head = head_of(file);
        if (!head) return;
        const Parts parts = parts_of(file);
        if (parts.packed.empty() || parts.has_opacity) return;
        head_ = *head;
        colors_ = parts.colors;
        length_ = static_cast<std::size_t>(head->width) * static_cast<std::size_t>(head->bytes());
        // Each begins with its filter, and the last pixel may be read as if it had four bytes.
        const auto height = static_cast<std::size_t>(head->height);
        const std::size_t size = height * (length_ + 1) + 1;
        // For 10 by 2 palette pixels written as four bytes, the rows need 2 * 11 + 1 = 23 bytes
        // and the buffer has 2 * 41 + 1 = 83, so they begin at 60.
        bytes_ = PixelBytes(height * (static_cast<std::size_t>(head->width) * pixel_bytes_ + 1) + 1);
        first_ = bytes_.data() + bytes_.size() - size;
        // The spare last byte isn't offered to the unpacker. The count is set last, so it stays 0
        // if either step fails.
        if (unpack(parts.packed, first_, size - 1) && restore_all()) count_ = head->height;
    }
    /// 0 when the file can't be read.
    int count() const { return count_; }
    const Head& head() const { return head_; }
    const Palette& colors() const { return colors_; }

    /// All rows, each written anew by `write(row, to)`.
    template <class Write>
    PixelBytes take(Write write) {
        const std::size_t length = static_cast<std::size_t>(head_.width) * pixel_bytes_;
        // Works from the top, as the written rows grow towards the unread ones without overtaking
        // them. `write` must read a pixel before it stores it, since the two can overlap. The
        // buffer is moved out, so this works once.
        for (int y = 0; y < count_; ++y) write(row(y), &bytes_[static_cast<std::size_t>(y) * length]);
        bytes_.resize(static_cast<std::size_t>(count_) * length);
        return std::move(bytes_);
    }

  private:
    std::uint8_t* row(int y) const { return first_ + static_cast<std::size_t>(y) * (length_ + 1) + 1; }

    bool restore_all() {
        // Stands in for the row above the first. The zeros must be given, as PixelBytes doesn't
        // clear itself, and the extra byte is for the wide read of a three-byte pixel.
        const PixelBytes nothing(length_ + 1, 0);
        const std::uint8_t* above = nothing.data();
        for (int y = 0; y < head_.height; ++y) {
            if (!restore(row(y), above, row(y)[-1], head_)) return false;
            above = row(y);
        }
        return true;
    }

    std::size_t pixel_bytes_;
    Head head_{};
    Palette colors_{};
    std::size_t length_ = 0;
    PixelBytes bytes_;
    std::uint8_t* first_ = nullptr;
    int count_ = 0;
};

// Scales each colour with rounding and drops opacity: red 255, green 128 and blue 0 become 31, 32
// and 0, together 0xFC00. Red is expected in the lowest byte, as on little-endian machines.
std::uint16_t flat_color(std::uint32_t color) {
    const auto bits = [color](int byte, unsigned most) {
        return ((color >> byte * 8 & 255) * most + 127) / 255;
    };
    return static_cast<std::uint16_t>(bits(0, 31) << 11 | bits(1, 63) << 5 | bits(2, 31));
}

}  // namespace

// Looks at the header alone, so a size doesn't promise that decoding succeeds: damaged data or a
// tRNS chunk is only noticed there.
std::optional<PictureSize> png_size(std::string_view file) {
    const std::optional<Head> head = head_of(file);
    return head ? std::optional(PictureSize{head->width, head->height}) : std::nullopt;
}

Pixels Pixels::decode(std::string_view file) {
    Rows rows(file, 4);
    if (rows.count() == 0) return {};
    const auto write = [&](const std::uint8_t* row, std::uint8_t* to) {
        const auto width = static_cast<std::size_t>(rows.head().width);
        if (rows.head().kind == colors_and_opacity) {
            // Source and target overlap: row y moves just y + 1 bytes towards the start.
            std::memmove(to, row, width * 4);
        } else if (rows.head().kind == colors) {
            for (std::size_t x = 0; x < width; ++x) {
                const std::uint8_t color[] = {row[x * 3], row[x * 3 + 1], row[x * 3 + 2], 255};
                std::memcpy(to + x * 4, color, 4);
            }
        } else {
            for (std::size_t x = 0; x < width; ++x) std::memcpy(to + x * 4, &rows.colors()[row[x]], 4);
        }
    };
    return {rows.head().width, rows.head().height, rows.take(write)};
}

Pixels Pixels::decode_flat(std::string_view file) {
    const std::optional<Head> head = head_of(file);
    // Other kinds come back with four bytes a pixel, so callers must look at `flat`.
    if (!head || head->kind != indexes) return decode(file);
    Rows rows(file, 2);
    if (rows.count() == 0) return {};
    std::array<std::uint16_t, 256> colors;
    // Converts the 256 entries once, which leaves one lookup for each pixel.
    std::transform(rows.colors().begin(), rows.colors().end(), colors.begin(), flat_color);
    const auto write = [&](const std::uint8_t* row, std::uint8_t* to) {
        for (int x = 0; x < head->width; ++x) std::memcpy(to + x * 2, &colors[row[x]], 2);
    };
    return {head->width, head->height, rows.take(write), true};
}

// Expects four bytes a pixel, so not flat ones. The writer hands its output to `append`, which
// adds it to the string.
std::string Pixels::encode() const {
    std::string file;
    const auto append = [](void* target, void* data, int size) {
        static_cast<std::string*>(target)->append(static_cast<const char*>(data),
                                                  static_cast<std::size_t>(size));
    };
    stbi_write_png_to_func(append, &file, width, height, 4, bytes.data(), width * 4);
    return file;
}

}  // namespace vt
