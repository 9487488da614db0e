/*
 * Turns a string and its style into letters with fixed places, and draws them as quads. `set` does
 * the costly work, and only for a changed text or style: it reads the letters, groups them into
 * lines by index, gives each a pen position and then drops the spaces. `draw` takes these letters
 * as they are and picks the pixel size of the characters anew each time, so scaling or moving a
 * text needs no new layout. Before the first `set` there are no letters, and `draw` does nothing.
 */
#include "engine/draw/text_block.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <utility>

#include "engine/platform/utf8.h"

namespace vt {
namespace {

// A newline is not one: `break_lines` handles it apart, as it ends a line by itself.
bool is_space(char32_t character) {
    return character == ' ' || character == '\t';
}

/// Between Chinese characters a line may end anywhere; Latin words and numbers stay whole.
bool is_wide(char32_t character) {
    // Kana, Hangul syllables and emoji lie above this too and wrap in the same way. So does
    // full-width punctuation, which `clings` keeps from the start of a line.
    return character >= 0x2E80;
}

/// What must not begin a line.
bool clings(char32_t character) {
    return std::u32string_view(U"，。！？、；：）》」』”’,.!?;:)%").find(character) !=
           std::u32string_view::npos;
}

/// Joiners, selectors, accents and skin tones change what stands before them and are nothing by themselves.
bool leaves_no_trace(char32_t character) {
    // Both ends belong to a range, so a single character is written as a pair of itself.
    constexpr std::pair<char32_t, char32_t> ranges[] = {
        {0x7F, 0x9F},     {0x300, 0x36F},   {0x200B, 0x200F}, {0x202A, 0x202E},   {0x2060, 0x206F},
        {0x20D0, 0x20F0}, {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0x1F3FB, 0x1F3FF}, {0xE0000, 0xE01EF}};
    return std::any_of(std::begin(ranges), std::end(ranges), [character](const auto& range) {
        return range.first <= character && character <= range.second;
    });
}

/// The value of a tag like <color=#aabbcc> at the start of the text; empty when it is another one.
std::string_view tag_value(std::string_view text, std::string_view name) {
    // "<size=1.5>big" with the name "<size=" gives "1.5". A tag without ">" or with nothing before
    // it also gives an empty value, and the caller then shows it as text.
    if (!text.starts_with(name)) return {};
    const auto end = text.find('>');
    return end == std::string_view::npos ? std::string_view() : text.substr(name.size(), end - name.size());
}

/// 1 when there is none.
float number_in(std::string_view text) {
    // strtof needs a zero at the end, which a string_view does not have; hence the copy.
    const std::string number(text);
    char* end = nullptr;
    const float value = std::strtof(number.c_str(), &end);
    // strtof leaves `end` at the start when it read no number: "<size=big>" keeps the normal size.
    return end == number.c_str() ? 1 : value;
}

}  // namespace

void TextBlock::set(const std::string& text, const TextStyle& style) {
    // Without `set_`, a first empty text in the default style would count as unchanged and have no
    // height, where `lay_out` gives it one line of 32 * 1.3 = 41.6.
    if (set_ && text == text_ && style == style_) return;
    set_ = true;
    text_ = text;
    style_ = style;
    lay_out();
}

// `width` is reckoned from `font`, so `font` must stay declared before it in the class.
TextBlock::Letter::Letter(char32_t letter, Weight weight, float letter_size, Color tint)
    : character(letter),
      font(&Font::of(weight, letter)),
      size(letter_size),
      width(font->advance(letter) * letter_size),
      color(tint) {}

// Reads and cuts in one pass. With room for 100, dots of 20 and letters of 30, three letters (90)
// stay whole; a fourth makes 120, so the text goes back to two letters, the last count that left
// room for the dots, and ends at 80.
void TextBlock::read_plain_letters() {
    const auto letter = [this](char32_t character) {
        return Letter(character, style_.weight, style_.size, style_.color);
    };
    const Letter dots = letter(U'…');
    const float room = style_.max_width > 0 ? style_.max_width : std::numeric_limits<float>::infinity();
    float width = 0;
    std::size_t room_for_dots = 0;  // so many letters leave it
    for (std::string_view rest = text_; !rest.empty();) {
        // Control characters, newlines among them, become spaces, which keeps the text on one
        // line.
        const char32_t character = std::max(next_character(rest), U' ');
        const bool known = Font::of(style_.weight, character).has(character);
        if (!known && leaves_no_trace(character)) continue;
        letters_.push_back(letter(known ? character : U'□'));
        width += letters_.back().width;
        if (width > room) {
            // This only ever shortens; `dots` is passed because a Letter has no default
            // constructor. When not even one letter leaves room, the dots stand alone.
            letters_.resize(room_for_dots, dots);
            letters_.push_back(dots);
            return;
        }
        if (width + dots.width <= room) room_for_dots = letters_.size();
    }
}

// Colours and sizes are stacks whose lowest entry is the style's own and is never popped, so a
// closing tag too many changes nothing. Each kind has its own stack, so tags of different kinds
// may overlap.
void TextBlock::read_letters() {
    std::vector<Color> colors{style_.color};
    std::vector<float> sizes{style_.size};
    int bold = 0;
    std::string_view rest = text_;
    while (!rest.empty()) {
        if (rest.front() == '<') {
            // Call it only when a ">" follows: without one, find() + 1 wraps to 0, nothing is
            // removed and the loop never ends.
            const auto skip_tag = [&rest] { rest.remove_prefix(rest.find('>') + 1); };
            if (const auto value = tag_value(rest, "<color=#"); value.size() == 6) {
                std::uint32_t rgb = 0;
                std::from_chars(value.data(), value.data() + value.size(), rgb, 16);
                colors.push_back(Color::hex(rgb, style_.color.a));
                skip_tag();
                continue;
            }
            if (const auto value = tag_value(rest, "<size="); !value.empty()) {
                // The factor applies to the style's size and not to the tag around it: 1.5 within
                // 2 gives 1.5 times the style's size.
                sizes.push_back(style_.size * std::clamp(number_in(value), 0.1f, 10.0f));
                skip_tag();
                continue;
            }
            if (rest.starts_with("</color>") || rest.starts_with("</size>") || rest.starts_with("<b>") ||
                rest.starts_with("</b>")) {
                if (rest.starts_with("</color>") && colors.size() > 1) colors.pop_back();
                if (rest.starts_with("</size>") && sizes.size() > 1) sizes.pop_back();
                if (rest.starts_with("<b>")) ++bold;
                if (rest.starts_with("</b>") && bold > 0) --bold;
                skip_tag();
                continue;
            }
        }
        const char32_t character = next_character(rest);
        // So "\r\n" makes one line break and leaves no letter behind.
        if (character == '\r') continue;
        // <b> lifts only the regular weight; a style of another weight stays as it is.
        const Weight weight = bold > 0 && style_.weight == Weight::regular ? Weight::bold : style_.weight;
        letters_.emplace_back(character, weight, sizes.back(), colors.back());
    }
}

void TextBlock::lay_out() {
    letters_.clear();
    style_.plain ? read_plain_letters() : read_letters();

    std::vector<Line> lines;
    break_lines(lines);
    size_ = {0, 0};
    for (const Line& line : lines) size_ = {std::max(size_.x, line.width), size_.y + line.height};
    // y grows upwards from the middle of the block. Two lines of 13 make 26: `top` starts at 13,
    // and the middles of the lines lie at 6.5 and -6.5.
    float top = size_.y / 2;
    for (const Line& line : lines) {
        // The middle of the characters lies in the middle of the line.
        const float size = line.height / style_.line_height;
        const float baseline = top - line.height / 2 - size * (Font::ascent - Font::descent) / 2;
        float x = style_.align == TextStyle::Align::left    ? 0
                  : style_.align == TextStyle::Align::right ? -line.width
                                                            : -line.width / 2;
        for (std::size_t i = line.first; i < line.end; ++i) {
            letters_[i].pen = {x, baseline};
            x += letters_[i].width;
        }
        top -= line.height;
    }
    // Spaces have done their part in the pens. They may go only now, since the lines hold indices
    // into `letters_`.
    std::erase_if(letters_, [](const Letter& letter) {
        return letter.character == '\n' || is_space(letter.character);
    });
}

// Fills each line as far as it goes and breaks at the last place where that was allowed. Lines are
// index ranges into `letters_`; there is at least one, even for an empty text.
void TextBlock::break_lines(std::vector<Line>& lines) {
    std::size_t first = 0;    // of the line
    std::size_t word = 0;     // where the last piece that must stay whole began
    float width_to_word = 0;  // the line's width before it
    float width = 0;
    const auto finish = [&](std::size_t end, float line_width, std::size_t next) {
        // Starts from the style's size, so an empty line keeps its height and small letters do not
        // pull lines together.
        float size = style_.size;
        for (std::size_t i = first; i < end; ++i) size = std::max(size, letters_[i].size);
        // What nobody sees at the end of a line must not push the rest aside.
        for (std::size_t i = end; i > first && is_space(letters_[i - 1].character); --i)
            line_width -= letters_[i - 1].width;
        lines.push_back({first, end, line_width, size * style_.line_height});
        first = next;
    };
    for (std::size_t i = 0; i < letters_.size(); ++i) {
        const Letter& letter = letters_[i];
        if (letter.character == '\n') {
            finish(i, width, i + 1);
            width = width_to_word = 0;
            word = i + 1;
            continue;
        }
        // The letter itself may begin a line only after a space or beside a wide character: in "ab
        // cd" that is "c", never the space.
        const bool may_break = i > first && !clings(letter.character) &&
                               (is_wide(letter.character) || is_wide(letters_[i - 1].character) ||
                                is_space(letters_[i - 1].character));
        if (may_break) {
            word = i;
            width_to_word = width;
        }
        const float advance = letter.width;
        // A space never starts a new line; it hangs over the edge and `finish` takes its width
        // off. `i > first` leaves a letter wider than `max_width` on its line instead of ending an
        // empty one before it.
        if (style_.max_width > 0 && width + advance > style_.max_width && !is_space(letter.character) &&
            i > first) {
            // A piece that is wider than the whole line is cut.
            if (word <= first) {
                word = i;
                width_to_word = width;
            }
            // With `max_width` 50 and letters of 10, "abc defg" overflows at "e": the line ends
            // before "d" with 40, less the space 30, and "d" takes its 10 along to the next.
            finish(word, width_to_word, word);
            width -= width_to_word;
            width_to_word = 0;
        }
        width += advance;
    }
    finish(letters_.size(), width, letters_.size());
}

void TextBlock::draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) const {
    if (letters_.empty()) return;
    // Keeps the divisions by it below from dividing by zero.
    unit_of_pixel = std::max(unit_of_pixel, 1e-9f);
    const float scale = glm::length(vec3(place[1]));
    const float before = std::exchange(drawn_scale_, scale);
    // Text less than a pixel high is left out. Its scale has been noted above all the same, for
    // the comparison in the next drawing.
    if (scale * style_.size < unit_of_pixel) return;
    // While it grows or shrinks it is made from the characters that it shows at rest, or there would be new
    // ones for every frame.
    const bool changes = before >= 0 && std::abs(scale - before) > 1e-4f * scale && scale < 1.5f;
    const Drawing drawing{place, unit_of_pixel, on_pixels, (changes ? 1 : scale) / unit_of_pixel};
    // Painted from back to front: shadow, outline, characters. The shadow gets the outline's width
    // too, so that it matches the outlined shape.
    if (style_.shadow != vec2(0))
        draw_letters(batch, drawing, style_.shadow, style_.outline, &style_.shadow_color);
    if (style_.outline > 0) draw_letters(batch, drawing, {0, 0}, style_.outline, &style_.outline_color);
    draw_letters(batch, drawing, {0, 0}, 0, nullptr);
}

void TextBlock::draw_letters(Batch& batch, const Drawing& drawing, vec2 offset, float outline,
                             const Color* color) const {
    const auto& [place, unit_of_pixel, on_pixels, pixels_per_unit] = drawing;
    const vec3 right = vec3(place[0]);
    const vec3 up = vec3(place[1]);
    const vec3 origin = vec3(place[3]);
    for (const Letter& letter : letters_) {
        // The font offers certain pixel sizes only. `unit` makes up for the difference: a letter
        // of 32 units from a character of 64 pixels gets 0.5 units a pixel and keeps its size.
        const int size = Font::nearest_size(letter.size * pixels_per_unit);
        const float unit =
            letter.size / static_cast<float>(size);  // units that a pixel of the character covers
        // At 0.5 units a pixel an outline of 2 is 4 pixels wide; a thin one of 0.1 would round to
        // 0 and is kept at 1.
        const int stroke = outline > 0 ? std::max(1, static_cast<int>(std::lround(outline / unit))) : 0;
        const Glyph& glyph = letter.font->glyph(letter.character, size, stroke);
        if (glyph.source.layer < 0) continue;
        vec2 pen = letter.pen + offset;
        if (on_pixels) {
            // Rounds where the pen lands, then turns the shift back into the text's units: at 10.3
            // with pixels of 1 and a scale of 2 the pen moves by -0.15.
            const vec3 at = origin + right * pen.x + up * pen.y;
            const vec2 moved =
                (glm::round(vec2(at) / unit_of_pixel) * unit_of_pixel - vec2(at)) / vec2(right.x, up.y);
            // Text turned by a quarter has no extent along these axes, and the division gives no
            // finite number; the pen then stays.
            if (std::isfinite(moved.x) && std::isfinite(moved.y)) pen += moved;
        }
        const vec2 low = pen + glyph.low * unit;
        const vec2 high = pen + glyph.high * unit;
        batch.quad(glyph.source,
                   {origin + right * low.x + up * low.y, origin + right * high.x + up * low.y,
                    origin + right * high.x + up * high.y, origin + right * low.x + up * high.y},
                   {glyph.uv_low,
                    {glyph.uv_high.x, glyph.uv_low.y},
                    glyph.uv_high,
                    {glyph.uv_low.x, glyph.uv_high.y}},
                   color ? color->with_alpha(color->a * letter.color.a) : letter.color);
    }
}

}  // namespace vt
