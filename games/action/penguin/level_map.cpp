/*
 * Reads a level from text, writes it back, and turns its grid of signs into things and outlines of
 * ground. Reading collects the rows from the top and then finds the start, which fixes the origin
 * that the other methods count from. They all look up signs through the same offsets, so these
 * must be found again when the start or the number of rows changes. The outlines are worked out in
 * whole half units, which compare exactly, and become units only at the end.
 */
#include "games/action/penguin/level_map.h"

#include <algorithm>
#include <array>
#include <map>
#include <sstream>
#include <stdexcept>

namespace vt::penguin {
namespace {

using GridPoint = std::pair<int, int>;  // in half units

/// Which of equal signs beside or above one another are one thing.
bool lies(char sign) {
    // These merge along a row, those of stands() up a column. A bridge's sign is in neither, so
    // each plank stays a thing of its own.
    return std::string_view("-^~").find(sign) != std::string_view::npos;
}
bool stands(char sign) {
    return std::string_view("jsX").find(sign) != std::string_view::npos;
}

/// The corners of a unit of ground, anticlockwise. `second`: the later half of a slope.
std::vector<GridPoint> shape_of(char sign, bool second) {
    // A slope climbs one half unit in each of its two units: the first goes from 0 to 1, the
    // second from 1 to 2. The falling one mirrors this.
    if (sign == sign::rising)
        return second ? std::vector<GridPoint>{{0, 0}, {2, 0}, {2, 2}, {0, 1}}
                      : std::vector<GridPoint>{{0, 0}, {2, 0}, {2, 1}};
    if (sign == sign::falling)
        return second ? std::vector<GridPoint>{{0, 0}, {2, 0}, {0, 1}}
                      : std::vector<GridPoint>{{0, 0}, {2, 0}, {2, 1}, {0, 2}};
    return {{0, 0}, {2, 0}, {2, 2}, {0, 2}};
}

// Compares the two slopes by cross products, so upright sides need no division by zero and whole
// numbers leave no rounding.
bool straight(GridPoint a, GridPoint b, GridPoint c) {
    return (b.first - a.first) * (c.second - b.second) == (b.second - a.second) * (c.first - b.first);
}

}  // namespace

bool is_ground(char sign) {
    return sign == sign::ground || sign == sign::rising || sign == sign::falling;
}

LevelMap LevelMap::read(std::string_view text) {
    LevelMap map;
    std::istringstream lines{std::string(text)};
    std::string line;
    while (std::getline(lines, line)) {
        std::istringstream words(line);
        std::string word;
        words >> word;
        // A blank line has no first word and so counts as a row, which keeps the rows above and
        // below it apart. The two lines of numbers may stand anywhere.
        if (word != "stars" && word != "up") {
            map.rows.push_back(line);
            continue;
        }
        if (word == "stars")
            words >> map.star1 >> map.star2 >> map.star3;
        else
            words >> map.up;
        // A missing or unreadable number leaves the stream failed, which is tested once for both
        // kinds of line.
        if (!words) throw std::invalid_argument("a level's line lacks a number: " + line);
    }
    map.find_start();
    return map;
}

std::string LevelMap::write() const {
    std::ostringstream text;
    text << "stars " << star1 << ' ' << star2 << ' ' << star3 << "\nup " << up << '\n';
    for (std::string row : rows) {
        // Works on a copy of the row. In a blank row the search returns npos, and npos + 1 wraps
        // to 0, so the whole row is erased.
        row.erase(row.find_last_not_of(' ') + 1);
        text << row << '\n';
    }
    return text.str();
}

void LevelMap::find_start() {
    for (std::size_t row = 0; row < rows.size(); ++row)
        if (const auto column = rows[row].find(sign::start); column != std::string::npos) {
            // The first start from the top counts. In column 2 of row 3 of five rows, counted from
            // 0, it gives first_ = -2 and lowest_ = 3 - 5 + 1 = -1, so the heights run from -1 to
            // 3.
            first_ = -static_cast<int>(column);
            lowest_ = static_cast<int>(row) - static_cast<int>(rows.size()) + 1;
            return;
        }
    throw std::invalid_argument("a level has no start");
}

// The x just past the longest row, not a count of columns: 15 signs with the start in column 2
// give 13, and x runs from -2 to 12.
int LevelMap::width() const {
    std::size_t longest = 0;
    for (const std::string& row : rows) longest = std::max(longest, row.size());
    return static_cast<int>(longest) + first_;
}

char LevelMap::at(int x, int y) const {
    if (y < lowest() || y > highest()) return sign::none;
    const std::string& row = rows[static_cast<std::size_t>(highest() - y)];
    const int column = x - first_;
    // Rows may differ in length, since write() trims them; what is missing at the end reads as
    // none.
    return column < 0 || column >= static_cast<int>(row.size()) ? sign::none
                                                                : row[static_cast<std::size_t>(column)];
}

// A height outside the rows throws std::out_of_range, while a short row is filled up with none.
// Placing the start sign does not move the origin until find_start() runs.
void LevelMap::set(int x, int y, char sign) {
    std::string& row = rows.at(static_cast<std::size_t>(highest() - y));
    const auto column = static_cast<std::size_t>(x - first_);
    if (row.size() <= column) row.resize(column + 1, sign::none);
    row[column] = sign;
}

std::vector<Thing> LevelMap::things() const {
    std::vector<Thing> found;
    for (int x = first_; x < width(); ++x)
        for (int y = lowest(); y <= highest(); ++y) {
            const char sign = at(x, y);
            if (sign == sign::none || is_ground(sign)) continue;
            // A run is reported once, from its leftmost or lowest unit; the others find their own
            // sign before them and are passed over.
            if ((lies(sign) && at(x - 1, y) == sign) || (stands(sign) && at(x, y - 1) == sign)) continue;
            int wide = 1, high = 1;
            while (lies(sign) && at(x + wide, y) == sign) ++wide;
            while (stands(sign) && at(x, y + high) == sign) ++high;
            const vec2 size(wide, high);
            // A unit's middle lies on whole numbers, so its edges lie half a unit away. A run of
            // three from x = 4 has its middle at 5 and reaches from 3.5 to 6.5.
            found.push_back({sign, vec2(x, y) + (size - 1.0f) / 2.0f, size});
        }
    return found;
}

std::vector<std::vector<vec2>> LevelMap::outlines() const {
    // Where two units meet, their sides run in opposite directions and fall away.
    std::multimap<GridPoint, GridPoint> sides;
    const auto add = [&](GridPoint from, GridPoint to) {
        // Looks among the sides that begin at `to` for one that ends at `from`. Several may begin
        // at one point, where units touch only by a corner, hence the multimap.
        const auto [first, last] = sides.equal_range(to);
        const auto opposite =
            std::find_if(first, last, [&](const auto& side) { return side.second == from; });
        if (opposite == last)
            sides.emplace(from, to);
        else
            sides.erase(opposite);
    };
    for (int x = first_; x < width(); ++x)
        for (int y = lowest(); y <= highest(); ++y) {
            const char sign = at(x, y);
            if (!is_ground(sign)) continue;
            // An even count of equal signs to the left means the first half of a slope, an odd one
            // the second. Four in a row thus make two slopes.
            int before = 0;
            while (at(x - before - 1, y) == sign) ++before;
            const std::vector<GridPoint> shape = shape_of(sign, before % 2 == 1);
            const auto placed = [&](GridPoint corner) {
                // The unit at x = 3 reaches from 5 to 7 in half units, that is from 2.5 to 3.5.
                return GridPoint(corner.first + 2 * x - 1, corner.second + 2 * y - 1);
            };
            for (std::size_t i = 0; i < shape.size(); ++i) {
                const GridPoint from = placed(shape[i]), to = placed(shape[(i + 1) % shape.size()]);
                // Upright sides are cut at half units: slopes have some of that length.
                if (from.first == to.first && std::abs(from.second - to.second) == 2) {
                    // Both heights are odd here, so the sum halves without a rest: 5 and 7 meet at
                    // 6.
                    const GridPoint middle(from.first, (from.second + to.second) / 2);
                    add(from, middle);
                    add(middle, to);
                } else {
                    add(from, to);
                }
            }
        }

    std::vector<std::vector<vec2>> outlines;
    while (!sides.empty()) {
        std::vector<GridPoint> corners;
        for (auto side = sides.begin(); side != sides.end();) {
            // Copied, because erasing the side ends its life. Each shape is closed, so every
            // side's end begins another until the walk is back where it started.
            const GridPoint next = side->second;
            corners.push_back(side->first);
            sides.erase(side);
            side = sides.find(next);
        }
        std::vector<vec2> outline;
        for (std::size_t i = 0; i < corners.size(); ++i) {
            // Adding the size first keeps the unsigned index from wrapping below 0 at the first
            // corner, whose neighbour is the last.
            const GridPoint before = corners[(i + corners.size() - 1) % corners.size()];
            const GridPoint after = corners[(i + 1) % corners.size()];
            if (!straight(before, corners[i], after))
                outline.push_back(vec2(corners[i].first, corners[i].second) / 2.0f);
        }
        outlines.push_back(std::move(outline));
    }
    return outlines;
}

}  // namespace vt::penguin
