/*
 * Checks the order in which a course hands out its pieces: rows of balls, gates and swinging
 * balls. The tests take pieces one by one, most of them through roll(), which shows each piece
 * together with the one before it. Rules that must hold for every piece are checked on the way,
 * while shares are counted over thousands of pieces and compared with a margin.
 */
#include "games/arcade_template/curved_track/course.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "engine/scene/random.h"

namespace vt::curved_track {
namespace {

using Kind = Piece::Kind;

class WendrowCourse : public testing::Test {
  protected:
    WendrowCourse() { Random::seed(7); }

    /// As a player would meet them.
    template <class Look>
    void roll(int pieces, Look look) {
        // The first piece serves only as the one before, so the callback never gets it as the
        // current one.
        Piece before = course_.next();
        for (int i = 0; i < pieces; ++i) {
            const Piece piece = course_.next();
            look(before, piece);
            before = piece;
        }
    }

    Course course_;
};

TEST_F(WendrowCourse, BeginsWithTenRows) {
    for (int i = 0; i < 10; ++i) EXPECT_EQ(course_.next().kind, Kind::row);
    EXPECT_EQ(course_.next().kind, Kind::gate);
}

TEST_F(WendrowCourse, EveryRowHasAllColoursAndNoneStaysInItsLane) {
    int coins = 0, rows = 0;
    // Zeros match none of the colours 1 to 3, so the first row passes the comparison.
    std::array<int, lanes> last{};
    roll(3000, [&](const Piece&, const Piece& piece) {
        coins += piece.coin.has_value();
        if (piece.kind != Kind::row) return;
        ++rows;
        EXPECT_THAT(piece.row, testing::UnorderedElementsAre(1, 2, 3));
        for (std::size_t lane = 0; lane < lanes; ++lane) EXPECT_NE(piece.row[lane], last[lane]);
        last = piece.row;
    });
    // With 900 rows, 255 to 345 coins are accepted.
    EXPECT_NEAR(coins, rows / 3, rows / 20) << "coins lie behind a row in three";
}

TEST_F(WendrowCourse, GatesAlwaysChangeTheColour) {
    // The balls begin with colour 3, so the first gate must show another.
    int colour = 3, twice = 0;
    std::map<int, int> after_first;
    roll(20000, [&](const Piece& before, const Piece& piece) {
        if (piece.kind != Kind::gate) return;
        EXPECT_NE(piece.colour, colour);
        if (colour == 1) ++after_first[piece.colour];
        twice += before.kind == Kind::gate;
        colour = piece.colour;
    });
    EXPECT_GT(twice, 0) << "sometimes two come in a row";
    // After colour 1, colour 2 should come twice as often as 3: with 200 threes, 300 to 500 twos
    // are accepted.
    EXPECT_NEAR(after_first[2], 2 * after_first[3], after_first[3] / 2);
}

TEST_F(WendrowCourse, SwingingBallsKeepTheirColourUntilTheNextGate) {
    int swinging_sections = 0, sections = 0;
    roll(20000, [&](const Piece& before, const Piece& piece) {
        // A section is counted at its first piece after a gate. Pieces beside a gate are not
        // compared with their neighbour, as kind and colour may change there.
        if (piece.kind == Kind::gate || before.kind == Kind::gate) {
            sections += before.kind == Kind::gate && piece.kind != Kind::gate;
            swinging_sections += before.kind == Kind::gate && piece.kind == Kind::swinging_ball;
            return;
        }
        EXPECT_EQ(piece.kind, before.kind);
        EXPECT_EQ(piece.colour, before.colour);
        // A swinging ball may not start in the middle lane, 0. Other kinds are compared with -1,
        // which is no lane.
        EXPECT_NE(piece.lane, piece.kind == Kind::swinging_ball ? 0 : -1) << "from a side";
    });
    EXPECT_NEAR(swinging_sections, sections / 3, sections / 15);
}

}  // namespace
}  // namespace vt::curved_track
