#pragma once

#include <string>
#include <vector>

#include "tools/content/colouring/page.h"

namespace content {

/// What a player can fill in a page.
struct Area {
    std::string name;
    ClipperLib::Paths region;  ///< with holes where other areas lie on it
    ClipperLib::Path polygon;  ///< the same in few points, without holes: slits lead into them
};

/// The areas in the order in which they are painted, and at last the paper around them. Two of one name are a
/// mistake, as are areas that overlap, are in several pieces or narrower than a finger needs.
std::vector<Area> areas_of(const Page& page);

}  // namespace content
