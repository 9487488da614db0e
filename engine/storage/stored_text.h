#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace vt {

/// The player's own files, as texts. What the disk refuses is held here, read from here, and written as soon
/// as it can be. A file that is there but can't be read is never replaced: what is written over it lasts as
/// long as the process.
struct StoredText {
    /// None where there is no such file, or, with a log line, where it can't be read.
    static std::optional<std::string> read(const std::filesystem::path& path);
    /// Whether the file holds the text now. `through_power_cuts` as in SafeFile::write.
    static bool write(const std::filesystem::path& path, const std::string& text,
                      bool through_power_cuts = true);

    /// Tries what is held once more: when it is time to, or at once.
    static void write_held(bool at_once);
    /// As new, for the next engine.
    static void forget();
};

}  // namespace vt
