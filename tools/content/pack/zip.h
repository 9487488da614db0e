#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace content {

/// A zip file of the given entries, stored as they are, in byte order of their names. Equal entries give
/// equal bytes.
std::string zip(const std::map<std::string, std::string>& entries);

/// The entries of a zip file that zip() made.
std::map<std::string, std::string> unzip(const std::string& file);

}  // namespace content
