#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string_view>

#include "engine/storage/record.h"

namespace vt {

/// The document; none where the text is no valid JSON or is nested deeper than 64 levels. A broken character
/// is replaced, and a number that is too large for any type reads as null: neither costs the rest.
std::optional<Json> parse_json(std::string_view text);

}  // namespace vt
