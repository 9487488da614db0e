#pragma once

#include "games/common/shop.h"

namespace vt::arcade_template {

/// The animals that follow/ and orbit/ sell, in both under the same numbers: hen, duck, pig
/// and cat. What is bought in one is there in the other.
extern const Shop animals;

}  // namespace vt::arcade_template
