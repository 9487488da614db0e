#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/transform.h"

struct SDL_Window;

namespace vt {

/// What is drawn on: a window, or memory without a display; with its OpenGL ES 3 context. Created by the
/// engine.
class Surface {
  public:
    Surface(int width, int height, bool headless);
    ~Surface();
    Surface(const Surface&) = delete;
    Surface& operator=(const Surface&) = delete;

    static bool exists();
    static Surface& current();
    /// Tells surfaces apart: what lies on the GPU ends with the one that it was made for. 0: there
    /// is none.
    static int number();
    /// The current one's size in pixels; without one, the size that the engine was asked for.
    static vec2 screen_size();
    /// How much of the current one, in pixels, lies below cutouts and round corners: left, bottom, right,
    /// top. At most a quarter of the screen a side.
    static vec4 insets();
    void set_insets(vec4 insets) { insets_ = insets; }
    /// How many pixels of the current one's display make an inch; 0: unknown.
    static float dots_per_inch();
    /// In place of what the display reports.
    void set_dots_per_inch(float dots) { dots_per_inch_ = dots; }

    SDL_Window* window() const { return window_; }
    /// In pixels; it may change between frames.
    int width() const { return width_; }
    int height() const { return height_; }
    vec2 size() const { return {width_, height_}; }
    /// Width against height.
    float aspect() const { return static_cast<float>(width_) / static_cast<float>(height_); }

    /// How often the display shows a new picture, in a second; 0: unknown.
    int refresh_rate() const;

    /// Another size in pixels, without a display; a window's size is its user's.
    void resize(int width, int height);
    /// Whether it has the whole screen to itself, as on a phone.
    bool full_screen() const;

    /// The system gave the window a new, empty context: fills it again.
    void take_new_context();
    /// Takes the window's size anew; called between frames.
    void update_size();
    /// Shows what was drawn.
    void show();
    /// The finished frame.
    Pixels pixels() const;

  private:
    void open(int width, int height, bool headless, int samples);
    void close();

    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    int width_ = 0;
    int height_ = 0;
    int number_;
    vec4 insets_{0};
    float dots_per_inch_ = 0;
};

}  // namespace vt
