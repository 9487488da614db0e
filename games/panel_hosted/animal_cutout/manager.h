#pragma once

#include <memory>
#include <vector>

#include "engine/draw/world_text.h"
#include "games/panel_hosted/animal_cutout/player.h"
#include "games/panel_hosted/animal_cutout/rules.h"
#include "hub/chrome/ugui_main_base.h"

namespace vt::animal_cutout {

/// Runs the game.
class CrittertonGameManager : public Component {
  public:
    Ref<CrittertonPlayer> crittertonPlayer;
    Ref<CrittertonMove> crittertonMove;
    Ref<Sprite> BgSpriteRenderer;
    Ref<Object> SuccessSprite;
    Ref<WorldText> CurrentlevelText;
    Ref<UGUI_MainBase> mainBase;

    void on_started() override;
    void on_fixed_step() override;

    void StartGame();
    /// The window is held, and can make one match once it is let go.
    void hold();
    void let_go();
    bool holds() const { return IsMouseInput; }
    /// New places for both pictures.
    void RangePosition1();
    /// Where the wandering animal goes next.
    vec3 RangePosition2() const;

  private:
    /// What a match does.
    void RangeSprite();
    void PlaySound();
    void level_up();
    void succeed();
    void show_level();

    std::vector<std::shared_ptr<const Picture>> sprites;
    Field field_;
    Progress progress_;
    std::size_t spritesIndex = 0;
    int dif = 0;
    bool IsMouseInput = false;
    bool IsCollision = false;
};

}  // namespace vt::animal_cutout
