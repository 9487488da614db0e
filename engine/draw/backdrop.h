#pragma once

#include <memory>
#include <optional>

#include "engine/draw/batch.h"
#include "engine/draw/picture.h"

namespace vt {

/// What lies behind everything and fills the screen, in one draw call: in the world of games, the sky.
/// Belongs to the scene: it is gone when the next one is loaded.
struct Backdrop {
    enum class Kind { none, tiles, turning };

    Kind kind = Kind::none;
    std::shared_ptr<const Texture> texture;  // tiles: one that repeats
    /// Tiles: the size of one on the screen and how far the pattern has moved, both in pixels, x right and y
    /// up.
    glm::dvec2 tile_size{256};
    glm::dvec2 offset{0};
    /// Turning: the picture's side in pixels, centred on the screen, turned by degrees (anticlockwise), over
    /// `field`.
    double side = 0;
    double degrees = 0;
    Color field;
    /// No red, green or blue between none and full, at any size: each colour of a pattern is for one eye, and
    /// an edge that mixes two would be seen by both.
    bool pure_colors = false;
    /// A part of the screen in which it covers the world: behind a picture of another moment, say.
    std::optional<ScreenRect> window;

    static Backdrop& current();
};

}  // namespace vt
