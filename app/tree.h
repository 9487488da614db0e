#pragma once

#include <functional>
#include <string>

namespace vt {

/// Describes all live objects, a line each, fields apart by tabs: path, "active" or "inactive", components,
/// the text shown in quotes, and the middle and size on the screen in pixels from the top left ("512 384
/// 200x60").
void describe_objects(const std::function<void(const std::string& line)>& tell);

}  // namespace vt
