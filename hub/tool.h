#pragma once

#include <string>

#include "engine/scene/component.h"

namespace vt {

struct Tool {
    /// Whether the game-loaded signal of the current configuration is still due.
    static inline bool IsFirstInit = false;
    /// Tells the host that the game has loaded, once per configuration.
    static void SendDate();
    /// Loads the landscape object at that asset path and places it in the scene.
    static void SceneLoadAB(const std::string& filePathName);
};

/// Sends the game-loaded signal when it is created; every scene that the host can name directly holds one.
class SendDate : public Component {
  public:
    void on_created() override { Tool::SendDate(); }
};

}  // namespace vt
