#pragma once

#include <string>
#include <vector>

#include "engine/draw/batch.h"
#include "engine/draw/font.h"

namespace vt {

/// How a text is set. Lengths are in the units of the space in which it is drawn.
struct TextStyle {
    float size = 32;
    Weight weight = Weight::regular;
    Color color;
    enum class Align { left, centre, right } align = Align::centre;
    float line_height = 1.3f;  // as a share of the size
    float max_width = 0;       // above 0: lines wrap there; Chinese may wrap between any two characters
    bool plain = false;        // a text from outside: one line without tags, cut off with "…" at max_width
    float outline = 0;         // width of a line around each character
    Color outline_color{0, 0, 0, 1};
    vec2 shadow{0};  // where a soft copy falls; none at 0
    Color shadow_color{0, 0, 0, 0.35f};

    bool operator==(const TextStyle&) const = default;
};

/// A text ready to be drawn. Tags change a part of it: <color=#RRGGBB>…</color>, <size=1.5>…</size> (a
/// factor), <b>…</b>. A "<" that begins no tag is shown.
class TextBlock {
  public:
    /// Sets it anew; nothing happens when nothing has changed.
    void set(const std::string& text, const TextStyle& style);
    const std::string& text() const { return text_; }
    /// The width of its longest line and the height of all.
    vec2 size() const { return size_; }

    /// Draws it with the middle of its height on the origin of `place`, and its left edge, middle or right
    /// edge there as it is aligned. `on_pixels` puts upright text on whole pixels: for overlays.
    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels = false) const;

  private:
    struct Letter {
        Letter(char32_t letter, Weight weight, float letter_size, Color tint);
        char32_t character;
        Font* font;
        float size;
        float width;
        Color color;
        vec2 pen{0};  // on the baseline
    };
    struct Line {
        std::size_t first;
        std::size_t end;
        float width;
        float height;
    };
    void lay_out();
    void read_letters();
    void read_plain_letters();
    void break_lines(std::vector<Line>& lines);
    /// What all drawings of a text at one place share.
    struct Drawing {
        const mat4& place;
        float unit_of_pixel;
        bool on_pixels;
        float pixels_per_unit;  // of the characters that it is made from
    };
    void draw_letters(Batch& batch, const Drawing& drawing, vec2 offset, float outline,
                      const Color* color) const;

    std::string text_;
    TextStyle style_;
    std::vector<Letter> letters_;
    vec2 size_{0};
    bool set_ = false;
    mutable float drawn_scale_ = -1;
};

}  // namespace vt
