#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace vt {

class System;

/// Small values that outlive the process, in one store for all games. Reading and writing are cheap enough
/// for every frame; the file is written at the end of a frame with a change, a few times a second at most,
/// and at pause and exit.
class Preferences {
  public:
    static int integer(std::string_view key, int otherwise = 0);
    static float real(std::string_view key, float otherwise = 0);
    static std::string text(std::string_view key, std::string_view otherwise = {});
    static void set(std::string_view key, int value);
    static void set(std::string_view key, float value);
    static void set(std::string_view key, std::string_view value);
    static void set(std::string_view key, const char* value) { set(key, std::string_view(value)); }
    static bool has(std::string_view key);
    static void remove(std::string_view key);
    static void remove_all();
    /// Writes what has changed now.
    static void save();
};

std::unique_ptr<System> make_storage_system();

}  // namespace vt
