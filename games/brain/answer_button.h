#pragma once

#include <string>
#include <string_view>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/look.h"

namespace vt::brain {

/// One of the four buttons under a question. Shows by a mark what was right and what was wrong.
class AnswerButton : public Component {
  public:
    Ref<Label> label;
    Ref<Image> mark;

    const std::string& text() const { return label->text; }
    /// An empty one (" ") is grey.
    void set_text(std::string_view answer);
    /// The first of two answers.
    void choose();
    void judge(bool right);

  private:
    void paint(const look::Paint& colors);
};

}  // namespace vt::brain
