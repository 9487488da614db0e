// Draws all pictures of a bundle, or of a folder, on one sheet with their names: to see whether they are told
// apart at a glance, and look like one family. Three more sheets show them as an eye behind coloured glass
// does.

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <memory>

#include "tools/content/pack/zip.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

// One deleter serves both kinds of handle; the pointer's type picks the matching cairo call.
struct Release {
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
};
using Surface = std::unique_ptr<cairo_surface_t, Release>;
using Context = std::unique_ptr<cairo_t, Release>;

Surface decode(const std::string& png) {
    // Cairo fetches the file piece by piece. The callback is a plain function pointer and can't
    // capture, so the bytes and the position reached travel through the void pointer.
    std::pair<const std::string*, std::size_t> rest{&png, 0};
    const auto read = [](void* source, unsigned char* data, unsigned size) {
        auto& [file, at] = *static_cast<std::pair<const std::string*, std::size_t>*>(source);
        // Cairo needs exactly the size it asks for, so a file cut short must end in an error and
        // not in a partial copy.
        if (at + size > file->size()) return CAIRO_STATUS_READ_ERROR;
        std::copy_n(file->begin() + static_cast<std::ptrdiff_t>(at), size, data);
        at += size;
        return CAIRO_STATUS_SUCCESS;
    };
    return Surface(cairo_image_surface_create_from_png_stream(read, &rest));
}

std::map<std::string, Surface> read_pictures(const fs::path& source) {
    // A folder and a bundle both end up as names with bytes, so the choosing and decoding below
    // serves either. The map also sorts the names, which sets the order on the sheet.
    std::map<std::string, std::string> files;
    if (fs::is_directory(source))
        for (const auto& file : fs::directory_iterator(source))
            files[file.path().filename()] = read_file(file.path());
    else
        files = unzip(read_file(source));
    std::map<std::string, Surface> pictures;
    for (const auto& [name, file] : files)
        if (name.ends_with(".png")) pictures[name.substr(0, name.size() - 4)] = decode(file);
    if (pictures.empty()) throw std::runtime_error(source.string() + " holds no pictures");
    return pictures;
}

void draw_ground(cairo_t* sheet, const fs::path& pattern) {
    cairo_set_source_rgb(sheet, 0.62, 0.66, 0.7);
    if (!pattern.empty()) {
        // Takes the first picture by name; there is one, since read_pictures throws otherwise. The
        // map is gone after this statement, but cairo's pattern keeps its own reference to the
        // surface.
        cairo_set_source_surface(sheet, read_pictures(pattern).begin()->second.get(), 0, 0);
        cairo_pattern_set_extend(cairo_get_source(sheet), CAIRO_EXTEND_REPEAT);
    }
    cairo_paint(sheet);
}

/// Draws a picture in a square of that size, its proportions kept.
void draw_picture(cairo_t* sheet, cairo_surface_t* picture, double left, double top, double size) {
    const int width = cairo_image_surface_get_width(picture),
              height = cairo_image_surface_get_height(picture);
    // The longer side fills the square. At size 80 a picture of 200 by 100 gets the scale 0.4,
    // becomes 80 by 40 and is moved down by 20.
    const double scale = size / std::max(width, height);
    cairo_save(sheet);
    // Moves before scaling, so that the offsets count in pixels of the sheet; the other way round
    // they would shrink with the picture. The saved state keeps both from adding up over the
    // pictures.
    cairo_translate(sheet, left + (size - width * scale) / 2, top + (size - height * scale) / 2);
    cairo_scale(sheet, scale, scale);
    cairo_set_source_surface(sheet, picture, 0, 0);
    // The filter belongs to the source pattern, which the line above has just replaced, so it has
    // to be set anew for each picture.
    cairo_pattern_set_filter(cairo_get_source(sheet), CAIRO_FILTER_GOOD);
    cairo_paint(sheet);
    cairo_restore(sheet);
}

void draw_label(cairo_t* sheet, const std::string& text, double left, double top, double width) {
    cairo_rectangle(sheet, left, top, width, 13);
    cairo_set_source_rgba(sheet, 1, 1, 1, 0.85);
    cairo_fill(sheet);
    cairo_set_source_rgb(sheet, 0, 0, 0);
    cairo_set_font_size(sheet, 10);
    // The point is the start of the baseline, not the upper corner: 10 down leaves 3 pixels of the
    // strip for letters that reach below it.
    cairo_move_to(sheet, left + 2, top + 10);
    // Reckons with 5.2 pixels a letter, so a strip of 80 pixels takes the first 15.
    cairo_show_text(sheet, text.substr(0, static_cast<std::size_t>(width / 5.2)).c_str());
}

void write_sheet(cairo_surface_t* sheet, const fs::path& target) {
    if (cairo_surface_write_to_png(sheet, target.c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("can't write " + target.string());
}

/// Writes what a single colour of the sheet shows, in grey, beside the target: "sheet-red.png".
void write_color(cairo_surface_t* sheet, const fs::path& target, const std::string& color, int shift) {
    const int width = cairo_image_surface_get_width(sheet), height = cairo_image_surface_get_height(sheet);
    const Surface single(cairo_image_surface_create(CAIRO_FORMAT_RGB24, width, height));
    // Cairo gives the stride in bytes, and a row may be longer than the picture is wide. Both
    // surfaces have the same width and four bytes a pixel, hence the same stride, and can be gone
    // through as one run with the padding included.
    const int stride = cairo_image_surface_get_stride(sheet) / 4;
    const auto* from = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(sheet));
    auto* to = reinterpret_cast<std::uint32_t*>(cairo_image_surface_get_data(single.get()));
    // Brings the wanted byte down and repeats it in red, green and blue: 0xFF8040 with shift 8
    // gives 0x80 and then 0x808080.
    std::transform(from, from + stride * height, to,
                   [shift](std::uint32_t pixel) { return (pixel >> shift & 255) * 0x010101; });
    // The pixels were written past cairo, which has to be told before it uses the surface again.
    cairo_surface_mark_dirty(single.get());
    fs::path name = target.stem();
    name += "-" + color + target.extension().string();
    write_sheet(single.get(), target.parent_path() / name);
}

void make_sheets(const fs::path& source, const fs::path& target, const fs::path& ground, double size) {
    const auto pictures = read_pictures(source);
    constexpr double gap = 10, label = 14;
    // The factor makes the grid wider than high: 40 pictures give the root of 64, so 8 columns,
    // and the rounding up below gives 5 rows.
    const int columns =
        std::max(1, static_cast<int>(std::ceil(std::sqrt(static_cast<double>(pictures.size()) * 1.6))));
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    const double step_x = size + gap, step_y = size + gap + label;

    const Surface surface(cairo_image_surface_create(
        CAIRO_FORMAT_RGB24, static_cast<int>(columns * step_x + gap), static_cast<int>(rows * step_y + gap)));
    const Context sheet(cairo_create(surface.get()));
    draw_ground(sheet.get(), ground);
    int index = 0;
    for (const auto& [name, picture] : pictures) {
        // Whole division gives the row and its remainder the column. With 8 columns and size 80,
        // index 9 is the second picture of the second row, at 100 and 114.
        const double left = gap + index % columns * step_x, top = gap + index / columns * step_y;
        draw_picture(sheet.get(), picture.get(), left, top, size);
        draw_label(sheet.get(), name, left, top + size, size);
        ++index;
    }
    // Drawing may still be pending in cairo, and write_color reads the pixels directly.
    cairo_surface_flush(surface.get());
    write_sheet(surface.get(), target);
    // A pixel of this format holds red in bits 16 to 23, green in 8 to 15 and blue in 0 to 7.
    write_color(surface.get(), target, "red", 16);
    write_color(surface.get(), target, "green", 8);
    write_color(surface.get(), target, "blue", 0);
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    if (count < 3 || count > 5) {
        std::fprintf(stderr, "usage: contact-sheet BUNDLE OUT.png [SIZE [GROUND_BUNDLE]]\n");
        // Wrong usage gives 2, to be told from the 1 that run_tool returns for a failure.
        return 2;
    }
    // The size is read inside the call, so that what stod throws on a word that is no number is
    // printed as well. An absent ground becomes an empty path, which draw_ground takes as a plain
    // colour.
    return content::run_tool([&] {
        content::make_sheets(arguments[1], arguments[2], count > 4 ? arguments[4] : "",
                             count > 3 ? std::stod(arguments[3]) : 80);
        return true;
    });
}
