#pragma once

#include <string>

#include "hub/singleton.h"

namespace vt {

/// Places the configured game's landscape object in the scene "LoadPerfab" and then tells the host that it
/// has loaded.
class LoadPerfab : public MonoSingleton<LoadPerfab> {
  public:
    void on_started() override;
    /// The asset path of the landscape object of the configured scene.
    static std::string IsSceneLoadName();
    /// Whether this build has the landscape object of that scene.
    static bool has(const std::string& scene);
    /// Sends the game-loaded signal 1.5 s of game time from now.
    void Send() { run(SendDate(), "SendDate"); }

  private:
    static Sequence SendDate();
};

}  // namespace vt
