/*
 * Turns a written score into the audio of a loop. perform gives the notes of a part their seconds
 * and strength, render_part plays them on the instrument and sets the part's tone, loudness and
 * side, and render_score lays the parts over each other, adds the room and masters the sum. Notes
 * are expected to have a dynamic by then, as the score reader fills in. Chance comes from a seed
 * made of the part itself.
 */
#include "tools/sound/music/performance.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "tools/sound/filters.h"
#include "tools/sound/loudness.h"
#include "tools/sound/mastering.h"

namespace content {
namespace {

constexpr double grace_seconds = 0.075;

double seconds_at(const Score& score, int tick) {
    const int beat = tick / ticks_a_quarter;
    const double part = static_cast<double>(tick % ticks_a_quarter) / ticks_a_quarter;
    // The first half of a beat takes the share that swing names: at 0.6 the tick 480 falls on 0.6
    // of the beat, at 0.5 all is even. Whole beats stay where they are, so swing doesn't change
    // the loop's length.
    const double swung = part < 0.5 ? part * 2 * score.swing : 1 - (1 - part) * 2 * (1 - score.swing);
    return (beat + swung) * 60 / score.tempo;
}

/// What a player does without being told: leans on the beat, lets a phrase of four bars swell and high notes
/// sing.
double expression(const Score& score, const WrittenNote& note, double middle_key) {
    const int bar = score.measure.bar;
    const int in_bar = note.start % bar;
    const double beat = in_bar == 0 ? 4 : in_bar % ticks_a_quarter == 0 ? 0 : -4;
    // Rises from 0 to 1 after two bars and falls back by the fourth. Starts count from the
    // beginning of the score, not of a section.
    const double phrase = std::sin(std::numbers::pi * (note.start % (4 * bar)) / (4.0 * bar));
    return beat + 6 * phrase + std::clamp((note.key - middle_key) / 2, -5.0, 5.0) + note.accent;
}

double middle_key(const std::vector<WrittenNote>& notes) {
    double sum = 0;
    for (const WrittenNote& note : notes) sum += note.key;
    // At least 1, so that a part without notes gives 0 and no division by zero.
    return sum / static_cast<double>(std::max<std::size_t>(notes.size(), 1));
}

/// How long an instrument needs until a note is heard: strings and winds speak later than what is plucked.
double slowness(const std::string& instrument, int key, const Instruments& instruments) {
    const Wave note = instruments.play(instrument, {{0, 0.3, key, 70}}).middle();
    const std::size_t end = std::min(note.size(), samples(0.25));
    float peak = 0;
    for (std::size_t i = 0; i < end; ++i) peak = std::max(peak, std::abs(note[i]));
    std::size_t start = 0;
    while (start < end && std::abs(note[start]) < 0.4f * peak) ++start;
    return static_cast<double>(start) / sample_rate;
}

/// The instruments were recorded softly and from afar.
void add_light(Wave& wave) {
    // The filter changes what it is given, so it works on a copy and the wave keeps its lower
    // tones.
    Wave light = wave;
    apply_filter(light, Filter::high, {2500, 2500});
    for (std::size_t i = 0; i < wave.size(); ++i) wave[i] += 1.6f * light[i];
}

Audio render_part(const Score& score, const Part& part, const Instruments& instruments) {
    Wave wave = instruments.play(part.instrument, perform(score, part)).middle();
    apply_filter(wave, Filter::high, {35, 35});  // below lie no tones, only what eats up loudness
    if (part.low > 0) apply_filter(wave, Filter::low, {part.low, part.low});
    add_light(wave);
    // Parts are balanced by how loud they are heard, whatever the instrument's own level.
    const double now = loudness({wave, wave});
    // Peaks may stand 12 above the part's loudness, or 18 for unpitched instruments, so that their
    // strokes keep more of their attack.
    const double attack = Instruments::unpitched(part.instrument) ? 18 : 12;
    soften_peaks(wave, static_cast<float>(factor(now + attack)));
    Audio audio = placed(wave, part.pan);
    // Brings the part to -30 plus its level: one measured at -20 with a level of -3 is changed by
    // -13.
    audio.scale(static_cast<float>(factor(-30 + part.level - now)));
    return audio;
}

}  // namespace

std::vector<Note> perform(const Score& score, const Part& part) {
    // The seed depends on nothing but the part, so a rendering can be repeated. Each note draws
    // twice, first for time and then for strength; a further draw would change all notes after it.
    std::minstd_rand random(static_cast<unsigned>(part.name.size() * 31 + part.notes.size()));
    std::normal_distribution<double> late(0.008, 0.004), strength(0, 3);
    const double middle = middle_key(part.notes);
    std::vector<Note> notes;
    int tick = -1, in_chord = 0;
    for (const WrittenNote& written : part.notes) {
        // Notes with the same start that follow each other are one chord, and roll delays each a
        // little more than the one before.
        in_chord = written.start == tick && !written.grace ? in_chord + 1 : 0;
        tick = written.start;
        const double start = seconds_at(score, written.start) + written.graces * grace_seconds +
                             in_chord * part.roll + std::clamp(late(random), 0.0, 0.02);
        const double end = seconds_at(score, written.start + written.length);
        // The delays are in the start but not in the end, so a late note gets shorter instead of
        // ending late.
        const double length = written.grace ? grace_seconds : std::max(end - start, 0.05) * part.hold;
        // A written mf is 4 and gives 28 + 52 = 80, before expression and chance.
        const double velocity =
            28 + 13 * written.dynamic + expression(score, written, middle) + strength(random);
        notes.push_back(
            {start, length, written.key, static_cast<int>(std::lround(std::clamp(velocity, 15.0, 115.0)))});
    }
    return notes;
}

Audio render_score(const Score& score, const Instruments& instruments) {
    Audio loop;
    loop.resize(samples(seconds_at(score, score.length)));
    for (const Part& part : score.parts) {
        if (part.notes.empty()) continue;
        const int key = static_cast<int>(middle_key(part.notes));
        const std::size_t earlier = samples(slowness(part.instrument, key, instruments));
        // Starting this much before the loop's end puts the first note of a slow instrument on the
        // beat at the loop's start.
        loop.mix_round(render_part(score, part, instruments), loop.size() - earlier);
    }
    // Made from the sum of the parts, so they all stand in one room. It goes round as well, so its
    // tail lies over the start.
    loop.mix_round(reverberation(loop, 2.2), 0, static_cast<float>(score.room));
    return master_music(std::move(loop));
}

}  // namespace content
