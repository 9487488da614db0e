// Box tunnel: how a run counts points, levels and speed.
#pragma once

#include <vector>

namespace vt::box_tunnel {

/// As the mode is stored.
enum class zr_GameMode {
    PickUp = 1,  // a point for each item
    Free = 2     // points for lasting, and for what was passed
};

struct zr_LevelInfo {
    const char* Name;
    const char* SubName;   // a second line; empty: none
    int Speed;             // of the tunnel
    int PointsNeeded;      // with more points the next level begins (PickUp)
    int ProgresiveNeeded;  // the same in mode Free
    bool isNewLevel;       // brings other colours
};

const std::vector<zr_LevelInfo>& levels();

/// The numbers of a run. Levels go up by one, and stay at the last one.
struct Progress {
    zr_GameMode mode = zr_GameMode::PickUp;
    int point = 0;
    int PointByLevel = 0;      // since the level began
    int NextScoreByLevel = 0;  // how many the level has
    int progresiveScore = 0;
    int lastLevel = 0;  // the index of the current level
    int CurrentCompleteLevel = 0;

    void begin();
    /// After the end: the score of mode Free stays readable.
    void reset();

    /// How far the bar is with one more point: whole hundredths, and above 1 when the level is over.
    float next_share() const;
    /// Whether the score so far ends the level; then the next one has begun.
    bool advance();
    int GetLevelSpeed() const;
    /// What the current mode counts.
    int score() const { return mode == zr_GameMode::PickUp ? point : progresiveScore; }
};

}  // namespace vt::box_tunnel
