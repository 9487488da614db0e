#include "tests/games/arcade/twin_ball/player.h"

#include <algorithm>
#include <cmath>

namespace vt::twin_ball {
namespace {

constexpr double moment = 0.05;
constexpr double width = 0.6;         // of a ball and of all pieces, in units
constexpr double half_a_swing = 1.5;  // how far the course glides meanwhile

bool has(const Seen& seen, const char* component) {
    return std::count(seen.components.begin(), seen.components.end(), component) > 0;
}

}  // namespace

bool Player::has_to_tap() {
    const std::vector<Seen> ball = game_.look("Ball1");
    const auto line = game_.find("Line");
    if (ball.size() < 3 || ball[0].x != line->x) return false;  // burst, or out already
    const std::string& color = ball[2].name;
    const double unit = ball[0].width / width;
    std::vector<double> ahead;  // what stands on the line, from the balls on
    for (const Seen& piece : game_.look("Course")) {
        const bool kills = has(piece, "PR_ObstacleBlock") || (has(piece, "PR_Block") && piece.name != color);
        const double way = (ball[0].y - piece.y) / unit;
        if (kills && std::abs(piece.x - line->x) < width * unit && way > 0) ahead.push_back(way);
    }
    if (ahead.empty()) return false;
    // What touches is one thing.
    const double nearest = *std::min_element(ahead.begin(), ahead.end());
    std::erase_if(ahead, [&](double way) { return way > nearest + 0.8; });
    const double way = (nearest + *std::max_element(ahead.begin(), ahead.end())) / 2;
    return way < half_a_swing + moment;
}

bool Player::play(double longest) {
    for (double time = 0; time < longest; time += moment) {
        if (game_.shows("GameOverCanvas")) return true;
        if (has_to_tap()) {
            game_.tap(200, 100);
            game_.seconds(1);  // they are out
            time += 1;
        }
        game_.seconds(moment);
    }
    return false;
}

}  // namespace vt::twin_ball
