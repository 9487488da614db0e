#pragma once

#include "engine/assets/picture_set.h"

namespace vt {

/// The picture sets that players choose as a skin, in the order of the option files.
inline constexpr const char* picture_sets[] = {"animalskin_easy",
                                               "characterskin0_difficulty",
                                               "characterskin0_easy",
                                               "characterskin1_easy",
                                               "fruits_easy",
                                               "princess",
                                               "face",
                                               "flower",
                                               "hanzi",
                                               "insect",
                                               "nationalflag",
                                               "trafficsigns",
                                               "food",
                                               "weather",
                                               "exercise",
                                               "trolley",
                                               "stationery",
                                               "letter",
                                               "colors",
                                               "dinosaur",
                                               "plant"};

/// All pictures of the set of that name; the one loaded before it is let go.
PictureSet load_picture_set(const char* name);
/// The same by the player's choice; one outside the list counts as the first.
PictureSet load_picture_set(int choice);

}  // namespace vt
