#include "games/arcade/space_lanes/rockets.h"

#include <algorithm>

#include "engine/storage/preferences.h"

namespace vt::space_lanes {

void show_skin(const std::vector<Ref<Object>>& skins) {
    const int count = static_cast<int>(skins.size());
    const int chosen = std::clamp(Preferences::integer(skin_key), 0, std::max(count - 1, 0));
    for (int i = 0; i < count; ++i) skins[i]->set_active(i == chosen);
}

}  // namespace vt::space_lanes
