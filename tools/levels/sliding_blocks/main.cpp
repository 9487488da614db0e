// make-shuntbox-levels FOLDER: makes all levels of the sliding-block puzzle anew, always the same ones, and
// prints how hard they are. Each pack is a folder there, each level a file of one line.
//
// Blocks are laid at random; of all positions that can be reached from there, the one farthest from every
// solution is the level. What makes it hard for people is measured by a wanderer, who sees a solution three
// moves ahead and moves at random before that.

#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <future>
#include <optional>
#include <set>

#include "tools/levels/sliding_blocks/board.h"

using namespace vt::levels;

namespace {

// Both ends belong to it.
struct Range {
    int from;
    int to;
    bool has(int value) const { return value >= from && value <= to; }
};

// What a pack asks of its levels. make_level() drops what lies outside par or wander, and choose()
// takes the ends of both as its aims for the first and the last level.
struct Pack {
    const char* name;
    int cells;
    Range blocks;
    Range par;
    Range wander;  // moves of the wanderer
    int tries;     // boards that are laid
};

// The order counts: a pack's index sets its random seed, so a pack put in between changes the
// levels of those behind it.
constexpr Pack packs[] = {
    {"first_steps", 5, {5, 8}, {2, 6}, {2, 12}, 4'000},
    {"at_ease", 6, {8, 10}, {4, 9}, {8, 40}, 3'000},
    {"think", 6, {9, 12}, {6, 12}, {30, 90}, 4'000},
    {"crowded", 6, {10, 13}, {8, 14}, {70, 220}, 6'000},
    {"masters", 6, {11, 13}, {10, 21}, {180, 500}, 14'000},
};
constexpr int levels_in_a_pack = 30;
// A board that reaches this many is dropped: its search may have been cut short, and a farther
// position or a nearer solution missed.
constexpr std::size_t most_positions = 30'000;

// The solution names blocks by index, so their order must stay as it is.
struct Level {
    int cells;
    std::vector<Block> blocks;
    std::vector<Slide> solution;
    int wander;
    int par() const { return static_cast<int>(solution.size()); }
};

int draw(Random& random, int from, int to) {
    return std::uniform_int_distribution<int>(from, to)(random);
}

/// The marked block alone in its row, and others wherever there is room; none when it gets too tight.
std::optional<Board> lay(const Pack& pack, Random& random) {
    const int cells = pack.cells;
    // Neither the lowest nor the highest row: 1 to 4 on six cells.
    const int exit_row = draw(random, 1, cells - 2);
    // The marked block has to be the first, as Board::solved() looks at index 0.
    std::vector<Block> blocks{{draw(random, 0, 1), exit_row, 2, false}};
    std::set<int> covered;
    // Looks at all cells before it takes any, so a block that does not fit leaves `covered` as it
    // was.
    const auto cover = [&](const Block& block) {
        std::set<int> own;
        for (int i = 0; i < block.size; ++i)
            own.insert(block.upright ? (block.y + i) * cells + block.x : block.y * cells + block.x + i);
        for (const int cell : own)
            if (covered.contains(cell)) return false;
        covered.merge(own);
        return true;
    };
    cover(blocks[0]);

    const int wanted = draw(random, pack.blocks.from, pack.blocks.to);
    for (int tries = 0; static_cast<int>(blocks.size()) < wanted; ++tries) {
        // Rejected draws count too, so a board without room ends here instead of looping on.
        if (tries == 200) return std::nullopt;
        Block block;
        // Seven in ten have size 2, the others 3.
        block.size = draw(random, 0, 9) < 7 ? 2 : 3;
        block.upright = draw(random, 0, 1) == 1;
        // Keeps the block on the board: lying with size 3 on six cells, x is 0 to 3.
        block.x = draw(random, 0, cells - (block.upright ? 1 : block.size));
        block.y = draw(random, 0, cells - (block.upright ? block.size : 1));
        // A lying block cannot leave its row, so to the right of the marked one it would bar the
        // exit for good. An upright one may slide out of the way.
        if (!block.upright && block.y == exit_row) continue;
        if (cover(block)) blocks.push_back(block);
    }
    return Board(cells, std::move(blocks));
}

/// Blocks that never move are walls, and more than one looks like a mistake.
bool lively(const std::vector<Search<Position>::Step>& steps, std::size_t blocks) {
    Position changed = 0;
    // A block's three bits stay 0 only if it has the same place in all steps. Places 2 and 3
    // differ in the lowest bit, which is then set.
    for (const auto& step : steps) changed |= step.position ^ steps.front().position;
    int walls = 0;
    for (std::size_t i = 0; i < blocks; ++i) walls += place_of(changed, i) == 0;
    return walls <= 1;
}

int wander(const Board& board, const Search<Position>& from_solved, Position position, Random& random) {
    constexpr std::size_t remembered = 12;
    constexpr int sees = 3, gives_up = 3000;
    std::vector<Position> last{position}, open, reserve;
    // Matches no block, so the first move is free.
    std::size_t last_block = ~std::size_t{0};
    for (int moves = 0; moves < gives_up; ++moves) {
        const int distance = from_solved.distance(position);
        // From here the wanderer sees the rest: after 20 moves, at distance 3, the result is 23.
        // The position must be known to from_solved, as the -1 for an unknown one would pass this
        // test too.
        if (distance <= sees) return moves + distance;
        open.clear();
        reserve.clear();
        board.slides(position, [&](Position next) {
            const bool known = std::find(last.begin(), last.end(), next) != last.end();
            // Moving the same block twice in a row, or going back to a remembered position, is
            // kept for when nothing else is left.
            const bool again = board.slide(position, next).block == last_block;
            (known || again ? reserve : open).push_back(next);
        });
        // Not empty here: a position that is more than three moves from a solution has at least
        // one slide.
        const auto& choice = open.empty() ? reserve : open;
        const Position next =
            choice[static_cast<std::size_t>(draw(random, 0, static_cast<int>(choice.size()) - 1))];
        last_block = board.slide(position, next).block;
        position = next;
        last.push_back(position);
        if (last.size() > remembered) last.erase(last.begin());
    }
    return gives_up;
}

int median_wander(const Board& board, const Search<Position>& from_solved, Position start, Random& random) {
    std::vector<int> tries(40);
    for (int& moves : tries) moves = wander(board, from_solved, start, random);
    // Index 20 of 40 is the upper of the two middle values. A few very lucky or hopeless tries do
    // not shift it much.
    std::nth_element(tries.begin(), tries.begin() + 20, tries.end());
    return tries[20];
}

// Returns nothing as soon as a board fails a test; the wanderer, who needs the most runs, comes
// last. Laying and wandering draw from the same random numbers, so a change to either also changes
// the boards that follow in the pack.
std::optional<Level> make_level(const Pack& pack, Random& random) {
    const auto board = lay(pack, random);
    if (!board) return std::nullopt;
    const auto slides = [&](Position position, auto visit) { board->slides(position, visit); };

    Search<Position> reached;
    reached.run(
        {board->start()}, slides, [](Position) { return false; }, most_positions);
    if (reached.steps().size() >= most_positions) return std::nullopt;
    if (!lively(reached.steps(), board->blocks(0).size())) return std::nullopt;
    std::vector<Position> solved;
    for (const auto& step : reached.steps())
        if (board->solved(step.position)) solved.push_back(step.position);
    if (solved.empty()) return std::nullopt;

    Search<Position> from_solved;
    // Any slide can be undone by another, so the distance from the solved positions is also the
    // number of moves to solve. With all of them as starts, it is counted from the nearest.
    from_solved.run(solved, slides);
    // Steps are listed nearest first, so the last one is the farthest.
    const auto& farthest = from_solved.steps().back();
    if (!pack.par.has(farthest.distance)) return std::nullopt;
    const int moves = median_wander(*board, from_solved, farthest.position, random);
    if (!pack.wander.has(moves)) return std::nullopt;

    Level level{pack.cells, board->blocks(farthest.position), {}, moves};
    // This path leads from a solution to the level and has to be turned round. Its 9 positions,
    // say, give 8 slides, which is the par.
    auto path = from_solved.path_to(static_cast<std::ptrdiff_t>(from_solved.steps().size()) - 1);
    std::reverse(path.begin(), path.end());
    for (std::size_t i = 1; i < path.size(); ++i)
        level.solution.push_back(board->slide(path[i - 1], path[i]));
    return level;
}

/// The same for levels that are alike, also when one is the other upside down.
std::vector<Block> likeness(const Level& level) {
    std::vector<Block> blocks = level.blocks, mirrored = level.blocks;
    // On six cells an upright block of size 2 at y 1 goes to 6 - 1 - 2 = 3.
    for (Block& block : mirrored) block.y = level.cells - block.y - (block.upright ? block.size : 1);
    std::sort(blocks.begin(), blocks.end());
    std::sort(mirrored.begin(), mirrored.end());
    // Sorting removes the order in which blocks were laid, and the smaller of the two lists stands
    // for both.
    return std::min(blocks, mirrored);
}

/// Levels that get harder from first to last by the same factor each, and longer as well.
std::vector<Level> choose(const Pack& pack, std::vector<Level> pool) {
    std::vector<Level> chosen;
    std::set<std::vector<Block>> known;
    for (int i = 0; i < levels_in_a_pack; ++i) {
        const double part = i / (levels_in_a_pack - 1.0);
        // From 30 to 90 moves, each aim is about 1.04 times the one before.
        const double moves = pack.wander.from * std::pow(1.0 * pack.wander.to / pack.wander.from, part);
        const double par = pack.par.from + part * (pack.par.to - pack.par.from);
        const auto misfit = [&](const Level& level) {
            // Moves are compared by ratio, par by difference: twice the moves costs about 4.2,
            // slightly more than being 8 off in par.
            return 6 * std::abs(std::log(level.wander / moves)) + std::abs(level.par() - par) / 2;
        };
        const Level* best = nullptr;
        for (const Level& level : pool)
            if (!known.contains(likeness(level)) && (!best || misfit(level) < misfit(*best))) best = &level;
        // Nothing unlike the chosen ones is left; main() reports the short pack.
        if (!best) break;
        known.insert(likeness(*best));
        chosen.push_back(*best);
    }
    // The best fit for a later aim may still be easier than the one before it, so the order is
    // settled here.
    std::stable_sort(chosen.begin(), chosen.end(),
                     [](const Level& a, const Level& b) { return a.wander < b.wander; });
    return chosen;
}

std::vector<Level> make_pack(const Pack& pack) {
    // `pack` has to be the element of packs itself, not a copy, because its index gives the seed:
    // 1 for the first.
    Random random(static_cast<unsigned>(&pack - packs) + 1);
    std::vector<Level> pool;
    for (int i = 0; i < pack.tries; ++i)
        if (auto level = make_level(pack, random)) pool.push_back(std::move(*level));
    std::fprintf(stderr, "%s: %zu to choose from\n", pack.name, pool.size());
    return choose(pack, std::move(pool));
}

// One line with semicolons between the fields: version, cells, number of blocks, four fields for
// each, number of slides, three fields for each.
std::string text(const Level& level) {
    std::string text;
    const auto add = [&](const std::string& field) { text += ";" + field; };
    const auto number = [&](auto value) { add(std::to_string(value)); };
    number(level.cells);
    number(level.blocks.size());
    for (const Block& block : level.blocks) {
        number(block.x), number(block.y), number(block.size);
        add(block.upright ? "True" : "False");
    }
    number(level.solution.size());
    for (const auto& [index, to] : level.solution) {
        const Block& block = level.blocks[index];
        // The block's index and its new x and y. The coordinate across its line does not change,
        // so the one from the start still holds after earlier slides.
        number(index), number(block.upright ? block.x : to), number(block.upright ? to : block.y);
    }
    // The level's version: a changed level drops the board that was saved for the old one.
    std::uint32_t hash = 2166136261U;
    // Covers the fields alone, as the version is put in front only afterwards.
    for (const char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619U;
    // Eight digits and the closing zero.
    char version[9];
    std::snprintf(version, sizeof version, "%08x", hash);
    return version + text + "\n";
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) return std::fprintf(stderr, "usage: make-shuntbox-levels FOLDER\n"), 2;
    std::vector<std::future<std::vector<Level>>> made;
    // std::async would copy the pack without std::cref, and make_pack() could not tell its index.
    // Each pack has random numbers of its own, so the threads do not affect the result.
    for (const Pack& pack : packs) made.push_back(std::async(std::launch::async, make_pack, std::cref(pack)));
    for (std::size_t i = 0; i < made.size(); ++i) {
        const auto levels = made[i].get();
        const auto folder = std::filesystem::path(arguments[1]) / packs[i].name;
        std::filesystem::create_directories(folder);
        std::printf("%s: level, blocks, par, wanderer's moves\n", packs[i].name);
        int number = 0;
        for (const Level& level : levels) {
            char name[16];
            std::snprintf(name, sizeof name, "%02d.txt", ++number);
            std::ofstream(folder / name) << text(level);
            std::printf("%5d %3zu %3d %4d\n", number, level.blocks.size(), level.par(), level.wander);
        }
        // Checked after writing, so the files of this pack and of those before it stay in the
        // folder.
        if (levels.size() < levels_in_a_pack) return std::fprintf(stderr, "too few levels\n"), 1;
    }
}
