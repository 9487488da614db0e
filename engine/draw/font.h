#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/picture.h"

namespace vt {

/// `title` is a friendly, round hand for titles and words of praise; characters that it lacks are bold.
enum class Weight { regular, bold, title };

/// A character as it lies on the common sheet, in pixels of the size that it was made for; y up from the
/// baseline.
struct Glyph {
    TextureSource source;  // layer -1: nothing to draw
    vec2 low{0};
    vec2 high{0};
    vec2 uv_low{0};
    vec2 uv_high{0};
};

/// One of the app's fonts. Characters are drawn once for each size, when they are first needed;
/// those that it lacks take no place and show nothing.
class Font {
  public:
    static Font& of(Weight weight);
    /// The font that draws the character in a text of that weight. Rare characters of names have one of their
    /// own, which is read when the first turns up.
    static Font& of(Weight weight, char32_t character);

    bool has(char32_t character) const;
    /// How far a character moves the pen, as a share of the font size.
    float advance(char32_t character);
    /// The height above and below the baseline, as shares of the font size.
    static constexpr float ascent = 0.88f;
    static constexpr float descent = 0.12f;

    /// The character at that size in pixels; with an outline above 0, its outline of that width instead.
    const Glyph& glyph(char32_t character, int pixels, int outline = 0);

    /// The size in pixels at which characters are best drawn for that height on the screen.
    static int nearest_size(float pixels);

    /// Lets go of all characters when there are too many; what is needed comes back. Only between frames:
    /// what is gathered for drawing refers to them.
    static void begin_frame();
    static void forget_characters();

    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;
    ~Font();

  private:
    explicit Font(const std::string& path, bool thickened = false);
    struct Face;
    std::unique_ptr<Face> face_;
};

}  // namespace vt
