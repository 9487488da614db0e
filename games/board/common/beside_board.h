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

/// Says in large words whose turn it is and what happened, always in the same place. Of the two sides'
/// pictures, the one whose turn it is stands out.
class TurnTip : public Component {
  public:
    enum class Tone { turn, alarm, end };

    Ref<Label> words;
    Ref<RoundBox> ground;
    Ref<Object> sides[2];

    void say(std::string_view text, Tone tone = Tone::turn);
    /// 0 or 1; none: neither.
    void set_turn(std::optional<int> side);
    void on_frame() override;

  private:
    std::optional<int> side_;
    Tone tone_ = Tone::turn;
};

/// 600 by 430 units, in the middle of its parent.
TurnTip& add_turn_tip(Object& parent, std::shared_ptr<const Picture> first,
                      std::shared_ptr<const Picture> second);

/// A large button to take a move back, and small ones below it, in the middle of the parent. Without a
/// handler, the one for music is left out. While there are moves to take back, "again" and "menu" want a
/// second press.
struct BoardButtons {
    std::function<void()> take_back;
    std::function<void()> again;
    std::function<void()> menu;
    std::function<void()> music;
};
Object& add_board_buttons(Object& parent, const BoardButtons& buttons);

/// Says beside the finished board who won, and what may come next. It takes the place of the buttons, and
/// comes when the end has been seen.
class BoardResult : public Component {
  public:
    Ref<Object> buttons;
    Ref<Label> winner;
    Ref<Label> comment;

    void come(std::string_view who, std::string_view what_it_means);
    void go();
};

struct ResultButton {
    const char* name;
    const char* words;
    ui::Style style;
    std::function<void()> pressed;
};
BoardResult& add_board_result(Object& parent, Object& buttons, const std::vector<ResultButton>& choices);

}  // namespace vt
