#pragma once

#include <vector>

#include "engine/model/model.h"
#include "games/arcade/box_tunnel/style.h"
#include "games/common/surfaces.h"

namespace vt::box_tunnel {

/// Thin rails with wide gaps, between which the moving pattern shows, and ribs and marks that rush past on
/// the walls.
struct Tunnel {
    std::vector<Ref<Repeating>> marks;
    std::vector<Ref<Model>> floor_and_ceiling;  // those of them that have several looks
};
Tunnel make_tunnel();

/// One for each part of a run.
std::vector<Palette> palettes();

}  // namespace vt::box_tunnel
