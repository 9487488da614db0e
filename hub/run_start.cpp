// What happens when the host sends a game configuration: the leftovers of the last run end, and one scene is
// loaded.
#include "engine/engine.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/game_const.h"
#include "hub/host_bridge.h"
#include "hub/play_record.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"
#include "hub/tool.h"

namespace vt {

void GantryOrAndroid::ReceiveGameConfigMessage(const std::string& Json) {
    // A text that can't be used ends nothing: the run that is on goes on.
    ReceiveLocalData* data = ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(Json);
    if (!data) return log_error("the game configuration is no JSON object, so nothing changes: " + Json);
    log_info("原生传来配置参数:" + Json);

    PlayerDatManager::GetInstance().InitGameDate();
    Tool::IsFirstInit = true;
    Tweens::stop_all();
    // A game that was left in its pause or in slow motion must not freeze the next one.
    Engine::current().reset_for_run();

    if (!Common_Tool::IsConfigName(data->SceneName, GameConst::SceneNameList()))
        data->SceneName = "ClickHappy";
    if (!Common_Tool::IsConfigName(data->RasterName, GameConst::RasterNameList()))
        data->RasterName = "thebigsquare_redandwhiteandblack";

    ResourceManager& resources = ResourceManager::GetInstance();
    resources.UnloadAssetBundle(true);
    const bool own_scene = Common_Tool::IsConfigName(data->SceneName, GameConst::NoCommonSceneNameList());
    resources.LoadSceneAsync(own_scene ? data->SceneName : ResourceConst::SCENE::LODE_SCENE, false);
}

}  // namespace vt
