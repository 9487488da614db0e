/*
 * Packs pictures into the layers of texture arrays. Each layer is a stack of shelves that covers
 * its height without gaps, and a used shelf keeps a list of the free spans across its width.
 * `store` looks for a cell, asks the room maker if there is none and adds a layer as a last
 * resort; `write` then pads the pixels and `upload` fills the smaller levels. `release` works the
 * cell out again from place, width and levels, so margins and rounding must stay the same in all
 * three.
 */
#include "engine/draw/sheet.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>

#include "engine/draw/halved.h"
#include "engine/draw/texture_reader.h"

namespace vt {
namespace {

constexpr int most_levels = 4;
// Cell heights are multiples of 16, so each shelf top is too and still falls on a whole pixel at
// level 4, whatever levels its neighbours have.
constexpr int row_grid = 1 << most_levels;

Sheet* current_sheet = nullptr;
std::function<bool()> make_room;

/// The frame around each thing, filled with its edge: filtering never reaches a neighbour.
int margin_of(int levels) {
    // Half a pixel of the smallest level, which is as far as linear filtering reaches: 8 for 4
    // levels. With 0 levels the shift gives 0, which is raised to 1.
    return std::max(1 << levels >> 1, 1);
}
int rounded_up(int length, int step) {
    return (length + step - 1) / step * step;
}

}  // namespace

Sheet::Sheet() : layers_(first_layers, Layer{Shelf{.top = 0, .height = height}}) {
    current_sheet = this;
}

Sheet::~Sheet() {
    current_sheet = nullptr;
    glDeleteTextures(static_cast<GLsizei>(textures_.size()), textures_.data());
}

Sheet* Sheet::current() {
    return current_sheet;
}

void Sheet::set_room_maker(std::function<bool()> maker) {
    make_room = std::move(maker);
}

unsigned Sheet::make(int layers) {
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, most_levels + 1, GL_RGBA8, width, height, layers);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return texture;
}

void Sheet::make_all() {
    // Comparing addresses tells the first texture, which holds the first six layers, from the
    // later ones with one layer each.
    for (unsigned& texture : textures_) texture = make(&texture == &textures_[0] ? first_layers : 1);
}

PixelBytes Sheet::read(const Place& place, int wide, int tall) const {
    PixelBytes copy(static_cast<std::size_t>(wide) * static_cast<std::size_t>(tall) * 4);
    const TextureReader reader;
    // Row 0 of the layer is the row uploaded first, so the copy starts with the top row, as
    // `write` expects, and needs no turning over.
    glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, textures_[texture_of(place.layer)],
                              0, slice_of(place.layer));
    glReadPixels(place.x, place.y, wide, tall, GL_RGBA, GL_UNSIGNED_BYTE, copy.data());
    return copy;
}

bool Sheet::find_room(Layer& layer, int wide, int tall, int levels, Place& place) {
    // The lowest shelf that it fits on: one of its kind that is not much too high, or an empty one.
    Shelf* best = nullptr;
    for (Shelf& shelf : layer) {
        const bool empty = shelf.levels < 0;
        // A used shelf takes only things with its own number of levels, since its spans are
        // aligned to that. A cell 32 high may go on a shelf of 32 to 48.
        if (shelf.height < tall || (!empty && (shelf.levels != levels || shelf.height > tall + tall / 2)))
            continue;
        if (!empty && std::none_of(shelf.free.begin(), shelf.free.end(),
                                   [&](const Span& span) { return span.to - span.from >= wide; }))
            continue;
        // False sorts before true, so a used shelf wins over an empty one even when it is higher;
        // among equals the lower one wins.
        const auto rank = [](const Shelf& each) { return std::pair(each.levels < 0, each.height); };
        if (!best || rank(shelf) < rank(*best)) best = &shelf;
    }
    if (!best) return false;
    if (best->levels < 0) {
        // Splits the empty shelf: 48 taken from 1024 leaves an empty one of 976 below. The rest is
        // worked out before `*best` is overwritten, and `best` is taken anew after the insertion,
        // which may move the shelves.
        const Shelf rest{.top = best->top + tall, .height = best->height - tall};
        *best = {best->top, tall, levels, {{0, width}}};
        if (rest.height > 0)
            best = &*std::prev(layer.insert(layer.begin() + (best - layer.data()) + 1, rest));
    }
    const auto span = std::find_if(best->free.begin(), best->free.end(),
                                   [&](const Span& each) { return each.to - each.from >= wide; });
    place.x = span->from;
    place.y = best->top;
    span->from += wide;
    if (span->from == span->to) best->free.erase(span);
    return true;
}

bool Sheet::find_room(int wide, int tall, int levels, Place& place) {
    // If nothing fits, `place.layer` ends at `layers()`, which is the number of the layer that
    // `store` appends next.
    for (place.layer = 0; place.layer < layers(); ++place.layer)
        if (find_room(layers_[place.layer], wide, tall, levels, place)) return true;
    return false;
}

Sheet::Place Sheet::store(const std::uint8_t* pixels, int wide, int tall, int levels) {
    const int margin = margin_of(levels);
    const int cell_width = rounded_up(wide + 2 * margin, 1 << levels);
    const int cell_height = rounded_up(tall + 2 * margin, row_grid);
    if (wide <= 0 || tall <= 0 || cell_width > width || cell_height > height) return {};
    Place cell;
    bool found = find_room(cell_width, cell_height, levels, cell);
    while (!found && make_room && make_room()) found = find_room(cell_width, cell_height, levels, cell);
    if (!found) {
        // This search can't fail: the cell was checked against the size of a layer, and the new
        // one is a single empty shelf. Both lists grow together, which keeps `texture_of` right:
        // layer 6 lies in texture 1.
        layers_.push_back({Shelf{.top = 0, .height = height}});
        textures_.push_back(make(1));
        find_room(layers_[cell.layer], cell_width, cell_height, levels, cell);
    }
    cell.x += margin;
    cell.y += margin;
    write(cell, pixels, wide, tall, levels);
    return cell;
}

void Sheet::write(const Place& place, const std::uint8_t* pixels, int wide, int tall, int levels) {
    const int margin = margin_of(levels);
    const int cell_width = rounded_up(wide + 2 * margin, 1 << levels);
    const int cell_height = rounded_up(tall + 2 * margin, row_grid);
    PixelBytes cell(static_cast<std::size_t>(cell_width) * static_cast<std::size_t>(cell_height) * 4);
    std::uint8_t* out = cell.data();
    for (int y = 0; y < cell_height; ++y) {
        // The clamp repeats the first and last rows in the margins. With a margin of 8 and 10 rows
        // the cell is 32 high: rows 0 to 7 copy row 0, and 18 to 31 copy row 9.
        const std::uint8_t* row = pixels + static_cast<std::size_t>(std::clamp(y - margin, 0, tall - 1)) *
                                               static_cast<std::size_t>(wide) * 4;
        for (int x = 0; x < margin; ++x, out += 4) std::copy_n(row, 4, out);
        out = std::copy_n(row, wide * 4, out);
        const std::uint8_t* last = row + (wide - 1) * 4;
        for (int x = margin + wide; x < cell_width; ++x, out += 4) std::copy_n(last, 4, out);
    }
    upload(std::move(cell), cell_width, cell_height, {place.layer, place.x - margin, place.y - margin},
           levels);
}

void Sheet::upload(PixelBytes pixels, int wide, int tall, const Place& cell, int levels) {
    glBindTexture(GL_TEXTURE_2D_ARRAY, textures_[texture_of(cell.layer)]);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    PixelBytes smaller;
    // The shifts lose nothing, because place and size of the cell are multiples of 2^`levels`. A
    // cell of 48 x 32 with 2 levels goes up as 48 x 32, 24 x 16 and 12 x 8.
    for (int level = 0;; ++level) {
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, cell.x >> level, cell.y >> level, slice_of(cell.layer),
                        wide >> level, tall >> level, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        if (level == levels) break;
        halve(pixels, wide >> level, tall >> level, smaller);
        pixels.swap(smaller);
    }
}

void Sheet::release(const Place& place, int wide, int levels) {
    if (place.layer < 0) return;
    Layer& layer = layers_[place.layer];
    const int margin = margin_of(levels);
    const auto shelf = std::find_if(layer.begin(), layer.end(),
                                    [&](const Shelf& each) { return each.top == place.y - margin; });
    if (shelf == layer.end()) return;
    Span freed{place.x - margin, place.x - margin + rounded_up(wide + 2 * margin, 1 << levels)};
    // Free spans never touch each other, so at most one on each side joins. Freeing 64 to 96
    // between 0 to 64 and 96 to 1024 leaves a single span from 0 to 1024.
    std::erase_if(shelf->free, [&](const Span& each) {
        if (each.to != freed.from && each.from != freed.to) return false;
        freed = {std::min(each.from, freed.from), std::max(each.to, freed.to)};
        return true;
    });
    shelf->free.push_back(freed);
    if (freed.to - freed.from < width) return;

    // An empty shelf joins its empty neighbours.
    *shelf = {.top = shelf->top, .height = shelf->height};
    // `i` stays where it is after a merge, so a run of three empty shelves becomes one. `trim`
    // relies on this: a layer with nothing in it is a single empty shelf.
    for (std::size_t i = 0; i + 1 < layer.size();) {
        if (layer[i].levels >= 0 || layer[i + 1].levels >= 0) {
            ++i;
            continue;
        }
        layer[i].height += layer[i + 1].height;
        layer.erase(layer.begin() + static_cast<std::ptrdiff_t>(i) + 1);
    }
}

void Sheet::trim() {
    const auto empty = [](const Layer& layer) { return layer.size() == 1 && layer[0].levels < 0; };
    // Only layers at the end may go, because stored places hold layer numbers that must not shift.
    while (layers() > first_layers && empty(layers_.back())) {
        layers_.pop_back();
        glDeleteTextures(1, &textures_.back());
        textures_.pop_back();
    }
}

}  // namespace vt
