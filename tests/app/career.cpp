/*
 * Each turn of the loop lets `play` finish a run, then reads the record and prints the newest
 * entry of its lists as a row.
 */
#include "tests/app/career.h"

#include <algorithm>

namespace vt {
namespace {

std::string last_of(const std::vector<std::string>& list) {
    return list.empty() ? "" : list.back();
}

}  // namespace

void play_career(Script& game, int runs, const std::function<CareerRun()>& play) {
    std::printf("%4s %-12s %-4s %8s %8s %14s\n", "run", "level", "won", "seconds", "points",
                "coins a minute");
    for (int run = 1; run <= runs; ++run) {
        const CareerRun played = play();
        const GamesSaveDataConfig record = game.record();
        const std::string start = last_of(record.StartGameTimeList), end = last_of(record.EndGameTimeList);
        // The times are text in milliseconds: "1000" and "61500" give 60.5 seconds. Without one of
        // them the row shows 0, as stoll throws on empty text.
        const double seconds = start.empty() || end.empty()
                                   ? 0
                                   : static_cast<double>(std::stoll(end) - std::stoll(start)) / 1000;
        // A run under a second is rated as one second, so 0 seconds never divides.
        std::printf("%4d %-12s %-4s %8.1f %8s %14.0f\n", run, last_of(record.LevelNameList).c_str(),
                    played.won ? "yes" : "no", seconds, last_of(record.ScoresList).c_str(),
                    played.coins * 60 / std::max(seconds, 1.0));
        std::fflush(stdout);
    }
}

}  // namespace vt
