/*
 * Gives the scenes in playing order, as one list built on the first call, for
 * LevelCompleteController to step through.
 */
#include "games/action/flying/scenes.h"

namespace vt::flying::scenes {

const std::vector<std::string>& in_order() {
    static const std::vector<std::string> order{"Aerovane_Level1", "Aerovane_Level2", "Aerovane_Level3",
                                                completed};
    return order;
}

}  // namespace vt::flying::scenes
