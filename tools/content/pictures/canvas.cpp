/*
 * Draws SVG on a Cairo image, changes its pixels in place and writes it as PNG. The steps share
 * one surface, whose pixels hold colours multiplied by opacity, so no colour part may exceed the
 * opacity. Cairo and the loops over row() take turns with it: drawing ends with a flush before
 * pixels are read, and changed pixels are marked dirty before Cairo draws from them. outline()
 * builds its layers from the opacity alone and puts a new surface in place of the old one.
 */
#include "tools/content/pictures/canvas.h"

#include <librsvg/rsvg.h>
#include <zlib.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <unordered_map>
#include <vector>

namespace content {
namespace {

// One deleter for both kinds of handle: the type of the pointer picks the call.
struct Release {
    void operator()(cairo_t* context) const { cairo_destroy(context); }
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
};
using Context = std::unique_ptr<cairo_t, Release>;

/// A glow is fainter than this, and gets no outline.
constexpr std::uint32_t faintest_outlined = 0x60;

/// The opacity of each pixel of a canvas, row by row, without glows.
struct Opacity {
    explicit Opacity(const Canvas& canvas)
        : width(canvas.width()), height(canvas.height()), values(static_cast<std::size_t>(width * height)) {
        for (int y = 0; y < height; ++y)
            std::transform(canvas.row(y), canvas.row(y) + width, &at(0, y), [](std::uint32_t pixel) {
                // Anything below 0x60 counts as empty: 0x5f becomes 0, while 0x60 stays 0x60.
                const std::uint32_t opacity = pixel >> 24;
                return opacity < faintest_outlined ? 0 : opacity;
            });
    }

    std::uint8_t& at(int x, int y) { return values[y * width + x]; }
    std::uint8_t at(int x, int y) const { return values[y * width + x]; }
    bool holds(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
    /// Whether a pixel and its neighbours are all covered, so that it adds nothing around the visible part.
    bool within(int x, int y) const {
        // The & of five opacities is 255 only when each of them is. Pixels on the canvas's border
        // never pass, which also keeps the neighbours' places within the rows.
        return x > 0 && y > 0 && x < width - 1 && y < height - 1 &&
               (at(x, y) & at(x - 1, y) & at(x + 1, y) & at(x, y - 1) & at(x, y + 1)) == 255;
    }

    int width, height;
    std::vector<std::uint8_t> values;
};

/// How much of each pixel lies within `reach` of the visible part.
std::unique_ptr<Canvas> grown(const Canvas& canvas, double reach) {
    struct Step {
        int x, y;
        unsigned weight;  // of 256
    };
    // A pixel at distance d counts with reach + 0.5 - d, held between 0 and 1, which smooths the
    // rim. With a reach of 2 the centre weighs 256, (2, 0) weighs 128 and (2, 1) weighs 68, while
    // (2, 2) is left out.
    std::vector<Step> disc;
    const int span = static_cast<int>(std::ceil(reach));
    for (int y = -span; y <= span; ++y)
        for (int x = -span; x <= span; ++x)
            if (const double inside = std::clamp(reach + 0.5 - std::hypot(x, y), 0.0, 1.0); inside > 0)
                disc.push_back({x, y, static_cast<unsigned>(std::lround(inside * 256))});

    const Opacity before(canvas);
    // Starts as a copy, so that the inner pixels skipped below keep their opacity. The loop reads
    // from `before` alone, or what has grown would grow again.
    Opacity after = before;
    for (int y = 0; y < before.height; ++y)
        for (int x = 0; x < before.width; ++x) {
            if (before.at(x, y) == 0 || before.within(x, y)) continue;
            for (const Step& step : disc) {
                if (!after.holds(x + step.x, y + step.y)) continue;
                std::uint8_t& there = after.at(x + step.x, y + step.y);
                // The strongest contribution wins. A sum would depend on how many pixels lie
                // nearby, and could exceed 255.
                there = std::max(there, static_cast<std::uint8_t>(before.at(x, y) * step.weight / 256));
            }
        }

    // Black has no colour parts, so the opacity alone makes a valid pixel. The result isn't marked
    // dirty here: the caller has to do that before Cairo draws from it.
    auto result = std::make_unique<Canvas>(canvas.width(), canvas.height());
    for (int y = 0; y < after.height; ++y)
        std::transform(&after.at(0, y), &after.at(0, y) + after.width, result->row(y),
                       [](std::uint8_t opacity) { return static_cast<std::uint32_t>(opacity) << 24; });
    return result;
}

/// The contour that the visible part gets within its outline, as a part of the outline's width.
constexpr double contour_width = 0.3;

// Highest byte first, as PNG has its numbers.
std::string four_bytes(std::size_t number) {
    std::string bytes;
    for (const int shift : {24, 16, 8, 0}) bytes += static_cast<char>(number >> shift);
    return bytes;
}

void append_chunk(std::string& file, const std::string& name, const std::string& content) {
    // The checksum covers name and content, but the length in front of them counts the content
    // alone.
    const std::string checked = name + content;
    file += four_bytes(content.size()) + checked +
            four_bytes(
                crc32(0, reinterpret_cast<const Bytef*>(checked.data()), static_cast<uInt>(checked.size())));
}

}  // namespace

Ink Ink::parse(const std::string& digits) {
    // Checked first, because std::stoul would also take a sign, leading spaces or "0x", and would
    // stop at a wrong character without an error.
    if (digits.size() != 6 || digits.find_first_not_of("0123456789abcdefABCDEF") != std::string::npos)
        throw std::runtime_error("a colour has six hexadecimal digits, not \"" + digits + "\"");
    // "ff8000" gives 1, 128 / 255 and 0.
    const auto value = std::stoul(digits, nullptr, 16);
    return {static_cast<double>(value >> 16) / 255, static_cast<double>(value >> 8 & 255) / 255,
            static_cast<double>(value & 255) / 255};
}

Canvas::Canvas(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)) {}

std::uint32_t* Canvas::row(int y) {
    unsigned char* data = cairo_image_surface_get_data(surface_.get());
    // The step from row to row is Cairo's stride in bytes, which may be more than the pixels need.
    return reinterpret_cast<std::uint32_t*>(data + y * cairo_image_surface_get_stride(surface_.get()));
}

void Canvas::draw(const std::string& svg, double left, double top, double width, double height) {
    GError* error = nullptr;
    const auto* bytes = reinterpret_cast<const guint8*>(svg.data());
    const std::unique_ptr<RsvgHandle, Release> handle(rsvg_handle_new_from_data(bytes, svg.size(), &error));
    const RsvgRectangle place{left, top, width, height};
    const Context context(cairo_create(surface_.get()));
    // Without a handle the second call is skipped, so `error` belongs to the one call that failed.
    if (!handle || !rsvg_handle_render_document(handle.get(), context.get(), &place, &error)) {
        // Copied before g_clear_error frees the message.
        const std::string reason = error ? error->message : "unknown reason";
        g_clear_error(&error);
        throw std::runtime_error("the drawing can't be drawn: " + reason);
    }
    // Completes pending drawing, so that row() shows the finished pixels.
    cairo_surface_flush(surface_.get());
}

void Canvas::tint(const Ink& ink) {
    // Multiplies by the opacity, as the surface needs it: ff8000 at an opacity of 128 becomes 128,
    // 64 and 0.
    const auto part = [](double share, unsigned opacity) {
        return static_cast<std::uint32_t>(std::lround(share * opacity));
    };
    for (int y = 0; y < height(); ++y)
        for (std::uint32_t *pixel = row(y), *end = pixel + width(); pixel != end; ++pixel) {
            const unsigned opacity = *pixel >> 24;
            *pixel = opacity << 24 | part(ink.red, opacity) << 16 | part(ink.green, opacity) << 8 |
                     part(ink.blue, opacity);
        }
    cairo_surface_mark_dirty(surface_.get());
}

void Canvas::turn_hue(double degrees) {
    const double c = std::cos(degrees * std::numbers::pi / 180),
                 s = std::sin(degrees * std::numbers::pi / 180);
    // The usual turn about the grey axis that keeps the brightness.
    const double turn[3][3] = {
        {0.213 + c * 0.787 - s * 0.213, 0.715 - c * 0.715 - s * 0.715, 0.072 - c * 0.072 + s * 0.928},
        {0.213 - c * 0.213 + s * 0.143, 0.715 + c * 0.285 + s * 0.140, 0.072 - c * 0.072 - s * 0.283},
        {0.213 - c * 0.213 - s * 0.787, 0.715 - c * 0.715 + s * 0.715, 0.072 + c * 0.928 + s * 0.072}};
    for (int y = 0; y < height(); ++y)
        for (std::uint32_t *pixel = row(y), *end = pixel + width(); pixel != end; ++pixel) {
            // The turn is linear, so it works on the multiplied colours as they are. The opacity
            // is then the highest value that a colour part may have.
            const double opacity = *pixel >> 24;
            const double old[3] = {double(*pixel >> 16 & 255), double(*pixel >> 8 & 255),
                                   double(*pixel & 255)};
            // Begins with the opacity alone. Each of the three shifts below makes room for one
            // colour part, which leaves the opacity in the highest byte.
            std::uint32_t turned = *pixel >> 24;
            for (const auto& line : turn) {
                const double value = line[0] * old[0] + line[1] * old[1] + line[2] * old[2];
                // Clamped, since a turn can leave the range: opaque pure red turned by 180 degrees
                // comes to about -146, 109 and 109, and is kept as 0, 109 and 109.
                turned =
                    turned << 8 | static_cast<std::uint32_t>(std::lround(std::clamp(value, 0.0, opacity)));
            }
            *pixel = turned;
        }
    cairo_surface_mark_dirty(surface_.get());
}

void Canvas::soften(double share) {
    // What is brighter than the grey of the same brightness changes less: colours stay lively.
    const auto softened = [share](double part, double grey) {
        // The result lies between the part and the grey, so for a share from 0 to 1 it stays
        // within the opacity. Opaque pure red has a grey of about 76: with a share of 1, red drops
        // halfway to 166, while green and blue rise all the way to 76.
        return static_cast<std::uint32_t>(
            std::lround(part + (grey - part) * (part < grey ? share : share / 2)));
    };
    for (int y = 0; y < height(); ++y)
        for (std::uint32_t *pixel = row(y), *end = pixel + width(); pixel != end; ++pixel) {
            const double red = *pixel >> 16 & 255, green = *pixel >> 8 & 255, blue = *pixel & 255;
            const double grey = 0.299 * red + 0.587 * green + 0.114 * blue;
            *pixel = (*pixel & 0xFF000000) | softened(red, grey) << 16 | softened(green, grey) << 8 |
                     softened(blue, grey);
        }
    cairo_surface_mark_dirty(surface_.get());
}

void Canvas::outline(const Ink& ink, double width) {
    // All three shapes are grown from the picture as it is, before anything is combined. With a
    // width of 10 they reach about 10, 14 and 3 pixels beyond the visible part.
    const auto edge = grown(*this, width);
    const auto shade = grown(*this, width * (1 + outline_shade));
    const auto contour = grown(*this, width * contour_width);
    edge->tint(ink);
    // grown() wrote these pixels without Cairo's knowledge. The edge isn't in the list because
    // tint() has marked it.
    for (const auto& dark : {&shade, &contour}) cairo_surface_mark_dirty((*dark)->surface_.get());

    Canvas result(this->width(), height());
    const Context context(cairo_create(result.surface_.get()));
    // Painted from the bottom up: shade, edge, contour, picture. The layers are filled shapes, not
    // rings, so each one has to cover the middle of those below it. The picture's glows, which
    // grown() leaves out, end up over the edge.
    cairo_set_source_surface(context.get(), shade->surface_.get(), 0, 0);
    cairo_paint_with_alpha(context.get(), 0.45);
    cairo_set_source_surface(context.get(), edge->surface_.get(), 0, 0);
    cairo_paint(context.get());
    cairo_set_source_surface(context.get(), contour->surface_.get(), 0, 0);
    cairo_paint_with_alpha(context.get(), 0.6);
    cairo_set_source_surface(context.get(), surface_.get(), 0, 0);
    cairo_paint(context.get());
    cairo_surface_flush(result.surface_.get());
    // Cairo counts references, so the context may still hold both surfaces while the old one is
    // given up here.
    surface_ = std::move(result.surface_);
}

std::string Canvas::png() const {
    std::string file;
    // Captures nothing, so that it can serve as a C callback. The string comes in as `target`, and
    // grows with each piece that Cairo hands over.
    const auto append = [](void* target, const unsigned char* data, unsigned size) {
        static_cast<std::string*>(target)->append(reinterpret_cast<const char*>(data), size);
        return CAIRO_STATUS_SUCCESS;
    };
    if (cairo_surface_write_to_png_stream(surface_.get(), append, &file) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("the picture can't be written as PNG");
    return file;
}

std::string Canvas::png_of_few_colors() const {
    std::unordered_map<std::uint32_t, char> places;
    std::string palette, rows;
    for (int y = 0; y < height(); ++y) {
        rows += '\0';  // as it is, without a filter
        for (const std::uint32_t* pixel = row(y); pixel != row(y) + width(); ++pixel) {
            // The size before the insertion is the new colour's place in the palette: the first
            // colour gets 0, the 256th gets 255. Whether char has a sign doesn't matter, as the
            // byte is the same.
            const auto [place, is_new] = places.try_emplace(*pixel, static_cast<char>(places.size()));
            if (is_new) {
                // A 257th colour would have no byte left, and the palette stores no opacity. The
                // empty result tells the caller to use png() instead.
                if (places.size() > 256 || *pixel >> 24 != 255) return {};
                for (const int shift : {16, 8, 0}) palette += static_cast<char>(*pixel >> shift);
            }
            rows += place->second;
        }
    }
    // compressBound gives room for the worst case. compress2 then sets `size` to what it really
    // used, and the rest is cut off.
    uLongf size = compressBound(rows.size());
    std::string packed(size, '\0');
    if (compress2(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(rows.data()),
                  rows.size(), Z_BEST_COMPRESSION) != Z_OK)
        return {};
    packed.resize(size);
    std::string file = "\x89PNG\r\n\x1a\n";
    // The 5 is needed because the text contains zero bytes, and would otherwise end at the first
    // of them.
    append_chunk(file, "IHDR", four_bytes(width()) + four_bytes(height()) + std::string("\x08\x03\0\0\0", 5));
    append_chunk(file, "PLTE", palette);
    append_chunk(file, "IDAT", packed);
    append_chunk(file, "IEND", "");
    return file;
}

}  // namespace content
