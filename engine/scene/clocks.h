#pragma once

#include <cstdint>
#include <vector>

namespace vt {

class HoldsTime;

/// What Time reads; the engine moves it on.
struct Clocks {
    static constexpr float default_fixed_step = 0.02f;
    static constexpr int default_frame_rate = 60;

    float scale = 1;                        // as the game set it
    std::vector<const HoldsTime*> holders;  // while there is any, time stands whatever the scale
    float fixed_step = default_fixed_step;
    int frame_rate = default_frame_rate;
    float step = 0;
    float real_step = 0;
    float smooth_step = 0;
    double now = 0;
    double real_now = 0;
    double owed = 0;  // scaled seconds not yet covered by fixed steps
    std::int64_t frame = 0;

    static Clocks& current();
    float running_scale() const { return holders.empty() ? scale : 0; }
    void begin_frame(double real_seconds);
    /// Whether another fixed step is due; takes it off what is owed.
    bool take_fixed_step();
    void reset_for_run();
};

}  // namespace vt
