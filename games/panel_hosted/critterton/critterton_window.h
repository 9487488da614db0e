// The paper window, and what goes with it: a bubble that shows who is called for, a lantern in the night, and
// the row of those who follow it home.
#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "games/panel_hosted/critterton/critterton_player.h"

namespace vt::critterton {

class CrittertonGameManager;

/// Dragged with the finger, and let go over the animal.
class CrittertonMove : public Component {
  public:
    Ref<CrittertonGameManager> Instance;
    Ref<Object> lantern;

    /// Whether the last hold took it anywhere; a tap doesn't.
    bool dragged() const { return dragged_; }

    void on_pointer_down(const PointerEvent& event) override;
    void on_frame() override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void follow(vec2 screen);
    int finger_ = -1;
    vec2 hold_{0};  // from the finger to its middle
    bool dragged_ = false;
};

/// Floats above the window, where no finger hides it.
class Bubble : public Component {
  public:
    Ref<Object> window;
    Ref<Sprite> paper;
    Ref<Sprite> face;

    /// As a riddle it shows no more than the shadow.
    void call_for(const Guest& who, bool riddle);
    void on_frame() override;
};

/// Those who were caught walk behind the window, one after the other.
class Followers : public Component {
  public:
    Ref<Object> window;

    void join(const Guest& who, vec2 place, float size);
    /// They run off, out of the view.
    void leave();
    void on_frame() override;

  private:
    std::vector<Ref<Object>> row_;
    float size_ = 1;
};

}  // namespace vt::critterton
