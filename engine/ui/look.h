#pragma once

#include "engine/draw/color.h"

/// The one look of all panels: calm, rounded, high in contrast, readable over any moving pattern. Lengths are
/// in units of the reference screen of 2048 by 1296.
namespace vt::look {

// Cards and what lies on them.
inline constexpr Color card_top = Color::hex(0xffffff);
inline constexpr Color card_bottom = Color::hex(0xf1f5fc);
inline constexpr Color card_edge = Color::hex(0xd5ddea);
inline constexpr Color well = Color::hex(0xe6ecf6);  // sunk into a card: lists, tracks, drop-downs
inline constexpr Color line = Color::hex(0xcdd7e6);
inline constexpr Color ink = Color::hex(0x1d2b4a);
inline constexpr Color faint_ink = Color::hex(0x62718f);

// Colours that say something: this, well done, look here, wrong, of little weight.
inline constexpr Color accent = Color::hex(0x2350aa);
inline constexpr Color good = Color::hex(0x1eb36c);
inline constexpr Color warm = Color::hex(0xfb931c);
inline constexpr Color bad = Color::hex(0xf05454);
inline constexpr Color quiet = Color::hex(0x8493ae);
inline constexpr Color gold = Color::hex(0xffd07a);
inline constexpr Color spark = Color::hex(0xffdc8a);  // the yellow of bursts
// The same, dark enough for words on a card.
inline constexpr Color accent_low = Color::hex(0x1b3d80);
inline constexpr Color good_low = Color::hex(0x128250);
inline constexpr Color warm_low = Color::hex(0x944608);
inline constexpr Color bad_low = Color::hex(0xb93535);
inline constexpr Color quiet_low = Color::hex(0x63718b);

/// What a thing to press is painted with: its face from the upper to the lower edge, the lip below it, its
/// words.
struct Paint {
    Color top;
    Color bottom;
    Color lip;
    Color words = Color::white;
    float outline = 0;  // the dark line around words, as a share of their size
};
// Through a red glass, white and the warm colours are the same.
inline constexpr float words_outline = 1 / 16.0f;
inline constexpr Paint accent_paint = {Color::hex(0x3f6ec8), accent, accent_low};
inline constexpr Paint good_paint = {Color::hex(0x3fd18b), good, good_low};
inline constexpr Paint warm_paint = {Color::hex(0xffb545), warm, Color::hex(0xc76a08), Color::white,
                                     words_outline};
inline constexpr Paint bad_paint = {Color::hex(0xff8080), bad, bad_low, Color::white, words_outline};
inline constexpr Paint quiet_paint = {Color::hex(0xa4b1c8), quiet, quiet_low};
inline constexpr Paint plain_paint = {Color::hex(0xffffff), Color::hex(0xf4f7fc), Color::hex(0xb4c1d6), ink};

inline constexpr Color bar = Color(0.07f, 0.10f, 0.20f, 0.92f);

inline constexpr float radius = 56;
inline constexpr float small_radius = 32;
inline constexpr float gap = 32;
inline constexpr float lip = 12;     // how far a button stands out of its ground
inline constexpr float touch = 136;  // the smallest side of what a thumb must hit

inline constexpr float title_size = 88;
inline constexpr float text_size = 50;
inline constexpr float small_size = 38;

}  // namespace vt::look
