#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace vt {

/// A part of the engine that takes its turn in every frame: drawing, UI, physics, motion, sound, input.
/// The order of a frame: begin_frame of all, scene load, then for each fixed step due on_fixed_step of
/// components and fixed_step of all systems; `point` (the pointer, UI before the world); on_frame of
/// components, sequences and delayed calls; `animate` (tweens and clips); on_late_frame; `draw` and
/// `after_draw`; end-of-frame sequences; destruction; end_frame.
class System {
  public:
    virtual ~System() = default;
    virtual void begin_frame() {}
    virtual void fixed_step() {}
    virtual void point() {}
    virtual void animate() {}
    virtual void draw() {}
    virtual void after_draw() {}
    virtual void end_frame() {}
    /// The host starts a run: everything that a game may have changed goes back to its default.
    virtual void reset_for_run() {}
    /// The application went to the background, or came back.
    virtual void pause(bool) {}
};

struct EngineOptions {
    int width = 1024;
    int height = 768;
    bool headless = false;     // draws off screen, plays to a null device
    bool full_screen = false;  // a window without the system's bars
    bool draw_unseen =
        false;               // headless: also those frames of which no picture is taken (to measure drawing)
    int draw_every = 1;      // headless: one in so many frames of which no picture is taken is drawn
    bool visible = true;     // false: no drawing surface and no sound device at all (rules and logic tests)
    std::uint64_t seed = 0;  // 0: from the clock
    std::filesystem::path assets;  // the built content
    std::filesystem::path data;    // the application's persistent data folder
};

/// The whole engine. One lives at a time; everything in this namespace acts on it.
class Engine {
  public:
    explicit Engine(EngineOptions options);
    ~Engine();

    const EngineOptions& options() const { return options_; }
    static Engine& current();

    /// One frame that takes `seconds` of real time. Long pauses count as a tenth of a second.
    void frame(double seconds);

    /// As new for the next run: time scale 1, volume 1, fixed step, gravity, frame rate, quality and touch
    /// state.
    void reset_for_run();

    /// A game asks to end the application; the program around the engine reads it.
    void quit() { quitting_ = true; }
    bool quitting() const { return quitting_; }

    /// The application goes to the background or comes back: stored values are written, sound stops.
    void pause(bool paused);
    bool paused() const { return paused_; }

    /// Adds a system after those that are there.
    void add(std::unique_ptr<System> system) { systems_.push_back(std::move(system)); }

  private:
    struct Inner;

    void shut_down();

    EngineOptions options_;
    std::vector<std::unique_ptr<System>> systems_;
    std::unique_ptr<Inner> inner_;
    bool quitting_ = false;
    bool paused_ = false;
};

}  // namespace vt
