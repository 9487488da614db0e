#pragma once

#include "engine/scene/object.h"

/// Fire, light and sparks. For pools: they rest until they are told to burst.
namespace vt::hover_craft {

Object& make_explosion();
/// Goes along with the view, since the craft is far away in no time.
Object& make_sparkle();
/// Seconds until nothing is left of it. `craft`: the craft itself explodes.
float burst(Object& effect, bool craft);

/// Where something heavy has come to rest.
void raise_dust(vec3 middle, vec3 size);

/// Where the craft sinks into the swirl below the path.
void splash(vec3 place);

Object& make_trail();
/// A beam; its lines still need their points.
Object& make_laser();
/// The craft is heard while it flies, higher when it is faster.
void add_hum(Object& craft);
/// Specks in the air that rush past.
Object& make_wind();
/// A ring of sparks that runs around the craft.
Object& make_halo();

}  // namespace vt::hover_craft
