#pragma once

#include <cstdint>
#include <string_view>

namespace vt {

/// CRC-32/MPEG-2: most significant bit first, begins with all ones, no final inversion.
struct CRC32 {
    static std::uint32_t GetCRC32(std::string_view msg);
};

}  // namespace vt
