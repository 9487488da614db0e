/*
 * Drains the bar while it is running, about 167 seconds from full to empty, and asks for a star at
 * each limit passed.
 */
#include "games/brain/time_bar.h"

#include <algorithm>

#include "engine/scene/time.h"
#include "engine/ui/button.h"

namespace vt::brain {
namespace {

constexpr float step = 0.006f;  // of the bar, a second

}  // namespace

void BrainGamesTimeBar::ResetScrollBar() {
    left_ = 1;
    stars_taken_ = 0;
    need<Slider>().set_value(left_);
}

void BrainGamesTimeBar::on_frame() {
    if (!running_ || left_ <= 0) return;
    left_ = std::max(left_ - step * Time::step(), 0.0f);
    need<Slider>().set_value(left_);
    // A refused star isn't counted, so it is asked for again in the next frame.
    if (stars_taken_ < star_limits.size() && left_ < star_limits[stars_taken_] && take_star()) ++stars_taken_;
}

}  // namespace vt::brain
