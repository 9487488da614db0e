#pragma once

#include <string>

#include "engine/draw/color.h"
#include "engine/scene/object.h"

namespace vt {

/// How a word looks that rises in the world; lengths in units.
struct RisingWord {
    float size = 0.7f;
    Color color = Color::hex(0xffe695);  // light, to be seen through every glass
    Color outline = Color::hex(0x5a3210);
    vec2 way{0.6f, 1.1f};  // right and up as the camera sees it
    float seconds = 0.9f;
    int order_in_layer = 20;
};

/// A word that pops up at a place in the world, rises and fades: "+1". Above UI parts it is
/// ui::floating_text.
void raise_word(vec3 place, std::string words, const RisingWord& look = {});

}  // namespace vt
