#pragma once

#include <string>
#include <typeinfo>

namespace vt {

/// A type as the source names it: "vt::Sprite".
std::string type_name(const std::type_info& type);

}  // namespace vt
