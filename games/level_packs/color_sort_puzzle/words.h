#pragma once

#include <string_view>

#include "engine/scene/object.h"

namespace vt::color_sort {

/// A line above the tubes, where it covers none of them. It takes no presses.
Object& show_words(Object& canvas, std::string_view words);

}  // namespace vt::color_sort
