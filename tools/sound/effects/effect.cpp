/*
 * Turns the lines of a sound table into finished audio. read_effects gathers lines into effects,
 * and render_effect renders each layer, mixes it in at its start time and hands the sum to
 * mastering. A layer takes its sound from a recording, a synthetic voice or an instrument, then
 * passes through filters, panning, echo, room and gain in that order. All layers of an effect draw
 * on one random generator, so their order can change the result. Options are read where they are
 * used, and wrong ones throw a Mistake with the line's place.
 */
#include "tools/sound/effects/effect.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <functional>
#include <set>
#include <sstream>

#include "tools/sound/effects/speech.h"
#include "tools/sound/effects/voices.h"
#include "tools/sound/mastering.h"
#include "tools/sound/pitch.h"
#include "tools/sound/vorbis.h"

namespace content {
namespace {

// render_layer refuses every key that isn't in this set, so a new option has to be entered here as
// well as read somewhere. "at", "loud" and "loop" are read by render_effect and the others on the
// way through render_layer.
const std::set<std::string> known_options{"notes",   "times", "step",  "at",   "length", "attack", "hold",
                                          "vibrato", "words", "low",   "high", "band",   "echo",   "room",
                                          "gain",    "pan",   "swell", "loud", "loop"};

// Empty text gives no parts at all, and a separator at the very end adds no empty part: "a,b,"
// gives two. An empty part in the middle is kept, so "a,,b" gives three.
std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    return parts;
}

// The whole text has to be a number: "3x", " 3" and an empty text all throw. from_chars doesn't
// depend on the locale, so the decimal sign is a point everywhere.
double number(const Line& line, const std::string& text) {
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        throw Mistake(line.place, "\"" + text + "\" is no number");
    return value;
}

/// Two numbers with a comma between them.
std::pair<double, double> pair(const Line& line, const std::string& key) {
    const std::vector<std::string> parts = split(line.option(key), ',');
    if (parts.size() != 2) throw Mistake(line.place, key + " is two numbers, as in " + key + "=0.15,0.4");
    return {number(line, parts[0]), number(line, parts[1])};
}

/// "800", or "800>3000" for one that moves.
Sweep sweep(const Line& line, const std::string& text,
            const std::function<double(const std::string&)>& hertz_of) {
    // With a single part, front and back are the same one, so "800" becomes a sweep from 800 to
    // 800, which stays where it is.
    const std::vector<std::string> ends = split(text, '>');
    if (ends.empty() || ends.size() > 2) throw Mistake(line.place, "\"" + text + "\" is no frequency");
    const Sweep sweep{hertz_of(ends.front()), hertz_of(ends.back())};
    if (std::min(sweep.from, sweep.to) < 20 || std::max(sweep.from, sweep.to) > 20000)
        throw Mistake(line.place, "\"" + text + "\" can't be heard: frequencies are from 20 to 20000");
    return sweep;
}

// A leading digit means hertz, so "440" is 440 Hz while "C5" is looked up as a key. Empty text
// goes to number() too, which throws with the line's place.
double note_hertz(const Line& line, const std::string& note) {
    if (note.empty() || (note[0] >= '0' && note[0] <= '9')) return number(line, note);
    return hertz(key_of(note));
}

/// A note of the layer: when it begins, how loud it is, and its pitch as written.
struct Step {
    double start;
    double gain;
    std::string pitch;
};

/// "C5,E5,C5+E5+G5,-": one after another, several at once, a rest.
std::vector<Step> steps_of(const Line& line) {
    // A moment is what lies between two commas. "C5,E5" with times=2 becomes C5, E5, C5, E5, and
    // swell then runs over all four instead of starting again at each round.
    const std::vector<std::string> once = split(line.option("notes", "C5"), ',');
    std::vector<std::string> moments;
    for (int i = static_cast<int>(line.number("times", 1, 1, 200)); i > 0; --i)
        moments.insert(moments.end(), once.begin(), once.end());
    const double step = line.number("step", 0.1, 0.005, 5);
    const double swell = line.number("swell", 0, -40, 40);
    std::vector<Step> steps;
    for (std::size_t i = 0; i < moments.size(); ++i) {
        // A rest adds no step, but i counts on, so the notes after it still begin one step later.
        if (moments[i] == "-") continue;
        // The place of this moment from 0 for the first to 1 for the last; a single moment would
        // divide by zero and gets 0.
        const double part =
            moments.size() < 2 ? 0 : static_cast<double>(i) / static_cast<double>(moments.size() - 1);
        // The loudest end stays at gain 1 and the other end is lowered. Over three moments
        // swell=-12 gives 0, -6 and -12 decibels, and swell=12 gives -12, -6 and 0.
        const double gain = factor(swell * (swell < 0 ? part : part - 1));
        for (const std::string& pitch : split(moments[i], '+'))
            steps.push_back({step * static_cast<double>(i), gain, pitch});
    }
    return steps;
}

// The limits for attack and hold are made from the values read before them, so length, attack and
// hold must be read in this order. The tone is then reused for every step with only its pitch
// changed.
Audio synthesised(const Line& line, const std::string& voice, std::minstd_rand& random) {
    Tone tone;
    tone.length = line.number("length", 0.3, 0.005, 10);
    tone.attack = line.number("attack", 0.002, 0.0005, tone.length);
    tone.hold = line.number("hold", 0, 0, tone.length - tone.attack);
    if (line.options.contains("vibrato"))
        std::tie(tone.vibrato_hertz, tone.vibrato_depth) = pair(line, "vibrato");
    Audio audio;
    for (const Step& step : steps_of(line)) {
        tone.hertz = sweep(line, step.pitch, [&](const std::string& note) { return note_hertz(line, note); });
        // The generator moves on from note to note, so repeated notes of a noisy voice differ
        // slightly from each other.
        const Wave wave = play_voice(voice, tone, random);
        audio.mix({wave, wave}, samples(step.start), static_cast<float>(step.gain));
    }
    return audio;
}

/// Lets a sound that would ring on for seconds die away soon after its last note.
void fade_after(Audio& audio, double end) {
    constexpr double decibels_a_second = -60;
    const float fade = static_cast<float>(factor(decibels_a_second / sample_rate));
    // The gain shrinks by the same factor at each sample, which makes 60 decibels, or a
    // thousandth, after one second. It starts again at 1 for the second side, so both fade alike.
    // A sound that ends before that moment stays as it is.
    for (Wave* side : {&audio.left, &audio.right}) {
        float gain = 1;
        for (std::size_t i = samples(end); i < side->size(); ++i) (*side)[i] *= gain *= fade;
    }
}

Audio play_notes(const Line& line, const std::string& instrument, const Instruments& instruments) {
    std::vector<Note> notes;
    const double length = line.number("length", 0.3, 0.005, 10);
    for (const Step& step : steps_of(line)) {
        // Velocity follows the square root of the gain: gain 1 gives 95 and gain 0.25 gives 48. As
        // swell only lowers the gain, 95 is the most that comes out here.
        const int velocity = static_cast<int>(std::lround(95 * std::pow(step.gain, 0.5)));
        notes.push_back({step.start, length, key_of(step.pitch), velocity});
    }
    Audio audio = instruments.play(instrument, notes);
    // Steps come in the order of their start and all notes are equally long, so the last one also
    // ends last. A line with nothing but rests has no last note and fades from 0.
    fade_after(audio, notes.empty() ? 0 : notes.back().start + length);
    return audio;
}

// Refuses the options that only synthesised() reads. With "words" the instrument speaks, otherwise
// it plays the notes, and "step" has its own default and range for each. The result is scaled to a
// peak of 0.5; silence is left alone, because its peak of 0 can't be divided by.
Audio played(const Line& line, const std::string& instrument, const Instruments& instruments) {
    for (const char* key : {"attack", "hold", "vibrato"})
        if (line.options.contains(key))
            throw Mistake(line.place, std::string(key) + " is for synthetic voices only");
    Audio audio = line.options.contains("words") ? speak(instrument, line.option("words"),
                                                         line.number("step", 0.2, 0.05, 1), instruments)
                                                 : play_notes(line, instrument, instruments);
    // Instruments are recorded at many levels; synthetic voices reach about a half.
    if (audio.peak() > 0) audio.scale(0.5f / audio.peak());
    return audio;
}

// Only the ending counts. render_layer asks this first, so such a name is taken as a file before
// the voices are looked at.
bool is_recording(const std::string& voice) {
    return voice.ends_with(".ogg");
}

/// A recording lies beside the table.
std::string recording(const Line& line) {
    return read_file(line.place.file.parent_path() / line.words[1]);
}

// The filters run one after another as low, high, band, whatever their order in the line. With
// low=2000 and high=300 mainly the range between the two remains. Frequencies are read as plain
// numbers here, not as note names.
void filter(const Line& line, Audio& audio) {
    for (const auto& [key, kind] :
         {std::pair("low", Filter::low), {"high", Filter::high}, {"band", Filter::band}}) {
        if (!line.options.contains(key)) continue;
        const Sweep hertz =
            sweep(line, line.option(key), [&](const std::string& text) { return number(line, text); });
        for (Wave* side : {&audio.left, &audio.right}) apply_filter(*side, kind, hertz);
    }
}

Audio render_layer(const Line& line, const Instruments& instruments, std::minstd_rand& random) {
    if (line.words.size() != 2) throw Mistake(line.place, "a layer is one voice and its options");
    for (const auto& [key, value] : line.options)
        if (!known_options.contains(key)) throw Mistake(line.place, "there is no option " + key);
    const std::string& voice = line.words[1];
    if (line.options.contains("words") && !Instruments::knows(voice))
        throw Mistake(line.place, "only instruments speak words");
    if (!is_voice(voice) && !Instruments::knows(voice) && !is_recording(voice))
        throw Mistake(line.place, "there is no voice or instrument \"" + voice + "\"");

    // The checks above leave only known names, so whatever is neither a recording nor a voice must
    // be an instrument.
    Audio audio = is_recording(voice) ? decode_vorbis(recording(line))
                  : is_voice(voice)   ? synthesised(line, voice, random)
                                      : played(line, voice, instruments);
    filter(line, audio);
    // Both sides are folded into one before panning, so a stereo recording loses its own width
    // here. Echo and room come afterwards and thus keep to the side where the sound was placed.
    audio = placed(audio.middle(), line.number("pan", 0, -1, 1));
    if (line.options.contains("echo")) {
        // These limits also protect add_echo, which divides by the decibels of the amount: an
        // amount of 1 would be 0 decibels, and the repeats would never fade.
        const auto [seconds, amount] = pair(line, "echo");
        if (seconds <= 0 || seconds > 2 || amount <= 0 || amount > 0.9)
            throw Mistake(line.place, "an echo comes after up to 2 seconds and is from 0 to 0.9 as strong");
        add_echo(audio, seconds, amount);
    }
    // One number sets both length and strength: room=0.5 gives a tail of 0.85 seconds, mixed in at
    // half level under the unchanged sound.
    if (const double room = line.number("room", 0, 0, 1); room > 0)
        audio.mix(reverberation(audio, 0.5 + 0.7 * room), 0, static_cast<float>(room));
    audio.scale(static_cast<float>(line.number("gain", 1, 0, 4)));
    return audio;
}

}  // namespace

// For a recording the content of the file is added to its name, so the text changes when the file
// does. The checks for a second word are needed because a recipe can be asked for before
// render_layer has looked at the line.
std::string Effect::recipe() const {
    std::string recipe = name;
    for (const Line& layer : layers) {
        recipe += "\n" + (layer.words.size() > 1 ? layer.words[1] : "");
        for (const auto& [key, value] : layer.options) recipe += " " + key + "=" + value;
        if (layer.words.size() > 1 && is_recording(layer.words[1]))
            recipe += at(layer.place, [&] { return recording(layer); });
    }
    return recipe;
}

// Each effect gets the line that names it as its first layer, so none is without layers.
// render_effect relies on that when it takes layers[0].
std::vector<Effect> read_effects(const std::filesystem::path& file) {
    std::vector<Effect> effects;
    for (Line& line : read_table(file)) {
        if (line.words.empty())
            throw Mistake(line.place, "a line begins with the sound's name, or with + for a layer more");
        if (line.words[0] != "+")
            effects.push_back({line.words[0], {}});
        else if (effects.empty())
            throw Mistake(line.place, "there is no sound yet that this layer could belong to");
        // The line is moved away here, so nothing may read it after this.
        effects.back().layers.push_back(std::move(line));
    }
    return effects;
}

Audio render_effect(const Effect& effect, const Instruments& instruments) {
    // The fixed seed makes an effect sound the same each time it is rendered.
    std::minstd_rand random(7);
    Audio audio;
    for (const Line& layer : effect.layers)
        at(layer.place, [&] {
            const std::size_t start = samples(layer.number("at", 0, 0, 10));
            audio.mix(render_layer(layer, instruments, random), start);
        });
    // Loudness and looping belong to the whole effect and are taken from the line that names it.
    const Line& first = effect.layers[0];
    const double louder = first.number("loud", 0, -20, 6);
    return at(first.place, [&] {
        if (!first.options.contains("loop")) return master_effect(audio, louder);
        return master_loop(audio, first.number("loop", 0, 0.2, 10), louder);
    });
}

}  // namespace content
