// play-sweets LEVELS.json [ROUNDS]: plays every level of the sweets game on the real board, as a child, an
// attentive person and a quick one, and prints how often each of them passes.

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <sstream>
#include <string>

#include "engine/scene/random.h"
#include "engine/storage/json.h"
#include "games/panel_hosted/sweets/board.h"

using namespace vt;
using namespace vt::sweets;

namespace {

// Seconds that refill charges for each call of fill(), the last one included: three steps that
// move something and one that finds nothing to do cost 4 * 0.15 = 0.6 s.
constexpr double fill_time = 0.15;

struct Player {
    const char* name;
    // A mean: play() multiplies it by 0.5 to 1.5, so 2.5 gives moves of 1.25 to 3.75 s.
    double seconds_a_move;  // to find a swap and make it
    double care;            // how often the best swap is chosen, not just any
};
constexpr Player players[] = {{"child", 4.5, 0.1}, {"person", 2.5, 0.25}, {"quick", 1.5, 0.5}};

struct Round {
    double seconds = 0;
    int points = 0;
    int stuck = 0;
};

// Empties the list of changes as well, so that the next count starts from nothing and no sweet
// scores twice.
int count_cleared(SweetsBoard& board) {
    const auto cleared = std::count_if(board.changes.begin(), board.changes.end(), [](const Change& change) {
        return change.kind == Change::Kind::cleared;
    });
    board.changes.clear();
    return static_cast<int>(cleared);
}

/// Lets the board come to rest. Only the first pass scores.
void refill(SweetsBoard& board, Round& round) {
    // Each pass lets everything fall and then clears what has come to match; a pass that clears
    // nothing ends the loop. Later passes still cost time, though they bring no points.
    for (bool scores = true;; scores = false) {
        round.seconds += fill_time;
        while (board.fill()) round.seconds += fill_time;
        // Drops what filling has recorded, so that only the work of clear_matches is counted
        // below.
        board.changes.clear();
        const bool cleared = board.clear_matches();
        const int points = count_cleared(board);
        if (scores) round.points += points;
        if (!cleared) return;
    }
}

// Looks only at the neighbours at x + 1 and y + 1, so each pair is found once and not again from
// its other cell.
std::vector<std::pair<Cell, Cell>> swaps(const SweetsBoard& board) {
    std::vector<std::pair<Cell, Cell>> found;
    for (const Cell cell : board.cells())
        for (const Cell other : {Cell{cell.x + 1, cell.y}, Cell{cell.x, cell.y + 1}})
            if (board.cells().has(other) && board.accepts_swap(cell, other)) found.push_back({cell, other});
    return found;
}

// Tries the swap on a copy and counts what it clears at once; matches that would follow after
// refilling are left out.
int worth(const SweetsBoard& board, const std::pair<Cell, Cell>& swap) {
    SweetsBoard tried = board;
    tried.swap(swap.first, swap.second);
    return count_cleared(tried);
}

Round play(int columns, int rows, double seconds, int target, const Player& player) {
    SweetsBoard board(columns, rows);
    Round round;
    refill(board, round);
    while (round.seconds < seconds && round.points < target) {
        const auto possible = swaps(board);
        if (possible.empty()) {
            // A new deal costs no time, and the loop looks for swaps again.
            ++round.stuck;
            board.deal_anew();
            continue;
        }
        auto chosen = Random::pick(possible);
        // Otherwise the random pick stands. A swap must clear strictly more to replace it, so a
        // tie changes nothing.
        if (Random::chance(static_cast<float>(player.care)))
            for (const auto& swap : possible)
                if (worth(board, swap) > worth(board, chosen)) chosen = swap;
        round.seconds += player.seconds_a_move * static_cast<double>(Random::real(0.5f, 1.5f));
        // A move that would end after the time is up is not made and scores nothing.
        if (round.seconds >= seconds) break;
        board.swap(chosen.first, chosen.second);
        round.points += count_cleared(board);
        refill(board, round);
    }
    return round;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return std::fprintf(stderr, "usage: play-sweets LEVELS.json [ROUNDS]\n"), 2;
    std::ifstream file(arguments[1]);
    std::ostringstream text;
    text << file.rdbuf();
    const auto table = parse_json(text.str());
    if (!table || !table->contains("GameDateManager")) return std::fprintf(stderr, "no level table\n"), 1;
    // Rounds for each player at each difficulty: 300 means 300 * 3 * 3 = 2700 games a level.
    const int rounds = count > 2 ? std::stoi(arguments[2]) : 300;
    Random::seed(1);

    std::printf("level  board  seconds target |");
    for (const Player& player : players)
        std::printf("  %-6s: passes at 简单/普通/困难, points a minute |", player.name);
    std::printf(" stuck boards a round\n");
    int level = 0;
    for (const Json& row : (*table)["GameDateManager"]) {
        const Json& date = row["Date"];
        const int columns = date["xColumn"], rows = date["yRow"], target = date["leveScore"];
        const double seconds = date["gameTime"];
        std::printf("%5d  %dx%d %7.0f %6d |", ++level, columns, rows, seconds, target);
        double stuck = 0;
        for (const Player& player : players) {
            double passed[3] = {}, points = 0, time = 0;
            for (int difficulty = 0; difficulty < 3; ++difficulty) {
                // Each difficulty adds 100 points and 60 seconds: 500 points in 90 s become 600 in
                // 150 s and 700 in 210 s.
                const int goal = target + 100 * difficulty;
                for (int i = 0; i < rounds; ++i) {
                    const Round round = play(columns, rows, seconds + 60 * difficulty, goal, player);
                    passed[difficulty] += round.points >= goal;
                    points += round.points;
                    time += round.seconds;
                    stuck += round.stuck;
                }
            }
            std::printf("  %3.0f%% %3.0f%% %3.0f%%  %5.0f |", 100 * passed[0] / rounds,
                        100 * passed[1] / rounds, 100 * passed[2] / rounds, 60 * points / time);
        }
        // Three players at three difficulties share the sum, hence 9.
        std::printf(" %.3f\n", stuck / rounds / 9);
    }
}
