#pragma once

#include "engine/scene/object.h"

/// Fire, light and sparks. For pools: they rest until they are told to burst.
namespace vt::maglunt {

Object& make_explosion();
/// Goes along with the view, since the craft is far away in no time.
Object& make_sparkle();
/// Seconds until nothing is left of it. `craft`: the craft itself explodes.
float burst(Object& effect, bool craft);

Object& make_trail();
Object& make_laser();

}  // namespace vt::maglunt
