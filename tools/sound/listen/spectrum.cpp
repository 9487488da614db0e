/*
 * Measures which frequencies sound around a moment. spectrum_at cuts out a stretch centred there,
 * fades its edges with a Hann window and hands it to transform, whose results it scales to the
 * heights of sine waves.
 */
#include "tools/sound/listen/spectrum.h"

#include <cmath>
#include <complex>
#include <numbers>

namespace content {
namespace {

/// The discrete Fourier transform, in place.
void transform(std::vector<std::complex<float>>& values) {
    const std::size_t size = values.size();
    // Puts the values in bit-reversed order, which the doubling below relies on; of 8 values, 1
    // swaps with 4 and 3 with 6. The size must be a power of two.
    for (std::size_t i = 1, j = 0; i < size; ++i) {
        std::size_t bit = size / 2;
        for (; j & bit; bit /= 2) j ^= bit;
        j ^= bit;
        if (i < j) std::swap(values[i], values[j]);
    }
    for (std::size_t length = 2; length <= size; length *= 2) {
        const auto root = std::polar(1.0, -2 * std::numbers::pi / static_cast<double>(length));
        for (std::size_t start = 0; start < size; start += length) {
            std::complex<double> turn = 1;
            for (std::size_t i = start; i < start + length / 2; ++i, turn *= root) {
                const std::complex<float> odd = values[i + length / 2] * std::complex<float>(turn);
                values[i + length / 2] = values[i] - odd;
                values[i] += odd;
            }
        }
    }
}

}  // namespace

std::vector<float> spectrum_at(const Wave& wave, std::size_t middle) {
    std::vector<std::complex<float>> values(spectrum_size);
    for (std::size_t i = 0; i < spectrum_size; ++i) {
        const std::size_t at = middle + i - spectrum_size / 2;  // wraps far beyond the end before the start
        const double window =
            0.5 - 0.5 * std::cos(2 * std::numbers::pi * static_cast<double>(i) / spectrum_size);
        // Places outside the wave stay 0, so moments near its ends are measured with silence
        // around them.
        if (at < wave.size()) values[i] = wave[at] * static_cast<float>(window);
    }
    transform(values);
    std::vector<float> strengths(spectrum_size / 2);
    // The window halves a sine and the transform splits it in two: height 1 arrives as 1024 of
    // 4096, and this makes it 1 again.
    for (std::size_t i = 0; i < strengths.size(); ++i) strengths[i] = std::abs(values[i]) * 4 / spectrum_size;
    return strengths;
}

}  // namespace content
