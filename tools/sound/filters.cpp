/*
 * Shapes waves that have already been made: a filter that can sweep, a limiter for peaks, an echo
 * and a reverberation. The first three change what they are given, and the echo also makes it
 * longer. The reverberation leaves its input alone and returns only the answer of the room, which
 * the caller mixes in. It is built from Delay and Diffuser, whose rings carry the sound from
 * sample to sample.
 */
#include "tools/sound/filters.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <numeric>
#include <span>

namespace content {
namespace {

/// A line that gives back what went in some samples ago.
class Delay {
  public:
    // The ring starts silent. It needs a length of at least 1, since oldest() reads it without a
    // check.
    explicit Delay(std::size_t length) : ring_(length) {}
    float oldest() const { return ring_[at_]; }
    // Overwrites the place that oldest() reads, so the old value has to be fetched first in each
    // round. What is put in comes out after exactly as many puts as the ring is long.
    void put(float value) {
        ring_[at_] = value;
        at_ = at_ + 1 == ring_.size() ? 0 : at_ + 1;
    }

  private:
    Wave ring_;
    std::size_t at_ = 0;
};

/// Smears a click out without changing the colour of what is heard.
class Diffuser {
  public:
    explicit Diffuser(std::size_t length) : delay_(length) {}
    // The same 0.6 going back and forward makes this an all-pass filter, which leaves every
    // frequency as strong as before. A single 1 comes out as -0.6 at once, then 0.64 and 0.384,
    // one delay apart.
    float operator()(float in) {
        const float old = delay_.oldest();
        const float inner = in + 0.6f * old;
        delay_.put(inner);
        return old - 0.6f * inner;
    }

  private:
    Delay delay_;
};

}  // namespace

// Halfway from 200 to 800 lies 400, not 500, which the ear takes as the middle. The first case
// also spares a sweep of zeros from dividing 0 by 0.
double Sweep::at(double part) const {
    return from == to ? from : from * std::pow(to / from, std::clamp(part, 0.0, 1.0));
}

void apply_filter(Wave& wave, Filter filter, Sweep hertz, double sharpness) {
    // A state variable filter, which stays calm while its frequency moves.
    constexpr std::size_t block = 32;
    // s1 and s2 are the filter's memory and must last through the whole wave; starting them again
    // at a block would click.
    double g = 0, s1 = 0, s2 = 0;
    const double k = 1 / sharpness;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        if (i % block == 0) {
            const double part = static_cast<double>(i) / static_cast<double>(wave.size());
            // The tangent grows without limit towards half the sample rate, so the frequency is
            // held at 19845 Hz or below. It is renewed every 32 samples.
            g = std::tan(std::numbers::pi * std::clamp(hertz.at(part), 10.0, 0.45 * sample_rate) /
                         sample_rate);
        }
        // The low and band outputs of this same sample depend on high as well; this is that
        // equation solved for high, so no sample of delay enters the loop.
        const double high = (wave[i] - (g + k) * s1 - s2) / (1 + g * (g + k));
        const double band = g * high + s1;
        const double low = g * band + s2;
        s1 = g * high + band;
        s2 = g * band + low;
        // The factor k brings the band to full level at its centre, whatever the sharpness.
        const double out = filter == Filter::low ? low : filter == Filter::high ? high : band * k;
        wave[i] = static_cast<float>(out);
    }
}

void soften_peaks(Wave& wave, float height) {
    constexpr std::size_t block = 44, reach = 3;  // the gain begins to fall three milliseconds before a peak
    // One gain for each block of 44 samples, with room for the block after the last, which the
    // blending at the end also reads. A peak of 0.8 under a height of 0.5 needs 0.625.
    std::vector<float> needed(wave.size() / block + 2, 1);
    for (std::size_t i = 0; i < wave.size(); ++i)
        if (std::abs(wave[i]) > height)
            needed[i / block] = std::min(needed[i / block], height / std::abs(wave[i]));

    const auto around = [&](const std::vector<float>& gains, std::size_t i) {
        // Cuts the window off at both ends; the inner min keeps the unsigned index from wrapping
        // below 0.
        const std::size_t from = i - std::min(i, reach), to = std::min(i + reach + 1, gains.size());
        return std::span(gains).subspan(from, to - from);
    };
    std::vector<float> least(needed.size()), smooth(needed.size());
    // The least gain is spread over three blocks each way before averaging. So all that is
    // averaged for a peak's own block is already low enough, and the mean is too.
    for (std::size_t i = 0; i < needed.size(); ++i) least[i] = std::ranges::min(around(needed, i));
    for (std::size_t i = 0; i < needed.size(); ++i) {
        const auto gains = around(least, i);
        smooth[i] = std::accumulate(gains.begin(), gains.end(), 0.0f) / static_cast<float>(gains.size());
    }
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const float part = static_cast<float>(i % block) / block;
        wave[i] *= smooth[i / block] * (1 - part) + smooth[i / block + 1] * part;
    }
}

void add_echo(Audio& audio, double seconds, double amount) {
    const std::size_t delay = samples(seconds);
    // Enough repeats to fall by 50 decibels: at 0.5, about 6 decibels each, that makes 9. The
    // amount must lie between 0 and 1, both excluded.
    const int repeats = static_cast<int>(std::ceil(-50 / decibels(amount)));
    audio.resize(audio.size() + delay * static_cast<std::size_t>(repeats));
    const float gain = static_cast<float>(amount);
    // Reads what this loop has itself written, so one pass forward makes all repeats: 0.5, 0.25,
    // 0.125 and so on.
    for (Wave* side : {&audio.left, &audio.right})
        for (std::size_t i = delay; i < side->size(); ++i) (*side)[i] += gain * (*side)[i - delay];
}

Audio reverberation(const Audio& audio, double seconds) {
    // Eight delay lines that feed each other, with high tones fading sooner. Their lengths share no factors.
    constexpr std::array<std::size_t, 8> lengths{1201, 1499, 1759, 2063, 2389, 2719, 3083, 3449};
    constexpr std::size_t lines = lengths.size();
    std::vector<Delay> delays(lengths.begin(), lengths.end());
    std::array<float, lines> gains{}, damped{};
    // A longer line is passed less often and so must lose more each time for all to fall by 60
    // decibels together. Over 0.85 seconds the line of 1201 keeps about 0.80.
    for (std::size_t n = 0; n < lines; ++n)
        gains[n] =
            static_cast<float>(factor(-60.0 * static_cast<double>(lengths[n]) / (seconds * sample_rate)));
    // Other lengths on each side make left and right differ, which gives the room its width.
    std::array<Diffuser, 4> left{Diffuser(142), Diffuser(379), Diffuser(107), Diffuser(277)};
    std::array<Diffuser, 4> right{Diffuser(151), Diffuser(353), Diffuser(113), Diffuser(263)};
    // The room answers after 661 samples, about 15 milliseconds.
    Delay before_left(661), before_right(661);

    Audio room;
    room.resize(audio.size() + samples(seconds));
    for (std::size_t i = 0; i < room.size(); ++i) {
        float in_left = before_left.oldest(), in_right = before_right.oldest();
        before_left.put(i < audio.size() ? audio.left[i] : 0);
        before_right.put(i < audio.size() ? audio.right[i] : 0);
        for (Diffuser& diffuser : left) in_left = diffuser(in_left);
        for (Diffuser& diffuser : right) in_right = diffuser(in_right);

        float sum = 0;
        for (std::size_t n = 0; n < lines; ++n) {
            // Moves only 0.55 of the way to the new value, so high tones lose more on every trip.
            damped[n] += 0.55f * (delays[n].oldest() * gains[n] - damped[n]);
            sum += damped[n];
        }
        float out_left = 0, out_right = 0;
        for (std::size_t n = 0; n < lines; ++n) {
            const float in = n % 2 == 0 ? in_left : in_right;
            // Each line gets its own value less a quarter of the sum. This mixes the lines without
            // changing their total energy: a lone 1 becomes 0.75 and seven times -0.25. The sum
            // must be complete before the first put, hence two loops.
            delays[n].put(in + damped[n] - sum * (2.0f / lines));
            (n % 2 == 0 ? out_left : out_right) += n % 4 < 2 ? damped[n] : -damped[n];
        }
        room.left[i] = 0.35f * out_left;
        room.right[i] = 0.35f * out_right;
    }
    return room;
}

}  // namespace content
