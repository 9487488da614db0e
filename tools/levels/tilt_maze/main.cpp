// Makes the mazes: make-mazes > content/tilt_maze/resources/Levels/FindHoleMenu/mazes.txt
// Each is carved by depth-first search. Of many, the one is kept whose players need the time that its place
// in the order asks for. What it measured goes to standard error.
#include <atomic>
#include <cstdio>
#include <iostream>
#include <numeric>
#include <random>
#include <thread>

#include "tools/levels/tilt_maze/player.h"

namespace vt::tilt_maze {
namespace {

using Random = std::mt19937;

// A number from 0 to count - 1. The count must not be 0, as it divides.
int below(Random& random, std::size_t count) {
    return static_cast<int>(random() % count);
}

/// A cell with its middle and where it leads: an own wall towards each neighbour, until it is carved away.
struct Cell {
    // Both cells of a pair hold their own copy of the wall between them, so `open` has to change
    // in both.
    struct Way {
        int to;
        std::vector<vec2> wall;
        bool open = false;
    };
    vec2 middle{0};
    vec2 axis{1, 0};  // its walls stand across this, or along it
    std::vector<Way> ways;

    /// Towards the wall opposite a place.
    vec2 away_from(vec2 place) const {
        // Tries the four directions along and across the axis and keeps the one closest to the
        // line from the place through the middle. With axis (1, 0), a middle at 0 and a place at
        // (-1, 0.2), that line is (1, -0.2), and (1, 0) wins.
        vec2 best = axis;
        for (const vec2 way : {-axis, vec2(-axis.y, axis.x), vec2(axis.y, -axis.x)})
            if (glm::dot(way, middle - place) > glm::dot(best, middle - place)) best = way;
        return best;
    }

    int openings() const {
        return static_cast<int>(
            std::count_if(ways.begin(), ways.end(), [](const Way& way) { return way.open; }));
    }
};
struct Ground {
    std::vector<Cell> cells;
    std::vector<std::vector<vec2>> frame;  // walls that always stand

    // Both cells must already be in `cells`, since they are found by index.
    void join(int a, int b, std::vector<vec2> wall) {
        cells[a].ways.push_back({b, wall});
        cells[b].ways.push_back({a, std::move(wall)});
    }
};

/// A square from corner to corner of the wheel, so many cells a side.
Ground square(int side) {
    // Half the side of the square whose corners lie on the wheel's circle.
    const float half = Maze::radius * std::sqrt(0.5f), room = 2 * half / static_cast<float>(side);
    const auto corner = [&](int x, int y) { return vec2(x, y) * room - half; };
    Ground ground{.cells = std::vector<Cell>(side * side)};
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            Cell& cell = ground.cells[y * side + x];
            cell.middle = corner(x, y) + room / 2;
            // Joining only towards smaller x and y makes each inner wall once. With 4 cells a
            // side, the cell at x = 1, y = 2 is number 9 and joins 8 and 5.
            if (x > 0) ground.join(y * side + x, y * side + x - 1, {corner(x, y), corner(x, y + 1)});
            if (y > 0) ground.join(y * side + x, (y - 1) * side + x, {corner(x, y), corner(x + 1, y)});
        }
    ground.frame = {{corner(0, 0), corner(side, 0), corner(side, side), corner(0, side), corner(0, 0)}};
    return ground;
}

std::vector<vec2> arc(float radius, float from, float to) {
    // Enough pieces that none is longer than about 0.16: radius 2 over 60 degrees gives 120 / 9,
    // rounded up to 14.
    const int parts = std::max(2, static_cast<int>(std::ceil((to - from) * radius / 9)));
    std::vector<vec2> points;
    for (int i = 0; i <= parts; ++i)
        points.push_back(
            turned({radius, 0}, from + (to - from) * static_cast<float>(i) / static_cast<float>(parts)));
    return points;
}

/// Rings around a middle; the outer ones have more cells.
Ground rings(int count) {
    // The middle cell reaches out 0.75 of a width and each ring adds one, so the last ring ends
    // exactly at the wheel's radius.
    const float width = Maze::radius / (static_cast<float>(count) + 0.75f);
    Ground ground{.cells = {Cell{}}};
    std::vector<int> before = {0};
    int parts = count == 2 ? 5 : 6;
    for (int ring = 0; ring < count; ++ring) {
        const float inner = width * (static_cast<float>(ring) + 0.75f);
        // Splits the cells in two once they would be longer than 1.9 widths, measured along their
        // middle. Four rings get 6, 12, 12 and 24 cells: in the second, 2.25 widths * 1.047 is
        // 2.36, while in the third 3.25 * 0.524 is only 1.70.
        if (ring > 0 && (inner + width / 2) * glm::radians(360.0f / static_cast<float>(parts)) > 1.9f * width)
            parts *= 2;
        const float angle = 360.0f / static_cast<float>(parts);
        std::vector<int> now(parts);
        for (int i = 0; i < parts; ++i) {
            now[i] = static_cast<int>(ground.cells.size());
            ground.cells.push_back(
                {.middle = turned({inner + width / 2, 0}, angle * (static_cast<float>(i) + 0.5f)),
                 .axis = turned({1, 0}, angle * (static_cast<float>(i) + 0.5f))});
            const float from = angle * static_cast<float>(i);
            // Finds the cell further in. Where the number has doubled, two cells share one: with 6
            // before and 12 now, cells 4 and 5 both join number 2. The first ring joins the middle
            // cell throughout.
            ground.join(now[i], before[i * before.size() / parts], arc(inner, from, from + angle));
            if (i > 0)
                ground.join(now[i], now[i - 1], {turned({inner, 0}, from), turned({inner + width, 0}, from)});
        }
        // Closes the ring at angle 0, which the loop leaves out because the last cell does not
        // exist yet when the first is made.
        ground.join(now[0], now[parts - 1], {vec2(inner, 0), vec2(inner + width, 0)});
        before = now;
    }
    ground.frame = {arc(Maze::radius, 0, 360)};
    return ground;
}

// Opens both copies of the wall, since paths are followed from either side while walls_of looks at
// only one copy.
void open(Ground& ground, int a, int b) {
    for (const auto& [from, to] : {std::pair(a, b), std::pair(b, a)})
        for (Cell::Way& way : ground.cells[from].ways)
            if (way.to == to) way.open = true;
}

// `path` is the stack of the search. Each cell is entered once, through one opened wall, so the
// maze has no loops and exactly one way between two cells; path_between relies on that.
void carve(Ground& ground, Random& random) {
    std::vector<bool> seen(ground.cells.size());
    std::vector<int> path = {below(random, ground.cells.size())};
    seen[path[0]] = true;
    while (!path.empty()) {
        std::vector<int> next;
        for (const Cell::Way& way : ground.cells[path.back()].ways)
            if (!seen[way.to]) next.push_back(way.to);
        if (next.empty()) {
            // Nothing new around this cell: step back and try the one before it.
            path.pop_back();
            continue;
        }
        const int chosen = next[below(random, next.size())];
        open(ground, path.back(), chosen);
        seen[chosen] = true;
        path.push_back(chosen);
    }
}

/// The cells from one to another.
std::vector<int> path_between(const Ground& ground, int from, int to, int before = -1) {
    if (from == to) return {to};
    for (const Cell::Way& way : ground.cells[from].ways) {
        // Not going straight back is enough to end the search, because a carved maze has no loops.
        if (!way.open || way.to == before) continue;
        std::vector<int> path = path_between(ground, way.to, to, from);
        if (path.empty()) continue;
        path.insert(path.begin(), from);
        return path;
    }
    // Empty means that this branch does not lead there; the caller then tries its next way.
    return {};
}

/// The walls that stand, joined to long lines where one goes on from another in the same direction.
std::vector<std::vector<vec2>> walls_of(const Ground& ground) {
    std::vector<std::vector<vec2>> walls;
    // Of the two copies of a wall, the one held by the cell with the higher number is taken.
    for (int cell = 0; cell < static_cast<int>(ground.cells.size()); ++cell)
        for (const Cell::Way& way : ground.cells[cell].ways)
            if (!way.open && way.to < cell) walls.push_back(way.wall);
    const auto goes_on = [](const std::vector<vec2>& a, const std::vector<vec2>& b) {
        if (glm::distance(a.back(), b.front()) > 1e-3f) return false;
        // A cosine above 0.95 allows a bend of about 18 degrees, so pieces of an arc join but
        // corners do not.
        return glm::dot(glm::normalize(a.back() - a[a.size() - 2]), glm::normalize(b[1] - b[0])) > 0.95f;
    };
    for (bool joined = true; joined;) {
        joined = false;
        for (std::size_t a = 0; a < walls.size(); ++a)
            for (std::size_t b = 0; b < walls.size(); ++b) {
                if (a == b || !goes_on(walls[a], walls[b])) continue;
                // Without its end point, (0,0)-(1,0) joined with (1,0)-(2,0) becomes the single
                // piece (0,0)-(2,0). Arcs have more points and keep theirs, or they would lose
                // their shape.
                if (walls[a].size() == 2) walls[a].pop_back();  // still straight
                walls[a].insert(walls[a].end(), walls[b].begin() + 1, walls[b].end());
                // Erasing shifts the indices, so this search is broken off; `joined` brings
                // another pass, until one finds nothing to join.
                walls.erase(walls.begin() + static_cast<std::ptrdiff_t>(b));
                joined = true;
                a = 0;
                b = walls.size();
                break;
            }
    }
    // The frame is added after the joining, so it stays as it was built.
    walls.insert(walls.begin(), ground.frame.begin(), ground.frame.end());
    return walls;
}

/// The nearest wall from a point in some direction: where it is, and how it faces the point.
Spikes on_wall(const Maze& maze, vec2 from, vec2 way) {
    Spikes best;
    float nearest = 1e9f;
    for (const std::vector<vec2>& wall : maze.walls)
        for (std::size_t i = 1; i < wall.size(); ++i) {
            const vec2 along = wall[i] - wall[i - 1], to = wall[i - 1] - from;
            const auto cross = [](vec2 a, vec2 b) { return a.x * b.y - a.y * b.x; };
            const float slant = cross(way, along);
            if (std::abs(slant) < 1e-5f) continue;
            // Solves from + way * distance = wall start + along * share. From (0,0) towards (1,0),
            // a wall from (2,-1) to (2,1) has slant 2, distance 4 / 2 = 2 and share 1 / 2.
            const float distance = cross(to, along) / slant, share = cross(to, way) / slant;
            // The share may overshoot by a hundredth, so that a ray through a joint does not slip
            // between two pieces.
            if (distance < 0 || distance > nearest || share < -0.01f || share > 1.01f) continue;
            nearest = distance;
            vec2 facing(-along.y, along.x);
            // Of the two normals, takes the one that points back against the ray.
            if (glm::dot(facing, way) > 0) facing = -facing;
            const float degrees = std::round(glm::degrees(std::atan2(facing.y, facing.x)));
            // atan2 gives negative angles for the lower half; -90 becomes 270.
            best = {from + way * distance, degrees < 0 ? degrees + 360 : degrees};
        }
    return best;
}

/// Spikes at the ends of side ways, on the wall opposite their mouth, which one sees from far.
void add_spikes(Maze& maze, const Ground& ground, const std::vector<int>& path, int count, Random& random) {
    std::vector<int> ends;
    // Candidates have one opening, lie off the path to the hole and are more than 1.5 away from
    // the start.
    for (int cell = 0; cell < static_cast<int>(ground.cells.size()); ++cell)
        if (ground.cells[cell].openings() == 1 && std::find(path.begin(), path.end(), cell) == path.end() &&
            glm::distance(ground.cells[cell].middle, ground.cells[path[0]].middle) > 1.5f)
            ends.push_back(cell);
    std::shuffle(ends.begin(), ends.end(), random);
    // There may be fewer ends than asked for; draw() then gives the maze up.
    ends.resize(std::min(ends.size(), static_cast<std::size_t>(count)));
    for (const int end : ends) {
        const Cell& cell = ground.cells[end];
        // Always finds one, as only cells with exactly one opening were collected.
        const auto mouth =
            std::find_if(cell.ways.begin(), cell.ways.end(), [](const auto& way) { return way.open; });
        const vec2 middle = (mouth->wall.front() + mouth->wall.back()) / 2.0f;
        maze.spikes.push_back(on_wall(maze, cell.middle, cell.away_from(middle)));
    }
}

struct Course {
    int cells;  // a side; below 0: rings
    int spikes;
    float seconds;  // that a practised player needs
};

/// Lets the ball come to rest; false when it falls far or onto something.
bool settle(Maze& maze) {
    const RollingMaze rolling(maze);
    Rolling now = rolling.start();
    // 1500 steps of 0.02 s are 30 s with the wheel held at 0 degrees. Reaching the hole or spikes
    // in that time fails.
    for (int i = 0; i < 1500; ++i)
        if (rolling.step(now, 0) != RollingMaze::Outcome::rolls) return false;
    if (glm::length(now.speed) > 0.3f) return false;
    // With the maze at angle 0, the place in the world is also the place in the maze.
    maze.ball = now.ball;
    return true;
}

struct Candidate {
    Maze maze;
    float seconds = 0;
    // Stays this high for a maze that was given up, so it can never beat another in best().
    float fault = 1e9f;
};

void judge(Candidate& candidate, const Course& course) {
    // Built after settle(), so that the runs start from where the ball came to rest.
    const RollingMaze rolling(candidate.maze);
    constexpr int runs = 8;
    float sum = 0, longest = 0;
    int lost = 0;
    for (int run = 0; run < runs; ++run) {
        // The first run is made without error and must succeed; the other seven err by up to about
        // 12 degrees, each with its own seed.
        const auto seconds = play(rolling, 25, run == 0 ? 0.0f : 12.0f, 77u + run);
        if (!seconds && run == 0) return;
        if (!seconds) ++lost;
        sum += seconds.value_or(0);
        longest = std::max(longest, seconds.value_or(0));
    }
    if (lost > 1) return;
    candidate.seconds = sum / static_cast<float>(runs - lost);
    // Wanting 8 s, an average of 9 s with one run lost and a longest of 14 s gives 1 + 2 + (14 -
    // 12.8) = 4.2.
    candidate.fault = std::abs(candidate.seconds - course.seconds) + 2 * static_cast<float>(lost) +
                      std::max(0.0f, longest - 1.6f * course.seconds);
}

Candidate draw(const Course& course, std::uint32_t seed) {
    Random random(seed);
    Ground ground = course.cells > 0 ? square(course.cells) : rings(-course.cells);
    carve(ground, random);
    const auto any = [&] { return below(random, ground.cells.size()); };
    // In rings the hole is cell 0, the middle one.
    const int hole = course.cells > 0 ? any() : 0;
    int start = any();
    // Of 13 random cells, keeps the one with the longest way to the hole.
    for (int i = 0; i < 12; ++i) {
        const int other = any();
        if (path_between(ground, other, hole).size() > path_between(ground, start, hole).size())
            start = other;
    }
    const std::vector<int> path = path_between(ground, start, hole);
    Candidate candidate;
    // Needs at least four cells on the way, and in a square also a hole at a dead end; the middle
    // of rings may have several openings.
    if (path.size() < 4 || (course.cells > 0 && ground.cells[hole].openings() != 1)) return candidate;
    candidate.maze = {
        .walls = walls_of(ground), .hole = ground.cells[hole].middle, .ball = ground.cells[start].middle};
    // Spikes are placed by looking for walls, so those must be set first, and settle() must come
    // after so that it notices spikes under the ball.
    add_spikes(candidate.maze, ground, path, course.spikes, random);
    if (static_cast<int>(candidate.maze.spikes.size()) < course.spikes) return candidate;
    if (!settle(candidate.maze)) return candidate;
    judge(candidate, course);
    return candidate;
}

Candidate best(const Course& course, std::uint32_t seed) {
    constexpr int tries = 240;
    Candidate best;
    // Stops early once the fault is 0.5 or less. With fewer than 1000 tries, no two courses share
    // a seed: the third uses 3000 to 3239.
    for (std::uint32_t i = 0; i < tries && best.fault > 0.5f; ++i)
        if (Candidate next = draw(course, seed * 1000 + i); next.fault < best.fault) best = std::move(next);
    return best;
}

}  // namespace
}  // namespace vt::tilt_maze

int main() {
    using namespace vt::tilt_maze;
    const std::vector<Course> courses = {
        {4, 0, 4},    {4, 0, 5},     {4, 0, 6},      {4, 0, 6.5f},                  // first turns
        {5, 1, 6.5f}, {5, 1, 7},     {5, 2, 7.5f},   {5, 2, 8},     {5, 3, 8.5f},   // spikes
        {6, 2, 8.5f}, {6, 2, 9},     {6, 3, 9.5f},   {6, 3, 10},    {6, 4, 10.5f},  //
        {-2, 1, 7},   {-2, 2, 8},    {-2, 2, 9},                                    // to the middle
        {-3, 1, 9},   {-3, 2, 10},   {-3, 3, 10.5f}, {-3, 3, 11},                   //
        {7, 3, 11},   {7, 4, 11.5f}, {7, 4, 12},     {7, 5, 12.5f}, {7, 5, 13},     //
        {-4, 3, 12},  {-4, 4, 13},   {-4, 4, 13.5f}, {-4, 5, 14},
    };
    std::vector<Candidate> levels(courses.size());
    {
        std::vector<std::jthread> threads;
        std::atomic<std::size_t> next = 0;
        for (int i = 0; i < 8; ++i)
            threads.emplace_back([&] {
                // The shared counter gives each level to one thread, and each level has its own
                // slot in `levels`.
                for (std::size_t level; (level = next++) < courses.size();)
                    levels[level] = best(courses[level], static_cast<std::uint32_t>(level) + 1);
            });
    }
    for (std::size_t i = 0; i < levels.size(); ++i) {
        // If no draw passed, this reports 0 s and a fault of 1000000000.0.
        std::fprintf(stderr, "%2zu: wanted %4.1f s, is %4.1f s, fault %.1f\n", i + 1, courses[i].seconds,
                     levels[i].seconds, levels[i].fault);
        std::cout << write_maze(levels[i].maze, static_cast<int>(i) + 1);
    }
}
