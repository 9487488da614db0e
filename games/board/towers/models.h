#pragma once

#include <vector>

#include "engine/model/mesh.h"

namespace vt::towers {

inline constexpr vec3 block_size{3, 1.25f, 3};

/// A storey of a house, standing on its origin; white, for a paint. All have the same form and differ in
/// their windows.
const std::vector<MeshPtr>& storeys();
// The bridge on which towers are built, in the pieces that have a paint each. All stand around the middle of
// its surface.
MeshPtr bridge_deck();
MeshPtr bridge_side();
MeshPtr bridge_piers();
MeshPtr bridge_rail();
/// The middle of that surface; so high that each block falls by about its own height.
inline constexpr vec3 ground{0, 3.2f, 10};

}  // namespace vt::towers
