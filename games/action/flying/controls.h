#pragma once

#include <string>
#include <string_view>

namespace vt::flying {

/// Axes and buttons by name, which keys and the controls on the screen feed alike.
class Controls {
  public:
    /// From -1 to 1, or further where both feed it; 0 for one that nothing feeds.
    static float axis(std::string_view name);
    static bool held(std::string_view button);
    static bool pressed(std::string_view button);  // in this frame

    // For the controls on the screen.
    static void register_axis(const std::string& name);
    static void unregister_axis(const std::string& name);
    static void set_axis(const std::string& name, float value);
    static void hold(const std::string& button, bool down);
};

}  // namespace vt::flying
