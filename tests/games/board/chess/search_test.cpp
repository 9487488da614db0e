/*
 * Plays seeded games at random and, after each move, hands the position to a callback that
 * compares the engine with a plain reference search. One test compares move lists, game end and
 * values for both sides; the other compares the chosen move. The reference works on a copy of the
 * cells, so it shares no position object with the engine.
 */
#include "games/board/chess/search_engine.h"

#include <gtest/gtest.h>

#include <random>

#include "tests/games/board/chess/plain_search.h"

namespace vt::chess {
namespace {

Position::Cells cells(const Position& position) {
    Position::Cells cells{};
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) cells[x][y] = position.at({x, y});
    return cells;
}

std::vector<Move> moves(const Position& position, int side) {
    std::vector<Move> found;
    CreatePossibleMove(position, side, found);
    return found;
}

std::optional<Move> choice(const Position& position, int level, int portion) {
    ChineChessSearchEngine engine;
    engine.SearchAGoodMove(position, level);
    // think does one portion of the search and returns true once it is finished; best is read only
    // then.
    while (!engine.think(portion)) {
    }
    return engine.best();
}

/// Positions of many games at random, from the first move to the last pieces.
template <class Look>
void play_at_random(int games, const Look& look) {
    std::mt19937 random(7);
    for (int game = 0; game < games; ++game) {
        Position position;
        // The callback runs after the move, so it also sees positions in which a king has just
        // been taken; both tests have to check for that.
        for (int turn = 0; turn < 160 && position.has_king(black) && position.has_king(red); ++turn) {
            const int side = turn % 2 == 0 ? red : black;
            const std::vector<Move> all = moves(position, side);
            if (all.empty()) break;
            Move next = all[random() % all.size()];
            // Pieces are taken more often than by chance, or the board would stay full.
            for (const Move& move : all)
                if (position.at(move.to) != 0 && random() % 6 == 0) next = move;
            position.MakeMove(next);
            look(position, turn);
        }
    }
}

TEST(ChineseChessSearch, KnowsTheSameMovesAndValuesAsThePlainRules) {
    int looked_at = 0;
    play_at_random(60, [&](const Position& position, int) {
        const plain::Board board = cells(position);
        ++looked_at;
        for (const int side : {black, red}) {
            ASSERT_EQ(moves(position, side), plain::moves(board, side)) << testing::PrintToString(board);
            ASSERT_EQ(ChineChessSearchEngine::IsGameOver(position, side), plain::game_over(board, side));
            if (!position.has_king(black) || !position.has_king(red)) continue;
            ASSERT_EQ(ChineChessSearchEngine::Eveluate(position, side), plain::evaluate(board, side))
                << testing::PrintToString(board);
        }
    });
    EXPECT_GT(looked_at, 2000);
}

TEST(ChineseChessSearch, ChoosesWhatThePlainSearchChoosesHoweverItIsCutUp) {
    play_at_random(6, [](const Position& position, int turn) {
        if (turn % 2 == 1 || !position.has_king(black)) return;  // black is to move
        // Level 3 is tried only after turns 0, 16, 32 and so on; the other even turns stop at
        // level 2.
        for (int level = 1; level <= (turn % 16 == 0 ? 3 : 2); ++level) {
            plain::Search search{cells(position), level, {}};
            search.run(level, -20000, 20000);
            // The portion runs from 1 to 7, as turn 2 gives 3 and turn 8 gives 2, and must not
            // change the move.
            ASSERT_EQ(choice(position, level, 1 + turn % 7), search.best_move)
                << testing::PrintToString(cells(position));
        }
    });
}

}  // namespace
}  // namespace vt::chess
