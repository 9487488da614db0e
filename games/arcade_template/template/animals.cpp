/*
 * Defines the shop of animals; the order of the goods gives each its number, with the hen as 0.
 */
#include "games/arcade_template/template/animals.h"

namespace vt::arcade_template {

const Shop animals({.coins = "TOVRIC_COINS",
                    .chosen = "TOVRIC_CURRENT_CHARACTER",
                    .goods = {{"HEN"}, {"DUCK", 50}, {"PIG", 150}, {"CAT", 400}}});

}  // namespace vt::arcade_template
