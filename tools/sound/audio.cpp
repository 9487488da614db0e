/*
 * Holds the arithmetic on stereo sound: mixing one sound into another, scaling, finding the peak,
 * folding to one wave and placing a wave between the sides. Both sides must stay equally long,
 * since the loops index them together. Nothing limits the sums, so mixing can go beyond full
 * scale; peak() shows how far.
 */
#include "tools/sound/audio.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace content {

void Audio::resize(std::size_t size) {
    left.resize(size);
    right.resize(size);
}

void Audio::mix(const Audio& other, std::size_t at, float gain) {
    if (size() < at + other.size()) resize(at + other.size());
    for (std::size_t i = 0; i < other.size(); ++i) {
        left[at + i] += gain * other.left[i];
        right[at + i] += gain * other.right[i];
    }
}

void Audio::mix_round(const Audio& other, std::size_t at, float gain) {
    for (std::size_t i = 0; i < other.size(); ++i, ++at) {
        // Wraps to the start instead of growing: in 100 samples, 98 and 99 are followed by 0 and
        // 1.
        if (at >= size()) at = 0;
        left[at] += gain * other.left[i];
        right[at] += gain * other.right[i];
    }
}

void Audio::scale(float gain) {
    for (Wave* side : {&left, &right})
        for (float& value : *side) value *= gain;
}

float Audio::peak() const {
    float peak = 0;
    for (const Wave* side : {&left, &right})
        for (const float value : *side) peak = std::max(peak, std::abs(value));
    return peak;
}

Wave Audio::middle() const {
    Wave wave = left;
    for (std::size_t i = 0; i < wave.size(); ++i) wave[i] = (wave[i] + right[i]) / 2;
    return wave;
}

Audio placed(const Wave& wave, double pan) {
    if (pan == 0) return {wave, wave};
    // Turns pan -1 to 1 into 0 to 90 degrees, so the squares of both factors add up to 2
    // everywhere.
    const double angle = (pan + 1) * std::numbers::pi / 4;
    Audio audio{wave, wave};
    for (float& value : audio.left) value *= static_cast<float>(std::cos(angle) * std::numbers::sqrt2);
    for (float& value : audio.right) value *= static_cast<float>(std::sin(angle) * std::numbers::sqrt2);
    return audio;
}

double decibels(double factor) {
    // The floor keeps silence at -200 instead of minus infinity.
    return 20 * std::log10(std::max(factor, 1e-10));
}

double factor(double decibels) {
    return std::pow(10, decibels / 20);
}

}  // namespace content
