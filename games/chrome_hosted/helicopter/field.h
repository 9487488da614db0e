#pragma once

namespace vt::helicopter {

/// What the camera shows, in units of the world: on every screen the whole height in which the game is
/// played, below the bar of the panels, and at least 10.5 to each side.
struct Field {
    float half_height;
    float middle;  // height
    float right;
    float left() const { return -right; }
    float bottom() const { return middle - half_height; }
    float top() const { return middle + half_height; }
    /// The column in which the helicopter flies.
    float helicopter() const;

    static Field now();
};

inline constexpr float ground_height = -4.9f;
inline constexpr float ceiling_height = 5.8f;
/// How fast the ground and all that stands on it pass.
inline constexpr float ground_speed = 3;

}  // namespace vt::helicopter
