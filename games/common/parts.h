#pragma once

#include "engine/ui/build.h"

namespace vt {

/// Makes a text readable straight over the moving pattern: bold, with a dark line around it.
void letter(Label& label, float outline);
/// Makes a round button as large as a child wants it, its icon with it.
void enlarge(Object& icon_button, float size);
/// Puts a dark edge below a white icon: through a green glass, white and the good colour are nearly the same.
void shade(Object& icon);
/// Breathes for ever, to draw the eye.
void breathe(Object& part, float by = 0.05f);
/// Rocks to and fro for ever; and stands still again.
void rock(Object& part);
void rest(Object& part);

}  // namespace vt
