// Memory cards: all cards are shown for a while and then turned down; two at a time are turned up again, and
// equal ones stay. Pairs bring points, misses cost as many, and the time is short.
#pragma once

#include <vector>

namespace vt::memory_cards {

/// One difficulty.
struct CardGameConfig {
    int Score = 0;            // at the start
    int PassScore = 0;        // wins
    int Level = 0;            // in the table; the player chooses the layout
    float CountDownTime = 0;  // seconds for which all cards are shown
    float GamePlayTime = 0;   // seconds to find the pairs
};

constexpr int levels = 5;
constexpr int points = 10;

/// The cards of a level; none beyond the last.
constexpr int cards_of(int level) {
    return level >= 0 && level < levels ? level * 6 + 18 : 0;
}

/// The picture of each card, by its place in the set. With too few pictures for all cards, pairs may repeat.
std::vector<int> deal(int cards, int pictures);

/// The state of a run: what is turned up, and what it led to.
class Round {
  public:
    enum class Outcome { none, first, pair, miss };
    enum class End { none, won, lost };

    void start(const CardGameConfig& config, int cards);
    /// A card with that picture has been turned up.
    Outcome reveal(int picture);
    void run_out() { end(End::lost); }

    int score() const { return score_; }
    End ended() const { return end_; }

  private:
    void end(End end) {
        if (end_ == End::none) end_ = end;
    }

    int score_ = 0;
    int pass_score_ = 0;
    int cards_left_ = 0;
    int first_ = -1;
    End end_ = End::none;
};

}  // namespace vt::memory_cards
