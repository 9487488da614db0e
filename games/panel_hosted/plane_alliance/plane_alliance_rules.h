// Find the odd plane: all that fall are alike but for one, which must be tapped before it is gone. Each win
// brings one plane more, and after twelve they fall faster.
#pragma once

namespace vt::plane_alliance {

constexpr int fewest_planes = 4;
constexpr int most_planes = 12;
constexpr float first_drag = 10;  // planes with less drag fall faster

/// How far the player has come. It is stored and lives until a plane is lost.
struct Progress {
    int CreatCount = fewest_planes;  // planes in the next run
    float Mass = first_drag;         // their drag
    int WriteIndex = 0;              // how often all drags were passed
    int Score = 0;

    /// One step further; the score grows by one.
    void win();
    void lose() { *this = {}; }
    /// Wins in a row; the first one is worth 2 points, each further one 1.
    int wins() const { return Score > 0 ? Score - 1 : 0; }

    static Progress load();
    void save() const;
};

/// The longest row of wins that a loss has ended; it outlives all of them.
int most_wins();
/// A row has ended. True if none was longer.
bool keep_wins(int wins);

/// By how much the drag counts at a difficulty.
constexpr float drag_share(int difficulty) {
    return difficulty == 1 ? 0.7f : difficulty == 2 ? 0.3f : 1;
}

/// Units a second that a plane falls with that drag. Fast ones gain little more: an odd plane that comes
/// first must still be there when two others have come.
constexpr float falling_speed(float drag) {
    constexpr float freely = 7.35f, fast = 1.9f;
    const float speed = freely / drag;
    return speed < fast ? speed : fast + 0.03f * (speed - fast);
}

/// With few planes the odd one has quite another picture. With more all share one picture, and the odd one is
/// built otherwise: so much (0: another picture).
float build_difference(int planes, int difficulty);

}  // namespace vt::plane_alliance
