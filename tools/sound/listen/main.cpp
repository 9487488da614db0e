// For those who can't hear the sounds, or not now: says in numbers what each is like, and draws it.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>

#include "tools/content/road/workshop.h"
#include "tools/sound/listen/clashes.h"
#include "tools/sound/listen/spectrum.h"
#include "tools/sound/loudness.h"
#include "tools/sound/pitch.h"
#include "tools/sound/vorbis.h"

namespace content {
namespace {

constexpr const char* usage = R"(usage: listen SOUND.ogg... [PICTURE.png]
       listen PIECE.score...

Says of each sound: seconds and channels; peak, loudness of its strongest moment, the same from a phone's small
speaker (effects have -22 there and more, music less than -24), loudness of the whole, and the range from soft to
loud passages, in decibels; milliseconds until it is heard; the middle of its frequencies in hertz; how hard it
clicks when it loops (1 and less is none); its strongest notes. The picture shows waves and frequencies over time.
Of scores it says how long they are and where two parts rub.
)";

/// Where the middle of the sound's energy lies: below 1500 Hz it is warm, above 4000 Hz it is sharp.
double centre_hertz(const Wave& wave) {
    double weighted = 0, sum = 0;
    // Steps of half a spectrum make neighbouring windows overlap, so what one fades out at its
    // edge the next one hears in full.
    for (std::size_t at = 0; at < wave.size(); at += spectrum_size / 2) {
        const std::vector<float> spectrum = spectrum_at(wave, at);
        // Starts at 1 because the strength at 0 Hz is a constant offset, not a tone.
        for (std::size_t i = 1; i < spectrum.size(); ++i) {
            const double power = std::pow(spectrum[i], 2);
            weighted += power * static_cast<double>(i) * sample_rate / spectrum_size;
            sum += power;
        }
    }
    // Silence has no power to divide by and gives 0.
    return sum > 0 ? weighted / sum : 0;
}

// Twelve keys to the octave, counted from key 69 at 440 Hz: 880 Hz gives 69 + 12 = 81. The
// frequency must be above 0, which melody ensures by skipping the lowest steps.
std::string note_name(double hertz) {
    return name_of(static_cast<int>(std::lround(69 + 12 * std::log2(hertz / 440))));
}

/// The strongest note at each moment, as far as it changes.
std::string melody(const Wave& wave) {
    std::string notes, last;
    float loudest = 0;
    for (std::size_t at = samples(0.03); at < wave.size(); at += samples(0.05)) {
        const std::vector<float> spectrum = spectrum_at(wave, at);
        const auto peak = std::max_element(spectrum.begin() + 3, spectrum.end());
        loudest = std::max(loudest, *peak);
        // Moments below a tenth of the loudest peak so far are passed over. They leave `last`
        // alone, so a note that returns after such a gap isn't written again.
        if (*peak < loudest / 10) continue;
        const std::string note =
            note_name(static_cast<double>(peak - spectrum.begin()) * sample_rate / spectrum_size);
        if (note != last) notes += " " + note;
        last = note;
    }
    // Cut to 57 characters and three dots, 60 in all, to keep the table's lines short.
    return notes.size() > 60 ? notes.substr(0, 57) + "..." : notes;
}

/// How much harder the wave jumps from its end to its start than it does anywhere near.
double seam(const Wave& wave) {
    // How sharply the wave bends at a sample, from it and the two before it, wrapping round the
    // ends. A straight slope gives 0, a sudden step from 0 to 0.5 gives 0.5.
    const auto bend = [&](std::size_t i) {
        const auto at = [&](std::size_t back) { return wave[(i + wave.size() - back) % wave.size()]; };
        return std::abs(at(0) - 2 * at(1) + at(2));
    };
    // The sharpest bend within a hundredth of a second on either side is the measure. Starting
    // three samples away keeps the seam itself out of it.
    float near = 3e-4f;  // softer clicks can't be heard
    for (std::size_t i = 0; i < samples(0.01); ++i)
        near = std::max({near, bend(wave.size() - 3 - i), bend(3 + i)});
    // Only these two bends take in samples from both sides of the seam.
    return std::max({bend(0), bend(1)}) / near;
}

/// Milliseconds until the sound has a tenth of its greatest height.
double delay(const Audio& audio) {
    // A peak of 0 makes the limit 0 as well, so the search stops at the first sample and the delay
    // is 0.
    const float tenth = audio.peak() / 10;
    std::size_t i = 0;
    while (i < audio.size() && std::max(std::abs(audio.left[i]), std::abs(audio.right[i])) < tenth) ++i;
    return 1000.0 * static_cast<double>(i) / sample_rate;
}

/// Decibels between the softest and the loudest passage of three seconds.
double range(const Audio& audio) {
    const std::vector<double> loudness = loudness_over_time(audio);
    // Thirty steps of a tenth of a second; the window moves on by five, half a second.
    constexpr std::size_t length = 30;
    double softest = 0, loudest = -100;
    // The strict comparison leaves out the last step, which is partly or wholly filled up with
    // silence and would pass for a soft passage.
    for (std::size_t i = 0; i + length < loudness.size(); i += 5) {
        double power = 0;
        // Decibels can't be averaged directly, so each goes back to a power first. The root below
        // turns the mean into a height, which is what decibels takes.
        for (std::size_t k = i; k < i + length; ++k) power += std::pow(10, loudness[k] / 10) / length;
        softest = std::min(softest, decibels(std::sqrt(power)));
        loudest = std::max(loudest, decibels(std::sqrt(power)));
    }
    // A sound too short for a single window still has the starting values, -100 and 0, and comes
    // out as 0.
    return std::max(loudest - softest, 0.0);
}

// The widths and the order of the columns must match the heading that listen prints.
void describe(const std::string& name, const Audio& audio) {
    const Wave wave = audio.middle();
    std::printf("%-16s %8.3f %2d %6.1f %7.1f %7.1f %7.1f %6.1f %6.1f %7.0f %6.2f %s\n", name.c_str(),
                audio.seconds(), audio.mono() ? 1 : 2, decibels(audio.peak()), burst_loudness(audio),
                burst_loudness(on_small_speaker(audio)), loudness(audio), range(audio), delay(audio),
                centre_hertz(wave), seam(wave), melody(wave).c_str());
}

// Rows of 160 pixels, one for each sound, with three bytes a pixel: 40 lines of wave, 116 of
// frequencies and 4 left black as a gap.
struct Picture {
    static constexpr int width = 1200, row = 160, wave_height = 40;
    std::vector<unsigned char> pixels;

    explicit Picture(std::size_t rows) : pixels(rows * row * width * 3) {}

    // Runs from black over purple and red to yellow: 0.25 gives (127, 0, 63), 0.5 gives (255, 0,
    // 127) and 1 gives (255, 255, 0). The place isn't checked, so callers must stay inside the
    // picture.
    void set(std::size_t x, std::size_t y, float brightness) {
        const float value = std::clamp(brightness, 0.0f, 1.0f);
        unsigned char* pixel = &pixels[(y * width + x) * 3];
        pixel[0] = static_cast<unsigned char>(255 * std::min(1.0f, value * 2));
        pixel[1] = static_cast<unsigned char>(255 * std::max(0.0f, value * 2 - 1));
        pixel[2] = static_cast<unsigned char>(255 * (value < 0.5f ? value : 1 - value));
    }
};

/// A row of the picture: the wave's height, and below it all frequencies from 60 Hz to 15 kHz over time.
void draw(Picture& picture, std::size_t row, const Wave& wave, std::size_t longest) {
    const std::size_t top = row * Picture::row;
    // All rows share one time scale: a sound half as long as the longest fills 600 of the 1200
    // columns. `longest` must not be 0.
    const std::size_t columns = wave.size() * Picture::width / longest;
    for (std::size_t x = 0; x < columns; ++x) {
        const std::size_t from = x * wave.size() / columns, to = (x + 1) * wave.size() / columns;
        float height = 0;
        for (std::size_t i = from; i < to; ++i) height = std::max(height, std::abs(wave[i]));
        // Bars grow from the bottom of the strip; a height of 0.5 lights the lines below the 20th.
        for (std::size_t y = 0; y < Picture::wave_height; ++y)
            picture.set(x, top + y, 1 - static_cast<float>(y) / Picture::wave_height < height ? 0.9f : 0.0f);

        const std::vector<float> spectrum = spectrum_at(wave, (from + to) / 2);
        constexpr std::size_t height_left = Picture::row - Picture::wave_height - 4;
        for (std::size_t y = 0; y < height_left; ++y) {
            const double hertz = 15000 * std::pow(60.0 / 15000, static_cast<double>(y) / height_left);
            const float strength = spectrum[hertz * spectrum_size / sample_rate];
            // Full strength is brightest, and 75 decibels below it is black.
            picture.set(x, top + Picture::wave_height + y, static_cast<float>(1 + decibels(strength) / 75));
        }
    }
}

bool listen(const std::vector<std::string>& files, const std::string& picture_file) {
    std::vector<Audio> sounds;
    std::printf("%-16s %8s %2s %6s %7s %7s %7s %6s %6s %7s %6s %s\n", "sound", "seconds", "ch", "peak",
                "burst", "phone", "whole", "range", "delay", "centre", "seam", "strongest notes");
    for (const std::string& file : files) {
        sounds.push_back(decode_vorbis(read_file(file)));
        describe(std::filesystem::path(file).stem(), sounds.back());
    }
    if (picture_file.empty() || sounds.empty()) return true;
    // Starts at 1 so that draw doesn't divide by 0 when every sound is empty.
    std::size_t longest = 1;
    for (const Audio& sound : sounds) longest = std::max(longest, sound.size());
    Picture picture(sounds.size());
    for (std::size_t row = 0; row < sounds.size(); ++row) draw(picture, row, sounds[row].middle(), longest);
    return stbi_write_png(picture_file.c_str(), Picture::width,
                          static_cast<int>(sounds.size()) * Picture::row, 3, picture.pixels.data(),
                          Picture::width * 3) != 0;
}

}  // namespace
}  // namespace content

int main(int count, char** arguments) {
    std::vector<std::string> files(arguments + 1, arguments + count);
    std::string picture;
    // A picture counts only as the last argument. If it is the only one, no files remain and the
    // usage is shown.
    if (!files.empty() && files.back().ends_with(".png")) picture = files.back(), files.pop_back();
    if (files.empty()) {
        std::fputs(content::usage, stderr);
        return 2;
    }
    // The first file decides how all of them are read, so scores and sounds can't be mixed in one
    // call.
    if (files[0].ends_with(".score"))
        return content::run_tool([&] {
            for (const std::string& file : files) content::print_clashes(file);
            return true;
        });
    return content::run_tool([&] { return content::listen(files, picture); });
}
