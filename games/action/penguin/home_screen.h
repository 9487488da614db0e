#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/rect.h"
#include "games/common/singleton_component.h"

namespace vt::penguin {

/// The screens before a level.
class PA_Menu_HomeScreen : public SingletonComponent<PA_Menu_HomeScreen> {
  public:
    Ref<Object> MainMenu, WorldChoose, World1, World2, World3, Loading;

    void Play();
    void Menu();
    void ShowWorld1() { show_world(1, World1); }
    void ShowWorld2() { show_world(2, World2); }
    void ShowWorld3() { show_world(3, World3); }
    void LoadLevel(const std::string& nameScene);

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    void show_world(int number, const Ref<Object>& world);

    int WorldReached = 1;
};

class PA_Menu_WorldChoose : public Component {
  public:
    Ref<Object> Lock2, Lock3;
    Ref<Button> World2, World3;

    void on_started() override;
};

/// A level's button. It bears the name of the level's scene.
class PA_Level : public Component {
  public:
    int level = 1;
    Ref<Button> button;
    Ref<Object> Locked;
    std::vector<Ref<Object>> Stars;

    void on_started() override;
    void LoadLevel();
};

/// A world's level buttons, which lie on pages side by side.
class PA_World_1 : public Component {
  public:
    Ref<Rect> BlockLevel;
    int howManyBlocks = 3;
    float step = 720;
    float smooth = 10;

    void Next() { slide(-step); }
    void Pre() { slide(step); }
    void on_frame() override;

  private:
    void slide(float by);

    bool sliding = false;
    float newPosX = 0;
};

}  // namespace vt::penguin
