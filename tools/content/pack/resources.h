#pragma once

#include <filesystem>
#include <string>

namespace content {

/// The text of a built-in resource, checked: a .json or .yaml file that can't be parsed is a mistake.
std::string read_resource(const std::filesystem::path& file);

}  // namespace content
