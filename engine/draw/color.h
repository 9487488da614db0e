/*
 * Holds a colour as four floats that can be built, mixed and compared at compile time; no step
 * clamps, so shares or channels outside 0 to 1 pass straight through.
 */
#pragma once

#include <cstdint>

namespace vt {

/// Red, green, blue and opacity from 0 to 1; the opacity is not multiplied into the others.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr Color() = default;
    constexpr Color(float red, float green, float blue, float alpha = 1)
        : r(red), g(green), b(blue), a(alpha) {}

    /// 0xRRGGBB, as designers write it.
    static constexpr Color hex(std::uint32_t rgb, float alpha = 1) {
        // Each byte is shifted down, masked and divided by 255: 0xFF8000 gives 1, 128 / 255 =
        // 0.502 and 0. Bits above the lowest 24 are dropped.
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
    static constexpr Color lerp(const Color& from, const Color& to, float share) {
        return {from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share,
                from.b + (to.b - from.b) * share, from.a + (to.a - from.a) * share};
    }
    constexpr Color with_alpha(float alpha) const { return {r, g, b, alpha}; }

    constexpr bool operator==(const Color&) const = default;

    static const Color white;
    static const Color black;
    static const Color clear;
};

// Defined out here because a class is incomplete inside its own body and cannot hold constexpr
// objects of itself.
inline constexpr Color Color::white{1, 1, 1};
inline constexpr Color Color::black{0, 0, 0};
inline constexpr Color Color::clear{0, 0, 0, 0};

}  // namespace vt
