#pragma once

#include <functional>

#include "tests/app/script.h"

namespace vt {

/// How a run of a game with a shop went.
struct CareerRun {
    bool won = false;
    int coins = 0;  // that it brought
};

/// Plays so many runs from an empty store, each by calling `play`, which buys what can be paid, begins a run
/// and plays it up to its result. Prints a table: level, won, seconds, points, coins a minute. It tells where
/// the levels jump, drag or turn hopeless. For those who balance a game: a test that runs it is called
/// DISABLED_Career, and runs with --gtest_also_run_disabled_tests.
void play_career(Script& game, int runs, const std::function<CareerRun()>& play);

}  // namespace vt
