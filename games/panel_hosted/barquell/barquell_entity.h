#pragma once

#include "engine/storage/preferences.h"

namespace vt::barquell {

/// What outlives a game. Read anew each time: the best score's key belongs to another game as well.
struct Barquell_Entity {
    static int BestScore() { return Preferences::integer("BestScore"); }
    static void set_BestScore(int score) { Preferences::set("BestScore", score); }
    static int IsItemMagneticAble() { return Preferences::integer("IsItemMagneticAble"); }
    static void set_IsItemMagneticAble(int value) { Preferences::set("IsItemMagneticAble", value); }
    static constexpr int tutorial_done = 10;  // what that is once the tutorial was finished
    /// The volume of the music.
    static float IsSoundSave() { return Preferences::real("IsSoundSave", 0.5f); }
    static void set_IsSoundSave(float volume) { Preferences::set("IsSoundSave", volume); }
    static void count_game() { Preferences::set("PlayCounter", Preferences::integer("PlayCounter") + 1); }
    static bool first_game() { return Preferences::integer("PlayCounter") == 0; }
};

}  // namespace vt::barquell
