#pragma once

#include "engine/scene/object.h"
#include "games/common/shop.h"

namespace vt::hover_craft {

extern const Shop crafts;

/// A craft as it is chosen: its look, and children that mark where its trail (tag "Trail") and its lasers
/// begin. It flies along x.
Object& make_craft(int number);
/// As it stands in the shop.
Object& make_portrait(int number);

}  // namespace vt::hover_craft
