// What happens when the host sends a game configuration: the leftovers of the last run end, and one scene is
// loaded.
#include "engine/engine.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/game_const.h"
#include "hub/host_bridge.h"
#include "hub/play_record.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"
#include "hub/tool.h"

namespace vt {
namespace {

/// The game's own scene, or the one that loads landscape objects. A game that this build lacks is left to the
/// latter, which puts the standard game in its place: the last game's scene must not go on as the new run.
std::string scene_of(const ReceiveLocalData& game) {
    if (!Common_Tool::IsConfigName(game.SceneName, GameConst::NoCommonSceneNameList()))
        return ResourceConst::SCENE::LODE_SCENE;
    if (Scenes::known(game.SceneName)) return game.SceneName;
    log_error("there is no scene " + game.SceneName + "; the standard game takes its place");
    return ResourceConst::SCENE::LODE_SCENE;
}

}  // namespace

void GantryOrAndroid::ReceiveGameConfigMessage(const std::string& Json) {
    log_info("原生传来配置参数:" + Json);
    // A text that can't be used ends nothing: the run that is on goes on.
    ReceiveLocalData* data = ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(Json);
    if (!data)
        return log_error("the game configuration is no JSON object, or nested too deeply; nothing changes");

    PlayerDatManager::GetInstance().InitGameDate();
    Tool::IsFirstInit = true;
    Tweens::stop_all();
    // A game that was left in its pause or in slow motion must not freeze the next one.
    Engine::current().reset_for_run();
    silenced_ = false;

    const bool accepted = Common_Tool::IsConfigName(data->SceneName, GameConst::SceneNameList());
    if (Scenes::known(data->SceneName) &&
        !(accepted && Common_Tool::IsConfigName(data->SceneName, GameConst::NoCommonSceneNameList())))
        log_error("the scene " + data->SceneName + " isn't loaded: a list in hub/game_const.cpp lacks it");
    if (!accepted) data->SceneName = "ClickHappy";
    if (!Common_Tool::IsConfigName(data->RasterName, GameConst::RasterNameList()))
        data->RasterName = "thebigsquare_redandwhiteandblack";

    ResourceManager& resources = ResourceManager::GetInstance();
    resources.UnloadAssetBundle(true);
    frames_of_run_ = 0;
    resources.LoadSceneAsync(scene_of(*data), false);
}

}  // namespace vt
