#include "app/options.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>
#include <string_view>

#include "app/numbers.h"
#include "engine/scene/scenes.h"
#include "hub/common_tool.h"
#include "hub/game.h"
#include "hub/game_const.h"
#include "hub/load_perfab.h"

namespace vt {
namespace {

constexpr int smallest_side = 16;
constexpr int largest_side = 8192;

std::filesystem::path user_data_folder() {
    if (const char* folder = std::getenv("XDG_DATA_HOME"); folder && *folder)
        return std::filesystem::path(folder) / "vision-training";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home && *home ? home : ".") / ".local/share/vision-training";
}

template <class Number>
void read_number(const std::string& option, std::string_view text, Number& number) {
    const auto value = to_number<Number>(text);
    if (!value) throw std::invalid_argument(option + " takes a number, not \"" + std::string(text) + "\"");
    number = *value;
}

void read_size(std::string_view text, Options& options) {
    const auto cross = text.find('x');
    const auto width = to_number<int>(text.substr(0, cross));
    const auto height = cross == text.npos ? std::nullopt : to_number<int>(text.substr(cross + 1));
    const auto fits = [](int side) { return side >= smallest_side && side <= largest_side; };
    if (!width || !height || !fits(*width) || !fits(*height))
        throw std::invalid_argument("--size takes a width and a height such as 1024x768, not \"" +
                                    std::string(text) + "\"");
    options.width = *width;
    options.height = *height;
}

void read_insets(std::string_view text, Options& options) {
    std::string_view rest = text;
    for (float& inset : options.insets) {
        const auto comma = &inset == &options.insets.back() ? rest.size() : rest.find(',');
        const auto pixels = to_number<int>(rest.substr(0, comma));
        if (!pixels || *pixels < 0 || comma == rest.npos)
            throw std::invalid_argument(
                "--insets takes left, bottom, right and top such as 100,0,40,0, not \"" + std::string(text) +
                "\"");
        inset = static_cast<float>(*pixels);
        rest.remove_prefix(std::min(comma + 1, rest.size()));
    }
}

/// A name or a folder. The next option is none: then the value was forgotten.
std::string read_text(const std::string& option, const std::string& text) {
    if (text.empty() || text.starts_with("--"))
        throw std::invalid_argument(option + " takes a value, not \"" + text + "\"");
    return text;
}

void read_option(const std::string& name, const std::string& value, Options& options) {
    if (name == "--pattern")
        options.pattern = read_text(name, value);
    else if (name == "--motion")
        read_number(name, value, options.motion);
    else if (name == "--speed")
        read_number(name, value, options.speed);
    else if (name == "--seed")
        read_number(name, value, options.seed);
    else if (name == "--size")
        read_size(value, options);
    else if (name == "--insets")
        read_insets(value, options);
    else if (name == "--dpi")
        read_number(name, value, options.dots_per_inch);
    else if (name == "--draw-every") {
        read_number(name, value, options.draw_every);
        if (options.draw_every < 1) throw std::invalid_argument("--draw-every takes 1 or more");
    } else if (name == "--frame-rate") {
        read_number(name, value, options.frame_rate);
        if (options.frame_rate < 10 || options.frame_rate > 240)
            throw std::invalid_argument("--frame-rate takes 10 to 240");
    } else if (name == "--data")
        options.data = read_text(name, value);
    else
        throw std::invalid_argument("there is no option " + name + "; --help lists them");
}

/// Those that the host can name and that are there, a line each.
std::string games() {
    constexpr std::size_t column = 23;  // beside the longest name
    std::string lines;
    for (const std::string& name : GameConst::SceneNameList())
        if (Common_Tool::IsConfigName(name, GameConst::NoCommonSceneNameList()) ? Scenes::known(name)
                                                                                : LoadPerfab::has(name))
            lines += "\n  " + name + std::string(std::max(column, name.size() + 1) - name.size(), ' ') +
                     hub::about(name);
    return lines;
}

}  // namespace

std::string Options::usage() {
    return R"(usage: vision-training [SCENE] [options]

Starts a run of the game SCENE, or waits for the host's messages on standard input.
Games:)" + games() +
           R"(

  --pattern NAME   the moving pattern behind the game (spiral_red_green)
  --motion N       0 up, 1 down, 2 left, 3 right, 4 clockwise, 5 anticlockwise (4)
  --speed N        0 to 400 (100)
  --headless       without a display: time moves only by :frames
  --size WxH       of the window or the picture, in pixels (1024x768)
  --insets L,B,R,T what cutouts and round corners take of it, in pixels
  --dpi N          pixels an inch of the display (as it reports)
  --draw-every N   headless: draws only each N-th of the frames that no one sees (1)
  --frame-rate N   how many frames of :frames make a second, 10 to 240 (60)
  --seed N         the same seed and the same lines give the same run
  --data DIR       where scores and choices are kept (the user's data folder)
  --help           shows this

Standard input takes a line each:
  a message of the host   ReceiveGameConfigMessage {...}, GameStopOrPlay 0, AndroidCommon x
  :frames N               N frames of 1/60 s (see --frame-rate), as fast as the machine can
  :press X Y  :move X Y  :release  :tap X Y
                          the pointer, in pixels from the top left; a number
                          after it, 0 to 9, names the finger
  :click PATH             a tap on the middle of the object at that path or name
  :key NAME               a key pressed and released
  :wheel N                the mouse's wheel turned by N notches, where :move left the mouse
  :right X Y              the mouse's right button goes down there, or up when it is down
  :monkey N               random taps, holds and drags of three fingers for N seconds
  :tree [PATH]            the live objects, or the active ones at that path or
                          name with all below them
  :shot FILE              the next frame as a PNG
  :film FILE [N [STEP]]   a PNG of N pictures (9), each STEP frames (6) after the
                          last, to judge a motion at a glance
  :pattern                how much of the moving pattern shows, in per cent
  :stats                  what the frames since the last :stats cost, and how loud
                          they were: on average and at most, in decibels below full
  :background on, off     the application goes to the background, or comes back
  :quit                   ends
)";
}

Options Options::parse(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        std::string name = arguments[i];
        if (name == "--help") {
            options.help = true;
        } else if (name == "--headless") {
            options.headless = true;
        } else if (!name.starts_with("-")) {
            if (!options.scene.empty()) throw std::invalid_argument("one scene at a time, not also " + name);
            options.scene = name;
        } else if (const auto equals = name.find('='); equals != name.npos) {
            read_option(name.substr(0, equals), name.substr(equals + 1), options);
        } else if (i + 1 == arguments.size()) {
            read_option(name, {}, options);
        } else {
            read_option(name, arguments[++i], options);
        }
    }
    if (options.data.empty()) options.data = user_data_folder();
    return options;
}

}  // namespace vt
