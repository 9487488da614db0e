/*
 * Plays by sight: `seek` looks at the screen, `wanted` rates the lanes across the track, and
 * `turn_to` slides the finger until the head has the angle for the best one. The angle is not read
 * from the game but counted in `yaw_`, so sideways moves have to go through `step` to keep the
 * count true.
 */
#include "tests/games/snake_merge/snake/snake_player.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace vt::snake {

void SnakePlayer::lift() {
    if (finger_ != 0) game_.release();
    finger_ = 0;
}

/// One frame in which the finger moves.
void SnakePlayer::step(int side) {
    const double way = side * width_ / 80;
    // A finger within 10 pixels of an edge is set down again in the middle. The press gets a frame
    // of its own, so that the move after it is measured from there.
    if (finger_ == 0 || finger_ + way < 10 || finger_ + way > width_ - 10) {
        lift();
        finger_ = width_ / 2;
        game_.press(finger_, height_ * 0.9);
        game_.frames(1);
    }
    finger_ += way;
    game_.move(finger_, height_ * 0.9);
    game_.frames(1);
    // The head turns no further than 6 steps of 5 degrees, so the count stops there too, though
    // the finger moves on.
    yaw_ = std::clamp(yaw_ + side, -6, 6);
}

void SnakePlayer::turn_to(int steps) {
    while (yaw_ != steps) step(steps > yaw_ ? 1 : -1);
}

SnakePlayer::Thing SnakePlayer::place(const Seen& seen, double width) const {
    // The camera looks down by 34 degrees from 12 units above the ground and 9 behind the head.
    constexpr double half_view = 0.6494, sine = 0.5592, cosine = 0.8290;
    // A thing's known width gives the pixels per unit at its distance.
    const double unit = seen.width / width;
    // A block of 1.8 units seen 54 pixels wide on a screen 768 high has 30 pixels a unit. That is
    // a depth of about 19.7, and so 6.7 units before the head.
    const double depth = height_ / 2 / half_view / unit;
    return {seen.name, (seen.x - width_ / 2) / unit, (depth - 12 * sine) / cosine - 9};
}

double SnakePlayer::wanted(const std::string& kind) {
    static const std::map<std::string, double> widths{
        {"Block", 1.8}, {"Obstacle", 1}, {"Body", 1.04}, {"Coin", 1}};
    std::vector<Thing> things;
    double head = 0, middle = 0, nearest = 0;  // of the track, by the tile ahead
    for (const Seen& seen : game_.look()) {
        if (!seen.placed) continue;
        if (seen.path == "Snake") head = place(seen, 1.15).x;
        // Of the tiles above the lower part of the screen, the lowest one gives the middle.
        if (seen.path == "Pools/Ground" && seen.y < height_ * 0.6 && seen.y > nearest) {
            nearest = seen.y;
            middle = place(seen, 14).x;
        }
        const std::string name = seen.path.ends_with("Coin/Model") ? "Coin" : seen.name;
        if (const auto width = widths.find(name); width != widths.end() && seen.width > 6) {
            Seen whole = seen;
            if (name == "Coin") whole.width = seen.height;  // it spins
            things.push_back(place(whole, width->second));
            things.back().kind = name;
        }
    }
    double best = 0, least = 1e9;
    // Lanes lie half a unit apart, and a far one costs a little more. At 4 units ahead a wanted
    // thing takes 10 off, while a block adds 12, so danger outweighs gain. When blocks are sought,
    // they attract instead.
    for (double lane = -5.5; lane <= 5.5; lane += 0.5) {
        const double x = middle + lane;
        double cost = std::abs(x - head) * 0.2;
        for (const Thing& thing : things) {
            if (thing.ahead < -0.5 || thing.ahead > 14) continue;
            const double aside = std::abs(thing.x - x);
            if (thing.kind == kind)
                cost -= aside < 0.6 ? 12 - thing.ahead / 2 : 0;
            else if (thing.kind == "Block" || thing.kind == "Obstacle")
                cost += aside < (thing.kind == "Block" ? 1.75 : 1.25) ? 14 - thing.ahead / 2 : 0;
        }
        if (cost < least) {
            least = cost;
            best = x - head;
        }
    }
    return best;
}

void SnakePlayer::seek(const std::string& kind, const std::function<bool()>& done, double seconds) {
    for (int i = 0; i < seconds * 12 && !done(); ++i) {
        // A third of a unit aside is one step, so from 2 units on the head turns fully.
        turn_to(std::clamp(static_cast<int>(std::lround(wanted(kind) * 3)), -6, 6));
        game_.frames(3);
    }
}

}  // namespace vt::snake
