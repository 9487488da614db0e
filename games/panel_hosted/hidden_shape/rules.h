// Name the shadow: pictures come one after the other as black shapes, and the player taps the right name
// before the one clock for the whole run has run out.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/scene/random.h"

namespace vt::hidden_shape {

/// A picture: its answer, and its file in the game's bundle.
struct Shape {
    const char* name;
    const char* file;
};
/// The pictures of a skin.
const std::vector<Shape>& shapes_of(int skin);

struct Difficulty {
    float seconds;  // at the start
    float size;     // of the shape
    float fade;     // seconds in which it fades away, again and again; 0: it stays
};
Difficulty difficulty_of(int choice);

constexpr float timeBonus = 2;       // seconds for a right answer
constexpr float bonusPerLevel = 10;  // points for a right answer, times the picture's number

/// Mixes a list so that nothing stays in its place.
template <class List>
void ShuffleArray(List& list) {
    for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Random::range(0, i)]);
}

}  // namespace vt::hidden_shape
