#include "hub/difficulty_manager.h"

#include "hub/resource_manager.h"

namespace vt {

const std::string& DifficultyManager::loadJsonFile(const std::string& path) {
    return ResourceManager::GetInstance().loadConfigStringResource(path);
}

Json DifficultyManager::rows(const std::string& path) {
    const auto json = parse_json(loadJsonFile(path));
    if (!json || !json->is_object()) return Json::array();
    const auto found = json->find("GameDateManager");
    return found != json->end() && found->is_array() ? *found : Json::array();
}

}  // namespace vt
