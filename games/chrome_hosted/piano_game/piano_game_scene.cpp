// What stands where in the piano game: a keyboard along the lower edge, a line above it, and notes that fall.
#include <algorithm>

#include "games/chrome_hosted/piano_game/piano_game_manager.h"
#include "hub/game.h"

namespace vt::piano_game {
namespace {

constexpr int white_keys = 15;
constexpr float widest_key = 178;
constexpr float key_height = 380;
constexpr float line_above_keys = 200;  // from the keys' middle
constexpr float catcher_below_line = 66;
constexpr vec2 note_size{1, 66};

constexpr char middle_octave = '4';
constexpr const char* syllables[] = {"DO", "RE", "MI", "FA", "SOL", "LA", "SI"};
constexpr std::uint32_t colors[] = {0xff7b7b, 0xffa64d, 0xffdd55, 0x7ddc6f, 0x63d8e8, 0x7fa8ff, 0xd59bff};

int degree_of(const std::string& name) {
    for (int degree = 0; degree < 7; ++degree)
        if (name.substr(0, name.find_first_of("s345")) == syllables[degree]) return degree;
    return 0;
}

/// The number of a note on its key or on itself, with a dot above in the high octave and below in the low one.
void add_number(Object& parent, const std::string& name, float size) {
    ui::text(parent, "Number", std::to_string(degree_of(name) + 1), size).fill()->style.weight = Weight::bold;
    const char octave = name.back();
    if (octave == middle_octave) return;
    const float away = octave > middle_octave ? size * 0.68f : -size * 0.68f;
    ui::well(parent, "Octave").size(vec2(size * 0.28f)).at(vec2(0.5f), {0, away}).with([size](RoundBox& box) {
        box.set_color(look::ink);
        box.radius = size * 0.14f;
        box.takes_presses = false;
    });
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
    const int degree = degree_of(name);
    Object& dot =
        ui::well(key, "Dot").size(76, 76).at(ui::Corner::bottom, {0, 36}).with([degree](RoundBox& box) {
            box.set_color(Color::hex(colors[degree]));
            box.radius = 38;
            box.border = 4;
            box.border_color = look::ink;
            box.takes_presses = false;
        });
    add_number(dot, name, 42);
    return key;
}

Piano_Note& make_note(Object& parent, const std::string& name, float width) {
    const int degree = degree_of(name);
    Object& note = ui::well(parent, "Note").size(width * 0.8f, note_size.y).with([degree](RoundBox& box) {
        box.top = Color::lerp(Color::hex(colors[degree]), Color::white, 0.45f);
        box.bottom = Color::hex(colors[degree]);
        box.radius = note_size.y / 2;
        box.border = 5;
        box.border_color = look::ink;
        box.takes_presses = false;
    });
    add_number(note, name, 38);
    note.set_tag("Player");
    note.add<Group>();
    return note.add<Piano_Note>();
}

void make_keyboard(Object& keyboard, Piano_Melody& melody, float width) {
    const float step = std::min(width / white_keys, widest_key);
    const float first = -step * (white_keys - 1) / 2;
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
    Object& field =
        ui::box(canvas, "Keyboard").size(0, 0).at(ui::Corner::bottom, {0, key_height / 2 + 20}).object();
    const float width = canvas.need<Rect>().size().x;
    make_keyboard(field, melody, width);
    auto line =
        ui::well(field, "Line").size(std::min(width, widest_key * white_keys), 14).with([](RoundBox& box) {
            box.set_color(look::gold);
            box.radius = 7;
            box.border = 3;
            box.border_color = look::ink;
            box.takes_presses = false;
        });
    line.rect().set_position({0, line_above_keys});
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
