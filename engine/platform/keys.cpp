/*
 * Turns SDL key codes into lower-case names, and names as people write them into that same form.
 */
#include "engine/platform/keys.h"

#include <SDL.h>

#include <algorithm>
#include <cctype>

namespace vt {

std::string key_name(int sdl_key) {
    if (sdl_key == SDLK_AC_BACK) return "escape";
    std::string name = SDL_GetKeyName(sdl_key);
    std::transform(name.begin(), name.end(), name.begin(),
                   [](unsigned char letter) { return std::tolower(letter); });
    return name;
}

std::string key_called(const std::string& name) {
    // SDL's own name for this key is "AC Back", so plain "back" is matched here first.
    return key_name(SDL_strcasecmp(name.c_str(), "back") == 0 ? SDLK_AC_BACK
                                                              : SDL_GetKeyFromName(name.c_str()));
}

}  // namespace vt
