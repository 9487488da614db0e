/*
 * Plays the knife game by what the script shows of it. angles() turns the drawn parts into
 * degrees, look() takes two such readings a frame apart to get the turning speed, and clear_log()
 * and strike() use both to tell where the knives will be when a thrown one arrives. Each look
 * moves the game on by a frame, so the loops also make progress while nothing is thrown.
 */
#include "tests/games/arcade/knife_throw/player.h"

#include <algorithm>
#include <cmath>

namespace vt::knife_throw {
namespace {

constexpr double flight = 7;  // frames from the press to the log
constexpr double room = 13;   // degrees that a knife needs on either side

/// Of all that turns with the log, how far it is from the lowest point.
std::vector<double> angles(Script& game) {
    std::vector<double> found;
    const std::vector<Seen> log = game.look("Log");
    for (const Seen& part : log)
        if (part.name.starts_with("Knife"))
            found.push_back(std::atan2(part.x - log[0].x, part.y - log[0].y) * 57.29578);
    return found;
}

}  // namespace

Player::Rim Player::look() {
    const std::vector<double> before = angles(game_);
    game_.frames(1);
    Rim rim{angles(game_)};
    // Knife 0 is the same knife in both readings only if their number is unchanged; otherwise the
    // speed stays 0. The remainder handles the wrap: from 179 to -179 is 2 degrees, not -358.
    if (!before.empty() && before.size() == rim.knives.size())
        rim.speed = std::remainder(rim.knives[0] - before[0], 360);
    return rim;
}

void Player::press() {
    game_.tap(200, 150);
    // Longer than the flight, so the next look comes after the knife has arrived.
    game_.frames(12);
}

bool Player::clear_log() {
    const std::string stage = game_.text("Stage/Name");
    for (int tries = 0; tries < 3000 && game_.text("Stage/Name") == stage; ++tries) {
        if (game_.shows("GameOver")) return false;
        const Rim rim = look();
        const bool free = std::all_of(rim.knives.begin(), rim.knives.end(), [&](double knife) {
            // The margin widens with the speed: at 2 degrees a frame a knife at 10 will be at 24,
            // which is more than 13 + 4, so the throw is free.
            return std::abs(std::remainder(knife + rim.speed * flight, 360)) > room + 2 * std::abs(rim.speed);
        });
        if (free) press();
    }
    return game_.text("Stage/Name") != stage;
}

void Player::strike() {
    for (int tries = 0; tries < 3000 && !game_.shows("GameOver"); ++tries) {
        const Rim rim = look();
        // An empty log has nothing to hit, so the first throw supplies the target.
        const bool hits =
            rim.knives.empty() || std::any_of(rim.knives.begin(), rim.knives.end(), [&](double knife) {
                return std::abs(std::remainder(knife + rim.speed * flight, 360)) < 4;
            });
        if (hits) press();
    }
}

}  // namespace vt::knife_throw
