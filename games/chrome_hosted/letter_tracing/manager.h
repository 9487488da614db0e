#pragma once

#include <vector>

#include "engine/draw/line.h"
#include "games/chrome_hosted/letter_tracing/letters.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::letter_tracing {

/// The sheet on which one character after the other is written.
class Alphabet_WritingHandler : public Component {
  public:
    Ref<FGUIManager> FGUI;
    Ref<Object> Hand;  // follows the pointer

    /// Begins with that character of the set. Plain: without numbers and arrows.
    void begin(bool digits, int letter, bool plain);
    void on_frame() override;

  private:
    void LoadLetter();
    void LoadNextLetter();
    void draw_letter();
    void draw_signs(const Alphabet_TracingPart& part);

    void begin_stroke(vec2 place);
    void trace(vec2 place);
    void pass(vec2 place);
    void EndTouchLetterHandle();
    void refuse();
    void finish_stroke(Alphabet_TracingPart& part);
    void CheckLetterDone();

    const std::vector<Letter>* letters_ = nullptr;
    Letter letter_;
    int currentLetterIndex = 0;
    bool plain_ = false;
    bool letterDone = true;
    Color letter_color_, pen_;
    Ref<Object> sheet_;                     // all that belongs to the current character
    Ref<Line> currentLineRender, edge_;     // the stroke being drawn, and its white edge
    std::vector<int> currentTracingPoints;  // that it has passed
    std::vector<vec2> stroke_;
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
    Ref<FGUIManager> FGUI;
};

}  // namespace vt::letter_tracing
