/*
 * Rates free cells by the lines that run through them and searches for a computer's move. The
 * patterns are turned once into tables indexed by a window's code, so rating a line is a walk over
 * its cells and one lookup. cell_value adds up the lines of both colours, best_cell takes the
 * highest sum, and searched_cell goes deeper: forced wins first, then a few candidates, each with
 * a tree from CreateTree that AlphaBeta evaluates. Grids are copied wherever a stone is only
 * imagined, so the caller's board is never touched.
 */
#include "games/board/gobang/gobang_patterns.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

#include "games/board/gobang/gobang_threats.h"

namespace vt::gobang {
namespace {

/// "a" is an own stone, "_" a free cell.
struct Pattern {
    std::string_view cells;
    float value;
};

// Matched as a whole: stones without a gap, with a free cell at an end only where that end is
// open.
constexpr Pattern runs[] = {
    {"aa_", 50},           {"_aa", 50},        {"_aa_", 100},      {"aaa_", 500},
    {"_aaa", 500},         {"_aaa_", 1000},    {"aaaa_", 5000},    {"_aaaa", 5000},
    {"_aaaa_", 10000},     {"aaaaa", highest_value}, {"aaaaa_", highest_value},
    {"_aaaaa", highest_value}, {"_aaaaa_", highest_value},
};

// Matched anywhere within a window, where the highest value that fits counts.
constexpr Pattern windows[] = {
    {"aa___", 100},    {"a_a__", 100},    {"___aa", 100},   {"__a_a", 100},   {"a__a_", 100},
    {"_a__a", 100},    {"a___a", 100},    {"__aa__", 500},  {"_a_a_", 500},   {"_a__a_", 500},
    {"_aa__", 500},    {"__aa_", 500},    {"a_a_a", 1000},  {"aa__a", 1000},  {"_aa_a", 1000},
    {"a_aa_", 1000},   {"_a_aa", 1000},   {"aa_a_", 1000},  {"aaa__", 1000},  {"_aa_a_", 9000},
    {"_a_aa_", 9000},  {"_aaa_", 10000},  {"a_aaa", 15000}, {"aaa_a", 15000}, {"_aaaa", 15000},
    {"aaaa_", 15000},  {"aa_aa", 15000},  {"_aaaa_", 1000000}, {"aaaaa", highest_value},
};

/// The value of every window, by its code.
using Values = std::array<float, 256>;

// Tries each window of up to 7 cells. Its index is a 1 followed by a bit for each cell, the
// leftmost highest: "_aa_" is 10110, or 22. The leading 1 keeps lengths apart, as "a" is 3 and
// "_a" is 5, and the longest window ends at 255, the table's last place.
template <std::size_t N>
Values values_of(const Pattern (&patterns)[N], bool whole) {
    Values values{};
    for (int length = 1; length <= 7; ++length)
        for (unsigned bits = 0; bits < 1u << length; ++bits) {
            std::string cells;
            for (int i = length - 1; i >= 0; --i) cells += bits >> i & 1 ? 'a' : '_';
            float& value = values[1u << length | bits];
            // For a part match, "_aaaa__" holds both "aaaa_" with 15000 and "_aaaa_" with 1000000,
            // and gets the latter.
            for (const Pattern& pattern : patterns)
                if (whole ? cells == pattern.cells : cells.find(pattern.cells) != cells.npos)
                    value = std::max(value, pattern.value);
        }
    return values;
}

}  // namespace

// The cell itself is not read, only its neighbours, so the value is that of a stone still to be
// placed there.
float run_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    static const Values values = values_of(runs, true);
    Window window;
    const auto grow = [&](Cell way, void (Window::*add)(bool)) {
        for (Cell at = cell + way; on_board(at) && window.length() <= 7; at = at + way) {
            // An own stone lets the run grow on. A free cell is added and ends it; a foreign stone
            // or the board's edge ends it without being added, which is how a closed end differs
            // from an open one.
            const bool own = grid[at] == colour;
            if (own || grid.free(at)) (window.*add)(own);
            if (!own) return;
        }
    };
    grow(step, &Window::append);
    grow(Cell{} - step, &Window::prepend);
    // Longer windows have no place in the table.
    return window.length() <= 7 ? values[window.code()] : 0;
}

// Collects up to 7 cells around the cell, by turns from both sides. A side goes on over own stones
// and hands over after a free cell: with own, free on the left, both are taken before the right
// side begins. A foreign stone or the edge closes a side for good, and the other then takes all
// that is left.
float window_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    static const Values values = values_of(windows, false);
    Window window;
    struct Side {
        Cell next, way;
        bool open = true;
    };
    Side sides[] = {{cell - step, Cell{} - step}, {cell + step, step}};
    int turn = 0;
    while (window.length() <= 6 && (sides[0].open || sides[1].open)) {
        Side& side = sides[turn];
        // Stays with this side once the other is closed.
        const int other = sides[1 - turn].open ? 1 - turn : turn;
        if (!side.open || !on_board(side.next)) {
            side.open = false;
            turn = other;
            continue;
        }
        const ChessType stone = grid[side.next];
        side.next = side.next + side.way;
        if (stone != colour && stone != ChessType::Watch) {
            side.open = false;
            turn = other;
            continue;
        }
        const bool own = stone == colour;
        // Each side adds at its own end, so the window keeps the order of the board.
        turn == 0 ? window.prepend(own) : window.append(own);
        if (!own) turn = other;
    }
    return values[window.code()];
}

// Both colours count alike: a cell that spoils a line of the opponent is worth as much as one that
// builds the same line.
double cell_value(const Grid& grid, Cell cell, LineValue line) {
    double value = 0;
    for (const ChessType colour : {ChessType::Black, ChessType::White})
        for (const Cell step : steps) value += line(grid, cell, step, colour);
    return value;
}

Cell best_cell(const Grid& grid, LineValue line) {
    Cell best;
    double highest = 0;
    for (Cell cell; cell.x < board_cells; ++cell.x)
        for (cell.y = 0; cell.y < board_cells; ++cell.y) {
            if (!grid.free(cell)) continue;
            const double value = cell_value(grid, cell, line);
            // Equal values replace the earlier cell, so the last of them in the order of the loops
            // is taken. A full board gives back an untouched Cell.
            if (value < highest) continue;
            best = cell;
            highest = value;
        }
    return best;
}

float searched_value(const Grid& grid, Cell cell, Cell step, ChessType colour) {
    // Caps a line at the bound on which CreateTree and AlphaBeta stop.
    return std::min(window_value(grid, cell, step, colour), five_value);
}

std::vector<GobangMiniMaxNode> GetList(const Grid& grid, ChessType chess, int mySelf) {
    std::vector<GobangMiniMaxNode> list;
    for (Cell cell; cell.x < board_cells; ++cell.x)
        for (cell.y = 0; cell.y < board_cells; ++cell.y) {
            if (!grid.free(cell)) continue;
            const double value = cell_value(grid, cell, searched_value);
            // Values are positive for mySelf 1 and negative otherwise, so that "better" means
            // higher for one and lower for the other.
            const GobangMiniMaxNode node{chess, cell, {}, mySelf == 1 ? value : -value};
            if (list.size() >= 4) {
                // With four listed, a new cell must beat one of them; the first that it beats
                // makes way, and the new one goes to the end.
                const auto beaten = std::find_if(list.begin(), list.end(), [&](const auto& listed) {
                    return mySelf == 1 ? node.value > listed.value : node.value < listed.value;
                });
                if (beaten == list.end()) continue;
                list.erase(beaten);
            }
            list.push_back(node);
        }
    return list;
}

/// All stones that are imagined have the searching side's colour; only the sign of the values takes turns.
void CreateTree(GobangMiniMaxNode& node, Grid grid, int deep, int mySelf) {
    if (deep == 0 || node.value >= five_value) return;
    // The grid came by value, so this stone is seen by the node's own branch and not by its
    // siblings.
    grid[node.pos] = node.chess;
    node.child = GetList(grid, node.chess, mySelf ^ 1);
    for (GobangMiniMaxNode& child : node.child) CreateTree(child, grid, deep - 1, mySelf ^ 1);
}

double AlphaBeta(const GobangMiniMaxNode& node, int deep, int mySelf, double alpha, double beta) {
    if (deep == 0 || std::abs(node.value) >= five_value) return node.value;
    for (const GobangMiniMaxNode& child : node.child) {
        const double value = AlphaBeta(child, deep - 1, mySelf ^ 1, alpha, beta);
        if (mySelf == 1)
            alpha = std::max(alpha, value);
        else
            beta = std::min(beta, value);
        // The rest can't matter any more: if alpha is 300 from an earlier branch and a child here
        // lowers beta to 200, the level above will not choose this node.
        if (beta <= alpha) break;
    }
    return mySelf == 1 ? alpha : beta;
}

namespace {

constexpr std::size_t most_answers = 8;

using Wins = std::function<bool(const Grid&)>;

/// Leaves those after which the other side doesn't win so; all, when there are none.
bool keep_safe(std::vector<GobangMiniMaxNode>& candidates, const Grid& grid, const Wins& wins) {
    // The list is replaced only when something is left; otherwise it stays whole and the caller
    // learns of it by false.
    std::vector<GobangMiniMaxNode> safe;
    for (const GobangMiniMaxNode& candidate : candidates) {
        Grid after = grid;
        after[candidate.pos] = candidate.chess;
        if (!wins(after)) safe.push_back(candidate);
    }
    if (safe.empty()) return false;
    candidates = safe;
    return true;
}

/// When the other side is about to win, the most valuable cells and those of its win are candidates too, and
/// only what stops it counts.
void answer_threat(std::vector<GobangMiniMaxNode>& candidates, const Grid& grid, ChessType colour) {
    const std::optional<Cell> threat = forced_win(grid, other(colour));
    if (!threat) return;
    std::vector<GobangMiniMaxNode> answers;
    const auto add = [&](Cell cell) {
        answers.push_back({colour, cell, {}, cell_value(grid, cell, searched_value)});
    };
    for (const Cell cell : Cells{board_cells, board_cells})
        if (grid.free(cell)) add(cell);
    // Stable, so that cells of equal value keep the board's order and the cut below gives the same
    // answers each time.
    std::stable_sort(answers.begin(), answers.end(), [](auto& a, auto& b) { return a.value > b.value; });
    if (answers.size() > most_answers) answers.resize(most_answers);
    // Added after the cut, so the cells of the threat itself can't fall out, however low their
    // value.
    add(*threat);
    for (const Cell cell : win_by_fours(grid, other(colour))) add(cell);
    for (const GobangMiniMaxNode& answer : answers) {
        const auto same = [&](const GobangMiniMaxNode& listed) { return listed.pos == answer.pos; };
        // Checked against the growing list, which also drops cells that were added twice above.
        if (std::none_of(candidates.begin(), candidates.end(), same)) candidates.push_back(answer);
    }
    const auto wins = [&](const Grid& after) { return forced_win(after, other(colour)).has_value(); };
    const auto wins_by_fours = [&](const Grid& after) { return !win_by_fours(after, other(colour)).empty(); };
    // If no candidate prevents every forced win, those that at least prevent one by fours are
    // kept; if there are none either, all stay.
    if (!keep_safe(candidates, grid, wins)) keep_safe(candidates, grid, wins_by_fours);
}

/// Beside the only stone, on the side of the middle; none when there are more.
std::optional<Cell> second_stone(const Grid& grid) {
    std::optional<Cell> first;
    for (const Cell cell : Cells{board_cells, board_cells}) {
        if (grid.free(cell)) continue;
        if (first) return {};
        first = cell;
    }
    constexpr int middle = board_cells / 2;
    if (!first) return {};
    // With the middle at 7, a stone at (9, 3) is answered at (8, 4), and one at (7, 7) at (8, 8).
    // The step leads inwards, so it can't leave the board.
    return *first + Cell{first->x > middle ? -1 : 1, first->y > middle ? -1 : 1};
}

}  // namespace

Cell searched_cell(const Grid& grid, ChessType colour) {
    if (const std::optional<Cell> beside = second_stone(grid)) return *beside;
    // An own forced win goes before any defence.
    if (const std::optional<Cell> win = forced_win(grid, colour)) return *win;
    std::vector<GobangMiniMaxNode> candidates = GetList(grid, colour, 1);
    answer_threat(candidates, grid, colour);
    const GobangMiniMaxNode* best = nullptr;
    for (GobangMiniMaxNode& candidate : candidates) {
        // At most four children on each of three levels, so up to 4 + 16 + 64 = 84 nodes for a
        // candidate.
        CreateTree(candidate, grid, 3, 0);
        // Each candidate is searched with open bounds, so the sums can be compared: none was cut
        // short because of another.
        candidate.value += AlphaBeta(candidate, 3, 0, -no_bound, no_bound);
        // The pointer stays valid because the list no longer grows here. Among equals the first is
        // kept.
        if (!best || candidate.value > best->value) best = &candidate;
    }
    // (-1, -1) when no free cell was left to consider.
    return best ? best->pos : Cell{-1, -1};
}

}  // namespace vt::gobang
