#pragma once

#include <string>

namespace vt {

/// The option files: built-in texts with a saved copy each, which holds the player's choices.
struct PathUtil {
    /// The file's current text. The first read makes the saved copy; a build that ships another version
    /// replaces it and keeps the player's choices. One that can't be read is replaced, too, and kept beside
    /// it. Throws when there is no such built-in text.
    static std::string readStringFile(const std::string& fileName);
    /// Puts the built-in text in the place of a saved copy that is of no use, which is kept beside it; the
    /// text.
    static std::string restoreStringFile(const std::string& fileName);
    /// Writes the saved copy.
    static void writeStringFile(const std::string& fileName, const std::string& content);
};

}  // namespace vt
