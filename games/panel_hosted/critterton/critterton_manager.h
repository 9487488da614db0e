#pragma once

#include <string>

#include "engine/motion/animator.h"
#include "engine/ui/label.h"
#include "games/panel_hosted/critterton/critterton_feast.h"
#include "games/panel_hosted/critterton/critterton_rules.h"
#include "hub/panel_hosted/ugui_main_base.h"

namespace vt::critterton {

class CrittertonGameManager;

/// The paper window: dragged with the finger, and let go over the animal.
class CrittertonMove : public Component {
  public:
    Ref<CrittertonGameManager> Instance;

    void on_pointer_down(const PointerEvent& event) override;
    void on_frame() override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void follow(vec2 screen);
    int finger_ = -1;
    vec2 hold_{0};  // from the finger to its middle
};

/// Runs the game.
class CrittertonGameManager : public Component {
  public:
    Ref<CrittertonPlayer> crittertonPlayer;  // the animal
    Ref<CrittertonMove> crittertonMove;
    Ref<Sprite> BgSpriteRenderer;
    Ref<Object> SuccessSprite;
    Ref<Label> CurrentlevelText;
    Ref<Object> catches;  // a place for each that this level asks for
    Ref<Sprite> aim;      // the ring around the animal while the window is held
    Ref<UGUI_MainBase> mainBase;
    Ref<Object> canvas;
    float side = 2.3f;  // of both pictures

    void on_started() override;
    void on_fixed_step() override;
    void on_frame() override;

    void StartGame();
    void hold(bool held);

  private:
    void RangePosition1();
    void MoveLevel(Ease way = ease::in_out_sine);
    void come_out();
    void RangeSprite();
    void LevelUp();
    void feast();
    void end_feast();
    void finish();
    void show_level();
    /// The next of the set; now and then a golden one.
    void show_next();
    bool lucky(int animal);
    void show_hint();
    bool touching() const;
    /// The one that was caught springs out of the window and flies to its place below the level.
    void let_go(const Sprite& animal);
    void praise_golden();
    /// Rings close in on both once they are small.
    void show_places();
    /// A finger hides what lies below it: the ring is larger, and lights up where letting go catches.
    void show_aim();

    int sprites = 0;             // the set
    Guest shown_;                // the animal to be caught
    int shown_index_ = -1;       // in the set; none: the one that every run begins with
    std::vector<Guest> caught_;  // in this level
    Album album_;
    Ref<Object> album_panel_;
    Field field_;
    Progress progress_;
    Ref<Object> hint_;
    int spritesIndex = 0;
    int dif = 0;
    float least_scale_ = 0;  // of both: they never get smaller than a fingertip
    vec2 seen_{0};           // where an eye and a hand that come a little late have the animal
    bool over_ = false;      // the held window touches the animal
    bool running_ = false;
    bool IsMouseInput = false;  // the window is held
    bool IsCollision = false;   // it can catch: once for each press
};

}  // namespace vt::critterton
