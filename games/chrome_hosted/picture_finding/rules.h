// Picture finding: a target among a grid of pictures, which must be tapped wherever it is. The grid is mixed
// anew after each hit and every few seconds; slowness and wrong taps cost points.
#pragma once

#include <vector>

namespace vt::picture_finding {

/// One difficulty.
struct ClickHappyConfig {
    int Level = 0;       // in the table; the player chooses the level
    int Score = 0;       // at the start
    int PassScore = 0;   // wins
    float ReshTime = 0;  // seconds between two mixings
    float DownTime = 0;  // seconds for each target
};

constexpr int smallest_side = 3;  // of the grid, at level 0
constexpr int largest_side = 9;
constexpr int points = 10;  // for a hit; a mistake costs as many

/// What a moment or a tap led to; several may come together.
struct Outcome {
    bool mixed = false;  // the grid is to be filled anew
    bool hit = false;
    bool mistake = false;  // a wrong tap
    bool too_slow = false;
    bool won = false;
    bool lost = false;
};

/// Mixes pictures, given by their place in the skin.
void ListRandom(std::vector<int>& pictures);
/// The pictures of a run, one for each cell, or as many as the skin has.
std::vector<int> LevelRandom(int pictures_in_skin, int cells);
/// Where a skin has too few pictures, those that aren't the target come again.
void fill_up(std::vector<int>& pictures, int cells, int target);

/// The state of one run.
class Round {
  public:
    void start(const ClickHappyConfig& config);
    /// The grid shows, and time begins to count.
    void confirm() { playing_ = playing_ || !over_; }
    Outcome pass(float seconds);
    Outcome tap(bool is_target);

    bool playing() const { return playing_; }
    int score() const { return score_; }
    int seconds_left() const;

  private:
    void gain(int change, Outcome& outcome);

    ClickHappyConfig config_;
    int score_ = 0;
    float since_mixed_ = 0;
    float left_ = 0;
    bool playing_ = false;
    bool over_ = true;
};

}  // namespace vt::picture_finding
