#pragma once

#include <string>

namespace content {

/// Prints where two parts of a score rub: tones a half step apart, at whatever octaves, that sound together
/// for a quarter or more. Some are meant, most are slips of the pen.
void print_clashes(const std::string& score_file);

}  // namespace content
