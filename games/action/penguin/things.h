#pragma once

#include "games/action/penguin/level_map.h"
#include "games/action/penguin/player.h"

namespace vt::penguin {

/// The penguin at its start.
Object& make_penguin();
/// What stands on a level's map, but for ground and start.
void make_thing(const Thing& thing, int world);
Object& make_thrown_bullet(vec3 place);

/// An object at a place, in the world or below a parent.
Object& make_at(const std::string& name, vec2 place, Object* parent = nullptr);

/// An object with a child "Look" that shows a picture; its middle stands at an offset.
Object& make_seen(const std::string& name, vec2 place, const std::string& picture_name, float width,
                  int order, vec2 offset = vec2(0));

/// Destroys it, and hides it at once: others may touch it in the same step.
void take_away(Object& thing);

/// Monsters of a level's map, by their signs. Those that move sleep until the penguin is near.
void make_monster(const Thing& thing, int world);

}  // namespace vt::penguin
