#include "games/arcade_template/template/animals.h"

#include "games/arcade_template/template/trailkin.h"

namespace vt::arcade {

const Shop animals(shop_table(trailkin_copy, {{"HEN"}, {"DUCK", 50}, {"PIG", 150}, {"CAT", 400}}));

}  // namespace vt::arcade
