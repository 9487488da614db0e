/*
 * Synthesises single notes as waves of one channel. play_voice finds a voice by name in one table
 * and calls it with a Tone and a random generator. Steady shapes go through from_shape, which
 * combines the running Phase with the envelope; struck adds up fading sines, and plucked sends a
 * burst of noise round a ring. Only noise and pluck draw random numbers, so the other voices leave
 * the generator as it was.
 */
#include "tools/sound/effects/voices.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <numbers>
#include <vector>

namespace content {
namespace {

constexpr double turn = 2 * std::numbers::pi;

/// Rises softly, stays and then dies away evenly to a thousandth at the end, where it closes without a click.
double envelope(const Tone& tone, double time) {
    // Half a turn of a cosine leads from 0 to 1, so the start has no corner. With an attack of 0
    // this line is skipped and nothing is divided by it.
    if (time < tone.attack) return 0.5 - 0.5 * std::cos(std::numbers::pi * time / tone.attack);
    const double fall = tone.attack + tone.hold;
    if (time < fall) return 1;
    // At least a millisecond, so that there is no division by zero when attack and hold fill the
    // whole length.
    const double rest = std::max(tone.length - fall, 0.001);
    const double part = std::min((time - fall) / rest, 1.0);
    // A straight fade over the last 5 milliseconds, because a thousandth is not yet silence.
    // Halfway through the fall the other factor is about 0.032, which is 30 decibels down.
    const double end = std::min((1 - part) * rest / 0.005, 1.0);
    return std::pow(1000, -part) * end;
}

/// How far the wave has turned at each sample, in full turns.
class Phase {
  public:
    // Only a reference to the tone is kept, so the tone must outlive the phase.
    explicit Phase(const Tone& tone) : tone_(tone) {}
    // Must be called once for each sample in order, because the phase is a running sum. That keeps
    // the wave unbroken while its frequency moves; multiplying the time by the current frequency
    // would make it jump.
    double next(std::size_t i) {
        const double time = static_cast<double>(i) / sample_rate;
        const double bend = tone_.vibrato_depth * std::sin(turn * tone_.vibrato_hertz * time);
        step_ = tone_.hertz.at(time / tone_.length) * std::pow(2, bend / 12) / sample_rate;
        phase_ += step_;
        return phase_;
    }
    // The step of the latest next(), so it has to be read after that call.
    double step() const { return step_; }

  private:
    const Tone& tone_;
    double phase_ = 0;
    double step_ = 0;
};

/// Rounds a jump of the wave off, so that it doesn't grate at high pitches.
double rounded_jump(double phase, double step) {
    // Corrects one sample on either side of the wrap. For a saw this is -1 just after it and 1
    // just before it, so both sides meet at 0, and it fades to 0 one step away. Without it,
    // overtones above half the sample rate would fold back as false tones.
    if (phase < step) return phase /= step, phase + phase - phase * phase - 1;
    if (phase > 1 - step) return phase = (phase - 1) / step, phase * phase + phase + phase + 1;
    return 0;
}

// The shape gets the phase within the current turn, from 0 up to but not including 1, and the size
// of one step for rounding its jumps.
Wave from_shape(const Tone& tone, const std::function<double(double phase, double step)>& shape) {
    Wave wave(samples(tone.length));
    Phase phase(tone);
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const double at = phase.next(i);
        const double value = shape(at - std::floor(at), phase.step());
        wave[i] = static_cast<float>(value * envelope(tone, static_cast<double>(i) / sample_rate));
    }
    return wave;
}

double saw(double phase, double step) {
    return 2 * phase - 1 - rounded_jump(phase, step);
}

struct Partial {
    double ratio;  // to the note's frequency
    double gain;
    double life;  // its share of the note's length
};

/// A struck body: partials that die away one after another, the high ones first.
Wave struck(const Tone& tone, const std::vector<Partial>& partials) {
    Wave wave(samples(tone.length));
    for (const Partial& partial : partials) {
        // Partials near or above half the sample rate would fold back. For a bell at 4000 Hz the
        // one at 4.17 times, 16680 Hz, is left out, while 3.01 times still sounds.
        if (std::max(tone.hertz.from, tone.hertz.to) * partial.ratio > 15000) continue;
        Tone part = tone;
        part.length = tone.length * partial.life;
        // The phase takes the whole tone and only the envelope takes the shortened part, so a
        // sweep moves at the same pace in all partials.
        Phase phase(tone);
        for (std::size_t i = 0; i < samples(part.length) && i < wave.size(); ++i) {
            // The phase is multiplied before it wraps; with a ratio such as 3.01, wrapping it
            // first would make a jump at every turn.
            const double value = std::sin(turn * partial.ratio * phase.next(i));
            const double gain = partial.gain * envelope(part, static_cast<double>(i) / sample_rate);
            wave[i] += static_cast<float>(value * gain);
        }
    }
    return wave;
}

/// A string: a burst of noise that runs round and loses its high tones at every turn.
Wave plucked(const Tone& tone, std::minstd_rand& random) {
    const double period = sample_rate / tone.hertz.from - 0.5;
    const auto whole = static_cast<std::size_t>(period);
    const float part = static_cast<float>(period - static_cast<double>(whole));
    std::uniform_real_distribution<float> noise(-1, 1);
    // The furthest look back is whole + 1 samples, and the current sample needs a place as well.
    Wave string(whole + 2);
    float last = 0;
    // Each value goes only halfway to a new random one, which takes the sharpest edge off the
    // burst.
    for (float& value : string) value = last += 0.5f * (noise(random) - last);
    // The loss for one turn, such that all turns of the note together make a thousandth: 440 Hz
    // for 0.3 seconds is 132 turns, each at about 0.949.
    const auto loss = static_cast<float>(std::pow(1000, -1 / (tone.hertz.from * tone.length)));

    Tone body = tone;
    body.length *= 1.5;  // the string itself dies away
    Wave wave(samples(tone.length));
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const auto old = [&](std::size_t back) { return string[(i + string.size() - back) % string.size()]; };
        const float near = old(whole) + part * (old(whole + 1) - old(whole));
        const float far = old(whole - 1) + part * (old(whole) - old(whole - 1));
        // The first round plays the burst as it is. From then on the mean of two neighbouring
        // places is fed back, which weakens high tones more than low ones.
        const float value = i < whole + 2 ? string[i % string.size()] : loss * 0.5f * (near + far);
        string[i % string.size()] = value;
        wave[i] = value * static_cast<float>(envelope(body, static_cast<double>(i) / sample_rate));
    }
    return wave;
}

// The phase is ignored, so the pitch of a noise makes no difference; only its envelope does.
Wave noise(const Tone& tone, std::minstd_rand& random) {
    std::uniform_real_distribution<double> value(-1, 1);
    return from_shape(tone, [&](double, double) { return value(random); });
}

using Voice = std::function<Wave(const Tone&, std::minstd_rand&)>;

// Built at the first call and then kept. is_voice and play_voice share it, so a new entry is known
// to both.
const std::map<std::string, Voice>& voices() {
    static const std::map<std::string, Voice> voices{
        {"sine",
         [](const Tone& tone, auto&) {
             return from_shape(tone, [](double phase, double) { return std::sin(turn * phase); });
         }},
        {"triangle",
         [](const Tone& tone, auto&) {
             return from_shape(tone, [](double phase, double) { return 1 - 4 * std::abs(phase - 0.5); });
         }},
        {"square",
         [](const Tone& tone, auto&) {
             // Two saws half a turn apart leave -0.5 in the first half and 0.5 in the second. Both
             // edges are rounded because each saw rounds its own jump.
             return from_shape(tone, [](double phase, double step) {
                 return 0.5 * (saw(phase, step) - saw(phase < 0.5 ? phase + 0.5 : phase - 0.5, step));
             });
         }},
        {"saw", [](const Tone& tone, auto&) { return from_shape(tone, saw); }},
        {"noise", noise},
        {"pluck", plucked},
        {"bell",
         [](const Tone& tone, auto&) {
             // Each row is ratio, gain and life: the third partial sounds at 3.01 times the pitch,
             // with a gain of 0.1, for 0.45 of the length.
             return struck(
                 tone,
                 {{1, 0.6, 1}, {2, 0.25, 0.7}, {3.01, 0.1, 0.45}, {4.17, 0.07, 0.3}, {5.43, 0.04, 0.2}});
         }},
        {"glass",
         [](const Tone& tone, auto&) {
             return struck(tone, {{1, 0.7, 1}, {2.32, 0.16, 0.5}, {4.25, 0.08, 0.25}, {6.63, 0.03, 0.12}});
         }},
        {"wood", [](const Tone& tone, auto&) {
             return struck(tone, {{1, 0.75, 1}, {3.93, 0.2, 0.25}, {9.2, 0.06, 0.1}});
         }}};
    return voices;
}

}  // namespace

bool is_voice(const std::string& name) {
    return voices().contains(name);
}

// An unknown name throws std::out_of_range, so ask is_voice first.
Wave play_voice(const std::string& name, const Tone& tone, std::minstd_rand& random) {
    return voices().at(name)(tone, random);
}

}  // namespace content
