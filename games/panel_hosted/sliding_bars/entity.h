#pragma once

#include "engine/storage/preferences.h"

namespace vt::sliding_bars {

/// What outlives a game. Read anew each time: the best score's key belongs to another game as well.
struct Barquell_Entity {
    static int BestScore() { return Preferences::integer("BestScore"); }
    static void set_BestScore(int score) { Preferences::set("BestScore", score); }
    /// 10 once the tutorial was finished.
    static void set_IsItemMagneticAble(int value) { Preferences::set("IsItemMagneticAble", value); }
    /// The volume of the music.
    static float IsSoundSave() { return Preferences::real("IsSoundSave", 0.5f); }
    static void set_IsSoundSave(float volume) { Preferences::set("IsSoundSave", volume); }
    static void count_game() { Preferences::set("PlayCounter", Preferences::integer("PlayCounter") + 1); }
};

}  // namespace vt::sliding_bars
