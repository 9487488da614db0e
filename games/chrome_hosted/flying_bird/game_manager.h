#pragma once

#include <string>
#include <vector>

#include "engine/draw/picture.h"
#include "games/chrome_hosted/flying_bird/material.h"
#include "hub/chrome/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

enum Bird_GameState { GAMESTATE_None, GAMESTATE_MENU, GAMESTATE_PLAYING, GAMESTATE_END };

/// The pictures to choose from, by their names: they are large, and only the chosen ones are loaded.
class Bird_ResourcesManager : public MonoSingleton<Bird_ResourcesManager> {
  public:
    std::vector<std::string> SkinList;
    std::vector<std::string> BGList;
    std::vector<std::string> PillarList;

    static std::shared_ptr<const Picture> load(const std::string& name);
};

/// Runs the game from the start panel to its end.
class Bird_GameManager : public MonoSingleton<Bird_GameManager> {
  public:
    Ref<Object> firstBg;            // the segment furthest ahead
    Material BackMaterial{1, 3};    // far away, nearer, ground
    Material PlayerMaterial{3, 1};  // three wing beats
    Material PipeMaterial;
    Bird_GameState GameState = GAMESTATE_None;
    Ref<Object> Player;
    Ref<Bird_ResourcesManager> manager;
    Ref<FGUIManager> FGUI;

    int Score() const { return score; }
    void SetScore(int value);

    /// The player has pressed start: shows the chosen skin and difficulty, and waits for the first press.
    void Init();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void show_skin(int skin);

    int score = 0;
};

}  // namespace vt::flying_bird
