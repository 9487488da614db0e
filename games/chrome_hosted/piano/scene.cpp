// What stands where in the piano game: a keyboard along the lower edge, a line above it, and notes that fall.
#include <algorithm>

#include "games/chrome_hosted/piano/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::piano {
namespace {

constexpr int white_keys = 15;
constexpr float key_height = 380;
constexpr float field_height = key_height / 2 + 20;  // of the keys' middle
constexpr float line_above_keys = 200;               // from the keys' middle
constexpr float note_height = 92;

constexpr const char* syllables[] = {"DO", "RE", "MI", "FA", "SOL", "LA", "SI"};
constexpr std::uint32_t colors[] = {0xff7b7b, 0xffa64d, 0xffdd55, 0x7ddc6f, 0x63d8e8, 0x7fa8ff, 0xd59bff};
constexpr char middle_octave = '4';

/// The place of a note's syllable among them.
int degree_of(const std::string& note) {
    for (int degree = 0; degree < static_cast<int>(std::size(syllables)); ++degree)
        if (note.starts_with(syllables[degree])) return degree;
    return 0;
}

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

/// All 25 keys, as wide as the screen allows.
void make_keyboard(Object& keyboard, Piano_Melody& melody, float width) {
    const float step = width / white_keys;
    const float first = (step - width) / 2;
    const auto add = [&](const std::string& name, vec2 place, vec2 size, bool black) {
        Piano_Item& key = make_key(keyboard, name, place, size, black).add<Piano_Item>();
        key.melody = melody;
        key.color = Color::hex(colors[degree_of(name)]);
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

/// The keyboard, the line and what lies between them, as wide as the screen allows.
void make_field(Piano_Melody& melody, Object& canvas) {
    Object& field = ui::box(canvas, "Keyboard").size(0, 0).at(ui::Corner::bottom, {0, field_height}).object();
    const float width = canvas.need<Rect>().size().x;
    melody.top = canvas.need<Rect>().size().y - field_height - BoardRoom::bar_height;
    ui::well(field, "Ground").size(width, 2 * field_height).with([](RoundBox& box) {
        box.set_color(look::ink);
        box.radius = 0;
    });
    make_keyboard(field, melody, width);
    auto line = ui::well(field, "Line").size(width, 18).with([](RoundBox& box) {
        box.set_color(look::gold);
        box.radius = 9;
        box.border = 3;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    line.rect().set_position({0, line_above_keys});
    melody.canv = field;
    melody.scoringLine = line.object();
    melody.catcher = -key_height / 2;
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
}  // namespace vt::piano
