#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace content {

/// The text of a built-in resource, checked: a .json or .yaml file that can't be parsed is a mistake. An
/// option file gets a version that changes with its text, so that players see what is new.
std::string read_resource(const std::filesystem::path& file);
/// The start-panel lists of all games as the one that the hub reads.
std::string join_start_panels(const std::vector<std::filesystem::path>& files);
/// What to do in each game, a line of "NAME PICTURE WORDS" each.
std::string join_how_to_play(const std::vector<std::filesystem::path>& files);

}  // namespace content
