#include "engine/platform/vibration.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {

int opened = 0;
int played = 0;

}  // namespace

// A motor in place of SDL's: the program's own functions come before those of its libraries.
extern "C" {
int SDL_NumHaptics() {
    return 1;
}
SDL_Haptic* SDL_HapticOpen(int) {
    ++opened;
    return reinterpret_cast<SDL_Haptic*>(&opened);
}
int SDL_HapticRumbleInit(SDL_Haptic*) {
    return 0;
}
int SDL_HapticRumblePlay(SDL_Haptic* motor, float strength, Uint32 milliseconds) {
    played += motor && strength > 0 && milliseconds > 0;
    return 0;
}
}

namespace vt {
namespace {

TEST(Vibration, EachCallRunsTheMotorOnce) {
    vibrate();
    EXPECT_EQ(played, 1);
    vibrate();
    EXPECT_EQ(played, 2);
    EXPECT_EQ(opened, 1);
}

}  // namespace
}  // namespace vt
