/*
 * Loads the pictures of a skin by name; a number is first turned into a name from the list.
 */
#include "games/common/picture_sets.h"

#include "games/common/choice.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

PictureSet load_picture_set(const char* name) {
    return ResourceManager::GetInstance().loadABs(ResourceConst::StreamingAssets::SKINS(), name, true);
}
PictureSet load_picture_set(int choice) {
    return load_picture_set(picked(picture_sets, choice));
}

}  // namespace vt
