#pragma once

#include <memory>
#include <string>

#include "engine/draw/sprite.h"
#include "engine/scene/layers.h"
#include "engine/scene/object.h"

/// The things of the bubble-splitting game, as they are made.
namespace vt::coin_bubble {

/// How large a bubble is at scale 1, across.
inline constexpr float bubble_width = 3.3f;
/// The scale with which bubbles are made.
inline constexpr float bubble_scale = 0.55f;
inline constexpr vec2 block_size{1.2f, 0.3f};
inline constexpr int bubble_layer = layers::first_free;

/// A picture of the game's own.
std::shared_ptr<const Picture> bubble_picture(const std::string& name);

/// How a bubble looks: its body, which takes a colour, its rim and its gloss.
struct BubbleLook {
    Sprite& body;
    Sprite& gloss;
};
BubbleLook add_bubble_look(Object& picture);
void choose_look(Sprite& body, Sprite& gloss);

Object& make_bubble();
Object& make_shot();
Object& make_block();

// What is seen and heard when a bubble is hit, when one is lost, and when a block breaks.
Object& make_pop_effect();
Object& make_fall_effect();
Object& make_break_effect();

}  // namespace vt::coin_bubble
