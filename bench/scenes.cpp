// How soon each scene is in view, and what its run costs at the start. Each is measured in a process of its
// own:
//     bench-scenes [--times N] [--unseen] [SCENE...]
// A software rasteriser draws only the pictures that are measured: `pixels` is its part of them, which a GPU
// takes over. With LP_NUM_THREADS=1 the figures hardly depend on what else runs.
#include <GLES3/gl3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/scene/object.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"
#include "engine/ui/button.h"
#include "hub/common_tool.h"
#include "hub/game_const.h"
#include "hub/host_bridge.h"
#include "hub/load_perfab.h"
#include "hub/main_scene.h"

namespace vt {
namespace {

constexpr double step = 1.0 / 60;

/// Of a scene; -1: it has none.
struct Figures {
    double first = -1;   // from the host's message to the picture, in ms
    double again = -1;   // the same when it was shown before
    double back = -1;    // the same with another game in between
    double pixels = -1;  // of a picture whose scene is there
    double panel = -1;   // the most work of a frame while the start panel shows, without pixels
    double press = -1;   // the same after start is pressed
    double memory = -1;  // in MB, while it is played
    double cpu = -1;     // of all threads until the first picture, in ms
    double cpu_again = -1;
    double cpu_back = -1;
};

double now(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void frame() {
    Engine::current().frame(step);
    glFinish();
}

double work(const std::function<void()>& part) {
    const double before = now(CLOCK_PROCESS_CPUTIME_ID);
    part();
    return now(CLOCK_PROCESS_CPUTIME_ID) - before;
}

/// Without pixels.
double most_work(double seconds) {
    glEnable(GL_RASTERIZER_DISCARD);
    double most = 0;
    for (double passed = 0; passed < seconds; passed += step) most = std::max(most, work(frame));
    glDisable(GL_RASTERIZER_DISCARD);
    return most;
}

double resident_megabytes() {
    std::ifstream file("/proc/self/statm");
    double size = 0, resident = 0;
    file >> size >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

double show(const std::string& scene) {
    const double before = now(CLOCK_MONOTONIC);
    GantryOrAndroid::receive("ReceiveGameConfigMessage",
                             R"({"SceneName":")" + scene +
                                 R"(","RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
    frame();
    return now(CLOCK_MONOTONIC) - before;
}

Button* start_button() {
    for (const char* name : {"startGame", "Button_StartGame", "btnPlay"})
        for (const auto& button : all_of<Button>())
            if (button->object().name() == name) return &*button;
    return nullptr;
}

Figures measure(const std::string& scene, bool unseen) {
    const auto data =
        std::filesystem::temp_directory_path() / ("vision-training-bench-" + std::to_string(getpid()));
    Figures figures;
    {
        Engine engine(
            {.headless = true, .draw_unseen = !unseen, .seed = 1, .assets = VT_ASSETS_DIR, .data = data});
        open_main_scene();
        most_work(0.2);
        figures.cpu = work([&] { figures.first = show(scene); });
        const double drawn = work(frame);
        figures.panel = most_work(2);
        figures.pixels = std::max(drawn - most_work(step), 0.0);
        if (Button* start = start_button()) {
            const double pressed = work([&] { start->press(); });
            figures.press = std::max(pressed + most_work(step), most_work(2));
        }
        figures.memory = resident_megabytes();
        figures.cpu_again = work([&] { figures.again = show(scene); });
        most_work(1);
        show(scene == "Pop" ? "ClickHappy" : "Pop");
        most_work(1);
        figures.cpu_back = work([&] { figures.back = show(scene); });
    }
    std::filesystem::remove_all(data);
    return figures;
}

Figures measure_apart(const std::string& scene, bool unseen) {
    int ends[2];
    if (pipe(ends) != 0) return {};
    if (fork() == 0) {
        if (!std::freopen("/dev/null", "w", stderr)) _exit(1);
        const Figures figures = measure(scene, unseen);
        _exit(write(ends[1], &figures, sizeof figures) == sizeof figures ? 0 : 1);
    }
    close(ends[1]);
    Figures figures;
    if (read(ends[0], &figures, sizeof figures) != sizeof figures) figures = {};
    close(ends[0]);
    wait(nullptr);
    return figures;
}

std::vector<std::string> all_scenes() {
    std::vector<std::string> names;
    for (const std::string& name : GameConst::SceneNameList())
        if (Common_Tool::IsConfigName(name, GameConst::NoCommonSceneNameList()) ? Scenes::known(name)
                                                                                : LoadPerfab::has(name))
            names.push_back(name);
    return names;
}

int run(std::vector<std::string> arguments) {
    int times = 5;
    bool unseen = false;
    std::vector<std::string> scenes;
    for (std::size_t i = 0; i < arguments.size(); ++i)
        if (arguments[i] == "--times" && i + 1 < arguments.size())
            times = std::max(std::atoi(arguments[++i].c_str()), 1);
        else if (arguments[i] == "--unseen")
            unseen = true;
        else
            scenes.push_back(arguments[i]);
    if (scenes.empty()) scenes = all_scenes();
    std::printf("%-22s", "scene");
    for (const char* column :
         {"first", "again", "back", "pixels", "panel", "press", "MB", "cpu", "cpu2", "cpu3"})
        std::printf(" %7s", column);
    std::printf("\n");
    for (const std::string& scene : scenes) {
        std::array<std::vector<double>, 10> all;
        for (int i = 0; i < times; ++i) {
            const Figures f = measure_apart(scene, unseen);
            const double values[] = {f.first, f.again,  f.back, f.pixels,    f.panel,
                                     f.press, f.memory, f.cpu,  f.cpu_again, f.cpu_back};
            for (std::size_t k = 0; k < all.size(); ++k) all[k].push_back(values[k]);
        }
        std::printf("%-22s", scene.c_str());
        for (auto& values : all) {
            std::sort(values.begin(), values.end());
            std::printf(" %7.0f", values[0]);
        }
        std::printf("\n");
        std::fflush(stdout);
    }
    return 0;
}

}  // namespace
}  // namespace vt

int main(int count, char** arguments) {
    return vt::run({arguments + 1, arguments + count});
}
