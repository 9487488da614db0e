#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace vt {

/// Files that must never be lost or half written: saves, option files, preferences.
struct SafeFile {
    /// None where there is no such file. Throws where there is one that can't be read.
    static std::optional<std::string> read(const std::filesystem::path& path);
    /// Writes aside and renames, so that the file is either the old or the new one at any moment. Makes
    /// missing folders. False, and a log line, when the disk refuses. Surviving a power cut too costs
    /// milliseconds: leave it out for writes in the middle of a game.
    static bool write(const std::filesystem::path& path, std::string_view content,
                      bool through_power_cuts = true);
    /// Renames a damaged file to NAME.damaged, so that nothing is lost when a new one takes its place.
    static void keep_aside(const std::filesystem::path& path);
};

}  // namespace vt
