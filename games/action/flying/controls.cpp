/*
 * Answers for axes and buttons by name, from two sources: the keys as they are now, and what the
 * controls on the screen have stored here. The stores belong to the file, so whoever asks sees the
 * same state. A stored value stays until it is set again or taken out.
 */
#include "games/action/flying/controls.h"

#include <functional>
#include <map>
#include <set>

#include "engine/input/input.h"

namespace vt::flying {
namespace {

struct AxisKeys {
    std::string_view axis, down, up;
};
/// As on the touch pad: up climbs, which is a pitch below 0.
constexpr AxisKeys axis_keys[] = {{"Roll", "left", "right"}, {"Pitch", "up", "down"}, {"Yaw", "a", "d"}};

struct ButtonKey {
    std::string_view button, key;
};
constexpr ButtonKey button_keys[] = {{"Brakes", "space"}, {"Cancel", "escape"}};

// std::less<> lets a string_view be looked up without making a string of it.
std::map<std::string, float, std::less<>> screen_axes;
std::set<std::string, std::less<>> held_on_screen;

std::string_view key_of(std::string_view button) {
    for (const ButtonKey& each : button_keys)
        if (each.button == button) return each.key;
    // An unknown button gives an empty key name, which goes on to Input as it is.
    return {};
}

}  // namespace

// Adds both sources without a limit: 0.4 from the pad with the right key held gives a "Roll" of
// 1.4.
float Controls::axis(std::string_view name) {
    const auto on_screen = screen_axes.find(name);
    float value = on_screen == screen_axes.end() ? 0 : on_screen->second;
    for (const AxisKeys& each : axis_keys)
        if (each.axis == name)
            value += static_cast<float>(Input::held(each.up)) - static_cast<float>(Input::held(each.down));
    return value;
}

bool Controls::held(std::string_view button) {
    return held_on_screen.contains(button) || Input::held(key_of(button));
}

// Asks the keys alone; what hold() stores counts in held() only.
bool Controls::pressed(std::string_view button) {
    return Input::pressed(key_of(button));
}

void Controls::register_axis(const std::string& name) {
    screen_axes[name] = 0;
}
void Controls::unregister_axis(const std::string& name) {
    screen_axes.erase(name);
}
void Controls::set_axis(const std::string& name, float value) {
    screen_axes[name] = value;
}
void Controls::hold(const std::string& button, bool down) {
    if (down)
        held_on_screen.insert(button);
    else
        held_on_screen.erase(button);
}

}  // namespace vt::flying
