// Fills the tubes of all levels of the colour sort: make-color-levels > ColorSortPuzzle.txt
//
// How hard a level is, is told by a player who pours blindly: how often that wins.
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <random>

#include "games/level_packs/colour_sort/liquid.h"

namespace vt::colour_sort {
namespace {

using Chance = std::mt19937;

/// The order in which the colours come: those that coloured glasses tell apart best are the first.
constexpr Liquid order[liquids] = {4, 5, 1, 9, 2, 3, 6, 7, 8};

constexpr int least_pours = 5;  // a level that is won within two seconds would not count
constexpr int games_played = 200;

/// A stretch of levels that grow harder from the first to the last.
struct Stretch {
    int first, last;
    int colours[2];         // with two empty tubes: in its first and in its second half
    int with_one_empty[2];  // every third level
    float blind_wins[2];    // of all blind games, in its first and in its last level
};
constexpr Stretch stretches[] = {{1, 4, {3, 3}, {0, 0}, {1, 1}},
                                 {5, 14, {5, 5}, {3, 3}, {0.95f, 0.65f}},
                                 {15, 26, {6, 6}, {4, 4}, {0.70f, 0.45f}},
                                 {27, 38, {7, 7}, {4, 5}, {0.50f, 0.25f}},
                                 {39, 54, {8, 9}, {5, 6}, {0.30f, 0.05f}}};

int pick(Chance& chance, int count) {
    return std::uniform_int_distribution(0, count - 1)(chance);
}

Tubes shuffled(int colours, int empty, Chance& chance) {
    std::vector<Liquid> layers;
    for (int i = 0; i < colours; ++i) layers.insert(layers.end(), Layers::most, order[i]);
    std::shuffle(layers.begin(), layers.end(), chance);
    Tubes tubes(colours + empty);
    for (std::size_t i = 0; i < layers.size(); ++i) tubes[i / Layers::most].add(layers[i]);
    return tubes;
}

bool wins_blindly(Tubes tubes, Chance& chance) {
    constexpr int patience = 400;
    for (int pours = 0; pours < patience && !sorted(tubes); ++pours) {
        std::vector<std::pair<int, int>> open;
        const int count = static_cast<int>(tubes.size());
        for (int from = 0; from < count; ++from)
            for (int to = 0; to < count; ++to)
                if (changes_something(tubes[from], tubes[to])) open.emplace_back(from, to);
        if (open.empty()) return false;
        const auto [from, to] = open[pick(chance, static_cast<int>(open.size()))];
        pour(tubes[from], tubes[to]);
    }
    return sorted(tubes);
}

float blind_wins(const Tubes& tubes, Chance& chance) {
    int won = 0;
    for (int i = 0; i < games_played; ++i) won += wins_blindly(tubes, chance);
    return static_cast<float>(won) / games_played;
}

void make_level(const Stretch& stretch, int number, Chance& chance) {
    const float way =
        static_cast<float>(number - stretch.first) / static_cast<float>(stretch.last - stretch.first);
    const bool one_empty = number % 3 == 0 && stretch.with_one_empty[0] > 0;
    const int colours = (one_empty ? stretch.with_one_empty : stretch.colours)[way < 0.5f ? 0 : 1];
    const float wanted = std::lerp(stretch.blind_wins[0], stretch.blind_wins[1], way);
    // One that can be won blindly can be won.
    for (float near = 0.02f;; near += 0.0001f) {
        const Tubes tubes = shuffled(colours, one_empty ? 1 : 2, chance);
        const bool has_full =
            std::any_of(tubes.begin(), tubes.end(), [](const Layers& tube) { return tube.full(); });
        // Each pour joins two runs at most, and in the end there is one for each colour.
        if (has_full || runs(tubes) - colours < least_pours) continue;
        const float wins = blind_wins(tubes, chance);
        if (wins == 0 || std::abs(wins - wanted) > near) continue;
        std::printf("%s\n", write_level(tubes).c_str());
        std::fprintf(stderr, "%2d: %d colours, blind wins %3.0f %% (%3.0f)\n", number, colours, wins * 100,
                     wanted * 100);
        return;
    }
}

}  // namespace
}  // namespace vt::colour_sort

int main() {
    using namespace vt::colour_sort;
    Chance chance(35);
    for (const Stretch& stretch : stretches)
        for (int number = stretch.first; number <= stretch.last; ++number)
            make_level(stretch, number, chance);
}
