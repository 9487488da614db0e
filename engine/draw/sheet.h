#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/draw/gpu_part.h"

namespace vt {

/// A texture of several layers in which small pictures and characters lie side by side, so that they are
/// drawn together. When it is full, more textures of one layer each come after it: to make it larger would
/// halt a game. Belongs to the drawing system.
class Sheet {
  public:
    static constexpr int width = 1024;
    static constexpr int height = 1024;
    /// Larger pictures get a texture of their own.
    static constexpr int largest_picture = 496;  // four of them fill a layer

    /// Where something lies, in pixels from the upper left of its layer. Layer -1: nowhere.
    struct Place {
        int layer = -1;
        int x = 0;
        int y = 0;
    };

    Sheet();
    ~Sheet();
    Sheet(const Sheet&) = delete;
    Sheet& operator=(const Sheet&) = delete;
    /// Null without a screen.
    static Sheet* current();
    /// Asked before the sheet grows: lets go of some pictures that nobody shows. False: there are none.
    static void set_room_maker(std::function<bool()> make_room);

    /// Puts pixels in, rows from the top, 4 bytes each, colours multiplied with opacity. They stay sharp when
    /// they are drawn down to 1 / 2^`levels` of their size.
    Place store(const std::uint8_t* pixels, int width, int height, int levels);
    /// Puts them back where `store` had put them, on a sheet that a new context has emptied.
    void write(const Place& place, const std::uint8_t* pixels, int width, int height, int levels);
    PixelBytes read(const Place& place, int width, int height) const;
    /// Makes room again. `width` and `levels` as they were stored.
    void release(const Place& place, int width, int levels);
    /// Gives back the textures at the end in which nothing lies.
    void trim();

    /// The texture that a layer lies in, by its number, and the layer's place in it.
    static int texture_of(int layer) { return layer < first_layers ? 0 : layer - first_layers + 1; }
    static int slice_of(int layer) { return layer < first_layers ? layer : 0; }
    unsigned texture(int number) const { return textures_[number]; }
    int layers() const { return static_cast<int>(layers_.size()); }

  private:
    struct Span {
        int from;
        int to;
    };
    /// A row of a layer for things of about the same height.
    struct Shelf {
        int top;
        int height;
        int levels = -1;  // -1: empty
        std::vector<Span> free;
    };
    using Layer = std::vector<Shelf>;

    static constexpr int first_layers = 6;

    static bool find_room(Layer& layer, int wide, int tall, int levels, Place& place);
    bool find_room(int wide, int tall, int levels, Place& place);
    static unsigned make(int layers);
    void make_all();
    void upload(PixelBytes pixels, int wide, int tall, const Place& cell, int levels);

    std::vector<unsigned> textures_{0};
    std::vector<Layer> layers_;
    GpuPart part_{[this] { make_all(); }};
};

}  // namespace vt
