// What a run is remembered by besides its score, which is the goal's whenever it was won.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/object.h"

namespace vt::whack_mole {

struct Feat {
    const char* caption;
    std::string now;
    std::string best;  // so far; empty at the first time
    bool record = false;
};

/// The longest row of a run and, when it was won, its time. The best of each are kept under names that end in
/// `choices`: runs on another map or difficulty don't compare.
std::vector<Feat> remember_run(const std::string& choices, int longest_row, bool won, float seconds);

/// Puts them below the scores of the result panel on that screen.
void show_feats(Object& screen, const std::vector<Feat>& feats);

}  // namespace vt::whack_mole
