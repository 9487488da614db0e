#pragma once

#include "engine/sound/sound_source.h"
#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::basketball {

/// Offers the first game, and later shows how the last one went.
class BKBStartMenu : public Component {
  public:
    Ref<Object> PlayBut;
    Ref<Object> ScorePanel;
    Ref<Label> score1;  // the points in play
    Ref<Label> score2;  // those of the game that is over
    Ref<Label> best;

    void on_frame() override;
    void Play();
    void HideMenu();
    void ShowMenu();
};

/// What the buttons do. It stands on the canvas.
class BKBMenuManager : public SingletonComponent<BKBMenuManager> {
  public:
    Ref<BKBStartMenu> start_menu;
    Ref<Object> Shop;
    Ref<Object> PlayMode;
    Ref<Object> star_menu;  // the stars' icon
    Ref<SoundSource> audioSource;

    void StartGame();
    void RestartGame();
    void HomeScene();
    void OpenShop() { Shop->set_active(true); }
    void OpenPlayMode() { PlayMode->set_active(true); }
    /// Another piece of music.
    void Button_MusicOnClick();

    /// Where the stars' icon shows, in the world.
    vec2 place_of_stars() const;
};

/// The player's stars, and the mode that is played.
class BKBUI : public Component {
  public:
    Ref<Label> stars;
    Ref<Label> gameMode;

    void on_frame() override;
};

/// The clock of the time challenge, over a place of the world.
class BKBTimeDisplay : public Component {
  public:
    Ref<Object> displayPos;
    Ref<Object> Display;
    Ref<Label> text;

    void on_late_frame() override;
};

/// A ball in the shop: a tap buys it, another one chooses it.
class BKBItem : public Component {
  public:
    int ID = 0;
    Ref<Image> itemImage;
    Ref<Object> price;
    Ref<Object> Shop;

    void on_started() override { CheckUnlock(); }
    void Click();

  private:
    void CheckUnlock();
};

}  // namespace vt::basketball
