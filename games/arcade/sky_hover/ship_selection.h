#pragma once

namespace vt::sky_hover {

/// The scene in which a ship is bought and chosen.
void build_ship_selection();

}  // namespace vt::sky_hover
