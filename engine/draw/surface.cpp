/*
 * Opens a window with an OpenGL ES 3 context through SDL, or an offscreen one without a display,
 * and answers questions about the screen. One surface at a time is the current one; the static
 * methods read from it, and most have an answer for when there is none. The size is kept in
 * `width_` and `height_`, which change only in `update_size`.
 */
#include "engine/draw/surface.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <string>
#include <utility>

#include "engine/draw/gpu_part.h"
#include "engine/engine.h"

namespace vt {
namespace {

Surface* current_surface = nullptr;
// Counts up and is never reset, so a later surface has a different number from an earlier one. 0
// stands for no surface.
int surfaces_made = 0;

constexpr int edge_samples = 4;  // smooth the edges of models, lines and turned sprites

[[noreturn]] void fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

/// Without a GPU, smooth edges would cost half the frame rate.
bool draws_in_software() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe") ||
                    std::strstr(name, "SwiftShader"));
}

}  // namespace

Surface::Surface(int width, int height, bool headless) : number_(++surfaces_made) {
    if (headless) {
        // SDL picks its video driver when the subsystem starts, so the hints must come first.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // else Ctrl-C only tells the window that isn't there
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no video");
    // SDL reads these when it creates the window and the context; set later, they would have no
    // effect on them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    open(width, height, headless, headless ? 0 : edge_samples);
    // The renderer's name can be asked only once there is a context. So the window opens with
    // smooth edges first, and is replaced if the answer is a software renderer.
    if (!headless && draws_in_software()) {
        close();
        open(width, height, headless, 0);
    }
    if (!headless) SDL_GL_SetSwapInterval(1);
    current_surface = this;
    update_size();
}

Surface::~Surface() {
    current_surface = nullptr;
    close();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Surface::open(int width, int height, bool headless, int samples) {
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
    Uint32 flags = SDL_WINDOW_OPENGL;
    if (!headless) flags |= SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (!headless && Engine::current().options().full_screen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    window_ = SDL_CreateWindow("", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    // Some drivers have no format with this many samples. The second try asks for 0, so this calls
    // itself only once.
    if (!window_ && samples > 0) return open(width, height, headless, 0);
    if (!window_) fail("no window");
    context_ = SDL_GL_CreateContext(window_);
    if (!context_) fail("no OpenGL ES 3");
}

void Surface::close() {
    if (context_) SDL_GL_DeleteContext(context_);
    if (window_) SDL_DestroyWindow(window_);
}

bool Surface::exists() {
    return current_surface != nullptr;
}
Surface& Surface::current() {
    return *current_surface;
}
int Surface::number() {
    return current_surface ? current_surface->number_ : 0;
}

vec2 Surface::screen_size() {
    if (current_surface) return current_surface->size();
    return {Engine::current().options().width, Engine::current().options().height};
}

vec4 Surface::insets() {
    if (!current_surface) return vec4(0);
    // Each side gives up a quarter at most, so half of the screen always remains: of 1000 pixels
    // across, 250 on either side and 500 between.
    const vec2 most = current_surface->size() * 0.25f;
    return glm::clamp(current_surface->insets_, vec4(0), vec4(most, most));
}

float Surface::dots_per_inch() {
    if (!current_surface) return 0;
    if (current_surface->dots_per_inch_ > 0) return current_surface->dots_per_inch_;
    // SDL gives a negative index when it can't tell the display; the first one is asked then.
    const int display = std::max(SDL_GetWindowDisplayIndex(current_surface->window_), 0);
    float across = 0, down = 0;
    return SDL_GetDisplayDPI(display, nullptr, &across, &down) == 0 ? (across + down) / 2 : 0;
}

int Surface::refresh_rate() const {
    // Starts at zero, so that an unknown rate comes back as 0.
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window_), 0), &mode);
    return mode.refresh_rate;
}

void Surface::resize(int width, int height) {
    // The new window comes first and takes over the context before the old one goes, so textures
    // and programs survive. If it can't be made, the old window stays as it was. The kept size
    // changes only with the next `update_size`.
    SDL_Window* window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
    if (!window) fail("no other size");
    SDL_GL_MakeCurrent(window, context_);
    SDL_DestroyWindow(std::exchange(window_, window));
}

bool Surface::full_screen() const {
    return SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN;
}

void Surface::take_new_context() {
    // Expects the new context to be current already; the GPU parts are then made anew in it.
    context_ = SDL_GL_GetCurrentContext();
    GpuPart::make_all();
}

void Surface::update_size() {
    SDL_GL_GetDrawableSize(window_, &width_, &height_);
    // At least 1, so that a window without any area doesn't lead to divisions by 0.
    width_ = std::max(width_, 1);
    height_ = std::max(height_, 1);
}

void Surface::show() {
    SDL_GL_SwapWindow(window_);
    // Without a display nothing else makes the driver work off what it was told, and it would keep all
    // frames.
    glFlush();
}

Pixels Surface::pixels() const {
    Pixels pixels{width_, height_, {}};
    pixels.bytes.resize(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_) * 4);
    // Reads from the framebuffer that is bound, and has to come before `show`, since swapping
    // leaves the back buffer undefined. OpenGL starts with the bottom row, hence the turning over.
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
    pixels.turn_over();
    return pixels;
}

}  // namespace vt
