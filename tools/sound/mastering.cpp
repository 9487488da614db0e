#include "tools/sound/mastering.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "tools/sound/filters.h"
#include "tools/sound/loudness.h"

namespace content {
namespace {

// All in LUFS. A small speaker plays every effect louder than the loudest moment of any piece.
constexpr double effect_loudness = -17, softest_effect_on_small_speaker = -21;
constexpr double loop_loudness = -21, softest_loop_on_small_speaker = -23;
constexpr double music_loudness = -25, loudest_music_on_small_speaker = -26;

constexpr double highest_peak = -2;  // decibels; the encoder may add a little
constexpr double most_lost_on_small_speaker = 6;

/// Makes a sound that loud, and louder where a small speaker would play it more softly than `softest`.
void level(Audio& audio, double wanted, double softest) {
    if (audio.peak() <= 0) throw std::runtime_error("nothing can be heard");
    const double now = burst_loudness(audio), small = burst_loudness(on_small_speaker(audio));
    audio.scale(static_cast<float>(factor(std::max(wanted - now, softest - small))));
    for (Wave* side : {&audio.left, &audio.right})
        soften_peaks(*side, static_cast<float>(factor(highest_peak)));
    if (now - small > most_lost_on_small_speaker || burst_loudness(on_small_speaker(audio)) < softest - 1)
        throw std::runtime_error(
            "a phone hardly plays it: add a layer above 550 Hz (noise will do), or let it last longer");
}

float height(const Audio& audio, std::size_t i) {
    return std::max(std::abs(audio.left[i]), std::abs(audio.right[i]));
}

/// Cuts what can't be heard off both ends.
void trim(Audio& audio) {
    const float peak = audio.peak();
    const auto start_level = static_cast<float>(peak * factor(-40));
    const auto end_level = static_cast<float>(peak * factor(-54));
    std::size_t start = 0, end = audio.size();
    while (start < end && height(audio, start) < start_level) ++start;
    while (end > start && height(audio, end - 1) < end_level) --end;
    start -= std::min(start, samples(0.001));
    for (Wave* side : {&audio.left, &audio.right}) {
        side->resize(end);
        side->erase(side->begin(), side->begin() + static_cast<std::ptrdiff_t>(start));
    }
}

void fade_ends(Audio& audio) {
    const std::size_t in = std::min(samples(0.001), audio.size()),
                      out = std::min(samples(0.03), audio.size());
    for (Wave* side : {&audio.left, &audio.right}) {
        for (std::size_t i = 0; i < in; ++i) (*side)[i] *= static_cast<float>(i) / static_cast<float>(in);
        for (std::size_t i = 0; i < out; ++i)
            (*side)[side->size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(out);
    }
}

/// The loudness around a moment of a loop, what is near counting most.
double loudness_around(const std::vector<double>& loudness, std::size_t middle, int reach) {
    double power = 0, weights = 0;
    const int size = static_cast<int>(loudness.size());
    for (int offset = -reach; offset <= reach; ++offset) {
        const double weight = reach + 1 - std::abs(offset);
        const int at = (static_cast<int>(middle) + offset + size * reach) % size;
        power += weight * std::pow(10, loudness[at] / 10);
        weights += weight;
    }
    return 10 * std::log10(power / weights + 1e-9);
}

/// Makes each part of a loop louder by its own number of decibels, and glides from one to the next.
void apply_gains(Audio& loop, const std::vector<double>& gains) {
    const double step = static_cast<double>(loop.size()) / static_cast<double>(gains.size());
    for (std::size_t i = 0; i < loop.size(); ++i) {
        const double at = static_cast<double>(i) / step;
        const auto before = static_cast<std::size_t>(at);
        const double part = at - static_cast<double>(before);
        const double gain = gains[before] * (1 - part) + gains[(before + 1) % gains.size()] * part;
        loop.left[i] *= static_cast<float>(factor(gain));
        loop.right[i] *= static_cast<float>(factor(gain));
    }
}

/// Takes away most of the differences between passages, slowly enough that no single note changes.
void even_out(Audio& loop) {
    constexpr int reach = 30;  // tenths of a second
    const std::vector<double> loudness = loudness_over_time(loop);
    std::vector<double> gains;
    for (std::size_t i = 0; i < loudness.size(); ++i)
        gains.push_back(-0.7 * std::max(loudness_around(loudness, i, reach), -50.0));
    apply_gains(loop, gains);
}

/// Holds the moments down in which a high note or a drum would drown effects on a small speaker.
void leave_room_for_effects(Audio& loop) {
    const std::vector<double> loudness = loudness_over_time(on_small_speaker(loop));
    const std::size_t size = loudness.size();
    std::vector<double> gains(size);
    for (std::size_t i = 0; i < size; ++i)
        for (const std::size_t near : {i + size - 1, i, i + 1})
            gains[i] = std::min(gains[i], loudest_music_on_small_speaker - loudness[near % size]);
    apply_gains(loop, gains);
}

void make_loud(Audio& music) {
    if (music.peak() <= 0) throw std::runtime_error("nothing can be heard");
    music.scale(static_cast<float>(factor(music_loudness - loudness(music))));
}

void take_rumble_away(Audio& audio) {
    for (Wave* side : {&audio.left, &audio.right}) apply_filter(*side, Filter::high, {40, 40});
}

}  // namespace

Audio master_effect(Audio audio, double louder) {
    take_rumble_away(audio);
    trim(audio);
    fade_ends(audio);
    level(audio, effect_loudness + louder, softest_effect_on_small_speaker);
    return audio;
}

Audio master_loop(Audio audio, double seconds, double louder) {
    take_rumble_away(audio);
    Audio loop;
    loop.resize(samples(seconds));
    loop.mix_round(audio);
    level(loop, loop_loudness + louder, softest_loop_on_small_speaker);
    return loop;
}

Audio master_music(Audio loop) {
    make_loud(loop);
    even_out(loop);
    make_loud(loop);
    leave_room_for_effects(loop);
    return loop;
}

}  // namespace content
