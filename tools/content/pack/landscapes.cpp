#include "tools/content/pack/landscapes.h"

#include <cstdint>
#include <nlohmann/json.hpp>

namespace content {
namespace {

/// CRC-32/MPEG-2.
std::uint32_t checksum(const std::string& text) {
    std::uint32_t sum = 0xFFFFFFFF;
    for (const char c : text) {
        sum ^= static_cast<std::uint32_t>(static_cast<std::uint8_t>(c)) << 24;
        for (int bit = 0; bit < 8; ++bit) sum = (sum << 1) ^ (sum & 0x80000000 ? 0x04C11DB7 : 0);
    }
    return sum;
}

}  // namespace

std::vector<Landscape> read_landscapes(const std::filesystem::path& folder) {
    std::vector<Landscape> landscapes;
    for (const auto& file : files_named(folder, "landscape.txt"))
        for (const Line& line : read_table(file)) {
            if (line.words.size() < 2 || !line.options.empty())
                throw Mistake(line.place, "a landscape object is \"ASSET BUNDLE [DEPENDENCY...]\"");
            for (const Landscape& other : landscapes)
                if (other.asset == line.words[0])
                    throw Mistake(line.place, other.asset + " is already at " + other.place.text());
            landscapes.push_back(
                {line.place, line.words[0], line.words[1], {line.words.begin() + 2, line.words.end()}});
        }
    return landscapes;
}

std::string bundle_index(const std::vector<Landscape>& landscapes) {
    nlohmann::ordered_json entries = nlohmann::ordered_json::array();
    for (const Landscape& landscape : landscapes)
        entries.push_back({{"Path", landscape.asset},
                           {"Crc", checksum(landscape.asset)},
                           {"ABName", landscape.bundle},
                           {"AssetName", landscape.object()},
                           {"ABDependce", landscape.dependencies}});
    return nlohmann::ordered_json{{"ABBase", entries}}.dump();
}

}  // namespace content
