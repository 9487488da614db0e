// What a frame costs before it is drawn, what a steady frame allocates, and how soon the first picture is
// there.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <fstream>

#include "bench/common/allocations.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/engine.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/json.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "hub/game_configuration.h"
#include "hub/moving_pattern.h"
#include "tests/new_folder.h"

namespace vt {
namespace {

// Does one addition a call, so that a frame with many of these costs mainly the engine's own way
// to each callback.
struct Walker : Component {
    void on_frame() override { way += Time::step(); }
    float way = 0;
};

// Turns by 90 times the step, 1.5 in a frame of 1/60, so that a sprite's transform changes in each
// frame.
struct Mover : Component {
    void on_frame() override { transform().turn({0, 0, 90 * Time::step()}); }
};

// Measures steady frames of a scene that the caller has added under this name. The 120 frames
// before the loop, two seconds of the scene's time, keep what happens once after a load out of the
// figures.
void run_frames(benchmark::State& state, Engine& engine, const char* scene) {
    Scenes::load(scene);
    for (int i = 0; i < 120; ++i) engine.frame(1.0 / 60);
    const std::size_t before = allocation_count();
    for (auto _ : state) engine.frame(1.0 / 60);
    // The difference covers the whole loop, and kAvgIterations divides it by the iterations: 500
    // allocations in 250 frames show as 2.
    state.counters["allocations"] = benchmark::Counter(static_cast<double>(allocation_count() - before),
                                                       benchmark::Counter::kAvgIterations);
}

/// Objects with a frame callback each.
void frame_callbacks(benchmark::State& state) {
    Engine engine({.visible = false, .seed = 1, .assets = VT_ASSETS_DIR});
    Scenes::add("walkers", [&] {
        for (int i = 0; i < state.range(0); ++i) Object::make("Walker").add<Walker>();
    });
    run_frames(state, engine, "walkers");
}
BENCHMARK(frame_callbacks)->Arg(10'000)->Unit(benchmark::kMillisecond);

/// A game's usual frame, drawn: moving pattern, turning sprites, a text in the world, a few UI parts.
void drawn_frame(benchmark::State& state) {
    Engine engine({.headless = true, .seed = 1, .assets = VT_ASSETS_DIR});
    ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().RasterName = "vertical_redandgreen";
    Scenes::add("game", [] {
        Object::make("Camera").add<Camera>();
        Object::make("Background").add<BackgroundRunning>();
        for (int i = 0; i < 200; ++i) {
            Object& object = Object::make("Sprite");
            // Whole-number division makes 10 rows of 20: i = 0 lies at (-10, -5), i = 57 at (7,
            // -3), i = 199 at (9, 4).
            object.transform().set_local_position({i % 20 - 10, i / 20 - 5, 0});
            object.add<Sprite>().size = vec2(0.5f);
            object.add<Mover>();
        }
        Object::make("Text").add<WorldText>().text = "开始";
        Object& canvas = Object::make("Canvas");
        canvas.add<Canvas>();
        Object& panel = Object::make("Panel", canvas);
        panel.add<Rect>();
        panel.add<RoundBox>();
        Object& label = Object::make("Label", panel);
        label.add<Rect>();
        label.add<Label>().text = "得分";
    });
    run_frames(state, engine, "game");
}
BENCHMARK(drawn_frame)->Unit(benchmark::kMillisecond);

/// From the process's start to the first picture of a scene, and the memory that it takes.
void first_picture(benchmark::State& state) {
    const NewFolder folder;
    const std::string path = folder.path, answer = path + "/answer";
    for (auto _ : state) {
        // The two lines reach the program through its standard input. Each iteration overwrites
        // the answer, and its time includes the start of the shell.
        const std::string command = "printf ':frames 1\\n:stats\\n' | '" VT_PROGRAM
                                    "' ClickHappy --headless --data '" +
                                    path + "' >'" + answer + "' 2>/dev/null";
        // A pipeline's status is that of its last command, so this tells of the program and not of
        // printf.
        if (std::system(command.c_str()) != 0) return state.SkipWithError("the program failed");
    }
    // Read after the loop, so the memory is that of the last run.
    std::ifstream lines(answer);
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(":{"))
            state.counters["rss_mb"] = Json::parse(line.substr(1))["rss_mb"].get<double>();
}
// The work is done in another process, whose processor time wouldn't count here, so the wall clock
// is used.
BENCHMARK(first_picture)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

}  // namespace
}  // namespace vt

BENCHMARK_MAIN();
