#pragma once

#include <string>
#include <vector>

#include "engine/draw/line.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_album.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"
#include "hub/chrome_hosted/fgui_manager.h"

namespace vt::alphabet_board {

/// A hand that shows the next stroke, again and again, and goes with the pointer while one is drawn.
class Guide : public Component {
  public:
    void show(const std::vector<vec2>& way);
    void follow(vec2 place);
    void on_frame() override;

  private:
    std::vector<vec2> way_;
    float at_ = 0;  // seconds
};

/// The sheet on which one character after the other is written.
class Alphabet_WritingHandler : public Component {
  public:
    Ref<FGUIManager> FGUI;
    Ref<Guide> guide;
    Ref<Album> album;

    /// Begins with that character of the set. Plain: without numbers, arrows and the hand.
    void begin(bool digits, int letter, bool plain);
    void on_frame() override;

  private:
    void LoadLetter();
    void LoadNextLetter();
    void draw_letter();
    void show_next();
    void draw_sign(const Alphabet_TracingPart& part, vec2 place, bool next);

    void press(int finger, vec2 place);
    bool gives_way(vec2 place) const;
    bool rests() const;
    void begin_stroke(vec2 place);
    void begin_line(const std::vector<vec2>& way);
    void miss();
    void trace(vec2 place);
    void pass(vec2 place);
    void add_point(int point, bool starts);
    void go_over(Alphabet_TracingPart& part);
    void wait_for_finger();
    bool take_up(vec2 place);
    void EndTouchLetterHandle(bool left_the_letter);
    void refuse();
    void drop_line();
    void finish_stroke(Alphabet_TracingPart& part);
    void CheckLetterDone();
    void admire();
    void put_away();
    void go_on();

    const std::vector<Letter>* letters_ = nullptr;
    Letter letter_;
    int currentLetterIndex = 0;
    bool plain_ = false;
    int misses_ = 0;  // since the last good stroke
    bool letterDone = true;
    double done_at_ = 0;
    Color letter_color_, pen_;
    Ref<Object> sheet_;                     // all that belongs to the current character
    Ref<Object> signs_;                     // what shows how to write it
    Ref<Line> currentLineRender, edge_;     // the stroke being drawn, and its white edge
    std::vector<int> currentTracingPoints;  // that it has passed
    std::vector<vec2> stroke_;
    vec2 set_down_{0};          // where its finger came down
    int finger_ = 0;            // that draws it
    double lifted_at_ = -1;     // when it left the stroke unfinished; -1 while it draws
    std::size_t taken_up_ = 0;  // so many points had been passed when a finger came back
};

/// Runs the game: a board of characters to begin with, then the sheet.
class Alphabet_GameManager : public Component {
  public:
    Ref<Object> Alphabet, Number;  // the boards of buttons
    Ref<Alphabet_WritingHandler> sheet;

    void on_started() override;
    void Init();
    void OpenLetter(int index);

  private:
    bool digits() const { return FGUI->selectIndexs[1] == 1; }
    Ref<FGUIManager> FGUI;
};

}  // namespace vt::alphabet_board
