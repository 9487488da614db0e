/*
 * Plays from the names, places and sizes of what is on the screen. Ten times a second or so,
 * play() takes a fresh view from look(), lets wanted() turn it into a place across the track, and
 * swipes by the difference when it is large enough. Sizes stand in for depth: what looks larger is
 * nearer, and a known width in units gives the pixels per unit at that depth. Between views only
 * the last sign, the gate count and the random numbers for misread rows are kept.
 */
#include "tests/games/arcade/wendrow/roller.h"

#include <algorithm>
#include <cmath>

namespace vt::wendrow {
namespace {

constexpr double track = 50, lane = 16, ball = 8, player_ball = 5;
constexpr int swipe_frames = 7;

// Takes exactly one digit after the prefix: "Ball2" gives 2, while "Ball" and "Ball12" give 0,
// which callers take as no match.
int sign_of(const std::string& name, const std::string& before) {
    return name.size() == before.size() + 1 && name.starts_with(before) ? name.back() - '0' : 0;
}

}  // namespace

Roller::View Roller::look() {
    View view;
    std::vector<Seen> balls, slabs;
    for (const Seen& seen : game_.look()) {
        if (seen.name == "Restart") view.over = true;
        if (!seen.placed) continue;
        if (seen.name == "Body") view.player = seen;
        if (const int sign = sign_of(seen.name, "Sign")) view.sign = sign;
        if (sign_of(seen.name, "Ball")) balls.push_back(seen);
        if (seen.name == "Plane") slabs.push_back(seen);
    }
    // The track's middle where the ball rolls: at the slab that shows a unit as large as the ball does.
    const double unit = view.player.width / player_ball;
    const auto off = [&](const Seen& slab) { return std::abs(slab.width / track - unit); };
    const auto below = std::min_element(slabs.begin(), slabs.end(),
                                        [&](const Seen& a, const Seen& b) { return off(a) < off(b); });
    // If the slab's middle is 100 pixels left of the screen's and a unit is 10 pixels there, the
    // player is 10 units to the right.
    if (below != slabs.end()) view.aside = (width_ / 2 - below->x) / (below->width / track);
    // The next row is the largest one that the ball has not reached.
    double largest = 0;
    // Balls that show a unit at least 0.97 times as large as at the player are level with it or
    // past, and no longer matter.
    for (const Seen& each : balls)
        if (each.width / ball < unit * 0.97) largest = std::max(largest, each.width);
    for (const Seen& each : balls)
        if (each.width > 0.93 * largest && each.width / ball < unit * 0.97) view.row.push_back(each);
    // The order from left to right lets wanted() read an index as a lane.
    std::sort(view.row.begin(), view.row.end(), [](const Seen& a, const Seen& b) { return a.x < b.x; });
    return view;
}

double Roller::wanted(const View& view) {
    if (view.row.size() == 3) {
        // Indices 0, 1 and 2 lead to -16, 0 and 16.
        for (int i = 0; i < 3; ++i)
            if (sign_of(view.row[i].name, "Ball") == view.sign) return (i - 1) * lane;
        return view.aside;
    }
    if (view.row.size() != 1) return view.aside;
    // One that swings: it is met, or kept away from, on the other side of the track.
    const double there = view.aside + (view.row[0].x - width_ / 2) / (view.row[0].width / ball);
    if (sign_of(view.row[0].name, "Ball") == view.sign) return std::clamp(there, -20.0, 18.0);
    return there > 0 ? -20 : 18;
}

void Roller::swipe(double units) {
    // One lane takes a tenth of the screen's width: 16 units on 1024 pixels are 102.4. The way is
    // centred, so that swipes to both sides have equal room.
    const double far = units / lane * width_ / 10, from = width_ / 2 - far / 2, y = width_ * 0.3;
    game_.press(from, y);
    for (int i = 1; i <= swipe_frames; ++i) {
        game_.frames(1);
        game_.move(from + far * i / swipe_frames, y);
    }
    game_.release();
}

double Roller::play(double most) {
    double seconds = 0;
    double misread = 0;
    std::size_t row = 0;
    for (; seconds < most; seconds += 0.1) {
        const View view = look();
        if (view.over) return seconds;
        // The sign is 0 before the first view, so that reading it for the first time counts as no
        // gate.
        if (sign_ && view.sign != sign_) ++gates_;
        sign_ = view.sign;
        // A new row: perhaps it is taken for another one.
        if (!view.row.empty() && std::hash<std::string>()(view.row[0].path) != row) {
            // A row is known by the path of its leftmost ball. The mistake is therefore drawn once
            // for each row and kept until another comes, not drawn anew at every look.
            row = std::hash<std::string>()(view.row[0].path);
            misread = std::bernoulli_distribution(mistakes_)(chance_) ? lane : 0;
        }
        const double way = wanted(view) + misread - view.aside;
        // Smaller differences are left alone, or the player would swipe all the time.
        if (std::abs(way) > 1.5) {
            swipe(way);
            // The loop adds only the 0.1 seconds of the six frames below, so the frames of a swipe
            // are added here.
            seconds += swipe_frames / 60.0;
        }
        game_.frames(6);
    }
    return seconds;
}

}  // namespace vt::wendrow
