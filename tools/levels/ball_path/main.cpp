// make-ball-levels FOLDER [PACK...]: draws the levels of the ball that rolls home and writes a text for each
// pack.
//
// A level begins as a finished track with three stars. Going back from there by legal moves gives its
// starting board; a search forward tells the fewest moves in which any track can be finished. The same levels
// come out every time.

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <optional>
#include <random>
#include <set>
#include <string>
#include <thread>

#include "games/level_packs/ball_path/ball_levels.h"
#include "tools/levels/search.h"

using namespace vt;
using namespace vt::ball_path;

namespace {

using Random = std::mt19937;
constexpr std::size_t most_positions = 1'500'000;

/// So many levels of a pack, from its last one on: their boards, and how many moves the first and the last
/// ask for.
struct Stretch {
    const char* pack;
    int last;
    int columns, rows, free;
    int least, most;
};
constexpr Stretch stretches[] = {
    {"LP1", 10, 3, 3, 3, 1, 3},   {"LP1", 20, 3, 3, 2, 2, 4},   {"LP1", 30, 4, 4, 3, 3, 5},
    {"LP1", 40, 4, 4, 2, 4, 6},   {"LP2", 20, 4, 4, 2, 5, 7},   {"LP2", 40, 4, 4, 2, 7, 10},
    {"LP3", 12, 4, 4, 2, 8, 9},   {"LP3", 20, 4, 4, 1, 9, 11},  {"LP3", 30, 5, 4, 2, 10, 12},
    {"LP3", 40, 5, 4, 1, 12, 14}, {"LP4", 20, 5, 4, 2, 10, 13}, {"LP4", 40, 5, 4, 1, 14, 18},
    {"RP1", 8, 3, 3, 3, 2, 4},    {"RP1", 14, 3, 3, 2, 3, 5},   {"RP1", 20, 4, 4, 2, 5, 8},
    {"RP2", 6, 4, 4, 2, 6, 8},    {"RP2", 12, 4, 4, 1, 8, 10},  {"RP2", 16, 5, 4, 2, 10, 12},
    {"RP2", 20, 5, 4, 1, 12, 14},
};

struct Wanted {
    std::string name;
    int number = 1;
    int columns = 3, rows = 3, free = 2;
    int moves = 1;
    bool turns = false;
};

int between(Random& random, int least, int most) {
    return std::uniform_int_distribution(least, most)(random);
}
bool chance(Random& random, double share) {
    return std::bernoulli_distribution(share)(random);
}

std::vector<Wanted> wanted_levels(const std::string& pack) {
    std::vector<Wanted> levels;
    for (const Stretch& stretch : stretches) {
        if (pack != stretch.pack) continue;
        const int first = static_cast<int>(levels.size()) + 1;
        for (int number = first; number <= stretch.last; ++number)
            levels.push_back({.name = pack + "_level-" + std::to_string(number),
                              .number = number,
                              .columns = stretch.columns,
                              .rows = stretch.rows,
                              .free = stretch.free,
                              .moves = stretch.least + (stretch.most - stretch.least) * (number - first) /
                                                           (stretch.last - first),
                              .turns = pack[0] == 'R'});
    }
    return levels;
}

struct Hash {
    std::size_t operator()(const Board::Tiles& tiles) const {
        std::uint64_t hash = 0x9e3779b97f4a7c15;
        for (const Tile tile : tiles)
            hash = (hash ^
                    (static_cast<unsigned>(tile.kind) | tile.fixed << 4 | tile.turns << 5 | tile.star << 6)) *
                   0x100000001b3;
        return hash ^ hash >> 29;
    }
};
using Search = levels::Search<Board::Tiles, Hash>;

/// Every board that is one move away; turns first. `back`: from which one move leads here.
template <class Visit>
void for_neighbours(Board board, bool back, Visit visit) {
    const Board::Tiles before = board.tiles();
    for (const Way way : {Way::none, Way::up, Way::down, Way::left, Way::right})
        for (const Cell cell : board.cells()) {
            const Move move{cell, way};
            if (!board.accepts(move)) continue;
            // Slides lead back by themselves, a turn by three more.
            for (int times = back && way == Way::none ? 3 : 1; times > 0; --times) board.make(move);
            visit(move, board);
            board.set_tiles(before);
        }
}

std::vector<Move> moves_along(Board board, const std::vector<Board::Tiles>& way) {
    std::vector<Move> moves;
    for (std::size_t i = 1; i < way.size(); ++i) {
        board.set_tiles(way[i - 1]);
        const std::size_t before = moves.size();
        for_neighbours(board, false, [&](Move move, const Board& next) {
            if (moves.size() == before && next.tiles() == way[i]) moves.push_back(move);
        });
    }
    return moves;
}

Kind track_between(Cell before, Cell cell, Cell after) {
    for (int kind = 0; kind < 16; ++kind) {
        int led = 0;
        for (const Way way : all_ways)
            if (leads(static_cast<Kind>(kind), way))
                led += cell + step(way) == before || cell + step(way) == after;
        if (is_track(static_cast<Kind>(kind)) && led == 2) return static_cast<Kind>(kind);
    }
    return Kind::solid;
}

Kind end_towards(Kind first, Cell cell, Cell next) {
    Kind kind = first;
    for (const Way way : all_ways)
        if (cell + step(way) == next)
            while (!leads(kind, way)) kind = turned(kind);
    return kind;
}

/// A way through the cells that leaves room for the free ones.
std::vector<Cell> draw_way(const Wanted& wanted, Random& random) {
    const Cells cells{.columns = wanted.columns, .rows = wanted.rows};
    const int all = static_cast<int>(cells.count());
    const int length =
        between(random, all > 9 ? all * 2 / 5 : 5, std::min(all - wanted.free, all * 3 / 5 + 1));
    std::vector<Cell> way{cells.cell(between(random, 0, all - 1))};
    while (static_cast<int>(way.size()) < length) {
        std::vector<Cell> open;
        for (const Way each : all_ways) {
            const Cell next = way.back() + step(each);
            if (cells.has(next) && std::find(way.begin(), way.end(), next) == way.end()) open.push_back(next);
        }
        if (open.empty()) return draw_way(wanted, random);
        way.push_back(open[between(random, 0, static_cast<int>(open.size()) - 1)]);
    }
    return way;
}

/// Much can be moved there, so some of it must not make a difference.
bool is_wide(const Wanted& wanted) {
    return wanted.columns == 5 && wanted.free == 2;
}

Board draw_solved(const Wanted& wanted, Random& random) {
    Board board(wanted.columns, wanted.rows);
    const std::vector<Cell> way = draw_way(wanted, random);
    const int last = static_cast<int>(way.size()) - 1;
    board.set(way[0], {.kind = end_towards(Kind::start_up, way[0], way[1]), .fixed = true});
    const bool goal_slides = wanted.moves >= 5 && chance(random, 0.3);
    board.set(way[last],
              {.kind = end_towards(Kind::goal_up, way[last], way[last - 1]), .fixed = !goal_slides});
    std::vector<Cell> middle(way.begin() + 1, way.end() - 1);
    for (int i = 1; i < last; ++i) board.set(way[i], {.kind = track_between(way[i - 1], way[i], way[i + 1])});
    std::shuffle(middle.begin(), middle.end(), random);
    const auto change = [&](Cell cell, auto set) {
        Tile tile = board.at(cell);
        set(tile);
        board.set(cell, tile);
    };
    for (int i = 0; i < 3; ++i) change(middle[i], [](Tile& tile) { tile.star = true; });

    std::vector<Cell> rest;
    for (const Cell cell : board.cells())
        if (board.is_free(cell)) rest.push_back(cell);
    std::shuffle(rest.begin(), rest.end(), random);
    rest.resize(rest.size() - wanted.free);
    for (const Cell cell : rest)
        board.set(cell, {.kind = chance(random, is_wide(wanted) ? 0.6 : 0.4)
                                     ? Kind::solid
                                     : static_cast<Kind>(between(random, 2, 7))});

    std::shuffle(middle.begin(), middle.end(), random);
    if (wanted.turns) {
        const int turning = between(random, 1, std::min(3, static_cast<int>(middle.size()) - 1));
        for (int i = 0; i < turning; ++i) change(middle[i], [](Tile& tile) { tile.turns = true; });
        for (const Cell cell : rest)
            if (is_track(board.at(cell).kind) && chance(random, 0.25))
                change(cell, [](Tile& tile) { tile.turns = true; });
    }
    // The fewer cells are free, the fewer tiles may be in their way; on a large board some hold the eye.
    const int least_fixed = is_wide(wanted) ? 2 : 0;
    const int most_fixed = is_wide(wanted) ? 4 : wanted.columns == 3 || wanted.free == 1 ? 1 : 2;
    for (int i = between(random, least_fixed, most_fixed); i > 0; --i) {
        const std::vector<Cell>& from = rest.empty() || chance(random, 0.5) ? middle : rest;
        change(from[between(random, 0, static_cast<int>(from.size()) - 1)],
               [](Tile& tile) { tile.fixed = true; });
    }
    return board;
}

/// The quickest solution with a star; none when it isn't as quick as wanted. Of several, the one with the
/// most stars.
std::optional<std::vector<Move>> find_quickest(const Board& start, int wanted) {
    Search search;
    Board board = start;
    const auto moves = [&](const Board::Tiles& tiles, auto visit) {
        board.set_tiles(tiles);
        if (!board.complete())
            for_neighbours(board, false, [&](Move, const Board& next) { visit(next.tiles()); });
    };
    std::ptrdiff_t looked_at = -1, best = -1;
    int most_stars = 0;
    bool too_early = false;
    const auto ended = [&](const Board::Tiles& tiles) {
        const int distance = search.steps()[++looked_at].distance;
        if (distance > wanted) return true;
        board.set_tiles(tiles);
        const int stars = board.stars();
        too_early = stars >= 0 && distance < wanted;
        if (stars > most_stars) {
            most_stars = stars;
            best = looked_at;
        }
        return too_early;
    };
    search.run({start.tiles()}, moves, ended, most_positions);
    const bool gave_up = search.steps().size() >= most_positions;  // something quicker may have been missed
    if (too_early || gave_up || best < 0) return {};
    return moves_along(start, search.path_to(best));
}

/// How many tiles a solution touches: one that is pushed all around makes no puzzle.
std::size_t tiles_moved(const std::vector<Move>& moves) {
    std::vector<std::pair<int, Cell>> moved;  // a tile's number and where it is now
    for (const Move& move : moves) {
        auto tile = std::find_if(moved.begin(), moved.end(),
                                 [&](const auto& each) { return each.second == move.cell; });
        if (tile == moved.end()) tile = moved.insert(tile, {static_cast<int>(moved.size()), move.cell});
        tile->second = move.cell + step(move.way);
    }
    return moved.size();
}

int stars_after(const Level& level, const std::vector<Move>& moves) {
    Board board = level.start;
    for (const Move& move : moves) board.make(move);
    return board.stars();
}

/// Three taps on one tile are a bore.
bool turns_thrice(const std::vector<Move>& moves) {
    for (std::size_t i = 2; i < moves.size(); ++i)
        if (moves[i].way == Way::none && moves[i] == moves[i - 1] && moves[i] == moves[i - 2]) return true;
    return false;
}

bool fits(const Wanted& wanted, const Level& level, bool tempting) {
    const int moved = static_cast<int>(tiles_moved(level.quickest));
    if (moved < std::min(wanted.moves / 2 + 1, 5)) return false;
    if (tempting && stars_after(level, level.quickest) == 3) return false;
    if (!wanted.turns) return true;
    const auto turns = std::count_if(level.quickest.begin(), level.quickest.end(),
                                     [](Move move) { return move.way == Way::none; });
    if (wanted.number == 1 && level.quickest.front().way != Way::none) return false;  // it shows how to turn
    return turns > 0 && turns < wanted.moves && !turns_thrice(level.quickest);
}

std::optional<Level> try_board(const Wanted& wanted, Random& random, bool tempting) {
    const Board solved = draw_solved(wanted, random);
    Search back;
    Board board = solved;
    const int farthest = tempting ? 2 * wanted.moves : wanted.moves;
    back.run(
        {solved.tiles()},
        [&](const Board::Tiles& tiles, auto visit) {
            board.set_tiles(tiles);
            for_neighbours(board, true, [&](Move, const Board& before) {
                if (!before.complete()) visit(before.tiles());
            });
        },
        [&](const Board::Tiles&) { return back.steps().back().distance > farthest; }, 200'000);
    std::vector<std::ptrdiff_t> starts;
    for (std::size_t i = 0; i < back.steps().size(); ++i) {
        const int distance = back.steps()[i].distance;
        if (distance >= wanted.moves + tempting && distance <= farthest)
            starts.push_back(static_cast<std::ptrdiff_t>(i));
    }
    if (starts.empty()) return {};
    for (int tries = 0; tries < 6; ++tries) {
        auto way = back.path_to(starts[between(random, 0, static_cast<int>(starts.size()) - 1)]);
        std::reverse(way.begin(), way.end());
        Level level{.name = wanted.name, .start = solved, .solved = solved};
        level.start.set_tiles(way.front());
        const auto quickest = find_quickest(level.start, wanted.moves);
        if (!quickest) continue;
        level.quickest = *quickest;
        level.all_stars = moves_along(solved, way);
        if (fits(wanted, level, tempting)) return level;
    }
    return {};
}

/// Many tiles to think of, and a long way for the ball to roll.
std::size_t worth(const Level& level) {
    return 2 * tiles_moved(level.quickest) + level.solved.track().size();
}

/// The best of several. `again`: how many came before it and were not taken.
Level make_level(const Wanted& wanted, int again = 0) {
    const std::string name = wanted.name + std::string(again, '+');
    std::seed_seq seed(name.begin(), name.end());
    Random random(seed);
    const int several = wanted.moves < 12 ? 4 : 2;
    Level best;
    // In every second level the quickest track misses a star.
    for (int tries = 0, found = 0; found < several; ++tries) {
        const auto level = try_board(wanted, random, wanted.number % 2 == 0 && tries < 3000);
        if (!level) continue;
        if (found++ == 0 || worth(*level) > worth(best)) best = *level;
    }
    return best;
}

/// The bends of the solved track, the same however the board is turned or mirrored.
std::string bends(const Level& level) {
    const std::vector<Cell> track = level.solved.track();
    std::string bends, mirrored;
    for (std::size_t i = 2; i < track.size(); ++i) {
        const Cell before = track[i - 1] - track[i - 2], after = track[i] - track[i - 1];
        const int side = before.x * after.y - before.y * after.x;
        bends += static_cast<char>('b' + side);
        mirrored += static_cast<char>('b' - side);
    }
    const std::string back(bends.rbegin(), bends.rend()), mirrored_back(mirrored.rbegin(), mirrored.rend());
    return std::min({bends, mirrored, back, mirrored_back});
}

/// A small board has few tracks: a level whose track came before is drawn anew.
void replace_repeated(const std::vector<Wanted>& wanted, std::vector<Level>& levels) {
    constexpr int most_tries = 60;
    std::set<std::string> known;
    for (std::size_t i = 0; i < levels.size(); ++i)
        for (int again = 1; !known.insert(bends(levels[i])).second && again <= most_tries; ++again)
            levels[i] = make_level(wanted[i], again);
}

void write_pack(const std::string& folder, const std::string& pack) {
    const std::vector<Wanted> wanted = wanted_levels(pack);
    std::vector<Level> levels(wanted.size());
    std::atomic<std::size_t> next = 0;
    const auto work = [&] {
        for (std::size_t i; (i = next++) < wanted.size();) {
            levels[i] = make_level(wanted[i]);
            std::fprintf(stderr, "%s\n", write_level(levels[i]).c_str());
        }
    };
    {
        std::vector<std::jthread> workers;
        for (int i = 0; i < 4; ++i) workers.emplace_back(work);
    }
    replace_repeated(wanted, levels);
    std::ofstream file(folder + "/" + pack + ".txt");
    for (const Level& level : levels) file << write_level(level) << '\n';
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return std::fputs("make-ball-levels FOLDER [PACK...]\n", stderr), 1;
    std::vector<std::string> packs(arguments + 2, arguments + count);
    if (packs.empty()) packs = {"LP1", "LP2", "LP3", "LP4", "RP1", "RP2"};
    for (const std::string& pack : packs) write_pack(arguments[1], pack);
    return 0;
}
