#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::penguin {

/// What stands on one unit of a level's map.
namespace sign {

inline constexpr char none = ' ', start = 'S', castle = 'H', checkpoint = 'F';
// What carries. Slopes are two units long and one high; each plank of a bridge falls for itself.
inline constexpr char ground = '#', rising = '/', falling = '\\', bridge = '=', ceiling = '-';
// What is picked up. The last two fill a column, so that nobody misses them.
inline constexpr char star = '*', fruit = 'o', bullets = 'b', magnet = 'm', jetpack = 'j', boost = 's';
inline constexpr char spring = '^', cannon = 'C', puddle = '~';
// Monsters, and what kills without being one.
inline constexpr char walker = 'w', sitter = 'v', hanging = 'h', fish = 'f', surprise = '?', pipe = 'p',
                      giant = 'G', bullet = '<', boss = 'B';
inline constexpr char spikes = 'x', icicles = 'i', pillar = 'X';

}  // namespace sign

/// A thing on the map: one unit, or all that its row or column of equal signs covers.
struct Thing {
    char sign = sign::none;
    vec2 middle{0};
    vec2 size{1};

    float left() const { return middle.x - size.x / 2; }
    float right() const { return middle.x + size.x / 2; }
    float bottom() const { return middle.y - size.y / 2; }
    float top() const { return middle.y + size.y / 2; }
};

/// A level: what it is worth, how high the camera follows, and a picture of it, a sign for each unit. The
/// start stands in the column 0, at the height 0.
///
///     stars 120 300 480
///     up 2
///     S     ***     H
///     ###############
struct LevelMap {
    int star1 = 0, star2 = 0, star3 = 0;
    float up = 2;
    std::vector<std::string> rows;  // from the top

    /// Throws std::invalid_argument with what is wrong.
    static LevelMap read(std::string_view text);
    std::string write() const;

    int width() const;
    /// The sign at a place; none outside.
    char at(int x, int y) const;
    void set(int x, int y, char sign);
    int lowest() const { return lowest_; }
    int highest() const { return lowest_ + static_cast<int>(rows.size()) - 1; }
    /// Puts the start at {0, 0}.
    void find_start();

    /// Everything but the ground.
    std::vector<Thing> things() const;
    /// The closed outlines of all ground, without corners on straight lines. The ground lies at their left.
    std::vector<std::vector<vec2>> outlines() const;

  private:
    int lowest_ = 0;  // of the rows
    int first_ = 0;   // column of the rows
};

/// Whether a sign is ground or a slope.
bool is_ground(char sign);

}  // namespace vt::penguin
