#pragma once

#include <string>

#include "engine/scene/scenes.h"
#include "hub/singleton.h"

namespace vt {

/// Places the configured game's landscape object in the scene "LoadPerfab" and then tells the host that it
/// has loaded.
class LoadPerfab : public MonoSingleton<LoadPerfab> {
  public:
    void on_started() override;
    /// The asset path of the landscape object of the configured scene.
    static std::string IsSceneLoadName();
    /// The name of that scene's landscape object.
    static std::string template_of(const std::string& scene);
    /// Whether this build has it.
    static bool has(const std::string& scene) { return Templates::known(template_of(scene)); }
    /// Sends the game-loaded signal 1.5 s of game time from now.
    void Send() { run(SendDate(), "SendDate"); }

  private:
    static Sequence SendDate();
};

}  // namespace vt
