#pragma once

#include <string>

namespace vt {

/// The engine's name for a key of SDL's: lower case, "a", "space", "left". A phone's Back key is
/// "escape".
std::string key_name(int sdl_key);
/// The engine's name for the key that a person calls so, as "Q" or "Left"; empty when there is none.
std::string key_called(const std::string& name);

}  // namespace vt
