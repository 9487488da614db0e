/*
 * Steers by the names, places and sizes on the screen. look() finds the ball's place on the track,
 * the next row that can still be reached and the sign the ball will have on meeting it. wanted()
 * turns that into a place to roll to, and play() swipes there and remembers where a swipe leads
 * until it has taken effect. The gate count is kept by look() and also sets the pace that
 * seconds_to() reckons with.
 */
#include "tests/games/arcade_template/curved_track/roller.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace vt::curved_track {
namespace {

constexpr double track = 50, lane = 16;
constexpr int lanes_in_row = 3;
constexpr int swipe_frames = 7;

/// The number in names such as "Ball2"; 0 when the name begins otherwise.
int sign_of(const std::string& name, const std::string& before) {
    return name.size() == before.size() + 1 && name.starts_with(before) ? name.back() - '0' : 0;
}

double bottom(const Seen& seen) {
    return seen.y + seen.height / 2;
}

}  // namespace

double Roller::seconds_to(const Seen& ball) const {
    constexpr double focus = 1.207, box = 12.3, camera_behind = 51.5, speed = 120;
    // Each gate makes the course five percent faster, up to 2.05 times, which is reached with the
    // 15th.
    const double pace = speed * std::min(std::pow(1.05, gates_), 2.05);
    // A ball of known size looks smaller the farther it is. On a screen 600 high, one of 100
    // pixels is about 89 units from the camera and 37.6 from the player, or 0.31 seconds at the
    // first pace. The lower limit of one pixel prevents a division by zero.
    return (focus * height_ * box / std::max(ball.height, 1.0) - camera_behind) / pace;
}

Roller::View Roller::look() {
    View view;
    std::vector<Seen> slabs, gates;
    std::map<int, std::vector<Seen>, std::greater<>> rows;  // by height on the screen, the nearest first
    for (const Seen& seen : game_.look()) {
        if (seen.name == "Restart") view.over = true;
        if (const int sign = sign_of(seen.name, "Sign")) view.sign = sign;
        if (!seen.placed) continue;
        if (seen.name == "Body") view.ball = seen;
        if (seen.name == "Plane") slabs.push_back(seen);
        if (sign_of(seen.name, "Gate")) gates.push_back(seen);
        if (sign_of(seen.name, "Ball")) rows[static_cast<int>(std::lround(seen.y))].push_back(seen);
    }
    // Without a ball or a slab there is nothing to measure from. Leaving before the sign is
    // compared keeps such a view from counting as a gate.
    if (!view.ball || slabs.empty()) return view;
    // Must come before the gates ahead are looked at, as they replace the sign in the view with
    // one the ball doesn't have yet.
    if (sign_ && view.sign != sign_) ++gates_;
    sign_ = view.sign;

    const Seen& below = *std::min_element(slabs.begin(), slabs.end(), [&](const Seen& a, const Seen& b) {
        return std::abs(bottom(a) - bottom(*view.ball)) < std::abs(bottom(b) - bottom(*view.ball));
    });
    view.aside = (width_ / 2 - below.x) / (below.width / track);
    // Rows less than 0.06 seconds away are skipped, so the steering already turns to the one
    // behind them.
    const auto next = std::find_if(rows.begin(), rows.end(),
                                   [&](const auto& row) { return seconds_to(row.second.front()) > 0.06; });
    if (next == rows.end()) return view;
    view.row = next->second;
    std::sort(view.row.begin(), view.row.end(), [](const Seen& a, const Seen& b) { return a.x < b.x; });
    // The farthest of the gates before it is the last that changes the ball.
    double farthest = 1e9;
    // Lower on the screen is nearer, so a gate between the ball and the row has a height between
    // theirs.
    for (const Seen& gate : gates)
        if (gate.y > next->first && gate.y < view.ball->y - view.ball->height / 2 && gate.y < farthest) {
            farthest = gate.y;
            view.sign = sign_of(gate.name, "Gate");
        }
    return view;
}

double Roller::wanted(const View& view) const {
    constexpr double left_edge = -25, right_edge = 20;
    if (view.row.size() == lanes_in_row)
        for (int i = 0; i < lanes_in_row; ++i)
            if (sign_of(view.row[static_cast<std::size_t>(i)].name, "Ball") == view.sign)
                return (i - 1) * lane;
    if (view.row.size() != 1) return view.aside;
    // One that swings never comes as far as the left edge.
    const Seen& ball = view.row.front();
    // The left edge is out of its reach, so there is no need to know which way it swings.
    if (sign_of(ball.name, "Ball") != view.sign) return left_edge;
    return std::clamp(view.aside + (ball.x - width_ / 2) / (ball.height / 12.3), left_edge, right_edge);
}

void Roller::swipe(double units) {
    const double far = units / lane * width_ / 10, from = (width_ - far) / 2, y = height_ * 0.6;
    game_.press(from, y);
    for (int i = 1; i <= swipe_frames; ++i) {
        game_.frames(1);
        game_.move(from + far * i / swipe_frames, y);
    }
    game_.release();
}

void Roller::play(double most_seconds, int most_gates) {
    double now = 0, done = 0, target = 0;
    while (now < most_seconds && gates_ < most_gates) {
        const View view = look();
        if (view.over) return;
        if (!view.row.empty()) {
            const bool rests = now >= done;  // no swipe is on its way
            // While a swipe still takes effect, the place seen lags behind. The way is then
            // measured from where that swipe leads, or the same distance would be swiped twice.
            const double to = wanted(view), way = to - (rests ? view.aside : target);
            // At rest 2.5 units are enough for a correction. During a swipe it takes more than 8,
            // half a lane, so only a real change of lane interrupts it.
            if (std::abs(way) > (rests ? 2.5 : lane / 2)) {
                swipe(way);
                now += swipe_frames / 60.0;
                target = to;
                done = now + 0.05;
            }
        }
        game_.frames(5);
        now += 5 / 60.0;
    }
}

}  // namespace vt::curved_track
