#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace vt {

/// What the command line asks for.
struct Options {
    std::string scene;  // empty: waits for the host's messages
    std::string pattern = "spiral_red_green";
    int motion = 4;
    float speed = 100;
    bool headless = false;
    int width = 1024;
    int height = 768;
    std::array<float, 4> insets{};  // below cutouts and round corners: left, bottom, right, top
    unsigned dots_per_inch = 0;     // 0: as the display reports
    int draw_every = 1;             // without a display, of the frames that no one sees
    int frame_rate = 60;            // how many frames of a script make a second
    std::uint64_t seed = 0;         // 0: every run another
    std::filesystem::path data;
    bool help = false;

    static std::string usage();
    /// Throws std::invalid_argument, with a sentence for the user, when something makes no sense.
    static Options parse(const std::vector<std::string>& arguments);
};

}  // namespace vt
