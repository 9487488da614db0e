/*
 * Turns sound into loudness in three stages: weighted filters each side, powers averages the
 * squares over short steps, and windows_of joins four neighbouring steps into overlapping windows.
 * loudness averages the windows that aren't pauses, while burst_loudness takes the strongest one.
 * loudness_over_time uses the bare steps.
 */
#include "tools/sound/loudness.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "tools/sound/filters.h"

namespace content {
namespace {

/// The two filters of the standard: what the head does to high tones, and how weakly ears take low ones.
Wave weighted(const Wave& wave) {
    struct Stage {
        std::array<double, 3> b;
        std::array<double, 2> a;
    };
    constexpr std::array<Stage, 2> stages{{{{1.5308412300503478, -2.6509799951547297, 1.1690790799215869},
                                            {-1.6636551132560204, 0.7125954280732254}},
                                           {{0.9995600645425144, -1.999120129085029, 0.9995600645425144},
                                            {-1.989169673629796, 0.9891990357870394}}}};
    Wave out = wave;
    for (const Stage& stage : stages) {
        // Each stage and each side starts from silence; the last two inputs and outputs are all a
        // filter remembers.
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (float& value : out) {
            const double x = value;
            const double y =
                stage.b[0] * x + stage.b[1] * x1 + stage.b[2] * x2 - stage.a[0] * y1 - stage.a[1] * y2;
            x2 = x1, x1 = x, y2 = y1, y1 = y;
            value = static_cast<float>(y);
        }
    }
    return out;
}

double lufs(double power) {
    // The floor keeps the logarithm finite: complete silence gives about -120.7.
    return -0.691 + 10 * std::log10(std::max(power, 1e-12));
}

/// The mean power of both sides in each step of that length; the last one is filled with silence.
std::vector<double> powers(const Audio& audio, double seconds) {
    const std::size_t step = samples(seconds);
    // The extra step takes the samples left over, and is empty when the length divides evenly.
    std::vector<double> powers(audio.size() / step + 1);
    for (const Wave* side : {&audio.left, &audio.right}) {
        const Wave wave = weighted(*side);
        // The sides are added, not averaged, so the same wave on both counts 3 decibels more than
        // on one.
        for (std::size_t i = 0; i < wave.size(); ++i)
            powers[i / step] += static_cast<double>(wave[i]) * static_cast<double>(wave[i]);
    }
    for (double& power : powers) power /= static_cast<double>(step);
    return powers;
}

/// The means of four steps each.
std::vector<double> windows_of(const std::vector<double>& steps) {
    std::vector<double> windows;
    for (std::size_t i = 0; i + 3 < steps.size(); ++i)
        windows.push_back((steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) / 4);
    return windows;
}

double mean_above(const std::vector<double>& powers, double threshold) {
    double sum = 0;
    int count = 0;
    for (const double power : powers)
        if (power > threshold) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

}  // namespace

double loudness(const Audio& audio) {
    constexpr double silence = 1.17e-7;  // -70 LUFS
    std::vector<double> steps = powers(audio, 0.1);
    steps.resize(std::max<std::size_t>(steps.size() - 1, 4));  // whole ones, and one window at least
    const std::vector<double> windows = windows_of(steps);
    // Two passes: the mean of all windows above silence, then the mean of those above a tenth of
    // it, which is 10 decibels lower. Pauses therefore don't pull a piece down.
    return lufs(mean_above(windows, mean_above(windows, silence) / 10));
}

double burst_loudness(const Audio& audio) {
    std::vector<double> steps = powers(audio, 0.05);
    // Three silent steps let even the shortest sound fill a window. One that lasts a single step
    // counts a quarter of its power, 6 decibels less.
    steps.resize(steps.size() + 3);
    const std::vector<double> windows = windows_of(steps);
    return lufs(*std::max_element(windows.begin(), windows.end()));
}

Audio on_small_speaker(Audio audio) {
    for (Wave* side : {&audio.left, &audio.right}) apply_filter(*side, Filter::high, {550, 550});
    return audio;
}

std::vector<double> loudness_over_time(const Audio& audio) {
    std::vector<double> steps = powers(audio, 0.1);
    for (double& step : steps) step = lufs(step);
    return steps;
}

}  // namespace content
