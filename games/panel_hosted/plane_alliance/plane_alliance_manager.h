#pragma once

#include <functional>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"
#include "games/panel_hosted/plane_alliance/plane_alliance_rules.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/panel_hosted/ugui_main_base.h"
#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::plane_alliance {

class PlaneAlliance_GameManager;

inline constexpr float plane_width = 2.3f;

/// One falling plane in two layers.
class PlaneAlliance_Item : public Component {
  public:
    Ref<PlaneAlliance_GameManager> gameManager;
    Ref<Sprite> GreenSprite, RedSprite;
    bool IsPlaneAlliance = false;  // the odd one
    std::vector<Ref<Object>> propellers;

    void on_frame() override;
    void on_fixed_step() override;
    void on_pointer_down(const PointerEvent& event) override;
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
    /// A finger went down there, on one plane or several.
    void tap(vec2 place);
    /// The run is decided by one plane: won or lost.
    void GameOver(bool isOver, PlaneAlliance_Item& plane);
    bool running() const { return IsStartGame; }
    vec2 half_view() const { return half_; }

  private:
    Sequence CreatItem(float time, int picture, bool odd, int number);
    void offer_to_go_on();
    void leave();
    void show_arrived(int planes);
    vec2 free_place() const;
    void won(vec3 place);
    void lost(PlaneAlliance_Item& plane, const Progress& before);
    void show_wins(int wins);
    Sequence start_next_run();
    Sequence count_down(int score);
    void show_odd_plane(bool won);

    Progress progress_;
    Ref<Label> arrived_;
    std::vector<Ref<PlaneAlliance_Item>> planes_;
    vec2 half_{0};
    int skin_ = 0;
    int dif = 0;
    bool IsStartGame = false;
};

}  // namespace vt::plane_alliance
