#include "games/board/chess/search_engine.h"

#include <algorithm>
#include <utility>

namespace vt::chess {
namespace {

constexpr int no_bound = 20000;
constexpr int win = 19990;         // the other king is gone
constexpr int king_falls = 18888;  // it can be taken now

// By piece: none, then king, rook, horse, cannon, advisor, elephant and pawn of either side.
constexpr int baseValue[] = {0,     10000, 900, 400, 450, 200, 200, 100,  //
                             10000, 900,   400, 450, 200, 200, 100};
constexpr int flexValue[] = {0, 0, 6, 12, 6, 1, 1, 1, 0, 6, 12, 6, 1, 1, 1};

/// What a black pawn's place is worth. A red one's is the mirror image.
constexpr int bingValue[rows][columns] = {{},
                                          {90, 90, 110, 120, 120, 120, 110, 90, 90},
                                          {90, 90, 110, 120, 120, 120, 110, 90, 90},
                                          {70, 90, 110, 110, 110, 110, 110, 90, 70},
                                          {70, 70, 70, 70, 70, 70, 70, 70, 70}};

int GetBingValue(int id, ChessSteps cell) {
    if (id == b_bing) return bingValue[cell.x][cell.y];
    if (id == r_bing) return bingValue[rows - 1 - cell.x][cell.y];
    return 0;
}

/// What others do to a piece, and how many cells it commands.
struct Relations {
    int attackPos = 0;
    int guardPos = 0;
    int flexPos = 0;
};

/// The danger to a piece depends on who is to move, and on whether it would be avenged.
int danger(int id, const Relations& on, bool own) {
    if (on.attackPos == 0) return on.guardPos != 0 ? 5 : 0;
    if (id == b_jiang || id == r_shuai) return -20;
    const int half = baseValue[id] / 16;
    if (own) return on.guardPos != 0 ? -half : -2 * half;
    return on.guardPos != 0 ? -half : -10 * half;
}

template <class Visit>
void each_cell(const Visit& visit) {
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) visit(ChessSteps{x, y});
}

}  // namespace

void CreatePossibleMove(const Position& position, int side, std::vector<Move>& moves) {
    moves.clear();
    for (int y = 0; y < columns; ++y)
        for (int x = 0; x < rows; ++x) {
            const ChessSteps from{x, y};
            const int id = position.at(from);
            if (side == black ? ChineChessRules::IsBlack(id) : ChineChessRules::IsRed(id))
                each_target(position, from, [&](ChessSteps to) { moves.push_back({from, to}); });
        }
}

int ChineChessSearchEngine::IsGameOver(const Position& position, int side) {
    for (const int each : {red, black})
        if (!position.has_king(each)) return each == side ? -win : win;
    return 0;
}

int ChineChessSearchEngine::Eveluate(const Position& position, int side) {
    Relations relations[rows][columns] = {};
    const int own_king = side == black ? b_jiang : r_shuai;
    const int other_king = side == black ? r_shuai : b_jiang;
    bool takes_king = false;
    each_cell([&](ChessSteps from) {
        const int id = position.at(from);
        if (id == 0 || takes_king) return;
        Relations& mine = relations[from.x][from.y];
        Reach(position, from, [&](ChessSteps to) {
            const int met = position.at(to);
            Relations& other = relations[to.x][to.y];
            if (ChineChessRules::IsSameSide(id, met)) {
                ++other.guardPos;
                return;
            }
            ++mine.flexPos;
            if (met == 0) return;
            ++other.attackPos;
            if (met == other_king) takes_king = true;
            // May add up to 0 or less: such a piece counts as not attacked when it is exactly 0.
            if (met != own_king) other.attackPos += ((baseValue[met] - baseValue[id]) / 10 + 30) / 10;
        }).go();
    });
    if (takes_king) return king_falls;

    int worth[] = {0, 0};
    each_cell([&](ChessSteps cell) {
        const int id = position.at(cell);
        if (id == 0) return;
        const int owner = ChineChessRules::IsRed(id) ? red : black;
        const Relations& on = relations[cell.x][cell.y];
        worth[owner] += 1 + baseValue[id] + flexValue[id] * on.flexPos + GetBingValue(id, cell) +
                        danger(id, on, owner == side);
    });
    return worth[side] - worth[1 - side];
}

void ChineChessSearchEngine::SearchAGoodMove(const Position& position, int level) {
    searchDepth = level;
    unrealBoard = position;
    plies_.clear();
    bestStep.reset();
    PrincipalVariation(searchDepth, -no_bound, no_bound);
}

bool ChineChessSearchEngine::think(int positions) {
    for (; positions > 0 && !plies_.empty(); --positions) {
        Ply& ply = plies_.back();
        if (ply.search != Ply::again) ply.captured = unrealBoard.MakeMove(moves()[ply.move]);
        PrincipalVariation(depth(), -ply.high, -ply.low);
        while (value_ && !plies_.empty()) take(-*std::exchange(value_, std::nullopt));
    }
    return plies_.empty();
}

/// Looks at the position: either its value is known at once, or its moves come next, on a ply of their own.
void ChineChessSearchEngine::PrincipalVariation(int depth, int alpha, int beta) {
    value_ = IsGameOver(unrealBoard, side());
    if (*value_ != 0) return;
    if (moveList.size() == plies_.size()) moveList.emplace_back();
    std::vector<Move>& moves = moveList[plies_.size()];
    if (depth > 0) CreatePossibleMove(unrealBoard, side(), moves);
    if (depth <= 0 || moves.empty()) {
        value_ = Eveluate(unrealBoard, side());
        return;
    }
    value_.reset();
    plies_.push_back({.alpha = alpha, .beta = beta, .low = alpha, .high = beta});
}

/// Takes what the move that was tried is worth. All but the first are only probed for being better, and
/// searched again when they are.
void ChineChessSearchEngine::take(int score) {
    Ply& ply = plies_.back();
    if (ply.search == Ply::probe && score > ply.alpha && score < ply.beta) {
        ply.search = Ply::again;
        ply.low = score;
        ply.high = ply.beta;
        return;
    }
    const Move& move = moves()[ply.move];
    if (ply.search != Ply::probe || score > ply.best) {
        ply.best = score;
        if (plies_.size() == 1) bestStep = move;
    }
    unrealBoard.UnMakeMove(move, ply.captured);
    go_on(ply);
}

/// To the next move, or back up.
void ChineChessSearchEngine::go_on(Ply& ply) {
    if (++ply.move == moves().size() || ply.best >= ply.beta) {
        value_ = ply.best;
        plies_.pop_back();
        return;
    }
    ply.alpha = std::max(ply.alpha, ply.best);
    ply.low = ply.alpha;
    ply.high = ply.alpha + 1;
    ply.search = Ply::probe;
}

}  // namespace vt::chess
