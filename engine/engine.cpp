/*
 * Builds the engine, runs its frames and takes it down. The systems and the world take turns in a
 * fixed order within `frame`, and pass time to each other through the shared `Clocks`, whose
 * `step` means the fixed step during fixed steps and the frame's otherwise.
 */
#include "engine/engine.h"

#include <random>
#include <stdexcept>
#include <utility>

#include "engine/scene/clocks.h"
#include "engine/scene/random.h"
#include "engine/scene/scene_loader.h"
#include "engine/scene/world.h"
#include "engine/systems.h"

namespace vt {
namespace {

Engine* current_engine = nullptr;

}  // namespace

// Kept here so that the header does not need the world's.
struct Engine::Inner {
    World world;
};

Engine::Engine(EngineOptions options) : options_(std::move(options)) {
    if (current_engine) throw std::logic_error("one engine lives at a time");
    // Set before the systems are made, so that they can reach the engine through `current()`.
    current_engine = this;
    // Clocks, wanted scenes and random numbers are not members and would otherwise carry over from
    // an engine before.
    Clocks::current() = {};
    SceneLoader::forget();
    Random::seed(options_.seed ? options_.seed : std::random_device{}());
    try {
        add_systems(*this);
        inner_ = std::make_unique<Inner>();
    } catch (...) {
        // Without a window, say: the application may try again.
        shut_down();
        // The destructor does not run when a constructor throws, and a `current_engine` left set
        // would refuse the next attempt.
        throw;
    }
}

Engine::~Engine() {
    shut_down();
}

// The world goes first, while its systems still live; then the systems, last added first, as later
// ones may rely on earlier ones. It also works on a half-built engine.
void Engine::shut_down() {
    inner_.reset();
    while (!systems_.empty()) systems_.pop_back();
    current_engine = nullptr;
}

// Call it only while an engine lives.
Engine& Engine::current() {
    return *current_engine;
}

void Engine::frame(double seconds) {
    World& world = inner_->world;
    Clocks& clocks = Clocks::current();

    for (const auto& system : systems_) system->begin_frame();
    SceneLoader::load_wanted();

    clocks.begin_frame(seconds);
    const float frame_step = clocks.step;
    while (clocks.take_fixed_step()) {
        clocks.step = clocks.fixed_step;
        world.fixed_step();
        for (const auto& system : systems_) system->fixed_step();
        world.sequences().resume_due(Sequences::Phase::fixed_step);
    }
    // Whatever follows in the frame reads `step` as the whole frame's again.
    clocks.step = frame_step;

    world.start_pending();  // a press in a scene's first frame finds what it hits started
    for (const auto& system : systems_) system->point();
    world.frame();
    for (const auto& system : systems_) system->animate();
    world.late_frame();
    for (const auto& system : systems_) system->draw();
    for (const auto& system : systems_) system->after_draw();
    world.end_of_frame();
    for (const auto& system : systems_) system->end_frame();
}

void Engine::reset_for_run() {
    Clocks::current().reset_for_run();
    for (const auto& system : systems_) system->reset_for_run();
}

void Engine::pause(bool paused) {
    if (paused == paused_) return;
    // Set before the calls, so that `paused()` already gives the new state in them. Components
    // come before systems.
    paused_ = paused;
    visit_components([&](Component& component) {
        World::guarded(component, "on_application_pause", [&] { component.on_application_pause(paused); });
        return true;
    });
    for (const auto& system : systems_) system->pause(paused);
}

}  // namespace vt
