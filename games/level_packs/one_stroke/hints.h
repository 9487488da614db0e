#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/text_block.h"
#include "games/level_packs/one_stroke/path_reader.h"

namespace vt::one_stroke {

/// The numbers of the steps that begin or end at a dot, in turn.
class OneLine_TextM : public Drawable {
  public:
    void addString(const std::string& number);

    void on_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    void changeText();

    std::vector<std::string> texts;
    std::size_t index = 0;
    double startTime = 0;
    TextBlock block_;
};

/// Writes the numbers that wait, the lowest first: at each, a ring grows over its dot.
class OneLine_AnimationHandler : public Drawable {
  public:
    /// A number that waits already is left out.
    void addAnimationToRun(int number, OneLine_TextM& label) { waiting_.emplace(number, label); }
    void runAnimationAtPosition();

    void on_fixed_step() override;
    void draw(Batch& batch, const View& view) override;

  private:
    std::map<int, Ref<OneLine_TextM>> waiting_;
    bool isVisble = false;
    float scale = 0.6f;
};

/// Shows three more steps of the solution at each press of the hint button.
class OneLine_TextManger : public Component {
  public:
    Ref<OneLine_PathReader> reader;
    Ref<OneLine_AnimationHandler> animation;

    /// Whether it had anything to show: that costs a hint.
    bool showHints();

  private:
    OneLine_TextM& label_at(int position);

    int showHint = 0;  // presses so far
    std::map<int, Ref<OneLine_TextM>> labels_;
};

}  // namespace vt::one_stroke
