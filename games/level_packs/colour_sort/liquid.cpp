/*
 * Holds the rules of pouring and the text form of levels, without any drawing. can_pour() decides,
 * pour() carries out without asking again, and sorted() tells when the level is done.
 * read_levels() and write_level() share one notation.
 */
#include "games/level_packs/colour_sort/liquid.h"

#include <algorithm>
#include <sstream>

#include "games/level_packs/framework/level_text.h"

namespace vt::colour_sort {

int Layers::run() const {
    int run = 0;
    while (run < count_ && layers_[count_ - 1 - run] == top()) ++run;
    return run;
}

bool Layers::accepts(int run, Liquid liquid) const {
    // There are no partial pours: on two layers of its colour a run of two fits, a run of three
    // doesn't.
    return empty() || (most - count_ >= run && top() == liquid);
}

bool can_pour(const Layers& from, const Layers& to) {
    return &from != &to && !from.empty() && !from.full() && !to.full() && to.accepts(from.run(), from.top());
}

void pour(Layers& from, Layers& to) {
    // The run is counted once, before layers leave; counted again later it would take in the
    // colour below. From 1422 both 2s go and 14 stays.
    for (int left = from.run(); left > 0; --left) {
        to.add(from.top());
        from.remove();
    }
}

bool changes_something(const Layers& from, const Layers& to) {
    return can_pour(from, to) && !(to.empty() && from.run() == from.count());
}

bool sorted(const Tubes& tubes) {
    return std::all_of(tubes.begin(), tubes.end(),
                       [](const Layers& tube) { return tube.empty() || tube.full(); });
}

// The tube 5541 has three runs, 4514 has four; empty tubes add none.
int runs(const Tubes& tubes) {
    int runs = 0;
    for (const Layers& tube : tubes)
        for (int i = 0; i < tube.count(); ++i) runs += i == 0 || tube.at(i) != tube.at(i - 1);
    return runs;
}

std::vector<Tubes> read_levels(std::string_view text) {
    std::vector<Tubes> levels;
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);) {
        level_packs::LevelFields fields("colour sort level " + std::to_string(levels.size() + 1), line, ' ');
        Tubes& tubes = levels.emplace_back();
        while (fields.left() > 0) {
            const std::string names = fields.text("tube");
            Layers& tube = tubes.emplace_back();
            // The empty tube has already been added, so it keeps its place in the row.
            if (names == "-") continue;
            if (names.empty() || names.size() > Layers::most) fields.fail("tube", "it holds 1 to 4 layers");
            for (const char name : names) {
                if (name < '1' || name > '9')
                    fields.fail("tube", "there is no colour " + std::string(1, name));
                tube.add(name - '0');
            }
        }
    }
    return levels;
}

std::string write_level(const Tubes& tubes) {
    std::string line;
    for (const Layers& tube : tubes) {
        if (!line.empty()) line += ' ';
        for (int i = 0; i < tube.count(); ++i) line += std::to_string(tube.at(i));
        if (tube.empty()) line += '-';
    }
    return line;
}

}  // namespace vt::colour_sort
