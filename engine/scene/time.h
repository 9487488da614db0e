#pragma once

#include <cstdint>

namespace vt {

/// The clocks that games see. Scaled time stands still while the scale is 0.
class Time {
  public:
    /// Scaled seconds of this frame; inside a fixed step, the length of that step.
    static float step();
    /// Real seconds of this frame, whatever the scale.
    static float real_step();
    /// The scaled step, evened out over the last frames.
    static float smooth_step();
    /// Scaled and real seconds since the engine began.
    static double now();
    static double real_now();
    /// Frames since the engine began.
    static std::int64_t frame();

    static float scale();
    /// As it was set: what it is but for windows that hold time.
    static float own_scale();
    static void set_scale(float scale);
    static float fixed_step();
    static void set_fixed_step(float seconds);
    /// Frames a second that the game asks for: 60 unless told otherwise.
    static int frame_rate();
    static void set_frame_rate(int rate);

    /// The wall clock: milliseconds since 1970-01-01 00:00 UTC, and the minutes by which local time is ahead
    /// of UTC.
    static std::int64_t utc_milliseconds();
    static int utc_offset_minutes();
    /// Puts another wall clock in place (a script's, a test's); null brings the machine's back.
    static void set_wall_clock(std::int64_t (*utc_milliseconds)());
};

}  // namespace vt
