/*
 * Turns a line of text into pieces to be set one after another from left to right. `write_out`
 * cuts the line into runs of one script. A run that the app's font covers is written character by
 * character; otherwise HarfBuzz shapes the whole run with a font of its script, if there is one.
 * Each piece carries its font, advance and shift, so the caller need not know which way it took.
 */
#include "engine/draw/writing.h"

#include <hb.h>

#include <algorithm>
#include <array>
#include <memory>
#include <string>

#include "engine/platform/utf8.h"

namespace vt {
namespace {

// One overload for each HarfBuzz type lets `Held` release them all; destroying drops a single
// reference.
struct Release {
    void operator()(hb_blob_t* blob) const { hb_blob_destroy(blob); }
    void operator()(hb_face_t* face) const { hb_face_destroy(face); }
    void operator()(hb_font_t* font) const { hb_font_destroy(font); }
    void operator()(hb_buffer_t* buffer) const { hb_buffer_destroy(buffer); }
};
template <class T>
using Held = std::unique_ptr<T, Release>;

hb_script_t script_of(char32_t character) {
    return hb_unicode_script(hb_unicode_funcs_get_default(), character);
}

bool from_right(hb_script_t script) {
    return hb_script_get_horizontal_direction(script) == HB_DIRECTION_RTL;
}

bool has(Weight weight, char32_t character) {
    return Font::of(weight, character).has(character);
}

/// Whether a character belongs to the word, or the words from right to left, of the script before it.
bool goes_on(std::u32string_view line, std::size_t at, hb_script_t script, Weight weight) {
    // Inherited characters, such as accents, take the script of what they follow and stay with it.
    const hb_script_t own = script_of(line[at]);
    if (own != HB_SCRIPT_COMMON) return own == script || own == HB_SCRIPT_INHERITED;
    constexpr char32_t symbols = 0x2000;  // and emoji: no script's own
    // Some signs are shared between scripts, such as the Arabic comma. When the app's font lacks
    // one it goes along, to be drawn from the script's font.
    if (line[at] < symbols && !has(weight, line[at])) return true;
    const bool between_words = std::u32string_view(U" -.'").find(line[at]) != std::u32string_view::npos;
    // Words from right to left must be shaped together with what separates them, or each would be
    // a run of its own and they would stand in the wrong order. Only one character is looked past,
    // so two spaces in a row end the run.
    return from_right(script) && between_words && at + 1 < line.size() && script_of(line[at + 1]) == script;
}

/// Joiners, selectors and skin tones change what stands before them and are nothing by themselves.
bool leaves_no_trace(char32_t character) {
    // Asked only about characters that the font lacks; "^", a modifier symbol too, is written
    // wherever the font has it.
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
        case HB_UNICODE_GENERAL_CATEGORY_CONTROL:
        case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_SYMBOL:
            return true;
        default:
            return false;
    }
}

Written as_it_is(char32_t character, Weight weight) {
    Font& font = Font::of(weight, character);
    return {&font, character, font.advance(character)};
}

Font* font_of(hb_script_t script) {
    std::array<char, 4> name{};
    // Writes four characters, such as "Arab", and no zero after them, so the string below is given
    // its length.
    hb_tag_to_string(hb_script_to_iso15924_tag(script), name.data());
    return Font::of_script(std::string(name.data(), name.size()));
}

/// Writes letters as their script joins, orders and stacks them.
void write_joined(std::u32string_view letters, hb_script_t script, Font& font, Weight weight,
                  std::vector<Written>& written) {
    const std::string& file = font.file();
    // The blob points into the font's bytes without a copy; they must stay in place until the
    // shaping is done.
    const Held<hb_blob_t> blob(hb_blob_create(file.data(), static_cast<unsigned>(file.size()),
                                              HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    const Held<hb_face_t> face(hb_face_create(blob.get(), 0));
    const Held<hb_font_t> shaper(hb_font_create(face.get()));
    const Held<hb_buffer_t> buffer(hb_buffer_create());
    hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const std::uint32_t*>(letters.data()),
                        static_cast<int>(letters.size()), 0, -1);
    // Set before the guess, which fills in only what is still open, such as the direction that
    // follows from the script.
    hb_buffer_set_script(buffer.get(), script);
    hb_buffer_guess_segment_properties(buffer.get());
    // Afterwards the buffer holds glyphs in the order seen from left to right, also for scripts
    // that run the other way, so they can be appended as they come.
    hb_shape(shaper.get(), buffer.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* parts = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), &count);
    // No scale was set, so positions are in the font's own units: an advance of 500 with 1000 to
    // the em becomes 0.5.
    const float whole = static_cast<float>(hb_face_get_upem(face.get()));
    for (unsigned i = 0; i < count; ++i) {
        // Glyph 0 is the one for characters that a font lacks.
        if (parts[i].codepoint == 0) {
            written.push_back(as_it_is(Font::box, weight));
            continue;
        }
        const vec2 shift(places[i].x_offset, places[i].y_offset);
        // After shaping, `codepoint` is a glyph's number and no longer a character; `by_number`
        // marks it as such for the font.
        written.push_back({&font, Font::by_number | parts[i].codepoint,
                           static_cast<float>(places[i].x_advance) / whole, shift / whole});
    }
}

}  // namespace

std::vector<Written> write_out(std::string_view text, Weight weight) {
    // Control characters become spaces, so a newline does not end the line.
    std::u32string line;
    while (!text.empty()) line += std::max(next_character(text), U' ');

    std::vector<Written> written;
    for (std::size_t at = 0, end = 0; at < line.size(); at = end) {
        const hb_script_t script = script_of(line[at]);
        const bool of_a_script = script != HB_SCRIPT_COMMON && script != HB_SCRIPT_INHERITED;
        // A character of no script makes a run by itself. `end` is always past `at`, so the outer
        // loop moves on.
        for (end = at + 1; of_a_script && end < line.size() && goes_on(line, end, script, weight);) ++end;

        const auto letters = std::u32string_view(line).substr(at, end - at);
        // One missing character sends the whole run to the script's font, since letters can join
        // only within one font.
        const bool known = std::all_of(letters.begin(), letters.end(),
                                       [weight](char32_t each) { return has(weight, each); });
        if (Font* font = known || !of_a_script ? nullptr : font_of(script)) {
            write_joined(letters, script, *font, weight, written);
            continue;
        }
        // Here the app's font has everything, or no font for the script was found. What is missing
        // becomes a box, unless it would not be seen anyway.
        for (const char32_t letter : letters)
            if (has(weight, letter))
                written.push_back(as_it_is(letter, weight));
            else if (!leaves_no_trace(letter))
                written.push_back(as_it_is(Font::box, weight));
    }
    return written;
}

}  // namespace vt
