// What is left of a ball or a bomb: it flies apart, splashes, shines, and is gone by itself.
#pragma once

#include "engine/scene/transform.h"

namespace vt::ball_slicing {

/// Both halves of a ball, cut as its cut_kind says. `size` 1 is that of the game's balls.
void make_halves(int look, int cut, vec3 place, float size);
/// Where the blade went through.
void make_streak(int cut, vec3 place);
/// A thin splash behind the balls, which fades.
void make_splatter(int look, vec3 place, const quat& rotation);
void throw_drops(int look, vec3 place);

/// The pieces of a bomb.
void make_splinters(vec3 place);
void throw_blast(vec3 place);

}  // namespace vt::ball_slicing
