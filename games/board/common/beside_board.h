#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/ui/build.h"

namespace vt {

/// Divides a canvas between a board that fills its height, and what is read and pressed beside it. Where the
/// board leaves room on both sides, words stand on its left and buttons on its right; else it stands at the
/// left, and they share the other side.
class BesideBoard : public Component {
  public:
    float share = 1;  // the board's width against its height
    Ref<Rect> board;  // gets the room for it
    Ref<Rect> words;
    Ref<Rect> buttons;

    void on_started() override { lay_out(); }
    void on_frame() override { lay_out(); }

  private:
    void lay_out();
    vec2 size_{0};  // of the canvas, then
};

/// Shows whose turn it is: of the two sides' pictures, that one stands out. Words come below them.
class TurnTip : public Component {
  public:
    Ref<Label> words;
    Ref<RoundBox> ground;
    Ref<Object> sides[2];

    /// In gold, what matters more than whose turn it is.
    void say(std::string_view text, bool golden = false);
    void set_turn(int side);  // 0 or 1
    void on_frame() override;

  private:
    int side_ = -1;
};

/// 600 units wide, in the middle of its parent.
TurnTip& add_turn_tip(Object& parent, std::shared_ptr<const Picture> first,
                      std::shared_ptr<const Picture> second);

struct BoardButton {
    const char* name;
    const char* icon;
    const char* words;
    std::function<void()> pressed;
};
/// A large button to take a move back, and small ones below it, in the middle of the parent.
Object& add_board_buttons(Object& parent, std::function<void()> take_back,
                          const std::vector<BoardButton>& others);

}  // namespace vt
