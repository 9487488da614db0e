/*
 * Looks up this game's pictures in the hub under "twin_ball"; a colour's edge picture is its shape
 * name after "edge_".
 */
#include "games/arcade/twin_ball/pictures.h"

#include "hub/game.h"

namespace vt::twin_ball {

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("twin_ball", name);
}

std::shared_ptr<const Picture> shape_picture(const GameColor& color) {
    return picture(color.shape);
}
std::shared_ptr<const Picture> edge_picture(const GameColor& color) {
    return picture(std::string("edge_") + color.shape);
}

}  // namespace vt::twin_ball
