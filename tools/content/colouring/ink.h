#pragma once

#include <string>

#include "tools/content/colouring/page.h"

namespace content {

/// The paths as SVG's "d", in the source's measure.
std::string svg_path(const ClipperLib::Paths& paths);

/// A page's outline as an SVG document, clear where the player paints. Drawn as with a soft pen: lines swell
/// on the shaded side and grow thin towards their ends.
std::string outline_of(const Page& page);

}  // namespace content
