#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/archive.h"

namespace vt {

/// The built-in resources: texts, tables, icons and fonts that are part of the application, by path without
/// extension.
class Resources {
  public:
    static std::optional<std::string> text(std::string_view path) { return read(path, AssetKind::text); }
    static std::optional<std::string> read(std::string_view path, AssetKind kind);
    static std::vector<std::string> list(AssetKind kind, std::string_view folder);
};

}  // namespace vt
