// Cuts the app font down to the characters that the project's texts and sources use, and a common Chinese set
// besides (what players and the host may write); and the font for titles to the same. What else names are
// written with stands in a font of its own: rare Chinese characters, kana, Hangul, Cyrillic.

#include <ft2build.h>
#include <hb-subset.h>
#include <iconv.h>

#include FT_FREETYPE_H
#include FT_TRUETYPE_TABLES_H

#include <array>
#include <cstdio>
#include <memory>
#include <set>
#include <span>
#include <utility>

#include "engine/platform/utf8.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

namespace fs = std::filesystem;

using Characters = std::set<char32_t>;

// One deleter with an overload for each HarfBuzz type that the pointers here own. Destroying gives
// up one reference and frees the object with the last: a face holds its own reference to its blob,
// so a local Blob may end before the Face made from it.
struct Release {
    void operator()(hb_blob_t* blob) const { hb_blob_destroy(blob); }
    void operator()(hb_face_t* face) const { hb_face_destroy(face); }
    void operator()(hb_font_t* font) const { hb_font_destroy(font); }
    void operator()(hb_set_t* set) const { hb_set_destroy(set); }
    void operator()(hb_subset_input_t* input) const { hb_subset_input_destroy(input); }
};
using Blob = std::unique_ptr<hb_blob_t, Release>;
using Face = std::unique_ptr<hb_face_t, Release>;

void add_range(Characters& characters, char32_t first, char32_t last) {
    for (char32_t c = first; c <= last; ++c) characters.insert(c);
}

// next_character takes a character off the front of the view, which is what ends the loop. Control
// characters are left out: of "A\n" just U+0041 is added.
void add_text(Characters& characters, std::string_view text) {
    while (!text.empty())
        if (const char32_t character = vt::next_character(text); character >= 0x20)
            characters.insert(character);
}

/// Characters of people's names that GB 2312 leaves out.
constexpr const char* name_characters =
    "璟彧垚犇骉婼頔郤旸昳晙暐曈栐梽棪沄沚泇洢洺浥淏淓淯渼湉溁溦澔濛炘炟烜焜燊燚爔"
    "玊玓玕玗玙玚玠玥玦玧玶玹珅珖珝珣珮珵珺珽琀琄琇琎琡琤琯琲瑀瑃瑅瑆瑝瑢瑨瑱璆璘"
    "璠璪畯皛皞睆祎祐禔禛竑翀翃翙翛翯芃虓袆袀谞赟赪釴鋆镕雱霙頲飏骎鹓鹮龑龢昇喆堃"
    "旻瑄晞玘堉墡奡妘妧姈姞嫄嫕嬅孖宬寔寘峣崟嶒廙弇彣忞悆惇愔慜慥敔昫晅晢晧晫晳暎"
    "暟暠暻曌杄杍杺梣棐棻楙浛湜湲滉澂瀞煐煚熇燏";

/// The 6,763 Chinese characters of GB 2312, and those of people's names.
void add_common_chinese(Characters& characters) {
    const iconv_t converter = iconv_open("UTF-8", "GB2312");
    if (converter == reinterpret_cast<iconv_t>(-1))
        throw std::runtime_error("this system can't read GB 2312");
    std::string text;
    // Rows 0xB0 to 0xF7 with 94 cells each make 72 * 94 = 6,768 codes. Five of them stand for no
    // character: iconv refuses these, and they are passed over.
    for (int row = 0xB0; row <= 0xF7; ++row)
        for (int cell = 0xA1; cell <= 0xFE; ++cell) {
            std::array<char, 2> code{static_cast<char>(row), static_cast<char>(cell)};
            std::array<char, 4> character{};
            // iconv moves both pointers and lowers both sizes, so they are set anew for each code.
            // Afterwards `to` stands behind the last byte written, which marks the end of the
            // character for append.
            char *from = code.data(), *to = character.data();
            std::size_t from_size = code.size(), to_size = character.size();
            if (iconv(converter, &from, &from_size, &to, &to_size) != static_cast<std::size_t>(-1))
                text.append(character.data(), to);
        }
    iconv_close(converter);
    add_text(characters, text + name_characters);
}

bool holds_text(const fs::path& file) {
    static const std::set<fs::path> kinds{".cpp", ".h", ".txt", ".json", ".yaml", ".csv", ".svg"};
    return kinds.contains(file.extension());
}

// The set drops duplicates and sorts by code; make_fonts relies on that order for its recipe. A
// folder that doesn't exist adds nothing.
Characters characters_in_use(const std::vector<fs::path>& folders) {
    Characters characters;
    add_range(characters, 0x20, 0x7E);      // ASCII
    add_range(characters, 0xA0, 0x24F);     // Latin
    add_range(characters, 0x1E00, 0x1EFF);  // Latin with more accents
    add_range(characters, 0x2010, 0x203B);  // dashes, quotes, dots
    add_range(characters, 0x2160, 0x2169);  // Roman numbers
    add_range(characters, 0x2190, 0x2193);  // arrows
    add_range(characters, 0x2460, 0x2473);  // circled numbers
    add_range(characters, 0x3000, 0x3017);  // Chinese punctuation
    add_range(characters, 0xFF01, 0xFF5E);  // full-width letters and marks
    for (const char32_t c : U"×÷−≤≥≠∞√□■△▲○●◎★☆♀♂♪♥♡✓✔✕✖→←↑↓￥℃ー・") characters.insert(c);
    add_common_chinese(characters);
    for (const fs::path& folder : folders) {
        if (!fs::exists(folder)) continue;
        for (const auto& file : fs::recursive_directory_iterator(folder))
            if (file.is_regular_file() && holds_text(file.path()))
                add_text(characters, read_file(file.path()));
    }
    return characters;
}

/// The simplified Chinese font of a collection.
Face chinese_face(const fs::path& collection) {
    const Blob blob(hb_blob_create_from_file_or_fail(collection.c_str()));
    if (!blob) throw std::runtime_error("can't read the font " + collection.string());
    for (unsigned i = 0; i < hb_face_count(blob.get()); ++i) {
        Face face(hb_face_create(blob.get(), i));
        std::array<char, 64> name{};
        unsigned size = name.size();
        hb_ot_name_get_utf8(face.get(), HB_OT_NAME_ID_FONT_FAMILY, HB_LANGUAGE_INVALID, &size, name.data());
        // A prefix is enough, so a family called "Noto Sans CJK SC Bold" fits as well, while "Noto
        // Sans Mono CJK SC" doesn't. The first face that fits is taken.
        if (std::string(name.data()).starts_with("Noto Sans CJK SC")) return face;
    }
    throw std::runtime_error(collection.string() + " holds no Noto Sans CJK SC");
}

/// A font that is packed for the web.
Face web_face(const fs::path& file) {
    // HarfBuzz doesn't read the packed web formats, so FreeType unpacks the file first. `unpacked`
    // stays empty if the file can't be opened or its size can't be had.
    FT_Library library = nullptr;
    FT_Face packed = nullptr;
    FT_Init_FreeType(&library);
    std::string unpacked;
    FT_ULong size = 0;
    // Tag 0 means the whole font and not one table. Called with no buffer and size 0,
    // FT_Load_Sfnt_Table just tells the length; the second call fills the string made to that
    // length.
    if (FT_New_Face(library, file.c_str(), 0, &packed) == 0 &&
        FT_Load_Sfnt_Table(packed, 0, 0, nullptr, &size) == 0) {
        unpacked.resize(size);
        FT_Load_Sfnt_Table(packed, 0, 0, reinterpret_cast<FT_Byte*>(unpacked.data()), &size);
    }
    FT_Done_FreeType(library);
    if (unpacked.empty()) throw std::runtime_error("can't read the font " + file.string());
    // The blob has to copy the bytes: `unpacked` is gone when the function returns, and the face
    // still reads from them.
    const Blob blob(hb_blob_create(unpacked.data(), static_cast<unsigned>(unpacked.size()),
                                   HB_MEMORY_MODE_DUPLICATE, nullptr, nullptr));
    return Face(hb_face_create(blob.get(), 0));
}

std::string table_of(const Face& face, hb_tag_t tag) {
    const Blob blob(hb_face_reference_table(face.get(), tag));
    unsigned size = 0;
    const char* data = hb_blob_get_data(blob.get(), &size);
    return {data, size};
}

// The lowest `bytes` bytes of the number, highest first, as font tables have them. In two bytes
// 607 (0x025F) becomes 02 5F, and -20, cast to unsigned, becomes FF EC.
std::string big_endian(std::uint32_t number, int bytes) {
    std::string written;
    while (bytes-- > 0) written += static_cast<char>(number >> 8 * bytes);
    return written;
}

// Reverses big_endian for four bytes: 00 00 01 2C is 300. Without the cast a byte of 0x80 or more
// could fill the higher bits with ones. at() throws if the table ends too early.
std::uint32_t number_at(const std::string& table, std::size_t place) {
    std::uint32_t number = 0;
    for (std::size_t i = 0; i < 4; ++i) number = number << 8 | static_cast<std::uint8_t>(table.at(place + i));
    return number;
}

/// A zero in the strokes of the font for titles, as a TrueType outline in thousandths of its size.
std::string zero_outline() {
    // First around the strokes, then around the gap between them.
    constexpr std::array<int, 16> right{216, 60,  122, 309, 499, 607, 572, 416,
                                        384, 484, 513, 441, 331, 208, 157, 264};
    // Points 0 to 7 run clockwise from (216, 18), points 8 to 15 the other way from (384, 80). The
    // opposite direction makes the inner contour a hole; otherwise the zero would be filled.
    constexpr std::array<int, 16> up{18, 201, 585, 734, 691, 511, 139, -20,
                                     80, 181, 489, 609, 634, 535, 229, 102};
    // Flag bits 1 (on the curve) and 8 (the next byte says how often the flag repeats). The bits
    // for short coordinates are unset, so each coordinate takes two bytes.
    constexpr char straight_and_repeated = 9;
    std::string outline;
    const auto add = [&outline](int number) { outline += big_endian(static_cast<std::uint32_t>(number), 2); };
    for (const int number : {2, 60, -20, 607, 734}) add(number);  // contours and bounds
    for (const int number : {7, 15, 0}) add(number);              // each contour's last point, no hints
    outline += {straight_and_repeated, static_cast<char>(right.size() - 1)};
    // Coordinates are stored as steps from the point before, all of `right` and then all of `up`,
    // each starting from 0: 216, 60, 122 becomes 216, -156, 62.
    for (const auto& places : {right, up})
        for (int before = 0; const int place : places) add(place - std::exchange(before, place));
    // Filled up with zeros to a multiple of four: 10 + 6 + 2 + 64 = 82 bytes become 84.
    outline.resize((outline.size() + 3) / 4 * 4);
    return outline;
}

/// The font for titles has an angular box for a zero, which reads as a character that is missing.
Face with_readable_zero(const Face& face) {
    // Replaces the zero's bytes in "glyf" and moves the offsets behind it in "loca". The other
    // tables are copied as they are, so the zero keeps its advance.
    const hb_tag_t outlines_tag = HB_TAG('g', 'l', 'y', 'f'), places_tag = HB_TAG('l', 'o', 'c', 'a');
    std::string outlines = table_of(face, outlines_tag), places = table_of(face, places_tag);
    const std::unique_ptr<hb_font_t, Release> font(hb_font_create(face.get()));
    hb_codepoint_t zero = 0;
    // "loca" must hold a four-byte offset for each glyph and one more for the end. The form with
    // two-byte offsets is half as long and is refused, since number_at would misread it.
    if (!hb_font_get_nominal_glyph(font.get(), U'0', &zero) ||
        places.size() != 4 * (hb_face_get_glyph_count(face.get()) + 1))
        throw std::runtime_error("the zero of the font for titles can't be replaced");

    const std::uint32_t begin = number_at(places, 4 * zero), end = number_at(places, 4 * (zero + 1));
    const std::string outline = zero_outline();
    outlines.replace(begin, end - begin, outline);
    // The difference may wrap round and still be right: if 100 bytes give way to 84, growth is
    // 2^32 - 16, and adding it to 1000 gives 984.
    const auto growth = static_cast<std::uint32_t>(outline.size()) - (end - begin);
    // Begins with the offset behind the zero, as the zero's own start doesn't move. The last
    // offset, which is the table's end, moves too.
    for (std::size_t place = 4 * (zero + 1); place < places.size(); place += 4)
        places.replace(place, 4, big_endian(number_at(places, place) + growth, 4));

    const Face made(hb_face_builder_create());
    std::array<hb_tag_t, 64> tags{};
    unsigned count = tags.size();
    hb_face_get_table_tags(face.get(), 0, &count, tags.data());
    for (const hb_tag_t tag : std::span(tags).first(count)) {
        const std::string table = tag == outlines_tag ? outlines
                                  : tag == places_tag ? places
                                                      : table_of(face, tag);
        const Blob blob(hb_blob_create(table.data(), static_cast<unsigned>(table.size()),
                                       HB_MEMORY_MODE_DUPLICATE, nullptr, nullptr));
        hb_face_builder_add_table(made.get(), tag, blob.get());
    }
    const Blob whole(hb_face_reference_blob(made.get()));
    return Face(hb_face_create(whole.get(), 0));
}

/// Without the tables that say how letters join: texts are laid out by advance alone.
std::string cut_down(const Face& whole, const Characters& characters) {
    const std::unique_ptr<hb_subset_input_t, Release> input(hb_subset_input_create_or_fail());
    for (const char32_t c : characters) hb_set_add(hb_subset_input_unicode_set(input.get()), c);
    for (const char* table : {"GSUB", "GPOS", "GDEF", "BASE", "vhea", "vmtx", "VORG"})
        hb_set_add(hb_subset_input_set(input.get(), HB_SUBSET_SETS_DROP_TABLE_TAG),
                   hb_tag_from_string(table, -1));
    // Added to the names that are kept by default; without this the licence would drop out of the
    // font's name table.
    for (const hb_codepoint_t id : {HB_OT_NAME_ID_LICENSE, HB_OT_NAME_ID_LICENSE_URL})
        hb_set_add(hb_subset_input_set(input.get(), HB_SUBSET_SETS_NAME_ID), id);
    const Face part(hb_subset_or_fail(whole.get(), input.get()));
    if (!part) throw std::runtime_error("the font can't be cut down");
    const Blob blob(hb_face_reference_blob(part.get()));
    unsigned size = 0;
    const char* data = hb_blob_get_data(blob.get(), &size);
    return {data, size};
}

/// What names may be written with besides the common characters.
Characters rare_in_names(const Face& face, const Characters& common) {
    const std::unique_ptr<hb_set_t, Release> all(hb_set_create());
    hb_face_collect_unicodes(face.get(), all.get());
    static const std::set<hb_script_t> scripts{HB_SCRIPT_HAN, HB_SCRIPT_HIRAGANA, HB_SCRIPT_KATAKANA,
                                               HB_SCRIPT_HANGUL, HB_SCRIPT_CYRILLIC};
    Characters rare;
    // HB_SET_VALUE_INVALID as the start makes hb_set_next give the first member; behind the last
    // it returns false.
    for (hb_codepoint_t c = HB_SET_VALUE_INVALID; hb_set_next(all.get(), &c);)
        if (scripts.contains(hb_unicode_script(hb_unicode_funcs_get_default(), c)) && !common.contains(c))
            rare.insert(c);
    return rare;
}

bool make_fonts(const fs::path& work, const fs::path& collections, const fs::path& title_font,
                const std::vector<fs::path>& text_folders) {
    const Characters characters = characters_in_use(text_folders);
    std::string recipe;
    // The same characters give the same recipe, in whatever order the files were visited. One new
    // character changes the recipe of all four fonts.
    for (const char32_t c : characters) recipe += std::to_string(c) + " ";
    // The makers below hold `characters`, `title_font` and `regular` by reference, so these have
    // to live until finish() returns. A collection's path is made anew on each turn of the loop,
    // so its maker keeps a copy.
    Workshop shop(work);
    for (const auto& [name, file] :
         {std::pair{"regular", "NotoSansCJK-Regular.ttc"}, {"bold", "NotoSansCJK-Bold.ttc"}})
        shop.order({collections / file, 1}, std::string("resources/fonts/") + name + ".otf", recipe,
                   [&characters, collection = collections / file] {
                       return cut_down(chinese_face(collection), characters);
                   });
    shop.order({title_font, 1}, "resources/fonts/title.ttf", recipe, [&characters, &title_font] {
        return cut_down(with_readable_zero(web_face(title_font)), characters);
    });
    const fs::path regular = collections / "NotoSansCJK-Regular.ttc";
    // The common recipe fits here too: this font is what the collection has beyond `characters`,
    // so it shrinks when they grow.
    shop.order({regular, 1}, "resources/fonts/rare.otf", recipe, [&characters, &regular] {
        const Face face = chinese_face(regular);
        return cut_down(face, rare_in_names(face, characters));
    });
    return shop.finish();
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    if (count < 5) {
        std::fprintf(stderr, "usage: build-fonts CONTENT WORK CJK_FONTS TITLE_FONT [TEXT_FOLDER...]\n");
        return 2;
    }
    return content::run_tool([&] {
        // The content folder is searched for text like the folders after the fourth argument; if
        // there are none, the inserted range is empty.
        std::vector<std::filesystem::path> folders{arguments[1]};
        folders.insert(folders.end(), arguments + 5, arguments + count);
        return content::make_fonts(arguments[2], arguments[3], arguments[4], folders);
    });
}
