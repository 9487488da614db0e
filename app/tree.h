#pragma once

#include <functional>
#include <string>

namespace vt {

/// Describes all live objects, a line each, fields apart by tabs: path, "active" or "inactive", components,
/// the text shown in quotes, and, of active ones, the middle and size on the screen in pixels from the top
/// left ("512 384 200x60"). With a name, or the end of a path: the active objects called so, and all below
/// them.
void describe_objects(const std::string& called, const std::function<void(const std::string& line)>& tell);

}  // namespace vt
