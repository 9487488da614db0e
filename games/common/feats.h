// What a run is remembered by besides its score: numbers that are shown with the best so far.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/object.h"

namespace vt {

struct Feat {
    const char* caption;
    std::string now;
    std::string best;  // so far; empty at the first time
    bool record = false;
};

/// A number of this run beside the best one kept under that key, which it replaces when it is better. Runs
/// that don't compare (other maps, difficulties, pictures) need other keys. `words` says how it is written.
using FeatWords = std::string (*)(double number);
std::string plain_number(double number);
Feat remember_most(const char* caption, const std::string& key, int now, FeatWords words = plain_number);
Feat remember_fewest(const char* caption, const std::string& key, int now, FeatWords words = plain_number);

/// Puts them side by side below a part of the result panel, in a row of that width.
void show_feats(Object& above, const std::vector<Feat>& feats, float width);

}  // namespace vt
