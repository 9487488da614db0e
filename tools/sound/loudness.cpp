#include "tools/sound/loudness.h"

#include <algorithm>
#include <array>
#include <cmath>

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
    return -0.691 + 10 * std::log10(std::max(power, 1e-12));
}

/// The mean power of both sides in windows of that length, at every quarter of it.
std::vector<double> powers(const Audio& audio, double seconds) {
    const std::size_t step = samples(seconds / 4);
    std::vector<double> steps(audio.size() / step + 4);
    for (const Wave* side : {&audio.left, &audio.right}) {
        const Wave wave = weighted(*side);
        for (std::size_t i = 0; i < wave.size(); ++i)
            steps[i / step] += static_cast<double>(wave[i]) * static_cast<double>(wave[i]);
    }
    std::vector<double> windows;
    for (std::size_t i = 0; i + 3 < steps.size(); ++i)
        windows.push_back((steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) /
                          (4 * static_cast<double>(step)));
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
    std::vector<double> windows = powers(audio, 0.4);
    const std::size_t whole = audio.size() / samples(0.1);  // the last ones reach beyond the end
    if (whole > 3) windows.resize(whole - 3);
    return lufs(mean_above(windows, mean_above(windows, silence) / 10));
}

double burst_loudness(const Audio& audio) {
    const std::vector<double> windows = powers(audio, 0.2);
    return lufs(*std::max_element(windows.begin(), windows.end()));
}

}  // namespace content
