#include "games/arcade/space_lanes/rockets.h"

#include "engine/storage/preferences.h"

namespace vt::space_lanes {

void show_skin(const std::vector<Ref<Object>>& skins) {
    const int chosen = Preferences::integer(skin_key);
    for (int i = 0; i < static_cast<int>(skins.size()); ++i) skins[i]->set_active(i == chosen);
}

}  // namespace vt::space_lanes
