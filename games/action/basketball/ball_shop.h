#pragma once

#include <memory>

#include "engine/draw/picture.h"
#include "games/common/shop.h"

namespace vt::basketball {

/// The balls for stars. Their ids are their keys.
extern const Shop ball_shop;

/// A ball's picture; none, and an error in the log, when there is no ball with this id.
std::shared_ptr<const Picture> GetItemImage(int ID);
/// What shows a ball that isn't bought yet.
std::shared_ptr<const Picture> locked_image(int ID);

}  // namespace vt::basketball
