#pragma once

#include "engine/draw/color.h"

/// The one look of all panels: calm, rounded, high in contrast, readable over any moving pattern. Lengths are in units of
/// the reference screen of 2048 by 1296.
namespace vt::look {

// Cards and what lies on them.
inline constexpr Color card_top = Color::hex(0xffffff);
inline constexpr Color card_bottom = Color::hex(0xeaf0f8);
inline constexpr Color card_edge = Color::hex(0xffffff);
inline constexpr Color well = Color::hex(0xdde5f0);  // sunk into a card: lists, tracks, drop-downs
inline constexpr Color line = Color::hex(0xc8d3e2);
inline constexpr Color ink = Color::hex(0x22304a);
inline constexpr Color faint_ink = Color::hex(0x66758f);

// What can be pressed, from its upper to its lower edge.
inline constexpr Color accent = Color::hex(0x4a7dff);
inline constexpr Color accent_low = Color::hex(0x2f5ce0);
inline constexpr Color good = Color::hex(0x35c67a);
inline constexpr Color good_low = Color::hex(0x1fa360);
inline constexpr Color warm = Color::hex(0xffa63d);
inline constexpr Color warm_low = Color::hex(0xf08418);
inline constexpr Color bad = Color::hex(0xf56565);
inline constexpr Color bad_low = Color::hex(0xd94444);
inline constexpr Color quiet = Color::hex(0x8796ad);
inline constexpr Color quiet_low = Color::hex(0x6d7c94);
inline constexpr Color gold = Color::hex(0xffc02e);

// Over the moving pattern itself.
inline constexpr Color veil = Color(0.06f, 0.09f, 0.16f, 0.45f);
inline constexpr Color bar = Color(0.10f, 0.14f, 0.22f, 0.82f);

inline constexpr float radius = 40;
inline constexpr float small_radius = 24;
inline constexpr float gap = 32;
inline constexpr float touch = 128;  // the smallest side of what a thumb must hit

inline constexpr float title_size = 84;
inline constexpr float text_size = 48;
inline constexpr float small_size = 36;

}  // namespace vt::look
