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

}  // namespace

Audio master_effect(Audio audio, double louder) {
    for (Wave* side : {&audio.left, &audio.right}) apply_filter(*side, Filter::high, {40, 40});
    trim(audio);
    fade_ends(audio);
    level(audio, burst_loudness(audio), effect_loudness + louder);
    return audio;
}

Audio master_music(Audio audio) {
    level(audio, loudness(audio), music_loudness);
    return audio;
}

}  // namespace content
