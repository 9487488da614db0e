/*
 * Computes an MD5 digest as hexadecimal text. The input is copied and padded to whole 64-byte
 * blocks, and the blocks are folded one after another into a state of four words, so their order
 * matters. The final state is then written out byte by byte.
 */
#include "games/level_packs/framework/md5.h"

#include <array>
#include <bit>
#include <cmath>
#include <cstdint>

namespace vt::level_packs {
namespace {

using State = std::array<std::uint32_t, 4>;

constexpr std::size_t block_size = 64;

/// What each of the 64 steps adds: the fraction of a sine.
std::uint32_t constant(int step) {
    return static_cast<std::uint32_t>(std::floor(std::abs(std::sin(step + 1.0)) * 4294967296.0));
}

// Puts the lowest byte first whatever the machine's own order: bytes 01 02 03 04 give 0x04030201.
// The cast to unsigned keeps a byte from 0x80 up from filling the higher bits with its sign.
std::uint32_t word_at(std::string_view bytes, std::size_t index) {
    std::uint32_t word = 0;
    for (int i = 3; i >= 0; --i) word = word << 8 | static_cast<unsigned char>(bytes[index * 4 + i]);
    return word;
}

void take_block(State& state, std::string_view block) {
    constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    auto [a, b, c, d] = state;
    for (int step = 0; step < 64; ++step) {
        const int round = step / 16;
        const std::uint32_t mixed = round == 0   ? (b & c) | (~b & d)
                                    : round == 1 ? (d & b) | (~d & c)
                                    : round == 2 ? b ^ c ^ d
                                                 : c ^ (b | ~d);
        constexpr int factor[] = {1, 5, 3, 7};
        constexpr int offset[] = {0, 1, 5, 0};
        // Each round reads all 16 words in an order of its own: step 17 takes word (5 * 17 + 1) %
        // 16 = 6.
        const int word = (factor[round] * step + offset[round]) % 16;
        const std::uint32_t sum = a + mixed + constant(step) + word_at(block, word);
        a = d;
        d = c;
        c = b;
        b += std::rotl(sum, turns[round][step % 4]);
    }
    state = {state[0] + a, state[1] + b, state[2] + c, state[3] + d};
}

}  // namespace

std::string md5_text(std::string_view bytes) {
    std::string padded(bytes);
    padded += '\x80';
    while (padded.size() % block_size != block_size - 8) padded += '\0';
    // The length in bits, before padding, low byte first. A text of 56 bytes has no room left for
    // it after the 0x80, so it takes two blocks.
    for (int i = 0; i < 8; ++i) padded += static_cast<char>(bytes.size() * 8ull >> (8 * i));
    State state{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    for (std::size_t i = 0; i < padded.size(); i += block_size)
        take_block(state, std::string_view(padded).substr(i, block_size));
    std::string text;
    // Low byte first, but the high digit first within a byte: 0x67452301 is written as 01234567.
    for (const std::uint32_t word : state)
        for (int i = 0; i < 4; ++i)
            for (const int shift : {8 * i + 4, 8 * i}) text += "0123456789abcdef"[word >> shift & 15];
    return text;
}

}  // namespace vt::level_packs
