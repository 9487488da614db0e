/*
 * Plays the orbit game from what is drawn, with one finger that is either down or up. Every four
 * frames it measures the creature's height and that of the nearest thing worth catching, both from
 * the planet's middle. Three such looks give the speed of climbing, and from that follows whether
 * to hold on.
 */
#include "tests/games/arcade_template/orbit/sky_player.h"

#include <algorithm>
#include <cmath>

namespace vt::orbit {

SkyPlayer::SkyPlayer(Script& game, int width, int height)
    : game_(game), unit_(std::min(height / 14.0, width / 24.0)), x_(width * 0.8), y_(height * 0.6) {}

SkyPlayer::View SkyPlayer::look() {
    constexpr double soonest = -0.03, latest = 0.24;  // radians ahead
    View view;
    const std::vector<Seen> all = game_.look();
    const auto find = [&](const char* name) {
        return std::find_if(all.begin(), all.end(), [&](const Seen& seen) { return seen.name == name; });
    };
    const auto planet = find("Land"), creature = find("Player");
    if (planet == all.end() || creature == all.end()) return view;
    view.there = true;
    const auto radius = [&](const Seen& seen) {
        return std::hypot(seen.x - planet->x, seen.y - planet->y) / unit_;
    };
    const auto ahead = [&](const Seen& seen) {
        // Angles count clockwise from straight up, since y grows downwards on the screen. What
        // lies to the right of the creature comes out positive: it is still ahead.
        return std::atan2(seen.x - planet->x, planet->y - seen.y) -
               std::atan2(creature->x - planet->x, planet->y - creature->y);
    };
    view.height = radius(*creature);
    double nearest = latest;
    for (const Seen& seen : all) {
        if (seen.name != "Food" && seen.name != "Star" && seen.name != "Coin" && seen.name != "Magnet")
            continue;
        if (seen.path.find('/') != std::string::npos) continue;  // held, or on guard
        // Anything but food counts as 0.04 farther, so a food at 0.10 goes before a coin at 0.07.
        const double way = ahead(seen), far = way + (seen.name == "Food" ? 0 : 0.04);
        if (way < soonest || far > nearest) continue;
        nearest = far;
        view.goal = radius(seen);
    }
    return view;
}

void SkyPlayer::hold(bool held) {
    if (held == std::exchange(held_, held)) return;
    if (held)
        game_.press(x_, y_);
    else
        game_.release();
}

double SkyPlayer::play(double most_seconds) {
    constexpr int step = 4;  // frames
    int frames = 0;
    for (; frames < most_seconds * 60; frames += step) {
        seen_.push_back(look());
        if (game_.shows("Restart")) break;
        if (seen_.size() > 3) seen_.pop_front();
        if (seen_.size() == 3) {
            const View &before = seen_.front(), &now = seen_.back();
            const double speed = (now.height - before.height) / (2 * step / 60.0);
            constexpr double pull = 18;
            // Climbs on after letting go by v² / 2a: at 6 units a second that is 36 / 36 = 1 unit,
            // so the finger lifts early. A goal of 0 lets go as well.
            const double coasts = speed > 0 ? speed * speed / (2 * pull) : 0;
            hold(now.goal > 0 && now.height + coasts < now.goal - 0.1);
        }
        game_.frames(step);
    }
    hold(false);
    return frames / 60.0;
}

}  // namespace vt::orbit
