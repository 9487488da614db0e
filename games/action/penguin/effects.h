#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"

namespace vt::penguin {

/// A picture of the game's own.
std::shared_ptr<const Picture> picture(const std::string& name);

/// What is seen where something just happened.
void show_jump(vec3 feet);
void show_smoke(vec3 place, float size = 1);
void show_sparks(vec3 place, int count);
void show_defeat(vec3 place);
void show_snow(vec3 place);
void show_splash(vec3 place);

}  // namespace vt::penguin
