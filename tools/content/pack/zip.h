#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace content {

/// A zip file of the given entries, stored as they are, in byte order of their names. Equal entries give
/// equal bytes.
std::string zip(const std::map<std::string, std::string>& entries);

}  // namespace content
