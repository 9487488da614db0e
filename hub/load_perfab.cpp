/*
 * Turns the configured scene name into the path of a landscape object and hands that path to the
 * tool that loads it. path_of holds the mapping; IsSceneLoadName applies it to the current
 * configuration and template_of cuts the result down to a bare object name. The signal to the host
 * is a separate step, started through Send.
 */
#include "hub/load_perfab.h"

#include <filesystem>
#include <map>

#include "hub/game_configuration.h"
#include "hub/resource_const.h"
#include "hub/tool.h"

namespace vt {
namespace {

const SceneEntry load_perfab_scene{ResourceConst::SCENE::LODE_SCENE,
                                   [] { Object::make("LoadPerfab").add<LoadPerfab>(); }};

/// The asset path of a scene's landscape object: the standard game's when it has none of its own.
std::string path_of(const std::string& scene) {
    // Keys are scene names as the configuration spells them, and the match is exact, including
    // case.
    static const std::map<std::string, const char*, std::less<>> paths = {
        {"Pop", ResourceConst::SCENE::POP},
        {"2048", ResourceConst::SCENE::TWO},
        {"CardGame", ResourceConst::SCENE::CARDGAME},
        {"Hopscale", ResourceConst::SCENE::HOPSCALE},
        {"LainLianKan", ResourceConst::SCENE::LAINLIANKAN},
        {"Stairvex", ResourceConst::SCENE::STAIRVEX},
        {"WhackMole", ResourceConst::SCENE::WHACKMOLE},
        {"AlphabetBoard", ResourceConst::SCENE::ALPHABETBOARD},
        {"Brakkle", ResourceConst::SCENE::BRAKKLE},
        {"Whirlmond", ResourceConst::SCENE::WHIRLMOND},
        {"FlyingBird", ResourceConst::SCENE::FLYINGBIRD},
        {"Wendrow", ResourceConst::SCENE::WENDROW},
        {"Pebblorn", ResourceConst::SCENE::PEBBLORN},
        {"HSGGame", ResourceConst::SCENE::HSGGAME},
        {"Merrypuzzle", ResourceConst::SCENE::MERRYPUZZLE},
        {"PianoGame", ResourceConst::SCENE::PIANOGAME},
        {"ColorChoice", ResourceConst::SCENE::COLORCHOOSE},
    };
    const auto found = paths.find(scene);
    // An unknown or empty name is no error here: it gets the ClickHappy object.
    return found == paths.end() ? ResourceConst::SCENE::CLICKHAPPY : found->second;
}

}  // namespace

std::string LoadPerfab::IsSceneLoadName() {
    return path_of(ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().SceneName);
}

// The name comes from the file, not from the scene: "CardGame" leads to
// ".../CardManager_Landscape.prefab" and so to "CardManager_Landscape". For an unknown scene it is
// "ClickHappy_Landscape", which is then also what has() asks about.
std::string LoadPerfab::template_of(const std::string& scene) {
    return std::filesystem::path(path_of(scene)).stem().string();
}

void LoadPerfab::on_started() {
    Tool::SceneLoadAB(IsSceneLoadName());
}

// Static, so nothing of the component is read after the wait.
Sequence LoadPerfab::SendDate() {
    co_await seconds(1.5);
    Tool::SendDate();
}

}  // namespace vt
