/*
 * Turns the text form of mazes into Maze values and back, and holds the arithmetic of the wheel's
 * turning. read_mazes joins the words with single spaces, then one LevelFields hands them out in
 * turn, so the reading functions have to ask for fields in the very order in which write_maze puts
 * them out. Lengths are whole thousandths in the text and units in a Maze.
 */
#include "games/level_packs/tilt_maze/maze.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "games/level_packs/framework/level_text.h"

namespace vt::tilt_maze {
namespace {

using level_packs::LevelFields;
using level_packs::Range;

constexpr float unit = 1000;

vec2 read_point(LevelFields& fields, std::string_view name) {
    constexpr int edge = static_cast<int>(Maze::radius * unit) + 1;
    // x has a statement of its own, because each call takes the next field. The range ends at
    // 4001, one thousandth past the radius, so a point rounded just over the rim still passes.
    const int x = fields.number(name, {-edge, edge});
    return vec2(x, fields.number(name, {-edge, edge})) / unit;
}

/// The word that begins a part of a maze.
void expect(LevelFields& fields, std::string_view word) {
    const std::string found = fields.text(word);
    if (found != word) fields.fail(word, "\"" + found + "\" stands in its place");
}

Maze read_maze(LevelFields& fields) {
    Maze maze;
    expect(fields, "hole");
    maze.hole = read_point(fields, "hole");
    expect(fields, "ball");
    maze.ball = read_point(fields, "ball");
    expect(fields, "walls");
    maze.walls.resize(fields.count("number of walls", 5));
    for (std::vector<vec2>& wall : maze.walls) {
        const int points = fields.count("number of points", 2);
        if (points < 2) fields.fail("number of points", "a wall has two at least");
        for (int i = 0; i < points; ++i) wall.push_back(read_point(fields, "point of wall"));
    }
    expect(fields, "spikes");
    maze.spikes.resize(fields.count("number of spikes", 3));
    for (Spikes& spikes : maze.spikes) {
        spikes.foot = read_point(fields, "foot of spikes");
        spikes.degrees = static_cast<float>(fields.number("degrees of spikes", {0, 359}));
    }
    return maze;
}

std::string written(vec2 point) {
    return std::to_string(std::lround(point.x * unit)) + " " + std::to_string(std::lround(point.y * unit));
}

}  // namespace

float wheel_share(float step) {
    // A step of 0.02 s makes a tenth of the way. From 0.2 s on the share stays 1, so the wheel
    // can't overshoot.
    return std::min(step * 5, 1.0f);
}

float shorter_way(float from, float to) {
    // The result lies from -180 to 180: from 350 to 10, the difference of -340 becomes 20.
    return std::remainder(to - from, 360.0f);
}

std::vector<Maze> read_mazes(std::string_view text) {
    std::istringstream words{std::string(text)};
    std::string all;
    for (std::string word; words >> word;) all += (all.empty() ? "" : " ") + word;
    std::vector<Maze> mazes;
    LevelFields fields("mazes", all, ' ');
    while (fields.left() > 1) {
        expect(fields, "maze");
        const int number = static_cast<int>(mazes.size()) + 1;
        // Both bounds are the same, so mazes have to be numbered 1, 2, 3 without a gap.
        fields.number("number of maze", {number, number});
        mazes.push_back(read_maze(fields));
    }
    return mazes;
}

std::string write_maze(const Maze& maze, int number) {
    std::ostringstream out;
    out << "maze " << number << "\nhole " << written(maze.hole) << "\nball " << written(maze.ball)
        << "\nwalls " << maze.walls.size() << '\n';
    for (const std::vector<vec2>& wall : maze.walls) {
        out << wall.size() << "  ";
        for (const vec2 point : wall) out << ' ' << written(point);
        out << '\n';
    }
    out << "spikes " << maze.spikes.size() << '\n';
    // 359.6 rounds to 360, which read_maze would refuse; the remainder writes it as 0.
    for (const Spikes& spikes : maze.spikes)
        out << written(spikes.foot) << ' ' << std::lround(spikes.degrees) % 360 << '\n';
    return out.str();
}

}  // namespace vt::tilt_maze
