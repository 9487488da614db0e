/*
 * Plays a move by sliding one tile after another and records what happened as a list of changes,
 * which name tiles by their numbers. The way decides the order of the cells; each tile then slides
 * to the last free cell or merges into an equal one, and a new tile may follow. The state is
 * shared by all steps: once it is won or lost, nothing slides any more.
 */
#include "games/chrome_hosted/game_2048/board.h"

#include <algorithm>

#include "engine/scene/random.h"

namespace vt::game_2048 {

std::vector<Change> Board::start() {
    *this = {};
    std::vector<Change> changes;
    add_tile(changes);
    add_tile(changes);
    return changes;
}

void Board::put(Cell cell, int level) {
    tile(cell) = Tile{next_number_++, level};
    has_room_ = !full();
}

std::vector<Change> Board::move(Way way) {
    std::vector<Change> changes;
    // In each line the tile next to the edge goes first.
    const bool from_start = way == Way::up || way == Way::left;
    // Both axes share these limits, so the board must have as many rows as columns.
    for (int i = 0; i < cells.columns; ++i)
        for (int k = 0; k < cells.rows; ++k) {
            const int depth = from_start ? k : cells.rows - 1 - k;
            slide(way == Way::up || way == Way::down ? Cell{i, depth} : Cell{depth, i}, way, changes);
        }
    // A win during the slides brings no new tile.
    if (state_ == State::playing) add_tile(changes);
    return changes;
}

void Board::slide(Cell from, Way way, std::vector<Change>& changes) {
    if (state_ != State::playing || !at(from)) return;
    // The furthest empty cell so far. The tile moves there in one step, unless an equal one beyond
    // takes it in; then only the merge is recorded.
    Cell free = from;
    for (Cell next = from + step(way); cells.has(next); next = next + step(way)) {
        if (!at(next)) {
            free = next;
        } else if (at(next)->level == at(from)->level) {
            return merge(from, next, changes);
        } else {
            break;
        }
    }
    if (free == from) return;
    tile(free) = std::exchange(tile(from), std::nullopt);
    changes.push_back({Change::Kind::slid, at(free)->number, free});
}

/// The one that is met stays, and may take in another in the same move.
void Board::merge(Cell from, Cell into, std::vector<Change>& changes) {
    const Tile moved = *std::exchange(tile(from), std::nullopt);
    Tile& grown = *tile(into);
    // Levels 0, 0, 1 pushed to the left become 1, 1 and then a single 2.
    ++grown.level;
    score_ += value_of(grown.level);
    changes.push_back({Change::Kind::merged, moved.number, into, grown.number, grown.level});
    if (grown.level >= top_level) state_ = State::won;
}

/// The first move after the board was found full brings no new tile, whatever it has merged.
void Board::add_tile(std::vector<Change>& changes) {
    if (has_room_) {
        Cell cell;
        do cell = {Random::range(0, cells.columns), Random::range(0, cells.rows)};
        while (at(cell));
        put(cell, 0);
        changes.push_back({Change::Kind::added, at(cell)->number, cell});
    }
    has_room_ = !full();
    // A full board is lost only when no two neighbours are equal.
    if (!has_room_ && way_to_equal() == Way::none) state_ = State::lost;
}

bool Board::full() const {
    return std::all_of(tiles_.begin(), tiles_.end(), [](const auto& tile) { return tile.has_value(); });
}

Way Board::way_to_equal() const {
    // Two ways are enough, as each pair of neighbours is met from one of its two cells.
    for (const Way way : {Way::down, Way::right})
        for (const Cell cell : cells) {
            const Cell next = cell + step(way);
            if (at(cell) && cells.has(next) && at(next) && at(next)->level == at(cell)->level) return way;
        }
    return Way::none;
}

}  // namespace vt::game_2048
