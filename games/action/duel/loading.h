#pragma once

#include <string>

#include "engine/motion/animator.h"
#include "engine/sound/sound_source.h"
#include "games/common/singleton_component.h"

namespace vt::duel {

/// Changes the screens, which are templates within the game's one scene.
class DuelmarkPlayerLoadingManager : public SingletonComponent<DuelmarkPlayerLoadingManager> {
  public:
    Ref<Animator> overlay;  // what is seen meanwhile: the switch "Loading", the trigger "LoadEnded"
    Ref<SoundSource> audioSource;
    Ref<Object> gameplayScene;  // the match's screen

    /// Asks for "Menu", "CharacterSelect", "Tutorial" or "Gameplay".
    void Load(const std::string& sceneName);
    /// Another piece of music.
    void Button_MusicOnClick();

    void on_started() override { Load("Menu"); }

  private:
    void SpawnScene();
    void DestroyAllScenes();
    void ActivateScene();

    std::string levelName;
};

}  // namespace vt::duel
