/*
 * Holds the script of the six levels as data, and level_of hands out one of them by its number. A
 * level names two senders of enemies, the amounts of coins, obstacles and towers, and a map from
 * an enemy's number in the wave to the actions that go with it. The short names before the table
 * build those actions, so that a row reads as a list of events.
 */
#include "games/chrome_hosted/helicopter/levels.h"

#include <algorithm>

namespace vt::helicopter {
namespace {

using What = Action::What;

constexpr Action P{What::parachutist}, obstacles{What::obstacles}, towers{What::towers}, burst{What::burst},
    wait_other{What::wait_other}, wave_boss{What::wave_boss};
// Groups count from 0 and stay below the level's `coins`: the second level has 4 and uses 0 to 3.
constexpr Action coin(int group) {
    return {What::coins, group};
}
// The kind goes into `number`, which is an int; this works without a cast because EnemyKind is a
// plain enum.
constexpr Action first(EnemyKind kind) {
    return {What::first_of, kind};
}
constexpr Action wait(int seconds) {
    return {What::wait_seconds, seconds};
}

// The row's place is the level's number less one. A row too many does not compile, but a missing
// one would leave a level of length 0. In a wave, each key lies below the level's length, as 24
// does in a wave of 26, and a key written twice would keep just one of its lists. The order within
// a list matters where a wait stands between two actions.
const Level levels[level_count] = {
    {.length = 21,
     .main = {T2, 2.0f},
     .other = {T1, 1.5f},
     .burst = 0,
     .bonus_seconds = 4.5f,
     .coins = 1,
     .obstacles = 3,
     .towers = 0,
     .wave = {{3, {P}},
              {8, {P}},
              {13, {P, wait_other, first(T1), wait(1), coin(0)}},
              {15, {P, obstacles}},
              {16, {wait_other, first(T1)}},
              {19, {P, coin(0)}}}},
    {.length = 25,
     .main = {T2, 1.9f},
     .other = {T1, 1.0f},
     .burst = 3,
     .bonus_seconds = 6.5f,
     .coins = 4,
     .obstacles = 4,
     .towers = 0,
     .wave = {{4, {P, coin(0)}},
              {5, {burst}},
              {9, {P, coin(0), coin(1)}},
              {11, {P, coin(2), coin(3)}},
              {14, {burst}},
              {16, {P, coin(0)}},
              {18, {burst}},
              {19, {P, obstacles}}}},
    {.length = 26,
     .main = {T1, 1.8f},
     .other = {T2, 0.9f},
     .burst = 3,
     .bonus_seconds = 6.5f,
     .coins = 3,
     .obstacles = 5,
     .towers = 2,
     .wave = {{4, {P, coin(0)}},
              {5, {burst}},
              {8, {P, coin(0)}},
              {11, {P, coin(1), coin(2)}},
              {14, {burst}},
              {16, {P, coin(0), towers}},
              {18, {P, first(T3), wait_other, first(T2)}},
              {19, {obstacles, wait(2)}},
              {24, {first(T3)}}}},
    {.length = 35,
     .main = {T1, 1.7f},
     .other = {T3, 0.9f},
     .burst = 2,
     .bonus_seconds = 6.5f,
     .coins = 2,
     .obstacles = 6,
     .towers = 3,
     .wave = {{4, {P, coin(0), coin(1)}},
              {5, {burst}},
              {8, {P, coin(0)}},
              {11, {P, coin(0), towers}},
              {14, {burst}},
              {16, {P, obstacles, wait(2)}},
              {18, {P, first(T2), wait_other, first(T3)}},
              {19, {first(T3)}},
              {24, {obstacles, wait(2)}}}},
    {.length = 26,
     .main = {T1, 2.4f},
     .other = {T3, 1.6f},
     .burst = 3,
     .bonus_seconds = 6.5f,
     .coins = 1,
     .obstacles = 7,
     .towers = 3,
     .wave = {{3, {P, coin(0)}},
              {5, {burst}},
              {7, {P, coin(0)}},
              {11, {P, coin(0), towers}},
              {14, {burst}},
              {16, {P, obstacles, wait(2)}},
              {18, {P, first(T2), wait_other, first(T3)}},
              {19, {first(T3)}},
              {24, {obstacles, wait(2)}}}},
    {.length = 26,
     .main = {T1, 3.2f},
     .other = {T3, 2.0f},
     .burst = 4,
     .bonus_seconds = 6.5f,
     .coins = 1,
     .obstacles = 6,
     .towers = 4,
     .wave = {{4, {P, coin(0)}},
              {5, {burst}},
              {8, {P, coin(0)}},
              {11, {P, coin(0), towers}},
              {14, {burst}},
              {16, {P, obstacles, wait(2)}},
              {18, {P, coin(0), wait_other, first(T3), wait_other, first(T3)}},
              {19, {wave_boss, wait(3)}},
              {24, {obstacles, wait(2)}}}},
};

}  // namespace

// Numbers outside of the table get the nearest level: 0 gives the first, 9 the sixth. The
// reference points into the table and stays valid while the program runs.
const Level& level_of(int number) {
    return levels[std::clamp(number, 1, level_count) - 1];
}

}  // namespace vt::helicopter
