#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/content/road/table.h"

namespace content {

/// A landscape object: a game without a scene of its own, found through the bundle index.
struct Landscape {
    Place place;
    std::string asset;  ///< its asset path, such as "Assets/Perfabs/Landscape/Pop_Landscape.prefab"
    std::string bundle;
    std::vector<std::string> dependencies;

    /// The object template's name: the asset's file name without extension.
    std::string object() const { return std::filesystem::path(asset).stem(); }
};

/// All lines "ASSET BUNDLE [DEPENDENCY...]" of the files "landscape.txt" below a folder.
std::vector<Landscape> read_landscapes(const std::filesystem::path& folder);

/// The bundle index: what the hub finds landscape objects by.
std::string bundle_index(const std::vector<Landscape>& landscapes);

}  // namespace content
