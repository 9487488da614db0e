#pragma once

#include <vector>

#include "engine/model/model.h"

namespace vt::snake {

/// A piece of the snake, 1.1 units long, around its middle. It looks along z.
struct Link {
    MeshPtr mesh;
    MeshPtr shield;  // a bright band around it
};

/// What a snake wears: a head and, for each segment behind it, a body.
struct Skin {
    Link head;
    Link body;
};

/// In the order of the shop's goods.
const Skin& skin_of(int number);
/// The one that the player has chosen.
const Skin& chosen_skin();

/// A head with two links behind it, to be looked at.
std::vector<Ref<Model>> add_short_snake(Object& holder, const Skin& skin);

}  // namespace vt::snake
