/*
 * Chooses platforms by weight: draw() takes a random number up to total(), and kind_at() returns
 * the first kind whose running sum reaches it.
 */
#include "games/chrome_hosted/endless_jumper/course.h"

#include "engine/scene/random.h"

namespace vt::endless_jumper {

float Hopscale_GameSetting::total() const {
    float sum = 0;
    for (const TileSetting& tile : tiles) sum += tile.weight;
    return sum;
}

// With the default weights, which add up to 100, 50 gives normal, 62 broken and 62.5 one_time.
int Hopscale_GameSetting::kind_at(float drawn) const {
    float sum = 0;
    for (int kind = 0; kind < tile_kinds; ++kind) {
        sum += tiles[kind].weight;
        if (drawn <= sum) return kind;
    }
    // Reached when drawn lies above the sum, for instance through rounding.
    return normal;
}

int Hopscale_GameSetting::draw(bool first) const {
    int kind = kind_at(Random::real(0, total()));
    while (first && kind == broken) kind = Random::range(0, tile_kinds);
    return kind;
}

float Hopscale_GameSetting::gap(int kind) const {
    const TileSetting& tile = tiles[kind];
    return Random::real(tile.minHeight, tile.maxHeight);
}

}  // namespace vt::endless_jumper
