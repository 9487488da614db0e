#pragma once

#include <memory>
#include <vector>

#include "engine/draw/picture.h"

namespace vt::sliding_picture {

/// A picture to put together: whole, and cut into tiles.
struct Skins {
    std::shared_ptr<const Picture> TitleSprite;
    std::vector<std::shared_ptr<const Picture>> Sprites;
};

/// The picture of that skin, cut into tiles with round corners and a light edge.
Skins load_skin(int skin);

}  // namespace vt::sliding_picture
