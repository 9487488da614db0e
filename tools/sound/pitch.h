#pragma once

#include <string>

namespace content {

/// The key number (60 is middle C) of a name like C4, F#5 or Bb3. A name that is none is an error.
int key_of(const std::string& name);

std::string name_of(int key);

double hertz(double key);

}  // namespace content
