#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace vt {

/// Tells whether a player can get through a track that is laid of ready pieces in any order. A piece is a
/// list of rows, nearest first, of free and blocked places side by side:
///
///     const WayFinder road{.places = 5, .aside = 1};
///     const std::vector<Rows> pieces{rows({"..#..", ".....", "##.##"}), rows({"#####", "....."})};
///     EXPECT_EQ(road.first_trap(pieces), std::nullopt);
///
/// Count the player's own width among the blocked places, and take `aside` for the highest speed.
using Row = std::uint64_t;  // a bit for each blocked place
using Rows = std::vector<Row>;

/// '.' is free, all else blocked.
Rows rows(const std::vector<std::string_view>& texts);

struct WayFinder {
    int places = 5;      // side by side, up to 64
    int aside = 1;       // how many of them one gets aside from a row to the next
    bool round = false;  // the last place lies beside the first, as in a pipe

    /// The places of its first row from which a way leads through a piece, as bits.
    Row ways_into(const Rows& piece) const;
    /// Whether a way through `next` is left from every gap in the last obstacle of `piece`.
    bool leads_on(const Rows& piece, const Rows& next) const;
    /// Two pieces, or one twice, of which the second can catch a player who comes through the first.
    std::optional<std::pair<int, int>> first_trap(const std::vector<Rows>& pieces) const;
    /// The same piece turned by so many places; for round tracks.
    Rows turned(const Rows& piece, int by) const;

  private:
    Row all() const { return places >= 64 ? ~Row(0) : (Row(1) << places) - 1; }
    Row with_neighbours(Row set) const;
    Row from_row(Row row, Row next_row, Row goals) const;
};

inline Rows rows(const std::vector<std::string_view>& texts) {
    Rows made;
    for (const std::string_view text : texts) {
        Row& row = made.emplace_back(0);
        for (std::size_t place = 0; place < text.size(); ++place)
            if (text[place] != '.') row |= Row(1) << place;
    }
    return made;
}

inline Row WayFinder::with_neighbours(Row set) const {
    Row wide = set | set << 1 | set >> 1;
    if (round) wide |= (set & 1) << (places - 1) | set >> (places - 1);
    return wide & all();
}

/// The places of a row from which one gets to `goals` in the next: some steps aside before the way forward,
/// the others after it, never through what is blocked.
inline Row WayFinder::from_row(Row row, Row next_row, Row goals) const {
    Row reached = 0;
    for (int after = 0; after <= aside; ++after) {
        Row set = goals & ~row;
        for (int before = after; before < aside; ++before) set = with_neighbours(set) & ~row;
        reached |= set;
        goals = with_neighbours(goals) & ~next_row;
    }
    return reached;
}

inline Row WayFinder::ways_into(const Rows& piece) const {
    if (piece.empty()) return all();
    Row ways = all() & ~piece.back();
    for (std::size_t i = piece.size() - 1; i > 0; --i) ways = from_row(piece[i - 1], piece[i], ways);
    return ways;
}

inline bool WayFinder::leads_on(const Rows& piece, const Rows& next) const {
    Row ways = ways_into(next), row_ahead = next.empty() ? 0 : next.front();
    for (std::size_t i = piece.size(); i > 0; --i) {
        const Row row = piece[i - 1];
        ways = from_row(row, row_ahead, ways);
        row_ahead = row;
        if (row & all()) return ways == (all() & ~row);
    }
    return ways == all();
}

inline std::optional<std::pair<int, int>> WayFinder::first_trap(const std::vector<Rows>& pieces) const {
    const int count = static_cast<int>(pieces.size());
    for (int first = 0; first < count; ++first)
        for (int second = 0; second < count; ++second)
            if (!leads_on(pieces[first], pieces[second])) return std::pair(first, second);
    return std::nullopt;
}

inline Rows WayFinder::turned(const Rows& piece, int by) const {
    Rows result;
    const int shift = (by % places + places) % places;
    for (const Row row : piece)
        result.push_back(shift ? (row << shift | (row & all()) >> (places - shift)) & all() : row);
    return result;
}

}  // namespace vt
