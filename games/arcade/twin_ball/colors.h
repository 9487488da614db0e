#pragma once

#include <array>

#include "engine/draw/color.h"

namespace vt::twin_ball {

/// A colour of balls and blocks. Each eye behind coloured glasses sees one colour only, so each has another
/// brightness and a shape of its own.
struct GameColor {
    Color color;
    const char* shape;
    Color mark;  // of the shape on a block
};

inline constexpr std::array<GameColor, 4> all_colors{{
    {Color::hex(0xffc2dc), "round", Color::hex(0x7a1f4e)},
    {Color::hex(0x55a4f5), "star", Color::hex(0x0d2a66)},
    {Color::hex(0x8038c4), "square", Color::white},
    {Color::hex(0x14234a), "drop", Color::white},
}};

}  // namespace vt::twin_ball
