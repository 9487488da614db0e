/*
 * Empties SDL's event queue once per call and turns each event of interest into a call on the
 * engine, the surface or the input feed. Positions are converted to the surface's size with y
 * counted from the bottom. Mouse and fingers share one numbering of pointers, so the input feed
 * takes both through the same press, move and release.
 */
#include "engine/platform/window_events.h"

#include <SDL.h>

#include "engine/draw/gpu_part.h"
#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/platform/keys.h"

namespace vt {
namespace {

/// The mouse counts in the window's points, which may be coarser than pixels, from the top left.
vec2 mouse_position(int x, int y) {
    // They start at 1 so that the division holds even if SDL leaves them unset.
    int width = 1, height = 1;
    SDL_GetWindowSize(Surface::current().window(), &width, &height);
    // In a window of 800 by 600 points, (200, 150) is the share (0.25, 0.75); on a surface of 1600
    // by 1200 that is (400, 900).
    const vec2 share(static_cast<float>(x) / static_cast<float>(width),
                     1 - static_cast<float>(y) / static_cast<float>(height));
    return share * Surface::current().size();
}

vec2 finger_position(const SDL_TouchFingerEvent& finger) {
    // SDL gives fingers as fractions of the window from 0 to 1, so its size isn't needed.
    return vec2(finger.x, 1 - finger.y) * Surface::current().size();
}

/// The mouse is pointer 0.
int finger_id(const SDL_TouchFingerEvent& finger) {
    // The low 16 bits plus 1 give 1 to 65536, which never meets the mouse's 0.
    return 1 + static_cast<int>(finger.fingerId & 0xffff);
}

}  // namespace

bool take_window_events(Engine& engine) {
    // Quitting returns at once and leaves later events in the queue.
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
            case SDL_QUIT:
                return false;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) engine.pause(true);
                if (event.window.event == SDL_WINDOWEVENT_RESTORED) engine.pause(false);
                break;
            case SDL_APP_DIDENTERBACKGROUND:
                GpuPart::copy_all();
                break;
            case SDL_RENDER_DEVICE_RESET:
                Surface::current().take_new_context();
                break;
            case SDL_MOUSEWHEEL:
                // A flipped wheel reports the opposite sign, so y = 2 is passed on as -2.
                if (event.wheel.which != SDL_TOUCH_MOUSEID)
                    InputFeed::wheel(static_cast<float>(event.wheel.y) *
                                     (event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1.0f : 1.0f));
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_RIGHT)
                    InputFeed::right_button(true, mouse_position(event.button.x, event.button.y));
                // SDL also reports touches as a mouse with this id. Without the test, a finger
                // would press twice: under its own number and as pointer 0.
                if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                    InputFeed::press(0, mouse_position(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.which != SDL_TOUCH_MOUSEID)
                    InputFeed::move(0, mouse_position(event.motion.x, event.motion.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_RIGHT)
                    InputFeed::right_button(false, mouse_position(event.button.x, event.button.y));
                if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                    InputFeed::release(0, mouse_position(event.button.x, event.button.y));
                break;
            case SDL_FINGERDOWN:
                InputFeed::press(finger_id(event.tfinger), finger_position(event.tfinger));
                break;
            case SDL_FINGERMOTION:
                InputFeed::move(finger_id(event.tfinger), finger_position(event.tfinger));
                break;
            case SDL_FINGERUP:
                InputFeed::release(finger_id(event.tfinger), finger_position(event.tfinger));
                break;
            case SDL_KEYDOWN:
#ifdef __ANDROID__
                // When the game doesn't take the key, no key_down is sent for it; its key-up event
                // still reaches key_up below.
                if (event.key.keysym.sym == SDLK_AC_BACK && !Input::takes_escape()) {
                    SDL_AndroidBackButton();  // the activity's own answer: it leaves
                    break;
                }
#endif
                // SDL repeats this event while a key is held, and the repeats are passed on too.
                InputFeed::key_down(key_name(event.key.keysym.sym));
                break;
            case SDL_KEYUP:
                InputFeed::key_up(key_name(event.key.keysym.sym));
                break;
            default:
                break;
        }
    }
    return true;
}

}  // namespace vt
