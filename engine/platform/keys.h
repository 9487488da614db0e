#pragma once

#include <string>

namespace vt {

/// The engine's name for a key of SDL's: lower case, "a", "space", "left", "back".
std::string key_name(int sdl_key);
bool is_key_name(const std::string& name);

}  // namespace vt
