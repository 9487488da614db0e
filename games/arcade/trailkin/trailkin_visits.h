#pragma once

#include "games/arcade/trailkin/trailkin_environment.h"

/// Young that go their own way: nobody is lost for good.
namespace vt::trailkin {

/// One that strayed hops on as it went, turns round, waves and is gone.
void go_off_to_play(Object& young, const TK_EnvironmentManager& meadow);

/// At the end all come back and gather round their mother. Returns where they will stand.
std::vector<vec3> come_back(Object& parent, Cell mother, int count, const TK_EnvironmentManager& meadow);

}  // namespace vt::trailkin
