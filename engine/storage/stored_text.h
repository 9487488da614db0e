#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

namespace vt {

/// The player's own files, as texts. What the disk refuses is held here, read from here, and written as soon
/// as it can be. A file that is there but can't be read is never replaced: what is written over it lasts as
/// long as the process.
struct StoredText {
    /// None where there is no such file, or, with a log line, where it can't be read.
    static std::optional<std::string> read(const std::filesystem::path& path);
    /// Whether the file holds the text now, also after a power cut: that takes milliseconds.
    static bool write(const std::filesystem::path& path, const std::string& text);

    /// Costs no frame in the middle of a game. The next pause, or the end, makes the file safe from power
    /// cuts and copies it.
    static void write_in_play(const std::filesystem::path& path, const std::string& text);
    /// Hands over the file's text, or where `take` doesn't find it whole, that of its copy. A damaged file is
    /// kept aside. False where neither is whole.
    static bool read_or_copy(const std::filesystem::path& path,
                             const std::function<bool(const std::string&)>& take);
    /// With its copy; false where there is no such file.
    static bool remove(const std::filesystem::path& path);

    /// Does now what is due at a pause.
    static void make_safe();
    /// Tries what is held once more: when it is time to, or at once.
    static void write_held(bool at_once);
    /// As new, for the next engine.
    static void forget();
};

}  // namespace vt
