#pragma once

#include <optional>

#include "engine/scene/transform.h"

/// The one-button bird: it flies right by itself, holding the screen drives it up, letting go lets it fall.
/// Each pair of pillars that it passes scores 1; touching one ends the run.
namespace vt::flying_bird {

/// Places in the lists of pictures.
struct Look {
    int pillar;
    int bird;
    int land;
};
/// What a skin choice shows; unknown ones look like the first.
Look look_of(int skin);

/// What a difficulty does to every pair of pillars, in a segment's own units.
struct Gap {
    float widened;  // by so much, above and below
    bool moves;
};
Gap gap_of(int difficulty);

/// Between these heights lies every gap, in a segment's own units.
constexpr float lowest_gap = -0.4f;
constexpr float highest_gap = -0.1f;
/// Where a moving pair goes on to when it has reached one of its ends; nowhere from between them.
std::optional<float> next_height(float height);

/// The height around which the camera moves.
constexpr float camera_middle = 2;

/// What the bird flies at while the screen is held.
constexpr vec2 climb{3, 3};
constexpr float segment_length = 10;

}  // namespace vt::flying_bird
