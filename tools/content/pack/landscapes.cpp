/*
 * Reads the landscape tables below a folder into one list and writes that list out as the JSON
 * bundle index, an entry for each landscape in the order read. An asset path may occur just once
 * across all tables.
 */
#include "tools/content/pack/landscapes.h"

#include <nlohmann/json.hpp>

#include "engine/storage/crc32.h"

namespace content {

std::vector<Landscape> read_landscapes(const std::filesystem::path& folder) {
    std::vector<Landscape> landscapes;
    for (const auto& file : files_named(folder, "landscape.txt"))
        for (const Line& line : read_table(file)) {
            if (line.words.size() < 2 || !line.options.empty())
                throw Mistake(line.place, "a landscape object is \"ASSET BUNDLE [DEPENDENCY...]\"");
            for (const Landscape& other : landscapes)
                if (other.asset == line.words[0])
                    throw Mistake(line.place, other.asset + " is already at " + other.place.text());
            // The words from the third on are dependencies; with two words the list is empty.
            landscapes.push_back(
                {line.place, line.words[0], line.words[1], {line.words.begin() + 2, line.words.end()}});
        }
    return landscapes;
}

// The checksum is taken of the asset path's text, not of a file's content. ordered_json keeps the
// keys in the order given.
std::string bundle_index(const std::vector<Landscape>& landscapes) {
    nlohmann::ordered_json entries = nlohmann::ordered_json::array();
    for (const Landscape& landscape : landscapes)
        entries.push_back({{"Path", landscape.asset},
                           {"Crc", vt::CRC32::GetCRC32(landscape.asset)},
                           {"ABName", landscape.bundle},
                           {"AssetName", landscape.object()},
                           {"ABDependce", landscape.dependencies}});
    return nlohmann::ordered_json{{"ABBase", entries}}.dump();
}

}  // namespace content
