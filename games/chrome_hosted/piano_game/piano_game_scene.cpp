// What stands where in the piano game: a keyboard along the lower edge, a line above it, and notes that fall.
#include <algorithm>

#include "games/chrome_hosted/piano_game/piano_game_manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::piano_game {
namespace {

constexpr int white_keys = 15;
constexpr float widest_key = 290;
constexpr float key_height = 380;
constexpr float field_height = key_height / 2 + 20;  // of the keys' middle
constexpr float line_above_keys = 200;               // from the keys' middle
constexpr float catcher_below_line = 106;
constexpr float note_height = 92;
constexpr float tallest_musician = 280;

constexpr char middle_octave = '4';
constexpr std::uint32_t colors[] = {0xff7b7b, 0xffa64d, 0xffdd55, 0x7ddc6f, 0x63d8e8, 0x7fa8ff, 0xd59bff};

/// A note's number in its colour, on its key and falling, with a dot above in the high octave and below in
/// the low one.
Object& make_note_sign(Object& parent, const std::string& name, float width) {
    const Color color = Color::hex(colors[degree_of(name)]);
    Object& sign = ui::well(parent, "Note").size(width, note_height).with([color](RoundBox& box) {
        box.top = Color::lerp(color, Color::white, 0.45f);
        box.bottom = color;
        box.radius = note_height / 2;
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    const char octave = name.back();
    const float side = octave == middle_octave ? 0 : octave > middle_octave ? 1 : -1;
    ui::text(sign, "Number", std::to_string(degree_of(name) + 1), side ? 54 : 64)
        .size(width, note_height)
        .at(vec2(0.5f), {0, -side * 10})
        ->style.weight = Weight::bold;
    if (side)
        ui::well(sign, "Octave").size(20, 20).at(vec2(0.5f), {0, side * 29}).with([](RoundBox& box) {
            box.set_color(look::ink);
            box.radius = 10;
            box.takes_presses = false;
        });
    return sign;
}

/// A white key with its number, by which the notes are known too.
Object& make_key(Object& keyboard, const std::string& name, vec2 place, vec2 size, bool black) {
    Object& key = ui::well(keyboard, name).size(size).with([&](RoundBox& box) {
        box.top = black ? Color::hex(0x42507a) : Color::white;
        box.bottom = black ? Color::hex(0x1b2442) : Color::hex(0xe9eff8);
        box.radius = black ? 16 : 26;
        box.border = 4;
        box.border_color = black ? Color::white : look::ink;
        box.lip = 14;
        box.lip_color = black ? Color::hex(0x0d1326) : Color::hex(0xa9b8d2);
    });
    key.need<Rect>().set_position(place);
    if (black) return key;
    make_note_sign(key, name, std::min(size.x * 0.72f, 150.0f))
        .need<Rect>()
        .set_position({0, 66 - size.y / 2});
    return key;
}

Piano_Note& make_note(Object& parent, const std::string& name, float width) {
    Object& note = make_note_sign(parent, name, width * 0.84f);
    note.set_tag("Player");
    note.add<Group>();
    return note.add<Piano_Note>();
}

/// Three to each side, one upon the other; all to the left of a tune whose notes fall up to the right edge.
void make_band(Object& field, Piano_Melody& melody, float width, float column, float tune_end) {
    const float room = (melody.top - line_above_keys - 20) / (Band::size / 2);
    const vec2 musician_size = vec2(0.8f, 1) * std::min({room, tallest_musician, column * 1.25f});
    constexpr const char* musicians[Band::size] = {"panda", "frog", "fox", "rabbit", "bear", "penguin"};
    melody.band = field.add<Band>([&](Band& band) {
        for (int i = 0; i < Band::size; ++i) {
            const float right = (width - musician_size.x) / 2;
            const float second = tune_end < width / 2 - column / 2 ? right : musician_size.x - right;
            const float y = line_above_keys + 14 + musician_size.y * (i / 2 + 0.5f);
            band.places.emplace_back(ui::image(field, musicians[i], hub::picture("piano_game", musicians[i]))
                                         .size(musician_size)
                                         .at(vec2(0.5f), {i % 2 ? second : -right, y})
                                         .hidden()
                                         .object());
        }
    });
}

/// All keys; those of the tune stand in the middle, as wide as the screen allows.
void make_keyboard(Object& keyboard, Piano_Melody& melody, float width) {
    int low = white_keys, high = 0;
    for (const Note& note : melody.tune()) {
        const int white = degree_of(note.name) + 7 * (note.name.back() - '3');
        low = std::min(low, white);
        high = std::max(high, white);
    }
    // One or more free keys to each side: the band stands above them. No key is cut by the screen's edge.
    int in_view = high - low + 3;
    while (width / static_cast<float>(in_view) > widest_key) in_view += 2;
    in_view = std::min(in_view, white_keys);
    const int leftmost = std::clamp((low + high + 1 - in_view) / 2, 0, white_keys - in_view);
    const float step = width / static_cast<float>(in_view);
    const float first = (step - width) / 2 - step * static_cast<float>(leftmost);
    make_band(keyboard, melody, width, step, first + step * (high + 0.5f));
    const auto add = [&](const std::string& name, vec2 place, vec2 size, bool black) {
        Piano_Item& key = make_key(keyboard, name, place, size, black).add<Piano_Item>();
        key.melody = melody;
        key.color = Color::hex(colors[degree_of(name)]);
        key.sign = key.object().find("Note");
        melody.keys[name] = key;
    };
    const auto name_of = [](int white, const char* sharp) {
        return syllables[white % 7] + std::string(sharp) + std::to_string(3 + white / 7);
    };
    for (int white = 0; white < white_keys; ++white)
        add(name_of(white, ""), {first + step * white, 0}, {step - 6, key_height}, false);
    for (int white = 0; white < white_keys - 1; ++white)
        if (white % 7 != 2 && white % 7 != 6)
            add(name_of(white, "s"), {first + step * (white + 0.5f), key_height * 0.29f},
                {step * 0.4f, key_height * 0.42f}, true);
}

/// In the middle of the bar, a star stands where the notes played earn it.
void make_star_bar(Object& canvas, Piano_Melody& melody) {
    Object& ground =
        ui::plate(canvas, "StarBar").size(760, 138).at(ui::Corner::top, {0, -16}).with([](RoundBox& box) {
            box.radius = 46;
            box.border = 4;
            box.border_color = Color::white;
            box.takes_presses = false;
        });
    constexpr float length = 660;
    auto way = ui::progress(ground, "Way", 0, ui::Style::accent).size(length, 30).at(vec2(0.5f), {0, -40});
    melody.star_bar = ground.add<StarBar>([&](StarBar& bar) {
        bar.way = way.part();
        for (const float share : star_shares)
            bar.stars.emplace_back(
                ui::stars(ground, "Star", 0, 1, 84).at(vec2(0.5f), {(share - 0.5f) * length, 20}).object());
    });
}

/// The keyboard, the line and what lies between them, as wide as the screen allows.
void make_field(Piano_Melody& melody, Object& canvas) {
    Object& field = ui::box(canvas, "Keyboard").size(0, 0).at(ui::Corner::bottom, {0, field_height}).object();
    const float width = canvas.need<Rect>().size().x;
    melody.top = canvas.need<Rect>().size().y - field_height - BoardRoom::bar_height;
    make_keyboard(field, melody, width);
    auto line = ui::well(field, "Line").size(width, 18).with([](RoundBox& box) {
        box.set_color(look::gold);
        box.radius = 9;
        box.border = 3;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    line.rect().set_position({0, line_above_keys});
    make_star_bar(canvas, melody);
    melody.canv = field;
    melody.scoringLine = line.object();
    melody.catcher = line_above_keys - catcher_below_line;
}

Object& build_landscape() {
    Object& game = Object::make("PianoGame");
    Object& canvas = ui::canvas("Canvas", 0, &game);
    game.add<Piano_Melody>([&](Piano_Melody& melody) {
        melody.note_prefab = make_note;
        // Only a canvas that is awake knows its size.
        melody.make_field = [&melody, &canvas] { make_field(melody, canvas); };
    });
    return game;
}

const GameLandscape landscape{"Piano_Landscape", "Falling notes are played on a piano as they land",
                              build_landscape};

}  // namespace
}  // namespace vt::piano_game
