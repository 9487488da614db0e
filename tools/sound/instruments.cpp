/*
 * Plays lists of notes on General MIDI instruments and drums through FluidSynth and returns them
 * as Audio. A name is sought among the drums and in the list of programs. play() turns the notes
 * into sorted strikes, renders the stretch up to each strike, sends it, and lets the end ring out.
 * Every call has a synthesiser of its own, so no note carries over. Making and deleting it happen
 * under a lock, while the rendering between runs without one, so that threads can work side by
 * side.
 */
#include "tools/sound/instruments.h"

#include <fluidsynth.h>
#include <algorithm>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <sstream>
#include <stdexcept>

namespace content {
namespace {

/// The General MIDI instruments, in the order of their programs.
constexpr const char* program_names = R"(
piano bright-piano electric-grand honky-tonk electric-piano chorus-piano harpsichord clavinet
celesta glockenspiel music-box vibraphone marimba xylophone tubular-bells dulcimer drawbar-organ
percussive-organ rock-organ church-organ reed-organ accordion harmonica bandoneon nylon-guitar
steel-guitar jazz-guitar clean-guitar muted-guitar overdriven-guitar distortion harmonics
acoustic-bass finger-bass picked-bass fretless-bass slap-bass slap-bass-2 synth-bass synth-bass-2
violin viola cello contrabass tremolo-strings pizzicato harp timpani strings slow-strings
synth-strings synth-strings-2 choir voice-oohs synth-voice orchestra-hit trumpet trombone tuba
muted-trumpet french-horn brass synth-brass synth-brass-2 soprano-sax alto-sax tenor-sax
baritone-sax oboe english-horn bassoon clarinet piccolo flute recorder pan-flute bottle shakuhachi
whistle ocarina square-lead saw-lead calliope chiffer charang solo-voice fifths bass-and-lead
fantasia warm-pad polysynth space-voice bowed-glass metal-pad halo-pad sweep-pad ice-rain soundtrack
crystal atmosphere brightness goblin echo-drops star-theme sitar banjo shamisen koto kalimba bagpipe
fiddle shanai tinkle-bell agogo steel-drum woodblock taiko tom synth-drum reverse-cymbal fret-noise
breath seashore bird telephone helicopter applause gunshot
)";

/// The program of that name, or none.
std::optional<int> program_of(const std::string& name) {
    // The position in the list is the program number, counted from 0: piano is 0 and bright-piano
    // 1. A name put in or taken out would shift all that follow. Line breaks count as spaces.
    std::istringstream names(program_names);
    std::string other;
    for (int program = 0; names >> other; ++program)
        if (other == name) return program;
    return std::nullopt;
}

/// The keys of the percussion kit that are worth a name.
const std::map<std::string, int> percussion{{"bass-drum", 36},
                                            {"side-stick", 37},
                                            {"snare", 38},
                                            {"clap", 39},
                                            {"hi-hat", 42},
                                            {"open-hat", 46},
                                            {"low-tom", 45},
                                            {"mid-tom", 47},
                                            {"high-tom", 50},
                                            {"crash", 49},
                                            {"ride", 51},
                                            {"tambourine", 54},
                                            {"splash", 55},
                                            {"cowbell", 56},
                                            {"bongo", 60},
                                            {"low-bongo", 61},
                                            {"conga", 63},
                                            {"low-conga", 64},
                                            {"cabasa", 69},
                                            {"maracas", 70},
                                            {"guiro", 73},
                                            {"claves", 75},
                                            {"high-block", 76},
                                            {"low-block", 77},
                                            {"muted-triangle-bell", 80},
                                            {"triangle-bell", 81},
                                            {"shaker", 82},
                                            {"sleigh-bells", 83},
                                            {"wind-chimes", 84},
                                            {"castanets", 85}};

// One event for the synthesiser, timed in samples from the start. Every note makes two: one that
// strikes the key and one that lets it go.
struct Strike {
    std::size_t at;
    int key;
    int velocity;  // 0 lets go
};

using Settings = std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)>;
using Synth = std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)>;

// The synthesiser takes these when it is created, so they must be set before that. The rate has to
// match sample_rate, because play() measures time by counting samples.
Settings make_settings() {
    Settings settings(new_fluid_settings(), delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", sample_rate);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.4);
    fluid_settings_setint(settings.get(), "synth.reverb.active", 0);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    // Samples are loaded when a program is chosen and not all at once with the file, which is why
    // play() still holds its lock while it chooses one.
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    return settings;
}

void append(Audio& audio, fluid_synth_t* synth, std::size_t count) {
    const std::size_t at = audio.size();
    audio.resize(at + count);
    // The pointers are taken only after resizing, which may have moved the data. The two sides are
    // separate arrays, so each is written from its own start in steps of 1.
    fluid_synth_write_float(synth, static_cast<int>(count), audio.left.data() + at, 0, 1,
                            audio.right.data() + at, 0, 1);
}

std::vector<Strike> strikes_of(const std::vector<Note>& notes) {
    std::vector<Strike> strikes;
    for (const Note& note : notes) {
        // Velocity is kept at 1 or more, since 0 stands for letting go and a very soft note would
        // otherwise be lost.
        strikes.push_back({samples(note.start), note.key, std::clamp(note.velocity, 1, 127)});
        strikes.push_back({samples(note.start + note.length), note.key, 0});
    }
    // Letting go comes first, so that a repeated note sounds again.
    std::sort(strikes.begin(), strikes.end(), [](const Strike& a, const Strike& b) {
        // Two notes of half a second on the same key, at 0 and at 0.5, meet at sample 22050. There
        // velocity 0 sorts first; the other way round, the release would cut off the note just
        // struck.
        return std::tuple(a.at, a.velocity, a.key) < std::tuple(b.at, b.velocity, b.key);
    });
    return strikes;
}

}  // namespace

// Asks whether there is a program, not which one, so piano counts as known although its number is
// 0.
bool Instruments::knows(const std::string& name) {
    return unpitched(name) || program_of(name);
}

bool Instruments::unpitched(const std::string& name) {
    return percussion.contains(name);
}

// The notes are taken by value because a drum overwrites their keys. An instrument that isn't
// known would play as program 0, so callers ask knows() first.
Audio Instruments::play(const std::string& instrument, std::vector<Note> notes) const {
    // The synthesiser's tables and its cache of samples are shared and not made for several threads.
    static std::mutex setup;
    std::unique_lock lock(setup);
    // The log functions belong to the whole process, so they are switched off once, at the first
    // call and under the lock.
    static const bool quiet = [] {
        for (const int level : {FLUID_ERR, FLUID_WARN, FLUID_INFO, FLUID_DBG})
            fluid_set_log_function(level, nullptr, nullptr);
        return true;
    }();
    static_cast<void>(quiet);
    const Settings settings = make_settings();
    // Declared after the settings and the lock, so that it goes first when an exception leaves
    // this method: the synthesiser is deleted while its settings still exist and the lock is still
    // held.
    Synth synth(new_fluid_synth(settings.get()), delete_fluid_synth);
    constexpr int choose_presets = 0;  // it would decode the samples of a piano each time
    if (fluid_synth_sfload(synth.get(), soundfont_.c_str(), choose_presets) < 0)
        throw std::runtime_error("can't load the instruments from " + soundfont_);
    const auto drum = percussion.find(instrument);
    // Channel 9, counted from 0, is the percussion channel of General MIDI. There the key selects
    // the drum, so every note gets the drum's key and loses its own pitch.
    const int channel = drum == percussion.end() ? 0 : 9;
    fluid_synth_program_change(synth.get(), channel, program_of(instrument).value_or(0));
    if (drum != percussion.end())
        for (Note& note : notes) note.key = drum->second;
    // The shared parts are done with for now; from here on only this call's own synthesiser is
    // used.
    lock.unlock();

    Audio audio;
    for (const Strike& strike : strikes_of(notes)) {
        // Renders up to the moment of the strike and only then sends it. The strikes are sorted
        // and the audio ends exactly at the one before, so the difference can't fall below 0; for
        // strikes at the same moment it is 0.
        append(audio, synth.get(), strike.at - audio.size());
        if (strike.velocity > 0)
            fluid_synth_noteon(synth.get(), channel, strike.key, strike.velocity);
        else
            fluid_synth_noteoff(synth.get(), channel, strike.key);
    }
    const std::size_t longest = audio.size() + samples(8);
    // The ringing is rendered in tenths of a second until no voice sounds, for 8 seconds at most,
    // as some sounds would go on much longer. Without notes no voice is active and the audio stays
    // empty.
    while (audio.size() < longest && fluid_synth_get_active_voice_count(synth.get()) > 0)
        append(audio, synth.get(), samples(0.1));
    // Deleting the synthesiser gives samples back to the shared cache, so it needs the lock again.
    lock.lock();
    synth.reset();
    return audio;
}

}  // namespace content
