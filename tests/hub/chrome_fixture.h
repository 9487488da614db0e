#pragma once

#include "engine/scene/time.h"
#include "engine/storage/json.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "hub/game_configuration.h"
#include "tests/hub/hub_fixture.h"
#include "tests/paths.h"

namespace vt {

/// The hub with the chrome's own panels and texts.
class ChromeTest : public HubTest {
  protected:
    ChromeTest() {
        std::filesystem::copy(
            std::string(paths::tests) + "/../content/chrome/resources", folder() / "assets/resources",
            std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
        ReceiveLocalDataManager::GetInstance().GetReceiveLocalData() = {.SceneName = "Game"};
    }

    /// Loads a scene that this test builds, under a name of its own.
    void load(const std::string& name, Scenes::Build build) {
        Scenes::add(name, std::move(build));
        Scenes::load(name);
        frames(2);
    }
    static std::string text(Object& part) { return part.get_in_children<Label>(true)->text; }
    static Json record() { return Json::parse(PlayerDatManager::GetInstance().ReadGameDate()); }
};

}  // namespace vt
