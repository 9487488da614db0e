#pragma once

#include <cstddef>
#include <vector>

namespace content {

constexpr int sample_rate = 44100;

/// A sample count from seconds.
constexpr std::size_t samples(double seconds) {
    return seconds <= 0 ? 0 : static_cast<std::size_t>(seconds * sample_rate + 0.5);
}

/// One channel, -1 to 1.
using Wave = std::vector<float>;

/// Two channels of equal length.
struct Audio {
    Wave left, right;

    std::size_t size() const { return left.size(); }
    void resize(std::size_t size);
    double seconds() const { return static_cast<double>(size()) / sample_rate; }
    bool mono() const { return left == right; }

    /// Adds another piece from `at` on and grows as needed.
    void mix(const Audio& other, std::size_t at = 0, float gain = 1);
    /// Adds another piece to a loop: what sounds on after the end lies over the start.
    void mix_round(const Audio& other, std::size_t at = 0, float gain = 1);
    void scale(float gain);
    float peak() const;
    /// Both sides in one.
    Wave middle() const;
};

/// The same on both sides, or more on one: -1 is left, 1 is right.
Audio placed(const Wave& wave, double pan);

double decibels(double factor);
double factor(double decibels);

}  // namespace content
