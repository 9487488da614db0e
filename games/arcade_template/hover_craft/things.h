#pragma once

#include "games/arcade_template/hover_craft/item_controller.h"
#include "games/arcade_template/hover_craft/obstacle_controller.h"

/// The templates of what lies on the path and below it. What the recycler shall take back has a collider on
/// its root or on a direct child.
namespace vt::hover_craft {

/// Five tiles side by side, from "LastLeft" to "LastRight".
Object& make_path_pack(int look);
Object& make_black_hole();
Object& make_obstacle(MagluntObstacleType type);
Object& make_item(MagluntItemType type);

}  // namespace vt::hover_craft
