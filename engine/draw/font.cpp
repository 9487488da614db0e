/*
 * Turns characters into white shapes on the common sheet and remembers where each one lies.
 * Font::of picks a face that has the character, advance measures it without regard to size, and
 * glyph draws it once for each combination of font, size and outline. All fonts share one table of
 * glyphs, which is emptied as a whole when it has grown too large or when others ask for it.
 * References from glyph hold only until then.
 */
#include "engine/draw/font.h"

#include <ft2build.h>

#include FT_FREETYPE_H
#include FT_STROKER_H
#include FT_GLYPH_H

#include <algorithm>
#include <cmath>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/resources.h"
#include "engine/draw/sheet.h"
#include "engine/platform/log.h"

namespace vt {
namespace {

// Storing and releasing must name the same number, or the wrong space would be given back.
constexpr int glyph_levels = 2;
constexpr int most_pixels = 4'000'000;  // of all characters together

FT_Library library() {
    static const FT_Library opened = [] {
        FT_Library started = nullptr;
        FT_Init_FreeType(&started);
        return started;
    }();
    return opened;
}

// Failures are kept as empty glyphs too. References to entries survive further insertions, but not
// the clearing.
std::unordered_map<std::uint64_t, Glyph> glyphs;
int glyph_pixels = 0;

/// Puts the coverage of a character on the common sheet: white, multiplied with its opacity.
Glyph store(const FT_Bitmap& bitmap, int left, int top) {
    const int width = static_cast<int>(bitmap.width);
    const int height = static_cast<int>(bitmap.rows);
    if (width == 0 || height == 0 || !Sheet::current()) return {};
    static std::vector<std::uint8_t> white;
    white.clear();
    // Coverage 128 becomes (128, 128, 128, 128), white at half opacity. Rows are found by pitch,
    // since they may be longer than the width.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) white.insert(white.end(), 4, bitmap.buffer[y * bitmap.pitch + x]);
    const Sheet::Place place = Sheet::current()->store(white.data(), width, height, glyph_levels);
    glyph_pixels += width * height;
    // Sheet rows run downwards, so the lower edge has the larger y: a glyph of 20 by 30 stored at
    // (100, 40) runs from (100, 70) to (120, 40), divided by the sheet's size.
    const vec2 whole(Sheet::width, Sheet::height);
    return {{.layer = place.layer},
            {left, top - height},
            {left + width, top},
            vec2(place.x, place.y + height) / whole,
            vec2(place.x + width, place.y) / whole};
}

/// The ink of a character, in square units of its outline.
double ink_of(const FT_Outline& outline) {
    // Sums cross products along each contour, which gives twice its signed area. Holes run the
    // other way round and so subtract themselves. Curves are taken as straight lines through their
    // control points, so the result is an estimate.
    double twice = 0;
    int first = 0;
    for (int contour = 0; contour < outline.n_contours; ++contour) {
        const int last = outline.contours[contour];
        for (int i = first, before = last; i <= last; before = i++) {
            const FT_Vector &from = outline.points[before], &to = outline.points[i];
            twice += double(from.x) * double(to.y) - double(to.x) * double(from.y);
        }
        first = last + 1;
    }
    return std::abs(twice) / 2;
}

/// Makes the strokes of a character heavier on all sides; where there are many, a little less, so that the
/// gaps between them stay open.
void thicken(FT_Outline& outline, int pixels) {
    FT_BBox box;
    FT_Outline_Get_CBox(&outline, &box);
    // At least 1, so that an outline without any extent does not divide by zero.
    const double area = std::max(1.0, double(box.xMax - box.xMin) * double(box.yMax - box.yMin));
    const double covered = ink_of(outline) / area;
    // A quarter covered gives 0.075 - 0.03 = 0.045, half covered gives 0.015, and from 0.525 on it
    // stays at 0.012. At 40 pixels, 0.045 comes to 115 units of 1/64 pixel, or about 1.8 pixels.
    const double share = std::clamp(0.075 - 0.12 * covered, 0.012, 0.045);
    const auto strength = static_cast<FT_Pos>(share * pixels * 64);
    FT_Outline_Embolden(&outline, strength);
    // Emboldening grows the outline to the right and upwards; moving it back by half spreads the
    // growth evenly around it.
    FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
}

/// Chinese characters, kana, Hangul and Cyrillic.
bool stands_in_names(char32_t character) {
    constexpr std::pair<char32_t, char32_t> ranges[] = {{0x400, 0x52F},   {0x1100, 0x11FF},  {0x3040, 0x30FF},
                                                        {0x3130, 0x318F}, {0x3400, 0x9FFF},  {0xAC00, 0xD7AF},
                                                        {0xF900, 0xFAFF}, {0x20000, 0x3FFFF}};
    return std::any_of(std::begin(ranges), std::end(ranges), [character](const auto& range) {
        return range.first <= character && character <= range.second;
    });
}

}  // namespace

struct Font::Face {
    // FreeType reads from these bytes for as long as the face is open and makes no copy, so they
    // must neither change nor go before it.
    std::string file;
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    int pixels = 0;
    std::uint64_t key = 0;
    bool thickened = false;
    std::unordered_map<char32_t, float> advances;

    ~Face() {
        if (stroker) FT_Stroker_Done(stroker);
        if (face) FT_Done_Face(face);
    }
    void set_size(int wanted) {
        if (pixels != wanted) FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(wanted));
        pixels = wanted;
    }
};

Font& Font::of(Weight weight) {
    static Font regular("fonts/regular");
    static Font bold("fonts/bold");
    static Font title("fonts/title", true);
    return weight == Weight::title ? title : weight == Weight::bold ? bold : regular;
}

Font& Font::of(Weight weight, char32_t character) {
    // A title font without the character gives way to the bold one. Only if that lacks it too, and
    // the character is in the ranges above, does the rare font step in, which is not loaded before
    // then.
    const bool lacks = weight == Weight::title && !of(weight).has(character);
    Font& usual = of(lacks ? Weight::bold : weight);
    if (!stands_in_names(character) || usual.has(character)) return usual;
    static Font rare("fonts/rare");
    return rare;
}

Font::Font(const std::string& path, bool thickened) : face_(std::make_unique<Face>()) {
    static std::uint64_t count = 0;
    face_->thickened = thickened;
    // Bits 24 to 31 of a glyph's key tell the font, which leaves room for 256 of them; a character
    // needs only 21 bits.
    face_->key = count++ << 24;
    face_->file = Resources::text(path).value_or("");
    const auto* bytes = reinterpret_cast<const FT_Byte*>(face_->file.data());
    if (FT_New_Memory_Face(library(), bytes, static_cast<FT_Long>(face_->file.size()), 0, &face_->face) !=
        0) {
        // A null face marks the font as unusable: advance then answers 0.5 and glyph an empty one.
        face_->face = nullptr;
        log_error("the font " + path + " is missing");
        return;
    }
    FT_Stroker_New(library(), &face_->stroker);
}

Font::~Font() = default;

bool Font::has(char32_t character) const {
    return face_->face && FT_Get_Char_Index(face_->face, character) != 0;
}

float Font::advance(char32_t character) {
    if (!face_->face) return 0.5f;
    const auto known = face_->advances.find(character);
    if (known != face_->advances.end()) return known->second;
    const FT_UInt index = FT_Get_Char_Index(face_->face, character);
    if (index == 0) return face_->advances[character] = 0;
    FT_Load_Glyph(face_->face, index, FT_LOAD_NO_SCALE);
    // Unscaled metrics are in font units, so 1024 in a font of 2048 units per em is 0.5. The
    // caller multiplies by the size, and one entry serves all sizes.
    const float advance =
        static_cast<float>(face_->face->glyph->metrics.horiAdvance) / face_->face->units_per_EM;
    return face_->advances[character] = advance;
}

const Glyph& Font::glyph(char32_t character, int pixels, int outline) {
    static const Glyph none;
    if (!face_->face) return none;
    // Outline from bit 48, size from bit 32, then font and character: outline 2, size 32, the
    // second font and A make 0x0002002001000041.
    const std::uint64_t key = face_->key | static_cast<std::uint64_t>(outline) << 48 |
                              static_cast<std::uint64_t>(pixels) << 32 | character;
    const auto known = glyphs.find(key);
    if (known != glyphs.end()) return known->second;

    face_->set_size(pixels);
    const FT_UInt index = FT_Get_Char_Index(face_->face, character);
    // Embedded bitmaps are refused because thickening and stroking work on outlines.
    if (index == 0 || FT_Load_Glyph(face_->face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0)
        return glyphs[key] = none;
    // Has to happen before FT_Get_Glyph, which copies the outline as it is then.
    if (face_->thickened) thicken(face_->face->glyph->outline, pixels);
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face_->face->glyph, &shape) != 0) return glyphs[key] = none;
    if (outline > 0) {
        // The radius is in 1/64 pixel, so the shape grows by outline whole pixels on each side.
        // Only the outer border is kept, which makes it a filled, larger character to lie beneath
        // the plain one.
        FT_Stroker_Set(face_->stroker, outline * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, face_->stroker, 0, 1);
    }
    Glyph stored;
    // On success the outline is freed and shape points to the bitmap instead; on failure it stays
    // as it was. Either way one FT_Done_Glyph below is right.
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        const auto* bitmap = reinterpret_cast<FT_BitmapGlyph>(shape);
        stored = store(bitmap->bitmap, bitmap->left, bitmap->top);
    }
    FT_Done_Glyph(shape);
    return glyphs[key] = stored;
}

void Font::begin_frame() {
    // Checked between frames, so the total may pass the limit within one, but no glyph is taken
    // away while a frame is being drawn for this reason.
    if (glyph_pixels > most_pixels) forget_characters();
}

void Font::forget_characters() {
    for (const auto& [key, glyph] : glyphs) {
        if (!Sheet::current() || glyph.source.layer < 0) continue;
        // Works back from the texture coordinates to the place that store was given. Adding 0.5
        // rounds to the nearest pixel, where plain truncation could land one too low.
        const vec2 corner = vec2(glyph.uv_low.x, glyph.uv_high.y) * vec2(Sheet::width, Sheet::height);
        Sheet::current()->release(
            {glyph.source.layer, static_cast<int>(corner.x + 0.5f), static_cast<int>(corner.y + 0.5f)},
            static_cast<int>(glyph.high.x - glyph.low.x), glyph_levels);
    }
    glyphs.clear();
    glyph_pixels = 0;
}

int Font::nearest_size(float pixels) {
    const float size = std::clamp(pixels, 6.0f, 320.0f);
    // Exact where text is read, in steps where it is large and where it grows and shrinks.
    const float step = size <= 72 ? 1.0f : size <= 144 ? 4.0f : 16.0f;
    // Rounds up, so that glyphs are shrunk rather than stretched: 100.3 becomes 104 and 200
    // becomes 208. The 0.01 keeps a tiny excess such as 100.02 at 100.
    return static_cast<int>(std::ceil(size / step - 0.01f) * step);
}

}  // namespace vt
