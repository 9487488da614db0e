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

}  // namespace vt
