#include "tools/sound/mastering.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "tools/sound/filters.h"
#include "tools/sound/loudness.h"

namespace content {
namespace {

constexpr double effect_loudness = -17;  // LUFS
constexpr double music_loudness = -22;   // stays behind the game
constexpr double highest_peak = -2;      // decibels; the encoder may add a little

void level(Audio& audio, double now, double wanted) {
    if (audio.peak() <= 0) throw std::runtime_error("nothing can be heard");
    audio.scale(static_cast<float>(std::min(factor(wanted - now), factor(highest_peak) / audio.peak())));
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
        power += weight * std::pow(10, loudness[static_cast<std::size_t>(at)] / 10);
        weights += weight;
    }
    return 10 * std::log10(power / weights + 1e-9);
}

/// Takes away most of the differences between passages, slowly enough that no single note changes.
void even_out(Audio& loop) {
    constexpr int reach = 30;  // tenths of a second
    const std::vector<double> loudness = loudness_over_time(loop);
    std::vector<double> gains;
    for (std::size_t i = 0; i < loudness.size(); ++i)
        gains.push_back(-0.7 * std::max(loudness_around(loudness, i, reach), -50.0));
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

}  // namespace

Audio master_effect(Audio audio, double louder) {
    for (Wave* side : {&audio.left, &audio.right}) apply_filter(*side, Filter::high, {40, 40});
    trim(audio);
    fade_ends(audio);
    level(audio, burst_loudness(audio), effect_loudness + louder);
    return audio;
}

Audio master_music(Audio loop) {
    level(loop, loudness(loop), music_loudness);
    even_out(loop);
    level(loop, loudness(loop), music_loudness);
    return loop;
}

}  // namespace content
