/*
 * Ties the engine to its input: lines that are commands or host messages, and a Hand whose presses
 * were queued. In a window the real-time loop runs frames and takes the lines that have come;
 * without a display the program goes from line to line, and time passes only when a command runs
 * frames. Either way each frame goes through frame(), which keeps hand, engine and statistics in
 * step.
 */
#include "app/program.h"

#include <SDL.h>

#include <chrono>
#include <cmath>
#include <thread>

#include "app/commands.h"
#include "engine/draw/surface.h"
#include "engine/platform/log.h"
#include "engine/platform/real_time.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/game_const.h"
#include "hub/host_bridge.h"
#include "hub/main_scene.h"

namespace vt {
namespace {

/// Without a display the wall clock too moves only with the frames.
std::int64_t simulated_utc_milliseconds() {
    using namespace std::chrono;
    // Read once, at the first call. From then on only simulated time is added: 2.5 seconds of it
    // are 2500 milliseconds.
    static const std::int64_t start =
        duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
    return start + std::llround(Time::real_now() * 1000);
}

/// Whether the window is one that nobody sees.
bool lacks_display() {
    // SDL's video must have started: before that SDL returns null, from which no string_view can
    // be made.
    return SDL_GetCurrentVideoDriver() == std::string_view("offscreen");
}

EngineOptions engine_options(const Options& options) {
    return {.width = options.width,
            .height = options.height,
            .headless = options.headless,
            .draw_every = options.draw_every,
            .seed = options.seed,
            .assets = VT_ASSETS_DIR,
            .data = options.data};
}

}  // namespace

// Members are built in the order of their declaration: options_ first, since engine_ reads it
// after the move, then host_, which makes itself the current host before the engine starts.
Program::Program(Options options) : options_(std::move(options)), engine_(engine_options(options_)) {
    const auto [left, bottom, right, top] = options_.insets;
    Surface::current().set_insets({left, bottom, right, top});
    Surface::current().set_dots_per_inch(static_cast<float>(options_.dots_per_inch));
    // The clock, like the insets and the density above, is set before the main scene opens, so
    // that its objects find them in place from the start.
    if (options_.headless)
        Time::set_wall_clock(simulated_utc_milliseconds);
    else
        SDL_SetWindowTitle(Surface::current().window(), "vision-training");
    if (!options_.headless && lacks_display())
        log_warning("there is no display: the game runs unseen; :shot FILE takes a picture of it");
    open_main_scene();
}

int Program::run() {
    if (!options_.scene.empty()) start_run();
    if (!options_.headless) {
        // Here next(false) must not wait, or the picture would stand still until somebody typed.
        run_in_real_time(
            engine_, [this](double seconds) { frame(seconds); },
            [this] {
                while (const auto line = lines_.next(false)) take_line(*line);
            },
            [](double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); });
        return 0;
    }
    while (!engine_.quitting()) {
        const auto line = lines_.next(true);
        // The end of the input ends the program.
        if (!line) break;
        take_line(*line);
    }
    return 0;
}

void Program::start_run() {
    // Takes the same way in as a line from outside, so a run from the command line starts like one
    // that a host asks for.
    take_message("ReceiveGameConfigMessage " + StandInHost::configuration(options_));
    if (!Common_Tool::IsConfigName(options_.pattern, GameConst::RasterNameList()))
        log_warning("there is no pattern \"" + options_.pattern + "\"; the standard one takes its place");
    // For a listed scene the message was enough. The others are loaded directly below, if the
    // engine knows them.
    if (Common_Tool::IsConfigName(options_.scene, GameConst::SceneNameList())) return;
    if (!Scenes::known(options_.scene)) {
        log_warning("there is no game \"" + options_.scene + "\"; the standard game takes its place");
        return;
    }
    log_info("no host can ask for " + options_.scene + ": it isn't in hub/game_const.cpp");  // nor for a demo
    ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().SceneName = options_.scene;
    Scenes::load(options_.scene);
}

void Program::frame(double seconds) {
    // Before the engine's frame, so that what falls due is seen in this frame and not the next.
    // The statistics enclose the engine's work alone.
    hand_.act();
    stats_.begin_frame();
    engine_.frame(seconds);
    stats_.end_frame();
}

void Program::frames(int count) {
    // Without vertical sync frames needn't wait for the display; it is turned on again afterwards.
    if (!options_.headless) SDL_GL_SetSwapInterval(0);
    // Each frame has a fixed length, 1/60 of a second at 60, however long it really takes. A quit
    // ends the loop early.
    for (int i = 0; i < count && !engine_.quitting(); ++i) frame(1.0 / options_.frame_rate);
    if (!options_.headless) SDL_GL_SetSwapInterval(1);
}

// A colon marks a command, blank lines are dropped, and the rest is for the host's receiver.
void Program::take_line(const std::string& line) {
    if (line.starts_with(":"))
        run_command(*this, line);
    else if (line.find_first_not_of(" \t") != line.npos)
        take_message(line);
}

void Program::take_message(const std::string& line) {
    // Split at the first space only, since JSON in the argument may hold more. Without a space
    // substr takes the whole line as the name, and the argument is empty.
    const std::size_t end = line.find(' ');
    const std::string name = line.substr(0, end);
    const std::string argument = end == line.npos ? std::string() : line.substr(end + 1);
    GantryOrAndroid::receive(name, argument);
}

}  // namespace vt
