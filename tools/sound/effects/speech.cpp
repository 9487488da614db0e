#include "tools/sound/effects/speech.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace content {
namespace {

/// The five heights of a speaker's voice.
constexpr int keys[] = {72, 74, 76, 79, 81};
constexpr int middle_key = 76;

/// The heights through which a syllable goes, from 1 to 5.
using Contour = std::vector<int>;

std::vector<Contour> contours_of(const std::string& text) {
    std::vector<int> tones;
    std::istringstream stream(text);
    for (std::string syllable; std::getline(stream, syllable, ',');) {
        if (syllable.size() < 2 || syllable.back() < '0' || syllable.back() > '4')
            throw std::runtime_error("\"" + syllable + "\" has no tone: write syllables like hao3, or le0");
        tones.push_back(syllable.back() - '0');
    }
    std::vector<Contour> contours;
    for (std::size_t i = 0; i < tones.size(); ++i) {
        const bool last = i + 1 == tones.size();
        const int before = i > 0 ? tones[i - 1] : 0;
        switch (tones[i]) {
            case 1:
                contours.push_back({5, 5});
                break;
            case 2:
                contours.push_back({3, 5});
                break;
            case 3:  // it rises again only where the speaker takes time
                contours.push_back(last ? Contour{2, 1, 4} : Contour{2, 1});
                break;
            case 4:
                contours.push_back(last ? Contour{5, 1} : Contour{5, 3});
                break;
            default:  // light: it goes on from where the one before has led
                contours.push_back({before == 3 ? 4 : before == 4 ? 1 : 3});
        }
    }
    return contours;
}

/// Half steps above the middle key. It stays on each height for a while, or it would howl.
double height_at(const Contour& contour, double part) {
    const double at = std::clamp(part, 0.0, 1.0) * static_cast<double>(contour.size() - 1);
    const std::size_t from = static_cast<std::size_t>(at), to = std::min(from + 1, contour.size() - 1);
    const double between = std::clamp((at - static_cast<double>(from) - 0.3) / 0.4, 0.0, 1.0);
    const double glide = between * between * (3 - 2 * between);
    const auto key = [&](std::size_t i) { return keys[contour[i] - 1]; };
    return key(from) + glide * (key(to) - key(from)) - middle_key;
}

/// Plays a recorded note faster and slower, so that it follows the contour for that many seconds.
Wave bent(const Wave& note, const Contour& contour, double seconds) {
    Wave wave;
    for (double at = 0; at + 1 < static_cast<double>(note.size());) {
        const auto before = static_cast<std::size_t>(at);
        const float part = static_cast<float>(at - static_cast<double>(before));
        wave.push_back(note[before] * (1 - part) + note[before + 1] * part);
        const double now = static_cast<double>(wave.size()) / sample_rate;
        at += std::pow(2, height_at(contour, now / seconds) / 12);
    }
    return wave;
}

/// Lets go softly: winds stop at once, and voices never.
void end_after(Wave& wave, double seconds) {
    constexpr double fade = 0.05;
    wave.resize(std::min(wave.size(), samples(seconds + fade)));
    for (std::size_t i = samples(seconds); i < wave.size(); ++i) {
        const double part = static_cast<double>(i) / sample_rate - seconds;
        wave[i] *= static_cast<float>(std::max(1 - part / fade, 0.0));
    }
}

}  // namespace

Audio speak(const std::string& instrument, const std::string& syllables, double step,
            const Instruments& instruments) {
    const std::vector<Contour> contours = contours_of(syllables);
    const Wave note = instruments.play(instrument, {{0, 3 * step, middle_key, 95}}).middle();
    Audio audio;
    for (std::size_t i = 0; i < contours.size(); ++i) {
        const double length = i + 1 == contours.size() ? 1.5 * step : 0.85 * step;
        Wave wave = bent(note, contours[i], length);
        end_after(wave, length);
        audio.mix({wave, wave}, samples(step * static_cast<double>(i)));
    }
    return audio;
}

}  // namespace content
