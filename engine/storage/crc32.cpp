/*
 * Computes a 32-bit CRC, highest bit first, a byte at a time through a table built at compile
 * time.
 */
#include "engine/storage/crc32.h"

#include <array>

namespace vt {
namespace {

constexpr std::array<std::uint32_t, 256> crcTable = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t byte = 0; byte < 256; ++byte) {
        std::uint32_t crc = byte << 24;
        for (int bit = 0; bit < 8; ++bit) crc = (crc << 1) ^ ((crc & 0x80000000u) ? 0x04C11DB7u : 0u);
        table[byte] = crc;
    }
    return table;
}();

}  // namespace

std::uint32_t CRC32::GetCRC32(std::string_view msg) {
    std::uint32_t crc = 0xFFFFFFFFu;
    // The cast keeps bytes from 0x80 up from turning negative, so the index stays within 0 to 255.
    // An empty message gives 0xFFFFFFFF.
    for (const char byte : msg) crc = crcTable[(crc >> 24) ^ static_cast<unsigned char>(byte)] ^ (crc << 8);
    return crc;
}

}  // namespace vt
