#include "engine/platform/vibration.h"

#include <SDL.h>

namespace vt {
namespace {

/// The device's own motor is the first one; none where there is no such thing.
SDL_Haptic* open_motor() {
    if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return nullptr;
    SDL_Haptic* motor = SDL_NumHaptics() > 0 ? SDL_HapticOpen(0) : nullptr;
    return motor && SDL_HapticRumbleInit(motor) == 0 ? motor : nullptr;
}

}  // namespace

void vibrate() {
    constexpr float strength = 1;
    constexpr Uint32 milliseconds = 300;
    static SDL_Haptic* const motor = open_motor();
    if (motor) SDL_HapticRumblePlay(motor, strength, milliseconds);
}

}  // namespace vt
