#include "games/panel_hosted/sliding_bars/leveling.h"

#include <algorithm>
#include <iterator>

#include "engine/scene/random.h"

namespace vt::sliding_bars {
namespace {

/// Of a hundred bars, how many are one to four cells wide, and how many are bombs and stones.
struct Level {
    int above;  // it counts for scores above this
    int widths[widest_bar];
    int bombs;
    int stones;
};
constexpr Level levels[] = {
    {-1, {58, 40, 2, 0}, 0, 0},      {400, {55, 41, 4, 0}, 3, 0},     {1500, {46, 43, 10, 1}, 2, 0},
    {3500, {40, 44, 14, 2}, 2, 0},   {5000, {38, 42, 17, 3}, 3, 0},   {7000, {34, 39, 20, 7}, 3, 1},
    {10000, {31, 36, 23, 10}, 4, 2}, {14000, {27, 32, 26, 15}, 5, 3}, {19000, {26, 28, 29, 17}, 6, 4},
    {25000, {23, 27, 32, 18}, 7, 5}, {30000, {21, 25, 35, 19}, 8, 6},
};

/// Empty cells of a row: one, two or three, in 40, 40 and 20 of a hundred.
int draw_holes() {
    const int drawn = Random::range(0, 100);
    return drawn < 40 ? 1 : drawn < 80 ? 2 : 3;
}

int draw_width(const Level& level) {
    int drawn = Random::range(0, 100), width = 1;
    while (drawn >= level.widths[width - 1]) drawn -= level.widths[width++ - 1];
    return width;
}

Kind draw_kind(const Level& level) {
    const int drawn = Random::range(0, 100);
    return drawn < level.bombs ? Kind::bomb : drawn < level.bombs + level.stones ? Kind::stone : Kind::plain;
}

struct Place {
    int width;
    int x;
};
/// They fit together: each of the four moves makes the next rows complete.
const std::vector<Place> tutorial_rows[] = {
    {{2, 0}, {2, 5}, {1, 7}},
    {{3, 0}, {2, 5}, {1, 7}},
    {{1, 0}, {3, 1}, {1, 6}},
    {{2, 0}, {4, 2}},
    {{3, 1}, {1, 6}, {1, 7}},
    {{1, 0}, {2, 1}, {2, 6}},
    {{2, 0}, {1, 3}},
    {{1, 0}, {1, 2}, {3, 3}, {2, 6}},
    {{1, 0}, {1, 2}, {4, 4}},
    {{2, 0}, {1, 2}, {1, 3}, {1, 6}, {1, 7}},
    {{3, 0}, {1, 3}, {1, 5}, {2, 6}},
    {{2, 1}, {2, 3}, {2, 5}},
    {{2, 0}, {3, 3}, {1, 6}, {1, 7}},
    {{2, 1}, {1, 4}, {3, 5}},
};

}  // namespace

int Barquell_Leveling::level_of(int score) {
    int level = 0;
    while (level + 1 < static_cast<int>(std::size(levels)) && score > levels[level + 1].above) ++level;
    return level;
}

Row Barquell_Leveling::LineReturn(int score) {
    const int level = level_of(score);
    return Random::chance(0.5f) ? MakeLine_Right(level) : MakeLine_Left(level);
}

/// A bar that fits into the room. What is too wide is drawn anew, kind and all.
Bar Barquell_Leveling::draw(int level, int room) {
    const Level& odds = levels[level];
    Bar bar{.number = next_number_++};
    do {
        bar.width = draw_width(odds);
        bar.kind = draw_kind(odds);
    } while (bar.width > std::min(room, widest_bar));
    return bar;
}

Row Barquell_Leveling::MakeLine_Left(int level) {
    Row row;
    int holes = draw_holes(), cursor = 0;
    for (int pass = 0; pass < gridWidth; ++pass) {
        if (Random::chance(0.5f) && holes > 0) {
            ++cursor;
            --holes;
            continue;
        }
        const int room = gridWidth - cursor - holes;
        if (room < 1) break;
        row.push_back(draw(level, room));
        row.back().x = cursor;
        cursor += row.back().width;
    }
    return row;
}

Row Barquell_Leveling::MakeLine_Right(int level) {
    Row row;
    int holes = draw_holes(), cursor = gridWidth - 1;
    for (int pass = 1; pass < gridWidth; ++pass) {
        if (Random::chance(0.5f) && holes > 0) {
            --cursor;
            --holes;
            continue;
        }
        const int room = cursor - holes + 1;
        if (room < 1) break;
        Bar bar = draw(level, room);
        cursor -= bar.width;
        bar.x = cursor + 1;
        row.insert(row.begin(), bar);
    }
    return row;
}

void Barquell_Leveling::MakeTutorialBlock() {
    tutorial_row_ = 0;
}

Row Barquell_Leveling::TutorialLineReturn() {
    Row row;
    for (const Place& place : tutorial_rows[tutorial_row_++])
        row.push_back({.number = next_number_++, .x = place.x, .width = place.width});
    return row;
}

}  // namespace vt::sliding_bars
