// Find the odd plane: all that fall are alike but for one, which must be tapped before it is gone. Each win
// brings one plane more, and after twelve they fall faster.
#pragma once

namespace vt::odd_plane {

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

    static Progress load();
    void save() const;
};

/// By how much the drag counts at a difficulty.
constexpr float drag_share(int difficulty) {
    return difficulty == 1 ? 0.7f : difficulty == 2 ? 0.3f : 1;
}

}  // namespace vt::odd_plane
