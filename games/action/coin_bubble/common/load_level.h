#pragma once

#include <string>

#include "games/action/coin_bubble/common/sounds.h"
#include "games/action/coin_bubble/common/templates.h"

namespace vt::coin_bubble {

// Both load a scene a little after they were asked to, and let time go on until then.

class DBXLoadLevel : public Component {
  public:
    float loadDelay = 1;
    Template transitionEffect;
    std::string soundLoad;
    std::string soundSourceTag = effects_tag;

    void RestartLevel();
};

class FZKLoadLevel : public Component {
  public:
    float loadDelay = 1;
    std::string urlName;  // the address for the system's browser
    std::string levelName;

    void LoadURL();
    void LoadLevel();
    void RestartLevel();

  private:
    void after_delay(std::function<void()> action);
};

}  // namespace vt::coin_bubble
