/*
 * Checks the rules, the making and taking back of moves, and the search on small boards set up by
 * hand, so that an expected result can be followed on paper. with() turns a list of pieces into a
 * Position, targets() collects what each_target reports, and targets_of() joins both for a single
 * piece, adding two kings on different columns. Target lists are compared in order, so a change in
 * the order of candidates fails here just as a wrong cell does.
 */
#include "games/board/chess/rules.h"

#include <gmock/gmock.h>

#include <vector>

#include "games/board/chess/search_engine.h"

namespace vt::chess {
namespace {

using testing::ElementsAre;

struct Piece {
    int id;
    ChessSteps cell;
};

Position with(const std::vector<Piece>& pieces) {
    Position::Cells cells{};
    for (const Piece& piece : pieces) cells[piece.cell.x][piece.cell.y] = piece.id;
    return Position(cells);
}

std::vector<ChessSteps> targets(const Position& position, ChessSteps from) {
    std::vector<ChessSteps> found;
    each_target(position, from, [&](ChessSteps to) { found.push_back(to); });
    return found;
}

// On columns 3 and 5 the kings don't face each other, so another piece can be tested without that
// rule limiting it.
constexpr Piece kings_apart[] = {{b_jiang, {0, 3}}, {r_shuai, {9, 5}}};

std::vector<ChessSteps> targets_of(Piece piece, std::vector<Piece> others = {}) {
    others.insert(others.end(), {kings_apart[0], kings_apart[1], piece});
    return targets(with(others), piece.cell);
}

// On (5, 4) the horse loses (3, 5) and (3, 3) to the piece on (4, 4), and (6, 6) and (4, 6) to the
// one on (5, 5): either colour blocks a leg.
TEST(ChineseChessRules, PiecesAreHeldUpByWhatStandsInTheirWay) {
    const Position start;
    EXPECT_THAT(targets(start, {9, 1}), ElementsAre(ChessSteps{7, 2}, ChessSteps{7, 0}));
    EXPECT_TRUE(ChineChessRules::IsValidMove(start, {7, 1}, {0, 1})) << "over one piece";
    EXPECT_FALSE(ChineChessRules::IsValidMove(start, {7, 1}, {2, 1})) << "over none";
    EXPECT_FALSE(ChineChessRules::IsValidMove(start, {9, 0}, {9, 0}));

    // A leg and an eye; an elephant doesn't cross the river.
    EXPECT_THAT(targets_of({r_ma, {5, 4}}, {{b_bing, {4, 4}}, {r_bing, {5, 5}}}),
                ElementsAre(ChessSteps{7, 5}, ChessSteps{7, 3}, ChessSteps{6, 2}, ChessSteps{4, 2}));
    // The piece on (6, 3) bars (7, 4), while (3, 4) and (3, 0) lie across the river.
    EXPECT_THAT(targets_of({r_xiang, {5, 2}}, {{b_bing, {6, 3}}}), ElementsAre(ChessSteps{7, 0}));
    // A cannon never takes its neighbour, nor anything over two pieces.
    const Position cannon = with(
        {kings_apart[0], kings_apart[1], {r_pao, {5, 0}}, {b_bing, {4, 0}}, {b_ju, {3, 0}}, {b_ma, {2, 0}}});
    EXPECT_FALSE(ChineChessRules::IsValidMove(cannon, {5, 0}, {4, 0}));
    EXPECT_TRUE(ChineChessRules::IsValidMove(cannon, {5, 0}, {3, 0}));
    EXPECT_FALSE(ChineChessRules::IsValidMove(cannon, {5, 0}, {2, 0}));
}

TEST(ChineseChessRules, PawnsNeverGoBack) {
    using Cells = std::vector<ChessSteps>;
    EXPECT_EQ(targets_of({r_bing, {6, 2}}), (Cells{{5, 2}}));
    EXPECT_EQ(targets_of({r_bing, {4, 2}}), (Cells{{3, 2}, {4, 3}, {4, 1}}));
    // On the last row there is no step ahead, and column 0 leaves only one side.
    EXPECT_EQ(targets_of({r_bing, {0, 0}}), (Cells{{0, 1}}));
    EXPECT_EQ(targets_of({b_bing, {4, 2}}), (Cells{{5, 2}}));
    EXPECT_EQ(targets_of({b_bing, {8, 8}}), (Cells{{9, 8}, {8, 7}}));
    EXPECT_EQ(targets_of({b_bing, {9, 8}}), (Cells{{9, 7}}));
}

TEST(ChineseChessRules, KingsNeverFaceEachOther) {
    const Position kings = with({{b_jiang, {0, 4}}, {r_shuai, {9, 3}}});
    EXPECT_FALSE(ChineChessRules::IsValidMove(kings, {9, 3}, {9, 4}));
    EXPECT_FALSE(ChineChessRules::IsValidMove(kings, {0, 4}, {0, 3}));
    EXPECT_TRUE(ChineChessRules::IsValidMove(kings, {0, 4}, {1, 4}));
    // The only piece between them stays on their column.
    for (const ChessSteps to : targets(with({{b_jiang, {0, 4}}, {r_shuai, {9, 4}}, {r_ju, {5, 4}}}), {5, 4}))
        EXPECT_EQ(to.y, 4);
    // A king may be left attacked, and can be taken.
    const Position attacked = with({{b_jiang, {0, 3}}, {r_shuai, {9, 5}}, {b_ju, {4, 5}}, {r_bing, {6, 0}}});
    // This does nothing about b_ju, which attacks the red king along column 5, and is valid all
    // the same.
    EXPECT_TRUE(ChineChessRules::IsValidMove(attacked, {6, 0}, {5, 0}));
    EXPECT_TRUE(ChineChessRules::IsValidMove(attacked, {4, 5}, {9, 5}));
}

TEST(ChineseChessRules, APositionKnowsItsKingsThroughMovesAndBack) {
    Position position = with({{b_jiang, {0, 4}}, {r_shuai, {9, 5}}, {b_ju, {4, 5}}});
    const Position before = position;
    const Move takes{{4, 5}, {9, 5}};
    EXPECT_EQ(position.MakeMove(takes), r_shuai);
    EXPECT_FALSE(position.has_king(red));
    // The captured id has to be handed back; comparing with `before` then shows that the king is
    // restored along with the rest.
    position.UnMakeMove(takes, r_shuai);
    EXPECT_EQ(position, before);
    position.MakeMove({{0, 4}, {1, 4}});
    EXPECT_EQ(position.king(black), (ChessSteps{1, 4}));
}

TEST(ChineseChessSearch, WeighsPiecesByWhatThreatensThem) {
    EXPECT_EQ(ChineChessSearchEngine::Eveluate(Position(), black), 0);
    EXPECT_EQ(ChineChessSearchEngine::Eveluate(Position(), red), 0);
    // The king can be taken.
    const Position open = with({{b_jiang, {0, 3}}, {r_shuai, {9, 5}}, {b_ju, {4, 5}}});
    EXPECT_EQ(ChineChessSearchEngine::Eveluate(open, black), 18888);
    for (const int level : {1, 2}) {  // deeper ones find a later capture as good
        ChineChessSearchEngine engine;
        engine.SearchAGoodMove(open, level);
        while (!engine.think(1000)) {
        }
        EXPECT_EQ(engine.best(), (Move{{4, 5}, {9, 5}})) << level;
    }
}

// Black has no move: the king and the advisors beside it are blocked by their own side, and the
// advisor on (1, 4) could only go to (2, 3) or (2, 5), which would open column 4 between the
// kings.
TEST(ChineseChessSearch, FindsNoMoveWhereThereIsNone) {
    // The advisor in front keeps the kings apart; all others stand in each other's way.
    const Position stuck =
        with({{b_jiang, {0, 4}}, {b_shi, {0, 3}}, {b_shi, {0, 5}}, {b_shi, {1, 4}}, {r_shuai, {9, 4}}});
    ChineChessSearchEngine engine;
    engine.SearchAGoodMove(Position(), 1);
    engine.think(1000);
    engine.SearchAGoodMove(stuck, 3);
    // With no move at the root, a single small step is enough to finish the search.
    EXPECT_TRUE(engine.think(1));
    EXPECT_FALSE(engine.best()) << "not one of an earlier search";
}

}  // namespace
}  // namespace vt::chess
