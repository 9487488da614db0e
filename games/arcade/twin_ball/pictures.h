#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"
#include "games/arcade/twin_ball/colors.h"

namespace vt::twin_ball {

std::shared_ptr<const Picture> picture(const std::string& name);
/// The white shape of a colour, to be tinted; and the same with edges, to lie below it.
std::shared_ptr<const Picture> shape_picture(const GameColor& color);
std::shared_ptr<const Picture> edge_picture(const GameColor& color);

constexpr float shape_width = 1.08f;  // of both, on a ball

}  // namespace vt::twin_ball
