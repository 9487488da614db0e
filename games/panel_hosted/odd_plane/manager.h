#pragma once

#include <functional>

#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"
#include "games/panel_hosted/odd_plane/rules.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::odd_plane {

class PlaneAlliance_GameManager;

inline constexpr float plane_width = 2.3f;

/// One falling plane in two layers.
class PlaneAlliance_Item : public Component {
  public:
    Ref<PlaneAlliance_GameManager> gameManager;
    Ref<Sprite> GreenSprite, RedSprite;
    bool IsPlaneAlliance = false;  // the odd one

    /// Gets a plane ready to fall, somewhere above the view.
    void SetItem(std::shared_ptr<const Picture> green, std::shared_ptr<const Picture> red, bool isPlane,
                 float drag);

    void on_fixed_step() override;
    void on_pointer_down(const PointerEvent&) override;

  private:
    void fly_off();
};

/// Runs the game.
class PlaneAlliance_GameManager : public Component {
  public:
    std::function<PlaneAlliance_Item&(int number)> Item;  // makes a plane; later ones lie in front
    Ref<Sprite> BgSpriteRenderer;
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_Settlement> settlement;

    void on_started() override;

    void StartGame();
    /// The run is decided: won or lost.
    void GameOver(bool isOver);
    bool running() const { return IsStartGame; }
    vec2 half_view() const { return half_; }

  private:
    Sequence CreatItem(float time, int picture, bool odd, int number);

    Progress progress_;
    vec2 half_{0};
    int skin_ = 0;
    int dif = 0;
    bool IsStartGame = false;
};

}  // namespace vt::odd_plane
