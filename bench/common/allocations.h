#pragma once

#include <cstddef>

/// How often the program has taken memory with `new` so far.
std::size_t allocation_count();
