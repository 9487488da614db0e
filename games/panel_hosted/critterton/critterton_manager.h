#pragma once

#include <array>
#include <vector>

#include "engine/motion/animator.h"
#include "engine/ui/label.h"
#include "games/panel_hosted/critterton/critterton_album.h"
#include "games/panel_hosted/critterton/critterton_crowd.h"
#include "games/panel_hosted/critterton/critterton_window.h"
#include "hub/panel_hosted/ugui_main_base.h"

namespace vt::critterton {

/// Runs the game.
class CrittertonGameManager : public Component {
  public:
    Ref<CrittertonPlayer> crittertonPlayer;  // the animal
    Ref<CrittertonMove> crittertonMove;
    Ref<Crowd> crowd;
    Ref<Bubble> bubble;
    Ref<Followers> followers;
    Ref<Sprite> BgSpriteRenderer;
    Ref<Object> SuccessSprite;
    Ref<Label> CurrentlevelText;
    Ref<Object> pause;    // the button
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
    void begin_level();
    void come_out();
    void RangeSprite();
    void LevelUp();
    void feast();
    void show_album();
    /// The way so far, with the stop that comes next.
    void show_journey(int stop);
    void finish();
    void show_level();
    void say_above_level(std::string_view words);
    /// In a few words, for a moment at most until the first catch.
    void tell_news();
    /// The next of the set; now and then a golden one.
    void show_next();
    bool lucky(int animal);
    void show_hint();
    bool touching() const;
    /// The window was let go where it catches nothing.
    void miss();
    /// The one that was caught springs out of the window and flies to its place below the level.
    void let_go(const Sprite& animal);
    void fill_place(Image& place, const Guest& who);
    void praise_golden();
    /// Rings close in on both once they are small, where neither is to be searched for.
    void show_places();
    /// A finger hides what lies below it: the ring about the next animal is larger, and lights up where the
    /// window lies over it.
    void show_aim();

    int sprites = 0;                      // the set
    Guest shown_;                         // the animal to be caught
    int shown_index_ = first_animal;      // in the set
    std::vector<Guest> caught_;           // in this level
    std::array<Guest, animals> friends_;  // who were caught in this run
    Album album_;
    int new_golden_ = -1;  // in this level
    Ref<Object> feast_;
    Ref<Object> feast_panel_;  // what was found, or where the way leads
    Progress progress_;
    std::vector<Task> levels_;
    Task task_;
    Ref<Object> hint_;
    Ref<Object> news_;
    int spritesIndex = 0;
    int dif = 0;
    float least_scale_ = 0;  // of both: they never get smaller than a fingertip
    vec2 seen_{0};           // where an eye and a hand that come a little late have the animal
    bool over_ = false;      // the held window touches the animal
    bool fresh_ = true;      // the window lay elsewhere since the last catch
    bool running_ = false;
    bool IsMouseInput = false;  // the window is held
    bool IsCollision = false;   // it can catch: once for each press
};

}  // namespace vt::critterton
