/*
 * Keeps each choice in the preferences under the scene's name followed by the choice's name.
 * Storing checks nothing; reading compares the index with the length of the scene's current list.
 */
#include "hub/start_choice.h"

#include "engine/platform/log.h"
#include "engine/storage/preferences.h"
#include "hub/game_configuration.h"

namespace vt {
namespace {

// The choice is compared as text, and one that is neither level nor skin counts the difficulties.
int count_of(const std::string& scene, const std::string& choice) {
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(scene);
    if (!list) return 0;
    const auto& names = choice == StartChoice::level  ? list->LevelNameList
                        : choice == StartChoice::skin ? list->ShowSkinNameList
                                                      : list->DifficultyList;
    return static_cast<int>(names.size());
}

}  // namespace

int StartChoice::get(const std::string& sceneName, const char* choice) {
    const int index = Preferences::integer(sceneName + choice);
    // With three names, 2 is returned, while 3 and -1 give a warning and 0. A stored 0 passes even
    // without a list.
    if (index == 0 || (index > 0 && index < count_of(sceneName, choice))) return index;
    log_warning(sceneName + " has no " + choice + " " + std::to_string(index) + "; the first one counts");
    return 0;
}

void StartChoice::set(const std::string& sceneName, const char* choice, int index) {
    Preferences::set(sceneName + choice, index);
}

}  // namespace vt
