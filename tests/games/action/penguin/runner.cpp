/*
 * Plays a penguin level in the running program by touch alone, from presses read once out of a
 * text file. The penguin's place is worked out from its distance to the castle on the screen, and
 * each press waits for its place. win() takes the presses in the file's order and then jumps until
 * the level is complete; it doesn't call start(), so the caller has to.
 */
#include "tests/games/action/penguin/runner.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "tests/paths.h"

namespace vt::penguin {
namespace {

constexpr double unit = 300 / 9.0;  // in pixels
constexpr double jump_x = 330, throw_x = 87, slide_x = 36, low = 265;

}  // namespace

// A line with ":", a name and the castle's place begins a level, and the lines after it are its
// presses. Empty lines are skipped.
const std::map<std::string, Way>& ways() {
    static const auto read = [] {
        std::map<std::string, Way> ways;
        std::ifstream lines(std::string(paths::tests) + "/games/action/penguin/presses.txt");
        Way* way = nullptr;
        for (std::string line; std::getline(lines, line);) {
            std::istringstream words(line);
            std::string word;
            words >> word;
            if (word == ":") {
                words >> word;
                way = &ways[word];
                words >> way->castle;
            } else if (way && !word.empty()) {
                Press& press = way->presses.emplace_back(Press{word});
                words >> press.from >> press.to;
            }
        }
        return ways;
    }();
    return read;
}

Runner::Runner(Script& game, const std::string& level) : game_(game), way_(ways().at(level)) {}

void Runner::start() {
    game_.seconds(0.5);
    tap_jump();
}

std::optional<double> Runner::place() {
    const auto penguin = game_.find("Penguin"), castle = game_.find("Castle");
    if (!penguin || !castle) return std::nullopt;
    // With the castle at 100 and shown 200 pixels to the right, 200 / 33.3 is 6 units, which gives
    // 94.1.
    return way_.castle + 0.1 - (castle->x - penguin->x) / unit;
}

bool Runner::run_to(double there) {
    constexpr double fastest = 5.1;
    for (int i = 0; i < 4000; ++i) {
        const auto here = place();
        if (!here) return false;
        if (*here >= there) return true;
        // Waits a little less than the shortest time it can take, so as not to run past: for 3
        // units 180 / 5.1 is 35 frames, less 2 is 33.
        game_.frames(std::max(1, static_cast<int>((there - *here) * 60 / fastest) - 2));
    }
    return false;
}

bool Runner::perform(const Press& press) {
    if (press.deed == "fire") return fire(press.from);
    if (!run_to(press.from)) return false;
    if (press.deed == "drop") return game_.release(), true;
    if (press.deed == "throw") return game_.tap(throw_x, low), game_.frames(1), true;
    game_.press(press.deed == "slide" ? slide_x : jump_x, low);
    game_.frames(1);
    // The finger stays down here, for a later press to lift.
    if (press.deed == "fly") return true;
    const bool there = run_to(press.to);
    game_.release();
    return there;
}

bool Runner::fire(double cannon) {
    if (!run_to(cannon - 1.2)) return false;
    // Waits up to 120 frames for the penguin to be hidden; that it shows again after the tap
    // counts as success.
    for (int i = 0; i < 120 && game_.shows("Penguin"); ++i) game_.frames(1);
    game_.seconds(0.4);
    game_.tap(throw_x, low);
    game_.frames(3);
    return game_.shows("Penguin");
}

void Runner::tap_jump() {
    game_.press(jump_x, low);
    game_.frames(5);
    game_.release();
}

/// On or over whatever the boss has dropped.
void Runner::finish() {
    for (int i = 0; i < 4000 && !game_.shows("LevelComplete"); ++i) {
        const auto penguin = game_.find("Penguin");
        bool near = false;
        // Near is from 20 to 50 pixels ahead.
        for (const Seen& each : game_.look("Monster"))
            near = near || (penguin && each.name == "Monster" && each.x > penguin->x + 0.6 * unit &&
                            each.x < penguin->x + 1.5 * unit);
        if (near) tap_jump();
        game_.frames(near ? 10 : 2);
    }
}

bool Runner::win() {
    for (const Press& press : way_.presses) {
        if (perform(press)) continue;
        ADD_FAILURE() << press.deed << " at " << press.from << ", the penguin at " << place().value_or(-1);
        return false;
    }
    finish();
    return game_.shows("LevelComplete");
}

}  // namespace vt::penguin
