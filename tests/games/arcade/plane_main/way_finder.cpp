/*
 * Finds ways by working backwards on bit sets: from the free places of a piece's last row, each
 * step yields the places in the row before that lead there. `ways_into` does this for one piece,
 * `leads_on` carries the result back into the piece before it, and `first_trap` tries the pairs.
 * Sets of ways hold only bits below `places`, which the wrapping shifts rely on.
 */
#include "tests/games/arcade/plane_main/way_finder.h"

#include <algorithm>

namespace vt {

Rows rows(const std::vector<std::string_view>& texts) {
    Rows made;
    for (const std::string_view text : texts) {
        Row& row = made.emplace_back(0);
        for (std::size_t place = 0; place < text.size(); ++place)
            if (text[place] != '.') row |= Row(1) << place;
    }
    return made;
}

Row WayFinder::with_neighbours(Row set) const {
    Row wide = set | set << 1 | set >> 1;
    if (round) wide |= (set & 1) << (places - 1) | set >> (places - 1);
    return wide & all();
}

/// The places of a row from which one gets to `goals` in the next: some steps aside before the way forward,
/// the others after it, never through what is blocked.
Row WayFinder::from_row(Row row, Row next_row, Row goals) const {
    // With 5 places, `aside` 1, a free row, "##.##" next and place 2 as goal, stepping before the
    // way forward gives places 1 to 3, stepping after it only 2.
    Row reached = 0;
    for (int after = 0; after <= aside; ++after) {
        Row set = goals & ~row;
        for (int before = after; before < aside; ++before) set = with_neighbours(set) & ~row;
        reached |= set;
        goals = with_neighbours(goals) & ~next_row;
    }
    return reached;
}

Row WayFinder::ways_into(const Rows& piece) const {
    if (piece.empty()) return all();
    Row ways = all() & ~piece.back();
    for (std::size_t i = piece.size() - 1; i > 0; --i) ways = from_row(piece[i - 1], piece[i], ways);
    return ways;
}

bool WayFinder::leads_on(const Rows& piece, const Rows& next) const {
    Row ways = ways_into(next), row_ahead = next.empty() ? 0 : next.front();
    for (std::size_t i = piece.size(); i > 0; --i) {
        const Row row = piece[i - 1];
        ways = from_row(row, row_ahead, ways);
        row_ahead = row;
        // Only free rows follow this one, so each of its gaps must be among the ways.
        if (row & all()) return ways == (all() & ~row);
    }
    return ways == all();
}

std::optional<std::pair<int, int>> WayFinder::first_trap(const std::vector<Rows>& pieces) const {
    const int count = static_cast<int>(pieces.size());
    // Pairs are enough for a track of any length: whoever passes a piece leaves by a gap of its
    // last obstacle, and from there the next piece is passable.
    for (int first = 0; first < count; ++first)
        for (int second = 0; second < count; ++second)
            if (!leads_on(pieces[first], pieces[second])) return std::pair(first, second);
    return std::nullopt;
}

Rows WayFinder::turned(const Rows& piece, int by) const {
    Rows result;
    // Brings negative turns into range: -1 of 48 becomes 47. Zero is handled apart, as with 64
    // places it would shift a row by its full width, which is undefined.
    const int shift = (by % places + places) % places;
    for (const Row row : piece)
        result.push_back(shift ? (row << shift | (row & all()) >> (places - shift)) & all() : row);
    return result;
}

}  // namespace vt
