#pragma once

#include <map>
#include <vector>

namespace vt::helicopter {

/// The kinds of enemies: the tougher soldier, the plain one, the car. Their table is in
/// templates.cpp.
enum EnemyKind { T1, T2, T3, enemy_kinds };

/// What a wave does besides sending its enemies one by one.
struct Action {
    enum class What {
        parachutist,
        coins,       // the level's group `number`
        obstacles,   // all of them
        towers,      // all of them
        burst,       // several of the other kind, one after another
        first_of,    // the first of the pool `number`, without counting in the wave
        wait_other,  // as long as the other kind takes to come again
        wait_seconds,
        wave_boss,
    };
    What what;
    int number = 0;
};

/// A kind of enemies, and the seconds from one to the next.
struct Sender {
    EnemyKind kind;
    float wait;
};

struct Level {
    int length;  // how many of the main kind a wave has
    Sender main;
    Sender other;  // comes in bursts or alone
    int burst;
    float bonus_seconds;  // for the coins after the wave
    int coins;            // groups of them
    int obstacles;
    int towers;
    std::map<int, std::vector<Action>> wave;  // what happens at which enemy
};

inline constexpr int level_count = 6;
const Level& level_of(int number);

}  // namespace vt::helicopter
