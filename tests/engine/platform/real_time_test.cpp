/*
 * Checks that a frame lasts a whole number of refreshes: 60 wanted at 144 gives 72, two refreshes
 * a frame, and 0 refreshes leaves the wanted 60.
 */
#include "engine/platform/real_time.h"

#include <gtest/gtest.h>

namespace vt {
namespace {

TEST(RealTimeTest, FramesLastWholeRefreshes) {
    struct Case {
        int wanted, refreshes;
        double frames;
    };
    for (const auto& [wanted, refreshes, frames] :
         {Case{60, 60, 60}, Case{60, 59, 59}, Case{60, 90, 90}, Case{60, 120, 60}, Case{60, 144, 72},
          Case{60, 50, 50}, Case{30, 60, 30}, Case{30, 90, 30}, Case{60, 0, 60}})
        EXPECT_NEAR(1 / frame_time(wanted, refreshes), frames, 0.001) << wanted << " at " << refreshes;
}

}  // namespace
}  // namespace vt
