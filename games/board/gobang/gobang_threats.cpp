/*
 * Searches for wins by trying stones on one board and taking them back. The board keeps, for each
 * possible five, how many stones of either colour it holds, so a threat is read from counts.
 * win_by_fours() follows moves that leave a single answer; win() asks it first, then tries stones
 * that make an open three and requires a win after each answer on the threatened line. Each put()
 * needs its take() before the method returns, because both searches share the board.
 */
#include "games/board/gobang/gobang_threats.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace vt::gobang {
namespace {

constexpr int most_fours = 6;  // in a row
constexpr int most_threes = 2;
// Limits on the boards visited. Past them a search reports no win, so an empty result can also
// mean that it gave up.
constexpr int most_four_boards = 300;
constexpr int most_three_boards = 100;
constexpr float open_three = 9000;  // the least that a cell is worth which makes one
constexpr std::size_t most_cells = 8;

/// All that can become five in a row, and for each cell the indexes of those that hold it.
struct Fives {
    std::vector<std::array<Cell, 5>> all;
    std::array<std::array<std::vector<int>, board_cells>, board_cells> through;

    // Each five is added once, from one end, as `steps` has no opposite pairs: 572 on a board of
    // 15 by 15.
    Fives() {
        for (const Cell step : steps)
            for (Cell cell; cell.x < board_cells; ++cell.x)
                for (cell.y = 0; cell.y < board_cells; ++cell.y) add(cell, step);
    }

  private:
    void add(Cell cell, Cell step) {
        // The first cell is on the board and the line is straight, so testing the fifth is enough.
        if (!on_board(cell + Cell{4 * step.x, 4 * step.y})) return;
        std::array<Cell, 5> five;
        for (Cell& each : five) {
            each = cell;
            // The index is taken before the five is stored, so it is the place that push_back()
            // below fills.
            through[cell.x][cell.y].push_back(static_cast<int>(all.size()));
            cell = cell + step;
        }
        all.push_back(five);
    }
};

// Built at the first call and shared by all searches, since it depends on the size of the board
// alone.
const Fives& fives() {
    static const Fives fives;
    return fives;
}

class Threats {
  public:
    // The counts start at zero and the board empty; put() brings both in step with the given one.
    explicit Threats(const Grid& grid) : stones_(fives().all.size()) {
        for (Cell cell; cell.x < board_cells; ++cell.x)
            for (cell.y = 0; cell.y < board_cells; ++cell.y)
                if (!grid.free(cell)) put(cell, grid[cell]);
    }

    std::vector<Cell> win_by_fours(ChessType colour) {
        // The line and the count of four boards start afresh here, while the count of three boards
        // runs on for the life of the object.
        line_.clear();
        four_boards_ = 0;
        wins_by_fours(colour, most_fours);
        return line_;
    }

    // `threes` is how many open threes may still be tried. Fours come first, as they leave the
    // other side less choice.
    std::optional<Cell> win(ChessType colour, int threes) {
        if (++three_boards_ > most_three_boards) return {};
        if (const std::vector<Cell> line = win_by_fours(colour); !line.empty()) return line.front();
        if (threes == 0) return {};
        for (const Cell cell : open_threes(colour)) {
            put(cell, colour);
            const bool won = wins_after_any_answer(colour, threes - 1);
            take(cell);
            if (won) return cell;
        }
        return {};
    }

  private:
    struct Four {
        Cell stone;
        Cell answer;
    };
    struct Chances {
        std::optional<Cell> five;  // a cell that completes one
        std::vector<Four> fours;   // what makes a four, and the cell that is left
    };

    // The cell has to be free: a stone already there would stay in the counts.
    void put(Cell cell, ChessType colour) {
        grid_[cell] = colour;
        for (const int five : fives().through[cell.x][cell.y]) ++stones_[five][colour == ChessType::White];
    }
    void take(Cell cell) {
        // The colour is read before the cell is cleared, because it tells which count to lower.
        const bool white = grid_[cell] == ChessType::White;
        for (const int five : fives().through[cell.x][cell.y]) --stones_[five][white];
        grid_[cell] = ChessType::Watch;
    }

    Chances chances(ChessType colour) const {
        const bool white = colour == ChessType::White;
        Chances found;
        for (std::size_t i = 0; i < stones_.size(); ++i) {
            const int own = stones_[i][white];
            // Fives with a stone of the other colour can't be completed, and full ones offer no
            // cell. What passes has three or four own stones, so at most two cells are free and
            // `free` can't overflow.
            if (own < 3 || own == 5 || stones_[i][!white] != 0) continue;
            Cell free[2];
            int count = 0;
            for (const Cell cell : fives().all[i])
                if (grid_.free(cell)) free[count++] = cell;
            if (count == 1) found.five = free[0];
            // Either free cell can take the stone, and the other is then the forced answer; so
            // three own stones give two entries.
            if (count == 2) found.fours.insert(found.fours.end(), {{free[0], free[1]}, {free[1], free[0]}});
        }
        return found;
    }

    /// The line is left in `line_`.
    bool wins_by_fours(ChessType colour, int fours) {
        if (++four_boards_ > most_four_boards) return false;
        const Chances own = chances(colour);
        // Tested before the limit on fours, so the fifth stone may still follow the last four.
        if (own.five) return line_.push_back(*own.five), true;
        if (fours == 0 || own.fours.empty()) return false;
        // If the other side could make five next, a four helps only when its stone takes that
        // cell.
        const std::optional<Cell> stopped_first = chances(other(colour)).five;
        for (const auto& [stone, answer] : own.fours) {
            if (stopped_first && stone != *stopped_first) continue;
            line_.insert(line_.end(), {stone, answer});
            put(stone, colour);
            put(answer, other(colour));
            const bool won = wins_by_fours(colour, fours - 1);
            take(stone);
            take(answer);
            if (won) return true;
            // Removes the failed stone and its answer, so line_ holds just the moves of the
            // current branch.
            line_.resize(line_.size() - 2);
        }
        return false;
    }

    /// The cells that threaten most.
    std::vector<Cell> open_threes(ChessType colour) const {
        std::vector<std::pair<double, Cell>> cells;
        for (Cell cell; cell.x < board_cells; ++cell.x)
            for (cell.y = 0; cell.y < board_cells; ++cell.y) {
                if (!grid_.free(cell)) continue;
                float sum = 0, highest = 0;
                for (const Cell step : steps) {
                    const float value = window_value(grid_, cell, step, colour);
                    sum += value;
                    highest = std::max(highest, value);
                }
                // A single way has to reach the threshold; several weak ones don't add up to a
                // threat. The sum only ranks the cells that pass.
                if (highest >= open_three) cells.push_back({sum, cell});
            }
        return best_cells(std::move(cells), most_cells);
    }

    /// Whether the stone just put threatens fours that no cell of theirs stops.
    bool wins_after_any_answer(ChessType colour, int threes) {
        // A copy, since the searches below overwrite line_. It is what would follow if the colour
        // moved twice running; if it is empty, the stone threatens nothing. The other side moves
        // next, so a win by fours of its own refutes the stone, too.
        const std::vector<Cell> threat = win_by_fours(colour);
        if (threat.empty() || !win_by_fours(other(colour)).empty()) return false;
        return std::all_of(threat.begin(), threat.end(), [&](Cell answer) {
            put(answer, other(colour));
            const bool won = win(colour, threes).has_value();
            take(answer);
            return won;
        });
    }

    Grid grid_;
    std::vector<std::array<std::int8_t, 2>> stones_;  // black and white ones in each five
    std::vector<Cell> line_;
    int four_boards_ = 0;
    int three_boards_ = 0;
};

}  // namespace

std::optional<Cell> forced_win(const Grid& grid, ChessType colour) {
    // A new board for each call, so its limits start at zero.
    return Threats(grid).win(colour, most_threes);
}

std::vector<Cell> win_by_fours(const Grid& grid, ChessType colour) {
    return Threats(grid).win_by_fours(colour);
}

}  // namespace vt::gobang
