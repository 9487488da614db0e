/*
 * Deals out the track piece by piece: next gives a gate once enough pieces have passed, otherwise
 * a row or a swinging ball. Each gate draws how many pieces follow it and which of the two kinds
 * they are.
 */
#include "games/arcade_template/curved_track/course.h"

#include <utility>

#include "engine/scene/random.h"

namespace vt::curved_track {
namespace {

/// Leaves no item where it was.
void turn_over(std::array<int, lanes>& items) {
    // The upper end of range is left out, so the partner is always below k: {3, 2, 1} becomes {2,
    // 1, 3} or {1, 3, 2}.
    for (int k = lanes - 1; k > 0; --k)
        std::swap(items[static_cast<std::size_t>(k)], items[static_cast<std::size_t>(Random::range(0, k))]);
}

}  // namespace

Piece Course::next() {
    if (since_gate_ >= until_gate_) return gate();
    ++since_gate_;
    return swinging_ ? swinging_ball() : row();
}

Piece Course::row() {
    const bool with_coin = Random::range(0, 3) == 1;
    turn_over(row_);
    Piece piece{.kind = Piece::Kind::row, .row = row_};
    if (with_coin) piece.coin = Random::range(0, lanes);
    return piece;
}

Piece Course::swinging_ball() {
    return {.kind = Piece::Kind::swinging_ball, .colour = *swinging_, .lane = Random::range(1, lanes)};
}

Piece Course::gate() {
    int colour = Random::range(1, colours + 1);
    // A repeat moves to the next number, and from 3 to 2, so two successive gates differ.
    if (colour == last_gate_) colour = colour == colours ? colours - 1 : colour + 1;
    last_gate_ = colour;
    since_gate_ = 0;
    until_gate_ = Random::range(0, 15);
    swinging_.reset();
    if (Random::range(0, 3) == 1) swinging_ = Random::range(1, colours + 1);
    return {.kind = Piece::Kind::gate, .colour = colour};
}

}  // namespace vt::curved_track
